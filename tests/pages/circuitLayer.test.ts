/*
 * Drives a drawn circuit with a mouse, fingers and keys, and checks what becomes of its elements,
 * vertices, selection and display of current. Every test gets a new screen and mouse, and the
 * helpers read these two variables when they are called, so they work only inside a test. Elements
 * are added around a middle point: a wire at (200, 300) runs from x = 150 to 250, and a battery is
 * 102 long. Vertices follow a pointer at once, while `screen.frame()` is run before assertions
 * that depend on a finished step of the circuit and its view. The last test mixes all this at
 * random and then looks for remains.
 */
import { beforeAll, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import Fennick from '#fennick/Fennick';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import BareCircuitScreen from '#tests/support/BareCircuitScreen';
import seededRandom from '#tests/support/seededRandom';
import { closeScene, writesOf } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import type Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import type ElementKind from '#zappel-common/model/ElementKind';
import FixedCircuitElement from '#zappel-common/model/FixedCircuitElement';
import kinds from '#zappel-common/model/kinds';
import type Vertex from '#zappel-common/model/Vertex';
import BatteryNode from '#zappel-common/view/BatteryNode';
import type ChargeNode from '#zappel-common/view/ChargeNode';
import type CustomLightBulbNode from '#zappel-common/view/CustomLightBulbNode';
import type FixedCircuitElementNode from '#zappel-common/view/FixedCircuitElementNode';
import type SwitchNode from '#zappel-common/view/SwitchNode';
import VertexNode from '#zappel-common/view/VertexNode';
import type ZAPKCLightBulbNode from '#zappel-common/view/ZAPKCLightBulbNode';

let screen: BareCircuitScreen;
let mouse: TestPointer;

// Decodes the images before the first test, so that no test depends on how far loading has come.
// One that fails to decode is passed over and does not stop the tests.
beforeAll(() => Promise.all(qorvImages!.map((image) => image.decode().catch(() => {}))));

beforeEach(() => {
  screen = new BareCircuitScreen();
  mouse = new TestPointer(screen.display);
  // Runs after a failed test too, so a broken test does not leave its scene on the page for the
  // next one.
  onTestFinished(() => closeScene(screen.display));
});

const start = (element: CircuitElement) => element.startVertexProperty.value;
const end = (element: CircuitElement) => element.endVertexProperty.value;
const at = ({ positionProperty: { value } }: Vertex) => [Math.round(value.x), Math.round(value.y)];
/**
 * The type is asserted and not checked, so a caller that needs more than the default has to name
 * the class that belongs to the kind of element.
 */
const nodeOf = <N = FixedCircuitElementNode>(element: CircuitElement) =>
  screen.layer.getCircuitElementNode(element) as N;
const selected = () => screen.circuit.selectedCircuitElementProperty.value;
/**
 * A new touch pointer for each call, which lets a test hold several fingers down at once beside
 * the one mouse.
 */
const finger = () => new TestPointer(screen.display, 'touch');
const textsIn = (node: Node): string[] => (node instanceof Text ? [node.text] : node.children.flatMap(textsIn));

function drag(fromX: number, fromY: number, toX: number, toY: number): void {
  mouse.down(fromX, fromY).move(toX, toY).up();
  screen.frame();
}

function wireUp(from: Vertex, to: Vertex): void {
  const { circuit, model } = screen;
  // The wire is created on two vertices that exist already, so it is joined at both ends from the
  // start and adds no vertex.
  const site = { start: from, end: to, circuit, viewTypeProperty: model.viewTypeProperty, fennick: Fennick.optional };
  circuit.circuitElements.add(kinds.wire.create(site));
  screen.frame();
}

/** An element at (300, 200) in a loop with a battery of 9 V. */
function powered<E extends CircuitElement>(kind: ElementKind<E>) {
  const battery = screen.add(kinds.battery, 300, 400);
  const element = screen.add(kind, 300, 200);
  // End is joined to end and start to start, so the conventional current leaves the battery at its
  // end and runs through the element from end to start, which is leftwards.
  wireUp(end(battery), end(element));
  wireUp(start(element), start(battery));
  return { battery, element };
}

/** Two wires in a row that meet at (350, 300). */
function joinedWires() {
  const wires = [screen.add(kinds.wire, 300, 300), screen.add(kinds.wire, 400, 300)];
  screen.circuit.connect(end(wires[0]), start(wires[1]));
  screen.frame();
  // Read after the connection, so it is the vertex that both wires share, whichever of the two was
  // kept.
  return { wires, junction: end(wires[0]) };
}

describe('dragging', () => {
  test('an end snaps within 30, lets go beyond, and is joined at the release', () => {
    const [wire, other] = [screen.add(kinds.wire, 200, 300), screen.add(kinds.wire, 500, 300)];
    const dragged = end(wire);
    // The other wire starts at x = 450. At 425 the pointer is 25 away and the end jumps to 450; at
    // 419 it is 31 away and the end follows the pointer again.
    mouse.down(250, 300).move(425, 300);
    expect(at(dragged)).toEqual([450, 300]);
    mouse.move(419, 300);
    expect(at(dragged)).toEqual([419, 300]);
    // The pointer is now about 14 away from the other vertex. The dragged vertex is the one that
    // survives the joining, and the other wire takes it over.
    mouse.move(440, 310).up();
    screen.frame();
    expect(start(other)).toBe(dragged);

    const [black, red] = VertexNode.webglSpriteNodes;
    // The id of the first child tells which of the two shared pictures the vertex shows: black
    // with solder for the joined end, red without solder for the free one.
    const lookOf = (vertex: Vertex) => [
      screen.layer.getVertexNode(vertex).children[0].id,
      screen.layer.getSolderNode(vertex).visible,
    ];
    expect([lookOf(dragged), lookOf(start(wire))]).toEqual([
      [black.id, true],
      [red.id, false],
    ]);
  });

  test('a tap beside another vertex joins nothing', () => {
    screen.add(kinds.wire, 200, 300);
    // The gap from 250 to 275 is 25, within the distance at which a drag would snap, so it is the
    // missing movement that keeps the vertices apart.
    screen.add(kinds.wire, 325, 300);
    mouse.tap(250, 300);
    expect(screen.circuit.vertices.length).toBe(4);
  });

  // The battery lies between x = 249 and 351. A pointer at (249, 402) is exactly 102 from the
  // start, which stays where it is. At (249, 500) it is 200 away, so the start is pulled to 500 -
  // 102 = 398. At y = -80 the end stops at the edge of the view, 0, and the start at 102.
  test.each([
    ['turns on its circle', [249, 402], [249, 300], [249, 402]],
    ['is towed beyond it', [249, 500], [249, 398], [249, 500]],
    ['stays in view', [249, -80], [249, 102], [249, 0]],
  ])('a battery that is held by a free end %s', (_, [x, y], startsAt, endsAt) => {
    const battery = screen.add(kinds.battery, 300, 300);
    drag(351, 300, x, y);
    expect([at(start(battery)), at(end(battery))]).toEqual([startsAt, endsAt]);
  });

  test('a wire takes along what is fixed to it, and no second finger can hold that', () => {
    // The battery is added at 301 and not at 300, so that its start falls on x = 250, where the
    // wire ends.
    const [wire, battery] = [screen.add(kinds.wire, 200, 300), screen.add(kinds.battery, 301, 300)];
    screen.circuit.connect(end(wire), start(battery));
    const first = finger().down(200, 311).move(200, 361);
    screen.frame();
    finger().down(301, 350).move(301, 500).up();
    first.up();
    expect([at(start(wire)), at(end(battery))]).toEqual([
      [150, 350],
      [352, 350],
    ]);
  });

  test('a group stops as a whole at the edge, and comes back when the view shrinks', () => {
    const battery = screen.add(kinds.battery, 300, 300);
    drag(300, 300, 1020, 300);
    // Unhindered, the battery would reach 1020 + 51 = 1071. It stops with its end at 1024, and its
    // start stays 102 behind.
    expect([at(start(battery))[0], at(end(battery))[0]]).toEqual([922, 1024]);
    screen.visibleBoundsProperty.set(new Bounds2(0, 0, 600, 618));
    expect([at(start(battery))[0], at(end(battery))[0]]).toEqual([498, 600]);
  });

  test('only a single element goes back into the toolbox', () => {
    const { wires } = joinedWires();
    screen.add(kinds.battery, 300, 500);
    // Both drags end over the toolbox. The battery disappears there, while the wire stays because
    // it is joined to another.
    drag(300, 500, 60, 40);
    drag(300, 300, 60, 40);
    expect(screen.circuit.circuitElements.getArray()).toEqual(wires);
  });

  test('an element that is not interactive neither moves nor blocks its vertices', () => {
    const battery = screen.add(kinds.battery, 300, 300);
    battery.interactiveProperty.set(false);
    drag(300, 300, 300, 400);
    expect([at(end(battery)), end(battery).isDragged, nodeOf(battery).opacity]).toEqual([[351, 300], false, 0.5]);
  });

  test('a wire on a terminal swings around it at its own length', () => {
    const wire = screen.add(kinds.wire, 300, 300);
    start(wire).blackBoxInterfaceProperty.set(true);
    end(wire).draggableProperty.set(false);
    // The pointer ends straight below the fixed start at (250, 300) but 200 away, so the end comes
    // to rest at the wire's own length of 100.
    drag(350, 300, 250, 500);
    expect(at(end(wire))).toEqual([250, 400]);
  });

  test('a reversed battery follows both of its vertices', () => {
    const battery = screen.add(kinds.battery, 300, 300);
    screen.circuit.flip(battery);
    // After the flip the vertex at x = 249 is the end. Both targets lie 102 from the vertex that
    // stays, so each drag turns the battery without towing it. The picture must then begin at the
    // start, (453, 402), and reach the end 102 further on.
    drag(249, 300, 351, 402);
    drag(351, 300, 453, 402);
    const { contentNode } = nodeOf(battery);
    expect(contentNode.translation.distance(new Vector2(453, 402))).toBeCloseTo(0);
    expect(contentNode.localToParentPoint(new Vector2(102, 0)).distance(new Vector2(351, 402))).toBeCloseTo(0);
  });
});

describe('selecting', () => {
  test.each(['wire', 'battery'] as const)('a tap selects a %s, until a press outside it and the edit area', (name) => {
    const element = screen.add<CircuitElement>(kinds[name], 300, 300);
    const state = () => {
      screen.frame();
      return [selected() === element, screen.layer.highlightLayer.children.length];
    };
    mouse.tap(300, 300);
    expect([...state(), nodeOf(element).focused]).toEqual([true, 1, true]);
    // This point belongs to the edit area, so the selection survives. The next one, (600, 100), is
    // empty and clears it.
    mouse.tap(950, 590);
    expect(state()).toEqual([true, 1]);
    mouse.tap(600, 100);
    expect(state()).toEqual([false, 0]);

    // A press that travels 15 is a drag, and a canceled one is no tap, so neither may select.
    drag(300, 300, 315, 300);
    expect(state()).toEqual([false, 0]);
    finger().down(315, 300).cancel();
    expect(state()).toEqual([false, 0]);
  });

  test('a tap toggles a switch, and a drag does not, even if the switch lags behind', () => {
    const { closedProperty } = screen.add(kinds.switch, 300, 300);
    mouse.tap(300, 300);
    expect(closedProperty.value).toBe(true);
    mouse.down(300, 300).move(300, 450);
    screen.frame();
    mouse.move(301, 450).up();
    expect(closedProperty.value).toBe(true);
  });

  test('the cut button stands clear of a junction and cuts it; at a free end it is disabled and stays in view', () => {
    const { cutButton, buttonLayer } = screen.layer;
    joinedWires();
    mouse.tap(350, 300);
    screen.add(kinds.wire, 950, 100);
    // The button stands 70 above the junction. Cutting turns the one shared vertex into two, which
    // gives 6 with the two ends of the third wire.
    expect(cutButton.center.distance(new Vector2(350, 230))).toBeCloseTo(0);
    mouse.tap(350, 230);
    expect([screen.circuit.vertices.length, buttonLayer.children.length]).toEqual([6, 0]);

    mouse.tap(1000, 100);
    expect([cutButton.enabled, Math.round(cutButton.right)]).toEqual([false, 1024]);
    mouse.tap(600, 500);
    expect([screen.circuit.getSelectedVertex(), buttonLayer.children.length]).toEqual([null, 0]);
  });

  test('Delete cuts the vertex that has the focus, and removes an element unless it is held', async () => {
    const { wires, junction } = joinedWires();
    screen.layer.getVertexNode(junction).focus();
    await userEvent.keyboard('{Delete}');
    expect(screen.circuit.vertices.length).toBe(4);

    screen.frame();
    // The middle is asked of the wire, not assumed, since the cut may have moved its end.
    const { x, y } = wires[0].getMidpoint();
    const holder = finger().down(x, y);
    nodeOf(wires[0]).focus();
    await userEvent.keyboard('{Backspace}');
    expect(screen.circuit.circuitElements.length).toBe(2);
    holder.up();
    await userEvent.keyboard('{Backspace}');
    expect(screen.circuit.circuitElements.getArray()).toEqual([wires[1]]);
  });

  test('a bulb is one named Tab stop beside its vertices, and an icon is none', () => {
    const { viewTypeProperty } = screen.model;
    const sample = kinds.battery.createSample(viewTypeProperty);
    screen.layer.addChild(new BatteryNode(null, null, sample, viewTypeProperty, Fennick.optional, { isIcon: true }));
    screen.add(kinds.lightBulb, 300, 300);
    const stops = [...screen.display.accessibleDOMElement!.querySelectorAll('[tabindex="0"]')];
    expect(stops.map((stop) => stop.getAttribute('aria-label'))).toEqual(['Light bulb', 'Connection', 'Connection']);
  });
});

describe('showing the current', () => {
  // Across 10 Ω, 9 V drive 0.9 A, a power of 8.1 W. Each ray is a subpath of its own, so the count
  // of subpaths is the count of rays.
  test('a bulb of 10 Ω on 9 V glows by 0.41 and has 19 rays', () => {
    const { backNode, raysNode } = nodeOf(powered(kinds.lightBulb).element).lifelikeNode as CustomLightBulbNode;
    expect(backNode.imageOpacity).toBeCloseTo(0.41);
    expect(raysNode!.shape!.subpaths.length).toBe(19);
  });

  // With 0.5 Ω about 18 A flow and both burn. With 0 Ω the current is larger still, but a resistor
  // without resistance turns no power into heat, so the battery burns alone.
  test.each([
    [10, [false, false]],
    [0.5, [true, true]],
    [0, [true, false]],
  ])('with %s Ω, battery and resistor burn: %s', (ohms, expected) => {
    const { battery, element } = powered(kinds.resistor);
    const fires = () => {
      screen.frame();
      return [battery, element].map((each) => nodeOf(each).fireNode!.visible);
    };
    element.resistanceProperty.set(ohms);
    expect(fires()).toEqual(expected);
    screen.model.isValueDepictionEnabledProperty.set(false);
    expect(fires()).toEqual([false, false]);
  });

  test('a series ammeter reads only while both its ends are joined', () => {
    // The internal 10 Ω limit the current to 9 / 10 = 0.9 A, since the ammeter would otherwise
    // close the battery's circuit almost without resistance.
    screen.circuit.batteryResistanceProperty.set(10);
    const { element } = powered(kinds.seriesAmmeter);
    const texts = () => textsIn(screen.layer.seriesAmmeterNodeReadoutPanelLayer);
    expect(texts()).toEqual(['Current', '0.90 A']);
    screen.circuit.cutVertex(end(element));
    screen.frame();
    expect(texts()).toEqual(['Current', '?']);
  });

  test('arrows point with the current and fade with it; electrons stay upright', () => {
    const { element } = powered(kinds.highResistanceResistor);
    // 9 V across 1800 Ω give 5 mA, weak enough that the arrows are painted at a third of full
    // opacity.
    element.resistanceProperty.set(1800);
    const chargeNodes = () => {
      screen.frame();
      return screen.layer.chargeLayer.children.slice(1) as ChargeNode[];
    };
    expect(chargeNodes().every(({ rotation }) => rotation === 0)).toBe(true);
    screen.circuit.currentTypeProperty.set('CONVENTIONAL');
    const arrow = chargeNodes().find(({ charge }) => charge.circuitElement === element)!;
    // The cosine is -1 for a half turn in either direction, so the sign of the rotation does not
    // matter.
    expect(Math.cos(arrow.rotation)).toBeCloseTo(-1);
    expect(arrow.imageOpacity).toBeCloseTo(1 / 3);
  });

  test('a label follows its battery, also while hidden, and tells an internal resistance', () => {
    const { model, circuit, layer } = screen;
    screen.add(kinds.battery, 300, 300);
    // The battery moves while its label is hidden, and the label must still turn up 24 above the
    // new middle at (500, 400).
    drag(300, 300, 500, 400);
    model.showValuesProperty.set(true);
    expect(textsIn(layer.valueLayer)).toEqual(['9.0 V']);
    circuit.batteryResistanceProperty.set(1.5);
    expect(textsIn(layer.valueLayer)).toEqual(['9.0 V', '1.5 Ω']);
    expect(layer.valueLayer.center.distance(new Vector2(500, 376))).toBeCloseTo(0);
  });

  test.each([
    ['without current paints nothing', joinedWires, false],
    ['with a current paints its charges, and nothing else', () => powered(kinds.resistor), true],
  ])('a frame %s', (_, build, isFlowing) => {
    build();
    // One frame goes first to finish the work left by building. The frame that is measured then
    // has no changes to the model to catch up with.
    screen.frame();
    const drawImage = vi.spyOn(CanvasRenderingContext2D.prototype, 'drawImage');
    onTestFinished(() => drawImage.mockRestore());
    expect(writesOf(screen.display, screen.display.domElement, () => screen.frame())).toEqual([]);
    expect(drawImage).toHaveBeenCalledTimes(isFlowing ? screen.circuit.charges.length : 0);
  });
});

test.each(['LIFELIKE', 'SCHEMATIC'] as const)('a probe tells the sides of an open switch, %s', (viewType) => {
  screen.model.viewTypeProperty.set(viewType);
  const node = nodeOf<SwitchNode>(screen.add(kinds.switch, 300, 300));
  // Gives false where the probe touches nothing. Both (299, 282), on the lifted part, and (260,
  // 306) count as the start side, while (305, 300) falls into the gap.
  const sideAt = (x: number, y: number) =>
    node.containsSensorPoint(new Vector2(x, y)) &&
    (node.startSideContainsSensorPoint(new Vector2(x, y)) ? 'start' : 'end');
  expect([sideAt(260, 306), sideAt(299, 282), sideAt(305, 300), sideAt(340, 306)]).toEqual([
    'start',
    'start',
    false,
    'end',
  ]);
});

test('a probe feels the glass of a bulb, and not the empty corner beside its socket', () => {
  const node = nodeOf<ZAPKCLightBulbNode>(screen.add(kinds.lightBulb, 299, 290));
  expect([new Vector2(275, 230), new Vector2(275, 285)].map((point) => node.containsSensorPoint(point))).toEqual([
    true,
    false,
  ]);
});

test('three fingers at random keep elements whole, and a reset under them leaves nothing behind', () => {
  const { model, circuit, layer, display } = screen;
  // The fixed seed gives the same sequence of actions in every run, so a failure can be repeated.
  const { number, pick } = seededRandom(7);
  const anywhere = () => [number(0, 600), number(0, 400)] as const;
  // Counts what a screen could leave behind. It is taken once before anything is added and again
  // after the reset, and the two lists must agree.
  const leftovers = () => [
    display.rootNode.getSubtreeNodes().length,
    display.getInputListeners().length,
    ...[model.showValuesProperty, circuit.showCurrentProperty].map((property) => property.hasListeners()),
    circuit.circuitChangedEmitter.getListenerCount(),
    ...VertexNode.webglSpriteNodes.map((ring) => ring.parents.length),
  ];
  const fresh = leftovers();

  const fingers: TestPointer[] = [];
  for (let round = 0; round < 1500; round++) {
    if (circuit.circuitElements.length < 16) {
      screen.add(pick(Object.values<ElementKind>(kinds)), ...anywhere());
    }
    // Aiming at vertices and at the cut button, instead of anywhere, makes joining and cutting
    // happen often enough to matter.
    const target = pick([pick(circuit.vertices.getArray()).positionProperty.value, layer.cutButton.center]);
    const middle = pick(circuit.circuitElements.getArray()).getMidpoint();
    pick([
      () => fingers.push(finger().down(target.x, target.y)),
      () => fingers.push(finger().down(middle.x, middle.y)),
      () => pick(fingers)?.move(target.x + 5, target.y),
      () => pick(fingers)?.move(...anywhere()),
      () => finger().tap(target.x, target.y),
      () => screen.frame(),
    ])();
    // The oldest finger is lifted or canceled once there are four, so up to three are still down
    // when the model is reset.
    if (fingers.length > 3) {
      fingers.shift()![pick(['up', 'up', 'cancel'] as const)]();
    }
  }
  // At most 16 elements with free ends would have up to 32 vertices, so a count below 28 shows
  // that some were really joined.
  expect(circuit.vertices.length).toBeLessThan(28);
  for (const element of circuit.circuitElements.getArray().filter((each) => each instanceof FixedCircuitElement)) {
    const length = element.startPositionProperty.value.distance(element.endPositionProperty.value);
    expect(length).toBeCloseTo(element.distanceBetweenVertices);
  }

  model.reset();
  // These fingers still hold things that the reset removed. Their moves and releases must neither
  // fail nor bring anything back.
  for (const held of fingers) {
    held.move(100, 100).up();
  }
  screen.frame();
  expect([selected(), ...leftovers()]).toEqual([null, ...fresh]);
});
