// The atom over its buckets, and on the right three ways to say what it is: counts, periodic table and symbol.
import addProtonString from 'string!PROTIVA/addProton';
import summaryString from 'string!PROTIVA/atom.summary';
import chargeString from 'string!PROTIVA/caption.charge';
import massNumberString from 'string!PROTIVA/caption.massNumber';
import protonsString from 'string!PROTIVA/caption.protons';
import tableString from 'string!PROTIVA/periodicTable';
import type Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import type { AtomNumbers } from '#nuklo/model/NumberAtom';
import palette from '#sims/common/palette';
import SimPanel from '#sims/common/SimPanel';
import SimScreenView from '#sims/common/SimScreenView';
import type AtomModel from '#sims/protiva/atom/model/AtomModel';
import AtomBuilderNode from '#sims/protiva/atom/view/AtomBuilderNode';
import colors from '#sims/protiva/view/colors';
import ParticleCountsNode from '#sims/protiva/view/ParticleCountsNode';
import ParticleNode from '#sims/protiva/view/ParticleNode';
import PeriodicTableNode from '#sims/protiva/view/PeriodicTableNode';
import SymbolNode, { type SymbolNumber } from '#sims/protiva/view/SymbolNode';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import RichText from '#vellar/nodes/RichText';
import Text from '#vellar/nodes/Text';

/**
 * The builder's origin in the play area. The drag bounds are shifted by the same vector, so moving
 * the atom here moves both together.
 */
const ATOM_CENTER = new Vector2(328, 228);
const PANEL_WIDTH = 358;
const SYMBOL_SCALE = 0.7;

// From the edge of the room for dragging to a particle's center.
const DRAG_MARGIN = 20;

const { look } = colors;

class AtomScreenView extends SimScreenView {
  constructor(model: AtomModel) {
    super(model, { summary: summaryString });
    const { atom } = model;
    // The order matters. The panels' column is cut off first, then the margin comes off all four
    // sides, so it also separates the particles from the panels. The shift comes last and turns
    // the result into the builder's own coordinates: a left edge at 0 becomes 20, then 20 − 328 =
    // −308.
    const dragBounds = this.layoutBounds
      .withMaxX(this.layoutBounds.maxX - PANEL_WIDTH - palette.margin)
      .eroded(DRAG_MARGIN)
      .shifted(-ATOM_CENTER.x, -ATOM_CENTER.y);
    this.playArea.addChild(new AtomBuilderNode(model, dragBounds).setTranslation(ATOM_CENTER));

    const table = new PeriodicTableNode(atom.protonCountProperty);
    // As a child of the table, the title is measured and moved with it by the panel. The table's
    // centerX is in its parent's coordinates, so it fits a child only while the table itself has
    // not been moved or scaled.
    table.addChild(
      new Text(tableString, {
        font: palette.largeFont,
        fill: look.text,
        maxWidth: 230,
        centerX: table.centerX,
        centerY: 0,
      }),
    );
    const contents = [new ParticleCountsNode(atom, look, { width: 300 }), table, createCaptionedSymbol(atom)];
    // Without "as const" the type of align would widen to string and no longer fit an option that
    // takes only certain words.
    const panelOptions = { look, minWidth: PANEL_WIDTH, align: 'center', yMargin: 12, xMargin: 6 } as const;
    this.addPanels('rightTop', ...contents.map((content) => new SimPanel(content, panelOptions)));
  }
}

function createCaption(words: string): Node {
  return new RichText(words, { font: palette.font, fill: look.mutedText, align: 'right' });
}

function createCaptionedSymbol(atom: AtomNumbers): Node {
  // Scaled before anything is measured: the bounds and the right edge read below then include the
  // 0.7, and the blank card can be drawn at full scale to the same size.
  const symbol = new SymbolNode(atom).setScaleMagnitude(SYMBOL_SCALE);
  const blank = createBlankSymbol(symbol.bounds);
  // The two cards take turns, and one of them shows at any count. Without a proton there is no
  // element to write, so neutrons or electrons alone still leave the blank one up.
  atom.protonCountProperty.link((count) => {
    symbol.visible = count > 0;
    blank.visible = count === 0;
  });
  // Captions on the left end at −x and the one on the right starts at x. The gap of 8 is the same
  // on both sides only because the symbol is centered on the origin.
  const x = symbol.right + 8;
  // The places are in the symbol's unscaled coordinates, while the captions stand outside it. A
  // place at y = 50 is therefore drawn at 50 × 0.7 = 35.
  const yOf = (name: SymbolNumber) => SymbolNode.PLACES[name].y * SYMBOL_SCALE;
  return new Node({
    children: [
      symbol,
      blank,
      createCaption(massNumberString).setRightCenter(new Vector2(-x, yOf('massNumber'))),
      createCaption(protonsString).setRightCenter(new Vector2(-x, yOf('protonCount'))),
      createCaption(chargeString).setLeftCenter(new Vector2(x, yOf('charge'))),
    ],
  });
}

/** Shows where the symbol and its numbers will stand, and what brings them. */
function createBlankSymbol(card: Bounds2): Node {
  const outline = { stroke: colors.shell, lineWidth: 1.5, lineDash: [5, 5] };
  // Only the centers are scaled. The size of 44 by 34 is already as seen, because the blank card
  // itself has no scale.
  const slots = Object.values(SymbolNode.PLACES).map(
    (place) => new Rectangle(0, 0, 44, 34, { ...outline, cornerRadius: 8, center: place.timesScalar(SYMBOL_SCALE) }),
  );
  // Half of the card's outline of width 2 falls outside its rectangle. Eroding by 1 makes room for
  // it, so the blank covers the same area as the symbol and nothing jumps when they swap.
  return new Node({
    children: [
      new Rectangle(card.eroded(1), { fill: colors.night, stroke: look.track, lineWidth: 2, cornerRadius: 13 }),
      ...slots,
      new ParticleNode('proton', { scale: 1.5, y: -16 }),
      new Text(addProtonString, {
        font: palette.boldFont,
        fill: look.text,
        maxWidth: card.width - 16,
        centerX: 0,
        y: 27,
      }),
    ],
  });
}

export default AtomScreenView;
