// A slide switch between two values, with the label of each on its side. It lies on the left for any value but B.
import type Dimension2 from '#mox/Dimension2';
import BooleanProperty from '#pulvo/BooleanProperty';
import type Property from '#pulvo/Property';
import OnOffSwitch from '#trell/OnOffSwitch';
import trell from '#trell/trell';
import Node, { type NodeOptions } from '#vellar/nodes/Node';

export interface ABSwitchOptions extends NodeOptions {
  switchSize?: Dimension2;
}

const LABEL_SPACING = 8;

// Neither side means "on", so the track has one color for both.
const TRACK_FILL = 'rgb(170,180,195)';

class ABSwitch<T> extends Node {
  readonly onOffSwitch: OnOffSwitch;

  constructor(
    property: Property<T>,
    valueA: NoInfer<T>,
    nodeA: Node,
    valueB: NoInfer<T>,
    nodeB: Node,
    options: ABSwitchOptions = {},
  ) {
    super();
    const holdsB = () => property.value === valueB;
    const isOnProperty = this.cleanup.own(new BooleanProperty(holdsB()));
    this.cleanup.lazyLink(property, () => isOnProperty.set(holdsB()));
    isOnProperty.lazyLink(() => {
      if (isOnProperty.value !== holdsB()) {
        property.value = isOnProperty.value ? valueB : valueA;
      }
    });

    this.onOffSwitch = this.cleanup.own(
      new OnOffSwitch(isOnProperty, { size: options.switchSize, trackOffFill: TRACK_FILL, trackOnFill: TRACK_FILL }),
    );
    const { left, right, centerY } = this.onOffSwitch;
    nodeA.mutate({ right: left - LABEL_SPACING, centerY });
    nodeB.mutate({ left: right + LABEL_SPACING, centerY });
    this.mutate({ ...options, children: [nodeA, nodeB, this.onOffSwitch] });
  }
}

trell.register('ABSwitch', ABSwitch);
export default ABSwitch;
