// The leg or the arm: a pointer turns it smoothly, and for keys and screen readers it is a slider of whole positions.
import type Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import Shape from '#quask/Shape';
import type Draggable from '#sims/common/drag/Draggable';
import makeDraggable from '#sims/common/makeDraggable';
import type Appendage from '#sims/zapfoot/model/Appendage';
import AppendageDescriber from '#sims/zapfoot/view/AppendageDescriber';
import type { RangeMap } from '#sims/zapfoot/view/AppendageRangeMap';
import zapfoot from '#sims/zapfoot/zapfoot';
import AccessibleSlider from '#trell/accessibility/AccessibleSlider';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import Node from '#vellar/nodes/Node';

/** Pictures, cue and area are in the appendage's frame, whose origin is the joint. */
export interface AppendageNodeOptions {
  name: string;
  rangeMap: RangeMap;
  pictures: Node[];
  cue: Node;
  grabArea: Bounds2;
}

const VERTICAL_KEYS: readonly number[] = [KeyboardUtil.KEY_UP_ARROW, KeyboardUtil.KEY_DOWN_ARROW];

// biome-ignore lint/correctness/noUnusedVariables: it merges with the class.
interface AppendageNode extends AccessibleSlider {}

// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: these members are mixed in below the class.
class AppendageNode extends Node {
  private readonly appendage: Appendage;
  private readonly describer: AppendageDescriber;
  private readonly draggable: Draggable<number>;

  constructor(appendage: Appendage, { name, rangeMap, pictures, cue, grabArea }: AppendageNodeOptions) {
    super({ children: [...pictures, cue], translation: appendage.pivot, mouseArea: grabArea, touchArea: grabArea });
    this.appendage = appendage;
    this.describer = new AppendageDescriber(rangeMap);
    appendage.angleProperty.link(() => this.setRotation(appendage.rotation));
    appendage.movedEmitter.addListener(() => cue.setVisible(false));

    this.draggable = makeDraggable(this, {
      name,
      cue,
      keys: false,
      around: Vector2.ZERO,
      transform: ModelViewTransform2.createOffsetXYScaleMapping(appendage.pivot, 1, appendage.isClockwise ? 1 : -1),
      degrees: true,
      positionProperty: appendage.angleProperty,
      range: appendage.angleRange,
      moveTo: (angle) => appendage.turnTo(angle),
    });
    this.becomeSlider();
    this.mutate({
      ariaLabel: name,
      focusHighlight: Shape.roundRect(grabArea.x, grabArea.y, grabArea.width, grabArea.height, 24, 24),
    });
  }

  /** After the model's reset, which is no move to be told. */
  reset(): void {
    const { position } = this.appendage;
    this.draggable.reset();
    this.ariaValueText = this.describer.getValueText(position, position);
  }

  private becomeSlider(): void {
    const { appendage } = this;
    const positionProperty = new NumberProperty(appendage.position);
    appendage.angleProperty.lazyLink(() => positionProperty.set(appendage.position));
    positionProperty.lazyLink((position) => position !== appendage.position && appendage.moveToPosition(position));

    // The arm's positions count downward, yet the up key must raise it.
    const setStep = (step: number) => this.setKeyboardStep(step).setShiftKeyboardStep(step);
    this.addInputListener({
      keydown: ({ domEvent }) => setStep(appendage.isClockwise && VERTICAL_KEYS.includes(domEvent.keyCode) ? -1 : 1),
      blur: () => setStep(1),
    });

    this.initializeAccessibleSlider(
      positionProperty,
      new Property(appendage.positionRange),
      new BooleanProperty(true),
      {
        keyboardStep: 1,
        shiftKeyboardStep: 1,
        pageKeyboardStep: 2,
        createAriaValueText: (position, previous) => this.describer.getValueText(position, previous ?? position),
      },
    );
  }
}

AccessibleSlider.mixInto(AppendageNode);

zapfoot.register('AppendageNode', AppendageNode);
export default AppendageNode;
