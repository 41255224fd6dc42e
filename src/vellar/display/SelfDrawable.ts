// Draws one node's own content, never its children's, for one instance and in one renderer.
// Kinds are pooled with `useDefaultConstruction`: a constructor takes nothing, `initialize` starts a life.
import Drawable from '#vellar/display/Drawable';
import type Instance from '#vellar/display/Instance';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

/** What a node's setters call on each of its drawables: `Marks<'fill'>` has `markDirtyFill`. */
export type Marks<Name extends string> = { [N in Name as `markDirty${Capitalize<N>}`]: () => void };

abstract class SelfDrawable<N extends Node = Node> extends Drawable {
  // Both are null only in the pool, where nothing reads them.
  instance: Instance = null!;
  node: N = null!;

  initialize(renderer: number, instance: Instance): void {
    this.initializeDrawable(renderer);
    this.instance = instance;
    this.node = instance.node as N;
    this.visible = instance.selfVisible;
    this.node.attachDrawable(this);
  }

  /** Called by the instance when its `selfVisible` has changed. */
  updateSelfVisibility(): void {
    this.visible = this.instance.selfVisible;
  }

  override dispose(): void {
    this.node.detachDrawable(this);
    this.instance = null!;
    this.node = null!;
    super.dispose();
  }

  override toDetailedString(): string {
    return `${this} (${this.instance.trail.toPathString()})`;
  }
}

vellar.register('SelfDrawable', SelfDrawable);
export default SelfDrawable;
