// What the components say to screen readers.
import a11yStrings from '#trell/a11yStrings';
import trell from '#trell/trell';

const TrellA11yStrings = a11yStrings({
  accordionBoxCollapse: 'Collapse',
  accordionBoxExpand: 'Expand',
  close: 'Close',
});

trell.register('TrellA11yStrings', TrellA11yStrings);
export default TrellA11yStrings;
