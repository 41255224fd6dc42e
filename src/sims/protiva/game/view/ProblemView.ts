// The view of every problem: on the left a dark card with what is shown, on the right a panel with the answer.
// It listens only to its problem, and is dropped with it.
import type Fennick from '#fennick/Fennick';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import type { AtomNumbers } from '#nuklo/model/NumberAtom';
import palette from '#sims/common/palette';
import type { default as PRVGameProblem, Shown } from '#sims/protiva/game/model/PRVGameProblem';
import answerControls from '#sims/protiva/game/view/answerControls';
import SchematicAtomNode from '#sims/protiva/game/view/SchematicAtomNode';
import describe from '#sims/protiva/model/describe';
import colors from '#sims/protiva/view/colors';
import ParticleCountsNode from '#sims/protiva/view/ParticleCountsNode';
import SymbolNode from '#sims/protiva/view/SymbolNode';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

const CARD = new Bounds2(-244, -212, 244, 212);
const CENTER_Y = 327;

const PRESENTATIONS: Record<Shown, (atom: AtomNumbers) => Node> = {
  counts: (atom) => spoken(new ParticleCountsNode(atom, palette.dark, { rowHeight: 56 }), atom).setScaleMagnitude(1.65),
  schematic: (atom) => spoken(new SchematicAtomNode(atom), atom).setScaleMagnitude(0.92),
  symbol: (atom) => new SymbolNode(atom).setScaleMagnitude(1.12),
};

class ProblemView {
  /** The two halves go into different layers: only the answer is locked between tries. */
  readonly problemPresentationNode: Node;
  readonly answerNode: Node;

  protected readonly controls: Node;

  constructor(problem: PRVGameProblem, { width }: Bounds2, _fennick?: Fennick) {
    const { cornerRadius } = palette;
    const { panel, border } = colors.look;
    this.problemPresentationNode = new Node({
      translation: new Vector2(width / 4, CENTER_Y),
      children: [
        new Rectangle(CARD, { fill: colors.night, stroke: border, cornerRadius }),
        PRESENTATIONS[problem.shown](problem.answerAtom).setCenter(Vector2.ZERO),
      ],
    });

    this.controls = answerControls[problem.asked](problem);
    this.answerNode = new Node({
      translation: new Vector2((3 * width) / 4, CENTER_Y),
      children: [new Rectangle(CARD, { fill: panel, stroke: border, cornerRadius }), this.controls],
    });

    for (const entry of Object.values(problem.entries)) {
      entry.lazyLink(() => problem.isTouchedProperty.set(true));
    }
  }
}

function spoken(node: Node, atom: AtomNumbers): Node {
  return node.mutate({ tagName: 'p', innerContent: describe.counts(atom) });
}

export default ProblemView;
