// The model of the screen that is to scale: a measuring tape, and masses in kilograms.
import astrune from '#sims/astrune/astrune';
import AstruneModule from '#sims/astrune/common/module/AstruneModule';
import RealModeList from '#sims/astrune/toScale/RealModeList';

class ToScaleModule extends AstruneModule {
  constructor() {
    super(true, (...properties) => new RealModeList(...properties), 0, true);
  }
}

astrune.register('ToScaleModule', ToScaleModule);
export default ToScaleModule;
