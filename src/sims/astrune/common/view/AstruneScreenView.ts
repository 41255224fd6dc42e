// Space fills the screen. The choice of bodies and their masses stand at the right, time and zoom along the bottom.
import bodiesString from 'string!ASTRUNE/bodies';
import daysString from 'string!ASTRUNE/days';
import dragHintString from 'string!ASTRUNE/dragHint';
import fastString from 'string!ASTRUNE/fast';
import forcesString from 'string!ASTRUNE/forces';
import gravityString from 'string!ASTRUNE/gravity';
import rewindString from 'string!ASTRUNE/rewind';
import summaryString from 'string!ASTRUNE/summary';
import tapeString from 'string!ASTRUNE/tape';
import timeString from 'string!ASTRUNE/time';
import normalString from 'string!COMMON/speed.normal';
import slowString from 'string!COMMON/speed.slow';
import Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Shape from '#quask/Shape';
import astrune from '#sims/astrune/astrune';
import AstruneColorProfile from '#sims/astrune/common/AstruneColorProfile';
import AstruneConstants from '#sims/astrune/common/AstruneConstants';
import type Mode from '#sims/astrune/common/model/Mode';
import type AstruneModule from '#sims/astrune/common/module/AstruneModule';
import createModeIcon from '#sims/astrune/common/view/createModeIcon';
import ModeNode from '#sims/astrune/common/view/ModeNode';
import PullArrow from '#sims/astrune/common/view/PullArrow';
import ZoomControl from '#sims/astrune/common/view/ZoomControl';
import ControlPanel, { type ControlRow } from '#sims/common/ControlPanel';
import DragCue from '#sims/common/DragCue';
import Hint from '#sims/common/Hint';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SimButton from '#sims/common/SimButton';
import SimScreenView from '#sims/common/SimScreenView';
import showOnly from '#sims/common/showOnly';
import TimeControls from '#sims/common/TimeControls';
import HBox from '#vellar/nodes/HBox';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import RadialGradient from '#vellar/util/RadialGradient';

/**
 * Sets up what the modes have in common once, in the constructor: sky, hint, choices, rewind
 * button and time controls. What belongs to a single mode is built by addMode() when modeProperty
 * first takes that mode, and is kept in modeNodes and the layers from then on. Choosing a mode
 * again only changes what is visible. The rewind button serves whichever mode is chosen, so its
 * color is worked out anew when the choice changes or a mode's isLostProperty does.
 */
const { CONTROL_PANEL_OPTIONS, DAY } = AstruneConstants;
const look = palette.dark;

/**
 * The origin of each ModeNode. From here the stage reaches 362 units to the right and 272 down.
 */
const CENTER = new Vector2(374, 276);
const STAGE_RIGHT = 736;
const STAGE_BOTTOM = 548;

const SPEEDS = [
  { value: AstruneConstants.SLOW_SPEED_SCALE, label: slowString },
  { value: AstruneConstants.STARTING_SPEED_SCALE, label: normalString },
  { value: AstruneConstants.FAST_SPEED_SCALE, label: fastString },
];

/**
 * Times are in seconds and are multiplied by scale: 90 seconds read as 1.5 min.
 */
const DAYS = { unit: daysString, scale: 1 / DAY, decimals: 1 };
const MINUTES = { unit: 'min', scale: 1 / 60, decimals: 1 };

// Larger or brighter ones would be taken for the bodies of the true scale, which are dots 6 wide.
const FAR_STARS = [
  { count: 360, size: 1.4, color: 'rgba(190, 205, 255, 0.5)' },
  { count: 130, size: 1.8, color: 'rgba(255, 255, 255, 0.5)' },
  { count: 40, size: 2.3, color: 'rgba(255, 240, 215, 0.5)' },
];

// Of the rewind button, when it is the way to get a body back.
const URGENT_COLOR = '#b8480a';

class AstruneScreenView extends SimScreenView {
  private readonly module: AstruneModule;
  /**
   * A mode without an entry has not been chosen yet.
   */
  private readonly modeNodes = new Map<Mode, ModeNode>();
  private readonly rewindButton: SimButton;

  // For what each mode has of its own.
  private readonly spaceLayer = new Node({ translation: CENTER });
  private readonly massLayer = new Node();
  private readonly zoomLayer = new Node();

  constructor(module: AstruneModule) {
    super(module, { summary: summaryString });
    this.module = module;
    this.addBackground(
      new RadialGradient(CENTER.x, CENTER.y, 0, CENTER.x, CENTER.y, 620)
        .addColorStop(0, '#2a2f7c')
        .addColorStop(1, AstruneColorProfile.backgroundProperty),
    );
    const hint = createHint();
    // The held flags belong to the model, so even modes that have no nodes yet can pass theirs.
    this.invite(hint, ...module.modes.flatMap(({ bodies }) => bodies.map(({ isHeldProperty }) => isHeldProperty)));
    // Later children are drawn on top, so bodies pass in front of the hint and the stars.
    this.playArea.children = [createFarStars(), hint, this.spaceLayer];

    this.rewindButton = new SimButton(rewindString, {
      icon: new Path('M0 0h3v16h-3zM15 0v16L3 8z', { fill: look.text }),
      look,
      // The mode is looked up at the press, so one button does for all modes.
      listener: () => module.modeProperty.value.rewind(),
    });
    const choices = createChoices(module);
    const timeRow = new HBox({ spacing: palette.margin, children: [this.rewindButton, createTimeControls(module)] });
    this.addPanels('rightTop', choices);
    // Must follow addPanels(), as it reads where the choices ended up. The layer's origin is the
    // top right corner for the mass panels.
    this.controlArea.addChild(this.massLayer.setTranslation(choices.right, choices.bottom + palette.margin));
    this.addPanels('leftBottom', timeRow);
    this.controlArea.addChild(this.zoomLayer.setTranslation(STAGE_RIGHT, timeRow.centerY));

    // A mode's nodes are made when it is first chosen, so that the page starts sooner.
    module.modeProperty.link((mode) => {
      // The link also runs at once for the starting mode, so the layers and the rewind button have
      // to be in place before it.
      if (!this.modeNodes.has(mode)) {
        this.addMode(mode);
      }
      // Comes after addMode(), since the color depends on the node of the chosen mode.
      this.updateRewindButton();
    });
  }

  override step(dt: number): void {
    // Hidden modes are stepped too, so an explosion runs out even if another mode is chosen
    // meanwhile.
    for (const node of this.modeNodes.values()) {
      node.step(dt);
    }
  }

  private addMode(mode: Mode): void {
    // The view's bounds in the frame of the ModeNode: a left edge at 0 becomes -374.
    const windowProperty = new DerivedProperty([this.visibleBoundsProperty], (bounds) =>
      bounds.shifted(-CENTER.x, -CENTER.y),
    );
    // Only the right and bottom edges are drawn in, to 362 and 272. At the left and top the stage
    // goes as far as the window.
    const stageProperty = new DerivedProperty([windowProperty], (bounds) =>
      bounds.withMaxX(STAGE_RIGHT - CENTER.x).withMaxY(STAGE_BOTTOM - CENTER.y),
    );
    const node = new ModeNode(this.module, mode, { windowProperty, stageProperty });
    // Panels differ in height with the number of bodies, but hang from the same top right corner.
    const masses = createMasses(mode).mutate({ right: 0, top: 0 });
    const zoom = new ZoomControl(mode).mutate({ right: 0 });
    const clock = createClock(mode);
    this.modeNodes.set(mode, node);
    this.spaceLayer.addChild(node);
    this.massLayer.addChild(masses);
    this.zoomLayer.addChild(zoom);
    this.playArea.addChild(clock);
    showOnly(this.module.modeProperty, mode, node, masses, zoom, clock);

    // Lazy is enough, because the link that called addMode() updates the button right after it. A
    // hidden mode may call this as well, without effect on the color, as only the chosen mode is
    // looked up.
    node.isLostProperty.lazyLink(() => this.updateRewindButton());
  }

  private updateRewindButton(): void {
    const isLost = this.modeNodes.get(this.module.modeProperty.value)?.isLostProperty.value;
    this.rewindButton.baseColor = isLost ? URGENT_COLOR : look.button;
  }
}

function createTimeControls(module: AstruneModule): Node {
  const time = {
    isPlayingProperty: module.playButtonPressedProperty,
    paceProperty: module.timeSpeedScaleProperty,
    stepOnce: () => module.stepOnce(),
  };
  return new TimeControls(time, { speeds: SPEEDS, look });
}

/**
 * The width is divided by the scale that the panel is drawn at, so that it ends up
 * palette.panelWidth wide. At a scale of 0.8, a width of 200 is laid out as 250.
 */
function createPanel(rows: ControlRow[]): Node {
  return new ControlPanel(rows, {
    ...CONTROL_PANEL_OPTIONS,
    look,
    panelWidth: palette.panelWidth / CONTROL_PANEL_OPTIONS.scale,
  });
}

function createChoices(module: AstruneModule): Node {
  const items = module.modes.map((mode) => ({ value: mode, label: mode.config.name, picture: createModeIcon(mode) }));
  return createPanel([
    { choice: module.modeProperty, label: bodiesString, items, columns: 2 },
    { flag: module.gravityEnabledProperty, label: gravityString },
    { flag: module.showForcesProperty, label: forcesString, icon: PullArrow.createIcon() },
    ...(module.offersTape ? [{ flag: module.showTapeProperty, label: tapeString }] : []),
  ]);
}

/**
 * One row for each body. The color is looked up by name, 'star' giving starProperty, so a new kind
 * of body needs an entry in AstruneColorProfile.
 */
function createMasses({ bodies }: Mode): Node {
  return createPanel(
    bodies.map(({ kind, massFactorProperty }) => ({
      quantity: massFactorProperty,
      color: AstruneColorProfile[`${kind}Property`],
    })),
  );
}

function createClock({ timeProperty, config }: Mode): Node {
  // Chosen once, by the starting orbit. One of 5400 seconds counts to 90.0 min, where days would
  // hardly leave 0.
  const format = config.period < DAY ? MINUTES : DAYS;
  return new Readout(timeProperty, {
    format,
    spokenLabel: timeString,
    font: palette.largeFont,
    align: 'right',
    look,
    x: STAGE_RIGHT - 4,
    y: 38,
  });
}

function createHint(): Node {
  return new HBox({
    spacing: 4,
    children: [
      new DragCue({ along: 'both', length: 22, scale: 0.8 }),
      new Hint(dragHintString, { side: 'right', textWidth: 160 }),
    ],
    left: palette.margin,
    top: palette.margin,
    pickable: false,
  });
}

/** They reach beyond the layout, for windows of other shapes. */
function createFarStars(): Node {
  // The fixed seed gives the same sky on each start. The groups draw from one sequence, so another
  // count in one moves the stars of those after it.
  const random = new Random({ seed: 7 });
  const children = FAR_STARS.map(({ count, size, color }) => {
    const dots = new Shape();
    for (let index = 0; index < count; index++) {
      // A line this short with round caps shows as a dot as wide as the stroke. That way each
      // group is a single path instead of hundreds of nodes.
      dots.moveTo(random.nextIntBetween(-300, 1324), random.nextIntBetween(-200, 818)).lineToRelative(0.1, 0);
    }
    return new Path(dots, { stroke: color, lineWidth: size, lineCap: 'round', boundsMethod: 'unstroked' });
  });
  return new Node({ children, pickable: false });
}

astrune.register('AstruneScreenView', AstruneScreenView);
export default AstruneScreenView;
