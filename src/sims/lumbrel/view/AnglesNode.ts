// The angle of each beam from the normal, as a sector with its value.
import incidentString from 'string!LUMBREL/angle.incident';
import reflectedString from 'string!LUMBREL/angle.reflected';
import refractedString from 'string!LUMBREL/angle.refracted';
import { toDegrees, toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import type LightRay from '#sims/lumbrel/model/LightRay';
import type { RayKind } from '#sims/lumbrel/model/LightRay';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

/** On the screen: the direction of the normal from which an angle is measured, and the sense in which it grows. */
const SECTORS: readonly { kind: RayKind; spokenLabel: string; normal: number; sense: number }[] = [
  { kind: 'incident', spokenLabel: incidentString, normal: -Math.PI / 2, sense: -1 },
  { kind: 'reflected', spokenLabel: reflectedString, normal: -Math.PI / 2, sense: 1 },
  { kind: 'refracted', spokenLabel: refractedString, normal: Math.PI / 2, sense: -1 },
];

const RADIUS = 50;
// Larger, and the values run into the numbers of a protractor on the same point.
const LABEL_RADIUS = 86;
const BASELINE = 7;
const BACKING = 'rgba(8, 12, 32, 0.75)';

// A value fits into a sector from this angle on. With a narrower one it stands so far beyond the beam.
const WIDE_SECTOR = toRadians(42);
const BEYOND_BEAM = toRadians(29);

class AnglesNode extends Node {
  /** The origin is the point of incidence. */
  constructor(raysProperty: ReadOnlyProperty<readonly LightRay[]>, options?: NodeOptions) {
    super({ pickable: false, ...options });
    for (const { kind, spokenLabel, normal, sense } of SECTORS) {
      const angleProperty = new DerivedProperty(
        [raysProperty],
        (rays) => rays.find((ray) => ray.kind === kind)?.angle ?? null,
      );
      const sector = new Path(null, { fill: 'rgba(255, 255, 255, 0.22)' });
      const arc = new Path(null, { stroke: 'white', lineWidth: 2 });
      const format = { unit: '°', decimals: 1, scale: toDegrees(1) };
      const label = new Readout(angleProperty, {
        format,
        spokenLabel,
        look: palette.dark,
        align: 'center',
        backing: BACKING,
      });
      const group = new Node({ children: [sector, arc, label] });
      this.addChild(group);

      angleProperty.link((angle) => {
        group.visible = angle !== null;
        if (angle !== null) {
          const end = normal + sense * angle;
          arc.shape = Shape.arc(0, 0, RADIUS, normal, end, sense < 0);
          sector.shape = new Shape()
            .moveTo(0, 0)
            .arc(0, 0, RADIUS, normal, end, sense < 0)
            .close();
          const labelAngle = angle >= WIDE_SECTOR ? angle / 2 : angle + BEYOND_BEAM;
          label.translation = Vector2.createPolar(LABEL_RADIUS, normal + sense * labelAngle).addXY(0, BASELINE);
        }
      });
    }
  }
}

export default AnglesNode;
