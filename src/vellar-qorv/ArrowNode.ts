// A painted arrow that is cheap to move in every frame: `setTailAndTip` moves the corners of its shape in place.
import type Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import Path, { type PathOptions } from '#vellar/nodes/Path';
import ArrowShape, { type ArrowShapeOptions } from '#vellar-qorv/ArrowShape';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface ArrowNodeOptions extends ArrowShapeOptions, PathOptions {}

class ArrowNode extends Path {
  /** Read again at every move. */
  readonly options: ArrowNodeOptions & Required<ArrowShapeOptions>;

  /** The very points that the shape is made of. */
  readonly shapePoints: Vector2[] = [];

  tailX = 0;
  tailY = 0;
  tipX = 0;
  tipY = 0;

  constructor(tailX: number, tailY: number, tipX: number, tipY: number, options?: ArrowNodeOptions) {
    super();
    this.options = { ...ArrowShape.DEFAULT_OPTIONS, fill: 'black', stroke: 'black', lineWidth: 1, ...options };
    this.setTailAndTip(tailX, tailY, tipX, tipY);
    this.mutate(this.options);
  }

  setTailAndTip(tailX: number, tailY: number, tipX: number, tipY: number): this {
    this.tailX = tailX;
    this.tailY = tailY;
    this.tipX = tipX;
    this.tipY = tipY;
    if (this.updateShapePoints() || !this._shape) {
      this.updateShape();
    } else {
      this._shape.invalidatePoints();
    }
    return this;
  }

  setTailWidth(tailWidth: number): this {
    this.options.tailWidth = tailWidth;
    this.updateShapePoints();
    this.updateShape();
    return this;
  }

  setDoubleHead(doubleHead: boolean): this {
    this.options.doubleHead = doubleHead;
    this.updateShapePoints();
    this.updateShape();
    return this;
  }

  /** Answers whether the number of points changed. */
  updateShapePoints(): boolean {
    const count = this.shapePoints.length;
    ArrowShape.getArrowShapePoints(this.tailX, this.tailY, this.tipX, this.tipY, this.shapePoints, this.options);
    return this.shapePoints.length !== count;
  }

  updateShape(): void {
    this.setShape(this.shapePoints.length > 1 ? new Shape().polygon(this.shapePoints) : new Shape());
  }
}

vellarQorv.register('ArrowNode', ArrowNode);
export default ArrowNode;
