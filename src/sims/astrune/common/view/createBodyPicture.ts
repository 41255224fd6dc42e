// The drawings of the bodies. Each is a square with the body in its middle.
import earthImage from 'image!ASTRUNE/earth.svg';
import moonImage from 'image!ASTRUNE/moon.svg';
import genericImage from 'image!ASTRUNE/planet_generic.svg';
import stationImage from 'image!ASTRUNE/station.svg';
import sunImage from 'image!ASTRUNE/sun.svg';
import Vector2 from '#mox/Vector2';
import Image from '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';

// `radius` is that of the body in the drawing's own units, without glow or air.
const PICTURES = {
  star: { image: sunImage, radius: 50 },
  planet: { image: earthImage, radius: 96 },
  otherPlanet: { image: genericImage, radius: 96 },
  moon: { image: moonImage, radius: 100 },
  station: { image: stationImage, radius: 72 },
};

/** Centered on the origin. */
export default function createBodyPicture(name: keyof typeof PICTURES, radius: number): Node {
  const picture = PICTURES[name];
  return new Image(picture.image, { scale: radius / picture.radius, center: Vector2.ZERO });
}
