/*
 * Builds the exhibits for the controls of a simulation, from play and zoom buttons to faucets and
 * a gauge. Most count firings or flip a flag. Two pairs share state, so `create` makes one of each
 * pair before the record: the step button gets the flag of the play button, and the gauge shows
 * the flow of the second faucet.
 */
import Range from '#mox/Range';
import Property from '#pulvo/Property';
import EraserButton from '#vellar-qorv/buttons/EraserButton';
import InfoButton from '#vellar-qorv/buttons/InfoButton';
import PlayPauseButton from '#vellar-qorv/buttons/PlayPauseButton';
import StepButton from '#vellar-qorv/buttons/StepButton';
import ZoomButton from '#vellar-qorv/buttons/ZoomButton';
import FaucetNode, { type FaucetNodeOptions } from '#vellar-qorv/FaucetNode';
import GaugeNode from '#vellar-qorv/GaugeNode';
import LaserPointerNode from '#vellar-qorv/LaserPointerNode';
import { counting, flipping } from '../exhibits.ts';
import type { Exhibit, Section } from '../Section.ts';

const MAX_FLOW_RATE = 10;

function faucet(accessibleName: string, options?: FaucetNodeOptions): Exhibit {
  const property = new Property(0);
  const allOptions = { accessibleName, accessibleDecimalPlaces: 1, scale: 0.4, ...options };
  return { node: new FaucetNode(MAX_FLOW_RATE, property, new Property(true), allOptions), property };
}

export default {
  title: 'Simulation parts',
  create() {
    const playPause = flipping((property) => new PlayPauseButton(property));
    // `Exhibit` types its property as optional, read-only and unknown; `flipping` made this one
    // from `false`, so the cast holds.
    const isPlayingProperty = playPause.property as Property<boolean>;
    const stayingOpen = faucet('Drain', { closeOnRelease: false });
    // The gauge's exhibit has no property, so the board shows no value for it and `fuzz` does not
    // expect a change.
    return {
      'play and pause': playPause,
      step: counting((listener) => new StepButton({ listener, isPlayingProperty })),
      'zoom in': counting((listener) => new ZoomButton({ listener })),
      'zoom out': counting((listener) => new ZoomButton({ listener, in: false })),
      eraser: counting((listener) => new EraserButton({ listener, accessibleName: 'Erase the trace' })),
      information: counting((listener) => new InfoButton({ listener })),
      'laser pointer': flipping((property) => new LaserPointerNode(property, { buttonName: 'Beam' })),
      faucet: faucet('Water'),
      'faucet that stays open': stayingOpen,
      'its gauge': {
        node: new GaugeNode(stayingOpen.property as Property<number>, 'Flow', new Range(0, MAX_FLOW_RATE), {
          scale: 0.6,
        }),
      },
    };
  },
} satisfies Section;
