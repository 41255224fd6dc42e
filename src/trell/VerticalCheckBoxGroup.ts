// A column of check boxes. All rows end at the same x, and their pointer areas meet, so no press falls between two.
import Fennick from '#fennick/Fennick';
import type Property from '#pulvo/Property';
import Checkbox from '#trell/Checkbox';
import trell from '#trell/trell';
import { TVerticalCheckBoxGroup } from '#trell/wrapperTypes';
import HBox from '#vellar/nodes/HBox';
import HStrut from '#vellar/nodes/HStrut';
import Node from '#vellar/nodes/Node';
import VBox, { type VBoxOptions } from '#vellar/nodes/VBox';
import type { PaintValue } from '#vellar/util/PaintDef';

export interface CheckBoxGroupItem {
  content: Node;
  property: Property<boolean>;
  /**
   * Shifts the row to the right and takes the same amount off the width reserved for its content.
   */
  indent?: number;
  /** The name for screen readers. */
  label?: string;
  fennickName?: string;
}

export interface VerticalCheckBoxGroupOptions extends Omit<VBoxOptions, 'children'> {
  /** Room to the right of the widest content. */
  padding?: number;
  checkBoxColor?: PaintValue;
  boxWidth?: number;
}

const AREA_X_DILATION = 5;

class VerticalCheckBoxGroup extends VBox {
  protected static override readonly qorvioDefaults = { qorvioType: TVerticalCheckBoxGroup };

  constructor(items: readonly CheckBoxGroupItem[], options: VerticalCheckBoxGroupOptions = {}) {
    super();
    const { spacing = 10, padding = 8, fennick = Fennick.required } = options;
    // The width that a row without indent reserves for its content. With no items it is just the
    // padding.
    const contentWidth = Math.max(0, ...items.map(({ content }) => content.width)) + padding;

    const rows = items.map(({ content, property, indent = 0, label, fennickName = 'checkBox' }) => {
      // Contents 40 and 60 wide with a padding of 8 reserve 68. If the narrower one is indented by
      // 20, its strut is 48, and 20 + 48 ends at 68 again. This holds while the content fits its
      // strut. An indent beyond the reserved width gives a strut of 0, not a negative one.
      const padded = this.cleanup.own(
        new Node({ children: [new HStrut(Math.max(0, contentWidth - indent)), content] }),
      );
      const checkbox = this.cleanup.own(
        new Checkbox(padded, property, {
          checkboxColor: options.checkBoxColor,
          boxWidth: options.boxWidth,
          accessibleName: label,
          fennick: fennick.createFennick(fennickName),
        }),
      );
      // Half the spacing above and below makes neighboring areas meet: 5 each for the default of
      // 10.
      const area = checkbox.localBounds.dilatedXY(AREA_X_DILATION, spacing / 2);
      checkbox.mutate({ mouseArea: area, touchArea: area });
      // The indent stands outside the check box, so it adds nothing to the pointer area computed
      // above.
      return new HBox({ children: indent === 0 ? [checkbox] : [new HStrut(indent), checkbox] });
    });

    // Left alignment is what makes the indents count from a common edge. `spacing` comes after the
    // options to stay equal to the one used for the areas.
    this.mutate({ align: 'left', ...options, spacing, children: rows });
  }
}

trell.register('VerticalCheckBoxGroup', VerticalCheckBoxGroup);
export default VerticalCheckBoxGroup;
