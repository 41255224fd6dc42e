/*
 * Shows one kind of faucet in four conditions. Each has its flow rate and enabled flag in
 * Properties of its own, so using one does not affect the others.
 */
import Property from '#pulvo/Property';
import FaucetNode, { type FaucetNodeOptions } from '#vellar-qorv/FaucetNode';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Faucets',
  description: 'Closed, wide open on a longer pipe, disabled, and as a mere picture.',
  renderers: ['svg', 'canvas'],
  create() {
    // A flowRate of 1 equals the first argument, which makes that faucet wide open.
    const faucet = (flowRate: number, isEnabled: boolean, options: FaucetNodeOptions) =>
      new FaucetNode(1, new Property(flowRate), new Property(isEnabled), options);
    return [
      faucet(0, true, { scale: 0.5, x: 60, y: 140 }),
      faucet(1, true, { scale: 0.25, x: 180, y: 72, horizontalPipeLength: 240 }),
      faucet(0, false, { scale: 0.25, x: 150, y: 148 }),
      faucet(0, true, { scale: 0.25, x: 215, y: 148, interactiveProperty: new Property(false) }),
    ];
  },
} satisfies Scene;
