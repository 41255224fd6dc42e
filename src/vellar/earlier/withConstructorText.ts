// Gives a kind of node the earlier debug text, which reads like the call that makes the node:
//
//   new vellar.Circle( 5, {
//     opacity: 0.5,
//     fill: 'red'
//   } )
import type { NodeClass } from '#vellar/earlier/NodeClass';
import type Node from '#vellar/nodes/Node';

const INDENT = '  ';

export default function withConstructorText<Base extends NodeClass>(Base: Base) {
  abstract class WithConstructorText extends Base {
    override toString(spaces = '', includeChildren = true): string {
      const lines = this.getPropString(spaces + INDENT, includeChildren);
      return spaces + this.getBasicConstructor(lines && `\n${lines}\n${spaces}`);
    }

    /** The call, around the lines of the options. */
    abstract getBasicConstructor(lines: string): string;

    /** A line for each option that is not at its default. A kind appends its own. */
    getPropString(spaces: string, includeChildren = true): string {
      const { cursor, renderer } = this;
      return this.appendProps(spaces, '', {
        children: includeChildren && this.hasChildren() && describeChildren(this, spaces),
        cursor: cursor && `'${cursor}'`,
        visible: !this.visible && 'false',
        pickable: this.pickable?.toString(),
        opacity: this.opacity !== 1 && String(this.opacity),
        matrix: !this.transform.isIdentity() && describeMatrix(this),
        renderer: renderer && `'${renderer}'`,
        layerSplit: this.layerSplit && 'true',
      });
    }

    /** An option without a text gets no line. */
    protected appendProps(spaces: string, lines: string, texts: Record<string, string | false | null | undefined>) {
      const added = Object.entries(texts).map(([key, text]) => text && `${spaces}${key}: ${text}`);
      return [lines, ...added].filter(Boolean).join(',\n');
    }
  }
  return WithConstructorText;
}

/** A node of the newest kinds is one line, and does not indent it. */
function describeChildren({ children }: Node, spaces: string): string {
  const inner = spaces + INDENT;
  const describe = (child: { toString(spaces: string): string }) => inner + child.toString(inner).trimStart();
  return `[\n${children.map(describe).join(',\n')}\n${spaces}]`;
}

function describeMatrix({ matrix: { m00, m01, m02, m10, m11, m12, m20, m21, m22 } }: Node): string {
  return `mox.Matrix3.createFromPool(${[m00, m01, m02, m10, m11, m12, m20, m21, m22].join(', ')} )`;
}
