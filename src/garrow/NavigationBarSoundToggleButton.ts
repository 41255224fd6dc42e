// The loudspeaker in the navigation bar, which switches the sound on and off. It shows waves or a cross, and announces
// every change of its property, whoever made it.
import type Fennick from '#fennick/Fennick';
import barLook from '#garrow/barLook';
import GarrowA11yStrings from '#garrow/GarrowA11yStrings';
import GarrowButton, { type GarrowButtonOptions } from '#garrow/GarrowButton';
import garrow from '#garrow/garrow';
import type Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Utterance from '#vellar-qorv/accessibility/Utterance';
import utteranceQueue from '#vellar-qorv/accessibility/utteranceQueue';

const { soundOnOffButton, simSoundOnString, simSoundOffString } = GarrowA11yStrings;

const ICON_HEIGHT = 22;
const ICON_WIDTH = 1.13 * ICON_HEIGHT;
const SPEAKER_HEIGHT = 0.77 * ICON_HEIGHT;

// Milliseconds. Of the changes that follow one another faster than this, only the last is announced.
const ANNOUNCEMENT_DELAY = 500;

class NavigationBarSoundToggleButton extends GarrowButton {
  constructor(
    soundEnabledProperty: Property<boolean>,
    navigationBarFillProperty: ReadOnlyProperty<string>,
    fennick: Fennick,
    options?: GarrowButtonOptions,
  ) {
    // With a stroke from the start, since it counts in the bounds that are placed.
    const line = { stroke: 'black', centerY: ICON_HEIGHT / 2 };
    const sign = { ...line, lineWidth: 1.7, lineCap: 'round', right: ICON_WIDTH } as const;
    const speaker = new Path(speakerShape(), { ...line, lineWidth: 1.5, lineJoin: 'round', left: 0 });
    const waves = new Path(wavesShape(), sign);
    const cross = new Path(crossShape(), sign);
    const icon = new Node({ children: [new Rectangle(0, 0, ICON_WIDTH, ICON_HEIGHT), speaker, waves, cross] });

    super(icon, navigationBarFillProperty, fennick, {
      highlightExtensionWidth: 5,
      highlightExtensionHeight: 10,
      listener: () => soundEnabledProperty.set(!soundEnabledProperty.value),
      tagName: 'button',
      innerContent: soundOnOffButton.value,
      ...options,
    });

    soundEnabledProperty.link((isOn) => {
      waves.visible = isOn;
      cross.visible = !isOn;
      this.setAccessibleAttribute('aria-pressed', !isOn);
    });
    soundEnabledProperty.lazyLink(announce);
    navigationBarFillProperty.link((fill) => {
      speaker.stroke = waves.stroke = cross.stroke = barLook(fill).ink;
    });
  }
}

function announce(isOn: boolean): void {
  const alert = (isOn ? simSoundOnString : simSoundOffString).value;
  utteranceQueue.addToBack(new Utterance({ alert, uniqueGroupId: 'soundToggleAlert', delayTime: ANNOUNCEMENT_DELAY }));
}

/** A cone that opens to the right, on a back with two round corners. */
function speakerShape(): Shape {
  const width = 0.58 * SPEAKER_HEIGHT;
  const backWidth = 0.46 * width;
  const backTop = (SPEAKER_HEIGHT - 0.35 * SPEAKER_HEIGHT) / 2;
  const backBottom = SPEAKER_HEIGHT - backTop;
  const radius = 1;
  return new Shape()
    .moveTo(width, 0)
    .lineTo(backWidth, backTop)
    .arc(radius, backTop + radius, radius, -Math.PI / 2, -Math.PI, true)
    .arc(radius, backBottom - radius, radius, Math.PI, Math.PI / 2, true)
    .lineTo(backWidth, backBottom)
    .lineTo(width, SPEAKER_HEIGHT)
    .close();
}

function wavesShape(): Shape {
  const halfAngle = Math.PI / 2.7;
  const shape = new Shape();
  for (const share of [0.63, 0.4, 0.17]) {
    shape.newSubpath().arc(0, 0, share * SPEAKER_HEIGHT, halfAngle, -halfAngle, true);
  }
  return shape;
}

function crossShape(): Shape {
  const size = 0.52 * SPEAKER_HEIGHT;
  return new Shape().moveTo(0, 0).lineTo(size, size).moveTo(0, size).lineTo(size, 0);
}

garrow.register('NavigationBarSoundToggleButton', NavigationBarSoundToggleButton);
export default NavigationBarSoundToggleButton;
