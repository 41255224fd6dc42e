// Real sound in a real browser: what reaches the speakers, from a page that starts as browsers make it, suspended.
import { devices, type JSHandle, type Page } from 'playwright';
import { afterAll, beforeAll, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { moduleIdOf } from '#brolt/build/libraries';
import type soundPage from '#tests/built/sound.page';
import { addEar, heardNow, loudestSoFar } from '#tests/support/ear';
import openPage, { type OpenedPage, type OpenPageOptions } from '#tests/support/openPage';

type SoundPage = typeof soundPage;

const MAIN = 'tests/built/sound.page.ts';
/**
 * The place where the page puts its reset button. The other point lies clear of it: a click there
 * is a gesture that can start the audio without resetting anything.
 */
const BUTTON = [100, 100] as const;
const BESIDE_BUTTON = [20, 20] as const;

const eventually = <T>(read: () => T | Promise<T>) => expect.poll(read, { timeout: 20_000 });
/**
 * The two limits lie far apart, so a sound that is fading counts neither as heard nor as silent.
 * The test tone, at 0.1, is well above the upper one.
 */
const becomesHeard = (page: Page) => eventually(async () => (await heardNow(page)).loudness).toBeGreaterThan(0.02);
const becomesSilent = (page: Page) => eventually(async () => (await heardNow(page)).loudness).toBeLessThan(1e-4);

async function prepare(page: Page): Promise<void> {
  await addEar(page);

  // A play waits only 200 ms for the context, and a busy machine may take longer to start it.
  await page.clock.setFixedTime(0);
}

async function openOwnPage(options: OpenPageOptions): Promise<OpenedPage<SoundPage>> {
  const opened = await openPage<SoundPage>(MAIN, { prepare, ...options });
  // Closes the page when the test ends, also when it fails halfway.
  onTestFinished(opened.close);
  return opened;
}

test.each([
  ['click', {}, (page: Page) => page.mouse.click(...BUTTON)],
  ['tap', { hasTouch: true }, (page: Page) => page.touchscreen.tap(...BUTTON)],
  [
    'tap on an iPhone',
    { hasTouch: true, userAgent: devices['iPhone 13'].userAgent },
    (page: Page) => page.touchscreen.tap(...BUTTON),
  ],
])('the first %s on reset is heard', async (_, options, press) => {
  const { page, main, problems } = await openOwnPage(options);
  // Proves the starting point: the press itself has to start the context, and its sound must not
  // be lost while that happens.
  expect(await main.evaluate(({ context }) => context.state)).toBe('suspended');
  await press(page);
  await eventually(async () => (await loudestSoFar(page)).loudness).toBeGreaterThan(0.1);
  // The pitch is rounded to the nearest 20 Hz, so 771 and 789 both count as 780. Either of the two
  // notes may be the loudest.
  expect([780, 520]).toContain(Math.round((await loudestSoFar(page)).pitch / 20) * 20);
  expect(problems).toEqual([]);
});

test('without web audio the page says so once and works, and a plain sound plays through its element', async () => {
  const { page, main, problems } = await openOwnPage({ query: '?forceStubbedAudioContext&sound=muted' });
  await page.mouse.click(...BUTTON);
  const outcome = await main.evaluate(async (main) => {
    const { soundManager } = main;
    const startedEnabled = soundManager.enabled;
    soundManager.enabled = true;
    soundManager.reverbLevel = 0.5;
    // The stub has to bear all the calls a real context would get, here those for building,
    // connecting and removing a tone.
    soundManager.removeSoundGenerator(main.addTone({ className: 'user-interface' }));

    const sound = new main.kinds.Sound(main.ding);
    // `Reflect.get` reads the audio element past the declared types.
    const element: HTMLAudioElement = Reflect.get(sound, 'element');
    sound.play();
    // The event comes asynchronously, so listening after `play` does not miss it.
    await new Promise((resolve) => element.addEventListener('playing', resolve));
    sound.stop();
    return { startedEnabled, resetCount: main.resetCount, paused: element.paused };
  });
  expect(outcome).toEqual({ startedEnabled: false, resetCount: 1, paused: true });
  // The exact list proves that the warning came once and that nothing else went wrong.
  expect(problems).toEqual(['warning: no support for Web Audio detected, using stubbed audio context']);
});

describe('with a running context', () => {
  let page: Page;
  let problems: string[];
  let main: JSHandle<SoundPage>;
  let close: () => Promise<void>;

  beforeAll(async () => {
    ({ page, problems, close } = await openPage(MAIN, { prepare }));
  });
  afterAll(() => close());

  const startContext = async () => {
    // Browsers start audio only after a gesture. The state changes some time after the click, so
    // it is polled.
    await page.mouse.click(...BESIDE_BUTTON);
    await eventually(() => main.evaluate(({ context }) => context.state)).toBe('running');
  };

  beforeEach(async () => {
    // Reloading gives each test a fresh sound manager without the generators of the last one. It
    // also ends the old handles, so `main` has to be fetched again.
    await page.reload();
    // Takes the instance the page itself has made from its table of modules, so the test works on
    // the same sound manager as the button.
    main = await page.evaluateHandle((id) => qorv.brolt.modules!.get(id) as SoundPage, moduleIdOf(MAIN));
    await startContext();
    // Vitest runs a function returned from `beforeEach` after the test. Emptying the list keeps
    // one test's problems out of the next.
    return () => expect(problems.splice(0)).toEqual([]);
  });

  test('each switch silences a generator, and lets it be heard again', async () => {
    await main.evaluate((main) => {
      main.soundManager.sonificationLevel = main.kinds.SoundLevelEnum.ENHANCED;
      // One tone is tied to all the conditions at once, so each of the switches below can silence
      // it alone.
      main.addTone({
        sonificationLevel: main.kinds.SoundLevelEnum.ENHANCED,
        associatedViewNode: main.button,
        className: 'sim-specific',
      });
    });
    // These functions are sent to the page as text and can use nothing but their arguments. `void`
    // keeps a result that could not be sent back from being returned.
    const switches: ((main: SoundPage, isOn: boolean) => unknown)[] = [
      (main, isOn) => void main.soundManager.enabledProperty.set(isOn),
      (main, isOn) => void main.soundManager.enhancedSoundEnabledProperty.set(isOn),
      (main, isOn) => void main.tabVisibleProperty.set(isOn),
      (main, isOn) => void main.simActiveProperty.set(isOn),
      (main, isOn) => void main.button.setVisible(isOn),
      (main, isOn) => main.soundManager.setOutputLevelForClass('sim-specific', Number(isOn)),
    ];
    await becomesHeard(page);
    // Each switch is turned on again before the next is tried, so every silence has one cause.
    for (const turn of switches) {
      await main.evaluate(turn, false);
      await becomesSilent(page);
      await main.evaluate(turn, true);
      await becomesHeard(page);
    }
  });

  test('a master level that is set in a hidden tab waits for the tab', async () => {
    await main.evaluate((main) => {
      main.addTone();
      main.tabVisibleProperty.value = false;
      main.soundManager.masterOutputLevel = 0.5;
      // Long enough for a wrongly applied level to be heard.
      return main.letPass(0.4);
    });
    await becomesSilent(page);
    await main.evaluate((main) => void main.tabVisibleProperty.set(true));
    // The level chosen in the hidden tab is reached only now, and it is 0.5, not the level from
    // before.
    await eventually(() => main.evaluate(({ soundManager }) => soundManager.mixer!.masterGainNode.gain.value)).toBe(
      0.5,
    );
    await becomesHeard(page);
  });

  test('the echo of the room joins the sound', async () => {
    await main.evaluate((main) => {
      main.soundManager.reverbLevel = 1;
      main.addTone();
    });
    await becomesHeard(page);
  });

  test('a removed generator is silent, cannot be added again, and leaves its number unused', async () => {
    const tone = await main.evaluateHandle((main) => main.addTone());
    await becomesHeard(page);
    // Removal does not make the generator new again: adding it a second time is refused as a
    // duplicate.
    await main.evaluate(({ soundManager }, tone) => soundManager.removeSoundGenerator(tone), tone);
    const addAgain = main.evaluate(({ soundManager }, tone) => soundManager.addSoundGenerator(tone), tone);
    await expect(addAgain).rejects.toThrow('duplicates are not allowed');
    await becomesSilent(page);
    const ids = await main.evaluate(
      (main, tone) => [tone, main.addTone()].map((each) => main.soundManager.getSoundGeneratorId(each)),
      tone,
    );
    // The removed tone has no id left, and the new one gets a fresh number instead of the freed
    // one.
    expect(ids).toEqual([null, 'sg-3']);
  });

  test('a clip that is played again just after its stop goes on sounding', async () => {
    const clip = await main.evaluateHandle((main) => main.addClip(main.ding, { loop: true }));
    await clip.evaluate((clip) => clip.play());
    await becomesHeard(page);
    await main.evaluate(async (main, clip) => {
      clip.stop();
      // The new play comes only 10 ms after the stop, when that may still be taking effect. The
      // longer wait afterwards shows that nothing left over from the stop cuts off the new play.
      await main.letPass(0.01);
      clip.play();
      await main.letPass(0.4);
    }, clip);
    await becomesHeard(page);

    await clip.evaluate((clip) => clip.setPlaybackRate(0.5));
    // Half the rate gives half the pitch, 880 to 440. The -1 allows a difference of less than 5
    // Hz.
    await eventually(async () => (await heardNow(page)).pitch).toBeCloseTo(440, -1);
    await clip.evaluate((clip) => clip.stop());
    await becomesSilent(page);
  });

  test('plays before decoding become one, or none after a stop; disabling ends a play but not a loop', async () => {
    // Everything up to the loop that waits for decoding runs in one go, so the plays and the stop
    // come before any clip is decoded.
    const counts = await main.evaluate(async (main) => {
      const [twice, stopped, refusing, looping] = [{}, {}, { initiateWhenDisabled: false }, { loop: true }].map(
        (options) => main.addClip(main.ding, options),
      );
      const clips = [twice, stopped, refusing, looping];
      const count = () => clips.map((clip) => clip.activeBufferSources.length);
      refusing.locallyEnabled = false;
      // `twice` stands in the list a second time and so is played twice, yet only one source is
      // expected for it.
      for (const clip of [...clips, twice]) {
        // So slow that no play ends by itself.
        clip.setPlaybackRate(0.01);
        clip.play();
      }
      stopped.stop();
      while (clips.some((clip) => !clip.audioBuffer)) {
        await main.letPass(0.01);
      }
      const decoded = count();
      main.soundManager.enabled = false;
      return { decoded, disabled: count() };
    });
    // In the order of `clips`: the two plays became one, the stopped clip and the one disabled by
    // itself have none, and the loop has one. Switching the manager off then ends the single play
    // and leaves the loop.
    expect(counts).toEqual({ decoded: [1, 0, 0, 1], disabled: [0, 0, 0, 1] });
  });

  test('any later gesture restarts a context that stopped, for a loop but not for a stale play', async () => {
    const clips = await main.evaluateHandle(async (main) => {
      const clips = [main.addClip(main.ding), main.addClip(main.ding, { loop: true })];
      // Decoding is awaited first, so the suspended context is the only thing that holds the plays
      // back.
      while (clips.some((clip) => !clip.audioBuffer)) {
        await main.letPass(0.01);
      }
      await main.context.suspend();
      for (const clip of clips) {
        clip.setPlaybackRate(0.01);
        clip.play();
      }
      return clips;
    });
    // Makes the plays 200 ms old by the page's clock. The single play is then too late to be
    // started, while a loop is still wanted.
    await page.clock.setFixedTime(200);
    // The clock outlives the reload, so it is set back for the tests that follow.
    onTestFinished(() => page.clock.setFixedTime(0));
    await startContext();
    await eventually(() => clips.evaluate((clips) => clips.map((clip) => clip.isPlaying))).toEqual([false, true]);
  });

  test('a right answer rings at 880 Hz, while both of its switches are on', async () => {
    const player = await main.evaluateHandle(
      (main) => new main.kinds.GameAudioPlayer(main.soundManager.enabledProperty),
    );

    // A play before decoding is lost.
    await vi.waitFor(
      async () => {
        // Played anew at each attempt, every 300 ms, until one is heard.
        await player.evaluate((player) => player.correctAnswer());
        expect((await loudestSoFar(page)).loudness).toBeGreaterThan(0.1);
      },
      { timeout: 20_000, interval: 300 },
    );
    expect((await loudestSoFar(page)).pitch).toBeCloseTo(880, -1);
    await becomesSilent(page);

    await main.evaluate((main, player) => {
      // Each switch is off only during the play and on again at once. A play that was merely
      // delayed, not dropped, would be heard afterwards.
      for (const property of [main.soundManager.enabledProperty, main.kinds.Sound.audioEnabledProperty]) {
        property.value = false;
        player.correctAnswer();
        property.value = true;
      }
      return main.letPass(0.15);
    }, player);
    // Exactly 0, not just below a limit: not even a faint start of a sound is allowed.
    expect((await heardNow(page)).loudness).toBe(0);
  });

  test.each([
    [
      { base64: 'data:audio/mpeg;base64,AAAA' },
      'unable to decode audio data, please check all encoded audio',
      'Error: Unable to decode audio data.',
    ],
    [
      { base64: 'data:audio/mpeg;base64,%%' },
      'unable to decode audio data, please check all encoded audio',
      'Error: Unable to decode audio data.',
    ],
    [
      { url: 'a.b/clip.xyz?v=1.5' },
      'audio format not supported, sound will not be played, format = audio/xyz',
      'Warning: No supported audio formats found, sound will not be played.',
    ],
  ])('%j is one console message for each player, and silence', async (soundInfo, ...messages) => {
    await main.evaluate((main, soundInfo) => {
      // The same bad sound goes to both players, and each has its own wording, which makes the two
      // messages.
      main.addClip(soundInfo).play();
      new main.kinds.Sound(soundInfo).play();
    }, soundInfo);
    // The order in which the players report is not fixed, so both lists are sorted. In the last
    // case the format is `xyz`, so the dot in `v=1.5` must not be taken for the start of an
    // extension.
    await eventually(() => [...problems].sort()).toEqual(messages.sort());
    // The same array is checked after the test, so the expected messages are removed in place.
    problems.length = 0;
    // A sound that failed must not keep the others from playing.
    await page.mouse.click(...BUTTON);
    await eventually(async () => (await loudestSoFar(page)).loudness).toBeGreaterThan(0.1);
  });
});
