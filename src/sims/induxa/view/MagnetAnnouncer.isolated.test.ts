/*
 * Drives a real model and announcer by hand and listens at a spy on the herald. The model runs
 * until a pulse has ended, then the timer is advanced so that the queue can speak.
 */
import { expect, test, vi } from 'vitest';
import Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import timer from '#qorv-core/timer';
import InduxaModel from '#sims/induxa/model/InduxaModel';
import MagnetAnnouncer from '#sims/induxa/view/MagnetAnnouncer';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';
import utteranceQueue from '#vellar-qorv/accessibility/utteranceQueue';

test('a pulse is announced with the place, unless that was the last one spoken', () => {
  const announce = vi.spyOn(ariaHerald, 'announcePolite');
  utteranceQueue.initialize();
  const model = new InduxaModel(834, 504, Fennick.optional);
  const announcer = new MagnetAnnouncer(model);

  const move = (x: number, seconds = 2) => {
    model.targetProperty.value = new Vector2(x, 310);
    for (let frame = 0; frame < seconds * 60; frame++) {
      model.step(1 / 60);
    }
  };
  const hear = () => {
    announce.mockClear();
    timer.emit(0.5);
    // Reduces each message to its place. Silence gives an empty string, which differs from a
    // message without a place.
    return announce.mock.calls.map(([text]) => text.match(/right of|inside/)?.[0] ?? 'no place').join();
  };
  const hearAfter = (x: number) => {
    move(x);
    return hear();
  };
  // From 700 to 690 the magnet stays right of the coil, so the second message leaves the place
  // out.
  expect([700, 690, 530, 700].map(hearAfter)).toEqual(['right of', 'no place', 'inside', 'right of']);

  // It moves on before it was said to be inside.
  move(530);
  // Six frames are too few for this new pulse to end.
  move(540, 0.1);
  expect(hear()).toBe('');
  expect(hearAfter(540)).toBe('inside');

  announcer.reset();
  expect([530, 540].map(hearAfter)).toEqual(['inside', 'no place']);
});
