// The model of one screen of the circuit kit: a circuit, the two meters, and how all of it is shown.
//
// The circuit obeys Ohm's and Kirchhoff's laws at once, without capacitance or inductance. No resistance depends on
// temperature, and nothing wears out or breaks. Positions are in circuit units; values in volts, amperes and ohms.
import type Fennick from '#fennick/Fennick';
import EaseAnimation from '#glidra/EaseAnimation';
import type Bounds2 from '#mox/Bounds2';
import { clamp } from '#mox/scalars';
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import Ammeter from '#zappel-common/model/Ammeter';
import type { CircuitOptions } from '#zappel-common/model/Circuit';
import Circuit from '#zappel-common/model/Circuit';
import CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import InteractionMode from '#zappel-common/model/InteractionMode';
import LightBulb from '#zappel-common/model/LightBulb';
import Voltmeter from '#zappel-common/model/Voltmeter';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import ZAPKCQueryParameters from '#zappel-common/ZAPKCQueryParameters';
import zappelCommon from '#zappel-common/zappelCommon';

export interface ZappelModelOptions extends CircuitOptions {
  revealing?: boolean;
}

const { ZOOMED_OUT, ZOOMED_IN } = ZAPKCConstants;

// In seconds.
const ZOOM_DURATION = 0.35;

class ZappelModel {
  readonly circuit: Circuit;
  readonly voltmeter: Voltmeter;
  readonly ammeter: Ammeter;

  /** While false, the circuit is not stepped, and neither charges nor readings are shown. */
  readonly isValueDepictionEnabledProperty: BooleanProperty;
  readonly showLabelsProperty: BooleanProperty;
  readonly showValuesProperty: BooleanProperty;
  readonly viewTypeProperty: Property<CircuitElementViewType>;

  /** The zoom that was asked for, and the one that is drawn, which eases toward it. */
  readonly selectedZoomProperty: NumberProperty;
  readonly currentZoomProperty: NumberProperty;
  zoomAnimation: EaseAnimation | null = null;

  readonly modeProperty: Property<InteractionMode>;
  /** Whether what a black box hides is shown. Charges are drawn only then. */
  readonly revealingProperty: BooleanProperty;
  blackBoxBounds: Bounds2 | null = null;

  constructor(fennick: Fennick, { revealing = true, blackBoxStudy = false }: ZappelModelOptions = {}) {
    this.circuit = new Circuit(fennick.createFennick('circuit'), { blackBoxStudy });
    this.voltmeter = new Voltmeter(fennick.createFennick('voltmeter'));
    this.ammeter = new Ammeter(fennick.createFennick('ammeter'));

    const { showDepictValuesToggleButton } = ZAPKCQueryParameters;
    const named = (name: string) => ({ fennick: fennick.createFennick(name) });
    this.isValueDepictionEnabledProperty = new BooleanProperty(
      !showDepictValuesToggleButton,
      named('isValueDepictionEnabledProperty'),
    );
    this.showLabelsProperty = new BooleanProperty(true, named('showLabelsProperty'));
    this.showValuesProperty = new BooleanProperty(false, named('showValuesProperty'));
    this.viewTypeProperty = new Property<CircuitElementViewType>(CircuitElementViewType.LIFELIKE, {
      ...named('viewTypeProperty'),
      validValues: CircuitElementViewType.VALUES,
    });
    this.selectedZoomProperty = new NumberProperty(ZOOMED_IN, named('selectedZoomProperty'));
    this.currentZoomProperty = new NumberProperty(ZOOMED_IN, named('currentZoomProperty'));
    this.modeProperty = new Property<InteractionMode>(InteractionMode.EXPLORE, {
      ...named('modeProperty'),
      validValues: InteractionMode.VALUES,
    });
    this.revealingProperty = new BooleanProperty(revealing, named('revealingProperty'));

    this.selectedZoomProperty.lazyLink((zoom) => this.animateZoomTo(zoom));
    if (showDepictValuesToggleButton) {
      this.hideValuesAtEveryChange();
    }
    this.isValueDepictionEnabledProperty.lazyLink(() => this.circuit.chargeAnimator.timeScaleRunningAverage.clear());
    this.viewTypeProperty.lazyLink(() => this.updateChargePaths());
  }

  step(dt: number): void {
    if (this.zoomAnimation && this.zoomAnimation.step(dt) > 0) {
      this.zoomAnimation = null;
    }
    if (this.isValueDepictionEnabledProperty.value) {
      this.circuit.step(dt);
    }
    this.circuit.layoutChargesInDirtyCircuitElements();
  }

  reset(): void {
    this.isValueDepictionEnabledProperty.reset();
    this.showLabelsProperty.reset();
    this.showValuesProperty.reset();
    this.modeProperty.reset();
    this.circuit.reset();
    this.voltmeter.reset();
    this.ammeter.reset();
    this.viewTypeProperty.reset();
    this.currentZoomProperty.reset();
    // This begins an animation, so that is dropped last.
    this.selectedZoomProperty.reset();
    this.zoomAnimation = null;
  }

  private animateZoomTo(zoom: number): void {
    const current = this.currentZoomProperty;
    this.zoomAnimation = new EaseAnimation({
      duration: ZOOM_DURATION,
      initialValue: current.value,
      targetValue: zoom,
      delta: (change) => current.set(clamp(current.value + change, ZOOMED_OUT, ZOOMED_IN)),
    });
  }

  private hideValuesAtEveryChange(): void {
    const hide = () => this.isValueDepictionEnabledProperty.set(false);
    this.circuit.vertices.lengthProperty.lazyLink(hide);
    this.circuit.circuitElements.lengthProperty.lazyLink(hide);
    this.circuit.componentEditedEmitter.addListener(hide);
  }

  private updateChargePaths(): void {
    for (const element of this.circuit.circuitElements.getArray()) {
      if (element instanceof LightBulb) {
        element.updatePathLength();
      }
    }
    this.circuit.relayoutAllCharges();
  }
}

zappelCommon.register('ZappelModel', ZappelModel);
export default ZappelModel;
