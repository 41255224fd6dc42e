// The round button that stops and resumes time. It shows, and is named for, what a press will do.

import type Property from '#pulvo/Property';
import type Shape from '#quask/Shape';
import BooleanRoundToggleButton, {
  type BooleanRoundToggleButtonOptions,
} from '#trell/buttons/BooleanRoundToggleButton';
import Circle from '#vellar/nodes/Circle';
import Path from '#vellar/nodes/Path';
import PauseIconShape from '#vellar-qorv/PauseIconShape';
import PlayIconShape from '#vellar-qorv/PlayIconShape';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface PlayPauseButtonOptions extends BooleanRoundToggleButtonOptions {
  radius?: number;
  /** What a screen reader adds to the name while the simulation runs, and while it stands. */
  a11yPauseDescription?: string;
  a11yPlayDescription?: string;
}

const { playString, pauseString, playDescriptionString, pauseDescriptionString } = VellarQorvA11yStrings;

class PlayPauseButton extends BooleanRoundToggleButton {
  readonly isPlayingProperty: Property<boolean>;

  constructor(isPlayingProperty: Property<boolean>, options: PlayPauseButtonOptions = {}) {
    const {
      radius = 28,
      a11yPauseDescription = pauseDescriptionString.value,
      a11yPlayDescription = playDescriptionString.value,
    } = options;

    // A triangle looks centered when its bounds lie a little to the right.
    const play = createFace(radius, new PlayIconShape(0.8 * radius, radius), 0.05 * radius);
    const pause = createFace(radius, new PauseIconShape(0.6 * radius, radius), 0);
    super(pause, play, isPlayingProperty, { containerTagName: 'div', ...options, radius });
    this.isPlayingProperty = isPlayingProperty;

    this.cleanup.link(isPlayingProperty, () => {
      const isPlaying = isPlayingProperty.value;
      this.innerContent = isPlaying ? pauseString.value : playString.value;
      this.descriptionContent = isPlaying ? a11yPauseDescription : a11yPlayDescription;
    });
  }
}

/** The unpainted circle gives both faces the same bounds, so the button's centering leaves each icon in its place. */
function createFace(radius: number, icon: Shape, centerX: number): Circle {
  return new Circle(radius, { children: [new Path(icon, { fill: 'black', centerX, centerY: 0 })] });
}

vellarQorv.register('PlayPauseButton', PlayPauseButton);
export default PlayPauseButton;
