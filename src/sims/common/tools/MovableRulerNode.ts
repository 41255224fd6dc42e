// A ruler that is dragged over the screen:
//
//   new MovableRulerNode(model.ruler, { transform, length: 1, tickSpacing: 0.2, format: CENTIMETERS, area, location });
import rulerString from 'string!COMMON/ruler';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import ticksOf from '#sims/common/charts/ticksOf';
import type { NumberFormat } from '#sims/common/format';
import palette from '#sims/common/palette';
import type MovableComponent from '#sims/common/tools/MovableComponent';
import MovableNode, { type MovableNodeOptions } from '#sims/common/tools/MovableNode';
import RulerNode from '#vellar-qorv/RulerNode';

export interface MovableRulerNodeOptions extends MovableNodeOptions {
  transform: ModelViewTransform2;
  /** In the model's units, as is the spacing of the numbered ticks. */
  length: number;
  tickSpacing: number;
  /** Its `unit` and `scale`. */
  format: NumberFormat;
  /** It then counts from the top down. */
  isUpright?: boolean;
}

const INK = '#4a3a0c';

class MovableRulerNode extends MovableNode {
  constructor(ruler: MovableComponent, options: MovableRulerNodeOptions) {
    const { transform, length, tickSpacing, format, isUpright } = options;
    const labels = ticksOf({ range: [0, length], format, spacing: tickSpacing }).map(({ text }) => text);
    const [width, step] = [length, tickSpacing].map((distance) => Math.abs(transform.modelToViewDeltaX(distance)));
    const body = new RulerNode(width, palette.touchSize, step, labels, format.unit ?? '', {
      minorTicksPerMajorTick: 4,
      insetsWidth: 18,
      majorTickHeight: 11,
      minorTickHeight: 6,
      majorTickFont: palette.tickFont,
      unitsFont: palette.tickFont,
      majorTickStroke: INK,
      minorTickStroke: INK,
      backgroundFill: 'rgba(255, 221, 110, 0.92)',
      backgroundStroke: '#d9a425',
      rotation: isUpright ? Math.PI / 2 : 0,
    });
    super(ruler, body, { name: rulerString, ...options });
  }
}

export default MovableRulerNode;
