// The attributes of a rich text that decide how its markup looks, with their defaults.
import type Event from '#vellar/input/Event';
import type { TextBoundsMethod } from '#vellar/nodes/Text';
import Font from '#vellar/util/Font';
import type { PaintValue } from '#vellar/util/PaintDef';

/** An address to open, or a function to call. The function is given the event of a pointer, and none by the keyboard. */
export type LinkTarget = string | ((event?: Event) => void);

export interface RichTextSettings {
  boundsMethod: TextBoundsMethod;
  font: Font;
  fill: PaintValue;
  stroke: PaintValue;

  subScale: number;
  /** Extra room before a subscript, in its own scaled units. */
  subXSpacing: number;
  /** How far the middle of a subscript lies below the baseline. */
  subYOffset: number;

  supScale: number;
  supXSpacing: number;
  supYOffset: number;
  /** Where the middle of a superscript lies, from 0 at the baseline to 1 at the top of the font. */
  capHeightScale: number;

  underlineLineWidth: number;
  /** How far below the baseline the line lies, as a share of the text's height above it. */
  underlineHeightScale: number;
  strikethroughLineWidth: number;
  /** How far above the baseline the line lies, as the same share. */
  strikethroughHeightScale: number;

  /** Null: a link keeps the fill around it. */
  linkFill: PaintValue;
  /** Whether a press that opens an address is marked as handled. */
  linkEventsHandled: boolean;
  /** The targets of `<a href="{{name}}">` by name. True: every `href` is an address itself. */
  links: Readonly<Record<string, LinkTarget>> | true;

  align: 'left' | 'center' | 'right';
  /** The gap between the bottom of one line and the top of the next. */
  leading: number;
  /** The largest width of a line, before any scaling of the node. Null: only `br` ends a line. */
  lineWrap: number | null;
}

const DEFAULT_FONT = new Font({ size: 20 });

/** In the order in which `mutate` applies them. */
export function defaultSettings(): RichTextSettings {
  return {
    boundsMethod: 'hybrid',
    font: DEFAULT_FONT,
    fill: '#000000',
    stroke: null,
    subScale: 0.75,
    subXSpacing: 0,
    subYOffset: 0,
    supScale: 0.75,
    supXSpacing: 0,
    supYOffset: 0,
    capHeightScale: 0.75,
    underlineLineWidth: 1,
    underlineHeightScale: 0.15,
    strikethroughLineWidth: 1,
    strikethroughHeightScale: 0.3,
    linkFill: 'rgb(27,0,241)',
    linkEventsHandled: false,
    links: {},
    align: 'left',
    leading: 0,
    lineWrap: null,
  };
}
