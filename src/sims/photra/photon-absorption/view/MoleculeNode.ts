// A molecule as balls and sticks, one unit to the picometer. It follows the molecule for as long as that lives. The
// letters of its atoms are a node of their own, so that a photon can pass between the two.
import type Vector2 from '#mox/Vector2';
import createGlow from '#sims/common/createGlow';
import palette from '#sims/common/palette';
import type Atom from '#sims/photra/photon-absorption/model/Atom';
import type AtomicBond from '#sims/photra/photon-absorption/model/AtomicBond';
import type Molecule from '#sims/photra/photon-absorption/model/Molecule';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';
import ShadedSphereNode from '#vellar-qorv/ShadedSphereNode';

/**
 * By element symbol, with radii in picometers. These are the four elements that moleculeKinds
 * uses; a new one needs an entry here, or createBall and createLetter fail on undefined.
 */
const BALLS: Record<string, { radius: number; shades: [light: string, main: string, dark: string]; ink: string }> = {
  H: { radius: 26, shades: ['#ffffff', '#e3e8f5', '#6f7ba6'], ink: palette.light.text },
  C: { radius: 38, shades: ['#c3cadb', '#656e86', '#232838'], ink: 'white' },
  N: { radius: 37, shades: ['#a9d1ff', '#2c6ee0', '#122f7a'], ink: 'white' },
  O: { radius: 36, shades: ['#ffb0a3', '#dd333c', '#72122a'], ink: 'white' },
};

const LETTER_FONT = new QorvFont({ size: 30, weight: 'bold' });
const STICK_WIDTH = 9;
/**
 * From middle to middle, which leaves a gap of 6 between sticks 9 wide.
 */
const STICK_SPACING = 15;

// Blue like the light that causes it, but deeper, so that a passing photon stands out.
const GLOW_COLOR = '#3f6bff';

class MoleculeNode extends Node {
  constructor(molecule: Molecule) {
    super();
    // Sticks come first, so that the balls cover their ends, which run to the atoms' centers.
    const body = [...molecule.atomicBonds.flatMap(createSticks), ...molecule.atoms.map(createBall)];
    const glow = createGlow(200, GLOW_COLOR, 0.9);
    molecule.centerOfGravityProperty.link((center) => place(glow, center));
    // The whole list of children is set anew each time, with the glow first so that it lies behind
    // the body.
    molecule.highElectronicEnergyStateProperty.link((isExcited) =>
      this.setChildren(isExcited ? [glow, ...body] : body),
    );
  }

  static createLetters({ atoms }: Molecule): Node {
    return new Node({ children: atoms.map(createLetter) });
  }
}

function createLetter({ element: { symbol }, positionProperty }: Atom): Node {
  const text = new Text(symbol, { font: LETTER_FONT, fill: BALLS[symbol].ink, centerX: 0, centerY: 0 });
  // The text is centered on the origin of a wrapper, and the wrapper is what moves. Moving the
  // text itself would overwrite the translation that centers it.
  const letter = new Node({ children: [text] });
  positionProperty.link((position) => place(letter, position));
  return letter;
}

function createBall({ element, positionProperty }: Atom): Node {
  const { radius, shades } = BALLS[element.symbol];
  const [highlightColor, mainColor, shadowColor] = shades;
  // The sphere takes a diameter, hence twice the radius.
  const ball = new ShadedSphereNode(2 * radius, {
    highlightColor,
    mainColor,
    shadowColor,
    highlightDiameter: 0.7 * radius,
  });
  positionProperty.link((position) => place(ball, position));
  return ball;
}

function createSticks({ atom1, atom2, bondCount }: AtomicBond): Node[] {
  return Array.from({ length: bondCount }, (_, index) => {
    const stick = new Line(0, 0, 0, 0, { stroke: '#c5cee6', lineWidth: STICK_WIDTH });
    const update = () => {
      const from = atom1.positionProperty.value;
      const to = atom2.positionProperty.value;
      // A unit vector at right angles to the bond. It has no direction if both atoms are at one
      // point, so they must stay apart.
      const across = to.minus(from).perpendicular().normalize();
      // Spreads the sticks evenly about the line between the atoms: one bond gives 0, two give
      // -7.5 and 7.5, three give -15, 0 and 15.
      const { x, y } = across.multiplyScalar((index - (bondCount - 1) / 2) * STICK_SPACING);
      // The ends are set directly and not through place, so y has to be turned over here as well.
      stick.setLine(from.x + x, -from.y - y, to.x + x, -to.y - y);
    };
    // This link draws the stick for the first time. The second can be lazy, since update reads
    // both atoms anyway.
    atom1.positionProperty.link(update);
    atom2.positionProperty.lazyLink(update);
    return stick;
  });
}

/**
 * In the model y points up, in the view down. Positions of atoms and glow go through here so that
 * they are turned over alike.
 */
function place(node: Node, { x, y }: Vector2): void {
  node.setTranslation(x, -y);
}

export default MoleculeNode;
