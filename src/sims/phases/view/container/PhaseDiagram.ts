// Pressure over temperature: the regions of the three phases, the two points where lines end, and a marker for the
// present state. Its bounds are those that it is given.
import criticalPointString from 'string!PHASES/criticalPoint';
import gasString from 'string!PHASES/gas';
import liquidString from 'string!PHASES/liquid';
import titleString from 'string!PHASES/phaseDiagram';
import pressureString from 'string!PHASES/pressure';
import solidString from 'string!PHASES/solid';
import temperatureString from 'string!PHASES/temperature';
import transitionsPattern from 'string!PHASES/transitionsPattern';
import triplePointString from 'string!PHASES/triplePoint';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import StringUtils from '#qorvcommon/StringUtils';
import Shape from '#quask/Shape';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import type MultipleParticleModel from '#sims/phases/model/MultipleParticleModel';
import phaseDiagramScale from '#sims/phases/model/phaseDiagramScale';
import SubstanceType from '#sims/phases/model/SubstanceType';
import phases from '#sims/phases/phases';
import atomLook from '#sims/phases/view/atomLook';
import CNDColorProfile from '#sims/phases/view/CNDColorProfile';
import look from '#sims/phases/view/look';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import RichText from '#vellar/nodes/RichText';
import Text from '#vellar/nodes/Text';
import LinearGradient from '#vellar/util/LinearGradient';

/**
 * Draws a plot whose places are shares from 0 to 1 of its width and height, and turns them all
 * into node coordinates through one mapping, so that regions, lines, labels and marker agree. The
 * parts that depend on the model start empty or blank and are filled by two links: the substance
 * redraws the solid region and the melting line, and the transitions rewrite the two temperature
 * labels and the description. The state marker follows nothing by itself; the owner moves and
 * hides it through the two setters.
 */
const { CRITICAL_X, TRIPLE_X, vaporLine } = phaseDiagramScale;

// How far the melting line leans to the right. That of water leans to the left: pressure melts ice.
const MELTING_LEAN = 0.05;

const KELVINS = { unit: 'K', decimals: 1 };
const NOTE_STYLE = { font: palette.tickFont, fill: look.text };
const AXIS_STYLE = { font: palette.tickFont, fill: look.mutedText };

class PhaseDiagram extends Node {
  private readonly plot: Bounds2;
  readonly stateMarker = new Circle(9, {
    fill: palette.dark.panel,
    children: [atomLook.createNode(7.5, '#ffd34e')],
  });

  constructor(model: MultipleParticleModel, width: number, height: number) {
    super({ pickable: false, localBounds: new Bounds2(0, 0, width, height) });
    // The margins hold the texts around the plot: 34 above for the title, 20 at the left for the
    // upright pressure label, 48 below for the numbers and the temperature label. A size of 300 by
    // 250 leaves x from 20 to 300 and y from 34 to 202.
    const plot = new Bounds2(20, 34, width, height - 48);
    // Has to be set before the first point is computed, since the mapping reads it from the field.
    this.plot = plot;
    const triple = this.onVaporLine(TRIPLE_X);
    const critical = this.onVaporLine(CRITICAL_X);

    // Toward the critical point the liquid becomes like the gas, and beyond it no line parts them.
    const fade = new LinearGradient(critical.x - 0.14 * plot.width, 0, critical.x + 0.04 * plot.width, 0)
      .addColorStop(0, CNDColorProfile.liquidProperty)
      .addColorStop(1, CNDColorProfile.gasProperty);
    // Fills the whole plot, and shows as liquid only where gas and solid, later among the
    // children, don't cover it. Right of the fade it already has the gas color, so the part above
    // the critical point needs no shape of its own.
    const liquid = new Rectangle(plot, { fill: fade });
    const gas = new Path(
      this.createVaporLine(CRITICAL_X).lineTo(plot.maxX, critical.y).lineToPoint(plot.rightBottom).close(),
      {
        fill: CNDColorProfile.gasProperty,
      },
    );
    const solid = new Path(null, { fill: CNDColorProfile.solidProperty });
    const borders = new Path(null, { stroke: look.text, lineWidth: 2 });
    model.substanceProperty.link((substance) => {
      const end = this.pointAt(TRIPLE_X + (substance === SubstanceType.WATER ? -MELTING_LEAN : MELTING_LEAN), 1);
      // Up the vapor line to the triple point, along the melting line to the top edge, then back
      // by the left edge. The corner moves with the substance, so region and border must use the
      // same end.
      solid.shape = this.createVaporLine(TRIPLE_X).lineToPoint(end).lineToPoint(plot.leftTop).close();
      // The move to the triple point starts a second, separate line; without it a stroke would
      // join the critical point to the melting line.
      borders.shape = this.createVaporLine(CRITICAL_X).moveToPoint(triple).lineToPoint(end);
    });

    const axes = new Shape().moveToPoint(plot.leftTop).lineToPoint(plot.leftBottom).lineToPoint(plot.rightBottom);
    // Besides making a label, each round adds a tick to the axes, so this must run before the axes
    // are given to their path below.
    const [meltingLabel, criticalLabel] = [triple, critical].map(({ x }) => {
      axes.moveTo(x, plot.maxY).verticalLineToRelative(5);
      return new Text('', { ...NOTE_STYLE, y: plot.maxY + 20 });
    });
    const description = new Node({ tagName: 'p' });
    model.transitionsProperty.link((transitions) => {
      // Centered again after each change, because the width of the text changes with its digits.
      meltingLabel.setText(format.text(transitions.melting, KELVINS)).setCenterX(triple.x);
      criticalLabel.setText(format.text(transitions.critical, KELVINS)).setCenterX(critical.x);
      description.innerContent = StringUtils.fillIn(transitionsPattern, {
        melting: format.spoken(transitions.melting, KELVINS),
        critical: format.spoken(transitions.critical, KELVINS),
      });
    });

    const region = (name: string, x: number, y: number) =>
      new Text(name, { font: palette.font, fill: look.text, maxWidth: 0.26 * plot.width, center: this.pointAt(x, y) });
    this.children = [
      new Text(titleString, {
        font: palette.boldFont,
        fill: look.text,
        maxWidth: width,
        y: 23,
        tagName: 'h3',
        innerContent: titleString,
      }),
      liquid,
      gas,
      solid,
      borders,
      new Path(axes, { stroke: look.mutedText, lineWidth: 1.5 }),
      ...[triple, critical].map((translation) => new Circle(4, { fill: look.text, translation })),
      region(solidString, 0.135, 0.6),
      region(liquidString, 0.5, 0.9),
      region(gasString, 0.8, 0.27),
      new Text(triplePointString, { ...NOTE_STYLE, maxWidth: 0.5 * plot.width, leftTop: triple.plusXY(11, 3) }),
      // The marker of a hot gas stands to the right of the point.
      new RichText(criticalPointString, {
        ...NOTE_STYLE,
        align: 'right',
        maxWidth: 0.27 * plot.width,
        rightBottom: critical.plusXY(-7, -1),
      }),
      meltingLabel,
      criticalLabel,
      new Text(temperatureString, { ...AXIS_STYLE, maxWidth: plot.width, centerX: plot.centerX, y: plot.maxY + 39 }),
      new Text(pressureString, {
        ...AXIS_STYLE,
        maxWidth: plot.height,
        rotation: -Math.PI / 2,
        x: 12,
        centerY: plot.centerY,
      }),
      description,
      this.stateMarker,
    ];
  }

  setStateMarkerVisible(isVisible: boolean): void {
    this.stateMarker.visible = isVisible;
  }

  /** Both from 0 to 1. */
  setStateMarkerPos(temperature: number, pressure: number): void {
    // Nothing is clamped here: a share above 1 puts the marker outside the plot.
    this.stateMarker.translation = this.pointAt(temperature, pressure);
  }

  /**
   * The vertical share is subtracted because y grows downward in the view. In a plot with x from
   * 20 to 300 and y from 34 to 202, the shares 0.5 and 0.25 give x 160 and y 160.
   */
  private pointAt(x: number, y: number): Vector2 {
    const { plot } = this;
    return new Vector2(plot.minX + x * plot.width, plot.maxY - y * plot.height);
  }

  private onVaporLine(x: number): Vector2 {
    return this.pointAt(x, vaporLine(x));
  }

  /** From the origin up to this x. It is a parabola, and so one quadratic curve. */
  private createVaporLine(endX: number): Shape {
    // The control point is where the tangents at both ends meet. For y = a·x² the one at the
    // origin is flat, and the one at endX crosses zero at endX / 2. With endX 0.8 the curve's
    // middle is at x 0.4 and y 0.16·a, which is on the parabola. A vapor line with a linear or
    // constant term would no longer match this curve.
    return new Shape()
      .moveToPoint(this.pointAt(0, 0))
      .quadraticCurveToPoint(this.pointAt(endX / 2, 0), this.onVaporLine(endX));
  }
}

phases.register('PhaseDiagram', PhaseDiagram);
export default PhaseDiagram;
