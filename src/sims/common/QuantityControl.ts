// Sets a `Quantity`: its label and value, and under them the slider between two arrows for single steps. It is 72 high,
// and 88 with marks.

import Bounds2 from '#mox/Bounds2';
import StringUtils from '#qorvcommon/StringUtils';
import type { RowOptions } from '#sims/common/ControlPanel';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import type Quantity from '#sims/common/Quantity';
import QuantitySlider, { type SliderSettings } from '#sims/common/QuantitySlider';
import Readout from '#sims/common/Readout';
import ArrowButton from '#trell/buttons/ArrowButton';
import FlatAppearanceStrategy from '#trell/buttons/appearance/FlatAppearanceStrategy';
import Control from '#trell/Control';
import fadeWhenDisabled from '#trell/fadeWhenDisabled';
import Node from '#vellar/nodes/Node';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';

export interface QuantityControlOptions extends RowOptions, SliderSettings {
  /** In place of the quantity's. */
  label?: string;
  /** Stands over the track, with its origin at the track's start. The row grows by its height. */
  overTrack?: Node;
  /** Such as a `DragCue`, at its own x in the slider's row. It is out of sight while the control is disabled. */
  cue?: Node;
}

const HEIGHT = 72;
const MARKS_HEIGHT = 16;
const BASELINE = 23;
/**
 * Half a touch size above the bottom, so that the thumb's touch area ends at the row's lower edge.
 */
const SLIDER_Y = HEIGHT - palette.touchSize / 2;

const ARROW_SIZE = 32;
/**
 * 32 + 5 + 13 = 50: with the thumb at an end of the track, 5 remain between it and the arrow.
 */
const TRACK_INSET = ARROW_SIZE + 5 + QuantitySlider.THUMB_RADIUS;

const ARROWS = {
  left: { sign: -1, namePattern: VellarQorvA11yStrings.decreasePattern.value },
  right: { sign: 1, namePattern: VellarQorvA11yStrings.increasePattern.value },
};

/**
 * The arrows and the slider both write to the quantity, and the title, slider and arrows follow it
 * by their own links, so no part has to tell another of a change.
 */
class QuantityControl extends Control {
  constructor(quantity: Quantity, options: QuantityControlOptions = {}) {
    super(options.enabledProperty);
    const { rowWidth = palette.rowWidth, look = palette.light, label = quantity.label } = options;
    const { marks, color, trackFill, trackStroke, keyboardStep, startDrag, endDrag } = options;
    const { spokenLabel = format.plain(label) } = options;
    const { cleanup, enabledProperty } = this;
    const settings = { look, keyboardStep, startDrag, endDrag, spokenLabel, enabledProperty };

    // The slider speaks the value.
    const title = cleanup.own(new Readout(quantity, { label, spokenLabel: null, rowWidth, look, y: BASELINE }));
    // The slider fades itself, so the title needs a link of its own.
    cleanup.link(enabledProperty, (enabled) => fadeWhenDisabled(title, enabled));

    const length = QuantityControl.getTrackLength(rowWidth);
    const track = { length, marks, color, trackFill, trackStroke };
    const extraHeight = options.overTrack?.height ?? 0;
    const y = SLIDER_Y + extraHeight;
    // Set by hand, so that the row keeps its size whatever the children do, such as a thumb or a
    // touch area that reaches out. Only `overTrack` and marks add to the 72.
    this.localBounds = new Bounds2(0, 0, rowWidth, HEIGHT + extraHeight + (marks ? MARKS_HEIGHT : 0));
    this.children = [
      title,
      ...(options.overTrack ? [options.overTrack.setTranslation(TRACK_INSET, y)] : []),
      this.createArrow('left', quantity, settings).mutate({ left: 0, centerY: y }),
      this.createArrow('right', quantity, settings).mutate({ right: rowWidth, centerY: y }),
      cleanup.own(new QuantitySlider(quantity, { ...settings, ...track, x: TRACK_INSET, y })),
    ];
    if (options.cue) {
      // The wrapper is what gets hidden, which leaves the cue's own visibility to whoever made it.
      const cuePlace = new Node({ children: [options.cue], y });
      cleanup.link(enabledProperty, (enabled) => cuePlace.setVisible(enabled));
      this.addChild(cuePlace);
    }
    this.mutate(options);
  }

  /**
   * An inset is taken off at both ends: a row 300 wide has a track of 200. Content for `overTrack`
   * can be laid out to this length.
   */
  static getTrackLength(rowWidth: number): number {
    return rowWidth - 2 * TRACK_INSET;
  }

  private createArrow(direction: keyof typeof ARROWS, quantity: Quantity, settings: SliderSettings): ArrowButton {
    const { look = palette.light, startDrag, endDrag } = settings;
    const { sign, namePattern } = ARROWS[direction];
    // `constrain` ends the step at the range: with a maximum of 1003 and a step of 10, going right
    // from 1000 gives 1010, which becomes 1003.
    const takeStep = () => quantity.set(quantity.constrain(quantity.value + sign * quantity.step));
    // Widens the touch area on each side from the arrow's 32 to the full touch size.
    const dilation = (palette.touchSize - ARROW_SIZE) / 2;
    const arrow = new ArrowButton(direction, takeStep, {
      // A press reports through the same callbacks as a drag of the slider, but passes no event.
      startCallback: () => startDrag?.(),
      endCallback: () => endDrag?.(),
      buttonAppearanceStrategy: FlatAppearanceStrategy,
      baseColor: look.button,
      disabledBaseColor: look.button,
      stroke: null,
      cornerRadius: 9,
      minWidth: ARROW_SIZE,
      minHeight: ARROW_SIZE,
      arrowFill: look.mutedText,
      arrowHeight: 14,
      arrowWidth: 11,
      touchAreaXDilation: dilation,
      touchAreaYDilation: dilation,
      accessibleName: StringUtils.fillIn(namePattern, { title: settings.spokenLabel }),
      // The keys of the slider do the same, so Tab goes from slider to slider.
      focusable: false,
    });

    // An arrow is off at the end it points to, and both are off while the control is disabled.
    const update = () => {
      const { value, range } = quantity;
      arrow.enabled = this.enabled && (sign < 0 ? value > range.min : value < range.max);
    };
    this.cleanup.own(arrow);
    this.cleanup.link(quantity, update);
    // A new range can free an arrow without changing the value: at 5 in 0 to 5 the right one is
    // off, and in 0 to 9 it must come on. Lazy, because the link to the quantity has already run
    // `update` once.
    this.cleanup.lazyLink(quantity.rangeProperty, update);
    this.cleanup.lazyLink(this.enabledProperty, update);
    return arrow;
  }
}

export default QuantityControl;
