// A field of arrows that all turn in every frame: moved in place, against a new shape for each.
import Path from '#vellar/nodes/Path';
import ArrowNode from '#vellar-qorv/ArrowNode';
import ArrowShape from '#vellar-qorv/ArrowShape';
import { race, report } from './race.ts';

/**
 * Races two ways of turning arrows, once for each entry of READERS. Both runners come from
 * turning, which creates its arrows first and returns a closure that moves and then reads each
 * one, so that creation stays out of the measured time.
 */
const COUNT = 1000;

function turning<Arrow extends Path>(
  create: () => Arrow,
  move: (arrow: Arrow, tipX: number, tipY: number) => void,
  read: (arrow: Path) => unknown,
): () => void {
  const arrows = Array.from({ length: COUNT }, create);
  let angle = 0;
  return () => {
    for (const arrow of arrows) {
      // The angle grows with each arrow and is never reset. One pass adds 1000 × 0.1 = 100
      // radians, which is no whole number of turns, so every arrow gets another tip in the next
      // pass.
      angle += 0.1;
      move(arrow, 40 * Math.cos(angle), 40 * Math.sin(angle));
      read(arrow);
    }
  };
}

const READERS: Record<string, (arrow: Path) => unknown> = {
  moved: () => {},
  'moved and measured': (arrow) => arrow.bounds,
  'moved and written for SVG': (arrow) => arrow.shape!.getSVGPath(),
};

for (const [title, read] of Object.entries(READERS)) {
  const inPlace = turning(
    () => new ArrowNode(0, 0, 40, 0),
    (arrow, x, y) => arrow.setTailAndTip(0, 0, x, y),
    read,
  );
  const anew = turning(
    () => new Path(null, { fill: 'black', stroke: 'black' }),
    (arrow, x, y) => arrow.setShape(new ArrowShape(0, 0, x, y)),
    read,
  );
  report(`${COUNT} ${title}`, race({ setTailAndTip: inPlace, 'new shapes': anew }, { warmUpRounds: 20 }));
}
