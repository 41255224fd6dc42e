/*
 * Uses the shared manager without calling `initialize`, so it has no mixer and each of the six
 * calls has to refuse. The test then checks that the refusals left its levels and its switch
 * untouched.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import createStubAudioContext from '#tonsk/createStubAudioContext';
import SoundGenerator from '#tonsk/sound-generators/SoundGenerator';
import soundManager from '#tonsk/soundManager';

test('on a page without sound, the manager warns and keeps nothing', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  onTestFinished(() => warn.mockRestore());
  const generator = new SoundGenerator({ audioContext: createStubAudioContext() });

  expect([
    soundManager.addSoundGenerator(generator),
    soundManager.removeSoundGenerator(generator),
    soundManager.setMasterOutputLevel(0.5),
    soundManager.setReverbLevel(0.5),
    soundManager.setOutputLevelForClass('sim-specific', 0.5),
    soundManager.getOutputLevelForClass('sim-specific'),
  ]).toEqual([null, null, null, null, null, 0]);
  // One warning for each call, in a single flat list.
  expect(warn.mock.calls.flat()).toEqual(Array(6).fill(expect.stringContaining('an uninitialized sound manager')));
  expect([soundManager.masterOutputLevel, soundManager.reverbLevel]).toEqual([1, 0.02]);
  // A listener here would mean that the refused generator had still received the switch as a
  // control.
  expect(soundManager.enabledProperty.hasListeners()).toBe(false);
});
