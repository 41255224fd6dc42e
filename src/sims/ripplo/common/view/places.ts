// The colors of the place of each scene.
import palette from '#sims/common/palette';
import type { Place } from '#sims/ripplo/common/view/PlaceNode';

/**
 * Holds what PlaceNode needs to draw the surroundings of each scene. Only the water's rows are
 * staggered, each by 0.37 of 1300, or 481. Using "satisfies" checks every entry against Place but
 * keeps the three keys known to the compiler.
 */
const places = {
  water: {
    ground: '#e6b97f',
    pieces: { width: 1300, height: 56, stagger: 0.37, joint: '#cf9c5e' },
    rim: { top: '#ffffff', bottom: '#dcecf8', edge: '#9cc0de' },
    ink: palette.light.text,
  },
  sound: {
    ground: '#8fd0c8',
    pieces: { width: 80, height: 80, stagger: 0, joint: '#b5e3dd' },
    rim: { top: '#f8dfb4', bottom: '#e9bd80', edge: '#a86a34' },
    ink: '#4a2c0c',
  },
  light: {
    ground: '#191838',
    pieces: { width: 80, height: 80, stagger: 0, joint: '#24234d' },
    rim: { top: '#434a80', bottom: '#2b305e', edge: '#6a73ad' },
    ink: palette.dark.text,
  },
} satisfies Record<string, Place>;

export default places;
