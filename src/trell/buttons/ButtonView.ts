// What round and rectangular buttons have in common. A button is three objects: a model, which knows what a press
// does; a property derived from it, which holds the interaction state; and this node, which feeds the model its input
// and has two strategies paint the state.
import Fennick from '#fennick/Fennick';
import DerivedProperty from '#pulvo/DerivedProperty';
import type Property from '#pulvo/Property';
import type {
  AppearanceOptions,
  ButtonAppearanceStrategy,
  ContentAppearanceStrategy,
  StateProperty,
} from '#trell/buttons/appearance/AppearanceStrategy';
import FadeContentWhenDisabled from '#trell/buttons/appearance/FadeContentWhenDisabled';
import ButtonInteractionState from '#trell/buttons/ButtonInteractionState';
import type ButtonModel from '#trell/buttons/ButtonModel';
import ColorConstants from '#trell/ColorConstants';
import trell from '#trell/trell';
import withEnabled from '#trell/withEnabled';
import type PressListener from '#vellar/listeners/PressListener';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import type Path from '#vellar/nodes/Path';
import PaintColorProperty from '#vellar/util/PaintColorProperty';
import type { PaintValue } from '#vellar/util/PaintDef';

export interface ButtonViewOptions extends NodeOptions, Partial<AppearanceOptions> {
  /** It stays the caller's. The button moves it, dims it and makes it unpickable. */
  content?: Node | null;
  /** All colors of the enabled looks derive from it, as those of the disabled ones do from `disabledBaseColor`. */
  baseColor?: PaintValue;
  buttonAppearanceStrategy?: ButtonAppearanceStrategy;
  contentAppearanceStrategy?: ContentAppearanceStrategy;
}

const DEFAULTS = {
  content: null,
  baseColor: ColorConstants.LIGHT_BLUE,
  disabledBaseColor: ColorConstants.LIGHT_GRAY,
  lineWidth: 0.5,
  contentAppearanceStrategy: FadeContentWhenDisabled,
  cursor: 'pointer',
  tagName: 'button',
} satisfies ButtonViewOptions;

const DISABLED_STATES: string[] = [ButtonInteractionState.DISABLED, ButtonInteractionState.DISABLED_PRESSED];

abstract class ButtonView extends withEnabled(Node) {
  static readonly FadeContentWhenDisabled = FadeContentWhenDisabled;

  readonly buttonModel: ButtonModel;
  /** The model's. */
  readonly enabledProperty: Property<boolean>;
  readonly baseColorProperty: PaintColorProperty;

  private readonly _pressListener: PressListener;

  constructor(buttonModel: ButtonModel, options: ButtonViewOptions) {
    super();
    const { baseColor = DEFAULTS.baseColor, fennick = Fennick.optional } = options;
    this.buttonModel = buttonModel;
    this.enabledProperty = buttonModel.enabledProperty;
    this.cleanup.link(this.enabledProperty, (enabled) => this.setAccessibleAttribute('aria-disabled', !enabled));
    this.baseColorProperty = this.cleanup.own(new PaintColorProperty(baseColor));
    this._pressListener = this.cleanup.own(
      buttonModel.createListener({ fennick: fennick.createFennick('pressListener') }),
    );
    this.addInputListener(this._pressListener);
    this.cleanup.add(() => this._pressListener.interrupt());
  }

  setBaseColor(paint: PaintValue): this {
    this.baseColorProperty.paint = paint;
    return this;
  }

  abstract getBaseColor(): PaintValue;

  get baseColor(): ReturnType<this['getBaseColor']> {
    return this.getBaseColor() as ReturnType<this['getBaseColor']>;
  }

  set baseColor(paint: PaintValue) {
    this.setBaseColor(paint);
  }

  /** Clicks the button as the keyboard does. */
  a11yClick(): void {
    this._pressListener.click();
  }

  /**
   * Ends the construction of a shape's view: paints the background, lets the shape size its pointer areas to the
   * painted outline, and applies the node options last, so that they place the finished button.
   */
  protected assemble(
    background: Path,
    placedContent: Node | null,
    stateProperty: StateProperty,
    providedOptions: ButtonViewOptions & { buttonAppearanceStrategy: ButtonAppearanceStrategy },
    createAreas: () => Pick<NodeOptions, 'touchArea' | 'mouseArea' | 'focusHighlight'>,
  ): void {
    const options = { ...DEFAULTS, ...providedOptions };
    const { content, cursor, buttonAppearanceStrategy, contentAppearanceStrategy } = options;
    content?.setPickable(false);
    background.lineWidth = options.lineWidth;
    this.children = placedContent ? [background, placedContent] : [background];
    this.cleanup.own(new buttonAppearanceStrategy(background, stateProperty, this.baseColorProperty, options));
    this.cleanup.own(new contentAppearanceStrategy(content, stateProperty, options));
    this.mutate(createAreas());
    this.mutate(options);

    const looksDisabled = new DerivedProperty([stateProperty], (state) => DISABLED_STATES.includes(state));
    this.cleanup.own(looksDisabled).link(() => this.setCursor(looksDisabled.value ? null : cursor));
  }
}

trell.register('ButtonView', ButtonView);
export default ButtonView;
