/*
 * Starts a simulation with two screens, one built on an intro model and one on a lab model. Each
 * screen gets two functions: the first makes the model, and the second makes the view from that
 * model.
 */
import introIcon from 'image!BINCAST/intro_icon.svg';
import labIcon from 'image!BINCAST/lab_icon.svg';
import introString from 'string!BINCAST/intro';
import labString from 'string!BINCAST/lab';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import BincastConstants from '#sims/bincast/common/BincastConstants';
import IntroModel from '#sims/bincast/intro/IntroModel';
import IntroScreenView from '#sims/bincast/intro/IntroScreenView';
import LabModel from '#sims/bincast/lab/model/LabModel';
import LabScreenView from '#sims/bincast/lab/view/LabScreenView';
import launch from '#sims/common/launch';
import Image from '#vellar/nodes/Image';

/**
 * Made once, outside the callback: both screens hold this same Property, so a new value would
 * reach them together.
 */
const backgroundColorProperty = new Property(BincastConstants.BACKGROUND_COLOR);

launch(() => [
  new Screen(
    () => new IntroModel(),
    (model) => new IntroScreenView(model),
    { name: introString, homeScreenIcon: new Image(introIcon), backgroundColorProperty },
  ),
  new Screen(
    () => new LabModel(),
    (model) => new LabScreenView(model),
    { name: labString, homeScreenIcon: new Image(labIcon), backgroundColorProperty },
  ),
]);
