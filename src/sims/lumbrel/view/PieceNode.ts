// Shows a `Piece` while it is out: a picture that is dragged, and perhaps a knob that turns it.
import knobImage from 'image!LUMBREL/knob.svg';
import knobPattern from 'string!LUMBREL/knobPattern';
import { toRadians } from '#mox/scalars';
import type Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import StringUtils from '#qorvcommon/StringUtils';
import type Draggable from '#sims/common/drag/Draggable';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import type { SingleItem } from '#sims/common/Toolbox';
import type Piece from '#sims/lumbrel/model/Piece';
import type Stage from '#sims/lumbrel/view/Stage';
import type { PlaceOptions } from '#sims/lumbrel/view/Stage';
import Image from '#vellar/nodes/Image';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';

export interface PieceNodeOptions extends PlaceOptions {
  /** The point of the picture's edge from which the knob stands out, in the piece's frame. */
  knobAt?: Vector2;
}

// From the piece to the middle of its knob, so that a finger on the knob is not on the piece.
const STEM_LENGTH = 28;

class PieceNode extends Node {
  readonly draggable: Draggable<Vector2>;

  private readonly piece: Piece;
  private readonly pieceName: string;

  /** The picture's origin is the point about which the piece turns. */
  constructor(piece: Piece, picture: Node, stage: Stage, { knobAt, ...options }: PieceNodeOptions) {
    super({ children: [picture] });
    this.piece = piece;
    this.pieceName = options.name;
    this.draggable = stage.place(picture, piece.positionProperty, { outline: this, ...options });
    piece.angleProperty.link((angle) => picture.setRotation(-toRadians(angle)));
    piece.isOutProperty.link((isOut) => this.setVisible(isOut));
    if (knobAt) {
      this.addKnob(knobAt, stage);
    }
  }

  toToolboxItem(icon: Node): SingleItem {
    const { isOutProperty, angleProperty } = this.piece;
    return { name: this.pieceName, icon, isOutProperty, parts: [this.draggable], prepare: () => angleProperty.reset() };
  }

  private addKnob(foot: Vector2, { transform }: Stage): void {
    const { piece } = this;
    const center = foot.withMagnitude(foot.magnitude() + STEM_LENGTH);
    const stem = new Line(0, 0, 0, 0, { stroke: '#8794b8', lineWidth: 3, pickable: false });
    const knob = new Node({ children: [new Image(knobImage, { centerX: 0, centerY: 0 })] });
    this.insertChild(0, stem);
    this.addChild(knob);

    Property.multilink([piece.positionProperty, piece.angleProperty], () => {
      const [from, to] = [foot, center].map((point) => transform.modelToViewPosition(piece.place(point)));
      stem.setLine(from.x, from.y, to.x, to.y);
      knob.translation = to;
    });
    makeDraggable(knob, {
      name: StringUtils.fillIn(knobPattern, { name: this.pieceName }),
      transform,
      around: piece.positionProperty,
      degrees: true,
      positionProperty: piece.angleProperty,
      keyStep: -1,
      shiftKeyStep: -0.1,
      spokenPlace: () => format.spoken(piece.angleProperty.value, { unit: '°', decimals: 1 }),
    });
  }
}

export default PieceNode;
