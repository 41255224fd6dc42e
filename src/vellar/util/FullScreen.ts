// Puts a display on the whole screen and takes it back. Browsers differ in the prefixes and even in the spelling of
// these facilities; where one is missing, its operation does nothing.
import Property from '#pulvo/Property';
import detectPrefix from '#qorv-core/detectPrefix';
import detectPrefixEvent from '#qorv-core/detectPrefixEvent';
import platform from '#qorv-core/platform';
import type Display from '#vellar/display/Display';
import vellar from '#vellar/vellar';

let isFullScreenProperty: Property<boolean> | undefined;

const FullScreen = {
  /** Follows every change, also when the user leaves full screen through the browser's own controls. */
  get isFullScreenProperty(): Property<boolean> {
    isFullScreenProperty ??= followFullScreen();
    return isFullScreenProperty;
  },

  isFullScreen(): boolean {
    return Boolean(findMember(document, 'fullscreenElement', 'fullScreenElement'));
  },

  isFullScreenEnabled(): boolean {
    return Boolean(findMember(document, 'fullscreenEnabled', 'fullScreenEnabled')) && !platform.safari7;
  },

  enterFullScreen({ domElement }: Pick<Display, 'domElement'>): void {
    request(domElement, 'requestFullscreen', 'requestFullScreen');
  },

  exitFullScreen(): void {
    request(document, 'exitFullscreen', 'cancelFullScreen');
  },

  toggleFullScreen(display: Pick<Display, 'domElement'>): void {
    if (FullScreen.isFullScreen()) {
      FullScreen.exitFullScreen();
    } else {
      FullScreen.enterFullScreen(display);
    }
  },
};

/** The value of the member under either spelling, with any prefix. */
function findMember(owner: object, spelling: string, otherSpelling: string): unknown {
  const name = detectPrefix(owner, spelling) ?? detectPrefix(owner, otherSpelling);
  return name && Reflect.get(owner, name);
}

function request(owner: object, spelling: string, otherSpelling: string): void {
  const operation = findMember(owner, spelling, otherSpelling);
  if (typeof operation === 'function') {
    // Newer browsers answer with a promise, and reject it when they refuse.
    Promise.resolve(operation.call(owner)).catch((error) => console.warn(`Full screen did not change: ${error}`));
  }
}

function followFullScreen(): Property<boolean> {
  const property = new Property(FullScreen.isFullScreen());
  const eventName = detectPrefixEvent(document, 'fullscreenchange')?.replace(
    'msfullscreenchange',
    'MSFullscreenChange',
  );
  if (eventName) {
    document.addEventListener(eventName, () => property.set(FullScreen.isFullScreen()));
  }
  return property;
}

vellar.register('FullScreen', FullScreen);
export default FullScreen;
