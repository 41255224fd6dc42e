// The two media again, with a laser of any color and a sensor for the wave's field.
import lumbrel from '#sims/lumbrel/lumbrel';
import IntroModel from '#sims/lumbrel/model/IntroModel';
import WaveSensor from '#sims/lumbrel/model/WaveSensor';

class MoreToolsModel extends IntroModel {
  readonly waveSensor = new WaveSensor((point, time) => this.getField(point, time));

  constructor() {
    super(600);
    const { waveSensor, lightViewProperty } = this;
    this.timeProperty.lazyLink((time, before) => waveSensor.record(before!, time));

    // A ray has no field to record, so the sensor is out only with the wave.
    waveSensor.isOutProperty.lazyLink((isOut) => isOut && lightViewProperty.set('wave'));
    lightViewProperty.lazyLink((view) => view === 'ray' && waveSensor.isOutProperty.set(false));
  }

  override reset(): void {
    this.waveSensor.reset();
    super.reset();
  }
}

lumbrel.register('MoreToolsModel', MoreToolsModel);
export default MoreToolsModel;
