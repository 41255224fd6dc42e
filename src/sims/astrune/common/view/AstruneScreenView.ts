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
import ZoomControl from '#sims/astrune/common/view/ZoomControl';
import ControlPanel, { type ControlRow } from '#sims/common/ControlPanel';
import DragCue from '#sims/common/DragCue';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SimButton from '#sims/common/SimButton';
import SimScreenView from '#sims/common/SimScreenView';
import showOnly from '#sims/common/showOnly';
import TimeControls from '#sims/common/TimeControls';
import HBox from '#vellar/nodes/HBox';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';
import RadialGradient from '#vellar/util/RadialGradient';

const { CONTROL_PANEL_OPTIONS, DAY } = AstruneConstants;
const look = palette.dark;

const CENTER = new Vector2(374, 276);
const STAGE_RIGHT = 736;
const STAGE_BOTTOM = 548;

const SPEEDS = [
  { value: AstruneConstants.SLOW_SPEED_SCALE, label: slowString },
  { value: AstruneConstants.STARTING_SPEED_SCALE, label: normalString },
  { value: AstruneConstants.FAST_SPEED_SCALE, label: fastString },
];

const DAYS = { unit: daysString, scale: 1 / DAY, decimals: 1 };
const MINUTES = { unit: 'min', scale: 1 / 60, decimals: 1 };

// Of the rewind button, when it is the way to get a body back.
const URGENT_COLOR = '#b8480a';

class AstruneScreenView extends SimScreenView {
  private readonly modeNodes: ModeNode[];
  private readonly hint = createHint();

  constructor(module: AstruneModule) {
    super(module, { summary: summaryString });
    const { modes, modeProperty } = module;
    this.addBackground(
      new RadialGradient(CENTER.x, CENTER.y, 0, CENTER.x, CENTER.y, 620)
        .addColorStop(0, '#222765')
        .addColorStop(1, AstruneColorProfile.backgroundProperty),
    );

    const windowProperty = new DerivedProperty([this.visibleBoundsProperty], (bounds) =>
      bounds.shifted(-CENTER.x, -CENTER.y),
    );
    const stageProperty = new DerivedProperty([windowProperty], (bounds) =>
      bounds.withMaxX(STAGE_RIGHT - CENTER.x).withMaxY(STAGE_BOTTOM - CENTER.y),
    );
    this.modeNodes = modes.map((mode) => new ModeNode(module, mode, { windowProperty, stageProperty }));
    this.playArea.children = [createFarStars(), this.hint, new Node({ children: this.modeNodes, translation: CENTER })];

    const choices = createChoices(module);
    const massLayer = new Node();
    const zoomLayer = new Node();
    const timeControls = this.createTimeControls(module);
    this.addPanels('rightTop', choices);
    this.controlArea.addChild(massLayer);
    this.addPanels('leftBottom', timeControls);
    this.controlArea.addChild(zoomLayer);

    modes.forEach((mode, index) => {
      const masses = createMasses(mode).mutate({ right: choices.right, top: choices.bottom + palette.margin });
      const zoom = new ZoomControl(mode).mutate({ right: STAGE_RIGHT, centerY: timeControls.centerY });
      const clock = createClock(mode);
      massLayer.addChild(masses);
      zoomLayer.addChild(zoom);
      this.playArea.addChild(clock);
      showOnly(modeProperty, mode, this.modeNodes[index], masses, zoom, clock);
      for (const body of mode.bodies) {
        body.isHeldProperty.lazyLink(() => this.hint.setVisible(false));
      }
    });
  }

  override step(dt: number): void {
    for (const node of this.modeNodes) {
      node.step(dt);
    }
  }

  protected override resetView(): void {
    this.hint.visible = true;
  }

  private createTimeControls(module: AstruneModule): Node {
    const { modes, modeProperty } = module;
    const rewindButton = new SimButton(rewindString, {
      icon: new Path('M0 0h3v16h-3zM15 0v16L3 8z', { fill: look.text }),
      look,
      listener: () => modeProperty.value.rewind(),
    });
    const update = () => {
      const isLost = this.modeNodes[modes.indexOf(modeProperty.value)].isLostProperty.value;
      rewindButton.baseColor = isLost ? URGENT_COLOR : look.button;
    };
    modeProperty.lazyLink(update);
    for (const node of this.modeNodes) {
      node.isLostProperty.lazyLink(update);
    }
    const time = {
      isPlayingProperty: module.playButtonPressedProperty,
      speedProperty: module.timeSpeedScaleProperty,
      stepOnce: () => module.stepOnce(),
    };
    return new HBox({
      spacing: palette.margin,
      children: [rewindButton, new TimeControls(time, { speeds: SPEEDS, look })],
    });
  }
}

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
    { flag: module.showForcesProperty, label: forcesString, icon: ModeNode.createArrow(40) },
    ...(module.offersTape ? [{ flag: module.showTapeProperty, label: tapeString }] : []),
  ]);
}

function createMasses({ bodies }: Mode): Node {
  return createPanel(
    bodies.map(({ kind, massFactorProperty }) => ({
      quantity: massFactorProperty,
      color: AstruneColorProfile[`${kind}Property`],
    })),
  );
}

function createClock({ timeProperty, config }: Mode): Node {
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
  const text = new Text(dragHintString, { font: palette.font, fill: look.mutedText });
  return new HBox({
    spacing: 8,
    children: [new DragCue({ along: 'both', length: 17 }), text],
    left: palette.margin,
    top: palette.margin,
    pickable: false,
  });
}

/** They reach beyond the layout, for windows of other shapes. Larger ones would be taken for bodies. */
function createFarStars(): Node {
  const random = new Random({ seed: 7 });
  const dots = new Shape();
  for (let count = 0; count < 220; count++) {
    const size = 0.9 + random.nextDouble();
    dots.rect(-300 + 1624 * random.nextDouble(), -200 + 1018 * random.nextDouble(), size, size);
  }
  return new Path(dots, { fill: 'rgba(255, 255, 255, 0.5)', pickable: false });
}

astrune.register('AstruneScreenView', AstruneScreenView);
export default AstruneScreenView;
