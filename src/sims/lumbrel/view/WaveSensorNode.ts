// The sensor that plots the field at its two probes. The present is at the right edge.
import fieldString from 'string!LUMBREL/field';
import timeString from 'string!LUMBREL/time';
import probePattern from 'string!LUMBREL/waveProbePattern';
import sensorString from 'string!LUMBREL/waveSensor';
import StringUtils from '#qorvcommon/StringUtils';
import Plot from '#sims/common/Plot';
import palette from '#sims/common/palette';
import WaveSensor from '#sims/lumbrel/model/WaveSensor';
import MeterNode from '#sims/lumbrel/view/MeterNode';
import type Stage from '#sims/lumbrel/view/Stage';

/**
 * Plots one curve per probe and passes the plot, with a description of each probe, to the general
 * meter. When a probe's series changes, its curve is emptied and built anew from all samples,
 * since each sample's place depends on the newest one. The curves and the probes' labels share one
 * order, in which the labels count from 1.
 */
class WaveSensorNode extends MeterNode {
  constructor(sensor: WaveSensor, stage: Stage) {
    const plot = new Plot({
      width: 190,
      height: 96,
      xAxis: { label: timeString, range: [-WaveSensor.DURATION, 0], tickSpacing: 2, format: { unit: 'fs' } },
      yAxis: { label: fieldString, range: [-2, 2], tickSpacing: 1 },
      look: palette.dark,
      x: 36,
      y: 36,
    });

    const probes = sensor.probes.map(({ positionProperty, series: { seriesProperty, color } }, index) => {
      // The second is dashed, so that it hides nothing of the first.
      const curve = plot.addCurve({ color, lineWidth: 2.5, lineDash: index === 0 ? [] : [5, 4] });
      seriesProperty.lazyLink((samples) => {
        curve.clear();
        for (const { time, value } of samples) {
          // Samples must be in order of time, the newest last: times 3, 4 and 5 are drawn at -2,
          // -1 and 0. Without samples the loop does not run, and the curve stays empty.
          curve.add(time - samples[samples.length - 1].time, value);
        }
      });
      return { name: StringUtils.fillIn(probePattern, { number: index + 1 }), color, positionProperty };
    });
    super(sensor, stage, { name: sensorString, width: 242, height: 186, color: '#212a4d', face: [plot], probes });
  }
}

export default WaveSensorNode;
