// The middle of the atom a thousand times larger, with the nucleus to scale.
import nucleusString from 'string!DEFLEXA/nucleus';
import summaryString from 'string!DEFLEXA/summary.nearNucleus';
import ChargeSign from '#sims/common/ChargeSign';
import DFXConstants from '#sims/deflexa/common/DFXConstants';
import DFXScreenView from '#sims/deflexa/common/view/DFXScreenView';
import deflexa from '#sims/deflexa/deflexa';
import type NuclearAtomModel from '#sims/deflexa/nuclearatom/model/NuclearAtomModel';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import RadialGradient from '#vellar/util/RadialGradient';

// As it is drawn before it is brought to scale.
const RADIUS = 10;
/**
 * Nine times `RADIUS`. The glow is scaled along with the nucleus, so it keeps this ratio for each
 * element, and it ends fully transparent, without a visible rim.
 */
const GLOW_RADIUS = 90;

class NearNucleusScreenView extends DFXScreenView {
  constructor(model: NuclearAtomModel) {
    const glow = new RadialGradient(0, 0, 0, 0, 0, GLOW_RADIUS)
      .addColorStop(0, 'rgba(255, 120, 110, 0.75)')
      .addColorStop(0.35, 'rgba(240, 80, 130, 0.26)')
      .addColorStop(1, 'rgba(240, 80, 130, 0)');
    const nucleus = new Node({
      children: [new Circle(GLOW_RADIUS, { fill: glow }), new ChargeSign('+', { radius: RADIUS })],
    });
    const unitsPerLength = DFXConstants.WINDOW_SIZE / model.bounds.width;
    // Brings the drawn radius of 10 to the true one in view units. The model gives 1.2 · ∛(2.5 ·
    // 20) ≈ 4.42 fm for 20 protons and about 7.35 fm for 92, so the nucleus grows far less than
    // its charge. The link has to run for the first count too, or the nucleus would start out of
    // scale.
    model.protonCountProperty.link(() => nucleus.setScaleMagnitude((model.nucleusRadius * unitsPerLength) / RADIUS));

    super(model, {
      summary: summaryString,
      atom: nucleus,
      legend: [[new ChargeSign('+', { radius: 12 }), nucleusString]],
      unit: 'fm',
    });
  }
}

deflexa.register('NearNucleusScreenView', NearNucleusScreenView);
export default NearNucleusScreenView;
