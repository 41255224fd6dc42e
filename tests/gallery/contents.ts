// The scenes of the gallery, in the order of the page. Mind that each WebGL block of each picture holds a context,
// and that a browser drops the oldest beyond 16.
import type { Scene } from './Scene.ts';
import accordionBoxes from './scenes/accordionBoxes.ts';
import alignBoxes from './scenes/alignBoxes.ts';
import arrows from './scenes/arrows.ts';
import barrier from './scenes/barrier.ts';
import booleanShapes from './scenes/booleanShapes.ts';
import buttonListener from './scenes/buttonListener.ts';
import buttonLooks from './scenes/buttonLooks.ts';
import canvasNode from './scenes/canvasNode.ts';
import capsAndJoins from './scenes/capsAndJoins.ts';
import carousels from './scenes/carousels.ts';
import choices from './scenes/choices.ts';
import circles from './scenes/circles.ts';
import clipping from './scenes/clipping.ts';
import colors from './scenes/colors.ts';
import comboBoxes from './scenes/comboBoxes.ts';
import dashes from './scenes/dashes.ts';
import downUpListener from './scenes/downUpListener.ts';
import dragListener from './scenes/dragListener.ts';
import faucets from './scenes/faucets.ts';
import fireListener from './scenes/fireListener.ts';
import focusRings from './scenes/focusRings.ts';
import glyphs from './scenes/glyphs.ts';
import images from './scenes/images.ts';
import instruments from './scenes/instruments.ts';
import keyboardHelp from './scenes/keyboardHelp.ts';
import keys from './scenes/keys.ts';
import layers from './scenes/layers.ts';
import layoutBoxes from './scenes/layoutBoxes.ts';
import lightAndTools from './scenes/lightAndTools.ts';
import linearGradients from './scenes/linearGradients.ts';
import lines from './scenes/lines.ts';
import links from './scenes/links.ts';
import mipmaps from './scenes/mipmaps.ts';
import mixedRenderers from './scenes/mixedRenderers.ts';
import numberControls from './scenes/numberControls.ts';
import opacity from './scenes/opacity.ts';
import outdoors from './scenes/outdoors.ts';
import paths from './scenes/paths.ts';
import patterns from './scenes/patterns.ts';
import plane from './scenes/plane.ts';
import popups from './scenes/popups.ts';
import pressListener from './scenes/pressListener.ts';
import properties from './scenes/properties.ts';
import pushButtons from './scenes/pushButtons.ts';
import radialGradients from './scenes/radialGradients.ts';
import radioButtonGroups from './scenes/radioButtonGroups.ts';
import rectangles from './scenes/rectangles.ts';
import resetButtons from './scenes/resetButtons.ts';
import richText from './scenes/richText.ts';
import simpleDragHandler from './scenes/simpleDragHandler.ts';
import sliders from './scenes/sliders.ts';
import spinningIndicators from './scenes/spinningIndicators.ts';
import standardButtons from './scenes/standardButtons.ts';
import symbols from './scenes/symbols.ts';
import text from './scenes/text.ts';
import transforms from './scenes/transforms.ts';
import webGLNode from './scenes/webGLNode.ts';

/**
 * Groups the scenes under their headings and offers a way to wait for the pictures they draw. The
 * table holds scene objects and no nodes; nodes come into being when create is called on a scene.
 * Since the imports run before loadPictures can be called, the top level of a scene module can't
 * count on decoded pictures, while its create can, provided the caller has waited. Both keys and
 * arrays keep the order in which they are written, so moving an entry moves the scene. One entry
 * is spread because its module exports a list of scenes and not a single one.
 */
export const SECTIONS: Record<string, Scene[]> = {
  Shapes: [paths, rectangles, circles, lines, booleanShapes, plane],
  'Text and pictures': [text, richText, images, mipmaps],
  'Nodes that paint themselves': [canvasNode, webGLNode],
  Layout: [layoutBoxes, alignBoxes],
  'Paints and line styles': [colors, properties, linearGradients, radialGradients, patterns, capsAndJoins, dashes],
  Composition: [transforms, clipping, opacity, layers, mixedRenderers],
  Input: [pressListener, fireListener, dragListener, downUpListener, buttonListener, simpleDragHandler, links],
  Accessibility: [focusRings],
  Controls: [buttonLooks, pushButtons, radioButtonGroups, choices, sliders],
  'Boxes and popups': [glyphs, accordionBoxes, carousels, comboBoxes, popups],
  'Simulation parts': [resetButtons, numberControls, keys, ...keyboardHelp, arrows, spinningIndicators, barrier],
  'Drawn parts': [standardButtons, instruments, faucets, lightAndTools, symbols, outdoors],
};

/** Scenes are made and drawn once, so their pictures have to be there first. */
export function loadPictures(): Promise<unknown> {
  // Settles when the slowest image is decoded, and at once for an empty list. If a single image
  // can't be decoded, the whole promise is rejected, even though others may be ready. The
  // exclamation mark is for the compiler and checks nothing at run time: the list has to be set
  // before the call, and as the function isn't async, a missing one would throw here and not come
  // back as a rejected promise. The resolved value carries nothing of use, so callers just wait
  // for it.
  return Promise.all(qorvImages!.map((image) => image.decode()));
}
