// The wooden tower under the cannon, open like a trestle. Its origin is on the ground, and it is as high as it is told.
import footImage from 'image!LOBBIT/foot.png';
import Shape from '#quask/Shape';
import createSharpImage from '#sims/common/createSharpImage';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

const WIDTH = 44;
const POST_WIDTH = 5;

// Roughly. The braces cross once in each, and stretch with it.
const STOREY = 34;

class TowerNode extends Node {
  private readonly braces = new Path(null, { stroke: '#c98543', lineWidth: 3, boundsMethod: 'safePadding' });
  private readonly posts = new Path(null, { stroke: '#8a4d1e', lineWidth: POST_WIDTH, boundsMethod: 'safePadding' });

  constructor(options: NodeOptions) {
    super({ ...options, children: [] });
    this.children = [createSharpImage(footImage, { centerX: 0 }), this.braces, this.posts];
  }

  setHeight(height: number): void {
    const x = (WIDTH - POST_WIDTH) / 2;
    const storeys = Math.max(1, Math.round(height / STOREY));
    const braces = new Shape();
    const posts = new Shape().moveTo(-x, 6).lineTo(-x, -height).moveTo(x, 6).lineTo(x, -height);
    for (let storey = 0; storey < storeys; storey++) {
      const [bottom, top] = [-storey, -storey - 1].map((level) => (level * height) / storeys);
      braces.moveTo(-x, bottom).lineTo(x, top).moveTo(x, bottom).lineTo(-x, top);
      if (storey > 0) {
        posts.moveTo(-x, bottom).lineTo(x, bottom);
      }
    }
    this.braces.shape = braces;
    this.posts.shape = posts;
  }
}

export default TowerNode;
