// Frames of the lab screen with the full table on it, against plain SVG calls that move 300 images.
import Fennick from '#fennick/Fennick';
import SimLauncher from '#garrow/SimLauncher';
import Vector2 from '#mox/Vector2';
import LabScreenModel from '#sims/zappel-dc/lab/model/LabScreenModel';
import LabScreenView from '#sims/zappel-dc/lab/view/LabScreenView';
import buildFullTable from '#tests/support/buildFullTable';
import TestPointer from '#tests/support/TestPointer';
import Display from '#vellar/display/Display';
import Node from '#vellar/nodes/Node';
import { race } from '../race.ts';

/**
 * Builds one lab per page and times its frames. measure waits for that lab, asks it for a function
 * that runs one frame in the wanted state, and races this against moving the plain images. The lab
 * is shared by all calls: once dragged has run, the meters stay visible and the pointer stays
 * down, so the flowing state has to be measured first.
 */
const IMAGES = 300;
const DT = 1 / 60;

const ready = new Promise<void>((resolve) => SimLauncher.launch(resolve)).then(createLab);

/** Milliseconds for one frame. */
export async function measure(state: 'flowing' | 'dragged', frames: number): Promise<Record<string, number>> {
  const lab = await ready;
  // A round holds many frames, as one alone may be too short to time well; the division below
  // brings it back to one frame. If 20 frames take 60 ms, the result is 3 ms.
  const repeated = (run: () => void) => () => {
    for (let frame = 0; frame < frames; frame++) {
      run();
    }
  };
  // lab[state]() runs once, before the race, so the time to set up a drag is not counted.
  const times = race({ ours: repeated(lab[state]()), 'plain SVG': repeated(lab.movePlainImages) });
  return Object.fromEntries(Object.entries(times).map(([name, time]) => [name, time / frames]));
}

function createLab() {
  const model = new LabScreenModel(Fennick.optional);
  const view = new LabScreenView(model);
  const { width, height } = view.layoutBounds;
  const options = { width, height, accessibility: true, assumeFullWindow: true };
  const display = new Display(new Node({ children: [view] }), options);
  document.body.replaceChildren(display.domElement);
  const [, junction] = buildFullTable(model);
  const mouse = new TestPointer(display);
  const frame = () => {
    model.step(DT);
    view.step(DT);
    display.updateDisplay();
  };
  // Draws once before anything else, as the query below needs an image element that is already in
  // the document.
  frame();

  return {
    movePlainImages: createPlainImages(document.querySelector('image')!),
    flowing: () => frame,
    dragged() {
      // The probes touch nothing, so that each tries all its points on every element.
      for (const meter of [model.voltmeter, model.ammeter]) {
        meter.visibleProperty.value = true;
        meter.bodyPositionProperty.value = new Vector2(360, 50);
      }
      // Model positions count from the centre of the layout bounds, so adding the centre gives the
      // point to press.
      const { x, y } = junction.positionProperty.value.plus(view.layoutBounds.center);
      // An earlier call leaves the button down, so it is released before the new press.
      mouse.up().down(x, y);
      if (!junction.isDragged) {
        throw new Error('the press missed the junction');
      }
      let angle = 0;
      return () => {
        angle += 0.1;
        // The path is a circle of radius 40 that starts at the pressed point: the offset is (0, 0)
        // at angle 0 and (0, 80) after half a turn, so the drag begins without a jump.
        mouse.move(x + 40 * Math.sin(angle), y + 40 * (1 - Math.cos(angle)));
        frame();
      };
    },
  };
}

function createPlainImages(image: Element): () => void {
  const svg = document.body.appendChild(document.createElementNS(image.namespaceURI, 'svg'));
  const images = Array.from({ length: IMAGES }, () => svg.appendChild(image.cloneNode() as Element));
  let time = 0;
  return () => {
    time += DT;
    // The time grows with every call, so each image gets a new transform in each frame.
    images.forEach((each, index) => void each.setAttribute('transform', `translate(${index + time},${time / 3})`));
  };
}
