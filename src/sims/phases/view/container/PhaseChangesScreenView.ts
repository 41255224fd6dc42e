// The container in the middle, with the thermometer at its left, the dial above and the three phases below. At the
// right are the substances and the phase diagram.
import gasImage from 'image!PHASES/gas-icon.png';
import liquidImage from 'image!PHASES/liquid-icon.png';
import solidImage from 'image!PHASES/solid-icon.png';
import summaryString from 'string!PHASES/container.summary';
import gasString from 'string!PHASES/gas';
import lidIsOffString from 'string!PHASES/lidIsOff';
import liquidString from 'string!PHASES/liquid';
import returnLidString from 'string!PHASES/returnLid';
import solidString from 'string!PHASES/solid';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import palette from '#sims/common/palette';
import SimButton from '#sims/common/SimButton';
import SimPanel from '#sims/common/SimPanel';
import SimScreenView from '#sims/common/SimScreenView';
import SpokenText from '#sims/common/SpokenText';
import verticalFade from '#sims/common/verticalFade';
import CNDConstants from '#sims/phases/CNDConstants';
import type MultipleParticleModel from '#sims/phases/model/MultipleParticleModel';
import PhaseState from '#sims/phases/model/PhaseState';
import phaseDiagramScale from '#sims/phases/model/phaseDiagramScale';
import phases from '#sims/phases/phases';
import CNDColorProfile from '#sims/phases/view/CNDColorProfile';
import LidNode from '#sims/phases/view/container/LidNode';
import ParticlesNode from '#sims/phases/view/container/ParticlesNode';
import PhaseDiagram from '#sims/phases/view/container/PhaseDiagram';
import PressureDial from '#sims/phases/view/container/PressureDial';
import SubstancePanel from '#sims/phases/view/container/SubstancePanel';
import TemperatureControl from '#sims/phases/view/container/TemperatureControl';
import VesselNode from '#sims/phases/view/container/VesselNode';
import look from '#sims/phases/view/look';
import HBox from '#vellar/nodes/HBox';
import Image from '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';

export interface PhaseChangesScreenViewOptions {
  hasAdjustableAtom?: boolean;
}

const { CONTAINER_SIZE } = CNDConstants;

// The pictures of the lid and the foot are drawn for this width.
const INSIDE = Bounds2.rect(196, 84, 450, 450);
/**
 * In view coordinates: 646 + 52 = 698 across and 52 down.
 */
const DIAL = new Vector2(INSIDE.right + 52, 52);

// An atom that is pressed into a wall reaches this far beyond it.
const OVERHANG = 20;

// Updates over which the marker glides to a new temperature.
const AVERAGE_LENGTH = 30;

/**
 * The buttons stand in this order from left to right. `as const` keeps each row a tuple, so that
 * its three parts keep their own types when taken apart.
 */
const PHASE_BUTTONS = [
  [PhaseState.SOLID, solidString, solidImage],
  [PhaseState.LIQUID, liquidString, liquidImage],
  [PhaseState.GAS, gasString, gasImage],
] as const;

/**
 * The model's announcements drive the marker of the diagram, while `step` moves only the lid. The
 * temperature is averaged here before it becomes a place on the diagram; the pressure is used as
 * the model gives it.
 */
class PhaseChangesScreenView extends SimScreenView {
  readonly multipleParticleModel: MultipleParticleModel;
  readonly phaseDiagram: PhaseDiagram;

  private readonly lid: LidNode;
  private readonly temperatureControl: TemperatureControl;
  /**
   * The latest set points, oldest first, at most AVERAGE_LENGTH of them.
   */
  private readonly recentTemperatures: number[] = [];

  constructor(model: MultipleParticleModel, { hasAdjustableAtom = false }: PhaseChangesScreenViewOptions = {}) {
    super(model, { summary: summaryString });
    this.multipleParticleModel = model;
    // Upside down: height 0 in the model falls on the lower edge of INSIDE and CONTAINER_SIZE on
    // the upper one.
    const transform = ModelViewTransform2.createRectangleInvertedYMapping(
      new Bounds2(0, 0, CONTAINER_SIZE, CONTAINER_SIZE),
      INSIDE,
    );

    // The ground begins 14 above the container's floor, at 534 - 14 = 520, so that the vessel
    // stands on it and not at its far edge.
    const groundTop = INSIDE.bottom - 14;
    const { roomTopProperty, roomBottomProperty, groundProperty } = CNDColorProfile;
    this.addBackground(verticalFade(0, groundTop, roomTopProperty, roomBottomProperty), { bottom: groundTop });
    this.addBackground(groundProperty, { top: groundTop });
    this.lid = new LidNode(model, transform);
    this.temperatureControl = new TemperatureControl(model, { x: 132, y: 514 });
    // As seen from the dial, which is moved to DIAL as a whole: (646, 504) less (698, 52) is (-52,
    // 452).
    const inlet = INSIDE.rightBottom.plusXY(0, -30).minus(DIAL);
    // Later children are painted over earlier ones, so the atoms appear in front of the vessel and
    // the lid in front of the atoms.
    this.playArea.children = [
      this.temperatureControl,
      new PressureDial(model.loadProperty, inlet).setTranslation(DIAL),
      new VesselNode(INSIDE),
      this.createParticles(transform),
      this.lid,
      this.createLidDescription(),
      this.createReturnLidButton(),
    ];

    this.controlArea.addChild(this.createPhaseButtons());
    const substancePanel = new SubstancePanel(model, hasAdjustableAtom);
    // The height left for the diagram between the substance panel and the reset button, less three
    // margins. The substance panel has to be built first, since its height goes into this.
    const room = this.resetButton.top - substancePanel.height - 3 * palette.margin;
    // Must be set before the link to the substance below, which calls `restartMarker` at once and
    // so already moves the marker.
    this.phaseDiagram = new PhaseDiagram(model, palette.rowWidth, room - 1);
    this.addPanels('rightTop', substancePanel, new SimPanel(this.phaseDiagram, { look, yMargin: 0 }));

    // Another substance has another temperature axis. The model has filled the container by now.
    model.substanceProperty.link(() => this.restartMarker());
    // Each announcement also adds one temperature to the average, so the marker glides by the
    // number of updates and not by the seconds passed.
    model.particlesChangedEmitter.addListener(() => this.updatePhaseDiagram());
  }

  override step(dt: number): void {
    this.lid.step(dt);
  }

  updatePhaseDiagram(): void {
    const { multipleParticleModel: model, phaseDiagram } = this;
    // With the lid off or no particles there is no state to show. The marker is hidden then, and
    // no temperature joins the average.
    const hasState = !model.isExplodedProperty.value && model.particles.length > 0;
    phaseDiagram.setStateMarkerVisible(hasState);
    if (hasState) {
      const temperature = this.updateMovingAverageTemperature(model.temperatureSetPointProperty.value);
      phaseDiagram.setStateMarkerPos(
        this.mapModelTemperatureToPhaseDiagramTemperature(temperature),
        this.mapModelTempAndPressureToPhaseDiagramPressure(model.getModelPressure(), temperature),
      );
    }
  }

  protected override resetView(): void {
    this.lid.reset();
    this.temperatureControl.reset();
    this.restartMarker();
  }

  /**
   * Once the list is empty, the update puts in the current set point alone. The average is then
   * that very value, and the marker jumps to its place instead of gliding there from the old one.
   */
  private restartMarker(): void {
    this.recentTemperatures.length = 0;
    this.updatePhaseDiagram();
  }

  private updateMovingAverageTemperature(temperature: number): number {
    const recent = this.recentTemperatures;
    // `push` returns the new length, so the 31st value drives out the oldest. After thirty values
    // of 100, a set point of 130 gives 101 at the first update and 130 at the thirtieth.
    if (recent.push(temperature) > AVERAGE_LENGTH) {
      recent.shift();
    }
    // The sum needs no starting value, because the list holds at least the temperature just added.
    return recent.reduce((sum, each) => sum + each) / recent.length;
  }

  /**
   * With melting at 83.81, the critical point at 150.7 and a maximum of 300, these three
   * temperatures land at 0.3, 0.65 and 1.
   */
  private mapModelTemperatureToPhaseDiagramTemperature(temperature: number): number {
    const { transitionsProperty, substance } = this.multipleParticleModel;
    return phaseDiagramScale.xOf(temperature, transitionsProperty.value, substance.maxTemperature);
  }

  /**
   * The height depends on the temperature too, so it has to be the same averaged one that places
   * the marker sideways; otherwise the marker would stray from the line while it glides. A
   * pressure of 0.02 lies on the line at x = 0.3, but at x = 0.8 only at 0.02 / 0.05 = 0.4 of the
   * height where the marker left the line.
   */
  private mapModelTempAndPressureToPhaseDiagramPressure(pressure: number, temperature: number): number {
    return phaseDiagramScale.yOf(pressure, this.mapModelTemperatureToPhaseDiagramTemperature(temperature));
  }

  /** The canvas grows to the window only while molecules can escape. */
  private createParticles(transform: ModelViewTransform2): Node {
    const { isExplodedProperty } = this.multipleParticleModel;
    const particles = new ParticlesNode(this.multipleParticleModel, transform);
    const update = () => {
      const closed = INSIDE.dilated(OVERHANG);
      // Open to the window at the top and the sides, but cut off at the same lower edge as the
      // closed canvas, 20 below the floor.
      const open = this.visibleBoundsProperty.value.dilated(OVERHANG).withMaxY(closed.maxY);
      particles.canvasBounds = isExplodedProperty.value ? open : closed;
    };
    // Runs at once and gives the canvas its first bounds, which are empty until then. The second
    // link can therefore be lazy.
    isExplodedProperty.link(update);
    this.visibleBoundsProperty.lazyLink(update);
    return particles;
  }

  /**
   * Spoken only: it gives the lid's height, or says that the lid is off.
   */
  private createLidDescription(): Node {
    const { particleContainerHeightProperty: height, isExplodedProperty } = this.multipleParticleModel;
    return new SpokenText([height, isExplodedProperty], () =>
      isExplodedProperty.value ? lidIsOffString : LidNode.describe(height.value),
    );
  }

  /** The lid and the button take turns, and hand the focus to each other. */
  private createReturnLidButton(): Node {
    const model = this.multipleParticleModel;
    const button = new SimButton(returnLidString, {
      look,
      listener: () => model.returnLid(),
      left: INSIDE.left,
      top: palette.margin,
    });
    model.isExplodedProperty.link((isExploded) => {
      const [coming, going] = isExploded ? [button, this.lid] : [this.lid, button];
      // Has to be read before anything is hidden, since a hidden node loses the focus. The one
      // that comes is shown before it is focused, for the same reason.
      const hadFocus = going.focused;
      button.visible = isExploded;
      this.lid.accessibleVisible = !isExploded;
      if (hadFocus) {
        coming.focus();
      }
    });
    return button;
  }

  private createPhaseButtons(): Node {
    const children = PHASE_BUTTONS.map(
      ([phase, label, image]) =>
        new SimButton(label, {
          look,
          icon: new Image(image, { scale: 0.5 }),
          minWidth: (INSIDE.width - palette.margin) / 3,
          listener: () => this.multipleParticleModel.initializeParticles(phase),
        }),
    );
    // Centered under the container, on one lower edge with the reset button.
    return new HBox({ spacing: palette.margin, children, centerX: INSIDE.centerX, bottom: this.resetButton.bottom });
  }
}

phases.register('PhaseChangesScreenView', PhaseChangesScreenView);
export default PhaseChangesScreenView;
