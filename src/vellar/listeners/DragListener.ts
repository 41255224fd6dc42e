// A press listener that drags. At the press and at each move it works out where the pressed node belongs, and may move
// the node or write a location property:
//
//   pointer (global) → parent frame → minus the grab offset → model → limited → back to the parent frame
import type Bounds2 from '#mox/Bounds2';
import type Transform3 from '#mox/Transform3';
import Vector2 from '#mox/Vector2';
import type BooleanProperty from '#pulvo/BooleanProperty';
import type Emitter from '#pulvo/Emitter';
import Property from '#pulvo/Property';
import { EmitterIO } from '#pulvo/wrapperTypes';
import type Event from '#vellar/input/Event';
import forwardingListener, { type ForwardingOptions } from '#vellar/input/forwardingListener';
import type { InputListener } from '#vellar/input/InputListener';
import type Pointer from '#vellar/input/Pointer';
import PressListener, { type Completion, type PressListenerOptions } from '#vellar/listeners/PressListener';
import type Node from '#vellar/nodes/Node';
import TransformTracker from '#vellar/util/TransformTracker';
import vellar from '#vellar/vellar';
import { EventIO } from '#vellar/wrapperTypes';

export interface DragListenerOptions extends PressListenerOptions<DragListener> {
  /** A free finger that slides onto the node starts a drag. True by default. */
  allowTouchSnag?: boolean;
  /** True by default: the grabbed spot stays under the pointer. False: the node's origin goes there. */
  applyOffset?: boolean;
  /** The node stays under the pointer also while its ancestors move. */
  trackAncestors?: boolean;
  translateNode?: boolean;
  /** From the model to the frame of the node's parent. */
  transform?: Transform3 | null;
  /** Takes a new vector in model coordinates at every step. */
  locationProperty?: Pick<Property<Vector2>, 'value'> | null;
  /** In model coordinates. */
  dragBoundsProperty?: { value: Bounds2 | null } | null;
  /** Limits the model point, in place of the drag bounds. */
  mapLocation?: ((modelPoint: Vector2) => Vector2) | null;
  /** Returns a shift in the parent frame, such as one that lifts the node from under a finger. */
  offsetLocation?: ((parentPoint: Vector2, listener: DragListener) => Vector2) | null;
  /** After `press`, when the node has been placed. */
  start?: ((event: Event, listener: DragListener) => void) | null;
  /** After `release`, also of a canceled or interrupted drag. */
  end?: ((listener: DragListener) => void) | null;
}

const DRAGGED_IO = EmitterIO([{ name: 'event', type: EventIO }]);

class DragListener extends PressListener {
  readonly isUserControlledProperty: BooleanProperty = this.isPressedProperty;

  private readonly dragOptions: DragListenerOptions;
  private readonly dragBoundsProperty: { value: Bounds2 | null };
  private readonly draggedEmitter: Emitter<[event: Event]>;

  private readonly _globalPoint = new Vector2(0, 0);
  private readonly _localPoint = new Vector2(0, 0);
  private readonly _parentPoint = new Vector2(0, 0);
  private readonly _modelPoint = new Vector2(0, 0);

  private transformTracker: TransformTracker | null = null;

  /** A finger whose drag was interrupted would otherwise snag the node again at its next move. */
  private lastInterruptedTouch: Pointer | null = null;

  constructor(options?: DragListenerOptions) {
    super(options);
    this.dragOptions = { ...options };
    this.dragBoundsProperty = options?.dragBoundsProperty ?? new Property<Bounds2 | null>(null);
    this.draggedEmitter = this.createEmitter('draggedEmitter', (event) => this.onDrag(event), {
      qorvioType: DRAGGED_IO,
      qorvioHighFrequency: true,
    });
  }

  /** For a node that starts the drag of another: `forward` passes the event and that node to its listener's `press`. */
  static createForwardingListener(forward: (event: Event) => void, options?: ForwardingOptions): InputListener {
    return forwardingListener(forward, options);
  }

  // The points of the last step, as copies

  /** Where the pointer is. */
  getGlobalPoint(): Vector2 {
    return this._globalPoint.copy();
  }

  get globalPoint(): Vector2 {
    return this.getGlobalPoint();
  }

  /** Where the node was grabbed, in its own frame. */
  getLocalPoint(): Vector2 {
    return this._localPoint.copy();
  }

  get localPoint(): Vector2 {
    return this.getLocalPoint();
  }

  /** Where the node's origin belongs. */
  getParentPoint(): Vector2 {
    return this._parentPoint.copy();
  }

  get parentPoint(): Vector2 {
    return this.getParentPoint();
  }

  /** The same place in the model. */
  getModelPoint(): Vector2 {
    return this._modelPoint.copy();
  }

  get modelPoint(): Vector2 {
    return this.getModelPoint();
  }

  /** They hold from the next step on. */
  setDragBounds(bounds: Bounds2 | null): this {
    this.dragBoundsProperty.value = bounds;
    return this;
  }

  getDragBounds(): Bounds2 | null {
    return this.dragBoundsProperty.value;
  }

  set dragBounds(bounds: Bounds2 | null) {
    this.setDragBounds(bounds);
  }

  get dragBounds(): Bounds2 | null {
    return this.getDragBounds();
  }

  // Pressing

  override canPress(event: Event): boolean {
    return event.pointer !== this.lastInterruptedTouch && super.canPress(event);
  }

  override canClick(): boolean {
    return false;
  }

  override press(event: Event, targetNode?: Node | null, callback?: Completion | null): boolean {
    return super.press(event, targetNode, () => {
      const point = event.pointer.point!;
      this.attachTransformTracker();
      this.parentToLocalPoint(this.globalToParentPoint(this._localPoint.set(point)));
      this.reposition(point);
      if (this.isStillPressed) {
        this.dragOptions.start?.(event, this);
      }
      if (this.isStillPressed) {
        callback?.();
      }
    });
  }

  override drag(event: Event): void {
    if (!this._globalPoint.equals(event.pointer.point!)) {
      this.draggedEmitter.emit(event);
    }
  }

  override release(event?: Event | null, callback?: Completion | null): void {
    super.release(event, () => {
      this.detachTransformTracker();
      this.dragOptions.end?.(this);
      callback?.();
    });
  }

  override interrupt(): void {
    if (this.pointer?.type === 'touch') {
      this.lastInterruptedTouch = this.pointer;
    }
    super.interrupt();
  }

  touchenter(event: Event): void {
    this.tryTouchSnag(event);
  }

  touchmove(event: Event): void {
    this.tryTouchSnag(event);
  }

  tryTouchSnag(event: Event): void {
    if ((this.dragOptions.allowTouchSnag ?? true) && !event.pointer.isAttached()) {
      this.press(event);
    }
  }

  // Placing the node. The mappings change their point in place; those of the local and global frames need a press.

  reposition(globalPoint: Vector2): void {
    const { translateNode, locationProperty } = this.dragOptions;
    const parentPoint = this.globalToParentPoint(this._parentPoint.set(this._globalPoint.set(globalPoint)));
    this.applyParentOffset(parentPoint);
    const modelPoint = this.parentToModelPoint(this._modelPoint.set(parentPoint));
    modelPoint.set(this.mapModelPoint(modelPoint));
    this.modelToParentPoint(parentPoint.set(modelPoint));

    if (translateNode && this.isStillPressed) {
      this.getCurrentTarget().setTranslation(parentPoint);
    }
    if (locationProperty && this.isStillPressed) {
      locationProperty.value = modelPoint.copy();
    }
  }

  applyParentOffset(parentPoint: Vector2): void {
    const { offsetLocation, applyOffset = true } = this.dragOptions;
    if (offsetLocation) {
      parentPoint.add(offsetLocation(parentPoint, this));
    }
    // Under the node's present matrix, so that the grabbed spot stays put when the node turns or grows meanwhile.
    if (applyOffset && this.isStillPressed) {
      parentPoint.subtract(this.localToParentPoint(this.localPoint)).add(this.localToParentPoint(new Vector2(0, 0)));
    }
  }

  mapModelPoint(modelPoint: Vector2): Vector2 {
    return this.dragOptions.mapLocation?.(modelPoint) ?? this.dragBounds?.closestPointTo(modelPoint) ?? modelPoint;
  }

  globalToParentPoint(point: Vector2): Vector2 {
    return point.set(this.pressedTrail!.globalToParentPoint(point));
  }

  parentToLocalPoint(point: Vector2): Vector2 {
    return this.getCurrentTarget().getTransform().getInverse().multiplyVector2(point);
  }

  localToParentPoint(point: Vector2): Vector2 {
    return this.getCurrentTarget().getMatrix().multiplyVector2(point);
  }

  parentToModelPoint(point: Vector2): Vector2 {
    return this.dragOptions.transform?.getInverse().multiplyVector2(point) ?? point;
  }

  modelToParentPoint(point: Vector2): Vector2 {
    return this.dragOptions.transform?.getMatrix().multiplyVector2(point) ?? point;
  }

  // Following the ancestors

  attachTransformTracker(): void {
    this.detachTransformTracker();
    if (this.dragOptions.trackAncestors) {
      this.transformTracker = new TransformTracker(this.pressedTrail!.copy().removeDescendant());
      this.transformTracker.addListener(() => this.ancestorTransformed());
    }
  }

  detachTransformTracker(): void {
    this.transformTracker?.dispose();
    this.transformTracker = null;
  }

  /** The tracker outlasts the pointer by the release's callbacks, and a mouse outside the page has no point. */
  ancestorTransformed(): void {
    if (this.pointer?.point) {
      this.reposition(this.pointer.point);
    }
  }

  override dispose(): void {
    this.draggedEmitter.dispose();
    this.detachTransformTracker();
    super.dispose();
  }

  private onDrag(event: Event): void {
    this.reposition(event.pointer.point!);
    if (this.isStillPressed) {
      super.drag(event);
    }
  }
}

vellar.register('DragListener', DragListener);
export default DragListener;
