/*
 * Joins the intro's model and view into one screen. The first function makes the model; the second
 * is given that model and builds the view on it, so what is dragged in the view moves the model's
 * own people. Name and icons go along as options.
 */
import iconImage from 'image!TILTRUM/intro-icon.png';
import smallIconImage from 'image!TILTRUM/intro-icon-small.png';
import nameString from 'string!TILTRUM/intro';
import Screen from '#garrow/Screen';
import TLTIntroModel from '#sims/tiltrum/intro/TLTIntroModel';
import TLTIntroView from '#sims/tiltrum/intro/TLTIntroView';
import tiltrum from '#sims/tiltrum/tiltrum';
import Image from '#vellar/nodes/Image';

class TLTIntroScreen extends Screen<TLTIntroModel, TLTIntroView> {
  constructor() {
    super(
      () => new TLTIntroModel(),
      (model) => new TLTIntroView(model),
      {
        name: nameString,
        homeScreenIcon: new Image(iconImage),
        navigationBarIcon: new Image(smallIconImage),
      },
    );
  }
}

tiltrum.register('TLTIntroScreen', TLTIntroScreen);
export default TLTIntroScreen;
