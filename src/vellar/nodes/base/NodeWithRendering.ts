// What a display reads of a node, and what it keeps there: visibility and opacity, the hints on how to draw the subtree,
// the renderers that can draw the node itself, and its instances and drawables.
import { clamp } from '#mox/scalars';
import arrayRemove from '#qorv-core/arrayRemove';
import type Display from '#vellar/display/Display';
import type Instance from '#vellar/display/Instance';
import Renderer, { type RendererName } from '#vellar/display/Renderer';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import { DEFAULTS } from '#vellar/nodes/base/attributes';
import NodeWithInput from '#vellar/nodes/base/NodeWithInput';
import type Node from '#vellar/nodes/Node';
import type RendererSummary from '#vellar/util/RendererSummary';
import vellar from '#vellar/vellar';

/** Advice to the display on how to draw the subtree. */
export interface Hints {
  /** One renderer's bit, or 0. */
  renderer: number;
  usesOpacity: boolean;
  layerSplit: boolean;
  cssTransform: boolean;
  excludeInvisible: boolean;
  webglScale: number | null;
  preventFit: boolean;
}

const DEFAULT_HINTS: Hints = {
  renderer: Renderer.fromName(DEFAULTS.renderer),
  usesOpacity: DEFAULTS.usesOpacity,
  layerSplit: DEFAULTS.layerSplit,
  cssTransform: DEFAULTS.cssTransform,
  excludeInvisible: DEFAULTS.excludeInvisible,
  webglScale: DEFAULTS.webglScale,
  preventFit: DEFAULTS.preventFit,
};

abstract class NodeWithRendering extends NodeWithInput {
  /** What can go stale in the drawables of a kind: "shape" stands for their `markDirtyShape`. */
  static drawableMarkFlags: readonly string[] = [];

  _visible = DEFAULTS.visible;
  _opacity = DEFAULTS.opacity;

  /** A change replaces the record, so that most nodes share one. */
  _hints: Readonly<Hints> = DEFAULT_HINTS;

  /** The renderers that can draw the node's own content. */
  _rendererBitmask = Renderer.bitmaskNodeDefault;
  private _summary: RendererSummary | null = null;
  readonly _instances: Instance[] = [];
  readonly _rootedDisplays: Display[] = [];
  readonly _drawables: SelfDrawable[] = [];

  protected abstract createRendererSummary(): RendererSummary;

  // ---- Visibility

  isVisible(): boolean {
    return this._visible;
  }

  setVisible(visible: boolean): this {
    if (visible !== this._visible) {
      this._visible = visible;
      this._picker.onPickabilityChange();
      this._accessibleDisplaysInfo.onVisibilityChange();
      this.trigger('visibility');
    }
    return this;
  }

  /** Hides the visible one of the two, and shows the other, which takes over the focus. */
  swapVisibility(other: Node): this {
    const [leaving, coming] = this._visible ? [this, other] : [other, this];
    const hadFocus = leaving.focused;
    leaving.setVisible(false);
    coming.setVisible(true);
    if (hadFocus && coming.focusable) {
      coming.focus();
    }
    return this;
  }

  getOpacity(): number {
    return this._opacity;
  }

  setOpacity(opacity: number): this {
    const clamped = clamp(opacity, 0, 1);
    if (clamped !== this._opacity) {
      this._opacity = clamped;
      this.trigger('opacity');
    }
    return this;
  }

  // ---- Renderer hints

  getRenderer(): RendererName | null {
    return Renderer.toName(this._hints.renderer);
  }

  setRenderer(name: RendererName | null): this {
    return this.setHint('renderer', Renderer.fromName(name));
  }

  isLayerSplit(): boolean {
    return this._hints.layerSplit;
  }

  setLayerSplit(layerSplit: boolean): this {
    return this.setHint('layerSplit', layerSplit);
  }

  getUsesOpacity(): boolean {
    return this._hints.usesOpacity;
  }

  setUsesOpacity(usesOpacity: boolean): this {
    return this.setHint('usesOpacity', usesOpacity);
  }

  isCSSTransformed(): boolean {
    return this._hints.cssTransform;
  }

  setCSSTransform(cssTransform: boolean): this {
    return this.setHint('cssTransform', cssTransform);
  }

  isExcludeInvisible(): boolean {
    return this._hints.excludeInvisible;
  }

  setExcludeInvisible(excludeInvisible: boolean): this {
    return this.setHint('excludeInvisible', excludeInvisible);
  }

  getWebGLScale(): number | null {
    return this._hints.webglScale;
  }

  setWebGLScale(webglScale: number | null): this {
    return this.setHint('webglScale', webglScale);
  }

  isPreventFit(): boolean {
    return this._hints.preventFit;
  }

  setPreventFit(preventFit: boolean): this {
    return this.setHint('preventFit', preventFit);
  }

  // ---- What displays keep here. The lists are the node's own.

  /** Made at its first use, because it asks a kind about fields that do not exist yet while `Node` is constructed. */
  get _rendererSummary(): RendererSummary {
    this._summary ??= this.createRendererSummary();
    return this._summary;
  }

  getInstances(): Instance[] {
    return this._instances;
  }

  addInstance(instance: Instance): void {
    // Instances listen for changes of the summary.
    this._summary ??= this.createRendererSummary();
    this._instances.push(instance);
    this.trigger('addedInstance', instance);
  }

  removeInstance(instance: Instance): void {
    if (this._instances.includes(instance)) {
      arrayRemove(this._instances, instance);
      this.trigger('removedInstance', instance);
    }
  }

  /** Whether the display showed the node at its last update. */
  wasDisplayed(display: Display): boolean {
    return this._instances.some((instance) => instance.display === display && instance.visible);
  }

  getRootedDisplays(): Display[] {
    return this._rootedDisplays;
  }

  addRootedDisplay(display: Display): void {
    this._rootedDisplays.push(display);
    this._accessibleDisplaysInfo.onAddedRootedDisplay(display);
  }

  removeRootedDisplay(display: Display): void {
    if (this._rootedDisplays.includes(display)) {
      arrayRemove(this._rootedDisplays, display);
      this._accessibleDisplaysInfo.onRemovedRootedDisplay(display);
    }
  }

  attachDrawable(drawable: SelfDrawable): this {
    this._drawables.push(drawable);
    return this;
  }

  detachDrawable(drawable: SelfDrawable): this {
    arrayRemove(this._drawables, drawable);
    return this;
  }

  // ---- What a kind with content of its own calls

  setRendererBitmask(bitmask: number): this {
    if (bitmask !== this._rendererBitmask) {
      this._rendererBitmask = bitmask;
      this.invalidateSummary();
      this.trigger('rendererBitmask');
    }
    return this;
  }

  /** The answer of `areSelfBoundsValid`, `accessibleContent` or `hasAccessibleOrder` may have changed. */
  invalidateSummary(): void {
    this._summary?.selfChange();
  }

  // ---- What it overrides

  /** Calls `setRendererBitmask` with the renderers that can draw the content as it is now. */
  invalidateSupportedRenderers(): void {}

  createCanvasDrawable(_renderer: number, _instance: Instance): SelfDrawable {
    throw missingDrawable('Canvas');
  }

  createSVGDrawable(_renderer: number, _instance: Instance): SelfDrawable {
    throw missingDrawable('SVG');
  }

  createDOMDrawable(_renderer: number, _instance: Instance): SelfDrawable {
    throw missingDrawable('DOM');
  }

  createWebGLDrawable(_renderer: number, _instance: Instance): SelfDrawable {
    throw missingDrawable('WebGL');
  }

  /** A place for a kind to check its instances while it is debugged. */
  auditInstanceSubtreeForDisplay(_display: Display): void {}

  private setHint<Name extends keyof Hints>(name: Name, value: Hints[Name]): this {
    if (value !== this._hints[name]) {
      this._hints = { ...this._hints, [name]: value };
      this.invalidateSummary();
      this.trigger('hint', name);
    }
    return this;
  }
}

function missingDrawable(renderer: string): Error {
  return new Error(
    `create${renderer}Drawable is abstract. The subtype should either override this method, or not support the ${renderer} renderer`,
  );
}

vellar.register('NodeWithRendering', NodeWithRendering);
export default NodeWithRendering;
