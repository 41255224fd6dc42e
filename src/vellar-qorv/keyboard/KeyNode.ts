// The picture of a keyboard's key: a cap over its shadow, with an icon that is shrunk to fit.
import Bounds2 from '#mox/Bounds2';
import AlignBox, { type AlignBoxOptions } from '#vellar/nodes/AlignBox';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import type { PaintValue } from '#vellar/util/PaintDef';
import vellarQorv from '#vellar-qorv/vellarQorv';

/** The alignments and margins place the icon on the cap. */
export interface KeyNodeOptions
  extends NodeOptions,
    Pick<AlignBoxOptions, 'xAlign' | 'yAlign' | 'xMargin' | 'yMargin'> {
  keyFill?: PaintValue;
  keyShadowFill?: PaintValue;
  lineWidth?: number;
  cornerRadius?: number;
  xShadowOffset?: number;
  yShadowOffset?: number;
  /** The room that the cap keeps around the icon, both sides together. */
  xPadding?: number;
  yPadding?: number;
  minKeyWidth?: number;
  keyHeight?: number;
  /** Shrinks a wide icon, where the cap would otherwise grow. */
  forceSquareKey?: boolean;
}

const DEFAULTS = {
  keyFill: 'white',
  keyShadowFill: 'black',
  lineWidth: 1,
  cornerRadius: 2,
  xShadowOffset: 1.3,
  yShadowOffset: 1.3,
  xAlign: 'center',
  yAlign: 'center',
  xMargin: 0,
  yMargin: 0,
  xPadding: 3,
  yPadding: 3,
  minKeyWidth: 17,
  keyHeight: 17,
  forceSquareKey: false,
} satisfies KeyNodeOptions;

class KeyNode extends Node {
  constructor(icon: Node, providedOptions?: KeyNodeOptions) {
    super();
    const options = { ...DEFAULTS, ...providedOptions };
    const { minKeyWidth, keyHeight, xPadding, yPadding, forceSquareKey, cornerRadius, lineWidth } = options;
    const { xAlign, yAlign, xMargin, yMargin } = options;

    const heightScale = scaleToFit(icon.height, keyHeight - yPadding);
    const widthScale = forceSquareKey ? scaleToFit(icon.width, minKeyWidth - xPadding) : 1;
    const scaledIcon = new Node({ children: [icon], scale: heightScale * widthScale });

    const capWidth = forceSquareKey ? keyHeight : Math.max(minKeyWidth, scaledIcon.width + xPadding);
    const cap = new Bounds2(0, 0, capWidth, keyHeight);
    const shadow = cap.shifted(options.xShadowOffset, options.yShadowOffset);

    this.mutate({
      ...options,
      children: [
        new Rectangle(shadow, { cornerRadius, fill: options.keyShadowFill }),
        new Rectangle(cap, { cornerRadius, fill: options.keyFill, stroke: 'black', lineWidth }),
        new AlignBox(scaledIcon, { alignBounds: cap, xAlign, yAlign, xMargin, yMargin }),
      ],
    });
  }
}

function scaleToFit(size: number, room: number): number {
  return size > room ? room / size : 1;
}

vellarQorv.register('KeyNode', KeyNode);
export default KeyNode;
