// A simulation's own colors, each given for one or more profiles, which all switch when the profile's name does:
//
//   const colors = new ColorProfile({ sky: { default: 'black', projector: 'white' } }, ['default', 'projector']);
//   new Rectangle(bounds, { fill: colors.skyProperty });
//
// A page that embeds the simulation is told of every color, and may set any, so that a designer can try colors live.
import Fennick from '#fennick/Fennick';
import { StringIO } from '#fennick/wrapperTypes';
import Property from '#pulvo/Property';
import { PropertyIO } from '#pulvo/wrapperTypes';
import Color from '#vellar/util/Color';
import vellarQorv from '#vellar-qorv/vellarQorv';

/** A number is 0xRRGGBB. */
type ColorValue = Color | string | number;

/** One color in each profile. A profile without an entry takes "default". */
export type ProfileColors = { default: ColorValue } & Record<string, ColorValue | null | undefined>;

/** The part that does not depend on the keys. */
const ColorProfileClass = class ColorProfile<K extends string> {
  readonly profileNameProperty: Property<string>;

  private readonly colorProperties = new Map<string, Property<Color>>();

  constructor(colors: Record<K, ProfileColors>, profileNames: readonly string[]) {
    this.profileNameProperty = new Property('default', {
      validValues: profileNames,
      fennick: Fennick.rootFennick.createFennick('colorProfile').createFennick('profileNameProperty'),
      qorvioType: PropertyIO(StringIO),
    });
    for (const key of (Object.keys(colors) as K[]).sort()) {
      this.addColor(key, colors[key]);
    }
    globalThis.window?.addEventListener('message', (event) => this.receive(event));
  }

  /** Tells the embedding page of a color, without its alpha. */
  reportColor(key: K): void {
    const digits = this.colorProperties.get(key)!.value.toNumber().toString(16).padStart(6, '0');
    globalThis.window?.parent.postMessage(JSON.stringify({ type: 'reportColor', name: key, value: `#${digits}` }), '*');
  }

  private addColor(key: K, values: ProfileColors): void {
    const byProfile = new Map<string, Color>();
    for (const [profileName, value] of Object.entries(values)) {
      if (value || value === 0) {
        byProfile.set(profileName, Color.toColor(value));
      }
    }
    const defaultColor = byProfile.get('default')!;
    const property = new Property(defaultColor);
    this.colorProperties.set(key, property);
    Object.assign(this, { [`${key}Property`]: property });
    this.profileNameProperty.lazyLink((profileName) => property.set(byProfile.get(profileName) ?? defaultColor));
    property.link(() => this.reportColor(key));
  }

  private receive({ source, data }: MessageEvent): void {
    const request = source === window.parent ? readSetColor(data) : null;
    if (request) {
      this.colorProperties.get(request.name)?.set(request.color);
    }
  }
};

/** Null for anything but a well-formed "setColor" message: a window gets messages of every kind. */
function readSetColor(data: string): { name: string; color: Color } | null {
  try {
    const { type, name, value } = JSON.parse(data);
    const isColor = typeof value === 'string' || typeof value === 'number';
    return type === 'setColor' && isColor ? { name, color: new Color(value) } : null;
  } catch {
    return null;
  }
}

type ColorProfile<K extends string = never> = InstanceType<typeof ColorProfileClass<K>> & {
  readonly [Key in K as `${Key}Property`]: Property<Color>;
};

const ColorProfile = ColorProfileClass as new <K extends string>(
  colors: Record<K, ProfileColors>,
  profileNames: readonly string[],
) => ColorProfile<K>;

vellarQorv.register('ColorProfile', ColorProfile);
export default ColorProfile;
