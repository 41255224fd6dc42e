// The park with its tracks and the skater, the settings and the energies at the right, and the other controls on the ground.
import cementPicture from 'image!BOARDEL_BASICS/cement-texture-dark.jpg';
import againString from 'string!BOARDEL_BASICS/again';
import heightString from 'string!BOARDEL_BASICS/height';
import speedString from 'string!BOARDEL_BASICS/speed';
import buildSummaryString from 'string!BOARDEL_BASICS/summary.build';
import rideSummaryString from 'string!BOARDEL_BASICS/summary.ride';
import trackString from 'string!BOARDEL_BASICS/track';
import jumpString from 'string!BOARDEL_BASICS/track.jump';
import loopString from 'string!BOARDEL_BASICS/track.loop';
import valleyString from 'string!BOARDEL_BASICS/track.valley';
import type { ScreenOptions } from '#garrow/Screen';
import DerivedProperty from '#pulvo/DerivedProperty';
import boardelBasics from '#sims/boardel-basics/boardelBasics';
import type BoardelBasicsModel from '#sims/boardel-basics/model/BoardelBasicsModel';
import createTrackIcon from '#sims/boardel-basics/view/createTrackIcon';
import EnergyPanel from '#sims/boardel-basics/view/EnergyPanel';
import SkaterNode from '#sims/boardel-basics/view/SkaterNode';
import scene from '#sims/boardel-basics/view/scene';
import TracksNode from '#sims/boardel-basics/view/TracksNode';
import addLandscape from '#sims/common/addLandscape';
import ControlPanel, { type ControlRow } from '#sims/common/ControlPanel';
import palette from '#sims/common/palette';
import SimButton from '#sims/common/SimButton';
import SimScreenView from '#sims/common/SimScreenView';
import TimeControls from '#sims/common/TimeControls';
import verticalFade from '#sims/common/verticalFade';
import HBox from '#vellar/nodes/HBox';
import type Node from '#vellar/nodes/Node';
import Pattern from '#vellar/util/Pattern';

/**
 * The values are keys of `trackShapes`, and `as const` keeps them as literal types instead of
 * plain strings. The key `piece` is left out, as it is the toolbox's.
 */
const TRACKS = [
  { value: 'valley', label: valleyString },
  { value: 'jump', label: jumpString },
  { value: 'loop', label: loopString },
] as const;

// From the skater's middle to where nothing of him shows, in view units.
const SKATER_REACH = 30;

/**
 * The again button wears this while the skater is gone.
 */
const CALLING_COLOR = '#ffd34e';

/**
 * Two flags of the model shape the screen: `hasDraggableTracks` picks the summary and drops the
 * choice of tracks, `hasFriction` adds a row. Both are read once, during construction, so a later
 * change would not show.
 */
class BoardelBasicsScreenView extends SimScreenView {
  private readonly skaterNode: SkaterNode;
  private readonly energyPanel: EnergyPanel;

  /**
   * The order matters: `createAgainButton` reads `this.skaterNode`, the energy panel is sized from
   * the finished settings, and the toolbox is placed beside the finished row.
   */
  constructor(model: BoardelBasicsModel, { fennick }: ScreenOptions = {}) {
    super(model, { summary: model.hasDraggableTracks ? buildSummaryString : rideSummaryString, fennick });
    const { margin } = palette;
    const tracksNode = new TracksNode(model);
    this.skaterNode = new SkaterNode(model);
    this.addPark();
    // This sets the whole list of children, so it has to come before the toolbox is inserted at 0.
    this.playArea.children = [tracksNode, this.skaterNode];
    this.playArea.accessibleOrder = [this.skaterNode, null];

    const settings = createSettings(model);
    // The panel gets the height that the settings leave above the reset button, less three
    // margins. With the button's top at 560, settings 150 high and a margin of 10, that is 560 −
    // 150 − 30 = 380.
    this.energyPanel = new EnergyPanel(model, this.resetButton.top - settings.height - 3 * margin);
    this.addPanels('rightTop', settings, this.energyPanel);

    const controls = [createReadouts(model), new TimeControls(model.clock), this.createAgainButton(model)];
    const row = new HBox({ spacing: margin, children: controls });
    this.addPanels('leftBottom', row);
    if (tracksNode.toolbox) {
      // Behind the tracks, which come out of it.
      this.playArea.insertChild(0, tracksNode.toolbox.setLeftCenter(row.rightCenter.plusXY(margin, 0)));
    }

    // At the right he is gone once he is behind the panels.
    this.visibleBoundsProperty.link((bounds) => {
      // The reach is added on both sides and in view units, so before the transform. With the
      // settings' left edge at 800, he counts as in view up to 830.
      const inView = bounds.withMaxX(settings.left).dilatedX(SKATER_REACH);
      model.viewBoundsProperty.value = scene.transform.viewToModelBounds(inView);
    });
  }

  /**
   * `EnergyPanel.reset` empties the curves and fits the axis to the skater's total of that moment,
   * so the model should be back at its start by then. A later change of its time would add points
   * to the emptied curves.
   */
  protected override resetView(): void {
    this.skaterNode.draggable.reset();
    this.energyPanel.reset();
  }

  private addPark(): void {
    const { groundY } = scene;
    // The strip of ground spans 24 view units around the ground line: with `groundY` at 400, from
    // 386 to 410, where the cement begins.
    const [far, near] = [groundY - 14, groundY + 10];
    // Else the skater starts in front of a cloud, and a phone shows the two as one.
    addLandscape(this, groundY, { cloudRise: 58 });
    this.addBackground(new Pattern(cementPicture), { top: near });
    this.addBackground('rgba(20, 26, 56, 0.25)', { top: near, bottom: near + 5 });
    this.addBackground(verticalFade(far, near, '#c9d0de', '#a4aec4'), { top: far, bottom: near });
  }

  private createAgainButton(model: BoardelBasicsModel): Node {
    const { skaterNode } = this;
    const button = new SimButton(againString, {
      listener: () => {
        // In a hand he would be let go where he is, and that place would count.
        if (!model.isSkaterHeldProperty.value) {
          model.returnSkater();
        }
      },
    });
    // The focus moves before he is hidden, because a hidden element can't keep it and `focused`
    // would no longer tell. It moves only if he had it, so a user who is busy elsewhere isn't
    // pulled away.
    model.isSkaterGoneProperty.link((isGone) => {
      if (isGone && skaterNode.focused) {
        button.focus();
      }
      skaterNode.visible = !isGone;
      button.baseColor = isGone ? CALLING_COLOR : palette.light.button;
    });
    return button;
  }
}

function createSettings(model: BoardelBasicsModel): Node {
  // The mass is always there. The choice of tracks goes above it and the friction below, so the
  // full order is track, mass, friction.
  const rows: ControlRow[] = [model.massProperty];
  if (!model.hasDraggableTracks) {
    const items = TRACKS.map((track) => ({ ...track, picture: createTrackIcon(track.value) }));
    rows.unshift({ choice: model.trackShapeProperty, label: trackString, items });
  }
  if (model.hasFriction) {
    rows.push(model.frictionProperty);
  }
  return new ControlPanel(rows);
}

/**
 * Both numbers derive from the same state, so they belong to one moment. The height counts from y
 * = 0, as the potential energy does, and the speed has no sign: a velocity of (3, −4) reads 5.0
 * m/s.
 */
function createReadouts({ skaterProperty }: BoardelBasicsModel): Node {
  const height = new DerivedProperty([skaterProperty], (state) => state.positionY);
  const speed = new DerivedProperty([skaterProperty], (state) => state.getSpeed());
  return new ControlPanel(
    [
      { readout: height, label: heightString, format: { unit: 'm', decimals: 2 } },
      { readout: speed, label: speedString, format: { unit: 'm/s', decimals: 1 } },
    ],
    { panelWidth: 172 },
  );
}

boardelBasics.register('BoardelBasicsScreenView', BoardelBasicsScreenView);
export default BoardelBasicsScreenView;
