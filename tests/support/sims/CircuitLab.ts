// Plays the lab screen of the circuit pages. Places are in the units of the layout, and assume zoom 1.
import type LabScreenView from '#sims/zappel-dc/lab/view/LabScreenView';
import type { Point } from '#tests/support/sims/createProbe';
import type SimDriver from '#tests/support/sims/SimDriver';
import type Node from '#vellar/nodes/Node';
import type { IntrinsicState } from '#zappel-common/model/CircuitElement';
import type kinds from '#zappel-common/model/kinds';

/** Its kind, the numbers of its start and its end, and the values in which it differs from a new one. */
export type Placed = [kind: keyof typeof kinds, from: number, to: number, values?: Partial<IntrinsicState>];

// From the point that each probe measures to a place on its handle.
const GRIPS = { red: [-30, 74], black: [30, 74], ammeter: [0, 30] };

export default class CircuitLab {
  readonly sim: SimDriver;

  constructor(sim: SimDriver) {
    this.sim = sim;
  }

  /** Runs in the page. */
  async read<Result, Argument = undefined>(
    reader: (view: LabScreenView, argument: Argument) => Result,
    argument?: Argument,
  ): Promise<Result> {
    const view = await this.sim.probe.evaluateHandle(({ screen }) => screen.view);
    return view.evaluate(reader as never, argument);
  }

  /** Puts a finished circuit on the table, with a vertex at each point. */
  async layOut(points: Point[], elements: Placed[]): Promise<void> {
    await this.read(
      ({ model: { circuit, viewTypeProperty }, layoutBounds }, { points, elements }) => {
        const table: typeof kinds = Reflect.get(qorv.zappelCommon, 'kinds');
        const vertices = points.map(([x, y]) => circuit.createVertex(layoutBounds.center.negate().addXY(x, y)));
        for (const [kind, from, to, values] of elements) {
          const [start, end, fennick] = [vertices[from], vertices[to], circuit.wireGroupFennick.createNextFennick()];
          circuit.circuitElements.add(table[kind].create({ start, end, circuit, viewTypeProperty, fennick }, values));
        }
      },
      { points, elements },
    );
    await this.sim.pass(0.05);
  }

  /** The middle of an item in a toolbox, by its label or the class of its icon. It must be on the page that shows. */
  findItem(name: string): Promise<Point> {
    return this.read((view, name): Point => {
      const { items, pageNumberProperty } = view.circuitElementToolbox.carousel;
      const isNamed = (node: Node) =>
        node.constructor.name === name || Reflect.get(node, 'text')?.replace(/[\u202a-\u202c]/g, '') === name;
      const root = [items[pageNumberProperty.value], view.sensorToolbox].find((each) =>
        each.getSubtreeNodes().some(isNamed),
      )!;
      const node = root.getSubtreeNodes().find(isNamed)!;
      const trail = node.getTrailsTo(view).find(({ nodes }) => nodes.includes(root))!;
      const { x, y } = view.globalToLocalPoint(trail.parentToGlobalPoint(node.center));
      return [x, y];
    }, name);
  }

  /** Drags an item out of its toolbox. An element lands on the place, although it is held above a finger. */
  async take(name: string, [x, y]: Point): Promise<void> {
    const isLifted = !/^(Volt|Am)meterNode/.test(name) && (await this.sim.page.evaluate('navigator.maxTouchPoints'));
    await this.sim.hand.drag(await this.findItem(name), [x, isLifted ? y + 28 : y], 1);
  }

  /** Drags a probe by its handle until it measures at the place. */
  async moveProbe(probe: keyof typeof GRIPS, [x, y]: Point): Promise<void> {
    const [fromX, fromY] = await this.read((view, probe) => {
      const [voltmeter, ammeter] = view.circuitLayerNode.sensorLayer.children;
      const node: Node =
        probe === 'ammeter' ? Reflect.get(ammeter, 'probeNode') : Reflect.get(voltmeter, `${probe}ProbeNode`);
      const { x, y } = node.translation.plus(view.layoutBounds.center);
      return [x, y];
    }, probe);
    const [dx, dy] = GRIPS[probe];
    await this.sim.hand.drag([fromX + dx, fromY + dy], [x + dx, y + dy], 1);
  }

  /** The texts that show in a part of the view, back to front. */
  readTexts(part: 'meters' | 'editor' | 'all'): Promise<string[]> {
    return this.read((view, part) => {
      const root = {
        meters: view.circuitLayerNode.sensorLayer,
        editor: view.circuitElementEditContainerNode,
        all: view,
      };
      const below = (node: Node): string[] =>
        node.visible ? [Reflect.get(node, 'text') ?? [], ...node.children.map(below)].flat() : [];
      return below(root[part]).map((text) => text.replace(/[\u202a-\u202c]/g, ''));
    }, part);
  }

  countElements(): Promise<number> {
    return this.read(({ model }) => model.circuit.circuitElements.length);
  }
}
