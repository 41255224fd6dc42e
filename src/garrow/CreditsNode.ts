// Who made the simulation: a heading, a line for each role, and sections for translators and thanks.
import contributors from 'string!GARROW/credits.contributors';
import graphicArts from 'string!GARROW/credits.graphicArts';
import leadDesign from 'string!GARROW/credits.leadDesign';
import qualityAssurance from 'string!GARROW/credits.qualityAssurance';
import softwareDevelopment from 'string!GARROW/credits.softwareDevelopment';
import soundDesign from 'string!GARROW/credits.soundDesign';
import team from 'string!GARROW/credits.team';
import thanks from 'string!GARROW/credits.thanks';
import titleString from 'string!GARROW/credits.title';
import translation from 'string!GARROW/credits.translation';
import garrow from '#garrow/garrow';
import { LTR, POP } from '#qorvcommon/embeddingMarks';
import StringUtils from '#qorvcommon/StringUtils';
import type { LayoutBoxOptions } from '#vellar/nodes/LayoutBox';
import type Node from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import VStrut from '#vellar/nodes/VStrut';
import QorvFont from '#vellar-qorv/QorvFont';

// Both in the order in which they are shown.
const ROLE_PATTERNS = {
  leadDesign,
  softwareDevelopment,
  team,
  contributors,
  qualityAssurance,
  graphicArts,
  soundDesign,
};
const SECTION_HEADINGS = { translation, thanks };

/** Rich texts. One that is absent or empty is left out. */
export type Credits = Partial<Record<keyof typeof ROLE_PATTERNS | keyof typeof SECTION_HEADINGS, string>>;

const HEADING_FONT = new QorvFont({ size: 14, weight: 'bold' });
const LINE_FONT = new QorvFont(12);

class CreditsNode extends VBox {
  /** Lines wrap at the `maxWidth`. */
  constructor(credits: Credits, { maxWidth = 550, ...options }: LayoutBoxOptions = {}) {
    const heading = (text: string) => new Text(text, { font: HEADING_FONT, tagName: 'h2', innerContent: text });
    const line = (text: string) =>
      new RichText(text, { font: LINE_FONT, lineWrap: maxWidth, tagName: 'p', innerContent: text });

    const children: Node[] = [heading(titleString)];
    for (const [pattern, names] of givenIn(credits, ROLE_PATTERNS)) {
      // A list of names keeps its order in a language that is read leftwards.
      children.push(line(StringUtils.format(pattern, LTR + names + POP)));
    }
    for (const [title, text] of givenIn(credits, SECTION_HEADINGS)) {
      children.push(new VStrut(10), heading(title), line(text));
    }
    super({ align: 'left', spacing: 1, maxWidth, ...options, children });
  }

  override dispose(): void {
    for (const child of this.getChildren()) {
      child.dispose();
    }
    super.dispose();
  }
}

/** The table's text and the credit, for each key of the table that has a credit. */
function givenIn(credits: Credits, table: Credits): [text: string, credit: string][] {
  return Object.entries(table).flatMap(([key, text]): [string, string][] => {
    const credit = credits[key as keyof Credits];
    return credit ? [[text, credit]] : [];
  });
}

garrow.register('CreditsNode', CreditsNode);
export default CreditsNode;
