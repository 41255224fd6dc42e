// The pictures of a faucet. Their sizes stand here too, so that a faucet can be laid out before they have loaded.
import body from 'image!VELLAR_QORV/faucet_body.png';
import flange from 'image!VELLAR_QORV/faucet_flange.png';
import disabledFlange from 'image!VELLAR_QORV/faucet_flange_disabled.png';
import horizontalPipe from 'image!VELLAR_QORV/faucet_horizontal_pipe.png';
import knob from 'image!VELLAR_QORV/faucet_knob.png';
import disabledKnob from 'image!VELLAR_QORV/faucet_knob_disabled.png';
import shaft from 'image!VELLAR_QORV/faucet_shaft.png';
import spout from 'image!VELLAR_QORV/faucet_spout.png';
import stop from 'image!VELLAR_QORV/faucet_stop.png';
import track from 'image!VELLAR_QORV/faucet_track.png';
import verticalPipe from 'image!VELLAR_QORV/faucet_vertical_pipe.png';
import Image, { type ImageOptions } from '#vellar/nodes/Image';

/**
 * Each entry holds the image, its width and its height, so a picture of another size needs new
 * numbers here. The enabled and disabled flange share one size, as do the knobs, and swapping them
 * leaves the layout alone. `as const` keeps the entries as tuples, which gives each part its own
 * type below.
 */
const PICTURES = {
  body: [body, 154, 84],
  spout: [spout, 118, 64],
  verticalPipe: [verticalPipe, 85, 43],
  horizontalPipe: [horizontalPipe, 46, 84],
  track: [track, 106, 46],
  shaft: [shaft, 110, 22],
  stop: [stop, 9, 9],
  flange: [flange, 29, 56],
  disabledFlange: [disabledFlange, 29, 56],
  knob: [knob, 73, 120],
  disabledKnob: [disabledKnob, 73, 120],
} as const;

/**
 * The allowed names come from the table, so a new entry can be used at once. Options are spread
 * last and may replace the initial size.
 */
export default function faucetPicture(name: keyof typeof PICTURES, options?: ImageOptions): Image {
  const [image, initialWidth, initialHeight] = PICTURES[name];
  return new Image(image, { initialWidth, initialHeight, ...options });
}
