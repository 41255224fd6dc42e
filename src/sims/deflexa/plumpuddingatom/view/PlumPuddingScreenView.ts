// The atom as a ball of positive charge, with as many electrons in it as it has protons.
import puddingImage from 'image!DEFLEXA/plumPudding.svg';
import electronString from 'string!DEFLEXA/electron';
import positiveChargeString from 'string!DEFLEXA/positiveCharge';
import summaryString from 'string!DEFLEXA/summary.plumPudding';
import Vector2 from '#mox/Vector2';
import ChargeSign from '#sims/common/ChargeSign';
import DFXConstants from '#sims/deflexa/common/DFXConstants';
import DFXScreenView from '#sims/deflexa/common/view/DFXScreenView';
import deflexa from '#sims/deflexa/deflexa';
import type PlumPuddingAtomModel from '#sims/deflexa/plumpuddingatom/model/PlumPuddingAtomModel';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

// Things that follow each other at this angle fill a disc evenly, as the seeds of a sunflower do.
const GOLDEN_ANGLE = Math.PI * (3 - Math.sqrt(5));

// Larger, and the alpha particles are lost among the electrons of gold.
const ELECTRON_RADIUS = 5.5;

class PlumPuddingScreenView extends DFXScreenView {
  constructor(model: PlumPuddingAtomModel) {
    const radius = (DFXConstants.ATOM_RADIUS * DFXConstants.WINDOW_SIZE) / model.bounds.width;
    const ball = new Image(puddingImage, { scale: (2 * radius) / puddingImage.width, center: Vector2.ZERO });
    const electrons = Array.from(
      { length: model.protonCountProperty.range.max },
      () => new ChargeSign('-', { radius: ELECTRON_RADIUS }),
    );
    model.protonCountProperty.link((count) => {
      for (const [index, electron] of electrons.entries()) {
        const distance = (radius - 3 * ELECTRON_RADIUS) * Math.sqrt(Math.min(1, (index + 0.5) / count));
        electron.mutate({ visible: index < count, translation: Vector2.createPolar(distance, index * GOLDEN_ANGLE) });
      }
    });

    super(model, {
      summary: summaryString,
      atom: new Node({ children: [ball, ...electrons] }),
      legend: [
        [createPuddingIcon(), positiveChargeString],
        [new ChargeSign('-'), electronString],
      ],
      unit: 'pm',
    });
  }
}

function createPuddingIcon(): Node {
  const plus = new Path('M8 14h12M14 8v12', { stroke: 'white', lineWidth: 2.5, lineCap: 'round' });
  return new Node({ children: [new Image(puddingImage, { maxWidth: 28 }), plus] });
}

deflexa.register('PlumPuddingScreenView', PlumPuddingScreenView);
export default PlumPuddingScreenView;
