// Three pictures to choose from: left end down, level, right end down.
import predictionString from 'string!TILTRUM/prediction';
import leftString from 'string!TILTRUM/prediction.left';
import levelString from 'string!TILTRUM/prediction.level';
import rightString from 'string!TILTRUM/prediction.right';
import type Property from '#pulvo/Property';
import ControlPanel from '#sims/common/ControlPanel';
import type { Tilt } from '#sims/tiltrum/game/model/TiltPredictionChallenge';
import PlankIcon from '#sims/tiltrum/view/PlankIcon';

class TiltPredictionSelectorNode extends ControlPanel {
  readonly tiltPredictionProperty: Property<Tilt | 'none'>;

  constructor(tiltPredictionProperty: Property<Tilt | 'none'>, panelWidth: number) {
    const items = [
      { value: 'left', label: leftString, picture: new PlankIcon({ tilt: 1 }) },
      { value: 'level', label: levelString, picture: new PlankIcon() },
      { value: 'right', label: rightString, picture: new PlankIcon({ tilt: -1 }) },
    ];
    // A radio group must start on one of its values; afterwards it can show that none is chosen.
    tiltPredictionProperty.value = 'level';
    super([{ choice: tiltPredictionProperty, label: predictionString, items, captions: true }], { panelWidth });
    tiltPredictionProperty.reset();
    this.tiltPredictionProperty = tiltPredictionProperty;
  }
}

export default TiltPredictionSelectorNode;
