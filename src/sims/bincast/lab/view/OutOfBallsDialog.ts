// Tells that the lab's hopper is empty, and how to refill it.
import outOfBallsString from 'string!BINCAST/outOfBalls';
import Dialog, { type DialogOptions } from '#garrow/Dialog';
import bincast from '#sims/bincast/bincast';
import Panel from '#trell/Panel';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';

/**
 * Wraps one text in a panel that has neither fill nor stroke and so adds only margins, and that
 * repeats the text as a paragraph for screen readers.
 */
class OutOfBallsDialog extends Dialog {
  constructor(options?: DialogOptions) {
    const text = new Text(outOfBallsString, { font: new QorvFont(25), maxWidth: 350 });
    const content = new Panel(text, {
      fill: null,
      stroke: null,
      xMargin: 40,
      yMargin: 30,
      tagName: 'p',
      innerContent: outOfBallsString,
    });
    // The caller's options come last, so they could even replace modal.
    super(content, { modal: true, ...options });
  }
}

bincast.register('OutOfBallsDialog', OutOfBallsDialog);
export default OutOfBallsDialog;
