/*
 * Runs the advertising set-up under various user agents and compares the calls it makes before and
 * after the device is ready. Other tests run the video callbacks by hand, or take the plug-in
 * away.
 */
import { expect, test } from 'vitest';
import showRewardedVideo from '#app/showRewardedVideo';
import startAdvertising from '#app/startAdvertising';
import FakePhone from '#tests/support/FakePhone';

const ids = { banner: 'unit/1', interstitial: 'unit/2', rewardvideo: 'unit/3' };

// The match ignores case, so "ANDROID" counts. "Windows NT 10.0" lacks "windows phone", so that
// page sets up at once.
test.each([
  { userAgent: 'Linux; ANDROID 9', waits: true, videoId: 'unit/3' },
  { userAgent: 'iPhone; CPU OS 12', waits: true, videoId: undefined },
  { userAgent: 'iPad', waits: true, videoId: undefined },
  { userAgent: 'Windows Phone 8.1', waits: true, videoId: undefined },
  { userAgent: 'Windows NT 10.0', waits: false, videoId: undefined },
])('$userAgent: sets up once, waiting for the device: $waits', ({ userAgent, waits, videoId }) => {
  const phone = new FakePhone({ userAgent });
  startAdvertising(ids);
  const atOnce = phone.takeCalls();
  phone.becomeReady();
  const whenReady = phone.takeCalls();

  const banner = { size: 'SMART_BANNER', position: 'top-center', overlap: false, backgroundColor: 'black' };
  const setUp = [
    ['ads.createBanner', { adId: 'unit/1', ...banner }],
    ['ads.prepareInterstitial', { adId: 'unit/2', autoShow: false }],
    ['ads.prepareRewardedVideo', { adId: videoId, autoShow: false }, expect.any(Function), expect.any(Function)],
  ];
  // Both halves are compared, so a set-up that ran twice, or at the wrong moment, would fail.
  expect([atOnce, whenReady]).toEqual(waits ? [[], setUp] : [setUp, []]);
});

test('a video that cannot be prepared is an alert, one that can is not', () => {
  const phone = new FakePhone({ userAgent: 'desktop' });
  startAdvertising(ids);
  // The third call prepares the video; `slice(2)` drops its name and request and leaves the two
  // callbacks.
  const [onSuccess, onError] = phone.takeCalls()[2].slice(2) as (() => void)[];
  onSuccess();
  expect(phone.takeCalls()).toEqual([]);
  onError();
  expect(phone.takeCalls()).toEqual([['alert', 'failed to create video']]);
});

// `showRewardedVideo` ignores what `requestAd` returns, so it adds no second alert.
test('without the plug-in there is one alert, and the sponsor page goes without its video', () => {
  const phone = new FakePhone({ hasAds: false });
  startAdvertising(ids);
  phone.becomeReady();
  showRewardedVideo();
  expect(phone.takeCalls()).toEqual([['alert', 'admob plugin not ready']]);
});
