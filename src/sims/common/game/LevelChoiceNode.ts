// What a game begins with: a card for each level, and under them the timer's check box and the sound button.
import chooseLevelString from 'string!COMMON/game.chooseLevel';
import levelPattern from 'string!COMMON/game.level';
import timerString from 'string!COMMON/game.timer';
import Bounds2 from '#mox/Bounds2';
import StringUtils from '#qorvcommon/StringUtils';
import FlagControl from '#sims/common/FlagControl';
import type { AnyGame } from '#sims/common/game/GameModel';
import palette, { type Look } from '#sims/common/palette';
import SimPanel from '#sims/common/SimPanel';
import soundManager from '#tonsk/soundManager';
import RectangularPushButton from '#trell/buttons/RectangularPushButton';
import HBox from '#vellar/nodes/HBox';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import SoundToggleButton from '#vellar-qorv/buttons/SoundToggleButton';

export interface Level {
  /** What it is about, in two or three words. */
  name: string;
  /** It shrinks to fit 190 by 140. */
  icon: Node;
}

/**
 * The face of a card without its margins. Icon, title and name are all placed in these
 * coordinates.
 */
const FACE = new Bounds2(0, 0, 190, 204);
/**
 * The top 140 of the 204. The 64 below hold two lines of text, with baselines at 170 and 196, so 8
 * remain under the lower one.
 */
const ICON_ROOM = FACE.withMaxY(140);

/**
 * Shared by the cards and the sound button. Whoever spreads it can override an entry only by
 * writing it after the spread.
 */
const buttonLook = ({ button, track }: Look) => ({
  buttonAppearanceStrategy: RectangularPushButton.FlatAppearanceStrategy,
  baseColor: button,
  stroke: track,
  lineWidth: 1,
  cornerRadius: palette.cornerRadius,
});

class LevelChoiceNode extends SimPanel {
  /**
   * In the order of `levels`: the button at index 2 calls `startLevel(2)`, though its card shows
   * the number 3.
   */
  readonly levelButtons: readonly RectangularPushButton[];

  constructor(model: AnyGame, levels: readonly Level[], look: Look) {
    const title = new Text(chooseLevelString, {
      font: palette.largeFont.copy({ size: 32 }),
      fill: look.text,
      maxWidth: 2 * FACE.width,
      tagName: 'h3',
      innerContent: chooseLevelString,
    });
    // Each card closes over its own zero-based index, which is what the model expects. Only the
    // card's text adds 1.
    const cards = levels.map((level, index) => createCard(level, index, look, () => model.startLevel(index)));
    // The check box follows the page's look, but the sound button takes the light one on every
    // page. Its corner radius of 10 stands after the spread and so replaces the palette's 14.
    const settings = [
      new FlagControl(model.timerEnabledProperty, { label: timerString, look }),
      new SoundToggleButton(soundManager.enabledProperty, {
        ...buttonLook(palette.light),
        cornerRadius: 10,
        xMargin: 8,
      }),
    ];
    const rows = [title, new HBox({ spacing: 16, children: cards }), new HBox({ spacing: 40, children: settings })];
    super(new VBox({ spacing: 20, children: rows }), { look, xMargin: 24, yMargin: 20, cornerRadius: 22 });
    // `this` cannot be used before `super` returns, so the cards wait in a local constant until
    // here.
    this.levelButtons = cards;
  }
}

/**
 * The wrapper around the icon takes the scale and the centering, so the icon's own transform stays
 * as the caller made it. `localBounds` pins the content to `FACE`: a small icon or a short name
 * does not make one card smaller than its neighbors.
 */
function createCard({ name, icon }: Level, index: number, look: Look, listener: () => void): RectangularPushButton {
  const title = StringUtils.fillIn(levelPattern, { level: index + 1 });
  const line = { maxWidth: FACE.width, centerX: FACE.centerX };
  const children = [
    new Node({ children: [icon], maxWidth: ICON_ROOM.width, maxHeight: ICON_ROOM.height, center: ICON_ROOM.center }),
    new Text(title, { ...line, font: palette.largeFont, fill: look.text, y: 170 }),
    new Text(name, { ...line, font: palette.font, fill: look.mutedText, y: 196 }),
  ];
  return new RectangularPushButton({
    ...buttonLook(look),
    content: new Node({ children, localBounds: FACE }),
    xMargin: 10,
    yMargin: 10,
    innerContent: `${title}: ${name}`,
    listener,
  });
}

export default LevelChoiceNode;
