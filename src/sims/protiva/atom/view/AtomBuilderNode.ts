// The atom, the buckets and the particles that are dragged between them, in the model's frame. Particles are too small
// for a finger, so the buckets and the atom as a whole take the presses, and hand a particle to the pointer.
import type Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import type Particle from '#nuklo/model/Particle';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type Draggable from '#sims/common/drag/Draggable';
import makeDraggable from '#sims/common/makeDraggable';
import SpokenText from '#sims/common/SpokenText';
import AtomModel from '#sims/protiva/atom/model/AtomModel';
import type Bucket from '#sims/protiva/atom/model/Bucket';
import AtomLabelsNode from '#sims/protiva/atom/view/AtomLabelsNode';
import BucketFront from '#sims/protiva/atom/view/BucketFront';
import describe from '#sims/protiva/model/describe';
import ParticleNode from '#sims/protiva/view/ParticleNode';
import ShellsNode from '#sims/protiva/view/ShellsNode';
import type Event from '#vellar/input/Event';
import forwardingListener from '#vellar/input/forwardingListener';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Utterance from '#vellar-qorv/accessibility/Utterance';
import utteranceQueue from '#vellar-qorv/accessibility/utteranceQueue';
import BucketHole from '#vellar-qorv/bucket/BucketHole';

// A held particle grows, so that it shows beside the finger.
const HELD_SCALE = 1.7;

/**
 * Passes presses on to particles and shows where the model puts them. Letting go is not handled
 * here: the model listens to each particle's userControlledProperty and chooses between atom and
 * bucket.
 */
class AtomBuilderNode extends Node {
  private readonly model: AtomModel;
  /**
   * Resting particles are in a layer that is not pickable and get no presses of their own, so grab
   * looks up the draggable here and presses it for them.
   */
  private readonly draggables = new Map<Particle, Draggable<Vector2>>();

  /** Resting particles lie behind the buckets' walls, held ones before them. */
  private readonly restingLayer = new Node({ pickable: false });
  private readonly heldLayer = new Node({ pickable: false });

  constructor(model: AtomModel, dragBounds: Bounds2) {
    super({ preventFit: true });
    this.model = model;
    const { atom } = model;
    const buckets = Object.values(model.buckets);

    const pressArea = new Circle(AtomModel.CAPTURE_RADIUS);
    pressArea.mouseArea = pressArea.touchArea = pressArea.getShape();
    // The disk is as large as the capture radius, so a press anywhere in it takes the nearest
    // particle, however far away that is. In an empty atom findNearest gives null, and grab
    // ignores it.
    pressArea.addInputListener(forwardingListener((event) => this.grab(model.findNearest(this.pointOf(event)), event)));
    atom.particleCountProperty.link((count) => pressArea.setCursor(count > 0 ? 'grab' : null));

    // The order makes the buckets look deep: holes, then resting particles, then the front walls,
    // and held particles over everything.
    this.children = [
      new ShellsNode(),
      new AtomLabelsNode(atom),
      new SpokenText([atom.particleCountProperty], () => describe.atom(atom)),
      pressArea,
      ...buckets.map((bucket) => new BucketHole(bucket, ModelViewTransform2.createIdentity())),
      this.restingLayer,
      ...buckets.map((bucket) => this.createFront(bucket)),
      this.heldLayer,
    ];
    for (const particle of model.particles) {
      this.addParticle(particle, dragBounds);
    }
  }

  private createFront(bucket: Bucket): Node {
    return new BucketFront(bucket, {
      // Unlike findNearest, take removes the particle from its pile at once. From then on it is in
      // no bucket until the model drops it.
      press: (event) => this.grab(bucket.take(), event),
      add: () => {
        // The model has to change first, since announce describes the atom as it is at that
        // moment.
        this.model.add(bucket.type);
        this.announce();
      },
      takeBack: () => {
        this.model.takeBack(bucket.type);
        this.announce();
      },
    });
  }

  private addParticle(particle: Particle, bounds: Bounds2): void {
    const { type, positionProperty, userControlledProperty: isHeldProperty } = particle;
    const node = new ParticleNode(type);
    positionProperty.link((position) => node.setTranslation(position));
    // Detached before it is added again, because a particle changes layer whenever it is picked up
    // or let go. The link also runs at once, which gives the node its first parent.
    isHeldProperty.link((isHeld) => {
      node.detach().setScaleMagnitude(isHeld ? HELD_SCALE : 1);
      (isHeld ? this.heldLayer : this.restingLayer).addChild(node);
    });
    const end = () => this.announce();
    // The draggable shares the particle's own properties, so the model's drop and the change of
    // layer above both follow from the same isHeldProperty.
    this.draggables.set(
      particle,
      makeDraggable(node, { name: type, keys: false, frame: this, positionProperty, isHeldProperty, bounds, end }),
    );
  }

  private grab(particle: Particle | null, event: Event): void {
    if (particle) {
      // Brought under the pointer before the press, or the drag would begin from where the
      // particle lay. A press near the rim may pick one close to the center, more than 200 units
      // away.
      particle.positionProperty.value = this.pointOf(event);
      this.draggables.get(particle)!.press(event);
    }
  }

  /**
   * The node's local frame is that of the model, so the result can be used as a particle's
   * position without further conversion.
   */
  private pointOf({ pointer }: Event): Vector2 {
    return this.globalToLocalPoint(pointer.point!);
  }

  private announce(): void {
    utteranceQueue.addToBack(new Utterance({ alert: describe.atom(this.model.atom), uniqueGroupId: 'atom' }));
  }
}

export default AtomBuilderNode;
