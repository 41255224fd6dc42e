// A measuring tape. Its case drags the whole of it, its tip pulls it out, and its length stands beside it:
//
//   new MeasuringTapeNode(model.tape, { transform, area: this.visibleBoundsProperty, format: { unit: 'cm', scale: 100 } });
import caseImage from 'image!VELLAR_QORV/measuringTape.svg';
import tapeString from 'string!COMMON/tape';
import lengthString from 'string!COMMON/tape.length';
import placePattern from 'string!COMMON/tape.placePattern';
import tipString from 'string!COMMON/tape.tip';
import type Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Multilink from '#pulvo/Multilink';
import type Property from '#pulvo/Property';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import type Draggable from '#sims/common/drag/Draggable';
import format, { type NumberFormat } from '#sims/common/format';
import live, { type Live } from '#sims/common/live';
import makeDraggable from '#sims/common/makeDraggable';
import palette, { type Look } from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import type MeasuringTape from '#sims/common/tools/MeasuringTape';
import Circle from '#vellar/nodes/Circle';
import Image from '#vellar/nodes/Image';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';

export interface MeasuringTapeNodeOptions {
  transform: Live<ModelViewTransform2>;
  /** Where the ends can go, in view units; usually the screen's `visibleBoundsProperty`. */
  area: Live<Bounds2>;
  /** Of the length, which is in the model's units: `{ unit: 'km', scale: 0.001 }`. */
  format: NumberFormat;
  look?: Look;
}

type Tape = Omit<MeasuringTape, 'reset'>;

const CASE_SIZE = 52;
const TIP_RADIUS = 14;
const GOLD = '#ffc53d';
const DARK_GOLD = '#b96a0a';

// Between the tape and its reading, which thus clears the tip.
const READING_GAP = TIP_RADIUS + 3;

// View units by which the tip of an upright tape must pass the case for it to change sides. Less: it flickers in an
// unsteady hand. More: the tape vanishes behind it.
const MIRROR_DISTANCE = 6;

// With Shift a press moves an end by one view unit: as exactly as a mouse can.
const FINE_KEY_SPEED = 20;

class MeasuringTapeNode extends Node {
  /** That of the case: what a toolbox hands out. */
  readonly draggable: Draggable<Vector2>;

  constructor(tape: Tape, { transform, area, format, look = palette.light }: MeasuringTapeNodeOptions) {
    super();
    const { cleanup } = this;
    const { basePositionProperty, tipPositionProperty } = tape;
    const ends = [basePositionProperty, tipPositionProperty] as const;
    const view = [live.toProperty(transform), live.toProperty(area)] as const;

    const bands = [
      new Line(0, 0, 0, 0, { stroke: DARK_GOLD, lineWidth: 5, pickable: false }),
      new Line(0, 0, 0, 0, { stroke: GOLD, lineWidth: 3, pickable: false }),
    ];
    const caseNode = new Node({ children: [createCase(), createCross(look)] });
    const tipRing = new Circle(TIP_RADIUS, { fill: 'rgba(255, 197, 61, 0.35)', stroke: '#e0940f', lineWidth: 2.5 });
    const tipNode = new Node({ children: [tipRing, createCross(look)] });

    const lengthProperty = cleanup.own(new DerivedProperty(ends, (base, tip) => base.distance(tip)));
    const readout = cleanup.own(new Readout(lengthProperty, { format, spokenLabel: lengthString, look }));
    const backing = new Rectangle({ fill: look.panel, stroke: look.border, cornerRadius: 8 });
    const reading = new Node({ children: [backing, readout], pickable: false });
    this.children = [...bands, caseNode, tipNode, reading];

    cleanup.link(tape.isActiveProperty, (isActive) => this.setVisible(isActive));

    // The case never turns, or it would hang under an upright tape. It is mirrored to look toward the tip: 1 is to the
    // right. Only the tip's moves count, as the tip comes last when both ends move.
    let side = 1;
    cleanup.link(tipPositionProperty, (tip) => {
      const { x } = view[0].value.modelToViewDelta(tip.minus(basePositionProperty.value));
      if (Math.abs(x) > MIRROR_DISTANCE) {
        side = Math.sign(x);
      }
    });
    cleanup.own(
      new Multilink([...ends, ...view], (modelBase, modelTip, transform, area) => {
        const base = transform.modelToViewPosition(modelBase);
        const tip = transform.modelToViewPosition(modelTip);
        const angle = Math.atan2(tip.y - base.y, tip.x - base.x);
        for (const band of bands) {
          band.setLine(base.x, base.y, tip.x, tip.y);
        }
        caseNode.matrix = Matrix3.affine(side, 0, base.x, 0, 1, base.y);
        tipNode.translation = tip;
        backing.setRectBounds(readout.bounds.dilatedXY(8, 3));
        placeBeside(reading, base.average(tip), new Vector2(-side * Math.sin(angle), Math.abs(Math.cos(angle))), area);
      }),
    );

    const bounds = cleanup.own(
      new DerivedProperty(view, (transform, area) => transform.viewToModelBounds(area.eroded(TIP_RADIUS))),
    );
    const spokenPlaceOf = (end: Property<Vector2>) => () => describeEnd(end.value, lengthProperty.value, format);
    const shared = { transform, bounds, shiftKeySpeed: FINE_KEY_SPEED };
    this.draggable = cleanup.own(
      makeDraggable(caseNode, {
        ...shared,
        name: tapeString,
        positionProperty: basePositionProperty,
        moveTo: (base) => moveWhole(tape, base, bounds.value),
        spokenPlace: spokenPlaceOf(basePositionProperty),
        outline: this,
      }),
    );
    cleanup.own(
      makeDraggable(tipNode, {
        ...shared,
        name: tipString,
        positionProperty: tipPositionProperty,
        spokenPlace: spokenPlaceOf(tipPositionProperty),
      }),
    );
  }

  /** For a toolbox or a check box. */
  static createIcon(): Node {
    const band = new Path('M-2 -2h20v-7', { stroke: GOLD, lineWidth: 4, lineJoin: 'round' });
    return new Node({ children: [band, createCase()] });
  }
}

/** The tape leaves it at the origin. */
function createCase(): Node {
  return new Image(caseImage, { scale: CASE_SIZE / caseImage.width, right: 0, bottom: 0 });
}

function createCross(look: Look): Node {
  return new Path('M-8 0H8M0 -8V8', { stroke: look.text, lineWidth: 1.5, lineCap: 'round' });
}

/** `normal` is the direction from the tape to the node. */
function placeBeside(node: Node, middle: Vector2, normal: Vector2, area: Bounds2): void {
  const { width, height } = node;
  const distance = READING_GAP + (Math.abs(normal.x) * width + Math.abs(normal.y) * height) / 2;
  node.center = area.erodedXY(width / 2, height / 2).closestPointTo(middle.plus(normal.times(distance)));
}

function describeEnd({ x, y }: Vector2, length: number, numberFormat: NumberFormat): string {
  const [spokenX, spokenY, spokenLength] = [x, y, length].map((value) => format.spoken(value, numberFormat));
  return StringUtils.fillIn(placePattern, { x: spokenX, y: spokenY, length: spokenLength });
}

/** The tape keeps its length, and stops when either end meets the bounds. Only one that cannot fit lets its tip leave. */
function moveWhole({ basePositionProperty, tipPositionProperty }: Tape, wanted: Vector2, bounds: Bounds2): void {
  const span = tipPositionProperty.value.minus(basePositionProperty.value);
  const room = bounds.intersection(bounds.shifted(-span.x, -span.y));
  const base = room.isEmpty() ? wanted : room.closestPointTo(wanted);
  basePositionProperty.value = base;
  tipPositionProperty.value = base.plus(span);
}

export default MeasuringTapeNode;
