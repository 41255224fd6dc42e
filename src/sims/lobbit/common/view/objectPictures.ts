// How the fired objects look. The middle of a picture is the point that flies.

import baseball from 'image!LOBBIT/baseball.png';
import cannonball from 'image!LOBBIT/cannonball.png';
import car from 'image!LOBBIT/car.png';
import football from 'image!LOBBIT/football.png';
import golfBall from 'image!LOBBIT/golfBall.png';
import human from 'image!LOBBIT/human.png';
import piano from 'image!LOBBIT/piano.png';
import pumpkin from 'image!LOBBIT/pumpkin.png';
import tankShell from 'image!LOBBIT/tankShell.png';
import type { PictureKey } from '#sims/lobbit/common/model/ProjectileObjectType';

interface ObjectPicture {
  image: HTMLImageElement;
  /** Of a long thing, in diameters. Such a thing flies nose first. */
  length?: number;
}

const objectPictures: Readonly<Record<PictureKey, ObjectPicture>> = {
  cannonball: { image: cannonball },
  tankShell: { image: tankShell, length: 3 },
  golfBall: { image: golfBall },
  baseball: { image: baseball },
  football: { image: football },
  pumpkin: { image: pumpkin },
  human: { image: human, length: 3.6 },
  piano: { image: piano },
  car: { image: car, length: 2.4 },
};

export default objectPictures;
