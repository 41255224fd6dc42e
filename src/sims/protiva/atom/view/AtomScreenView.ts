// The atom over its buckets, and on the right three ways to say what it is: counts, periodic table and symbol.
import summaryString from 'string!PROTIVA/atom.summary';
import chargeString from 'string!PROTIVA/caption.charge';
import massNumberString from 'string!PROTIVA/caption.massNumber';
import protonsString from 'string!PROTIVA/caption.protons';
import tableString from 'string!PROTIVA/periodicTable';
import Vector2 from '#mox/Vector2';
import type { AtomNumbers } from '#nuklo/model/NumberAtom';
import palette from '#sims/common/palette';
import SimPanel from '#sims/common/SimPanel';
import SimScreenView from '#sims/common/SimScreenView';
import type AtomModel from '#sims/protiva/atom/model/AtomModel';
import AtomBuilderNode from '#sims/protiva/atom/view/AtomBuilderNode';
import ParticleCountsNode from '#sims/protiva/view/ParticleCountsNode';
import PeriodicTableNode from '#sims/protiva/view/PeriodicTableNode';
import SymbolNode, { type SymbolNumber } from '#sims/protiva/view/SymbolNode';
import Node from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';

const ATOM_CENTER = new Vector2(328, 228);
const PANEL_WIDTH = 358;
const SYMBOL_SCALE = 0.7;
const BLANK_OPACITY = 0.12;

// From the edge of the room for dragging to a particle's centre.
const DRAG_MARGIN = 20;

const look = palette.dark;

class AtomScreenView extends SimScreenView {
  constructor(model: AtomModel) {
    super(model, { summary: summaryString });
    const { atom } = model;
    const dragBounds = this.layoutBounds
      .withMaxX(this.layoutBounds.maxX - PANEL_WIDTH - palette.margin)
      .eroded(DRAG_MARGIN)
      .shifted(-ATOM_CENTER.x, -ATOM_CENTER.y);
    this.playArea.addChild(new AtomBuilderNode(model, dragBounds).setTranslation(ATOM_CENTER));

    const table = new PeriodicTableNode(atom.protonCountProperty, look);
    table.addChild(createCaption(tableString).setCenter(new Vector2(table.centerX, 0)));
    const contents = [new ParticleCountsNode(atom, look, { width: 300 }), table, createCaptionedSymbol(atom)];
    const panelOptions = { look, minWidth: PANEL_WIDTH, align: 'center', yMargin: 12, xMargin: 6 } as const;
    this.addPanels('rightTop', ...contents.map((content) => new SimPanel(content, panelOptions)));
  }
}

function createCaption(words: string): Node {
  return new RichText(words, { font: palette.font, fill: look.mutedText, align: 'right' });
}

function createCaptionedSymbol(atom: AtomNumbers): Node {
  const symbol = new SymbolNode(atom).setScaleMagnitude(SYMBOL_SCALE);
  atom.protonCountProperty.link((count) => symbol.setOpacity(count > 0 ? 1 : BLANK_OPACITY));
  const x = symbol.right + 8;
  const yOf = (name: SymbolNumber) => SymbolNode.PLACES[name].y * SYMBOL_SCALE;
  return new Node({
    children: [
      symbol,
      createCaption(massNumberString).setRightCenter(new Vector2(-x, yOf('massNumber'))),
      createCaption(protonsString).setRightCenter(new Vector2(-x, yOf('protonCount'))),
      createCaption(chargeString).setLeftCenter(new Vector2(x, yOf('charge'))),
    ],
  });
}

export default AtomScreenView;
