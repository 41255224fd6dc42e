// The map of the potential over the canvas bounds, drawn by the graphics processor.
import type ObservableArray from '#pulvo/ObservableArray';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type ChargedParticle from '#sims/voxen/model/ChargedParticle';
import ElectricPotentialPainter from '#sims/voxen/view/ElectricPotentialPainter';
import keepMapPainted from '#sims/voxen/view/keepMapPainted';
import voxen from '#sims/voxen/voxen';
import WebGLNode from '#vellar/nodes/WebGLNode';
import Util from '#vellar/util/Util';

// Of the map, for each CSS pixel. The map is smooth, and at a phone's own resolution its textures would take 200 MB.
const PIXELS = 0.5;

class ElectricPotentialWebGLNode extends WebGLNode {
  readonly particles: ObservableArray<ChargedParticle>;
  readonly modelViewTransform: ModelViewTransform2;

  constructor(
    particles: ObservableArray<ChargedParticle>,
    transform: ModelViewTransform2,
    isVisibleProperty: ReadOnlyProperty<boolean>,
  ) {
    super(ElectricPotentialPainter, { layerSplit: true, webglScale: PIXELS / window.devicePixelRatio });
    this.particles = particles;
    this.modelViewTransform = transform;
    keepMapPainted(this, particles, isVisibleProperty);
  }

  static isSupported(): boolean {
    return (
      qorv.brolt.queryParameters?.webgl !== false && Util.isWebGLSupported && ElectricPotentialPainter.isSupported()
    );
  }
}

voxen.register('ElectricPotentialWebGLNode', ElectricPotentialWebGLNode);
export default ElectricPotentialWebGLNode;
