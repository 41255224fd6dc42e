// Turns an encoded clip into samples that an audio context can play.
import tonsk from '#tonsk/tonsk';

/** A clip, as a data address (which is what `sound!` gives) or as the address of a file. With both, `url` counts. */
export interface SoundInfo {
  base64?: string;
  url?: string;
}

/** Only asked for the formats that it knows. */
let audioElement: HTMLAudioElement | undefined;

const soundInfoDecoder = {
  canDecode(soundInfo: SoundInfo): boolean {
    audioElement ??= globalThis.document?.createElement('audio');
    return Boolean(audioElement?.canPlayType?.(mediaTypeOf(soundInfo)));
  },

  /** Calls back later. An unknown format is a console message, and so, by default, is a failed request. */
  decode(
    soundInfo: SoundInfo,
    context: AudioContext,
    onSuccess: (buffer: AudioBuffer) => void,
    onError: () => void,
    onRequestError = (event: ProgressEvent) =>
      console.error(`unable to obtain sound data, url = ${soundInfo.url}, err = ${event}`),
  ): void {
    if (!soundInfoDecoder.canDecode(soundInfo)) {
      console.warn(`audio format not supported, sound will not be played, format = ${mediaTypeOf(soundInfo)}`);
      return;
    }

    // A failure comes twice: to the callback, and as the rejection of a promise, which the stub does not return.
    const decodeBytes = (bytes: ArrayBuffer) =>
      context.decodeAudioData(bytes, onSuccess, () => onError())?.catch(() => {});

    if (soundInfo.url) {
      // Unlike `fetch`, this can read a `file:` address inside an app.
      const request = new XMLHttpRequest();
      request.open('GET', soundInfo.url);
      request.responseType = 'arraybuffer';
      request.onload = () => decodeBytes(request.response);
      request.onerror = onRequestError;
      request.send();
    } else {
      decodeBytes(bytesOf(soundInfo.base64!));
    }
  },
};

function mediaTypeOf({ url, base64 = '' }: SoundInfo): string {
  if (!url) {
    return base64.slice(base64.indexOf(':') + 1, base64.indexOf(';'));
  }
  const path = url.replace(/\?[^?]*$/, '');
  return `audio/${path.slice(path.lastIndexOf('.') + 1)}`;
}

/** A damaged text gives no bytes, which the context refuses like any other damaged clip. */
function bytesOf(dataAddress: string): ArrayBuffer {
  try {
    const characters = atob(dataAddress.slice(dataAddress.lastIndexOf(',') + 1));
    // `Uint8Array.from` would take an iterator's step and a call for each byte, while the page starts.
    const bytes = new Uint8Array(characters.length);
    for (let index = 0; index < bytes.length; index++) {
      bytes[index] = characters.charCodeAt(index);
    }
    return bytes.buffer;
  } catch {
    return new ArrayBuffer(0);
  }
}

tonsk.register('soundInfoDecoder', soundInfoDecoder);
export default soundInfoDecoder;
