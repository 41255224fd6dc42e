// A lamp and its controls, which can be used without seeing or touching them.
import Bounds2 from '#mox/Bounds2';
import Property from '#pulvo/Property';
import CanvasNode from '#vellar/nodes/CanvasNode';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import RichText from '#vellar/nodes/RichText';
import Text from '#vellar/nodes/Text';
import Font from '#vellar/util/Font';
import { AMBER, BLUE, GRAY, GREEN, INK } from '../palette.ts';
import { button, checkBox, darkeningButton, FONT, slider, swatches, withHelp } from './controls.ts';

/**
 * Puts a drawn lamp beside its controls and keeps both in step through four properties. The
 * controls write to the properties and know nothing of the lamp; the lamp listens to them and
 * redraws itself, together with the sentence that describes it. The color property holds a key of
 * this table, not a CSS color. The swatches get the same table, so the names they set can be
 * looked up here.
 */
const COLORS: Record<string, string> = { Amber: AMBER, Green: GREEN, Blue: BLUE };
const HELP = 'Tab moves on; Space, Enter and the arrow keys act.';

/** Of the controls. */
const LEFT = 276;

/** The cone of light below the origin. */
class Beam extends CanvasNode {
  /**
   * A plain field: setting it paints nothing until invalidatePaint is called.
   */
  color = AMBER;

  override paintCanvas(context: CanvasRenderingContext2D): void {
    // The path has to stay inside the canvasBounds given in createLamp, from -92 to 92 and from 0
    // to 130.
    context.fillStyle = this.color;
    context.fill(new Path2D('M-12 0 H12 L92 130 H-92 Z'));
  }
}

class LampScene extends Node {
  static readonly SIZE = { width: 660, height: 260 };

  private readonly isOn = new Property(true);
  private readonly hasShade = new Property(true);
  private readonly brightness = new Property(6);
  private readonly color = new Property('Amber');

  constructor() {
    super();
    const properties = [this.isOn, this.hasShade, this.brightness, this.color];
    // Brings back the values given above: on, with shade, brightness 6, Amber.
    const reset = () => {
      for (const property of properties) {
        property.reset();
      }
    };
    const toggle = () => this.isOn.set(!this.isOn.value);
    // The key has to match the name between the braces in the link text below.
    const links = { full: () => this.brightness.set(10) };

    this.setChildren([
      new Text('Ceiling lamp', {
        font: Font.fromCSS('bold 20px Arial, sans-serif'),
        fill: INK,
        x: LEFT,
        y: 40,
        tagName: 'div',
        accessibleHeading: 'Ceiling lamp',
        helpText: HELP,
      }),
      new Text(HELP, { font: FONT, fill: '#55627a', x: LEFT, y: 64 }),
      this.createLamp(),
      withHelp(button('Switch', toggle), 'Turns the lamp on or off.').mutate({ left: LEFT, centerY: 108 }),
      withHelp(checkBox('Shade', this.hasShade), 'Covers the bulb.').mutate({ left: LEFT + 120, centerY: 108 }),
      slider('Brightness', this.brightness).mutate({ left: LEFT, centerY: 166 }),
      swatches('Color', COLORS, this.color).mutate({ left: LEFT + 216, centerY: 166 }),
      darkeningButton('Reset', reset).mutate({ left: LEFT, centerY: 224 }),
      new RichText('<a href="{{full}}">Full brightness</a>', { font: FONT, links, left: LEFT + 120, centerY: 224 }),
    ]);
  }

  /** To a screen reader it is one sentence. */
  private createLamp(): Node {
    // Starts at the lower edge of the shade, y 102, and ends 130 further down at 232, on the table
    // top.
    const beam = new Beam({ canvasBounds: new Bounds2(-92, 0, 92, 130), y: 102 });
    const bulb = new Path('M-6 72 V86 A14 14 0 1 0 6 86 V72 Z', { stroke: GRAY });
    const shade = new Path('M-8 66 H8 C22 72 32 86 34 102 H-34 C-32 86 -22 72 -8 66 Z', { fill: INK });
    const cord = new Path('M0 0 V66 M-6 66 h12 v8 h-12 Z', { stroke: INK, fill: INK, lineWidth: 2 });
    const table = new Rectangle(-108, 232, 216, 8, 3, 3, { fill: GRAY });
    // Later children cover earlier ones: the light falls behind everything, and the shade hides
    // the bulb.
    const lamp = new Node({ children: [beam, table, bulb, cord, shade], x: 136, tagName: 'p' });

    const update = () => {
      // Reads the three values afresh and ignores which property has changed, so one function
      // serves all three links.
      const [isOn, brightness, color] = [this.isOn.value, this.brightness.value, this.color.value];
      beam.color = COLORS[color];
      // Dividing by 15 keeps the light translucent: brightness 6 gives 0.4, and 10 gives about
      // 0.67.
      beam.mutate({ visible: isOn, opacity: brightness / 15 }).invalidatePaint();
      bulb.fill = isOn ? COLORS[color] : 'white';
      // For example "Amber light at 6 of 10."
      lamp.innerContent = isOn ? `${color} light at ${brightness} of 10.` : 'The lamp is off.';
    };
    for (const property of [this.isOn, this.brightness, this.color]) {
      property.link(update);
    }
    // Linked apart from the others, because the shade has no part in the sentence.
    this.hasShade.link((hasShade) => shade.setVisible(hasShade));
    return lamp;
  }
}

export default LampScene;
