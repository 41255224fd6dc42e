// What resists: electrons on their way along the wire, turned aside at each collision. There are as many paths as the
// area has room for, and the collisions in a meter are in proportion to the resistivity.

import electronImage from 'image!COMMON/negativeCharge.svg';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import type WirrelModel from '#sims/wirrel/model/WirrelModel';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

// In mm².
const AREA_PER_PATH = 0.2;
// At a resistivity of 1 Ω·mm²/m.
const COLLISIONS_PER_METER = 18;
const FEWEST_COLLISIONS = 0.5;

const START = 14;
const ELECTRON_SIZE = 17;
const MOST_SWERVE = 13;
// The share of the thickness over which the paths are spread.
const SPREAD = 0.86;
// Making a shape is slow, so the paths share a few.
const PATTERN_COUNT = 2;

const LINE = { lineCap: 'round', lineJoin: 'round', boundsMethod: 'none' } as const;

class ElectronPathsNode extends Node {
  /** The origin is on the wire's axis, at its left end. */
  constructor(model: WirrelModel, radiusProperty: ReadOnlyProperty<number>, unitsPerMeter: number) {
    const { resistivityProperty, lengthProperty, areaProperty } = model;
    const lanes = Array.from({ length: Math.round(areaProperty.range.max / AREA_PER_PATH) }, (_, index) => {
      const zigzag = new Path(null, { ...LINE, stroke: '#fff4e8', lineWidth: 2 });
      const dots = new Path(null, { ...LINE, stroke: '#ffe14d', lineWidth: 6 });
      const electron = new Image(electronImage, { maxWidth: ELECTRON_SIZE, centerX: START, centerY: 0 });
      // Every second round of the patterns is upside down.
      const scale = new Vector2(1, (-1) ** Math.floor(index / PATTERN_COUNT));
      return { zigzag, dots, node: new Node({ children: [new Node({ children: [zigzag, dots], scale }), electron] }) };
    });
    super({ children: lanes.map(({ node }) => node) });

    // In whole collisions a meter, so that not every step of the slider makes new shapes.
    const freePathProperty = new DerivedProperty(
      [resistivityProperty],
      (resistivity) => unitsPerMeter / Math.max(FEWEST_COLLISIONS, Math.round(COLLISIONS_PER_METER * resistivity)),
    );

    // The paths are made for the longest wire, and cut off.
    const end = unitsPerMeter * lengthProperty.range.max;
    Property.multilink([freePathProperty, radiusProperty], (freePath, radius) => {
      const count = Math.round(areaProperty.value / AREA_PER_PATH);
      const pitch = (2 * radius * SPREAD) / count;
      const swerve = Math.min(MOST_SWERVE, 0.36 * pitch);
      const patterns = Array.from({ length: PATTERN_COUNT }, (_, seed) => createPattern(seed, freePath, swerve, end));
      for (const [index, { node, zigzag, dots }] of lanes.entries()) {
        node.visible = index < count;
        if (node.visible) {
          node.y = (index - (count - 1) / 2) * pitch;
          [zigzag.shape, dots.shape] = patterns[index % PATTERN_COUNT];
        }
      }
    });
    Property.multilink([lengthProperty, radiusProperty], (meters, radius) => {
      this.clipArea = Shape.rect(0, -radius, unitsPerMeter * meters, 2 * radius);
    });
  }
}

/** A zigzag along the x axis, and a dot at each of its corners. */
function createPattern(seed: number, freePath: number, swerve: number, end: number): [Shape, Shape] {
  const [zigzag, dots] = [new Shape().moveTo(START, 0), new Shape()];
  for (let turn = 1, x = START; x < end; turn++) {
    x = START + freePath * (turn + 0.7 * (scatter(turn, seed) - 0.5));
    const y = (-1) ** (turn + seed) * swerve * (0.3 + 0.7 * scatter(seed, turn));
    zigzag.lineTo(x, y);
    dots.moveTo(x, y).lineTo(x + 0.1, y);
  }
  return [zigzag, dots];
}

/** From 0 to 1. It looks random, but the same wire always gets the same paths. */
function scatter(a: number, b: number): number {
  return Math.abs(1000 * Math.sin(12.9 * a + 78.2 * b)) % 1;
}

export default ElectronPathsNode;
