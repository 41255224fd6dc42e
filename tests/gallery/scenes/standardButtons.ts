/*
 * Fills two rows with ready-made buttons, centered on the same x. Each call of create makes new
 * nodes and new properties, so two builds of the scene share no state.
 */
import Property from '#pulvo/Property';
import HBox from '#vellar/nodes/HBox';
import EraserButton from '#vellar-qorv/buttons/EraserButton';
import InfoButton from '#vellar-qorv/buttons/InfoButton';
import PlayPauseButton from '#vellar-qorv/buttons/PlayPauseButton';
import StepButton from '#vellar-qorv/buttons/StepButton';
import ZoomButton from '#vellar-qorv/buttons/ZoomButton';
import StopSignNode from '#vellar-qorv/StopSignNode';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Standard buttons',
  description: 'Play, pause and the steps, one of them disabled. Below: zoom, erase, information and a stop sign.',
  renderers: ['svg', 'canvas'],
  create() {
    // The two play and pause buttons differ only in their starting value, so both faces can be
    // seen. The last step button is the disabled one, because its property says that time is
    // already running.
    const time = [
      new StepButton({ direction: 'backward' }),
      new PlayPauseButton(new Property(false)),
      new PlayPauseButton(new Property(true)),
      new StepButton({ isPlayingProperty: new Property(true) }),
    ];
    const others = [
      new ZoomButton({ radius: 10 }),
      new ZoomButton({ radius: 10, in: false }),
      new EraserButton({ iconWidth: 28 }),
      new InfoButton({ scale: 0.6 }),
      new StopSignNode({ scale: 0.6 }),
    ];
    return [
      new HBox({ children: time, spacing: 8, centerX: 120, centerY: 48 }),
      new HBox({ children: others, spacing: 5, centerX: 120, centerY: 118 }),
    ];
  },
} satisfies Scene;
