// One scene in one view, as an element for the page.
import Display from '#vellar/display/Display';
import Node from '#vellar/nodes/Node';
import type { Scene, View } from './Scene.ts';

/**
 * Shows a scene in a div of fixed size, in one of two ways. Most views get a live Display inside
 * the div, while "toCanvas" has no display and puts an exported canvas there. The constructor
 * draws once, and update draws again by the same way after the scene has changed.
 */
const FRAME = { width: 240, height: 160, backgroundColor: 'white' };

class Picture {
  readonly element = document.createElement('div');
  readonly view: View;

  /** Null for the export, which needs none. */
  readonly display: Display | null;

  private readonly root: Node;

  static allOf(scene: Scene): Picture[] {
    // Scenes with input get no export, as a plain canvas has no nodes to press.
    const views: View[] = scene.takesInput ? scene.renderers : [...scene.renderers, 'toCanvas'];
    return views.map((view) => new Picture(scene, view));
  }

  constructor(scene: Scene, view: View) {
    this.view = view;
    this.element.style.cssText = `width: ${FRAME.width}px; height: ${FRAME.height}px; background: ${FRAME.backgroundColor}`;
    // With null the root forces no renderer, which leaves the choice to the nodes of a mixed
    // scene.
    const renderer = view === 'mixed' || view === 'toCanvas' ? null : view;
    this.root = new Node({ renderer, children: scene.create(view) });
    const options = { ...FRAME, container: this.element, listenToOnlyElement: true };
    this.display = view === 'toCanvas' ? null : new Display(this.root, options);
    if (scene.takesInput) {
      this.display?.initializeEvents();
    }
    this.update();
  }

  update(): void {
    if (this.display) {
      this.display.updateDisplay();
      return;
    }
    const show = (canvas: HTMLCanvasElement) => {
      canvas.style.cssText = 'display: block; width: 100%; height: 100%';
      // Replaces the earlier canvas, so repeated updates don't pile up.
      this.element.replaceChildren(canvas);
    };
    // Exports at device resolution: at a ratio of 2 the canvas has 480 by 320 pixels, and its
    // style fits them into 240 by 160. The magnitude is set, not multiplied, so a second update
    // doesn't scale twice.
    this.root.setScaleMagnitude(devicePixelRatio);
    this.root.toCanvas(show, 0, 0, FRAME.width * devicePixelRatio, FRAME.height * devicePixelRatio);
  }

  dispose(): void {
    this.display?.dispose();
    this.element.remove();
  }
}

export default Picture;
