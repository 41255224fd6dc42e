// A weight with its hook and its mass written on it. The origin is the top of the hook.
import smallImage from 'image!BOUNCEL/mass250.svg';
import mediumImage from 'image!BOUNCEL/mass500.svg';
import largeImage from 'image!BOUNCEL/mass1000.svg';
import leftPattern from 'string!BOUNCEL/leftPattern';
import massHelpString from 'string!BOUNCEL/massHelp';
import massPattern from 'string!BOUNCEL/massPattern';
import rightPattern from 'string!BOUNCEL/rightPattern';
import stretchPattern from 'string!BOUNCEL/stretchPattern';
import Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import StringUtils from '#qorvcommon/StringUtils';
import BouncelConstants from '#sims/bouncel/BouncelConstants';
import type BouncelModel from '#sims/bouncel/model/BouncelModel';
import type Mass from '#sims/bouncel/model/Mass';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import palette from '#sims/common/palette';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

const { TRANSFORM, BEAM_HEIGHT } = BouncelConstants;
/**
 * Keyed by the color of a MassKind, so a new color needs its picture here.
 */
const PICTURES = { gold: smallImage, red: mediumImage, steel: largeImage };
/**
 * In view units. It serves only to center the label on the body instead of on the whole picture:
 * at a picture height of 75 the center is at 45, halfway between 15 and 75.
 */
const HOOK_HEIGHT = 15;
/**
 * The model counts in kilograms, so 0.25 is written as 250 g.
 */
const GRAMS = { unit: 'g', scale: 1000 };
const METERS = { unit: 'm', decimals: 2 };

// Between the scale and the panels, in meters.
const DRAG_BOUNDS = new Bounds2(0.2, 0, 2.7, BEAM_HEIGHT - 0.05);

class MassNode extends Node {
  readonly draggable: Draggable<Vector2>;

  constructor(model: BouncelModel, mass: Mass) {
    super();
    const { positionProperty, massProperty } = mass;
    // The picture keeps its top at y = 0 and is centered on x = 0. This puts the origin at the top
    // of the hook, the point that `positionProperty` describes.
    const picture = new Image(PICTURES[mass.color], { centerX: 0 });
    const label = new Text(format.text(massProperty.value, GRAMS), {
      font: palette.largeFont,
      fill: palette.light.text,
      maxWidth: picture.width - 10,
      centerX: 0,
      centerY: (HOOK_HEIGHT + picture.height) / 2,
    });

    // Only the mass that hangs at first asks to be pulled.
    const cue = model.springOf(mass) ? new DragCue({ along: 'y', centerX: 0, top: picture.bottom + 8 }) : undefined;
    this.children = cue ? [picture, label, cue] : [picture, label];
    // Both areas come from the picture alone, so the cue below it does not enlarge them. Touch
    // gets some room around it for a finger.
    this.touchArea = picture.bounds.dilatedXY(4, 12);
    this.mouseArea = picture.bounds;
    // The node follows the property whoever sets it: a drag, the way home in `Mass.headHome`, or
    // the swing in `Spring.publish`.
    positionProperty.link(({ x, y }) => this.setTranslation(TRANSFORM.modelToViewX(x), TRANSFORM.modelToViewY(y)));

    this.draggable = makeDraggable(this, {
      name: StringUtils.fillIn(massPattern, { mass: format.spoken(massProperty.value, GRAMS) }),
      helpText: massHelpString,
      transform: TRANSFORM,
      bounds: DRAG_BOUNDS,
      positionProperty,
      start: () => {
        this.moveToFront();
        model.grab(mass);
      },
      // The view only proposes a position. The model decides what becomes of it, and the node
      // moves when the property changes.
      moveTo: (position) => model.drag(mass, position),
      end: ({ interrupted }) => model.release(mass, interrupted),
      activate: () => model.toggleHook(mass),
      keepHeld: true,
      keyStep: 0.05,
      shiftKeyStep: 0.01,
      // A function, so that the place is worked out when it is asked for and not when the node is
      // built.
      spokenPlace: () => describePlace(model, mass),
      cue,
    });

    // On the floor the cue would point into the ground.
    model.springs[0].massAttachedProperty.lazyLink((hanging) => cue?.setVisible(cue.visible && hanging === mass));
  }
}

/** Where it hangs, by the stretch that the panel below shows; else from the floor and the nearest spring. */
function describePlace(model: BouncelModel, mass: Mass): string {
  const holder = model.springOf(mass);
  if (holder) {
    // Displacement counts upward, so a stretched spring has a negative one. The sign is turned:
    // −0.098 m is spoken as 9.8 cm.
    const stretch = format.spoken(-holder.displacementProperty.value, { unit: 'cm', scale: 100, decimals: 1 });
    return `${StringUtils.fillIn(stretchPattern, { number: holder.number })}: ${stretch}`;
  }
  const { x, y } = mass.positionProperty.value;
  // The distances keep their sign for the choice of side and are compared without it. With the
  // mass at 1.2 and springs at 1.0 and 1.6 they are 0.2 and −0.4, so the first spring is nearest
  // and the mass is to its right. On a tie the earlier spring wins. The sort works on the new
  // array from `map`, so the model's order stays. There must be at least one spring.
  const [[way, { number }]] = model.springs
    .map((spring) => [x - spring.positionProperty.value.x, spring] as const)
    .sort(([a], [b]) => Math.abs(a) - Math.abs(b));
  // A mass exactly under the spring counts as right of it. The height is that of its underside, so
  // it is 0 on the floor.
  return StringUtils.fillIn(way < 0 ? leftPattern : rightPattern, {
    height: format.spoken(y - mass.height, METERS),
    distance: format.spoken(Math.abs(way), METERS),
    number,
  });
}

export default MassNode;
