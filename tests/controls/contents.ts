// The sections of the page, from the top.
import type { Section } from './Section.ts';
import boxes from './sections/boxes.ts';
import buttons from './sections/buttons.ts';
import choices from './sections/choices.ts';
import resetAndSound from './sections/resetAndSound.ts';
import simulationParts from './sections/simulationParts.ts';
import sliders from './sections/sliders.ts';

/**
 * `Board` stacks the cards in this order and creates the controls of all sections, so a name used
 * in two of them makes it throw.
 */
export const SECTIONS: Section[] = [buttons, choices, sliders, boxes, resetAndSound, simulationParts];
