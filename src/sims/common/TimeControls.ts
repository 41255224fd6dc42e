// Play or pause, step, and the choice of speed: `new TimeControls(model.clock)`.

import speedString from 'string!COMMON/speed';
import normalString from 'string!COMMON/speed.normal';
import slowString from 'string!COMMON/speed.slow';
import stepDescriptionString from 'string!COMMON/step.description';
import type Property from '#pulvo/Property';
import ChoiceControl from '#sims/common/ChoiceControl';
import palette, { type Look } from '#sims/common/palette';
import roundButtonLook from '#sims/common/roundButtonLook';
import HBox from '#vellar/nodes/HBox';
import LayoutBox, { type LayoutBoxOptions } from '#vellar/nodes/LayoutBox';
import Text from '#vellar/nodes/Text';
import PlayPauseButton from '#vellar-qorv/buttons/PlayPauseButton';
import StepButton from '#vellar-qorv/buttons/StepButton';

/** A `Clock`, or what a model has in its place. */
export interface TimeModel {
  readonly isPlayingProperty: Property<boolean>;
  /** Without it there is no choice. */
  readonly paceProperty?: Property<number>;
  stepOnce(): void;
}

/**
 * `value` is what the choice works with on `paceProperty`, and `label` is the word drawn for it.
 */
export interface Speed {
  value: number;
  label: string;
}

/** With `orientation` "vertical" the speeds stand under the buttons. */
export interface TimeControlsOptions extends Omit<LayoutBoxOptions, 'children'> {
  /** By default normal, and slow, which is a quarter. The list may be empty. */
  speeds?: readonly Speed[];
  look?: Look;
}

const DEFAULT_SPEEDS = [
  { value: 1, label: normalString },
  { value: 0.25, label: slowString },
];

const PLAY_RADIUS = 27;
const STEP_RADIUS = 22;
const SPACING = 8;
const SPEED_PADDING = 9;
/**
 * A longer label shrinks to this width, so two speeds take at most 2 * (72 + 2 * 9) = 180.
 */
const MOST_SPEED_WIDTH = 72;

class TimeControls extends LayoutBox {
  constructor(clock: TimeModel, options: TimeControlsOptions = {}) {
    // Empty at first: the children are made below, and the options follow in `mutate`.
    super();
    const { speeds = DEFAULT_SPEEDS, look = palette.light } = options;
    const { isPlayingProperty, paceProperty } = clock;
    const buttons = [
      new PlayPauseButton(isPlayingProperty, { ...roundButtonLook, radius: PLAY_RADIUS }),
      new StepButton({
        ...roundButtonLook,
        radius: STEP_RADIUS,
        isPlayingProperty,
        // Called through an arrow function, so that `stepOnce` keeps the clock as its `this`.
        listener: () => clock.stepOnce(),
        descriptionContent: stepDescriptionString,
      }),
    ];
    // `own` gives each button back, so the same call registers it for cleanup and makes it a
    // child.
    this.addChild(new HBox({ spacing: SPACING, children: buttons.map((button) => this.cleanup.own(button)) }));

    // An empty list must stop here: `Math.max` of nothing is -Infinity, and 0 times that would
    // make `rowWidth` NaN.
    if (paceProperty && speeds.length > 0) {
      const items = speeds.map(({ value, label }) => ({
        value,
        label,
        picture: new Text(label, { font: palette.font, fill: look.text, maxWidth: MOST_SPEED_WIDTH }),
      }));
      // All cells are as wide as the widest word with its padding. Words 50 and 40 wide give 2 *
      // (50 + 18) = 136.
      const rowWidth = items.length * (Math.max(...items.map(({ picture }) => picture.width)) + 2 * SPEED_PADDING);
      this.addChild(this.cleanup.own(new ChoiceControl(paceProperty, { label: speedString, items, rowWidth, look })));
    }
    // The caller's options come after the defaults and so win over them, as "vertical" does over
    // "horizontal".
    this.mutate({ orientation: 'horizontal', spacing: SPACING, ...options });
  }
}

export default TimeControls;
