// The same scene in each way of drawing it: boxes in groups of ten, of which any can be moved.
import Konva from 'konva';
import * as Pixi from 'pixi.js';
import Two from 'two.js';
import Display from '#vellar/display/Display';
import type { RendererName } from '#vellar/display/Renderer';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

/**
 * Each contender is made by a function that builds the whole scene in the given container and
 * returns two closures over it: move places one box by its index, and draw brings the scene to the
 * screen where the library needs telling. All of them build through createBoxes, so an index means
 * the same box and colour everywhere. CONTENDERS sorts the creators by renderer, so that only like
 * is raced with like.
 */
export const WIDTH = 800;
export const HEIGHT = 600;
export const BOX_SIZE = 20;

const GROUP_SIZE = 10;
const COLORS = ['#d33', '#38d', '#3a5', '#eb2'];
const SVG = 'http://www.w3.org/2000/svg';

export interface Contender {
  /**
   * The index must be a whole number from 0 to count - 1, as it goes straight into an array of
   * boxes.
   */
  move(index: number, x: number, y: number): void;
  draw(): void;
}

/**
 * A creator may return a promise, as the one for Pixi does, so callers have to await the result.
 */
type CreateContender = (container: HTMLDivElement, count: number) => Contender | Promise<Contender>;

function createBoxes<Box>(count: number, createBox: (color: string) => Box, addGroup: (boxes: Box[]) => void): Box[] {
  // The colour changes with the group: boxes 0 to 9 get the first, 10 to 19 the second, and 40 to
  // 49 the first again.
  const boxes = Array.from({ length: count }, (_, i) => createBox(COLORS[Math.floor(i / GROUP_SIZE) % COLORS.length]));
  for (let start = 0; start < count; start += GROUP_SIZE) {
    // slice stops at the end of the array, so the last group may be smaller: 25 boxes make groups
    // of 10, 10 and 5.
    addGroup(boxes.slice(start, start + GROUP_SIZE));
  }
  return boxes;
}

const ours =
  (renderer: RendererName): CreateContender =>
  (container, count) => {
    const root = new Node({ renderer });
    const boxes = createBoxes(
      count,
      (fill) => new Rectangle(0, 0, BOX_SIZE, BOX_SIZE, { fill }),
      (children) => root.addChild(new Node({ children })),
    );
    const display = new Display(root, { container, width: WIDTH, height: HEIGHT });
    return { move: (index, x, y) => boxes[index].setTranslation(x, y), draw: () => display.updateDisplay() };
  };

const plainSVG: CreateContender = (container, count) => {
  container.innerHTML = `<svg width="${WIDTH}" height="${HEIGHT}"></svg>`;
  const boxes = createBoxes(
    count,
    (fill) => {
      // Each box is a group element around its rectangle, and move sets the transform on that
      // outer element.
      const box = document.createElementNS(SVG, 'g');
      box.innerHTML = `<rect width="${BOX_SIZE}" height="${BOX_SIZE}" fill="${fill}"/>`;
      return box;
    },
    (children) => container.firstChild!.appendChild(document.createElementNS(SVG, 'g')).append(...children),
  );
  // draw has nothing to do, since the browser itself paints changed attributes in its next frame.
  return { move: (index, x, y) => boxes[index].setAttribute('transform', `translate(${x},${y})`), draw() {} };
};

const plainCanvas: CreateContender = (container, count) => {
  const canvas = Object.assign(document.createElement('canvas'), { width: WIDTH, height: HEIGHT });
  const context = container.appendChild(canvas).getContext('2d')!;
  // A canvas keeps no scene, so the boxes are plain records and the groups are dropped. move only
  // stores the position, which shows after the next draw.
  const boxes = createBoxes(
    count,
    (fill) => ({ fill, x: 0.5, y: 0.5 }),
    () => {},
  );
  return {
    move(index, x, y) {
      boxes[index].x = x;
      boxes[index].y = y;
    },
    draw() {
      // Every draw clears the canvas and paints all boxes again, however few have moved. Later
      // boxes cover earlier ones.
      context.clearRect(0, 0, WIDTH, HEIGHT);
      for (const { fill, x, y } of boxes) {
        context.fillStyle = fill;
        context.fillRect(x, y, BOX_SIZE, BOX_SIZE);
      }
    },
  };
};

const konva: CreateContender = (container, count) => {
  // This switch is global to Konva. With it on, changed nodes would schedule draws of their own
  // besides those that draw asks for.
  Konva.autoDrawEnabled = false;
  // Without listening it draws no second canvas for hit tests, which nobody else here draws either.
  const layer = new Konva.Layer({ listening: false });
  new Konva.Stage({ container, width: WIDTH, height: HEIGHT }).add(layer);
  const boxes = createBoxes(
    count,
    (fill) => new Konva.Rect({ width: BOX_SIZE, height: BOX_SIZE, fill }),
    (children) => layer.add(new Konva.Group().add(...children)),
  );
  // drawScene paints at once, whereas batchDraw would put the work off to an animation frame,
  // outside the measured script time.
  return { move: (index, x, y) => boxes[index].position({ x, y }), draw: () => layer.drawScene() };
};

const two =
  (type: 'svg' | 'canvas'): CreateContender =>
  (container, count) => {
    const scene = new Two({ type: Two.Types[type], width: WIDTH, height: HEIGHT }).appendTo(container);
    const boxes = createBoxes(
      count,
      (fill) => Object.assign(new Two.Rectangle(0, 0, BOX_SIZE, BOX_SIZE).noStroke(), { fill }),
      (children) => scene.add(new Two.Group(children)),
    );
    return { move: (index, x, y) => boxes[index].position.set(x, y), draw: () => scene.update() };
  };

/**
 * Async because Pixi sets up its renderer asynchronously; the canvas exists only after the await.
 */
const pixi: CreateContender = async (container, count) => {
  const renderer = await Pixi.autoDetectRenderer({
    preference: 'webgl',
    width: WIDTH,
    height: HEIGHT,
    antialias: true,
  });
  container.append(renderer.canvas);
  const stage = new Pixi.Container();
  // The tint multiplies the texture's colour, so on a white texture the box shows the tint itself.
  // All boxes share that one texture.
  const boxes = createBoxes(
    count,
    (tint) => new Pixi.Sprite({ texture: Pixi.Texture.WHITE, width: BOX_SIZE, height: BOX_SIZE, tint }),
    (children) => stage.addChild(new Pixi.Container({ children })),
  );
  return { move: (index, x, y) => boxes[index].position.set(x, y), draw: () => renderer.render(stage) };
};

export const CONTENDERS = {
  svg: { ours: ours('svg'), plain: plainSVG, 'two.js': two('svg') },
  canvas: { ours: ours('canvas'), plain: plainCanvas, konva, 'two.js': two('canvas') },
  webgl: { ours: ours('webgl'), 'pixi.js': pixi },
} satisfies Record<string, Record<string, CreateContender>>;
