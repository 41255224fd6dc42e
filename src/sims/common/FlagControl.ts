// A check box with its label, in a row of 44 that can be touched all over.
import Bounds2 from '#mox/Bounds2';
import type Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import type { RowOptions } from '#sims/common/ControlPanel';
import createCaption from '#sims/common/createCaption';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import Checkbox from '#trell/Checkbox';
import Node from '#vellar/nodes/Node';

/** Without a `rowWidth` it is as wide as its label, but no wider than a panel. */
export interface FlagControlOptions extends RowOptions {
  /** Rich text. */
  label: string;
  /** Stands after the label: a sample of what the box shows. */
  icon?: Node;
  /** Stands over the row, and can be touched like it. */
  picture?: Node;
  enabledProperty?: Property<boolean>;
}

const BOX_WIDTH = 24;
const SPACING = 8;

// The check mark reaches beyond its box.
const CAPTION_X = 1.2 * BOX_WIDTH + SPACING;

class FlagControl extends Node {
  constructor(property: Property<boolean>, options: FlagControlOptions) {
    super();
    const { label, icon, picture, enabledProperty, rowWidth, look = palette.light } = options;
    const checkbox = new Checkbox(
      createCaption(label, icon, (rowWidth ?? palette.panelWidth) - CAPTION_X, look),
      property,
      {
        boxWidth: BOX_WIDTH,
        spacing: SPACING,
        checkboxColor: look.accent,
        checkboxColorBackground: look.panel,
        enabledProperty,
        accessibleName: format.plain(label),
        left: 0,
        centerY: palette.touchSize / 2,
      },
    );
    const row = new Bounds2(0, 0, rowWidth ?? checkbox.width, palette.touchSize);
    if (picture) {
      picture.mutate({ centerBottom: row.centerTop, pickable: false });
      row.includeBounds(picture.bounds);
    }
    checkbox.touchArea = checkbox.parentToLocalBounds(row);
    checkbox.mouseArea = checkbox.touchArea;
    checkbox.focusHighlight = Shape.bounds(checkbox.localBounds.dilated(6));

    this.cleanup.own(checkbox);
    this.mutate({ localBounds: row, ...options, children: picture ? [picture, checkbox] : [checkbox] });
  }
}

export default FlagControl;
