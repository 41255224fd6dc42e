// A text as a picture of twice its resolution. Real text trembles while it turns, as each letter snaps to the pixels.
import platform from '#qorv-core/platform';
import tiltrum from '#sims/tiltrum/tiltrum';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Text, { type TextOptions } from '#vellar/nodes/Text';

const RESOLUTION = 2;

class RasterizedTextNode extends Node {
  constructor(text: string, textOptions?: TextOptions, options?: NodeOptions) {
    super(platform.firefox ? { renderer: 'dom' } : {});
    const source = new Text(text, { ...textOptions, scale: RESOLUTION });
    this.addChild(source.toDataURLNodeSynchronous().mutate({ scale: 1 / RESOLUTION }));
    this.localBounds = source.localBounds.copy();
    this.mutate(options);
  }
}

tiltrum.register('RasterizedTextNode', RasterizedTextNode);
export default RasterizedTextNode;
