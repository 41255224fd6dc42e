// The ball on the potential curve. It has a halo while a pointer is over it or holds it.
import Shape from '#quask/Shape';
import phases from '#sims/phases/phases';
import ButtonListener from '#vellar/input/ButtonListener';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Color from '#vellar/util/Color';
import RadialGradient from '#vellar/util/RadialGradient';
import ShadedSphereNode, { type ShadedSphereNodeOptions } from '#vellar-qorv/ShadedSphereNode';

/** All but `haloAlpha` are the sphere's. */
export interface PositionMarkerOptions extends ShadedSphereNodeOptions {
  /**
   * Opacity from 0 to 1, used when the halo is built; 0.5 if left out.
   */
  haloAlpha?: number;
}

const HALO_ALPHA = 0.5;

class PositionMarker extends Node {
  readonly haloNode: Circle;
  readonly sphereNode: ShadedSphereNode;

  constructor(
    radius: number,
    color: Color | string,
    { haloAlpha = HALO_ALPHA, ...options }: PositionMarkerOptions = {},
  ) {
    // Reaches beyond the ball but not as far as the halo. With a radius of 8, pointers are caught
    // up to 12 from the center, and the halo is drawn up to 14.
    const area = Shape.circle(0, 0, 1.5 * radius);
    super({ mouseArea: area, touchArea: area });

    const mainColor = Color.toColor(color);
    const darker = mainColor.darkerColor();
    this.haloNode = new Circle(1.75 * radius, {
      fill: mainColor.withAlpha(haloAlpha),
      pickable: false,
      visible: false,
    });
    // Takes a diameter, hence twice the radius. The caller's options come last and so win over
    // those set here.
    this.sphereNode = new ShadedSphereNode(2 * radius, {
      mainColor,
      highlightColor: 'white',
      shadowColor: darker,
      cursor: 'pointer',
      lineWidth: 1,
      stroke: darker,
      ...options,
    });
    this.children = [this.haloNode, this.sphereNode];

    // Returns a listener and does not act itself, so the three states below can share it.
    const showHalo = (isShown: boolean) => () => this.haloNode.setVisible(isShown);
    // The up state means that the pointer is neither over the ball nor pressing it, so a release
    // over the ball leaves the halo on.
    this.addInputListener(new ButtonListener({ up: showHalo(false), over: showHalo(true), down: showHalo(true) }));
  }

  /**
   * Recolors the existing nodes, so the listeners, the position and the halo's visibility are
   * kept.
   */
  changeColor(color: Color | string): void {
    const mainColor = Color.toColor(color);
    const { radius } = this.sphereNode;
    // Moves the bright spot up and to the left. With a radius of 10 it lies at (-4, -4), and the
    // gradient runs from there to a distance of 20, with the pure color halfway.
    const highlight = -0.4 * radius;
    this.haloNode.fill = mainColor.withAlpha(HALO_ALPHA);
    this.sphereNode.stroke = mainColor.darkerColor();
    this.sphereNode.fill = new RadialGradient(highlight, highlight, 0, highlight, highlight, 2 * radius)
      .addColorStop(0, 'white')
      .addColorStop(0.5, mainColor)
      .addColorStop(1, mainColor.darkerColor());
  }
}

phases.register('PositionMarker', PositionMarker);
export default PositionMarker;
