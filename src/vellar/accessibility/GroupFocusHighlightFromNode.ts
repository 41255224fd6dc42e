// The thin, pale ring around a group of controls while one of them has the focus.
import FocusHighlightFromNode, {
  type FocusHighlightFromNodeOptions,
} from '#vellar/accessibility/FocusHighlightFromNode';
import FocusHighlightPath from '#vellar/accessibility/FocusHighlightPath';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

class GroupFocusHighlightFromNode extends FocusHighlightFromNode {
  constructor(node: Node | null = null, options?: FocusHighlightFromNodeOptions) {
    // The caller's options are spread last, so each of these group defaults can be replaced on its
    // own: `{ innerLineWidth: 1 }` keeps the other four. A key that is present but undefined also
    // replaces its default, so leave out what should stay.
    super(node, {
      outerStroke: FocusHighlightPath.OUTER_LIGHT_GROUP_FOCUS_COLOR,
      innerStroke: FocusHighlightPath.INNER_LIGHT_GROUP_FOCUS_COLOR,
      outerLineWidth: FocusHighlightPath.GROUP_OUTER_LINE_WIDTH,
      innerLineWidth: FocusHighlightPath.GROUP_INNER_LINE_WIDTH,
      useGroupDilation: true,
      ...options,
    });
  }
}

vellar.register('GroupFocusHighlightFromNode', GroupFocusHighlightFromNode);
export default GroupFocusHighlightFromNode;
