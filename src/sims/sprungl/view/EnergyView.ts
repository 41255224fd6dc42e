// One spring, and under it the chosen graph, on a sheet of its own. The plots have the spring's scale, so their point is
// straight under the nib.

import appliedForceString from 'string!SPRUNGL/appliedForce';
import appliedForceColonString from 'string!SPRUNGL/appliedForceColon';
import barGraphString from 'string!SPRUNGL/barGraph';
import energyString from 'string!SPRUNGL/energy';
import energyColonString from 'string!SPRUNGL/energyColon';
import energyPlotString from 'string!SPRUNGL/energyPlot';
import energySummaryString from 'string!SPRUNGL/energySummary';
import forcePlotString from 'string!SPRUNGL/forcePlot';
import graphString from 'string!SPRUNGL/graph';
import potentialEnergyString from 'string!SPRUNGL/potentialEnergy';
import storeEnergyHintString from 'string!SPRUNGL/storeEnergyHint';
import Bounds2 from '#mox/Bounds2';
import DerivedProperty from '#pulvo/DerivedProperty';
import BarChart from '#sims/common/BarChart';
import ControlPanel, { type ControlRow } from '#sims/common/ControlPanel';
import Hint from '#sims/common/Hint';
import palette from '#sims/common/palette';
import SwitchedNode from '#sims/common/SwitchedNode';
import showOnly from '#sims/common/showOnly';
import type EnergyModel from '#sims/sprungl/model/EnergyModel';
import type SingleSpringSystem from '#sims/sprungl/model/SingleSpringSystem';
import SpringSystem from '#sims/sprungl/model/SpringSystem';
import SprunglColors from '#sims/sprungl/SprunglColors';
import SprunglConstants from '#sims/sprungl/SprunglConstants';
import sprungl from '#sims/sprungl/sprungl';
import EnergyViewProperties from '#sims/sprungl/view/EnergyViewProperties';
import SingleSpringSystemNode from '#sims/sprungl/view/SingleSpringSystemNode';
import SpringPlot from '#sims/sprungl/view/SpringPlot';
import SprunglScreenView from '#sims/sprungl/view/SprunglScreenView';
import StandNode from '#sims/sprungl/view/StandNode';
import settingRows from '#sims/sprungl/view/settingRows';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';

const { TRANSFORM, UNITS_PER_METER, PANEL_OPTIONS, ENERGY_FORMAT, FORCE_FORMAT } = SprunglConstants;

const AXIS_Y = 108;
const GRAPH_TOP = 253;
const GRAPH_HEIGHT = 272;
const BAR_CHART_WIDTH = 180;
const ENERGY_AXIS = { label: potentialEnergyString, range: [0, 200], tickSpacing: 50, format: ENERGY_FORMAT } as const;
const FORCE_AXIS = { label: appliedForceString, range: [-400, 400], tickSpacing: 200, format: FORCE_FORMAT } as const;
/**
 * A plot takes the full width of 568. Its graph runs from y = 253 to 253 + 272 = 525, which leaves
 * 40 free above it and 54 below it on the sheet.
 */
const PLOT_SHEET = new Bounds2(56, 213, 624, 579);
const BAR_SHEET = new Bounds2(212, PLOT_SHEET.minY, 464, PLOT_SHEET.maxY);
/**
 * One function for each value of `graphProperty`, which is the key in the lookup below. They are
 * function declarations, so they can be named here ahead of their place in the text.
 */
const GRAPHS = { energyBar: createBar, energyPlot: createEnergyPlot, forcePlot: createForcePlot };

class EnergyView extends SprunglScreenView<EnergyViewProperties> {
  constructor(model: EnergyModel) {
    const properties = new EnergyViewProperties();
    super(model, properties, { summary: energySummaryString, stand: new StandNode(8, 206) });
    const { system } = model;
    // A quarter of a unit for each newton: a force of 400, the end of the force axis, gives an
    // arrow 100 long.
    this.addSystems(new SingleSpringSystemNode(system, properties, { unitsPerNewton: 0.25, y: AXIS_Y }));

    const { range } = system.drivenProperty;
    // The left edge is the view x of the free end at the smallest displacement, and a metre is as
    // wide as on the spring. A displacement d therefore lies at `x + (d - range.min) *
    // UNITS_PER_METER`, straight under the free end. Changing `x` or `width` alone would break
    // that.
    const place = {
      x: TRANSFORM.modelToViewX(SpringSystem.LENGTH + range.min),
      y: GRAPH_TOP,
      width: range.getLength() * UNITS_PER_METER,
      height: GRAPH_HEIGHT,
    };

    const { panel: fill, border: stroke } = palette.light;
    const sheet = new Rectangle({ fill, stroke, cornerRadius: palette.cornerRadius });
    // The rectangle is made without bounds and gets them here. Both sheets have the same top and
    // bottom, but the one for the bar is only 252 wide, which leaves room for the hint.
    properties.graphProperty.link((graph) => {
      sheet.rectBounds = graph === 'energyBar' ? BAR_SHEET : PLOT_SHEET;
    });
    const graphs = new SwitchedNode(properties.graphProperty, (graph) => GRAPHS[graph](system, properties, place));
    const hint = new Hint(storeEnergyHintString, {
      side: 'right',
      textWidth: 240,
      translation: BAR_SHEET.rightCenter.plusXY(6, 0),
    });
    // `invite` gets the hint itself, while the choice of graph acts on the node around it, so the
    // two don't work on the same node. The hint starts at x = 470, where the wide sheet of a plot
    // lies, and so it goes with the bar only.
    this.invite(hint, system.energyProperty);
    const besideBar = new Node({ children: [hint] });
    showOnly(properties.graphProperty, 'energyBar', besideBar);
    // The sheet goes first, because later children are painted over earlier ones.
    for (const node of [sheet, graphs, besideBar]) {
      this.playArea.addChild(node);
    }

    this.addPanels(
      'rightTop',
      new ControlPanel([...graphRows(properties), 'separator', ...settingRows(properties)], PANEL_OPTIONS),
      new ControlPanel(
        [
          { quantity: system.springConstantProperty, color: SprunglColors.SINGLE_SPRING },
          { quantity: system.drivenProperty, color: SprunglColors.DISPLACEMENT },
        ],
        PANEL_OPTIONS,
      ),
    );
  }
}

type Place = Record<'x' | 'y' | 'width' | 'height', number>;

/**
 * Centres the bar in the place that a plot would fill. The chart is placed by its lower end, at
 * 253 + 272 = 525.
 */
function createBar(system: SingleSpringSystem, properties: EnergyViewProperties, { x, y, width, height }: Place): Node {
  const bar = { label: potentialEnergyString, valueProperty: system.energyProperty, color: SprunglColors.ENERGY };
  return new BarChart([bar], {
    ...ENERGY_AXIS,
    length: height,
    pitch: BAR_CHART_WIDTH,
    barWidth: 110,
    isTitled: true,
    showValues: properties.valuesVisibleProperty,
    x: x + (width - BAR_CHART_WIDTH) / 2,
    y: y + height,
  });
}

function createEnergyPlot(system: SingleSpringSystem, properties: EnergyViewProperties, place: Place): Node {
  return new SpringPlot(system, {
    ...place,
    yAxis: ENERGY_AXIS,
    // With k = 200, both x = 0.5 and x = -0.5 give 25. The curve opens upwards, which leaves the
    // middle of the top free for the numbers.
    law: (k, x) => (k * x * x) / 2,
    color: SprunglColors.ENERGY,
    value: { readout: system.energyProperty, label: energyColonString, format: ENERGY_FORMAT },
    valuesAt: 'centerTop',
    valuesVisibleProperty: properties.valuesVisibleProperty,
  });
}

function createForcePlot(system: SingleSpringSystem, properties: EnergyViewProperties, place: Place): Node {
  return new SpringPlot(system, {
    ...place,
    yAxis: FORCE_AXIS,
    // With k = 200, x = 0.5 gives 100 and x = -0.5 gives -100. The line rises to the right, so the
    // upper left is free for the numbers. The triangle under it at 0.5 has the area 0.5 * 100 / 2
    // = 25, the energy that the energy plot shows there.
    law: (k, x) => k * x,
    color: SprunglColors.APPLIED_FORCE,
    value: { readout: system.appliedForceProperty, label: appliedForceColonString, format: FORCE_FORMAT },
    valuesAt: 'leftTop',
    valuesVisibleProperty: properties.valuesVisibleProperty,
    areaVisibleProperty: properties.energyOnForcePlotVisibleProperty,
  });
}

function graphRows({ graphProperty, energyOnForcePlotVisibleProperty }: EnergyViewProperties): ControlRow[] {
  const items = [
    { value: 'energyBar', label: barGraphString },
    { value: 'energyPlot', label: energyPlotString },
    { value: 'forcePlot', label: forcePlotString },
  ];
  // Only the force plot is given this flag, so the row is enabled only while that plot is chosen.
  // Choosing another graph doesn't clear the flag.
  const energyRow = {
    flag: energyOnForcePlotVisibleProperty,
    label: energyString,
    icon: new Path('M0 18H26V0Z', { fill: SpringPlot.AREA_FILL }),
    enabledProperty: new DerivedProperty([graphProperty], (graph) => graph === 'forcePlot'),
  };
  return [{ choice: graphProperty, label: graphString, items }, { indented: energyRow }];
}

sprungl.register('EnergyView', EnergyView);
export default EnergyView;
