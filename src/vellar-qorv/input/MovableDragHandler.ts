// Drags a model object by its view: the pointer's movement is written to a location property, through a model-view
// transform and within model bounds. The view follows the property like any other change of the model.
import type Fennick from '#fennick/Fennick';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import type Property from '#pulvo/Property';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type Event from '#vellar/input/Event';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import type Node from '#vellar/nodes/Node';
import type Trail from '#vellar/util/Trail';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface MovableDragHandlerOptions {
  /** In model coordinates. */
  dragBounds?: Bounds2;
  modelViewTransform?: ModelViewTransform2;
  /** Runs before the object is grabbed, so it may still move it. */
  startDrag?: (event: Event) => void;
  /** After each step of the location. */
  onDrag?: (event: Event) => void;
  endDrag?: (event: Event) => void;
  /** True by default. */
  allowTouchSnag?: boolean;
  /** The view of the object, if that is not the node that carries the handler. */
  targetNode?: Node | null;
  fennick?: Fennick;
}

class MovableDragHandler extends SimpleDragHandler {
  readonly locationProperty: Property<Vector2>;

  private readonly movableOptions: MovableDragHandlerOptions;
  private _dragBounds: Bounds2;
  private _modelViewTransform: ModelViewTransform2;

  /** From the object's location to the spot where it was grabbed, in the frame of the view's parent. */
  private grabOffset = Vector2.ZERO;

  constructor(locationProperty: Property<Vector2>, options: MovableDragHandlerOptions = {}) {
    super({
      fennick: options.fennick,
      allowTouchSnag: options.allowTouchSnag ?? true,
      start: (event, trail) => this.handleForwardedStartEvent(event, trail),
      drag: (event, trail) => this.handleForwardedDragEvent(event, trail),
      end: (event, trail) => this.handleForwardedEndEvent(event, trail),
    });
    this.locationProperty = locationProperty;
    this.movableOptions = { ...options };
    this._dragBounds = (options.dragBounds ?? Bounds2.EVERYTHING).copy();
    this._modelViewTransform = options.modelViewTransform ?? ModelViewTransform2.createIdentity();
  }

  /** Moves the object into the new bounds at once. */
  setDragBounds(bounds: Bounds2): this {
    this._dragBounds = bounds.copy();
    this.constrainToBounds();
    return this;
  }

  getDragBounds(): Bounds2 {
    return this._dragBounds;
  }

  set dragBounds(bounds: Bounds2) {
    this.setDragBounds(bounds);
  }

  get dragBounds(): Bounds2 {
    return this.getDragBounds();
  }

  constrainToBounds(): void {
    this.moveTo(this.locationProperty.value);
  }

  /** It holds from the next step on, and moves nothing. */
  setModelViewTransform(transform: ModelViewTransform2): this {
    this._modelViewTransform = transform;
    return this;
  }

  getModelViewTransform(): ModelViewTransform2 {
    return this._modelViewTransform;
  }

  set modelViewTransform(transform: ModelViewTransform2) {
    this.setModelViewTransform(transform);
  }

  get modelViewTransform(): ModelViewTransform2 {
    return this.getModelViewTransform();
  }

  // The three steps of a drag. A listener that holds the pointer itself, such as that of a tool's icon, may call them
  // with its own events. The trail leads to the view's parent, and is needed unless there is a target node.

  handleForwardedStartEvent(event: Event, trail?: Trail): void {
    this.movableOptions.startDrag?.(event);
    const viewPosition = this._modelViewTransform.modelToViewPosition(this.locationProperty.value);
    this.grabOffset = this.parentPointOf(event, trail).minus(viewPosition);
  }

  handleForwardedDragEvent(event: Event, trail?: Trail): void {
    const viewPosition = this.parentPointOf(event, trail).minus(this.grabOffset);
    this.moveTo(this._modelViewTransform.viewToModelPosition(viewPosition));
    this.movableOptions.onDrag?.(event);
  }

  handleForwardedEndEvent(event: Event, _trail?: Trail): void {
    this.movableOptions.endDrag?.(event);
  }

  private moveTo(location: Vector2): void {
    this.locationProperty.value = this._dragBounds.closestPointTo(location);
  }

  private parentPointOf({ pointer }: Event, trail?: Trail): Vector2 {
    const { targetNode } = this.movableOptions;
    return targetNode ? targetNode.globalToParentPoint(pointer.point!) : trail!.globalToLocalPoint(pointer.point!);
  }
}

vellarQorv.register('MovableDragHandler', MovableDragHandler);
export default MovableDragHandler;
