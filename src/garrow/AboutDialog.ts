// Tells which simulation this is, whether it is up to date, who publishes it and who made it. It never scrolls: long
// credits shrink the whole dialog.
import versionPattern from 'string!GARROW/versionPattern';
import type { BrandRecord } from '#brand/Brand';
import Fennick from '#fennick/Fennick';
import CreditsNode, { type Credits } from '#garrow/CreditsNode';
import createLink from '#garrow/createLink';
import followUpdateState, { type UpdateViews } from '#garrow/followUpdateState';
import garrow from '#garrow/garrow';
import packageJSON from '#garrow/packageJSON';
import UpdateCheck from '#garrow/UpdateCheck';
import UpdateNodes from '#garrow/UpdateNodes';
import StringUtils from '#qorvcommon/StringUtils';
import Dialog from '#trell/Dialog';
import Node from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import VStrut from '#vellar/nodes/VStrut';
import QorvFont from '#vellar-qorv/QorvFont';

const MAX_WIDTH = 550;
// The least room above the navigation bar, less a margin at either end.
const MAX_HEIGHT = 464 - 2 * 12;
/**
 * The strut is a child of the column like any line, so the column's spacing of 5 is added on both
 * sides of it: sections lie 5 + 15 + 5 = 25 apart.
 */
const SECTION_GAP = 15;

/**
 * For any other brand the credits are left out, even if the simulation supplies them.
 */
const BRANDS_WITH_CREDITS = ['qorv', 'qorv-io'];

class AboutDialog extends Dialog {
  /** Each only if it is shown. */
  readonly creditsNode?: CreditsNode;
  readonly additionalLicenseStatement?: RichText;

  /**
   * All content is built in local variables first, because `super` needs the finished column and
   * no field can be set before it returns.
   */
  constructor(
    name: string,
    version: string,
    credits: Credits | null | undefined,
    brand: BrandRecord,
    locale: string,
    focusOnCloseNode: Node | null,
    fennick: Fennick = Fennick.required,
  ) {
    const { buildTimestamp } = qorv.brolt;
    const title = new Text(name, lineOptions(name, 28, 'h1'));
    // Null leaves out both the row of update messages and the call that follows the update state
    // at the end.
    const updateViews = UpdateCheck.areUpdatesChecked ? createUpdateViews() : null;
    const head = [
      title,
      createParagraph(StringUtils.format(versionPattern, version), 20),
      ...(buildTimestamp ? [createParagraph(buildTimestamp, 13)] : []),
      ...(updateViews ? [new Node({ children: Object.values(updateViews), maxWidth: MAX_WIDTH })] : []),
    ];
    const statement = createStatement(brand);
    const creditsNode =
      credits && BRANDS_WITH_CREDITS.includes(brand.id) ? new CreditsNode(credits, { maxWidth: MAX_WIDTH }) : undefined;
    const sections = [
      [...createBrandLines(brand), ...(statement ? [statement] : [])],
      creditsNode ? [creditsNode] : [],
      brand.getLinks(packageJSON.name, locale).map((link) => createLink(link, { maxWidth: MAX_WIDTH })),
    ];
    // An empty section is dropped together with its strut, so that no double gap remains.
    const children = [
      ...head,
      ...sections.flatMap((lines) => (lines.length > 0 ? [new VStrut(SECTION_GAP), ...lines] : [])),
    ];

    super(new VBox({ children, align: 'left', spacing: 5, tagName: 'div' }), {
      xSpacing: 20,
      topMargin: 20,
      bottomMargin: 20,
      leftMargin: 20,
      maxHeight: MAX_HEIGHT,
      // Centres on the screen bounds, not on those of the simulation. The centre is divided by the
      // scale to express it in the dialog's scaled coordinates: a screen centre of (500, 300) at
      // scale 2 gives (250, 150).
      layoutStrategy: (dialog, _simBounds, screenBounds, scale) => {
        dialog.center = screenBounds.center.timesScalar(1 / scale);
      },
      focusOnCloseNode,
      fennick,
    });
    this.creditsNode = creditsNode;
    this.additionalLicenseStatement = statement;
    // Hands over each direct child of the column, struts included. The update messages are covered
    // through the node that holds them, not one by one.
    for (const child of children) {
      this.cleanup.own(child);
    }
    this.labelBy(title);
    if (updateViews) {
      followUpdateState(this, updateViews);
    }
  }
}

/**
 * All four messages share one corner, so they overlap and take the room of a single line instead
 * of four.
 */
function createUpdateViews(): UpdateViews {
  const corner = { left: 0, top: 0 };
  return {
    checking: UpdateNodes.createCheckingNode(corner),
    'up-to-date': UpdateNodes.createUpToDateNode(corner),
    'out-of-date': UpdateNodes.createOutOfDateAboutNode(corner),
    offline: UpdateNodes.createOfflineNode(corner),
  };
}

function createBrandLines({ name, copyright }: BrandRecord): Node[] {
  const lines: Node[] = [];
  if (name) {
    lines.push(new RichText(name, { ...lineOptions(name, 16, 'h2'), supScale: 0.5, supYOffset: 2 }));
  }
  if (copyright) {
    // The year is the part of the build timestamp before its first hyphen, so a built copy keeps
    // its year whenever it is opened. The reader's clock is used only if there is no timestamp or
    // that part is empty.
    const year = qorv.brolt.buildTimestamp?.split('-')[0] || new Date().getFullYear();
    lines.push(createParagraph(StringUtils.fillIn(copyright, { year }), 12));
  }
  return lines;
}

/**
 * A missing or empty text gives undefined, which the constructor uses to add no line and to leave
 * the field unset.
 */
function createStatement({ additionalLicenseStatement: text }: BrandRecord): RichText | undefined {
  return text ? new RichText(text, { ...lineOptions(text, 10, 'p'), fill: 'gray' }) : undefined;
}

function createParagraph(text: string, fontSize: number): Text {
  return new Text(text, lineOptions(text, fontSize, 'p'));
}

/**
 * The same text is drawn and given to the page element as its content, so the two cannot differ.
 * The width limit applies to each line by itself: one long name does not affect the size of the
 * others.
 */
function lineOptions(text: string, fontSize: number, tagName: string) {
  return { font: new QorvFont(fontSize), maxWidth: MAX_WIDTH, tagName, innerContent: text };
}

garrow.register('AboutDialog', AboutDialog);
export default AboutDialog;
