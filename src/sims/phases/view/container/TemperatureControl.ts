// A thermometer with the slider that sets it beside its tube, on one scale, and the reading above. The origin is the
// center of the bulb.
import handImage from 'image!PHASES/pointing-hand.png';
import meltsString from 'string!PHASES/melts';
import Matrix3 from '#mox/Matrix3';
import { linear } from '#mox/scalars';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import DragCue from '#sims/common/DragCue';
import type { HasHelpTopics } from '#sims/common/KeyboardHelp';
import palette from '#sims/common/palette';
import QuantitySlider from '#sims/common/QuantitySlider';
import Readout from '#sims/common/Readout';
import type MultipleParticleModel from '#sims/phases/model/MultipleParticleModel';
import CNDColorProfile from '#sims/phases/view/CNDColorProfile';
import look from '#sims/phases/view/look';
import Image from '#vellar/nodes/Image';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import LinearGradient from '#vellar/util/LinearGradient';
import ThermometerNode from '#vellar-qorv/ThermometerNode';

// Every whole kelvin lies halfway between two tenths of a degree. A hair less rounds all of them the same way.
const ZERO_CELSIUS = 273.15 - 1e-9;

const SLIDER_X = -52;
const TEXT_X = -34;

class TemperatureControl extends Node implements HasHelpTopics {
  /** Named before the slider has them: they come with a substance of a wider range. */
  readonly helpTopics = ['smallerSteps'] as const;

  /** Until then a hand invites to heat the solid. */
  private readonly isUsedProperty = new BooleanProperty(false);

  constructor(
    { temperatureSetPointProperty: kelvins, transitionsProperty }: MultipleParticleModel,
    options?: NodeOptions,
  ) {
    const share = new DerivedProperty([kelvins, kelvins.rangeProperty], (value, { min, max }) =>
      linear(min, max, 0, 1, value),
    );
    const thermometer = new ThermometerNode(0, 1, share, {
      bulbDiameter: 48,
      tubeWidth: 26,
      tubeHeight: 376,
      lineWidth: 3,
      glassThickness: 5,
      tickSpacing: 19,
      majorTickLength: 11,
      minorTickLength: 6,
      zeroLevel: 'bulbTop',
      outlineStroke: CNDColorProfile.wallProperty,
      backgroundFill: CNDColorProfile.insideTopProperty,
      fluidMainColor: palette.thermalEnergy,
      fluidHighlightColor: '#ff9c94',
    });
    const bottom = -thermometer.temperatureToHeight(0);
    const top = -thermometer.temperatureToHeight(1);
    const length = bottom - top;

    const slider = new QuantitySlider(kelvins, {
      // The muted mark of a panel's slider would fade into the bright foot of the room.
      look: { ...look, mutedText: look.text },
      length,
      orientation: 'vertical',
      color: palette.thermalEnergy,
      trackFill: new LinearGradient(0, 0, length, 0).addColorStop(0, '#4aa8ff').addColorStop(1, '#ff6a4d'),
      marks: new DerivedProperty([transitionsProperty], ({ melting }) => [{ value: melting, label: meltsString }]),
      startDrag: () => this.isUsedProperty.set(true),
      x: SLIDER_X,
      y: bottom,
    });

    const invitation = new Node({
      pickable: false,
      x: SLIDER_X,
      children: [
        new DragCue({ along: 'y', length: 17, x: -30 }),
        new Image(handImage, { matrix: Matrix3.scaling(-0.5, 0.5), x: 22, y: -2 }),
      ],
    });

    const celsius = new DerivedProperty([kelvins], (value) => value - ZERO_CELSIUS);
    const reading = { look, align: 'center', x: TEXT_X } as const;
    super({
      ...options,
      children: [
        thermometer,
        slider,
        new Text(kelvins.label, { font: palette.font, fill: look.text, maxWidth: 180, centerX: TEXT_X, y: top - 84 }),
        new Readout(kelvins, { ...reading, format: { unit: 'K', decimals: 1 }, font: palette.largeFont, y: top - 54 }),
        new Readout(celsius, {
          ...reading,
          format: { unit: '°C', decimals: 1 },
          spokenLabel: kelvins.label,
          y: top - 28,
        }),
        invitation,
      ],
    });
    Property.multilink([share, transitionsProperty, this.isUsedProperty], (height, { melting }, isUsed) => {
      invitation.y = linear(0, 1, bottom, top, height);
      invitation.visible = !isUsed && kelvins.value < melting;
    });
  }

  reset(): void {
    this.isUsedProperty.reset();
  }
}

export default TemperatureControl;
