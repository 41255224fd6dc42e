// The speakers, whose cones go out as they compress the air.
import inImage from 'image!RIPPLO/speakerIn.svg';
import middleImage from 'image!RIPPLO/speakerMiddle.svg';
import outImage from 'image!RIPPLO/speakerOut.svg';
import speakerString from 'string!RIPPLO/speaker';
import DerivedProperty from '#pulvo/DerivedProperty';
import showOnly from '#sims/common/showOnly';
import type SoundScene from '#sims/ripplo/common/model/SoundScene';
import DevicesNode from '#sims/ripplo/common/view/DevicesNode';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

// A smaller swing leaves the cone in the middle.
const LEAST_SWING = 0.15;

// From a picture's left edge to the speaker's rim.
const RIM_X = 80;

class SpeakersNode extends DevicesNode {
  constructor(scene: SoundScene) {
    const shownProperty = new DerivedProperty([scene.swingProperty], (swing) =>
      Math.abs(swing) < LEAST_SWING ? middleImage : swing < 0 ? inImage : outImage,
    );
    const createCone = (picture: HTMLImageElement) => {
      const image = new Image(picture, { x: -RIM_X, centerY: 0 });
      showOnly(shownProperty, picture, image);
      return image;
    };
    super(scene, {
      name: speakerString,
      createPicture: () => new Node({ children: [inImage, middleImage, outImage].map(createCone) }),
      buttonPlace: { x: 21 - RIM_X, y: 0 },
    });
  }
}

export default SpeakersNode;
