// The dark window in which photons and molecules move. Its middle is the origin.
import Shape from '#quask/Shape';
import followItems from '#sims/common/followItems';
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
    // Three layers, because a molecule appears in two of them: its body below the photons and its
    // letters above.
    const [molecules, photons, letters] = [new Node(), new Node(), new Node()];
    followItems(model.moleculesProperty, molecules, (molecule) => new MoleculeNode(molecule));
    // The light is read once, when the photon's node is made. That is enough, because the model
    // empties the photon list whenever the light changes.
    followItems(model.photonsProperty, photons, (photon) => createPhotonNode(photon, model.lightProperty.value));
    followItems(model.moleculesProperty, letters, MoleculeNode.createLetters);
    // Photons start 20 outside the window, and things are dropped only when 100 beyond it, so the
    // clip has to hide them there. The ground stays out of this node, or the clip would cut off
    // the outer half of its outline.
    const content = new Node({
      clipArea: Shape.roundRect(WINDOW.minX, WINDOW.minY, WINDOW.width, WINDOW.height, cornerRadius, cornerRadius),
      children: [molecules, photons, letters],
    });
    const ground = new Rectangle(WINDOW, { cornerRadius, fill: night, stroke: palette.dark.track, lineWidth: 2 });
    super({ children: [ground, content], pickable: false, ...options });
  }
}

function createPhotonNode({ velocity, locationProperty }: Photon, light: Light): Node {
  // The angle is negated because y is turned over: a photon that rises at 30° in the model is
  // rotated by -30° here. It is set once, so a photon is taken to fly straight.
  const node = new WavePacketNode(light).setRotation(-velocity.angle());
  locationProperty.link(({ x, y }) => node.setTranslation(x, -y));
  return node;
}

export default WindowNode;
