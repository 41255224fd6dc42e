// A button for each of the two zooms. That of the present one is disabled.
import zoomInString from 'string!ZAPPEL_COMMON/zoomIn';
import zoomOutString from 'string!ZAPPEL_COMMON/zoomOut';
import type Property from '#pulvo/Property';
import HBox from '#vellar/nodes/HBox';
import type { LayoutBoxOptions } from '#vellar/nodes/LayoutBox';
import ZoomButton from '#vellar-qorv/buttons/ZoomButton';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

const { ZOOMED_OUT, ZOOMED_IN } = ZAPKCConstants;

class ZoomControlPanel extends HBox {
  static readonly ZOOMED_OUT = ZOOMED_OUT;
  static readonly ZOOMED_IN = ZOOMED_IN;

  constructor(selectedZoomProperty: Property<number>, options?: Omit<LayoutBoxOptions, 'orientation'>) {
    // Each button is bound to its own zoom by closure. With ZOOMED_IN as zoom, pressing sets the
    // property to ZOOMED_IN, and the icon's `in` flag is true.
    const createButton = (zoom: number, name: string) => {
      const button = new ZoomButton({
        in: zoom === ZOOMED_IN,
        listener: () => selectedZoomProperty.set(zoom),
        touchAreaXDilation: 6,
        touchAreaYDilation: 6,
        innerContent: name,
      });
      // The button is turned off by the property and not by its own press, so a zoom set from
      // elsewhere moves the disabled state too.
      selectedZoomProperty.link((selected) => button.setEnabled(selected !== zoom));
      return button;
    };
    const children = [createButton(ZOOMED_OUT, zoomOutString), createButton(ZOOMED_IN, zoomInString)];
    // The spread stands between the two: a caller's spacing replaces 12, but children given by a
    // caller are overridden by these buttons.
    super({ spacing: 12, ...options, children });
  }
}

zappelCommon.register('ZoomControlPanel', ZoomControlPanel);
export default ZoomControlPanel;
