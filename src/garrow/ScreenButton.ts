// A screen's icon and name on the home screen. Each screen has two: a small one that selects it, and a large one that
// shows while it is selected, and opens it.
import type Fennick from '#fennick/Fennick';
import Frame from '#garrow/Frame';
import garrow from '#garrow/garrow';
import type Sim from '#garrow/Sim';
import type Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import type { InputListener } from '#vellar/input/InputListener';
import Touch from '#vellar/input/Touch';
import FireListener from '#vellar/listeners/FireListener';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import VBox, { type VBoxOptions } from '#vellar/nodes/VBox';
import QorvFont from '#vellar-qorv/QorvFont';

export interface ScreenButtonOptions extends VBoxOptions {
  /** Draws a thin line around a small icon. */
  showUnselectedHomeScreenIconFrame?: boolean;
}

const LARGE_ICON_HEIGHT = 140;

// By the number of screens; with more, they are the smallest.
const SMALL_ICON_HEIGHTS: Record<number, number> = { 2: 122.5, 3: 96.25, 4: 70 };
const SMALLEST_ICON_HEIGHT = 56;

class ScreenButton extends VBox {
  /** Highlights the screen while a pointer is over the node that carries it, as this button does. */
  readonly highlightListener: InputListener;

  /** The buttons share `highlightedScreenIndexProperty`: the screen under a pointer or with the focus, else -1. */
  constructor(
    isLarge: boolean,
    sim: Sim,
    index: number,
    highlightedScreenIndexProperty: Property<number>,
    fennick: Fennick,
    { showUnselectedHomeScreenIconFrame = false, ...options }: ScreenButtonOptions = {},
  ) {
    const { homeScreenIcon, name } = sim.screens[index];
    const height = isLarge ? LARGE_ICON_HEIGHT : (SMALL_ICON_HEIGHTS[sim.screens.length] ?? SMALLEST_ICON_HEIGHT);
    const icon = new Node({ children: [homeScreenIcon], scale: height / homeScreenIcon.height });
    const frame = isLarge
      ? new Frame(icon)
      : new Rectangle(icon.bounds, { stroke: showUnselectedHomeScreenIconFrame ? '#dddddd' : null, lineWidth: 0.7 });
    const framedIcon = new Node({ children: [frame, icon] });
    const caption = new Text(name ?? '', {
      font: new QorvFont(isLarge ? 42 : 18),
      maxWidth: framedIcon.width,
      fennick: fennick.createFennick('text'),
    });

    super({
      children: [framedIcon, caption],
      fennick,
      qorvioEventType: 'user',
      qorvioDocumentation: 'A pressable button in the simulation, in the home screen',
      ...options,
    });
    this.mouseArea = this.touchArea = Shape.bounds(this.localBounds);

    this.cleanup.link(highlightedScreenIndexProperty, (highlightedIndex) => {
      const isHighlighted = highlightedIndex === index;
      if (frame instanceof Frame) {
        frame.setHighlighted(isHighlighted);
      }
      icon.opacity = isLarge || isHighlighted ? 1 : 0.5;
      caption.fill = isLarge || isHighlighted ? 'white' : 'gray';
    });

    const highlight = () => highlightedScreenIndexProperty.set(index);
    const unhighlight = () => highlightedScreenIndexProperty.set(-1);
    const select = () => sim.screenIndexProperty.set(index);
    const open = () => {
      sim.showHomeScreenProperty.value = false;
      unhighlight();
    };
    const fire = isLarge ? open : select;
    this.addInputListener(
      new FireListener({ fireOnDown: true, fire, fennick: fennick.createFennick('inputListener') }),
    );
    this.highlightListener = { over: highlight, out: unhighlight };
    this.addInputListener(this.highlightListener);
    this.addInputListener({ focus: highlight, blur: unhighlight });
    this.addInputListener(
      isLarge ? { click: open } : { focus: select, over: ({ pointer }) => pointer instanceof Touch && select() },
    );
  }
}

garrow.register('ScreenButton', ScreenButton);
export default ScreenButton;
