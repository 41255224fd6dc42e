// A screen of the circuit kit: the circuit in the middle, the toolbox at the left, meters and settings at the right, and
// the editor of the selected element below. The controls keep to the window's edges; only the circuit is zoomed.
import Fennick from '#fennick/Fennick';
import ScreenView from '#garrow/ScreenView';
import Property from '#pulvo/Property';
import AlignBox, { type AlignBoxOptions } from '#vellar/nodes/AlignBox';
import AlignGroup from '#vellar/nodes/AlignGroup';
import Node from '#vellar/nodes/Node';
import VBox from '#vellar/nodes/VBox';
import PlayPauseButton from '#vellar-qorv/buttons/PlayPauseButton';
import ResetAllButton from '#vellar-qorv/buttons/ResetAllButton';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';
import SeriesAmmeter from '#zappel-common/model/SeriesAmmeter';
import type ZappelModel from '#zappel-common/model/ZappelModel';
import AmmeterNode from '#zappel-common/view/AmmeterNode';
import BatteryResistanceControl from '#zappel-common/view/BatteryResistanceControl';
import ChargeSpeedThrottlingReadoutNode from '#zappel-common/view/ChargeSpeedThrottlingReadoutNode';
import CircuitElementEditContainerNode from '#zappel-common/view/CircuitElementEditContainerNode';
import type CircuitElementNode from '#zappel-common/view/CircuitElementNode';
import CircuitElementToolbox from '#zappel-common/view/CircuitElementToolbox';
import CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import type { CircuitScreen } from '#zappel-common/view/CircuitScreen';
import DisplayOptionsPanel from '#zappel-common/view/DisplayOptionsPanel';
import type MeterNode from '#zappel-common/view/MeterNode';
import SensorToolbox from '#zappel-common/view/SensorToolbox';
import ViewRadioButtonGroup from '#zappel-common/view/ViewRadioButtonGroup';
import VoltmeterNode from '#zappel-common/view/VoltmeterNode';
import WireResistivityControl from '#zappel-common/view/WireResistivityControl';
import ZoomControlPanel from '#zappel-common/view/ZoomControlPanel';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import ZAPKCQueryParameters from '#zappel-common/ZAPKCQueryParameters';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * The defaults stand in the constructor's parameter list: noncontact ammeters and the resistivity
 * controls are shown unless turned off, and the other switches are off unless turned on.
 */
export interface ZAPKCScreenViewOptions {
  showResetAllButton?: boolean;
  showSeriesAmmeters?: boolean;
  showNoncontactAmmeters?: boolean;
  /** Both the wires' resistivity and the batteries' resistance can be set. */
  showResistivityControl?: boolean;
  /**
   * Handed on to the ammeter's node alone.
   */
  blackBoxStudy?: boolean;
  fennick?: Fennick;
}

/**
 * It also serves as the horizontal margin of the element toolbox and of the toggle button.
 */
const { VERTICAL_MARGIN } = ZAPKCConstants;
const SIDE_MARGIN = 17;

class ZAPKCScreenView extends ScreenView implements CircuitScreen {
  readonly model: ZappelModel;

  /** Moves with the circuit, but lies behind the controls: the rays of a bulb must not cover them. */
  readonly circuitLayerNodeBackLayer = new Node();
  readonly circuitLayerNode: CircuitLayerNode;

  readonly circuitElementToolbox: CircuitElementToolbox;
  readonly sensorToolbox: SensorToolbox;
  readonly displayOptionsPanel: DisplayOptionsPanel;
  readonly wireResistivityControl: WireResistivityControl;
  readonly batteryResistanceControl: BatteryResistanceControl;
  readonly viewRadioButtonGroup: ViewRadioButtonGroup;
  readonly circuitElementEditContainerNode: CircuitElementEditContainerNode;

  /**
   * The voltmeter's node and the ammeter's. Both step() and the drop listeners walk this list.
   */
  private readonly meterNodes: MeterNode[];

  constructor(
    model: ZappelModel,
    toolboxItems: readonly Node[],
    {
      showResetAllButton = false,
      showSeriesAmmeters = false,
      showNoncontactAmmeters = true,
      showResistivityControl = true,
      blackBoxStudy = false,
      fennick = Fennick.optional,
    }: ZAPKCScreenViewOptions = {},
  ) {
    super({ fennick, addScreenSummaryNode: true });
    const { circuit, isValueDepictionEnabledProperty } = model;
    this.model = model;
    // The layer receives this view before the view is finished. Only the model and the back layer
    // are set by now, so the layer's constructor must not reach for toolboxes or panels.
    this.circuitLayerNode = new CircuitLayerNode(circuit, this, fennick.createFennick('circuitLayerNode'));
    this.placeCircuit();

    const meterOptions = {
      showResultsProperty: isValueDepictionEnabledProperty,
      visibleBoundsProperty: this.circuitLayerNode.visibleBoundsInCircuitCoordinateFrameProperty,
    };
    const voltmeterNode = new VoltmeterNode(model.voltmeter, model, this.circuitLayerNode, meterOptions);
    const ammeterNode = new AmmeterNode(model.ammeter, this.circuitLayerNode, { ...meterOptions, blackBoxStudy });
    this.meterNodes = [voltmeterNode, ammeterNode];
    this.circuitLayerNode.sensorLayer.children = this.meterNodes;

    // Only widths are matched, not heights. The sensor toolbox, the display options and both
    // resistivity controls share this group, so that they line up in the side column.
    const sameWidth = new AlignGroup({ matchVertical: false });
    this.circuitElementToolbox = new CircuitElementToolbox(model.viewTypeProperty, toolboxItems);
    this.sensorToolbox = new SensorToolbox(sameWidth, this.circuitLayerNode, voltmeterNode, ammeterNode, {
      showSeriesAmmeters,
      showNoncontactAmmeters,
    });
    this.viewRadioButtonGroup = new ViewRadioButtonGroup(model.viewTypeProperty);
    this.displayOptionsPanel = new DisplayOptionsPanel(
      sameWidth,
      circuit.showCurrentProperty,
      circuit.currentTypeProperty,
      model.showValuesProperty,
      model.showLabelsProperty,
    );
    // This control and the next are made even when showResistivityControl is false. They are then
    // merely left out of the column, and reset() can still rely on them.
    this.wireResistivityControl = new WireResistivityControl(circuit.wireResistivityProperty, sameWidth);
    this.batteryResistanceControl = new BatteryResistanceControl(circuit.batteryResistanceProperty, sameWidth);
    this.circuitElementEditContainerNode = new CircuitElementEditContainerNode(
      circuit,
      this.visibleBoundsProperty,
      model.modeProperty,
    );

    // Must wait until the controls are made, since it reads them from the fields. The drop
    // listeners likewise need the meter nodes.
    this.arrange(showResetAllButton, showResistivityControl);
    this.takeBackWhatIsDroppedOnToolboxes();
  }

  /**
   * The circuit's layer goes first, so the meters take their step after it in the same frame. The
   * elapsed time is not used here.
   */
  override step(_dt: number): void {
    this.circuitLayerNode.step();
    for (const meterNode of this.meterNodes) {
      meterNode.step();
    }
  }

  /** Of the view alone. */
  reset(): void {
    this.circuitElementToolbox.reset();
    for (const control of [this.wireResistivityControl, this.batteryResistanceControl]) {
      // A finger that still holds the slider would set it again, unseen.
      control.interruptSubtreeInput();
      // For the wire resistivity box the initial value is false, so it collapses and its bounds
      // shrink to the title bar.
      control.expandedProperty.reset();
    }
  }

  /** Whether the element is joined to nothing and its middle lies over the toolbox that it came from. */
  canNodeDropInToolbox(node: CircuitElementNode): boolean {
    const element = node.circuitElement;
    // The midpoint tested below is carried from the circuit's coordinates to global ones, the
    // frame of the toolbox's bounds, so the test holds at any zoom. A long wire that only reaches
    // over the toolbox with one end is not taken.
    const toolbox = element instanceof SeriesAmmeter ? this.sensorToolbox : this.circuitElementToolbox;
    return (
      element.canBeDroppedInToolbox &&
      this.model.circuit.isSingle(element) &&
      toolbox.globalBounds.containsPoint(node.localToGlobalPoint(element.getMidpoint()))
    );
  }

  /** The circuit's origin is the middle of the layout, and it is zoomed about that. */
  private placeCircuit(): void {
    // Both layers need the same transform: a bulb places its rays with the matrix of its own
    // picture, though the two lie in different layers. If the transforms differed, the rays would
    // slip off the bulb.
    const layers = [this.circuitLayerNode, this.circuitLayerNodeBackLayer];
    Property.multilink([this.model.currentZoomProperty, this.visibleBoundsProperty], (zoom, visibleBounds) => {
      for (const layer of layers) {
        // At a zoom of 0.5, a circuit point 100 to the right of the origin lands 50 to the right
        // of the layout's center; at 1 it lands 100 to the right.
        layer.setScaleMagnitude(zoom);
        layer.translation = this.layoutBounds.center;
      }
      // Runs after the loop, when the layer already has its new scale and position.
      this.circuitLayerNode.updateTransform(visibleBounds);
    });
  }

  /**
   * Children added later are drawn in front, so the order of the calls matters. The rays lie at
   * the very back, then come the reset button, the toolbox and the side column, then the circuit,
   * so that an element dragged over a toolbox stays visible. The speed notice, the editor and the
   * zoom control lie in front of the circuit.
   */
  private arrange(showResetAllButton: boolean, showResistivityControl: boolean): void {
    const { circuit, isValueDepictionEnabledProperty } = this.model;
    const settings = [this.wireResistivityControl, this.batteryResistanceControl];
    const sideColumn = new VBox({
      spacing: VERTICAL_MARGIN,
      children: [
        this.displayOptionsPanel,
        this.sensorToolbox,
        ...(showResistivityControl ? settings : []),
        this.viewRadioButtonGroup,
      ],
    });
    const speedNotice = new ChargeSpeedThrottlingReadoutNode(
      circuit.chargeAnimator.timeScaleProperty,
      circuit.showCurrentProperty,
      isValueDepictionEnabledProperty,
    );
    const zoomControl = new ZoomControlPanel(this.model.selectedZoomProperty, { scale: 0.8 });

    this.addChild(this.circuitLayerNodeBackLayer);
    const resetButton = showResetAllButton ? this.createResetAllButton() : null;
    if (resetButton) {
      this.addAtEdge(resetButton, { xAlign: 'right', yAlign: 'bottom' });
    }
    // Gathers the wrappers in the order in which the control section lists them: toolbox, side
    // column, the toggle if there is one, zoom control.
    const controls = [
      this.addAtEdge(this.circuitElementToolbox, { xAlign: 'left', yAlign: 'top', xMargin: VERTICAL_MARGIN }),
      this.addAtEdge(sideColumn, { xAlign: 'right', yAlign: 'top' }),
    ];
    this.addChild(this.circuitLayerNode);
    this.addAtEdge(speedNotice, { xAlign: 'center', yAlign: 'bottom', yMargin: 100 });
    this.addChild(this.circuitElementEditContainerNode);
    if (ZAPKCQueryParameters.showDepictValuesToggleButton) {
      const toggle = new PlayPauseButton(isValueDepictionEnabledProperty, { baseColor: '#33ff44' });
      // The zoom control stands one margin above the window's bottom, and the toggle one margin
      // above the control. With a margin of 5 and a height of 40, the control's top is at 45 and
      // the toggle begins at 50.
      const yMargin = zoomControl.height + 2 * VERTICAL_MARGIN;
      controls.push(this.addAtEdge(toggle, { xAlign: 'left', yAlign: 'bottom', xMargin: VERTICAL_MARGIN, yMargin }));
    }
    controls.push(this.addAtEdge(zoomControl, { xAlign: 'left', yAlign: 'bottom' }));

    // Tab goes from the circuit to the editor of its selection, and ends at the reset button.
    const { playArea, controlArea } = VellarQorvA11yStrings;
    this.addChild(createSection(playArea.value, [this.circuitLayerNode, this.circuitElementEditContainerNode]));
    this.addChild(createSection(controlArea.value, controls));
    // The null holds the place of whatever is not named here, which puts the reset button last.
    this.accessibleOrder = [null, ...(resetButton ? [resetButton] : [])];
  }

  /**
   * Keeps a node at an edge of the window by wrapping it in a box that takes on the visible bounds
   * at each change. The placement is spread last, so a margin given there replaces the default.
   * The wrapper is returned so that the caller can list it in a section.
   */
  private addAtEdge(node: Node, placement: AlignBoxOptions): AlignBox {
    const box = new AlignBox(node, { xMargin: SIDE_MARGIN, yMargin: VERTICAL_MARGIN, ...placement });
    this.visibleBoundsProperty.link((bounds) => box.setAlignBounds(bounds));
    this.addChild(box);
    return box;
  }

  private createResetAllButton(): ResetAllButton {
    return new ResetAllButton({
      touchAreaDilation: 5,
      listener: () => {
        // The two resets are separate: the model's restores the circuit's side, and the view's
        // covers only the toolbox and the two accordion boxes.
        this.model.reset();
        this.reset();
      },
    });
  }

  /** An element that is dragged by its body asks by itself; here are those dragged by an end, and the meters. */
  private takeBackWhatIsDroppedOnToolboxes(): void {
    const { circuit } = this.model;
    circuit.vertexDroppedEmitter.addListener((vertex) => {
      // Looking at the first neighbor is enough. If the vertex joins several elements, that one is
      // not single and canNodeDropInToolbox() refuses it; if there is none, the check for an
      // element stops here.
      const [element] = circuit.getNeighborCircuitElements(vertex);
      if (element && this.canNodeDropInToolbox(this.circuitLayerNode.getCircuitElementNode(element))) {
        circuit.circuitElements.remove(element);
      }
    });
    for (const { meter } of this.meterNodes) {
      meter.droppedEmitter.addListener((bodyBounds) => {
        // A meter is easier to put back than an element: its body need only touch the sensor
        // toolbox, not lie over it with its middle. It is hidden rather than removed, so the same
        // node serves again.
        if (bodyBounds.intersectsBounds(this.sensorToolbox.globalBounds)) {
          meter.visibleProperty.value = false;
        }
      });
    }
  }
}

/** Draws nothing: it gathers what screen readers find under one heading. */
function createSection(heading: string, accessibleOrder: Node[]): Node {
  // The listed nodes keep their parents in the drawn scene; the section only refers to them, so
  // adding it last covers nothing.
  return new Node({ tagName: 'section', labelTagName: 'h2', labelContent: heading, accessibleOrder });
}

zappelCommon.register('ZAPKCScreenView', ZAPKCScreenView);
export default ZAPKCScreenView;
