// Shows a `GravityChoice` as a row of a panel: a picture for each body, and under them the gravity with its slider.
// A list without the custom body has no slider.
import customImage from 'image!COMMON/customBody.png';
import earthImage from 'image!COMMON/earth.png';
import jupiterImage from 'image!COMMON/jupiter.png';
import marsImage from 'image!COMMON/mars.png';
import moonImage from 'image!COMMON/moon.png';
import planetXImage from 'image!COMMON/planetX.png';
import placeString from 'string!COMMON/gravity.place';
import secretString from 'string!COMMON/gravity.secret';
import strongString from 'string!COMMON/gravity.strong';
import titlePattern from 'string!COMMON/gravity.titlePattern';
import weakString from 'string!COMMON/gravity.weak';
import Bounds2 from '#mox/Bounds2';
import type Range from '#mox/Range';
import DerivedProperty from '#pulvo/DerivedProperty';
import type Property from '#pulvo/Property';
import StringUtils from '#qorvcommon/StringUtils';
import ChoiceControl from '#sims/common/ChoiceControl';
import createSharpImage from '#sims/common/createSharpImage';
import type GravityBody from '#sims/common/gravity/GravityBody';
import palette, { type Look } from '#sims/common/palette';
import type Quantity from '#sims/common/Quantity';
import QuantityControl from '#sims/common/QuantityControl';
import Readout from '#sims/common/Readout';
import SwitchedNode from '#sims/common/SwitchedNode';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

export interface GravityControlNodeOptions {
  /** "weak" and "strong" at the slider's ends, as by default, or else numbers. */
  useTextSliderLabels?: boolean;
  look?: Look;
}

/**
 * Looked up by `kind`, so a new kind of body needs a picture here too.
 */
const PICTURES = {
  moon: moonImage,
  mars: marsImage,
  earth: earthImage,
  jupiter: jupiterImage,
  planetX: planetXImage,
  custom: customImage,
};

const TOP_MARGIN = 4;
/**
 * The room under the pictures. It depends on the list of bodies and not on the chosen one, so the
 * row keeps its height when the choice changes.
 */
const SLIDER_ROW_HEIGHT = 88;
const TEXT_ROW_HEIGHT = 32;
/**
 * Title and value stand on one line: the title is put at `choice.bottom` + 23, and the value's
 * node is moved to `choice.bottom` with its own text at 23.
 */
const BASELINE = 23;

// The value stands in the rest of the line.
const TITLE_WIDTH = 150;

/**
 * The chosen body drives the title and decides what stands beside it: a value or a riddle. Nothing
 * here carries a body's gravity over to `gravityProperty`. Whoever passes the two properties must
 * keep them in step, as `GravityChoice` does.
 */
class GravityControlNode extends Node {
  constructor(
    gravityProperty: Quantity,
    gravityRange: Range,
    bodyProperty: Property<GravityBody>,
    bodies: readonly GravityBody[],
    { useTextSliderLabels = true, look = palette.light }: GravityControlNodeOptions = {},
  ) {
    const items = bodies.map((body) => ({
      value: body,
      label: body.title,
      picture: createSharpImage(PICTURES[body.kind]),
    }));
    // The top margin goes in here, so `choice.bottom` already includes it and all that lies below
    // is measured from there.
    const choice = new ChoiceControl(bodyProperty, { label: placeString, items, look, y: TOP_MARGIN });

    const title = new Text('', {
      font: palette.font,
      fill: look.text,
      maxWidth: TITLE_WIDTH,
      y: choice.bottom + BASELINE,
    });
    bodyProperty.link((body) => title.setText(StringUtils.fillIn(titlePattern, { body: body.title })));

    // `gravityRange` serves only for these two marks. With a range from 1 to 25 and number labels
    // they read "1" and "25".
    const marks = [
      { value: gravityRange.min, label: useTextSliderLabels ? weakString : `${gravityRange.min}` },
      { value: gravityRange.max, label: useTextSliderLabels ? strongString : `${gravityRange.max}` },
    ];

    // Asks whether the list has a custom body, not whether it is chosen. The slider is therefore
    // there for the earth as well: with a `GravityChoice` behind it, moving it from 9.81 to 5
    // chooses the custom body.
    const hasSlider = bodies.some(({ kind }) => kind === 'custom');
    // The visible label is left empty because the title already fills that place. A screen reader
    // still needs a name for the value, and gets the quantity's own.
    const spokenLabel = gravityProperty.label;
    // A function and not a node, so that the value is made only for a body whose gravity may be
    // seen.
    const createValue = () =>
      hasSlider
        ? new QuantityControl(gravityProperty, { label: '', spokenLabel, marks, look })
        : new Readout(gravityProperty, { spokenLabel, look, rowWidth: palette.rowWidth, y: BASELINE });

    // A slider that was only hidden would leave the secret value in the parallel document.
    const value = new SwitchedNode(new DerivedProperty([bodyProperty], (body) => body.isSecret), (isSecret) =>
      isSecret ? createRiddle(spokenLabel, look) : createValue(),
    );

    // Fixed bounds keep the row as wide as the panel's other rows, and its height the same whether
    // the value or the riddle is shown.
    super({
      children: [choice, title, value.setY(choice.bottom)],
      localBounds: new Bounds2(
        0,
        0,
        palette.rowWidth,
        choice.bottom + (hasSlider ? SLIDER_ROW_HEIGHT : TEXT_ROW_HEIGHT),
      ),
    });
  }
}

/**
 * Stands in for the value of a secret body. The question mark ends at the right edge, and the hint
 * is centered below it with its baseline at 64. It is given the label but not the quantity, so the
 * number can get into neither the picture nor the spoken text.
 */
function createRiddle(label: string, { text, mutedText }: Look): Node {
  return new Node({
    tagName: 'p',
    innerContent: `${label}: ? ${secretString}`,
    children: [
      new Text('?', { font: palette.boldFont, fill: text, right: palette.rowWidth, y: BASELINE }),
      new Text(secretString, {
        font: palette.font,
        fill: mutedText,
        maxWidth: palette.rowWidth,
        centerX: palette.rowWidth / 2,
        y: 64,
      }),
    ],
  });
}

export default GravityControlNode;
