// What resists: electrons on their way along the wire, turned aside at each collision. There are as many paths as the
// area has room for, and the collisions in a metre are in proportion to the resistivity.

import electronImage from 'image!COMMON/negativeCharge.svg';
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

const START = 14;
const ELECTRON_SIZE = 17;
const MOST_SWERVE = 13;
// The share of the thickness over which the paths are spread.
const SPREAD = 0.86;

class ElectronPathsNode extends Node {
  /** The origin is on the wire's axis, at its left end. */
  constructor(model: WirrelModel, radiusProperty: ReadOnlyProperty<number>, unitsPerMeter: number) {
    const { resistivityProperty, lengthProperty, areaProperty } = model;
    const line = { lineCap: 'round', lineJoin: 'round', boundsMethod: 'unstroked' } as const;
    const paths = new Path(null, { ...line, stroke: 'rgba(255, 255, 255, 0.85)', lineWidth: 2 });
    const collisions = new Path(null, { ...line, stroke: '#ffe14d', lineWidth: 6 });
    const electrons = Array.from(
      { length: Math.round(areaProperty.range.max / AREA_PER_PATH) },
      () => new Image(electronImage, { maxWidth: ELECTRON_SIZE, centerX: START }),
    );
    super({ children: [paths, collisions, ...electrons] });

    // The paths are made for the longest wire, and cut off.
    const end = unitsPerMeter * lengthProperty.range.max;
    Property.multilink([resistivityProperty, radiusProperty], (resistivity, radius) => {
      const count = Math.round(areaProperty.value / AREA_PER_PATH);
      const pitch = (2 * radius * SPREAD) / count;
      const swerve = Math.min(MOST_SWERVE, 0.36 * pitch);
      const freePath = unitsPerMeter / (COLLISIONS_PER_METER * resistivity);
      const [zigzags, dots] = [new Shape(), new Shape()];
      for (const [lane, electron] of electrons.entries()) {
        electron.visible = lane < count;
        if (electron.visible) {
          const middle = (lane - (count - 1) / 2) * pitch;
          electron.centerY = middle;
          zigzags.moveTo(START, middle);
          for (let turn = 1, x = START; x < end; turn++) {
            x = START + freePath * (turn + 0.7 * (scatter(turn, lane) - 0.5));
            const y = middle + (-1) ** (turn + lane) * swerve * (0.3 + 0.7 * scatter(lane, turn));
            zigzags.lineTo(x, y);
            dots.moveTo(x, y).lineTo(x + 0.1, y);
          }
        }
      }
      paths.shape = zigzags;
      collisions.shape = dots;
    });
    Property.multilink([lengthProperty, radiusProperty], (meters, radius) => {
      this.clipArea = Shape.rect(0, -radius, unitsPerMeter * meters, 2 * radius);
    });
  }
}

/** From 0 to 1. It looks random, but the same wire always gets the same paths. */
function scatter(a: number, b: number): number {
  return Math.abs(1000 * Math.sin(12.9 * a + 78.2 * b)) % 1;
}

export default ElectronPathsNode;
