// The bodies of one mode with their paths, force arrows and tape. Its origin is the middle of the view.
import burstImage from 'image!ASTRUNE/burst.svg';
import distancePattern from 'string!ASTRUNE/distancePattern';
import explodedPattern from 'string!ASTRUNE/explodedPattern';
import type Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import type Mode from '#sims/astrune/common/model/Mode';
import type AstruneModule from '#sims/astrune/common/module/AstruneModule';
import BodyNode from '#sims/astrune/common/view/BodyNode';
import PathsNode from '#sims/astrune/common/view/PathsNode';
import PullArrow from '#sims/astrune/common/view/PullArrow';
import BurstNode from '#sims/common/BurstNode';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import palette from '#sims/common/palette';
import SpokenText from '#sims/common/SpokenText';
import MeasuringTapeNode from '#sims/common/tools/MeasuringTapeNode';
import Circle from '#vellar/nodes/Circle';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

export interface ModeNodeOptions {
  /** All that the window shows, in this node's frame. */
  windowProperty: ReadOnlyProperty<Bounds2>;
  /** The part of it that no control covers. */
  stageProperty: ReadOnlyProperty<Bounds2>;
}

// A moon nearer than this to its planet is hidden by it: a press there means the planet, and so does the arrow there.
const HIDDEN_DISTANCE = 3;

// No hand places the tape more exactly than to three digits.
const KILOMETERS = { unit: 'km', scale: 0.001, digits: 3, grouped: true };

class ModeNode extends Node {
  /** A body has exploded or flown away. */
  readonly isLostProperty = new BooleanProperty(false);

  private readonly mode: Mode;
  private readonly stageProperty: ReadOnlyProperty<Bounds2>;
  private readonly bodyNodes: BodyNode[];
  private readonly arrows: PullArrow[];
  private readonly explosion = new BurstNode(new Image(burstImage, { center: Vector2.ZERO }), 0.9);

  constructor(module: AstruneModule, mode: Mode, { windowProperty, stageProperty }: ModeNodeOptions) {
    super();
    this.mode = mode;
    this.stageProperty = stageProperty;
    this.bodyNodes = mode.bodies.map((body) => new BodyNode(body, mode));
    this.arrows = this.bodyNodes.map((node, index, nodes) => {
      const others = nodes.filter((other) => other !== node);
      // Our own moon is pulled harder by the sun than by the earth, the one of the cartoon by its planet.
      const isPulledByLast = index > 1 && !mode.config.isToScale;
      return new PullArrow(node, isPulledByLast ? others.reverse() : others, index > 1);
    });

    const paths = new PathsNode(mode);
    const arrowLayer = new Node({ children: [...this.arrows].reverse(), pickable: false });
    const [center, ...orbiting] = this.bodyNodes;
    this.children = [createStartingOrbit(mode), paths, center, ...orbiting.reverse(), arrowLayer, this.explosion];
    this.addChild(
      new SpokenText([mode.timeProperty, ...mode.bodies.map((body) => body.isHeldProperty)], () => this.describe()),
    );
    this.accessibleOrder = this.bodyNodes;

    const transform = new DerivedProperty([mode.zoomProperty], (zoom) =>
      ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, Vector2.ZERO, mode.config.scale * zoom),
    );
    this.makeBodiesDraggable(transform);
    if (module.offersTape) {
      const tape = { ...mode.tape, isActiveProperty: module.showTapeProperty };
      this.addChild(
        new MeasuringTapeNode(tape, { transform, area: stageProperty, format: KILOMETERS, look: palette.dark }),
      );
    }

    windowProperty.link((bounds) => paths.setCanvasBounds(bounds));
    module.showForcesProperty.link((isShown) => arrowLayer.setVisible(isShown));
    module.rewindingProperty.lazyLink(() => {
      this.interruptSubtreeInput();
      this.explosion.visible = false;
    });
    mode.explodedEmitter.addListener((body) => {
      this.explosion.translation = transform.value.modelToViewPosition(mode.placeOf(body));
      this.explosion.start();
    });
    mode.changedEmitter.addListener(() => this.update());
    stageProperty.link(() => this.update());
  }

  step(dt: number): void {
    this.explosion.step(dt);
  }

  private makeBodiesDraggable(transform: ReadOnlyProperty<ModelViewTransform2>): void {
    const { mode, bodyNodes } = this;
    const bounds = new DerivedProperty([transform, this.stageProperty], (toView, stage) =>
      toView.viewToModelBounds(stage.eroded(palette.margin)),
    );
    const draggables = bodyNodes.map((node, index) => {
      const { body } = node;
      return makeDraggable(node, {
        name: body.name,
        transform,
        bounds,
        positionProperty: {
          get value() {
            return mode.placeOf(body);
          },
        },
        moveTo: (place) => mode.moveBody(body, place),
        isHeldProperty: body.isHeldProperty,
        keepHeld: true,
        // The one in the middle is told by the next one's distance from it.
        spokenPlace: () => this.describeBody(Math.max(1, index)),
      });
    });

    // Touch areas overlap, so each press is taken before the body on top gets it, and goes to the nearest center.
    for (const node of bodyNodes) {
      node.inputListeners = [
        {
          down: (event) => {
            const nearest = this.findNearest(this.globalToLocalPoint(event.pointer.point!));
            draggables[bodyNodes.indexOf(nearest)].press(event);
            event.abort();
          },
        },
        ...node.inputListeners,
      ];
    }
  }

  private findNearest(point: Vector2): BodyNode {
    const distanceOf = (node: BodyNode) => node.translation.distance(point);
    return this.bodyNodes
      .filter((node) => node.visible)
      .reduce((best, node) => (!isHiddenBy(best, node) && distanceOf(node) < distanceOf(best) ? node : best));
  }

  private update(): void {
    const { config, zoomProperty } = this.mode;
    // A body that is out of view only for the zoom is not lost.
    const wideScale = config.scale * Math.min(1, zoomProperty.value);
    let isLost = false;
    for (const node of this.bodyNodes) {
      node.update();
    }
    for (const [index, node] of this.bodyNodes.entries()) {
      const arrow = this.arrows[index];
      arrow.update(config.forceScale * zoomProperty.value);
      arrow.visible &&= index === 0 || !isHiddenBy(this.bodyNodes[index - 1], node);
      const { position, exploded } = node.body.state;
      isLost ||=
        exploded || !this.stageProperty.value.containsCoordinates(position.x * wideScale, -position.y * wideScale);
    }
    this.isLostProperty.value = isLost;
  }

  private describe(): string {
    return this.mode.bodies
      .map((_, index) => this.describeBody(index))
      .join(' ')
      .trim();
  }

  /** By its distance from the one that it started to circle. */
  private describeBody(index: number): string {
    const { bodies } = this.mode;
    const { name: body, state } = bodies[index];
    if (state.exploded) {
      return StringUtils.fillIn(explodedPattern, { body });
    }
    const center = bodies[index - 1];
    if (!center || center.state.exploded) {
      return '';
    }
    const distance = format.spoken(state.position.distance(center.state.position), KILOMETERS);
    return StringUtils.fillIn(distancePattern, { body, distance, center: center.name });
  }
}

function isHiddenBy(other: BodyNode, node: BodyNode): boolean {
  return node.translation.distance(other.translation) < HIDDEN_DISTANCE;
}

/** The circle on which the mode starts, to compare other paths with. A view that follows the planet has none. */
function createStartingOrbit(mode: Mode): Node {
  const { x, y } = mode.bodies[1].configuration;
  const circle = new Circle({ stroke: 'rgba(190, 205, 255, 0.45)', lineWidth: 2, lineDash: [7, 8], pickable: false });
  mode.zoomProperty.link(() => {
    circle.visible = !mode.isFollowing;
    circle.radius = circle.visible ? Math.hypot(x, y) * mode.scale : 0;
  });
  return circle;
}

export default ModeNode;
