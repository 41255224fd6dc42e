// The dark window in which photons and molecules move. Its middle is the origin.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import type { Light } from '#sims/photra/photon-absorption/model/lights';
import type Photon from '#sims/photra/photon-absorption/model/Photon';
import PhotraModel from '#sims/photra/photon-absorption/model/PhotraModel';
import MoleculeNode from '#sims/photra/photon-absorption/view/MoleculeNode';
import WavePacketNode from '#sims/photra/photon-absorption/view/WavePacketNode';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import RadialGradient from '#vellar/util/RadialGradient';

class WindowNode extends Node {
  constructor(model: PhotraModel, options?: NodeOptions) {
    const { WINDOW } = PhotraModel;
    const { cornerRadius } = palette;
    const night = new RadialGradient(0, 0, 0, 0, 0, 300).addColorStop(0, '#18275c').addColorStop(1, '#080b20');
    const content = new Node({
      clipArea: Shape.roundRect(WINDOW.minX, WINDOW.minY, WINDOW.width, WINDOW.height, cornerRadius, cornerRadius),
      children: [
        createLayer(model.moleculesProperty, (molecule) => new MoleculeNode(molecule)),
        createLayer(model.photonsProperty, (photon) => createPhotonNode(photon, model.lightProperty.value)),
      ],
    });
    const ground = new Rectangle(WINDOW, { cornerRadius, fill: night, stroke: palette.dark.track, lineWidth: 2 });
    super({ children: [ground, content], pickable: false, ...options });
  }
}

/** Has a child for each item of a list. An item keeps its node for as long as it stays. */
function createLayer<T extends object>(itemsProperty: ReadOnlyProperty<readonly T[]>, create: (item: T) => Node): Node {
  const layer = new Node();
  const nodes = new WeakMap<T, Node>();
  itemsProperty.link((items) => {
    for (const item of items.filter((item) => !nodes.has(item))) {
      nodes.set(item, create(item));
    }
    layer.children = items.map((item) => nodes.get(item)!);
  });
  return layer;
}

function createPhotonNode({ velocity, locationProperty }: Photon, light: Light): Node {
  const node = new WavePacketNode(light).setRotation(-velocity.angle());
  locationProperty.link(({ x, y }) => node.setTranslation(x, -y));
  return node;
}

export default WindowNode;
