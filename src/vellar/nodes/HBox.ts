// A layout box that stacks its children in a row, from left to right.
import LayoutBox, { type LayoutBoxOptions } from '#vellar/nodes/LayoutBox';
import vellar from '#vellar/vellar';

export type HBoxOptions = Omit<LayoutBoxOptions, 'orientation'>;

class HBox extends LayoutBox {
  constructor(options?: HBoxOptions) {
    super({ ...options, orientation: 'horizontal' });
  }
}

vellar.register('HBox', HBox);
export default HBox;
