// The small label beside the logo of a simulation that somebody else has adapted.
import adaptedFromString from 'string!GARROW/adaptedFrom';
import garrow from '#garrow/garrow';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type { CurrentPaint } from '#vellar/nodes/Paintable';
import Text, { type TextOptions } from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';

const FONT = new QorvFont({ family: 'Arial', size: 8, weight: 'bold' });

/**
 * Takes its color from a property instead of a fixed value, so the label can change together with
 * its surroundings.
 */
class AdaptedFromText extends Text {
  constructor(fillProperty: ReadOnlyProperty<CurrentPaint>, options?: TextOptions) {
    // A font in the options replaces the small default.
    super(adaptedFromString, { font: FONT, ...options });
    // The link is made through `cleanup`, and each value it delivers becomes the fill.
    this.cleanup.link(fillProperty, (fill) => this.setFill(fill));
  }
}

garrow.register('AdaptedFromText', AdaptedFromText);
export default AdaptedFromText;
