// Which simulation this page is, as the update service and the maker's links know it.
import garrow from '#garrow/garrow';

const packageJSON = {
  name: qorv.brolt.project ?? '',
  version: qorv.brolt.version ?? '0.0.0',
} as const;

garrow.register('packageJSON', packageJSON);
export default packageJSON;
