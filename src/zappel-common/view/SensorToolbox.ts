// The toolbox of the meters: the voltmeter, the ammeter with a probe, and ammeters that are built into the circuit.
import ammeterString from 'string!ZAPPEL_COMMON/ammeter';
import ammetersString from 'string!ZAPPEL_COMMON/ammeters';
import voltmeterString from 'string!ZAPPEL_COMMON/voltmeter';
import Fennick from '#fennick/Fennick';
import Property from '#pulvo/Property';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import type AlignGroup from '#vellar/nodes/AlignGroup';
import HBox from '#vellar/nodes/HBox';
import type Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import QorvFont from '#vellar-qorv/QorvFont';
import Ammeter from '#zappel-common/model/Ammeter';
import CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import kinds from '#zappel-common/model/kinds';
import Voltmeter from '#zappel-common/model/Voltmeter';
import AmmeterNode from '#zappel-common/view/AmmeterNode';
import CircuitElementToolNode from '#zappel-common/view/CircuitElementToolNode';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import type MeterNode from '#zappel-common/view/MeterNode';
import SeriesAmmeterNode from '#zappel-common/view/SeriesAmmeterNode';
import VoltmeterNode from '#zappel-common/view/VoltmeterNode';
import ZAPKCPanel from '#zappel-common/view/ZAPKCPanel';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * Whatever is left out falls back to the defaults in the constructor, which show both sorts of
 * ammeter.
 */
export interface SensorToolboxOptions {
  showSeriesAmmeters?: boolean;
  showNoncontactAmmeters?: boolean;
  fennick?: Fennick;
}

/**
 * The longer side of the ammeter's icon, and the width of the series ammeter's. The voltmeter's
 * longer side is 1.4 times this, about 74.
 */
const ICON_SIZE = 53;
const SERIES_AMMETER_LIMIT = 6;

class SensorToolbox extends ZAPKCPanel {
  constructor(
    alignGroup: AlignGroup,
    circuitLayerNode: CircuitLayerNode,
    voltmeterNode: VoltmeterNode,
    ammeterNode: AmmeterNode,
    { showSeriesAmmeters = true, showNoncontactAmmeters = true, fennick = Fennick.optional }: SensorToolboxOptions = {},
  ) {
    // Puts a text below an item. The label follows the model's property by visibility, so the same
    // node is shown and hidden again.
    const labeled = (item: Node, text: string) => {
      const label = new Text(text, { font: new QorvFont(12), maxWidth: 60 });
      circuitLayerNode.model.showLabelsProperty.link((isShown) => label.setVisible(isShown));
      return new VBox({ spacing: 3, children: [item, label] });
    };
    // Both icons get models of their own, so they stay as they are while the real meters are
    // moved, and as icons they need no circuit layer.
    const voltmeterIcon = new VoltmeterNode(new Voltmeter(Fennick.optional), null, null, { isIcon: true });
    const ammeterIcon = new AmmeterNode(new Ammeter(Fennick.optional), null, { isIcon: true });
    // The ammeter with a probe comes first when both are shown. They stand under one common label,
    // which is in the plural whenever series ammeters are among them.
    const ammeters = [
      ...(showNoncontactAmmeters ? [createMeterItem(ammeterIcon, ICON_SIZE, ammeterNode)] : []),
      ...(showSeriesAmmeters ? [createSeriesAmmeterItem(circuitLayerNode)] : []),
    ];
    // Three items need more room than two, so the gap between the voltmeter and the ammeters drops
    // from 40 to 20 when both sorts are there.
    const row = new HBox({
      align: 'bottom',
      spacing: ammeters.length === 2 ? 20 : 40,
      children: [
        labeled(createMeterItem(voltmeterIcon, 1.4 * ICON_SIZE, voltmeterNode), voltmeterString),
        labeled(
          new HBox({ align: 'bottom', spacing: 8, children: ammeters }),
          showSeriesAmmeters ? ammetersString : ammeterString,
        ),
      ],
    });
    // The box comes from the shared align group, so the row is sized together with whatever else
    // is in that group.
    super(alignGroup.createBox(row), fennick, { yMargin: 8 });
  }
}

/** The icon stands for the meter while that is put away. */
function createMeterItem(icon: Node, size: number, meterNode: MeterNode): Node {
  // Fits the longer side to the size and keeps the proportions: an icon of 100 by 200 with a size
  // of 53 is scaled by 0.265, to 26.5 by 53.
  icon.scale(size / Math.max(icon.width, icon.height));
  // Taking the meter out sets this property, so the icon vanishes by itself, and it returns when
  // the meter is put away.
  meterNode.meter.visibleProperty.link((isOut) => icon.setVisible(!isOut));
  // The press is passed on to the meter, whose own handler carries on the drag. So meterNode must
  // be the real one: takeOut relies on a drag handler, which an icon does not have.
  return icon.addInputListener(
    SimpleDragHandler.createForwardingListener((event) => meterNode.takeOut(event), { allowTouchSnag: true }),
  );
}

function createSeriesAmmeterItem(circuitLayerNode: CircuitLayerNode): Node {
  const { circuit } = circuitLayerNode;
  const kind = kinds.seriesAmmeter;
  // It looks the same in both views.
  const viewTypeProperty = new Property<CircuitElementViewType>(CircuitElementViewType.SCHEMATIC);
  // Without a layer the node puts its readout into its own body, so the icon is complete in
  // itself.
  const icon = new SeriesAmmeterNode(null, null, kind.createSample(viewTypeProperty), Fennick.optional, {
    isIcon: true,
  });
  icon.scale(ICON_SIZE / icon.width);
  // The tool gets the limit together with a function that counts the series ammeters now in the
  // circuit, so the number is worked out from the circuit's own list and not kept here. Another
  // function turns global points into the frame of the circuit layer, where new ammeters are
  // placed.
  return new CircuitElementToolNode(
    '',
    new Property(false),
    viewTypeProperty,
    circuit,
    (point) => circuitLayerNode.globalToLocalPoint(point),
    icon,
    SERIES_AMMETER_LIMIT,
    () => circuit.circuitElements.count((element) => kind.includes(element)),
    (position) => kind.createAt(position, circuit, viewTypeProperty),
    { touchAreaExpansionLeft: 3, touchAreaExpansionTop: 15, touchAreaExpansionRight: 3, touchAreaExpansionBottom: 0 },
  );
}

zappelCommon.register('SensorToolbox', SensorToolbox);
export default SensorToolbox;
