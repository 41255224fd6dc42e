// The gallery: what the scene graph can draw, each scene side by side in every renderer that can draw it.
import { loadPictures, SECTIONS } from './contents.ts';
import showLamp from './lamp/showLamp.ts';
import Picture from './Picture.ts';
import { GRAY, INK, MIST } from './palette.ts';
import type { Scene, View } from './Scene.ts';

/**
 * Each scene that changes gets its own timer with this period, so rows tick independently of one
 * another.
 */
const CHANGE_INTERVAL_MS = 1000;

/**
 * Typed by View, so a renderer added to that union does not compile until it has a caption here.
 */
const CAPTIONS: Record<View, string> = {
  svg: 'SVG',
  canvas: 'Canvas',
  dom: 'DOM',
  webgl: 'WebGL',
  mixed: 'All four at once',
  toCanvas: 'Exported by toCanvas',
};

const INTRODUCTION =
  'A view is a tree of nodes, described once. A display draws it through SVG, Canvas, the DOM or WebGL, whichever ' +
  'suits each node. Every row below is one scene, drawn live by each renderer that can draw all of it.';

/**
 * Has the two fields that createRow reads, and serves as the type of its first parameter. A Scene
 * fits that type too, so both kinds of row share one layout.
 */
const LAMP = {
  title: 'Without eyes or fingers',
  description:
    'The scene has a second form, which a screen reader speaks and Tab walks through. Each control shows the ' +
    'keyboard focus in another way.',
};

/**
 * The child selectors rely on the nesting that createRow builds: a header and then a div of
 * figures inside each article. Changing that nesting means changing the rules here.
 */
const STYLE = `
  body { max-width: 1520px; margin: 0 auto; padding: 40px 24px; background: #f5f7fb; color: ${INK};
    font: 15px/22px system-ui, Arial, sans-serif }
  h1 { margin: 0 0 12px; font-size: 32px; line-height: 40px }
  h2 { margin: 44px 0 12px; font-size: 22px; line-height: 28px }
  h3 { margin: 0 0 4px; font-size: 16px }
  p { max-width: 760px; margin: 0; color: #55627a }
  article { display: flex; flex-wrap: wrap; gap: 12px 24px; padding: 18px 0 12px; border-top: 1px solid #d9e0ec }
  article > header { width: 216px; font-size: 14px; line-height: 20px }
  article > div { display: flex; flex: 1 1 240px; flex-wrap: wrap; gap: 12px 16px }
  figure { margin: 0 }
  figure > div { box-shadow: 0 0 0 1px ${MIST}, 0 1px 4px ${GRAY} }
  figcaption { margin-top: 6px; color: #55627a; font-size: 12px; text-align: center }
  figcaption label { margin-left: 12px }
  figcaption input { vertical-align: -3px }`;

/**
 * Strings go in through append, which makes text nodes of them, so characters such as < in a title
 * show as they are.
 */
function element(name: keyof HTMLElementTagNameMap, ...content: (Element | string)[]): HTMLElement {
  const result = document.createElement(name);
  result.append(...content);
  return result;
}

function createRow({ title, description }: typeof LAMP, figures: HTMLElement[]): HTMLElement {
  return element(
    'article',
    element('header', element('h3', title), element('p', description)),
    element('div', ...figures),
  );
}

/**
 * All pictures of a row come from the same scene object. That is why change runs once per tick,
 * ahead of the loop: calling it for each picture would advance the scene several times and leave
 * the renderers showing different moments.
 */
function createSceneRow(scene: Scene): HTMLElement {
  const pictures = Picture.allOf(scene);
  const { change } = scene;
  if (change) {
    setInterval(() => {
      change();
      for (const picture of pictures) {
        picture.update();
      }
    }, CHANGE_INTERVAL_MS);
  }
  if (scene.takesInput) {
    // A picture may come without a display, and such a one is skipped. The others refresh on every
    // animation frame, since input can alter them at any time.
    for (const { display } of pictures) {
      display?.updateOnRequestAnimationFrame();
    }
  }
  const figures = pictures.map((picture) =>
    element('figure', picture.element, element('figcaption', CAPTIONS[picture.view])),
  );
  return createRow(scene, figures);
}

function createSection([title, scenes]: [string, Scene[]]): HTMLElement {
  // The section is recognized by the identity of its scene array, not by its title. Elsewhere the
  // list stays empty and showLamp is never called, so its display exists once.
  const liveRows = scenes === SECTIONS.Accessibility ? [createRow(LAMP, [element('figure', ...showLamp())])] : [];
  return element('section', element('h2', title), ...liveRows, ...scenes.map(createSceneRow));
}

async function show(): Promise<void> {
  // Has to finish before the rows are built below, because createSection creates the scenes'
  // pictures at once.
  await loadPictures();
  document.title = 'Vellar gallery';
  document.head.append(element('style', STYLE));
  document.body.append(
    element('h1', document.title),
    element('p', INTRODUCTION),
    ...Object.entries(SECTIONS).map(createSection),
  );
}

show();
