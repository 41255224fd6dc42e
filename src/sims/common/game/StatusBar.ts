// Along the top of a game: where the player is, the clock if it runs, and the score.
import progressPattern from 'string!COMMON/game.progress';
import scorePattern from 'string!COMMON/game.score';
import Bounds2 from '#mox/Bounds2';
import formatTime from '#prizo/formatTime';
import ScoreStars from '#prizo/ScoreStars';
import StringUtils from '#qorvcommon/StringUtils';
import GameModel, { type AnyGame } from '#sims/common/game/GameModel';
import palette, { type Look } from '#sims/common/palette';
import SimPanel from '#sims/common/SimPanel';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

const { PROBLEMS_PER_LEVEL, MAX_POSSIBLE_SCORE } = GameModel;

const ROW_HEIGHT = 32;
const BASELINE = 23;
const SCORE_WIDTH = 96;
const STARS_GAP = 8;

class StatusBar extends SimPanel {
  constructor(model: AnyGame, width: number, look: Look) {
    // The panel's padding is taken off on both sides: a width of 800 leaves a row of 776.
    const row = new Bounds2(0, 0, width - 2 * palette.panelPadding, ROW_HEIGHT);
    // Each text has a fixed left edge and a width limit, so a changing number does not move it. It
    // starts empty and is filled by the links below.
    const createText = (x: number, maxWidth: number) =>
      new Text('', { font: palette.boldFont, fill: look.text, x, y: BASELINE, maxWidth, tagName: 'p' });
    // Sets the visible and the spoken text together, so that a screen reader never hears an older
    // value than the screen shows.
    const write = (node: Text, text: string) => node.mutate({ text, innerContent: text });

    // Placed before the texts, because the score's position is reckoned from the left edge of the
    // stars.
    const stars = new ScoreStars(PROBLEMS_PER_LEVEL, 13).setRightCenter(row.rightCenter);
    const progress = createText(0, row.width / 3);
    const clock = createText(row.centerX - 18, SCORE_WIDTH);
    // The score's slot ends 8 before the stars: it starts 8 + 96 = 104 to the left of them.
    const score = createText(stars.left - STARS_GAP - SCORE_WIDTH, SCORE_WIDTH);
    super(new Node({ children: [progress, clock, score, stars], localBounds: row }), { look });

    // Both numbers count from 0 in the model and from 1 on the screen: level 0 with problem 2 is
    // shown as level 1, number 3.
    model.multilink(['level', 'problemIndex'], (level, index) => {
      const values = { level: level + 1, number: index + 1, count: PROBLEMS_PER_LEVEL };
      write(progress, StringUtils.fillIn(progressPattern, values));
    });
    model.timerEnabledProperty.link((isOn) => clock.setVisible(isOn));
    model.elapsedTimeProperty.link((seconds) => write(clock, formatTime(seconds)));
    // The same points feed the number and the stars, which get them as a share: half of the
    // possible score gives 0.5.
    model.scoreProperty.link((points) => {
      write(score, StringUtils.fillIn(scorePattern, { score: points }));
      stars.setShare(points / MAX_POSSIBLE_SCORE);
    });
  }
}

export default StatusBar;
