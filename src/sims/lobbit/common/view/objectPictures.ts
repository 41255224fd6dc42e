// How the fired objects look. The middle of a picture is the point that flies.

import baseball from 'image!LOBBIT/baseball.svg';
import cannonball from 'image!LOBBIT/cannonball.svg';
import car from 'image!LOBBIT/car.svg';
import football from 'image!LOBBIT/football.svg';
import golfBall from 'image!LOBBIT/golfBall.svg';
import human from 'image!LOBBIT/human.svg';
import piano from 'image!LOBBIT/piano.svg';
import pumpkin from 'image!LOBBIT/pumpkin.svg';
import tankShell from 'image!LOBBIT/tankShell.svg';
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
