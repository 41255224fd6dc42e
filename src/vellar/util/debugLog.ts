// The debug log of the scene graph: named channels that share one indentation. While a channel is off its member
// is absent, so `vellarLog?.Stitch?.(message)` does not even build the message.
//
// Most tell what the module of their name does, `Stitch` how a layer is cut into blocks, and `EventDispatch` who is
// sent which event. Those to which no module writes are free for the next search.

const GRAY = 'color: #888;';
const INDENT_STYLE = 'color: #ddd;';
const INDENT_UNIT = '| ';

/** A channel is shown under its key and without a style, unless its row says otherwise. */
const CHANNELS = {
  dirty: { style: GRAY },
  bounds: { style: GRAY },
  hitTest: { style: GRAY },
  hitTestInternal: { style: GRAY },
  PerfCritical: { name: 'Perf', style: 'color: #f00;' },
  PerfMajor: { name: 'Perf', style: 'color: #aa0;' },
  PerfMinor: { name: 'Perf', style: 'color: #088;' },
  PerfVerbose: { name: 'Perf', style: GRAY },
  Cursor: {},
  Stitch: {},
  StitchDrawables: { name: 'Stitch' },
  GreedyStitcher: { name: 'Greedy', style: 'color: #088;' },
  GreedyVerbose: { name: 'Greedy', style: GRAY },
  RelativeTransform: { style: 'color: #606;' },
  BackboneDrawable: { name: 'Backbone', style: 'color: #a00;' },
  CanvasBlock: { name: 'Canvas' },
  WebGLBlock: { name: 'WebGL' },
  Display: {},
  DOMBlock: { name: 'DOM' },
  Drawable: { name: '' },
  FittedBlock: {},
  Instance: {},
  InstanceTree: {},
  ChangeInterval: { style: 'color: #0a0;' },
  SVGBlock: { name: 'SVG' },
  SVGGroup: {},
  ImageSVGDrawable: {},
  Paints: {},
  AlignBox: {},
  AlignGroup: {},
  RichText: {},
  Accessibility: {},
  AccessibleInstance: {},
  AccessibilityTree: {},
  AccessibleDisplaysInfo: {},
  KeyboardFuzzer: {},
  InputListener: {},
  InputEvent: {},
  OnInput: {},
  Pointer: {},
  Input: {},
  EventDispatch: {},
};

type Channel = keyof typeof CHANNELS;

const GROUPS = new Map<string, Channel[]>([
  ['stitch', ['Stitch', 'StitchDrawables', 'GreedyStitcher', 'GreedyVerbose']],
  ['perf', ['PerfCritical', 'PerfMajor', 'PerfMinor', 'PerfVerbose']],
  ['input', ['InputListener', 'InputEvent', 'OnInput', 'Pointer', 'Input', 'EventDispatch']],
  ['a11y', ['Accessibility', 'AccessibleInstance', 'AccessibilityTree', 'AccessibleDisplaysInfo']],
]);

/** Takes a text in which each "%c" marks where the next of the styles begins. */
export type LogFunction = (text: string, ...styles: string[]) => void;

type ChannelWriter = (message: string, style?: string) => void;

export interface DebugLog extends Partial<Record<Channel, ChannelWriter>> {
  /** Writes the message as it stands, without indentation or channel name. */
  (message: string): void;
  push(): void;
  pop(): void;
  getDepth(): number;
}

declare global {
  /** Null while logging is off. */
  var vellarLog: DebugLog | null;
  var vellarAccessibilityLog: LogFunction | null;
}
globalThis.vellarLog = null;
globalThis.vellarAccessibilityLog = null;

let depth = 0;

/** A log without channels, at the depth that the log before it had reached. */
export function createLog(write: LogFunction): DebugLog {
  return Object.assign((message: string) => write(message), {
    push() {
      depth++;
    },
    pop() {
      depth = Math.max(0, depth - 1);
    },
    getDepth: () => depth,
  });
}

/** Names come from the page address, so only a row of the table counts, not what every object inherits. */
export function isChannel(name: string): name is Channel {
  return Object.hasOwn(CHANNELS, name);
}

/** The channels of a group, the one channel of that key, or none. */
export function channelsNamed(name: string): Channel[] {
  return GROUPS.get(name) ?? (isChannel(name) ? [name] : []);
}

export function createChannelWriter(channel: Channel, write: LogFunction): ChannelWriter {
  const { name = channel, style: channelStyle = '' }: { name?: string; style?: string } = CHANNELS[channel];
  const prefix = name && `[${name}] `;
  return (message, style) =>
    write(`%c${INDENT_UNIT.repeat(depth)}%c${prefix}${message}`, INDENT_STYLE, style || channelStyle);
}
