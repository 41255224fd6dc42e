/*
 * Checks how values, paints and nodes are written as records and built again from them. The tests
 * of nodes and graphs pass each record through JSON text before reading it, while those of values
 * and paints use copy, which hands the record straight to the reader. The last two tests cover
 * records that cannot be read: a kind whose class is not loaded throws, and a type that the reader
 * does not know gives undefined.
 */
import { describe, expect, it } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import Color from '#vellar/util/Color';
import { deserialize } from '#vellar/util/deserialize';
import LinearGradient from '#vellar/util/LinearGradient';
import RadialGradient from '#vellar/util/RadialGradient';
import type { SceneRecord } from '#vellar/util/sceneRecords';
import { serialize, serializeSubtree } from '#vellar/util/serialize';
import { copy } from '#vellar/util/snapshots';

/**
 * JSON text drops undefined fields and class instances, so a record that survives this needs
 * nothing but plain data.
 */
const throughJSON = <T>(record: T): T => JSON.parse(JSON.stringify(record));

describe('serialization', () => {
  it('writes only what differs from a default node', () => {
    const child = new Node();
    const box = new VBox({ cursor: 'pointer', opacity: 0.5, maxWidth: 9, children: [child], inputListeners: [{}] });
    // Compared as text because toEqual would accept another order of keys and extra keys that are
    // undefined.
    expect(JSON.stringify(serialize(child))).toBe(
      `{"id":${child.id},"type":"Node","types":[],"name":"Node","options":{},` +
        '"setup":{"children":[],"hasInputListeners":false}}',
    );
    // The text and the font are written always; boundsMethod is absent because it equals the
    // default in the row for Text.
    expect(serialize(new Text('a', { font: '9px serif' })).options).toEqual({ text: 'a', font: '9px serif' });
    // No listed kind matches a VBox, so its type falls back to Node, and only types and name tell
    // what it was.
    expect(serialize(box)).toEqual({
      id: box.id,
      type: 'Node',
      types: ['VBox', 'LayoutBox'],
      name: 'VBox',
      options: { opacity: 0.5, cursor: 'pointer' },
      setup: { maxWidth: { type: 'value', value: 9 }, children: [child.id], hasInputListeners: true },
    });
  });

  it('copies values and paints', () => {
    const values = [3, null, new Vector2(1, 2), new Bounds2(1, 2, 3, 4), Matrix3.affine(1, 2, 3, 4, 5, 6)];
    expect(copy(values)).toEqual(values);

    // The second stop holds its color in a Property, which has to come back as a Property and not
    // as the bare color.
    const stop = new Property(new Color(1, 2, 3, 0.5));
    const linear = new LinearGradient(1, 2, 3, 4).addColorStop(0, 'red').addColorStop(1, stop);
    const radial = new RadialGradient(1, 2, 3, 4, 5, 6).addColorStop(0.5, 'blue');
    radial.setTransformMatrix(Matrix3.translation(7, 8));
    const [linearCopy, radialCopy] = copy([linear, radial]) as [LinearGradient, RadialGradient];
    expect([linearCopy, radialCopy].map(String)).toEqual([linear, radial].map(String));
    expect(linearCopy.stops[1].color).toBeInstanceOf(Property);
    expect(radialCopy.transformMatrix?.m12).toBe(8);
  });

  const common = { renderer: 'svg', visible: false, touchArea: new Bounds2(0, 0, 9, 9) } as const;
  it.each([
    [Node, { ...common, localBounds: new Bounds2(1, 2, 3, 4), x: 5, transformBounds: true }],
    [Path, { boundsMethod: 'unstroked', stroke: 'red', lineDash: [1, 2], lineCap: 'round', strokePickable: true }],
    [Circle, { ...common, radius: 7, fill: 'blue' }],
    [Line, { x1: 1, y1: 2, x2: 3, y2: 4, stroke: 'red', lineWidth: 3 }],
    [Rectangle, { rectX: 1, rectY: 2, rectWidth: 30, rectHeight: 40, cornerXRadius: 5, cornerYRadius: 6 }],
    [Text, { text: 'Hi', font: 'bold 20px serif', boundsMethod: 'fast', fill: null, stroke: 'red' }],
  ])('brings a node of kind %# back with its attributes', (Kind, attributes) => {
    // The constructors differ in their first argument: a string for Text, a shape or null for
    // Path, options for the others. The attributes are then assigned one by one, in the order in
    // which they are written above.
    const node = Object.assign(
      Reflect.construct(Kind, Kind === Text ? [''] : Kind === Path ? [null] : [{}]),
      attributes,
    );
    const read = deserialize(throughJSON(serialize(node as Node)));
    expect(read.constructor).toBe(Kind);
    // Equality is by content, so a Bounds2 that was built anew passes.
    expect(Object.keys(attributes).map((key) => Reflect.get(read, key))).toEqual(Object.values(attributes));
  });

  it('brings a graph back with its order, its shared nodes and its shapes', () => {
    const shared = new Path('M 0 0 L 10 0 L 0 20 Z', { clipArea: Shape.rect(0, 0, 5, 30) });
    const root = new Node({ children: [new Node({ children: [shared], x: 100 }), shared], maxWidth: 21 });
    // The graph has three nodes, the root, the holder and the shared path, which is recorded once
    // although two parents name it.
    const record = throughJSON(serializeSubtree(root.setY(1)));
    expect(record.nodes).toHaveLength(3);

    const read = deserialize(record);
    const [holder, readShared] = read.children;
    expect(holder.children).toEqual([readShared]);
    // The maximum itself does not come back: its scale is already in the recorded matrix, and so
    // the bounds still agree.
    expect([read.maxWidth, read.bounds]).toEqual([null, root.bounds]);
  });

  it('names the kind that the page lacks for a record', () => {
    // Relies on none of the modules imported here loading Pattern.
    expect(() => deserialize({ type: 'Pattern', url: '' })).toThrow('vellar.Pattern is not on this page');
  });

  // The name constructor is one that every plain object inherits, so a careless lookup by type
  // would find something. A Display can be written but not read.
  it.each([{}, { type: 'DOM' }, { type: 'constructor' }, { type: 'Display' }])('reads %j as nothing', (record) => {
    expect(deserialize(record as SceneRecord)).toBeUndefined();
  });
});
