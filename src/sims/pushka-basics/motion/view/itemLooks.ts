// The name and the pictures of each item.
import adultHolding from 'image!PUSHKA_BASICS/adult-holding.png';
import adultSitting from 'image!PUSHKA_BASICS/adult-sitting.png';
import adultStanding from 'image!PUSHKA_BASICS/adult-standing.png';
import childHolding from 'image!PUSHKA_BASICS/child-holding.png';
import childSitting from 'image!PUSHKA_BASICS/child-sitting.png';
import childStanding from 'image!PUSHKA_BASICS/child-standing.png';
import crateImage from 'image!PUSHKA_BASICS/crate.svg';
import trashCanImage from 'image!PUSHKA_BASICS/trash-can.svg';
import adultString from 'string!PUSHKA_BASICS/item.adult';
import childString from 'string!PUSHKA_BASICS/item.child';
import crateString from 'string!PUSHKA_BASICS/item.crate';
import secondCrateString from 'string!PUSHKA_BASICS/item.secondCrate';
import trashCanString from 'string!PUSHKA_BASICS/item.trashCan';
import type { ItemName } from '#sims/pushka-basics/motion/model/Item';

export interface ItemLook {
  label: string;
  /** From the middle of the stack to where the pusher's hands meet the item. */
  grip: number;
  /**
   * Left out for the rigid items, where undefined counts as no. PusherNode reads it for the lowest
   * item of the stack: without a skateboard under a person, the pusher stoops instead of leaning.
   */
  isPerson?: boolean;
  standing: HTMLImageElement;
  /** On the stack, without a load and with one. Both have one size. */
  sitting: HTMLImageElement;
  holding: HTMLImageElement;
}

/**
 * One picture fills all three poses, so code that picks a pose needs no special case for things
 * that have just one shape.
 */
const rigid = (image: HTMLImageElement) => ({ standing: image, sitting: image, holding: image });

/**
 * The Record type makes the compiler ask for an entry for each item name. Grips are in view units:
 * for a crate pushed to the right, PusherNode puts the right edge of the pusher's picture at -45,
 * and at 45, mirrored, for a push to the left.
 */
const itemLooks: Record<ItemName, ItemLook> = {
  trashCan: { label: trashCanString, grip: 28, ...rigid(trashCanImage) },
  crate: { label: crateString, grip: 45, ...rigid(crateImage) },
  secondCrate: { label: secondCrateString, grip: 45, ...rigid(crateImage) },
  child: {
    label: childString,
    grip: 18,
    isPerson: true,
    standing: childStanding,
    sitting: childSitting,
    holding: childHolding,
  },
  adult: {
    label: adultString,
    grip: 24,
    isPerson: true,
    standing: adultStanding,
    sitting: adultSitting,
    holding: adultHolding,
  },
};

export default itemLooks;
