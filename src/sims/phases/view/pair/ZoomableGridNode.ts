// The lines of the potential diagram and its two zoom buttons. Each step out adds two lines and shrinks the curve.
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import phases from '#sims/phases/phases';
import CNDColorProfile from '#sims/phases/view/CNDColorProfile';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import ZoomButton from '#vellar-qorv/buttons/ZoomButton';

/**
 * Draws the grid behind a curve and changes the curve's vertical scale in fixed steps. The zoom
 * state is not kept here: the line count and the scaling factor live in the diagram, which is
 * written to and then told to redraw itself. Both buttons and zoomToShow go through the same step,
 * so the count and the scale change together. The buttons are switched off at the ends of the
 * range, from 5 to 13 lines.
 */
export interface ZoomableDiagram {
  horizontalLineCount: number;
  /** View units for each unit of energy. */
  verticalScalingFactor: number;
  drawPotentialCurve(): void;
}

const FEWEST_LINES = 5;
const MOST_LINES = 13;
/**
 * From 5 lines to 13 makes four steps. An even step keeps the count odd, so there is a line in the
 * middle at each zoom.
 */
const LINES_PER_ZOOM = 2;
const ZOOM_FACTOR = 3.33;

const COLUMNS = 3;
const LINE_STYLE = { stroke: CNDColorProfile.gridProperty, lineWidth: 0.8, opacity: 0.6, pickable: false };

class ZoomableGridNode extends Node {
  /**
   * Made before the constructor's body has set the diagram, which works because the listener looks
   * it up only when pressed.
   */
  readonly zoomInButton = this.createButton(-1);
  readonly zoomOutButton = this.createButton(1);

  private readonly diagram: ZoomableDiagram;
  private readonly grid: Bounds2;
  private readonly horizontalLines = new Path(null, LINE_STYLE);

  constructor(diagram: ZoomableDiagram, x: number, y: number, width: number, height: number) {
    super();
    this.diagram = diagram;
    this.grid = Bounds2.rect(x, y, width, height);

    const verticals = new Shape();
    for (let column = 0; column <= COLUMNS; column++) {
      verticals.moveTo(x + (column * width) / COLUMNS, y).verticalLineToRelative(height);
    }
    this.children = [this.zoomInButton, this.zoomOutButton, this.horizontalLines, new Path(verticals, LINE_STYLE)];
    // Comes after the diagram is stored and the buttons exist, as it writes the count to the one
    // and enables or disables the others.
    this.setHorizontalLines(x, y, width, height, FEWEST_LINES);
  }

  /**
   * Needs at least two lines, since the height is divided by one less than the count. Five lines
   * over a height of 200 are 50 apart.
   */
  setHorizontalLines(x: number, y: number, width: number, height: number, lineCount: number): void {
    const shape = new Shape();
    for (let line = 0; line < lineCount; line++) {
      shape.moveTo(x, y + (line * height) / (lineCount - 1)).horizontalLineToRelative(width);
    }
    this.horizontalLines.shape = shape;
    this.diagram.horizontalLineCount = lineCount;
    this.zoomOutButton.enabled = lineCount < MOST_LINES;
    this.zoomInButton.enabled = lineCount > FEWEST_LINES;
  }

  /** Goes to the closest zoom that shows this energy. `closestScale` is the scaling factor when fully zoomed in. */
  zoomToShow(energy: number, closestScale: number): void {
    const { diagram, grid } = this;
    // The steps below are counted from the present state, so it is first put back to fully zoomed
    // in.
    diagram.horizontalLineCount = FEWEST_LINES;
    diagram.verticalScalingFactor = closestScale;
    // Counts how many times the scale must shrink until the energy fits in half the grid's height.
    // If it would be 500 high and there is room for 100, the ratio 5 gives 1.34, rounded up to 2
    // steps: 9 lines, and a height of about 45. An energy that already fits, or zero, gives a
    // negative logarithm and so no step.
    this.zoomOut(Math.max(0, Math.ceil(Math.log((energy * closestScale) / (grid.height / 2)) / Math.log(ZOOM_FACTOR))));
  }

  /**
   * Negative steps zoom in: dividing by 3.33 to the power of -1 enlarges the curve. The scale is
   * set before the curve is redrawn with it.
   */
  private zoomOut(steps: number): void {
    const { diagram } = this;
    const { x, y, width, height } = this.grid;
    this.setHorizontalLines(x, y, width, height, diagram.horizontalLineCount + steps * LINES_PER_ZOOM);
    diagram.verticalScalingFactor /= ZOOM_FACTOR ** steps;
    diagram.drawPotentialCurve();
  }

  private createButton(steps: 1 | -1): ZoomButton {
    const button = new ZoomButton({
      in: steps < 0,
      radius: 8,
      xMargin: 3,
      yMargin: 3,
      cornerRadius: 8,
      stroke: null,
      baseColor: '#FFD333',
      disabledBaseColor: '#EDEDED',
      buttonAppearanceStrategy: ZoomButton.FlatAppearanceStrategy,
      listener: () => this.zoomOut(steps),
    });
    const { center } = button.localBounds;
    // The button is small, so touch gets a larger square around its center.
    button.touchArea = Bounds2.point(center).dilated(palette.touchSize / 2);
    return button;
  }
}

phases.register('ZoomableGridNode', ZoomableGridNode);
export default ZoomableGridNode;
