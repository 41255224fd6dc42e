// A layout box that stacks its children in a column, from the top down.
import LayoutBox, { type LayoutBoxOptions } from '#vellar/nodes/LayoutBox';
import vellar from '#vellar/vellar';

export type VBoxOptions = Omit<LayoutBoxOptions, 'orientation'>;

class VBox extends LayoutBox {
  constructor(options?: VBoxOptions) {
    super({ ...options, orientation: 'vertical' });
  }
}

vellar.register('VBox', VBox);
export default VBox;
