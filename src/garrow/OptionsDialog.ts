// Shows a simulation's own options, its `optionsNode`, under a title.
import optionsTitleString from 'string!GARROW/options.title';
import Fennick from '#fennick/Fennick';
import garrow from '#garrow/garrow';
import { OptionsDialogIO } from '#garrow/wrapperTypes';
import Dialog, { type DialogOptions } from '#trell/Dialog';
import type Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';

class OptionsDialog extends Dialog {
  /** For the labels in an options node. */
  static readonly DEFAULT_FONT = new QorvFont(15);
  /** Between the controls of an options node. */
  static readonly DEFAULT_SPACING = 10;

  /** A title that is given is disposed with the dialog. */
  constructor(content: Node, options: DialogOptions = {}) {
    const { fennick = Fennick.required } = options;
    const title =
      options.title ??
      new Text(optionsTitleString, {
        font: new QorvFont(30),
        maxWidth: 400,
        tagName: 'h1',
        innerContent: optionsTitleString,
        fennick: fennick.createFennick('title'),
      });
    super(content, { bottomMargin: 20, ySpacing: 20, qorvioType: OptionsDialogIO, ...options, fennick, title });
    this.cleanup.own(title);
  }
}

garrow.register('OptionsDialog', OptionsDialog);
export default OptionsDialog;
