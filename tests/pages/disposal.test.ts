// Every component lets go of what it was given to follow.

import { expect, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Range from '#mox/Range';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import timer from '#qorv-core/timer';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import BarChart from '#sims/common/BarChart';
import Plot from '#sims/common/Plot';
import TimeControls from '#sims/common/TimeControls';
import MeasuringTapeNode from '#sims/common/tools/MeasuringTapeNode';
import createStubAudioContext from '#tonsk/createStubAudioContext';
import ResetAllSoundGenerator from '#tonsk/sound-generators/ResetAllSoundGenerator';
import ABSwitch from '#trell/ABSwitch';
import AccordionBox from '#trell/AccordionBox';
import AquaRadioButton from '#trell/AquaRadioButton';
import BooleanToggleNode from '#trell/BooleanToggleNode';
import ArrowButton from '#trell/buttons/ArrowButton';
import BooleanRectangularToggleButton from '#trell/buttons/BooleanRectangularToggleButton';
import BooleanRoundStickyToggleButton from '#trell/buttons/BooleanRoundStickyToggleButton';
import BooleanRoundToggleButton from '#trell/buttons/BooleanRoundToggleButton';
import CarouselButton from '#trell/buttons/CarouselButton';
import RadioButtonGroup from '#trell/buttons/RadioButtonGroup';
import RadioButtonGroupMember from '#trell/buttons/RadioButtonGroupMember';
import RectangularPushButton from '#trell/buttons/RectangularPushButton';
import RectangularStickyToggleButton from '#trell/buttons/RectangularStickyToggleButton';
import RectangularToggleButton from '#trell/buttons/RectangularToggleButton';
import RoundPushButton from '#trell/buttons/RoundPushButton';
import RoundStickyToggleButton from '#trell/buttons/RoundStickyToggleButton';
import RoundToggleButton from '#trell/buttons/RoundToggleButton';
import TextPushButton from '#trell/buttons/TextPushButton';
import Carousel from '#trell/Carousel';
import Checkbox from '#trell/Checkbox';
import ComboBox from '#trell/ComboBox';
import ExpandCollapseButton from '#trell/ExpandCollapseButton';
import CheckBox from '#trell/earlier/CheckBox';
import HSlider from '#trell/earlier/HSlider';
import MenuItem from '#trell/MenuItem';
import OnOffSwitch from '#trell/OnOffSwitch';
import PageControl from '#trell/PageControl';
import RadioButton from '#trell/RadioButton';
import Slider from '#trell/Slider';
import ToggleNode from '#trell/ToggleNode';
import VerticalAquaRadioButtonGroup from '#trell/VerticalAquaRadioButtonGroup';
import VerticalCheckBoxGroup from '#trell/VerticalCheckBoxGroup';
import VSlider from '#trell/VSlider';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import EraserButton from '#vellar-qorv/buttons/EraserButton';
import InfoButton from '#vellar-qorv/buttons/InfoButton';
import PlayPauseButton from '#vellar-qorv/buttons/PlayPauseButton';
import ResetAllButton from '#vellar-qorv/buttons/ResetAllButton';
import SoundToggleButton from '#vellar-qorv/buttons/SoundToggleButton';
import StepButton from '#vellar-qorv/buttons/StepButton';
import ZoomButton from '#vellar-qorv/buttons/ZoomButton';
import FaucetNode from '#vellar-qorv/FaucetNode';
import GaugeNode from '#vellar-qorv/GaugeNode';
import LaserPointerNode from '#vellar-qorv/LaserPointerNode';
import NumberControl from '#vellar-qorv/NumberControl';
import NumberDisplay from '#vellar-qorv/NumberDisplay';
import ThermometerNode from '#vellar-qorv/ThermometerNode';
import WireNode from '#vellar-qorv/WireNode';

/** Makes a property of the caller's, which is to have no listeners in the end. */
type Given = <T>(value: T) => Property<T>;

/**
 * Some entries pass this range as it is, others wrap it in a property to check that a changeable
 * range is let go too.
 */
const RANGE = new Range(0, 10);
/**
 * A function, so that components taking several pieces of content get a separate node for each.
 */
const box = () => new Rectangle(0, 0, 40, 20);
/**
 * Each call makes two new properties, so no two components share their colors.
 */
const colors = (given: Given) => ({ baseColor: given('red'), disabledBaseColor: given('gray') });

/**
 * Each entry builds one component, and its key completes the test title, which explains the commas
 * in the carousel's key. Whatever a component may listen to has to be made through the given
 * function, since only those properties are checked afterwards. The result needs nothing but a
 * dispose method, so the sound generator fits in beside the nodes.
 */
const COMPONENTS: Record<string, (given: Given) => Pick<Node, 'dispose'>> = {
  // Buttons
  RectangularPushButton: (given) => new RectangularPushButton(colors(given)),
  RoundPushButton: (given) => new RoundPushButton(colors(given)),
  // Three properties are watched here: the text's color and the two colors of the button itself.
  TextPushButton: (given) => new TextPushButton('Go', { textFill: given('blue'), ...colors(given) }),
  'held ArrowButton': (given) => {
    const button = new ArrowButton('up', null, colors(given));
    // The button is disposed while still pressed, so whatever the hold has started on the timer
    // must end with it.
    button.buttonModel.setDown(true);
    return button;
  },
  CarouselButton: (given) => new CarouselButton(colors(given)),
  // The 0 and 1 are the two values to toggle between, and the property starts at the first of
  // them.
  RectangularToggleButton: (given) => new RectangularToggleButton(0, 1, given(0), colors(given)),
  RoundToggleButton: (given) => new RoundToggleButton(0, 1, given(0), colors(given)),
  BooleanRectangularToggleButton: (given) => new BooleanRectangularToggleButton(box(), box(), given(true)),
  BooleanRoundToggleButton: (given) => new BooleanRoundToggleButton(box(), box(), given(true)),
  RectangularStickyToggleButton: (given) => new RectangularStickyToggleButton(0, 1, given(0)),
  RoundStickyToggleButton: (given) => new RoundStickyToggleButton(0, 1, given(0)),
  BooleanRoundStickyToggleButton: (given) => new BooleanRoundStickyToggleButton(given(true)),
  // The property holds 0 while this member stands for 1, so the member is built in its unselected
  // state.
  RadioButtonGroupMember: (given) => new RadioButtonGroupMember(given(0), 1, { overFill: given('pink') }),
  RadioButtonGroup: (given) =>
    new RadioButtonGroup(given(0), [{ value: 0, node: box(), label: box() }], {
      enabledProperty: given(true),
      ...colors(given),
    }),

  // Choices
  Checkbox: (given) => new Checkbox(box(), given(true), { enabledProperty: given(true) }),
  CheckBox: (given) => new CheckBox(box(), given(true)),
  VerticalCheckBoxGroup: (given) => new VerticalCheckBoxGroup([{ content: box(), property: given(true) }]),
  // Property and value are both 1, so this button starts out selected, as do the next two entries.
  RadioButton: (given) => new RadioButton(given(1), 1, box(), box()),
  AquaRadioButton: (given) => new AquaRadioButton(given(1), 1, box()),
  VerticalAquaRadioButtonGroup: (given) =>
    new VerticalAquaRadioButtonGroup([{ property: given(1), value: 1, node: box() }]),
  OnOffSwitch: (given) => new OnOffSwitch(given(true)),
  // The property starts at 1, the value of the first of the two boxes.
  ABSwitch: (given) => new ABSwitch(given(1), 1, box(), 2, box()),

  // Sliders
  Slider: (given) => new Slider(given(1), RANGE, { enabledProperty: given(true), enabledRangeProperty: given(RANGE) }),
  VSlider: (given) => new VSlider(given(1), RANGE, { isAccessible: false }),
  HSlider: (given) => new HSlider(given(1), RANGE, { enabledProperty: given(true) }),
  NumberDisplay: (given) => new NumberDisplay(given(1), RANGE),
  // One property goes to the layout function rather than to the control. Disposing the control
  // must release that one as well, although it never appears among the control's own options.
  NumberControl: (given) =>
    new NumberControl('Mass', given(1), RANGE, {
      enabledProperty: given(true),
      layoutFunction: NumberControl.createLayoutFunction4({ hasReadoutProperty: given(true) }),
    }),

  // Drawn parts
  PlayPauseButton: (given) => new PlayPauseButton(given(true)),
  // No listener is passed, only the property that the button follows.
  StepButton: (given) => new StepButton({ isPlayingProperty: given(false) }),
  ZoomButton: (given) => new ZoomButton(colors(given)),
  EraserButton: (given) => new EraserButton(colors(given)),
  InfoButton: (given) => new InfoButton(colors(given)),
  // Two properties are followed: the value shown and the switch for its updates.
  GaugeNode: (given) => new GaugeNode(given(1), 'Speed', RANGE, { updateEnabledProperty: given(true) }),
  ThermometerNode: (given) => new ThermometerNode(0, 10, given(1)),
  // The flow and two further conditions are separate properties, and each has to be released.
  FaucetNode: (given) => new FaucetNode(10, given(0), given(true), { interactiveProperty: given(true) }),
  LaserPointerNode: (given) => new LaserPointerNode(given(false)),
  // All four start at the same vector but are distinct properties, so a single one left linked
  // still shows up.
  WireNode: (given) => new WireNode(given(Vector2.ZERO), given(Vector2.ZERO), given(Vector2.ZERO), given(Vector2.ZERO)),

  // Boxes and popups
  ToggleNode: (given) => new ToggleNode(given(1), [{ value: 1, node: box() }]),
  BooleanToggleNode: (given) => new BooleanToggleNode(box(), box(), given(true)),
  ExpandCollapseButton: (given) => new ExpandCollapseButton(given(true)),
  AccordionBox: (given) => new AccordionBox(box(), { expandedProperty: given(true), resize: true }),
  // The two functions are stubs that are never called here; the property for the check mark is the
  // only one watched.
  MenuItem: (given) => new MenuItem(80, 20, vi.fn(), 'Row', vi.fn(), { checkedProperty: given(true) }),
  'Carousel, while it scrolls,': (given) =>
    new Carousel([box(), box()], {
      itemsPerPage: 1,
      defaultPageNumber: 1,
      fill: given('red'),
      buttonColor: given('tan'),
    }),
  // Interactive mode is asked for, so the listeners for input are set up and disposed as well.
  PageControl: (given) => new PageControl(2, given(0), { interactive: true }),
  ComboBox: (given) => new ComboBox([{ node: box(), value: 1 }], given(1), box(), { enabledProperty: given(true) }),

  // The kit for simulations
  TimeControls: (given) =>
    new TimeControls({ isPlayingProperty: given(true), paceProperty: given(1), stepOnce: vi.fn() }),
  // Besides the value of the bar, the range, the format and the choice to show values are
  // properties, which makes four to release.
  BarChart: (given) =>
    new BarChart([{ label: 'Heat', valueProperty: given(1), color: 'red' }], {
      length: 100,
      range: given(RANGE),
      format: given({}),
      showValues: given(true),
    }),
  Plot: (given) => {
    // Both axes get the same object, so its two properties can be linked once for each axis, and
    // every one of those links has to go.
    const axis = { label: 'Time', range: given(RANGE), format: given({}) };
    const plot = new Plot({ width: 100, height: 100, xAxis: axis, yAxis: axis });
    // The curve joins after construction. Disposing the plot must still reach it and release its
    // two color properties.
    plot.addCurve({ color: given('red'), fill: given('pink') });
    return plot;
  },
  // The model's three properties and the two in the options, transform and area, make five in all.
  MeasuringTapeNode: (given) =>
    new MeasuringTapeNode(
      {
        basePositionProperty: given(Vector2.ZERO),
        tipPositionProperty: given(Vector2.X_UNIT),
        isActiveProperty: given(true),
      },
      { transform: given(ModelViewTransform2.createIdentity()), area: given(new Bounds2(0, 0, 300, 200)), format: {} },
    ),

  // Reset and sound
  ResetAllButton: (given) => new ResetAllButton(colors(given)),
  SoundToggleButton: (given) => new SoundToggleButton(given(true)),
  // The stub context keeps real audio out of the test. Both the property that triggers the sound
  // and the one that enables it must be released.
  ResetAllSoundGenerator: (given) =>
    new ResetAllSoundGenerator(given(false), {
      audioContext: createStubAudioContext(),
      enableControlProperties: [given(true)],
    }),
};

// One test for each key, so a failure names the component at fault.
test.each(Object.keys(COMPONENTS))('a disposed %s listens to nothing', (name) => {
  // Only hasListeners is kept of the type, which lets properties of different value types share
  // one list.
  const properties: Pick<Property<unknown>, 'hasListeners'>[] = [];
  // The timer is shared by everything on the page, so the count before building serves as the
  // baseline instead of zero.
  const timerListeners = timer.getListenerCount();
  // This is the given function of the table: it records each property at its creation, before the
  // component can link to it.
  const component = COMPONENTS[name]((value) => {
    const property = new Property(value);
    properties.push(property);
    return property;
  });

  component.dispose();
  // The list of booleans has one entry per property, in order of creation, so a failure shows
  // which one is still followed.
  expect(properties.map((property) => property.hasListeners())).not.toContain(true);
  // An equal count means that the component removed exactly as many timer listeners as it added.
  expect(timer.getListenerCount()).toBe(timerListeners);
});
