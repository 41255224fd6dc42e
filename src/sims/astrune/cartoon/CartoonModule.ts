// The model of the cartoon: no measuring tape, and masses as multiples.
import astrune from '#sims/astrune/astrune';
import CartoonModeList from '#sims/astrune/cartoon/CartoonModeList';
import AstruneModule from '#sims/astrune/common/module/AstruneModule';

class CartoonModule extends AstruneModule {
  constructor() {
    super(false, (...properties) => new CartoonModeList(...properties), 0, false);
  }
}

astrune.register('CartoonModule', CartoonModule);
export default CartoonModule;
