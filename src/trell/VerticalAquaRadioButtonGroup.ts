// A column of round radio buttons. All are equally wide and their pointer areas meet, so no press falls between two.
import Fennick from '#fennick/Fennick';
import type Property from '#pulvo/Property';
import AquaRadioButton, { type AquaRadioButtonOptions } from '#trell/AquaRadioButton';
import trell from '#trell/trell';
import HStrut from '#vellar/nodes/HStrut';
import Node from '#vellar/nodes/Node';
import VBox, { type VBoxOptions } from '#vellar/nodes/VBox';

export interface AquaRadioButtonGroupItem<T> {
  property: Property<T>;
  value: NoInfer<T>;
  node: Node;
  /** The name for screen readers. */
  labelContent?: string | null;
  fennickName?: string;
}

export interface VerticalAquaRadioButtonGroupOptions extends Omit<VBoxOptions, 'children'> {
  /** Half the room to the right of the widest label. */
  padding?: number;
  /** It wins over one in `radioButtonOptions`. */
  radius?: number;
  radioButtonOptions?: AquaRadioButtonOptions;
  touchAreaXDilation?: number;
  mouseAreaXDilation?: number;
}

/**
 * Shared by all groups on the page, so that each gets a name attribute of its own. Radio inputs
 * with equal names would act as one group in the browser.
 */
let groupCount = 0;

class VerticalAquaRadioButtonGroup<T> extends VBox {
  constructor(items: readonly AquaRadioButtonGroupItem<T>[], options: VerticalAquaRadioButtonGroupOptions = {}) {
    super();
    const { spacing = 3, padding = 8, touchAreaXDilation = 0, mouseAreaXDilation = 0, fennick } = options;
    const a11yNameAttribute = `verticalAquaButtonGroup${++groupCount}Member`;
    // Labels 40 and 60 wide with a padding of 8 make every label 76 wide. The 0 covers an empty
    // list, for which `Math.max` alone would give -Infinity.
    const labelWidth = Math.max(0, ...items.map(({ node }) => node.width)) + 2 * padding;

    const buttons = items.map(({ property, value, node, labelContent = null, fennickName }) => {
      // The strut widens the label without touching the item's node. The group owns this wrapper
      // and the button, but does not register the item's node for cleanup.
      const label = this.cleanup.own(new Node({ children: [new HStrut(labelWidth), node] }));
      const button = this.cleanup.own(
        new AquaRadioButton(property, value, label, {
          ...options.radioButtonOptions,
          radius: options.radius,
          labelContent,
          a11yNameAttribute,
          fennick: fennickName ? (fennick ?? Fennick.required).createFennick(fennickName) : Fennick.required,
        }),
      );
      // Each area grows by half the spacing above and below. With a spacing of 3 that is 1.5 from
      // either neighbor, which closes the gap without an overlap.
      button.mouseArea = button.localBounds.dilatedXY(mouseAreaXDilation, spacing / 2);
      button.touchArea = button.localBounds.dilatedXY(touchAreaXDilation, spacing / 2);
      return button;
    });

    // `spacing` is repeated after the options so that the layout uses the same number as the
    // pointer areas, also when the default applies. The tag name and the focus highlight come
    // before them and can be overridden.
    this.mutate({ tagName: 'ul', groupFocusHighlight: true, ...options, spacing, children: buttons });
  }
}

trell.register('VerticalAquaRadioButtonGroup', VerticalAquaRadioButtonGroup);
export default VerticalAquaRadioButtonGroup;
