// How pointers reach a node: its input listeners, its cursor, and what decides whether and where it is hit. The search
// itself is the work of its `Picker`.
import type Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import type Shape from '#quask/Shape';
import type { InputListener } from '#vellar/input/InputListener';
import { DEFAULTS } from '#vellar/nodes/base/attributes';
import NodeWithTransform from '#vellar/nodes/base/NodeWithTransform';
import type Node from '#vellar/nodes/Node';
import type Picker from '#vellar/util/Picker';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

/**
 * Keeps a node's pointer settings and turns pointer positions into trails. Setters store the new
 * value first and then tell the picker if it bears on hit testing, so that the picker finds the
 * new state when it reads the node. Changes of pickability and input enabling also trigger an
 * event, as the last step. Queries go the other way: a pointer or a bare point ends in `hitTest`,
 * which hands over to the picker.
 */
export type PointerArea = Shape | Bounds2;

/**
 * Every node starts with this one array, so adding to it in place would give the listener to all
 * of them.
 */
const NO_INPUT_LISTENERS: readonly InputListener[] = [];

abstract class NodeWithInput extends NodeWithTransform {
  _pickable: boolean | null = DEFAULTS.pickable;
  _inputEnabled = DEFAULTS.inputEnabled;
  _cursor: string | null = DEFAULTS.cursor;
  _mouseArea: PointerArea | null = DEFAULTS.mouseArea;
  _touchArea: PointerArea | null = DEFAULTS.touchArea;

  /** A change replaces the list, so it can be walked while listeners come and go. */
  _inputListeners = NO_INPUT_LISTENERS;

  abstract readonly _picker: Picker;
  abstract getChildren(): Node[];

  isPickable(): boolean | null {
    return this._pickable;
  }

  setPickable(pickable: boolean | null): this {
    // Strict, because null and false mean different things here.
    if (pickable !== this._pickable) {
      this._pickable = pickable;
      this._picker.onPickabilityChange();
      this.trigger('pickability');
    }
    return this;
  }

  isInputEnabled(): boolean {
    return this._inputEnabled;
  }

  setInputEnabled(inputEnabled: boolean): this {
    if (inputEnabled !== this._inputEnabled) {
      // The picker is not told, since a node with input disabled is still hit.
      this._inputEnabled = inputEnabled;
      this.trigger('inputEnabled');
    }
    return this;
  }

  getInputListeners(): InputListener[] {
    return this._inputListeners.slice();
  }

  /** A listener that is given twice is kept once. */
  setInputListeners(listeners: readonly InputListener[]): this {
    this._inputListeners = [...new Set(listeners)];
    this._picker.onPickabilityChange();
    return this;
  }

  addInputListener(listener: InputListener): this {
    // A listener already present keeps its place: adding a to [a, b] leaves [a, b].
    return this.setInputListeners([...this._inputListeners, listener]);
  }

  removeInputListener(listener: InputListener): this {
    return this.setInputListeners(this._inputListeners.filter((other) => other !== listener));
  }

  hasInputListener(listener: InputListener): boolean {
    return this._inputListeners.includes(listener);
  }

  interruptInput(): this {
    // The loop holds on to the list it began with: a listener that removes itself here makes no
    // other be skipped, and one added meanwhile is not interrupted.
    for (const listener of this._inputListeners) {
      listener.interrupt?.();
    }
    return this;
  }

  interruptSubtreeInput(): this {
    this.interruptInput();
    for (const child of this.getChildren()) {
      child.interruptSubtreeInput();
    }
    return this;
  }

  getCursor(): string | null {
    return this._cursor;
  }

  setCursor(cursor: string | null): this {
    // After 'auto' is set, `getCursor` gives null, the same as for a node without a cursor of its
    // own.
    this._cursor = cursor === 'auto' ? null : cursor;
    return this;
  }

  getMouseArea(): PointerArea | null {
    return this._mouseArea;
  }

  setMouseArea(area: PointerArea | null): this {
    // Compared by identity, so an area changed in place and set again does not reach the picker.
    if (area !== this._mouseArea) {
      this._mouseArea = area;
      this._picker.invalidate();
    }
    return this;
  }

  getTouchArea(): PointerArea | null {
    return this._touchArea;
  }

  setTouchArea(area: PointerArea | null): this {
    if (area !== this._touchArea) {
      this._touchArea = area;
      this._picker.invalidate();
    }
    return this;
  }

  /** The trail from this node to the topmost pickable node at a point of the parent's frame. */
  hitTest(point: Vector2, isMouse = false, isTouch = false): Trail | null {
    return this._picker.hitTest(point, isMouse, isTouch);
  }

  trailUnderPointer({ point, type }: { point: Vector2 | null; type: string | null }): Trail | null {
    // A pen counts as touch. Any other type, null included, sets neither flag, and a pointer
    // without a point gives null.
    return point && this.hitTest(point, type === 'mouse', type === 'touch' || type === 'pen');
  }

  containsPoint(point: Vector2): boolean {
    // Asks for a hit, so pickability counts, not just geometry.
    return this.hitTest(point) !== null;
  }
}

vellar.register('NodeWithInput', NodeWithInput);
export default NodeWithInput;
