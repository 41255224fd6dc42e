// Chooses what is shown of a circuit: its current, as electrons or as arrows, and the labels and values.
import conventionalString from 'string!ZAPPEL_COMMON/conventional';
import electronsString from 'string!ZAPPEL_COMMON/electrons';
import labelsString from 'string!ZAPPEL_COMMON/labels';
import showCurrentString from 'string!ZAPPEL_COMMON/showCurrent';
import valuesString from 'string!ZAPPEL_COMMON/values';
import Fennick from '#fennick/Fennick';
import type Property from '#pulvo/Property';
import AquaRadioButton from '#trell/AquaRadioButton';
import Checkbox from '#trell/Checkbox';
import AlignBox from '#vellar/nodes/AlignBox';
import AlignGroup from '#vellar/nodes/AlignGroup';
import HBox from '#vellar/nodes/HBox';
import type Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import ElectronChargeNode from '#vellar-qorv/ElectronChargeNode';
import QorvFont from '#vellar-qorv/QorvFont';
import CurrentType from '#zappel-common/model/CurrentType';
import ConventionalCurrentArrowNode from '#zappel-common/view/ConventionalCurrentArrowNode';
import ZAPKCPanel from '#zappel-common/view/ZAPKCPanel';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * Shared by the checkbox and radio button labels, so a longer translation is held to the same
 * width of 120 in both.
 */
const TEXT_OPTIONS = { font: new QorvFont(ZAPKCConstants.FONT_SIZE), maxWidth: 120 };
/**
 * Used twice: it shifts the radio buttons to the right, and their touch areas reach back over the
 * same distance.
 */
const RADIO_INDENT = 30;
const RADIO_SPACING = 6;

/**
 * The content is built in local variables and module functions, because `this` does not exist
 * until `super` has received it. Whatever depends on the panel's own width has to come after that
 * call.
 */
class DisplayOptionsPanel extends ZAPKCPanel {
  constructor(
    alignGroup: AlignGroup,
    showCurrentProperty: Property<boolean>,
    currentTypeProperty: Property<CurrentType>,
    showValuesProperty: Property<boolean>,
    showLabelsProperty: Property<boolean>,
    fennick = Fennick.optional,
  ) {
    const showCurrent = createCheckbox(showCurrentString, showCurrentProperty);
    // The 5 below this box and the 3 above the first radio button fill the gap of 8 between them,
    // so the two touch areas meet without overlapping.
    showCurrent.touchArea = showCurrent.localBounds.dilated(5);
    const currentOptions = new VBox({
      align: 'left',
      spacing: 8,
      children: [
        showCurrent,
        new AlignBox(createCurrentTypeButtons(currentTypeProperty, showCurrentProperty), { leftMargin: RADIO_INDENT }),
      ],
    });
    const rows = [createCheckbox(labelsString, showLabelsProperty), createCheckbox(valuesString, showValuesProperty)];
    const list = new VBox({ align: 'left', spacing: 10, children: [currentOptions, ...rows] });
    // The group can make this box wider than the list, and the list then stays at the left.
    super(alignGroup.createBox(list, { xAlign: 'left' }), fennick, { yMargin: 10 });

    // These two labels are short, so a press counts across the whole row.
    for (const row of rows) {
      // The right edge comes from the panel, not from the label: in a panel 200 wide, both areas
      // end at x = 170 of their row. Dilating by 5 fills the spacing of 10 between the two rows
      // exactly, so a larger value would make them overlap.
      const area = row.localBounds.dilated(5).withMaxX(this.width - 30);
      row.mutate({ touchArea: area, mouseArea: area });
    }
  }
}

function createCheckbox(label: string, property: Property<boolean>): Checkbox {
  return new Checkbox(new Text(label, TEXT_OPTIONS), property, { boxWidth: 16, accessibleName: label });
}

/**
 * The choice is independent of `enabledProperty`: disabling the buttons leaves the current type as
 * it was, and it applies again once they are enabled.
 */
function createCurrentTypeButtons(property: Property<CurrentType>, enabledProperty: Property<boolean>): Node {
  // Texts of one width let both icons start at the same x.
  const texts = new AlignGroup();
  const createChoice = (type: CurrentType, label: string, icon: Node) => {
    const text = texts.createBox(new Text(label, TEXT_OPTIONS), { xAlign: 'left' });
    // With texts 60 and 80 wide, both boxes become 80 wide and both icons start at x = 91.
    return { type, label, content: new HBox({ spacing: 11, children: [text, icon] }) };
  };
  const buttons = [
    createChoice(CurrentType.ELECTRONS, electronsString, new ElectronChargeNode({ scale: 0.75 })),
    createChoice(CurrentType.CONVENTIONAL, conventionalString, new ConventionalCurrentArrowNode(Fennick.optional)),
  ].map(
    ({ type, label, content }) =>
      new AquaRadioButton(property, type, content, {
        radius: 7,
        labelContent: label,
        a11yNameAttribute: 'currentType',
        containerAriaRole: 'none',
      }),
  );
  for (const button of buttons) {
    // Extends left across the indent, and by 3 above and below, so that neighbouring buttons share
    // the spacing of 6 evenly.
    button.touchArea = button.localBounds.withOffsets(RADIO_INDENT, RADIO_SPACING / 2, 5, RADIO_SPACING / 2);
    enabledProperty.link((enabled) => button.setEnabled(enabled));
  }
  // The list acts as one radio group for assistive technology. The items' containers have the role
  // `none`, so that they don't come between the group and its radio buttons.
  return new VBox({
    align: 'left',
    spacing: RADIO_SPACING,
    children: buttons,
    tagName: 'ul',
    ariaRole: 'radiogroup',
    ariaLabel: showCurrentString,
  });
}

zappelCommon.register('DisplayOptionsPanel', DisplayOptionsPanel);
export default DisplayOptionsPanel;
