// One value out of a few: radio buttons, or buttons with pictures if the items have them. To the keyboard and to screen
// readers it is one group, in however many rows it stands.
import Bounds2 from '#mox/Bounds2';
import type Property from '#pulvo/Property';
import type { RowOptions } from '#sims/common/ControlPanel';
import createCaption from '#sims/common/createCaption';
import format from '#sims/common/format';
import palette, { type Look } from '#sims/common/palette';
import pictureButtonLook from '#sims/common/pictureButtonLook';
import AquaRadioButton from '#trell/AquaRadioButton';
import RadioButtonGroup from '#trell/buttons/RadioButtonGroup';
import Control from '#trell/Control';
import AccessiblePeer from '#vellar/accessibility/AccessiblePeer';
import Node from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';
import VBox from '#vellar/nodes/VBox';

export interface ChoiceItem<T> {
  value: T;
  /** Rich text. That of a picture is only spoken, unless the choice has `captions`. */
  label: string;
  /** The face of its button; it shrinks to fit. Give one to every item or to none. */
  picture?: Node;
  /** Stands after the label of a radio button. */
  icon?: Node;
}

export interface ChoiceControlOptions<T> extends RowOptions {
  /** The name of the group. It is only spoken, unless the choice is `titled`. */
  label: string;
  titled?: boolean;
  items: readonly ChoiceItem<T>[];
  /** By default radio buttons stand in one column, and pictures in one row. A picture alone in the last row fills it. */
  columns?: number;
  /** Writes its label under each picture. */
  captions?: boolean;
  enabledProperty?: Property<boolean>;
}

interface Grid {
  columns: number;
  cellWidth: number;
  look: Look;
}

const TITLE_HEIGHT = 30;
const TITLE_BASELINE = 23;

const RADIUS = 11;
const RING_WIDTH = 2;
const CAPTION_SPACING = 10;

const PICTURE_GAP = 4;
const PICTURE_MARGIN = 4;

// What a radio button's cell needs beside its caption.
const BUTTON_ROOM = 2 * RADIUS + CAPTION_SPACING + PICTURE_GAP;

// The browser's arrow keys move among the radio inputs that share a name.
let groupCount = 0;

class ChoiceControl<T> extends Control {
  constructor(property: Property<T>, options: ChoiceControlOptions<NoInfer<T>>) {
    super(options.enabledProperty);
    const {
      label,
      items,
      titled = false,
      captions = false,
      rowWidth = palette.rowWidth,
      look = palette.light,
    } = options;
    const hasPictures = items.every(({ picture }) => picture);
    const { columns = hasPictures ? items.length : 1 } = options;
    const grid = { columns, cellWidth: rowWidth / columns, look };

    const { group, cellHeight } = hasPictures
      ? this.createPictures(property, items, grid, captions)
      : this.createRadioButtons(property, items, grid);
    group.labelContent = format.plain(label);
    group.y = titled ? TITLE_HEIGHT : 0;
    this.localBounds = new Bounds2(0, 0, rowWidth, group.y + Math.ceil(items.length / columns) * cellHeight);
    this.addChild(group);
    if (titled) {
      this.addChild(
        new RichText(label, { font: palette.font, fill: look.text, maxWidth: rowWidth, y: TITLE_BASELINE }),
      );
    }
    this.mutate(options);
  }

  private createRadioButtons(property: Property<T>, items: readonly ChoiceItem<T>[], grid: Grid) {
    const { look } = grid;
    const cellHeight = palette.touchSize;
    const edges = columnEdges(items, grid);
    const a11yNameAttribute = `choice${++groupCount}`;
    const buttons = items.map(({ value, label, icon }, index) => {
      const column = index % grid.columns;
      const cell = cellAt(index, grid, cellHeight)
        .setMinX(edges[column])
        .setMaxX(edges[column + 1]);
      const caption = createCaption(label, icon, cell.width - BUTTON_ROOM, look);
      const button = new AquaRadioButton(property, value, caption, {
        radius: RADIUS,
        xSpacing: CAPTION_SPACING,
        selectedColor: look.accent,
        deselectedColor: look.panel,
        centerColor: look.panel,
        stroke: look.accent,
        labelContent: format.plain(label),
        a11yNameAttribute,
        // The group is no list to a screen reader.
        containerAriaRole: 'none',
        leftCenter: cell.leftCenter,
      });
      button.deselectedCircleButton.lineWidth = RING_WIDTH;
      button.touchArea = button.parentToLocalBounds(cell);
      button.mouseArea = button.touchArea;
      this.cleanup.own(button);
      this.cleanup.link(this.enabledProperty, (enabled) => button.setEnabled(enabled));
      return button;
    });

    const group = new Node({ tagName: 'ul', labelTagName: 'h3', ariaRole: 'radiogroup', children: buttons });
    group.addAriaLabelledbyAssociation({
      thisElementName: AccessiblePeer.PRIMARY_SIBLING,
      otherNode: group,
      otherElementName: AccessiblePeer.LABEL_SIBLING,
    });
    return { group, cellHeight };
  }

  private createPictures(property: Property<T>, items: readonly ChoiceItem<T>[], grid: Grid, captions: boolean) {
    const { columns, cellWidth, look } = grid;
    const maxWidth = cellWidth - PICTURE_GAP - 2 * PICTURE_MARGIN;
    const faces = items.map(({ picture, label }) => {
      const caption = captions ? [new RichText(label, { font: palette.tickFont, fill: look.text, maxWidth })] : [];
      return new VBox({ spacing: 2, children: [new Node({ children: [picture!], maxWidth }), ...caption] });
    });
    const faceHeight = Math.max(...faces.map(({ height }) => height));
    const cellHeight = Math.max(palette.touchSize, faceHeight + 2 * PICTURE_MARGIN) + PICTURE_GAP;
    const cells = items.map((_, index) => {
      const cell = cellAt(index, grid, cellHeight);
      const isAlone = index === items.length - 1 && index % columns === 0;
      return isAlone ? cell.setMaxX(columns * cellWidth) : cell;
    });

    const group = new RadioButtonGroup(
      property,
      items.map(({ value, label }, index) => ({
        value,
        node: faces[index],
        width: cells[index].width - PICTURE_GAP,
        labelContent: format.plain(label),
      })),
      {
        resize: false,
        enabledProperty: this.enabledProperty,
        buttonContentXMargin: PICTURE_MARGIN,
        buttonContentYMargin: (cellHeight - PICTURE_GAP - faceHeight) / 2,
        touchAreaXDilation: PICTURE_GAP / 2,
        touchAreaYDilation: PICTURE_GAP / 2,
        ...pictureButtonLook(look),
      },
    );
    group.children.forEach((button, index) => {
      button.center = cells[index].center;
    });
    return { group: this.cleanup.own(group), cellHeight };
  }
}

/** Columns of radio buttons are equal, unless a label would have to shrink: then they share the row by their needs. */
function columnEdges(items: readonly ChoiceItem<unknown>[], { columns, cellWidth }: Grid): number[] {
  if (columns === 1) {
    return [0, cellWidth];
  }
  const needs = new Array<number>(columns).fill(0);
  items.forEach(({ label, icon }, index) => {
    const iconRoom = icon ? icon.width + CAPTION_SPACING : 0;
    const need = BUTTON_ROOM + new RichText(label, { font: palette.font }).width + iconRoom;
    needs[index % columns] = Math.max(needs[index % columns], need);
  });
  const shares = Math.max(...needs) > cellWidth ? needs : needs.fill(1);
  const unit = (columns * cellWidth) / shares.reduce((sum, share) => sum + share);
  const edges = [0];
  for (const share of shares) {
    edges.push(edges[edges.length - 1] + share * unit);
  }
  return edges;
}

function cellAt(index: number, { columns, cellWidth }: Grid, cellHeight: number): Bounds2 {
  return Bounds2.rect((index % columns) * cellWidth, Math.floor(index / columns) * cellHeight, cellWidth, cellHeight);
}

export default ChoiceControl;
