// Makes any node a screen's icon: scaled to fit, in the middle of a background of the right size.
import garrow from '#garrow/garrow';
import Screen from '#garrow/Screen';
import type Dimension2 from '#mox/Dimension2';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';

/** `fill` and `stroke` are the background's. */
export interface ScreenIconOptions extends NodeOptions, Pick<RectangleOptions, 'fill' | 'stroke'> {
  size?: Dimension2;
  /** How much of the background the node may take; 0.85 by default. */
  maxIconWidthProportion?: number;
  maxIconHeightProportion?: number;
}

class ScreenIcon extends Node {
  /** The node's scale is replaced: wrap one that is scaled already. */
  constructor(
    iconNode: Node,
    {
      size = Screen.MINIMUM_HOME_SCREEN_ICON_SIZE,
      maxIconWidthProportion = 0.85,
      maxIconHeightProportion = 0.85,
      fill = 'white',
      stroke = null,
      ...options
    }: ScreenIconOptions = {},
  ) {
    const background = new Rectangle(0, 0, size.width, size.height, { fill, stroke });
    iconNode.setScaleMagnitude(
      Math.min(
        (maxIconWidthProportion * background.width) / iconNode.width,
        (maxIconHeightProportion * background.height) / iconNode.height,
      ),
    );
    iconNode.mutate({ center: background.center, pickable: false });
    super({ ...options, children: [background, iconNode] });
  }
}

garrow.register('ScreenIcon', ScreenIcon);
export default ScreenIcon;
