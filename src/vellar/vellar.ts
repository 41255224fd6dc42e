// The namespace of the scene graph. Beside the registry it holds what all its modules share: a scratch canvas, the
// SVG namespaces and the switches of the debug log.
import Namespace from '#qorv-core/Namespace';
import type Display from '#vellar/display/Display';
import type Event from '#vellar/input/Event';
import type Input from '#vellar/input/Input';
import type CanvasNode from '#vellar/nodes/CanvasNode';
import type Circle from '#vellar/nodes/Circle';
import type Image from '#vellar/nodes/Image';
import type Line from '#vellar/nodes/Line';
import type Node from '#vellar/nodes/Node';
import type Paintable from '#vellar/nodes/Paintable';
import type Path from '#vellar/nodes/Path';
import type Rectangle from '#vellar/nodes/Rectangle';
import type Text from '#vellar/nodes/Text';
import type WebGLNode from '#vellar/nodes/WebGLNode';
import type Color from '#vellar/util/Color';
import { channelsNamed, createChannelWriter, createLog, isChannel, type LogFunction } from '#vellar/util/debugLog';
import type Font from '#vellar/util/Font';
import type LinearGradient from '#vellar/util/LinearGradient';
import type Pattern from '#vellar/util/Pattern';
import type RadialGradient from '#vellar/util/RadialGradient';
import type Trail from '#vellar/util/Trail';

/**
 * The modules that others reach at call time, because importing them would close a circle or put them on every page.
 * Each is here only once the page has imported it.
 */
interface Registered {
  CanvasNode: typeof CanvasNode;
  Circle: typeof Circle;
  Color: typeof Color;
  Display: typeof Display;
  Event: typeof Event;
  Font: typeof Font;
  Image: typeof Image;
  Input: typeof Input;
  Line: typeof Line;
  LinearGradient: typeof LinearGradient;
  Node: typeof Node;
  Paintable: typeof Paintable;
  Path: typeof Path;
  Pattern: typeof Pattern;
  RadialGradient: typeof RadialGradient;
  Rectangle: typeof Rectangle;
  Text: typeof Text;
  Trail: typeof Trail;
  WebGLNode: typeof WebGLNode;
}

const writeToConsole: LogFunction = (...values) => console.log(...values);

class VellarNamespace extends Namespace {
  readonly svgns = 'http://www.w3.org/2000/svg';
  readonly xlinkns = 'http://www.w3.org/1999/xlink';

  /** Where every line of the debug log goes. */
  logFunction = writeToConsole;

  /** The lines written since `switchLogToString`. */
  logString = '';

  private _scratchContext: CanvasRenderingContext2D | null = null;

  private readonly writeLog: LogFunction = (...values) => this.logFunction(...values);

  /** For work that needs a context but shows nothing, such as making gradients and patterns. */
  get scratchContext(): CanvasRenderingContext2D {
    this._scratchContext ??= document.createElement('canvas').getContext('2d')!;
    return this._scratchContext;
  }

  get scratchCanvas(): HTMLCanvasElement {
    return this.scratchContext.canvas;
  }

  /** For a module that the caller cannot import, and that the page may not have. */
  getLoaded<Name extends keyof Registered>(name: Name): Registered[Name] {
    if (!(name in this)) {
      throw new Error(`vellar.${name} is not on this page: import its module from any module of the page`);
    }
    return vellar[name];
  }

  /** Starts a new log with only these channels and groups of channels. */
  enableLogging(names: readonly string[]): void {
    vellarLog = createLog(this.writeLog);
    for (const name of names) {
      this.enableIndividualLog(name);
    }
  }

  disableLogging(): void {
    vellarLog = null;
  }

  /** Adds a channel or a group of channels while logging is on. Any other name is ignored. */
  enableIndividualLog(name: string): void {
    if (vellarLog) {
      for (const channel of channelsNamed(name)) {
        vellarLog[channel] ??= createChannelWriter(channel, this.writeLog);
      }
    }
  }

  /** Removes one channel; the name of a group removes nothing. */
  disableIndividualLog(channel: string): void {
    if (vellarLog && isChannel(channel)) {
      delete vellarLog[channel];
    }
  }

  isLoggingPerformance(): boolean {
    return channelsNamed('perf').some((channel) => vellarLog?.[channel]);
  }

  switchLogToConsole(): void {
    this.logFunction = writeToConsole;
  }

  switchLogToString(): void {
    console.log('switching to string log');
    this.logFunction = (text) => {
      this.logString += `${text.replaceAll('%c', '')}\n`;
    };
  }
}

const vellar = new VellarNamespace('vellar') as VellarNamespace & Registered;

declare global {
  interface Qorv {
    vellar: typeof vellar;
  }
}

export default vellar;
