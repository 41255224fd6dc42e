// The gallery's one scene that takes input, with a check box for each of the display's debug overlays.
import Display from '#vellar/display/Display';
import LampScene from './LampScene.ts';

const OVERLAYS = [
  ['Pointers', 'setPointerDisplayVisible'],
  ['Pointer areas', 'setPointerAreaDisplayVisible'],
  ['Canvas nodes', 'setCanvasNodeBoundsVisible'],
  ['Fitted blocks', 'setFittedBlockBoundsVisible'],
] as const;

/** Returns the content of a figure: the picture and its caption. */
export default function showLamp(): HTMLElement[] {
  const container = Object.assign(document.createElement('div'), { id: 'lamp' });
  const options = { ...LampScene.SIZE, container, backgroundColor: 'white', listenToOnlyElement: true };
  const display = new Display(new LampScene(), options);
  display.initializeEvents();
  display.updateOnRequestAnimationFrame();

  const caption = document.createElement('figcaption');
  caption.append('Debug overlays:');
  for (const [name, setVisible] of OVERLAYS) {
    const box = Object.assign(document.createElement('input'), { type: 'checkbox' });
    box.addEventListener('change', () => display[setVisible](box.checked));
    caption.appendChild(document.createElement('label')).append(box, name);
  }
  return [container, caption];
}
