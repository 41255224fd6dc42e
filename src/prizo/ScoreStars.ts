// A row of stars that fills from the left as a score grows.
import { clamp } from '#mox/scalars';
import prizo from '#prizo/prizo';
import HBox from '#vellar/nodes/HBox';
import StarNode from '#vellar-qorv/StarNode';

// An empty star is clear, so that it looks empty on a dark ground too.
const COLORS = {
  filledFill: '#ffc61a',
  filledStroke: '#d98a00',
  emptyFill: 'rgba(130, 160, 210, 0.18)',
  emptyStroke: '#c5d0df',
};

class ScoreStars extends HBox {
  private readonly starCount: number = 0;
  private readonly radius: number = 0;

  constructor(starCount: number, radius: number, share = 0) {
    super({ spacing: radius / 4 });
    this.starCount = starCount;
    this.radius = radius;
    this.setShare(share);
  }

  /** Of the greatest score: from 0 to 1. */
  setShare(share: number): void {
    const { starCount, radius } = this;
    const look = { ...COLORS, outerRadius: radius, innerRadius: radius / 2 };
    this.children = Array.from(
      { length: starCount },
      (_, index) => new StarNode({ ...look, value: clamp(share * starCount - index, 0, 1) }),
    );
  }
}

prizo.register('ScoreStars', ScoreStars);
export default ScoreStars;
