// The height of a spring's end over the last seconds, running off to the right on a paper, with the last period marked.
import periodString from 'string!BOUNCEL/period';
import Bounds2 from '#mox/Bounds2';
import { clamp } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import BouncelConstants from '#sims/bouncel/BouncelConstants';
import PeriodTrace from '#sims/bouncel/model/PeriodTrace';
import type Spring from '#sims/bouncel/model/Spring';
import CurveCanvas from '#sims/common/charts/CurveCanvas';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

const { TRANSFORM } = BouncelConstants;
const { DURATION } = PeriodTrace;
const TOP = 46;
const BOTTOM = 540;
const RIGHT = 720;

// From the spring's axis to the paper. Masses and coils are hardly wider, so they leave the trace in sight.
const DISTANCE = 44;

// The highest and the lowest swing leave so much free above and below: for the seconds, and for the period.
const HEAD = 20;
const FOOT = 36;

const MARK_COLOR = '#ffc93c';

class PeriodTraceNode extends Node {
  constructor(spring: Spring) {
    super({ pickable: false });
    const trace = spring.periodTrace;
    const origin = TRANSFORM.modelToViewPosition(new Vector2(spring.positionProperty.value.x, 0)).plusXY(DISTANCE, 0);
    const paper = new Bounds2(origin.x, TOP, RIGHT, BOTTOM);

    // From the time before now, which is negative, and the height.
    const speed = paper.width / DURATION;
    const transform = ModelViewTransform2.createOffsetXYScaleMapping(origin, -speed, TRANSFORM.modelToViewDeltaY(1));
    const canvas = new CurveCanvas(paper, new Property(transform));
    const curve = canvas.addCurve({ color: '#0b8585', fill: null, lineWidth: 3, lineDash: [] });
    trace.recordedEmitter.addListener((time, height) => curve.add(time, height));

    const mark = new Rectangle({ fill: MARK_COLOR, cornerRadius: 3 });
    const readout = new Readout(trace.periodProperty, {
      label: periodString,
      format: { unit: 's', decimals: 3 },
      backing: MARK_COLOR,
      align: 'center',
      x: paper.centerX,
      y: BOTTOM - 12,
    });
    this.children = [createPaper(paper), mark, canvas, readout];

    const { periodTraceVisibilityProperty, equilibriumYPositionProperty } = spring;
    periodTraceVisibilityProperty.link((isVisible) => {
      this.visible = isVisible;
      // A spring that has long been still is a flat line already.
      const height = spring.naturalYPosition + spring.displacementProperty.value;
      curve.clear();
      if (isVisible && !spring.animatingProperty.value) {
        curve.add(trace.timeProperty.value - DURATION, height).add(trace.timeProperty.value, height);
      }
    });
    Property.multilink(
      [periodTraceVisibilityProperty, trace.timeProperty, trace.periodProperty],
      (isVisible, time, period) => {
        if (!isVisible) {
          return;
        }
        canvas.scroll(time, -DURATION);
        mark.visible = period !== null;
        if (period !== null) {
          const xAt = (moment: number) => clamp(transform.modelToViewX(moment - time), paper.left, paper.right);
          const [from, to] = [xAt(trace.lastPass!), xAt(trace.lastPass! - period)];
          mark.setRect(from, TRANSFORM.modelToViewY(equilibriumYPositionProperty.value) - 3, to - from, 6);
        }
      },
    );
  }
}

/** With a line for each second. */
function createPaper(paper: Bounds2): Node {
  const node = new Rectangle(paper, { fill: '#ffffff', stroke: palette.light.border, cornerRadius: 10 });
  for (let second = 1; second < DURATION; second++) {
    const x = paper.left + (paper.width * second) / DURATION;
    node.addChild(new Line(x, paper.top + HEAD, x, paper.bottom - FOOT, { stroke: 'rgba(15, 155, 155, 0.25)' }));
    node.addChild(
      new Text(`−${second} s`, {
        font: palette.tickFont,
        fill: palette.light.mutedText,
        centerX: x,
        y: paper.top + 16,
      }),
    );
  }
  return node;
}

export default PeriodTraceNode;
