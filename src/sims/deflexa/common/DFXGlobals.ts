// The settings that hold for all screens, and that no reset touches.
import BooleanProperty from '#pulvo/BooleanProperty';
import deflexa from '#sims/deflexa/deflexa';

const DFXGlobals = { projectorModeProperty: new BooleanProperty(false) };

deflexa.register('DFXGlobals', DFXGlobals);
export default DFXGlobals;
