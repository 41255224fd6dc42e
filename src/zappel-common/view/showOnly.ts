import type Node from '#vellar/nodes/Node';

/** Makes the picture the holder's only child. It costs nothing if it already is. */
export default function showOnly(holder: Node, picture: Node): void {
  if (!holder.hasChild(picture)) {
    holder.children = [picture];
  }
}
