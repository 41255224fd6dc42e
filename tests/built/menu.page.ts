// A simulation with everything that the menu and its dialogs can show. Its first screen is white, its second black.
import ProjectorModeCheckbox from '#garrow/ProjectorModeCheckbox';
import Screen from '#garrow/Screen';
import ScreenView from '#garrow/ScreenView';
import Sim from '#garrow/Sim';
import SimLauncher from '#garrow/SimLauncher';
import Property from '#pulvo/Property';
import { LTR, POP } from '#qorvcommon/embeddingMarks';
import Circle from '#vellar/nodes/Circle';
import GeneralNavigationHelpContent from '#vellar-qorv/keyboard/help/GeneralNavigationHelpContent';

/**
 * The name doubles as the background color, so it has to be a valid CSS color. The red circle
 * gives the screenshot test a known color to look for.
 */
function createScreen(name: string): Screen {
  const createView = () => new ScreenView().addChild(new Circle(100, { fill: 'red', x: 200, y: 200 }));
  return new Screen(() => ({}), createView, { name, backgroundColorProperty: new Property(name) });
}

SimLauncher.launch(() => {
  // The title has embedding marks and an ampersand, the credits an empty entry and markup. The
  // About dialog is expected to omit the empty entry and to show the thanks as "To all".
  new Sim(`${LTR}Toy & Lab${POP}`, [createScreen('white'), createScreen('black')], {
    credits: { team: 'Ada, Bo', graphicArts: '', leadDesign: 'Cy', thanks: 'To <b>all</b>' },
    optionsNode: new ProjectorModeCheckbox(),
    keyboardHelpNode: new GeneralNavigationHelpContent(),
    supportsSound: true,
    supportsEnhancedSound: true,
  }).start();
});
