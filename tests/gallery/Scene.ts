// What a file of `scenes/` exports.
import type { RendererName } from '#vellar/display/Renderer';
import type Node from '#vellar/nodes/Node';

/** Who draws a picture: one renderer, all four as the scene deals them out, or the nodes' own export. */
export type View = RendererName | 'mixed' | 'toCanvas';

export interface Scene {
  title: string;
  description: string;

  /** All that can draw the whole scene. A scene that takes no input is also drawn by `toCanvas`. */
  renderers: Exclude<View, 'toCanvas'>[];

  /** Its displays listen to their own elements, and the page updates them in every frame. */
  takesInput?: boolean;

  /** New nodes for one picture, 240 by 160. */
  create(view: View): Node[];

  /** Changes what all pictures of the scene follow. The page calls it every second. */
  change?(): void;
}
