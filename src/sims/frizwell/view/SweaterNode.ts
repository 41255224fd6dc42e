// The sweater on its hanger, with its charges.
import sweaterImage from 'image!FRIZWELL/sweater.svg';
import Bounds2 from '#mox/Bounds2';
import Property from '#pulvo/Property';
import StringUtils from '#qorvcommon/StringUtils';
import SpokenText from '#sims/common/SpokenText';
import strings from '#sims/frizwell/FRZWA11yStrings';
import FRZWQueryParameters from '#sims/frizwell/FRZWQueryParameters';
import type FrizwellModel from '#sims/frizwell/model/FrizwellModel';
import PairNode from '#sims/frizwell/view/PairNode';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

class SweaterNode extends Node {
  /**
   * The pairs and the words are made before `super`, which takes them as children. Nothing up to
   * that call may use `this`.
   */
  constructor(model: FrizwellModel) {
    const { sweater, showChargesProperty } = model;
    const pairs = sweater.pairs.map(({ location, takerProperty }) => {
      const pair = new PairNode(location);
      Property.multilink([takerProperty, showChargesProperty], (taker, display) => {
        // With 'net' a pair shows only once its electron is taken. As the electron is then hidden,
        // a lone plus is left, and the signs on screen add up to the sweater's charge.
        pair.visible = display === 'all' || (display === 'net' && taker !== null);
        pair.electron.visible = taker === null;
      });
      return pair;
    });
    const words = new SpokenText([sweater.chargeProperty, showChargesProperty], () => describe(model));

    // The picture starts at the room's corner, to have space for the hanger and the shadow.
    super({ pickable: false, children: [new Image(sweaterImage), ...pairs, words] });

    if (FRZWQueryParameters.showSweaterChargedArea) {
      // Grows from empty bounds to the smallest rectangle around the pairs' locations. The signs
      // at its rim reach over it.
      const area = sweater.pairs.reduce((bounds, { location }) => bounds.withPoint(location), Bounds2.NOTHING);
      this.addChild(new Rectangle(area, { stroke: 'magenta', lineWidth: 2 }));
    }
  }
}

function describe({ sweater, showChargesProperty }: FrizwellModel): string {
  // The number of electrons lost, told against the number of pairs. 'all' and 'net' share one
  // text; with 'none' the sweater is named without its charge.
  const count = sweater.chargeProperty.value;
  const charge = count === 0 ? strings.sweaterNeutral : strings.sweaterPositive;
  return showChargesProperty.value === 'none'
    ? strings.sweater
    : `${strings.sweater} ${StringUtils.fillIn(charge, { count, total: sweater.pairs.length })}`;
}

export default SweaterNode;
