// What the page's address sets.
import sprungl from '#sims/sprungl/sprungl';

const SprunglQueryParameters = {
  /** Every check box starts checked. */
  get DEV(): boolean {
    return qorv.brolt.queryParameters?.dev ?? false;
  },
};

sprungl.register('SprunglQueryParameters', SprunglQueryParameters);
export default SprunglQueryParameters;
