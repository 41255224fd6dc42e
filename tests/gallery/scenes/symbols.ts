/*
 * Builds four lists of small nodes and stacks them as rows, one list to a row. The boxes do the
 * layout: each list goes into a horizontal box, the four boxes go into a vertical one, and only
 * that outer box has a position of its own. The order of the lists is therefore the order of the
 * rows from top to bottom.
 */
import Bounds2 from '#mox/Bounds2';
import HBox from '#vellar/nodes/HBox';
import VBox from '#vellar/nodes/VBox';
import ElectronChargeNode from '#vellar-qorv/ElectronChargeNode';
import MinusNode from '#vellar-qorv/MinusNode';
import MultiLineText from '#vellar-qorv/MultiLineText';
import PlusNode from '#vellar-qorv/PlusNode';
import QorvFont from '#vellar-qorv/QorvFont';
import ShadedRectangle from '#vellar-qorv/ShadedRectangle';
import ShadedSphereNode from '#vellar-qorv/ShadedSphereNode';
import StarNode from '#vellar-qorv/StarNode';
import SubSupText from '#vellar-qorv/SubSupText';
import { INK, RED } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * Without the const assertion these would widen to plain strings and lose their literal types.
 */
const LIGHT_SOURCES = ['leftTop', 'rightTop', 'rightBottom', 'leftBottom'] as const;

export default {
  title: 'Symbols and shaded shapes',
  description: 'Stars from empty to full, signs and balls, blocks lit from each corner, and two kinds of text.',
  renderers: ['svg', 'canvas'],
  create() {
    const stars = [0, 0.25, 0.5, 0.75, 1].map((value) => new StarNode({ value }));
    const signs = [
      new PlusNode(),
      new MinusNode(),
      new ElectronChargeNode(),
      new ShadedSphereNode(30),
      new ShadedSphereNode(30, { mainColor: RED }),
    ];
    const blocks = LIGHT_SOURCES.map((lightSource) => new ShadedRectangle(new Bounds2(0, 0, 44, 32), { lightSource }));
    const texts = [
      new MultiLineText('Two lines,\ncentered', { font: new QorvFont(13), fill: INK }),
      new SubSupText('SO<sub>4</sub><sup>2−</sup> ion', { fill: INK }),
    ];
    // A single map suffices because the four lists differ only in their contents.
    const rows = [stars, signs, blocks, texts].map((children) => new HBox({ children, spacing: 12 }));
    return [new VBox({ children: rows, spacing: 7, centerX: 120, centerY: 80 })];
  },
} satisfies Scene;
