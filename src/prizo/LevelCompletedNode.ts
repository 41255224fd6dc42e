// The panel at the end of a level: a word of praise, a star for each problem, the score, and the time if it was taken.
import bestTimePattern from 'string!PRIZO/bestTime';
import continueString from 'string!PRIZO/continue';
import levelPattern from 'string!PRIZO/levelCompleted';
import newBestTimeString from 'string!PRIZO/newBestTime';
import noPraiseString from 'string!PRIZO/praise.none';
import perfectString from 'string!PRIZO/praise.perfect';
import somePraiseString from 'string!PRIZO/praise.some';
import scorePattern from 'string!PRIZO/score';
import timePattern from 'string!PRIZO/time';
import formatTime from '#prizo/formatTime';
import GameButton from '#prizo/GameButton';
import prizo from '#prizo/prizo';
import ScoreStars from '#prizo/ScoreStars';
import StringUtils from '#qorvcommon/StringUtils';
import Panel from '#trell/Panel';
import type { NodeOptions } from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import QorvFont from '#vellar-qorv/QorvFont';

const TITLE_FONT = new QorvFont({ size: 40, weight: 'bold' });
const FONT = new QorvFont(24);
const TEXT_WIDTH = 380;
const STAR_RADIUS = 32;

/**
 * The constructor prepares the strings first, since both the visible lines and `spokenText` are
 * made from them.
 */
class LevelCompletedNode extends Panel {
  readonly continueButton: GameButton;

  /** All that the panel says, to be announced. */
  readonly spokenText: string;

  /** Levels count from 0, and are shown from 1. Times are in seconds; a level that has no best time yet has null. */
  constructor(
    level: number,
    score: number,
    maxScore: number,
    problemsPerLevel: number,
    timerEnabled: boolean,
    elapsedTime: number,
    bestTime: number | null,
    isNewBestTime: boolean,
    onContinue: () => void,
    options?: NodeOptions,
  ) {
    // Exactly half is enough for the middle praise: of 10 points, 10 is perfect, 5 to 9 get some
    // praise, and 0 to 4 get none.
    const title = score === maxScore ? perfectString : score >= maxScore / 2 ? somePraiseString : noPraiseString;
    const lines = [
      StringUtils.fillIn(levelPattern, { level: level + 1 }),
      StringUtils.fillIn(scorePattern, { score, maxScore }),
      ...(timerEnabled ? describeTime(elapsedTime, bestTime, isNewBestTime) : []),
    ];
    // Kept in a local variable because the content must exist before `super` is called, and `this`
    // cannot be used until then.
    const continueButton = new GameButton(continueString, { listener: onContinue });
    // The stars show the share of the score, not the problems solved: 7 of 10 points with 5
    // problems fill three and a half stars.
    const children = [
      createLine(title, TITLE_FONT, 'h3'),
      new ScoreStars(problemsPerLevel, STAR_RADIUS, score / maxScore),
      new VBox({ spacing: 8, children: lines.map((line) => createLine(line, FONT, 'p')) }),
      continueButton,
    ];
    // The caller's options come last, so they override the look set here.
    super(new VBox({ spacing: 22, children }), {
      fill: 'white',
      stroke: '#d3dce8',
      cornerRadius: 22,
      xMargin: 44,
      yMargin: 28,
      backgroundPickable: true,
      ...options,
    });
    // The panel made the button, so it also disposes it.
    this.continueButton = this.cleanup.own(continueButton);
    this.spokenText = [title, ...lines].join('\n');
  }
}

function describeTime(elapsedTime: number, bestTime: number | null, isNewBestTime: boolean): string[] {
  const time = StringUtils.fillIn(timePattern, { time: formatTime(elapsedTime) });
  // A new best time is the elapsed time just shown, so it is announced without repeating a number,
  // and `bestTime` is not read.
  if (isNewBestTime) {
    return [time, newBestTimeString];
  }
  // Without an earlier best time there is nothing to compare with, and the elapsed time stands
  // alone.
  return bestTime === null ? [time] : [time, StringUtils.fillIn(bestTimePattern, { time: formatTime(bestTime) })];
}

/**
 * The string is passed twice, as the text to draw and as the inner content for `tagName`.
 */
function createLine(text: string, font: QorvFont, tagName: string): Text {
  return new Text(text, { font, fill: '#1c2b3f', maxWidth: TEXT_WIDTH, tagName, innerContent: text });
}

prizo.register('LevelCompletedNode', LevelCompletedNode);
export default LevelCompletedNode;
