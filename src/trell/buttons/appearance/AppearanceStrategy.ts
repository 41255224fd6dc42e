// The base of the strategies that give a button its looks. A strategy is a table from interaction state to look. All
// its paints are made once, and its colors are properties that follow the base color: a change of state only switches
// between paints, and a change of the base color makes none.

import Cleanup from '#pulvo/Cleanup';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import trell from '#trell/trell';
import type Node from '#vellar/nodes/Node';
import Path, { type PathOptions } from '#vellar/nodes/Path';
import type Color from '#vellar/util/Color';
import PaintColorProperty from '#vellar/util/PaintColorProperty';
import type { PaintValue } from '#vellar/util/PaintDef';

/** Holds a `ButtonInteractionState`, or any other state that the button's strategies know. */
export type StateProperty = ReadOnlyProperty<string>;

/** What a look leaves out stays as the last state left it. */
export type Look = Pick<PathOptions, 'fill' | 'stroke' | 'lineWidth' | 'opacity'>;

/** A strategy is handed all options of its button. These are the ones that every button has. */
export interface AppearanceOptions {
  disabledBaseColor: PaintValue;
  lineWidth?: number;
  /** The outline while enabled: by default a darker base color. With null there is none in any state. */
  stroke?: PaintValue;
}

/** Paints a button's background, and may give it unpickable children. */
export type ButtonAppearanceStrategy = new (
  background: Path,
  stateProperty: StateProperty,
  baseColorProperty: ReadOnlyProperty<Color>,
  options: AppearanceOptions,
) => { dispose(): void };

/** Adjusts a button's content, if it has any. */
export type ContentAppearanceStrategy = new (
  content: Node | null,
  stateProperty: StateProperty,
  options: AppearanceOptions,
) => { dispose(): void };

const OUTLINE_LUMINANCE = -0.4;

abstract class AppearanceStrategy {
  /** Followed by the state, the error for a state that has no look. */
  protected static readonly unknownStateText: string = 'unsupported interactionState: ';

  private readonly cleanup = new Cleanup();
  private readonly stateProperty: StateProperty;

  constructor(stateProperty: StateProperty) {
    this.stateProperty = stateProperty;
  }

  dispose(): void {
    this.cleanup.dispose();
  }

  /** Keeps the node in the look of the current state. `otherwise` serves the states that the table lacks. */
  protected show<State extends string>(node: Node, looks: Record<State, Look>, otherwise?: Look): void {
    if (node instanceof Path) {
      const paints = Object.values<Look>(looks).flatMap(({ fill = null, stroke = null }) => [fill, stroke]);
      node.cachedPaints = [...new Set(paints)];
    }
    this.cleanup.link(this.stateProperty, () => {
      const state = this.stateProperty.value;
      const look = looks[state as State] ?? otherwise;
      if (!look) {
        throw new Error((this.constructor as typeof AppearanceStrategy).unknownStateText + state);
      }
      node.mutate(look);
    });
  }

  /** The paint's color, made brighter (up to 1, white) or darker (down to -1, black). */
  protected shade(paint: PaintValue, luminanceFactor: number): PaintColorProperty {
    return this.cleanup.own(new PaintColorProperty(paint, { luminanceFactor }));
  }

  /** A gradient that fades to this stays clear of the gray that lies on the way to transparent black. */
  protected clear(color: ReadOnlyProperty<Color>): ReadOnlyProperty<Color> {
    return this.cleanup.own(new DerivedProperty([color], (opaque) => opaque.withAlpha(0)));
  }

  protected outlines(base: PaintValue, { stroke, disabledBaseColor }: AppearanceOptions) {
    return {
      stroke: stroke === undefined ? this.shade(base, OUTLINE_LUMINANCE) : stroke,
      disabledStroke: stroke === null ? null : this.shade(disabledBaseColor, OUTLINE_LUMINANCE),
    };
  }
}

trell.register('AppearanceStrategy', AppearanceStrategy);
export default AppearanceStrategy;
