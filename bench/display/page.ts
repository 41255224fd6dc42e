// The page's side of the display benchmark: moves boxes in each contender of one renderer, in turns, and times it.
import seededRandom from '#tests/support/seededRandom';
import { median } from '../race.ts';
import { BOX_SIZE, CONTENDERS, type Contender, HEIGHT, WIDTH } from './contenders.ts';

const TURNS = 5;

// The page's clock steps by 0.1 ms, which is more than a small change takes. So a frame holds several rounds of
// moving and drawing, and a turn takes the mean of as many frames as fit into its time.
const ROUNDS_PER_FRAME = 10;
const TURN_MILLISECONDS = 250;

export type Times = Record<string, number>;

interface Entry {
  name: string;
  container: HTMLElement;
  contender: Contender;
}

const random = seededRandom(1);
const nextFrame = () => new Promise(requestAnimationFrame);
const entries: Entry[] = [];
let boxCount = 0;

export async function setUp(renderer: keyof typeof CONTENDERS, count: number): Promise<void> {
  boxCount = count;
  for (const [name, create] of Object.entries(CONTENDERS[renderer])) {
    const container = document.body.appendChild(document.createElement('div'));
    const contender = await create(container, count);
    runRound(contender, count);
    container.hidden = true;
    entries.push({ name, container, contender });
  }
}

/** Milliseconds of script for one round, and from frame to frame with one round in each. */
export async function measure(movingCount: number): Promise<{ script: Times; frame: Times }> {
  const turns = entries.map(() => ({ script: [] as number[], frame: [] as number[] }));
  // The first turn warms up.
  for (let turn = 0; turn <= TURNS; turn++) {
    for (const [index, { container, contender }] of entries.entries()) {
      container.hidden = false;
      await nextFrame();
      turns[index].script.push((await runFrames(contender, movingCount, ROUNDS_PER_FRAME)).script);
      turns[index].frame.push((await runFrames(contender, movingCount, 1)).frame);
      container.hidden = true;
    }
  }
  const medians = (kind: 'script' | 'frame') =>
    Object.fromEntries(entries.map(({ name }, index) => [name, median(turns[index][kind].slice(1))]));
  return { script: medians('script'), frame: medians('frame') };
}

async function runFrames(contender: Contender, movingCount: number, rounds: number) {
  await nextFrame();
  const start = performance.now();
  let script = 0;
  let frames = 0;
  while (frames < 2 || performance.now() - start < TURN_MILLISECONDS) {
    const frameStart = performance.now();
    for (let round = 0; round < rounds; round++) {
      runRound(contender, movingCount);
    }
    script += performance.now() - frameStart;
    frames++;
    await nextFrame();
  }
  return { script: script / frames / rounds, frame: (performance.now() - start) / frames };
}

/** The moving boxes are spread evenly over the groups. */
function runRound(contender: Contender, movingCount: number): void {
  for (let index = 0; index < boxCount; index += boxCount / movingCount) {
    contender.move(index, random.number(0, WIDTH - BOX_SIZE), random.number(0, HEIGHT - BOX_SIZE));
  }
  contender.draw();
}
