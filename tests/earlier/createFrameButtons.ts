// One button for each thing that the earlier frame had.
import Dialog from '#garrow/Dialog';
import AdaptedFromText from '#garrow/earlier/AdaptedFromText';
import FullScreen from '#garrow/earlier/FullScreen';
import LinkText from '#garrow/earlier/LinkText';
import PlaybackSim, { type LogEntry } from '#garrow/earlier/PlaybackSim';
import SettingsDialog from '#garrow/earlier/SettingsDialog';
import Timer from '#garrow/earlier/Timer';
import type Sim from '#garrow/Sim';
import Property from '#pulvo/Property';
import HBox from '#vellar/nodes/HBox';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import VBox from '#vellar/nodes/VBox';
import { createButton, createLabel, INK } from './look.ts';

/**
 * Makes a row of four buttons that open a dialog with a countdown, open the settings, switch to
 * full screen and play back a drag of the puck. The property for showing pointers is made once per
 * row and handed to each settings dialog, so the choice outlasts the dialog. The drag log is
 * written at the click, from wherever the puck then is.
 */
const COUNTDOWN_SECONDS = 10;
const LOG_FRAMES = 90;

export default function createFrameButtons(sim: Sim, puck: Node): Node {
  const showPointersProperty = new Property(false);
  // Lazy, so the display is left as it is until the setting changes for the first time.
  showPointersProperty.lazyLink((isShown) => sim.display.setPointerDisplayVisible(isShown));

  const children = [
    createButton('Dialog', showDialog),
    createButton('Settings', () => showSettings(sim, showPointersProperty)),
    createButton('Full Screen', () => FullScreen.toggleFullScreen(sim)),
    createButton('Play a Log', () => new PlaybackSim(sim, writeDragLog(puck)).start()),
  ];
  return new HBox({ children, spacing: 12 });
}

function showDialog(): void {
  let secondsLeft = COUNTDOWN_SECONDS;
  const describeCountdown = () => `This closes in ${secondsLeft} s.`;
  const countdown = createLabel(describeCountdown());
  const children = [
    new AdaptedFromText(new Property(INK), { fontSize: 12 }),
    new LinkText('example.org', 'https://example.org/', { font: '16px Arial' }),
    countdown,
  ];
  const title = createLabel('Countdown', { fontSize: 22, tagName: 'h1', innerContent: 'Countdown' });
  const dialog = new Dialog(new VBox({ children, spacing: 10 }), { title, modal: true, xMargin: 50 });
  dialog.show();

  const interval = Timer.setInterval(() => {
    // After ten ticks the count is 0; the interval is cleared before the dialog goes, so no later
    // tick writes to a label that is gone.
    secondsLeft--;
    countdown.text = describeCountdown();
    if (secondsLeft === 0) {
      Timer.clearInterval(interval);
      dialog.dispose();
    }
  }, 1000);
}

function showSettings(sim: Sim, showPointersProperty: Property<boolean>): void {
  const settings = new SettingsDialog(showPointersProperty);
  const backdrop = new Rectangle({ fill: 'rgba(0,0,0,0.5)', pickable: true });
  // Follows the visible bounds, so the backdrop still covers the screen after a resize.
  settings.visibleBoundsProperty.link((bounds) => backdrop.setRectBounds(bounds));
  // At index 0 the backdrop lies behind the content of the dialog but in front of what the root
  // already holds.
  sim.rootNode.addChild(settings.insertChild(0, backdrop));
  // Has to be paired with the call in the done listener, or the views would stay hidden from
  // assistive technology.
  sim.setAccessibleViewsVisible(false);

  settings.addDoneListener(() => {
    settings.dispose();
    sim.setAccessibleViewsVisible(true);
  });
}

/** A finger takes the puck to the lower right. */
function writeDragLog(puck: Node): LogEntry[] {
  // Works in the coordinates of the puck's parent and converts to global ones, as pointers report
  // them. Frame 90 is 180 to the right and 180 down. The whole log is computed before playback,
  // while the puck still stands at its start.
  const pointAt = (frame: number) => puck.parentToGlobalPoint(puck.translation.plusXY(2 * frame, 2 * frame));
  const touch = (name: 'touchStart' | 'touchMove' | 'touchEnd', frame: number): LogEntry => ({
    name,
    id: 1,
    point: pointAt(frame),
    event: { pointerType: 'touch' },
  });
  // Pairs a move with a time step: 90 steps of 1/60 s make a drag of 1.5 s. The moves count from
  // 1, as the start has taken point 0, and the end repeats the last point so that the release adds
  // no jump.
  const moves = Array.from({ length: LOG_FRAMES }, (_, frame) => [touch('touchMove', frame + 1), { dt: 1 / 60 }]);
  return [touch('touchStart', 0), ...moves.flat(), touch('touchEnd', LOG_FRAMES)];
}
