// The usual radio button: a ring around the origin with a label to its right. Selected, the ring is filled with color
// and has a dot.
import type Property from '#pulvo/Property';
import RadioButton, { type RadioButtonOptions } from '#trell/RadioButton';
import trell from '#trell/trell';
import { TAquaRadioButton } from '#trell/wrapperTypes';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import type { PaintValue } from '#vellar/util/PaintDef';

export interface AquaRadioButtonOptions extends RadioButtonOptions {
  selectedColor?: PaintValue;
  deselectedColor?: PaintValue;
  centerColor?: PaintValue;
  stroke?: PaintValue;
  radius?: number;
  /** From the ring to the label. */
  xSpacing?: number;
  /** Buttons that share it are one group to the keyboard and to screen readers. */
  a11yNameAttribute?: string | null;
}

class AquaRadioButton<T> extends RadioButton<T> {
  static readonly DEFAULT_RADIUS = 7;
  protected static override readonly qorvioDefaults = { qorvioType: TAquaRadioButton };

  readonly selectedCircleButton: Node;
  readonly deselectedCircleButton: Circle;

  constructor(property: Property<T>, value: NoInfer<T>, label: Node, options: AquaRadioButtonOptions = {}) {
    const {
      selectedColor = 'rgb( 143, 197, 250 )',
      deselectedColor = 'white',
      centerColor = 'black',
      stroke = 'black',
      radius = AquaRadioButton.DEFAULT_RADIUS,
      xSpacing = 8,
      a11yNameAttribute = null,
    } = options;
    const selectedCircle = new Node({
      children: [new Circle(radius, { fill: selectedColor, stroke }), new Circle(radius / 3, { fill: centerColor })],
    });
    const deselectedCircle = new Circle(radius, { fill: deselectedColor, stroke });
    label.mutate({ left: deselectedCircle.right + xSpacing, centerY: 0 });
    const selectedLook = new Node({ children: [selectedCircle, label] });
    const deselectedLook = new Node({ children: [deselectedCircle, label] });

    super(property, value, selectedLook, deselectedLook, { appendLabel: true, appendDescription: true, ...options });
    this.cleanup.own(selectedLook);
    this.cleanup.own(deselectedLook);
    this.selectedCircleButton = selectedCircle;
    this.deselectedCircleButton = deselectedCircle;
    if (a11yNameAttribute !== null) {
      this.setAccessibleAttribute('name', a11yNameAttribute);
    }
  }

  /** The label stays. */
  setCircleButtonVisible(visible: boolean): void {
    this.selectedCircleButton.visible = visible;
    this.deselectedCircleButton.visible = visible;
  }
}

trell.register('AquaRadioButton', AquaRadioButton);
export default AquaRadioButton;
