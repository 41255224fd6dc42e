// Every picture of a key, in the groups that the keyboard help uses.
import HBox from '#vellar/nodes/HBox';
import type Node from '#vellar/nodes/Node';
import VBox from '#vellar/nodes/VBox';
import EnterKeyNode from '#vellar-qorv/keyboard/EnterKeyNode';
import EscapeKeyNode from '#vellar-qorv/keyboard/EscapeKeyNode';
import HelpContent from '#vellar-qorv/keyboard/help/HelpContent';
import SpaceKeyNode from '#vellar-qorv/keyboard/SpaceKeyNode';
import TabKeyNode from '#vellar-qorv/keyboard/TabKeyNode';
import type { Scene } from '../Scene.ts';

/**
 * Joins icons that HelpContent does not pair itself; here these are the shifted tab key and the
 * escape key.
 */
const row = (...children: Node[]) => new HBox({ spacing: 12, children });

export default {
  title: 'Keys',
  description: 'A cap grows with its word, or shrinks its sign to stay square.',
  renderers: ['svg', 'canvas'],
  // The keys are built anew on each call, so pictures share no nodes. The scale of the column
  // applies to its gaps as well: the 10 between rows becomes 12.5, and the 12 inside the second
  // row becomes 15.
  create: () => [
    new VBox({
      children: [
        HelpContent.arrowOrWasdKeysRowIcon(),
        row(HelpContent.shiftPlusIcon(new TabKeyNode()), new EscapeKeyNode()),
        HelpContent.iconOrIcon(new SpaceKeyNode(), new EnterKeyNode()),
        HelpContent.pageUpPageDownRowIcon(),
      ],
      spacing: 10,
      scale: 1.25,
      centerX: 120,
      centerY: 80,
    }),
  ],
} satisfies Scene;
