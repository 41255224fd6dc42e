// A paragraph for screen readers that follows properties. It draws nothing, and is no live region. However fast they
// change, it is rewritten only a few times a second, and it always ends on their last values.
//
//   new SpokenText([speedProperty], () => `The cart ${speedProperty.value === 0 ? 'rests' : 'rolls'}.`)
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import timer, { type StepListener } from '#qorv-core/timer';
import Node from '#vellar/nodes/Node';

// Milliseconds. Shorter: a screen reader starts the sentence again and again. Longer: it reads an old value.
const PAUSE = 300;

class SpokenText extends Node {
  constructor(properties: readonly ReadOnlyProperty<unknown>[], getText: () => string) {
    super({ tagName: 'p', innerContent: getText() });

    let pending: StepListener | null = null;
    const rewrite = () => {
      pending = null;
      this.innerContent = getText();
    };
    for (const property of properties) {
      this.cleanup.lazyLink(property, () => {
        pending ??= timer.setTimeout(rewrite, PAUSE);
      });
    }
    this.cleanup.add(() => pending && timer.clearTimeout(pending));
  }
}

export default SpokenText;
