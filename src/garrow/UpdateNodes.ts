// What each state of the update check looks like: small in the About dialog, `big` in the update dialog.
import checkingString from 'string!GARROW/updates.checking';
import getUpdateString from 'string!GARROW/updates.getUpdate';
import newVersionPattern from 'string!GARROW/updates.newVersionAvailable';
import noThanksString from 'string!GARROW/updates.noThanks';
import offlineString from 'string!GARROW/updates.offline';
import outOfDateString from 'string!GARROW/updates.outOfDate';
import upToDateString from 'string!GARROW/updates.upToDate';
import currentVersionPattern from 'string!GARROW/updates.yourCurrentVersion';
import openAddress from '#brolt/openAddress';
import createLink from '#garrow/createLink';
import garrow from '#garrow/garrow';
import UpdateCheck from '#garrow/UpdateCheck';
import type { StepListener } from '#qorv-core/timer';
import StringUtils from '#qorvcommon/StringUtils';
import type BaseDialog from '#trell/BaseDialog';
import TextPushButton from '#trell/buttons/TextPushButton';
import FontAwesomeNode from '#trell/FontAwesomeNode';
import HBox from '#vellar/nodes/HBox';
import type { LayoutBoxOptions } from '#vellar/nodes/LayoutBox';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import VStrut from '#vellar/nodes/VStrut';
import QorvFont from '#vellar-qorv/QorvFont';
import SpinningIndicatorNode from '#vellar-qorv/SpinningIndicatorNode';

export interface UpdateNodeOptions extends LayoutBoxOptions {
  /**
   * Chooses the bold font of size 16 instead of the plain 14, and a larger icon where the notice
   * has one.
   */
  big?: boolean;
}

/** Both turn the spinner, but only while a check runs. */
export type CheckingNode = HBox & { step: StepListener; stepListener: StepListener };

/**
 * A limit for long translations. Callers can replace it, since their options are spread after it.
 */
const MAX_WIDTH = 550;
const FONT = new QorvFont(14);
const BIG_FONT = new QorvFont({ size: 16, weight: 'bold' });

const UpdateNodes = {
  // The spinner does not turn by itself: whoever holds the row has to call its `step` with the
  // time passed. The state is looked up on each call, so the row can stay in place between checks
  // and starts turning again with the next one.
  createCheckingNode(options: UpdateNodeOptions = {}): CheckingNode {
    const spinner = new SpinningIndicatorNode({ indicatorSize: options.big ? 24 : 18 });
    const step = (dt: number) => {
      if (UpdateCheck.stateProperty.value === 'checking') {
        spinner.step(dt);
      }
    };
    // The options come after the default spacing, so a caller's own spacing wins.
    const row = createNotice(spinner, checkingString, { spacing: options.big ? 10 : 8, ...options });
    // Puts one function under both names on the row itself, so the node that is laid out is also
    // the one that is stepped.
    return Object.assign(row, { step, stepListener: step });
  },

  createUpToDateNode(options: UpdateNodeOptions = {}): HBox {
    // The point (10, 10) is the middle of the 20 by 20 badge. The check mark is a child of the
    // badge and grows with it: at scale 1.2 the badge measures 24, the size of the big spinner.
    const check = new FontAwesomeNode('check', { fill: '#fff', scale: 0.38, centerX: 10, centerY: 10 });
    const scale = options.big ? 1.2 : 1;
    const badge = new Rectangle(0, 0, 20, 20, { cornerRadius: 5, fill: '#5c3', scale, children: [check] });
    return createNotice(badge, upToDateString, { spacing: 8, ...options });
  },

  /** Its link keeps the update address of this moment. */
  createOutOfDateAboutNode(options?: UpdateNodeOptions): HBox {
    const warning = new FontAwesomeNode('warning_sign', { fill: '#E87600', scale: 0.5 });
    const children = [warning, createLink({ text: outOfDateString, url: UpdateCheck.updateURL })];
    return new HBox({ children, spacing: 8, cursor: 'pointer', maxWidth: MAX_WIDTH, tagName: 'div', ...options });
  },

  // The versions go into the texts as plain strings, so a node made earlier does not follow a
  // later reply. UpdateDialog therefore builds a new one in showVersions, and passes "x.x.xx"
  // while no latest version is known.
  createOutOfDateDialogNode(
    dialog: BaseDialog,
    ourVersion: string,
    latestVersion: string,
    options?: UpdateNodeOptions,
  ): VBox {
    // The same text is given twice: once to be drawn, and once as the content of the paragraph for
    // assistive technology.
    const line = (text: string, font: QorvFont) => new Text(text, { font, tagName: 'p', innerContent: text });
    const versions = [
      line(StringUtils.format(newVersionPattern, latestVersion), BIG_FONT),
      line(StringUtils.format(currentVersionPattern, ourVersion), FONT),
    ];

    const getUpdate = new TextPushButton(getUpdateString, { font: FONT, baseColor: '#6f6' });
    // The address is read at the press and not when the button is made, so a better one from a
    // later reply is used.
    getUpdate.addListener(() => openAddress(UpdateCheck.updateURL));
    const noThanks = new TextPushButton(noThanksString, { font: FONT, baseColor: '#ddd' });
    // The dialog is told which button closed it.
    noThanks.addListener(() => dialog.closeBy(noThanks));

    const children = [
      new VBox({ children: versions, spacing: 5, align: 'left' }),
      new HBox({ children: [getUpdate, noThanks], spacing: 25 }),
    ];
    return new VBox({ children, spacing: 15, maxWidth: MAX_WIDTH, ...options });
  },

  createOfflineNode(options: UpdateNodeOptions = {}): HBox {
    // The strut stands for the icon that the other notices have, so that all texts are level.
    return createNotice(new VStrut(20), offlineString, { spacing: 0, ...options });
  },
};

/**
 * Builds the row that the checking, up-to-date and offline notices share. `big` is taken out here
 * because it only selects the font; what remains goes to the HBox, and goes last, so it can
 * override the width limit and the tag.
 */
function createNotice(icon: Node, text: string, { big, ...options }: UpdateNodeOptions): HBox {
  const children = [icon, new Text(text, { font: big ? BIG_FONT : FONT })];
  return new HBox({ children, maxWidth: MAX_WIDTH, tagName: 'p', innerContent: text, ...options });
}

garrow.register('UpdateNodes', UpdateNodes);
export default UpdateNodes;
