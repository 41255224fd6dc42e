// The potential diagram, and under it on the same scale the two atoms with the forces on them. The pair is chosen at
// the right; the forces and the time are set below.
import handImage from 'image!PHASES/pointing-hand.png';
import attractionString from 'string!PHASES/attraction';
import distanceString from 'string!PHASES/distance';
import forcesPattern from 'string!PHASES/forcesPattern';
import markerString from 'string!PHASES/marker';
import movableAtomString from 'string!PHASES/movableAtom';
import summaryString from 'string!PHASES/pair.summary';
import potentialEnergyString from 'string!PHASES/potentialEnergy';
import pullHintString from 'string!PHASES/pullHint';
import repulsionString from 'string!PHASES/repulsion';
import returnAtomString from 'string!PHASES/returnAtom';
import timeScalePattern from 'string!PHASES/timeScalePattern';
import totalForceString from 'string!PHASES/totalForce';
import Bounds2 from '#mox/Bounds2';
import Range from '#mox/Range';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import Shape from '#quask/Shape';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import FlagControl from '#sims/common/FlagControl';
import format from '#sims/common/format';
import Hint from '#sims/common/Hint';
import makeDraggable from '#sims/common/makeDraggable';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SimButton from '#sims/common/SimButton';
import SimPanel from '#sims/common/SimPanel';
import SimScreenView from '#sims/common/SimScreenView';
import SpokenText from '#sims/common/SpokenText';
import TimeControls from '#sims/common/TimeControls';
import atomPairs from '#sims/phases/model/atomPairs';
import type CNDAtom from '#sims/phases/model/atoms/CNDAtom';
import type DualAtomModel from '#sims/phases/model/DualAtomModel';
import phases from '#sims/phases/phases';
import CNDColorProfile from '#sims/phases/view/CNDColorProfile';
import look from '#sims/phases/view/look';
import ForceArrow from '#sims/phases/view/pair/ForceArrow';
import forceColors from '#sims/phases/view/pair/forceColors';
import InteractivePotentialDiagram from '#sims/phases/view/pair/InteractivePotentialDiagram';
import PairPanel from '#sims/phases/view/pair/PairPanel';
import ParticleForceNode from '#sims/phases/view/pair/ParticleForceNode';
import PushPinNode from '#sims/phases/view/pair/PushPinNode';
import prefixedFormat from '#sims/phases/view/pair/prefixedFormat';
import HBox from '#vellar/nodes/HBox';
import Image from '#vellar/nodes/Image';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import LinearGradient from '#vellar/util/LinearGradient';

/**
 * Shows a pair of atoms and its potential curve on one horizontal scale, and lets the distance be
 * changed by dragging either the atom or the ball on the curve. Both drags write to the model's
 * distance, whose listener then moves the atom, the marker, the plumb line, the arrows and the
 * return button. A new pair comes as a removal followed by an addition, and in between the
 * particle fields are null. A changed potential redraws the curve and then runs the same path,
 * since the sizes may have changed with it. The first state is drawn by adding the atoms in the
 * constructor, because the listeners on the distance and the flags are lazy.
 */
const { GRID, MAX_DISTANCE, UNITS_PER_PICOMETER } = InteractivePotentialDiagram;

// The longest arrow just fits between the fixed atom's center and the layout's edge.
const FIXED_ATOM = new Vector2(174, 426);
/**
 * Also the diagram's own origin, so a y taken from GRID or the marker needs this added before it
 * is used in the play area.
 */
const ZERO_LINE_Y = 157;
/**
 * Left, top, right and bottom. The lower piece of the plumb line starts at its bottom edge, 286.
 */
const DIAGRAM_PANEL = new Bounds2(12, 12, 786, 286);

// The lit band in which the atoms lie.
const LANE = { top: 298, bottom: 554 };
/**
 * Picometers, as it is compared with MAX_DISTANCE before it is scaled to view units.
 */
const TICK_SPACING = 100;

/**
 * Shared by both pieces, so that they read as one line with a gap in it.
 */
const PLUMB_LINE_STYLE = { stroke: look.mutedText, lineWidth: 1.5, lineDash: [2, 5] };

// In σ. From closer in, the atom would be out of sight before it is seen to move.
const CLOSEST_DRAG = 0.9;
/**
 * Picometers for each key press; with shift held the step is 1.
 */
const KEY_STEP = 5;

const DISTANCE_FORMAT = { unit: 'pm' };

// Units per piconewton. All pairs share a scale, so that their arrows can be compared, but for oxygen: its bond is nearly
// two thousand times as strong. Argon's and oxygen's attractions at the bottom of their wells are 140 long.
const FORCE_SCALE = 140 / 47;
/**
 * A pull of 47 pN is drawn 140 long for the other pairs, while on this scale it would be under a
 * tenth of a unit.
 */
const FORCE_SCALE_OF_OXYGEN = 140 / 82_700;

// From the atom's center to the fingertip, and from its surface past the forces' tags to the hint.
const HAND_Y = -30;
/**
 * Added to the right edge of the atom's node. The arrows belong to another node, so their length
 * does not push the hint away.
 */
const HINT_GAP = 104;

// Pixels. In a wide window the return button waits until the atom is this much beyond the edge.
const RETURN_SLACK = 50;

class IxorinScreenView extends SimScreenView {
  readonly dualAtomModel: DualAtomModel;
  /**
   * Model x = 0 falls on the fixed atom's center, so a distance can be passed to modelToViewX as
   * if it were a position. The diagram gets the same x, which is what keeps the marker straight
   * above the atom.
   */
  readonly modelViewTransform = ModelViewTransform2.createOffsetScaleMapping(FIXED_ATOM, UNITS_PER_PICOMETER);
  readonly interactiveInteractionPotentialDiagram: InteractivePotentialDiagram;
  readonly returnAtomButton: SimButton;

  /**
   * Only the total is shown at first. A reset brings all three flags back to these values.
   */
  readonly showTotalForcesProperty = new BooleanProperty(true);
  readonly showAttractiveForcesProperty = new BooleanProperty(false);
  readonly showRepulsiveForcesProperty = new BooleanProperty(false);

  /**
   * The particles and their nodes are set and cleared together by the added and removed handlers.
   * Code that can run between the two has to allow for null.
   */
  private fixedParticle: CNDAtom | null = null;
  private movableParticle: CNDAtom | null = null;
  private fixedParticleNode: ParticleForceNode | null = null;
  private movableParticleNode: ParticleForceNode | null = null;
  /**
   * Null whenever no hand is shown. The hint is shown and hidden along with it.
   */
  private handNode: Node | null = null;
  /**
   * Outlives a change of pair, so the hand does not come back with the next atom. Only resetView
   * clears it.
   */
  private hasBeenDragged = false;

  private readonly fixedParticleLayer = new Node({ pickable: false });
  /** It is what is dragged, and so keeps the focus and its place in the reading order when the atom is replaced. */
  private readonly movableParticleLayer = new Node();
  /**
   * One layer for the arrows of both atoms, so that neither ball can cover the other's arrows.
   */
  private readonly arrowLayer = new Node({ pickable: false });
  private readonly pushPinNode = new PushPinNode();
  private readonly hint = new Hint(pullHintString, { side: 'right', textWidth: 220, y: FIXED_ATOM.y });
  /** From the atom up to the marker, with a gap for the numbers of the diagram's axis. */
  private readonly plumbLine = new Node({ pickable: false });
  /**
   * Its x stays 0, since the parent node is what moves sideways. Only the upper end, y2, changes
   * with the marker's height.
   */
  private readonly plumbLineInDiagram = new Line(0, GRID.maxY + ZERO_LINE_Y, 0, 0, PLUMB_LINE_STYLE);

  /**
   * Written by handlePositionChanged; the energy readout and the spoken forces both hang on it.
   */
  private readonly energyProperty = new NumberProperty(0);
  /**
   * A first value only: adding the atoms raises the lower end to a share of σ. Both draggables
   * hold this same property, so a new σ reaches them at once.
   */
  private readonly dragRangeProperty = new Property(new Range(0, MAX_DISTANCE));
  /**
   * Kept so that each of the two can find out whether the other is held.
   */
  private readonly draggables: Draggable<number>[];

  /**
   * The order matters: the layers go into the play area first, then the atoms are added, and the
   * model's events are linked last.
   */
  constructor(model: DualAtomModel) {
    super(model, { summary: summaryString });
    this.dualAtomModel = model;

    const diagram = new InteractivePotentialDiagram(model, { x: FIXED_ATOM.x, y: ZERO_LINE_Y });
    this.interactiveInteractionPotentialDiagram = diagram;
    this.returnAtomButton = new SimButton(returnAtomString, {
      look,
      listener: () => this.returnAtom(),
      right: this.layoutBounds.maxX - palette.margin,
      centerY: FIXED_ATOM.y,
    });
    this.addBackground(
      new LinearGradient(0, LANE.top, 0, LANE.bottom)
        .addColorStop(0, CNDColorProfile.backgroundProperty)
        .addColorStop(0.5, CNDColorProfile.laneProperty)
        .addColorStop(1, CNDColorProfile.backgroundProperty),
      LANE,
    );
    // The upper piece ends at the grid's lower edge and the lower one starts at the panel's. Both
    // are drawn at x = 0 and moved together through their parent.
    this.plumbLine.children = [
      this.plumbLineInDiagram,
      new Line(0, DIAGRAM_PANEL.bottom, 0, FIXED_ATOM.y, PLUMB_LINE_STYLE),
    ];
    // Later children are painted over earlier ones, so the pin covers the fixed atom and the
    // arrows cover both atoms and the pin.
    this.playArea.children = [
      this.createTrack(),
      new Rectangle(DIAGRAM_PANEL, { fill: look.panel, stroke: look.border, cornerRadius: palette.cornerRadius }),
      diagram,
      this.plumbLine,
      this.createReadouts(),
      this.fixedParticleLayer,
      this.movableParticleLayer,
      this.pushPinNode,
      this.arrowLayer,
      this.hint,
      this.returnAtomButton,
    ];
    // Fitting the drawing's element to what moves would cost more in each frame than it saves.
    this.playArea.preventFit = true;
    // The button follows the atom directly, as it acts on the atom and is there only when that is
    // out of view.
    this.playArea.accessibleOrder = [this.movableParticleLayer, this.returnAtomButton];
    this.addPanels('rightTop', new PairPanel(model));
    this.addPanels('leftBottom', this.createForcesPanel(), this.createTimeControls());

    // The links to the distance below are lazy and do not report the present value, so this call
    // is what draws the first state.
    this.addAtoms();
    this.draggables = [
      this.letDrag(this.movableParticleLayer, movableAtomString),
      this.letDrag(diagram.positionMarker, markerString),
    ];

    // Input is interrupted before the nodes are disposed of, so that no drag goes on with an atom
    // that is gone.
    model.atomsRemovedEmitter.addListener(() => {
      this.playArea.interruptSubtreeInput();
      this.handleFixedParticleRemoved();
      this.handleMovableParticleRemoved();
    });
    model.atomsAddedEmitter.addListener(() => this.addAtoms());
    // The curve is redrawn first; the rest then takes up the new σ and radii and puts the marker
    // and arrows in place again.
    model.potentialChangedEmitter.addListener(() => {
      diagram.drawPotentialCurve();
      this.handleSizeChanged();
    });
    model.distanceProperty.lazyLink(() => this.handlePositionChanged());
    this.visibleBoundsProperty.lazyLink(() => this.updateReturnButton());
    // A flag changes nothing but the arrows, so the marker and the readouts are left alone.
    for (const flag of this.forceFlags) {
      flag.lazyLink(() => this.updateForceVectors());
    }
  }

  /**
   * When the movable atom is not there yet, the marker update finds no distance and keeps the
   * marker switched off. The particle must be stored before the pin is placed, as the pin's place
   * depends on its radius.
   */
  handleFixedParticleAdded(particle: CNDAtom): void {
    this.fixedParticle = particle;
    this.fixedParticleNode = this.addParticleNode(particle, true);
    this.updatePositionMarkerOnDiagram();
    this.updatePushPinPosition();
  }

  /**
   * The hand is added after the atom so that it lies on top of it in their common layer. It has no
   * place yet: the position update at the end of addAtoms gives it one.
   */
  handleMovableParticleAdded(particle: CNDAtom): void {
    this.movableParticle = particle;
    this.movableParticleNode = this.addParticleNode(particle, false);
    if (!this.hasBeenDragged) {
      this.addHand();
    }
  }

  /**
   * Disposing of the node takes its arrows along, although they sit in another layer. With one
   * particle null the distance counts as 0, which hides the marker and the plumb line.
   */
  handleFixedParticleRemoved(): void {
    this.fixedParticleNode?.dispose();
    this.fixedParticleNode = this.fixedParticle = null;
    this.updatePositionMarkerOnDiagram();
  }

  /**
   * The hand is a sibling of the atom's node and not its child, so it has to be removed
   * separately. If the atom was never dragged, a new hand comes with the next one.
   */
  handleMovableParticleRemoved(): void {
    if (this.movableParticleNode) {
      this.movableParticleNode.dispose();
    } else {
      console.error('Error: Problem encountered removing node from canvas.');
    }
    this.movableParticleNode = this.movableParticle = null;
    this.updatePositionMarkerOnDiagram();
    this.removeHand();
  }

  /**
   * The one path by which a new distance reaches the screen. It is also called directly when the
   * distance is the same but the sizes, the potential or the hand are new.
   */
  handlePositionChanged(): void {
    const { movableParticleNode: node, dualAtomModel: model } = this;
    // The distance can change while the atoms are being replaced, and then there is nothing to
    // move.
    if (!node) {
      return;
    }
    node.followParticle();
    if (this.handNode) {
      this.handNode.setTranslation(node.x, node.y + HAND_Y);
      this.hint.x = node.right + HINT_GAP;
    }
    this.energyProperty.value = model.ljPotentialCalculator.calculateLjPotential(model.distanceProperty.value);
    this.updatePositionMarkerOnDiagram();
    this.updateForceVectors();
    this.updateReturnButton();
  }

  /**
   * Takes the distance from the atoms themselves, and 0 if either is missing. Beyond MAX_DISTANCE
   * the plumb line is hidden, but the marker is still told its position.
   */
  updatePositionMarkerOnDiagram(): void {
    const { fixedParticle, movableParticle, interactiveInteractionPotentialDiagram: diagram } = this;
    const distance = fixedParticle && movableParticle ? movableParticle.getX() - fixedParticle.getX() : 0;
    diagram.setMarkerEnabled(distance > 0);
    this.plumbLine.visible = distance > 0 && distance <= MAX_DISTANCE;
    if (distance > 0) {
      diagram.setMarkerPosition(distance);
      this.plumbLine.x = this.modelViewTransform.modelToViewX(distance);
      // y grows downward, so the smaller value is the higher one. A marker below the grid would
      // turn the line upside down; the limit gives it zero length instead.
      this.plumbLineInDiagram.setY2(ZERO_LINE_Y + Math.min(diagram.positionMarker.bottom, GRID.maxY));
    }
  }

  /**
   * Does not rely on the distance having changed: the curve's zoom, the hand and the arrows are
   * set again in any case.
   */
  protected override resetView(): void {
    for (const flag of this.forceFlags) {
      flag.reset();
    }
    this.hasBeenDragged = false;
    // Removing before adding keeps a hand that is still there from being left behind as a second
    // one.
    this.removeHand();
    this.addHand();
    this.interactiveInteractionPotentialDiagram.showPair();
    // Puts the new hand at the atom, which would not happen by itself if the distance stayed the
    // same.
    this.handlePositionChanged();
  }

  private get forceFlags(): BooleanProperty[] {
    return [this.showTotalForcesProperty, this.showAttractiveForcesProperty, this.showRepulsiveForcesProperty];
  }

  /**
   * Both atoms must be in place before handleSizeChanged, which uses their nodes without a check
   * for null.
   */
  private addAtoms(): void {
    this.handleFixedParticleAdded(this.dualAtomModel.fixedAtom);
    this.handleMovableParticleAdded(this.dualAtomModel.movableAtom);
    this.interactiveInteractionPotentialDiagram.showPair();
    this.handleSizeChanged();
  }

  /**
   * Puts the ball and its arrows into separate layers. The node's own dispose takes care of both.
   */
  private addParticleNode(particle: CNDAtom, isFixed: boolean): ParticleForceNode {
    const node = new ParticleForceNode(particle, this.modelViewTransform, isFixed);
    (isFixed ? this.fixedParticleLayer : this.movableParticleLayer).addChild(node);
    this.arrowLayer.addChild(node.arrowsNode);
    return node;
  }

  /**
   * Call it when σ or the radii may have changed. A σ of 300 pm, for example, gives a drag range
   * from 270 pm up. The fixed atom is followed here because handlePositionChanged follows only the
   * movable one.
   */
  private handleSizeChanged(): void {
    const sigma = this.dualAtomModel.ljPotentialCalculator.getSigma();
    this.dragRangeProperty.value = new Range(CLOSEST_DRAG * sigma, MAX_DISTANCE);
    this.fixedParticleNode!.followParticle();
    this.updatePushPinPosition();
    this.handlePositionChanged();
  }

  /**
   * The offsets put the pin's point up and left of the center, about 0.74 of the radius away and
   * so inside the ball. A radius of 40 in view units gives (-10, -28).
   */
  private updatePushPinPosition(): void {
    const radius = this.fixedParticle!.radius * UNITS_PER_PICOMETER;
    this.pushPinNode.rightBottom = FIXED_ATOM.plusXY(-0.25 * radius, -0.7 * radius);
  }

  /**
   * Needs both nodes. Visibility is set before the forces because setForces skips hidden arrows:
   * the other way round, an arrow just switched on would appear with an old length.
   */
  private updateForceVectors(): void {
    const { attractiveForce, repulsiveForce, pairProperty, distanceProperty } = this.dualAtomModel;
    const scale = pairProperty.value === atomPairs.oxygen ? FORCE_SCALE_OF_OXYGEN : FORCE_SCALE;
    const room = distanceProperty.value * UNITS_PER_PICOMETER;
    for (const node of [this.fixedParticleNode!, this.movableParticleNode!]) {
      node.setShowAttractiveForces(this.showAttractiveForcesProperty.value);
      node.setShowRepulsiveForces(this.showRepulsiveForcesProperty.value);
      node.setShowTotalForces(this.showTotalForcesProperty.value);
      node.setForces(attractiveForce, repulsiveForce, scale, room);
    }
  }

  /**
   * Works in window pixels. The layout is scaled to fit, so in a wide window it has a strip free
   * on either side. For a layout of 1000 by 600 in a window of 1600 by 600, the scale is 1 and the
   * offset 300 - 50 = 250. The edge lies at 1300 in view units, and the button appears once the
   * atom's center is past 1350.
   */
  private updateReturnButton(): void {
    const { width, height } = this.layoutBounds;
    const { innerWidth, innerHeight } = window;
    const scale = Math.min(innerWidth / width, innerHeight / height);
    // The equality is exact, as Math.min returns one of the two quotients unchanged. When the
    // width is the limit, there is neither a strip nor slack, and the button appears as soon as
    // the center passes the edge.
    const offset = scale === innerHeight / height ? (innerWidth - width * scale) / 2 - RETURN_SLACK : 0;
    const x = scale * this.modelViewTransform.modelToViewX(this.dualAtomModel.distanceProperty.value) + offset;
    this.returnAtomButton.visible = x > innerWidth;
  }

  /** The button is about to vanish, so it hands the focus on. */
  private returnAtom(): void {
    // Read before the atom is moved, since the change of distance can hide the button and the
    // focus would be lost with it.
    const hadFocus = this.returnAtomButton.focused;
    this.dualAtomModel.returnAtom();
    if (hadFocus) {
      this.movableParticleLayer.focus();
    }
  }

  /** The tip of its finger is its origin. */
  private addHand(): void {
    this.handNode = new Node({
      children: [new DragCue({ gap: 40, length: 26, y: 8 }), new Image(handImage, { scale: 0.5, x: -22 })],
    });
    // In the atom's layer, which is what is dragged, and not in the atom's node, whose right edge
    // places the hint.
    this.movableParticleLayer.addChild(this.handNode);
    this.hint.visible = true;
  }

  /**
   * Can be called when there is no hand, as happens with each further move of a drag.
   */
  private removeHand(): void {
    this.handNode?.dispose();
    this.handNode = null;
    this.hint.visible = false;
  }

  /** The atom stands still as long as either it or the marker is held. */
  private letDrag(node: Node, name: string): Draggable<number> {
    const model = this.dualAtomModel;
    // Runs at the start and end of either drag. It asks both draggables, so letting go of one does
    // not set the atom free while the other is held. The list is read only when a drag happens, by
    // which time the constructor has filled it.
    const followHands = () => {
      model.motionPaused = this.draggables.some(({ isHeldProperty }) => isHeldProperty.value);
      model.placeAtom(model.distanceProperty.value);
    };
    return makeDraggable(node, {
      name,
      along: 'x',
      transform: this.modelViewTransform,
      frame: this,
      positionProperty: model.distanceProperty,
      range: this.dragRangeProperty,
      keyStep: KEY_STEP,
      shiftKeyStep: 1,
      keepHeld: true,
      spokenPlace: () => `${distanceString}: ${format.spoken(model.distanceProperty.value, DISTANCE_FORMAT)}`,
      start: followHands,
      end: followHands,
      // The hand goes before the atom is placed, so the position update that follows has no hand
      // to move.
      moveTo: (distance) => {
        this.hasBeenDragged = true;
        this.removeHand();
        model.placeAtom(distance);
      },
    });
  }

  /** The line along which the atom moves, out to the window's edge, with a scale as far as it can be dragged. */
  private createTrack(): Node {
    // Drawn from the fixed atom's center, so the x values of the line and the ticks are distances
    // in view units.
    const track = new Line(0, 0, 0, 0, { stroke: look.mutedText, lineWidth: 1.5, translation: FIXED_ATOM });
    const ticks = new Shape();
    for (let distance = TICK_SPACING; distance <= MAX_DISTANCE; distance += TICK_SPACING) {
      // Each fourth tick is longer: those at 100, 200 and 300 pm reach 5 to either side, the one
      // at 400 pm reaches 11.
      const half = distance % (4 * TICK_SPACING) === 0 ? 11 : 5;
      ticks.moveTo(distance * UNITS_PER_PICOMETER, -half).verticalLineTo(half);
    }
    track.addChild(new Path(ticks, { stroke: look.mutedText, lineWidth: 1.5 }));
    // Not lazy, so the line gets its length at once. The atom's x is subtracted because the end is
    // measured from there: a right edge at 1200 gives 1026.
    this.visibleBoundsProperty.link(({ maxX }) => track.setX2(maxX - FIXED_ATOM.x));
    return track;
  }

  /** They stand on top of the diagram, where the energy's is also the title of its axis. */
  private createReadouts(): Node {
    const { energyProperty, dualAtomModel: model } = this;
    // The format is chosen anew for each force, as its size decides which one fits.
    const spoken = (force: number) => format.spoken(force, prefixedFormat.force(force));
    // Derived from the value, so that the unit can change along with the energy.
    const energyFormat = new DerivedProperty([energyProperty], prefixedFormat.energy);
    return new Node({
      x: FIXED_ATOM.x,
      y: ZERO_LINE_Y + GRID.minY - 16,
      children: [
        new Readout(energyProperty, { look, label: potentialEnergyString, format: energyFormat }),
        new Readout(model.distanceProperty, { look, label: distanceString, format: DISTANCE_FORMAT, x: 400 }),
        new SpokenText([energyProperty], () =>
          StringUtils.fillIn(forcesPattern, {
            attraction: spoken(model.attractiveForce),
            repulsion: spoken(model.repulsiveForce),
          }),
        ),
      ],
    });
  }

  private createForcesPanel(): Node {
    // The icon has the color of the arrows that the box switches.
    const box = (flag: BooleanProperty, label: string, color: string) =>
      new FlagControl(flag, { look, label, icon: ForceArrow.createIcon(color) });
    const children = [
      box(this.showTotalForcesProperty, totalForceString, forceColors.total),
      box(this.showAttractiveForcesProperty, attractionString, forceColors.attraction),
      box(this.showRepulsiveForcesProperty, repulsionString, forceColors.repulsion),
    ];
    return new SimPanel(new HBox({ spacing: 28, children }), { look, yMargin: 5 });
  }

  private createTimeControls(): Node {
    const note = new Text('', { font: palette.font, fill: look.mutedText, tagName: 'p' });
    // Runs at once and again for each pair. The time scale is multiplied by 1e12 to give
    // picoseconds, so 2e-12 is told as 2 ps. The page's element gets a plain version of the same
    // text.
    this.dualAtomModel.pairProperty.link(({ timeScale }) => {
      const time = format.text(timeScale, { unit: 'ps', scale: 1e12, digits: 1 });
      note.text = StringUtils.fillIn(timeScalePattern, { time });
      note.innerContent = format.plain(note.text);
    });
    const timeControls = new TimeControls(this.dualAtomModel.clock, { speeds: [], look });
    return new HBox({ spacing: 14, children: [timeControls, note] });
  }
}

phases.register('IxorinScreenView', IxorinScreenView);
export default IxorinScreenView;
