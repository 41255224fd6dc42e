// The earliest settings page. It is no popup but a view that lays itself out over the whole window: its maker adds it
// to the scene, and removes it when the user is done.
import doneString from 'string!GARROW/done';
import showPointersString from 'string!GARROW/showPointers';
import titleString from 'string!GARROW/title.settings';
import garrow from '#garrow/garrow';
import ScreenView from '#garrow/ScreenView';
import type Property from '#pulvo/Property';
import TextPushButton from '#trell/buttons/TextPushButton';
import Checkbox from '#trell/Checkbox';
import Panel from '#trell/Panel';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import QorvFont from '#vellar-qorv/QorvFont';

class SettingsDialog extends ScreenView {
  readonly doneListeners: (() => void)[] = [];

  constructor(showPointersProperty: Property<boolean>) {
    super({ labelContent: titleString });
    const { cleanup } = this;

    const label = new Text(showPointersString, { font: new QorvFont(10) });
    const children = [
      new Text(titleString, { font: new QorvFont(16) }),
      cleanup.own(new Checkbox(label, showPointersProperty, { accessibleName: showPointersString })),
      cleanup.own(new TextPushButton(doneString, { font: new QorvFont(20), listener: () => this.announceDone() })),
    ];
    const content = new VBox({ children, align: 'center', spacing: 50 });
    this.addChild(cleanup.own(new Panel(content, { xMargin: 20, yMargin: 20, center: this.layoutBounds.center })));

    const fitToWindow = () => this.layout(window.innerWidth, window.innerHeight);
    window.addEventListener('resize', fitToWindow);
    cleanup.add(() => window.removeEventListener('resize', fitToWindow));
    fitToWindow();
  }

  /** A hidden frame has the size 0, at which nothing can be laid out. */
  override layout(width: number, height: number): void {
    if (width > 0 && height > 0) {
      super.layout(width, height);
    }
  }

  addDoneListener(listener: () => void): void {
    this.doneListeners.push(listener);
  }

  private announceDone(): void {
    for (const listener of [...this.doneListeners]) {
      listener();
    }
  }
}

garrow.register('SettingsDialog', SettingsDialog);
export default SettingsDialog;
