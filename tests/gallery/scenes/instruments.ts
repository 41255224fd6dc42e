/*
 * Shows measuring instruments side by side in one picture. The thermometer and the gauge read the
 * same property over the same range of 0 to 100, so their readings agree. The probes and the ruler
 * depend on no value.
 */
import Range from '#mox/Range';
import Property from '#pulvo/Property';
import GaugeNode from '#vellar-qorv/GaugeNode';
import ProbeNode from '#vellar-qorv/ProbeNode';
import RulerNode from '#vellar-qorv/RulerNode';
import ThermometerNode from '#vellar-qorv/ThermometerNode';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Instruments',
  description: 'A thermometer and a gauge at 60 of 100, probes with glass and with crosshairs, and a ruler.',
  renderers: ['svg', 'canvas'],
  create() {
    // Made inside create, so each picture has a value of its own and a change in one does not
    // reach another.
    const valueProperty = new Property(60);
    return [
      new ThermometerNode(0, 100, valueProperty, { backgroundFill: 'white', scale: 0.65, x: 26, y: 90 }),
      new GaugeNode(valueProperty, 'm/s', new Range(0, 100), { radius: 44, x: 98, y: 58 }),
      new ProbeNode({ scale: 0.42, x: 170, y: 32 }),
      new ProbeNode({ sensorTypeFunction: ProbeNode.crosshairs(), color: '#59629a', scale: 0.42, x: 210, y: 72 }),
      new RulerNode(240, 44, 60, ['0', '1', '2', '3', '4'], 'cm', {
        minorTicksPerMajorTick: 4,
        scale: 0.8,
        x: 13,
        y: 117,
      }),
    ];
  },
} satisfies Scene;
