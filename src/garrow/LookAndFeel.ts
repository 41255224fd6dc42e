// The frame's colors, which follow the background of what is shown: the bar is white below a black screen, and black
// below any other.
import garrow from '#garrow/garrow';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Color from '#vellar/util/Color';

class LookAndFeel {
  readonly backgroundColorProperty = new Property<Color | string>('black');

  /** It is the screen that is dark. The bar is white then. */
  readonly navigationBarDarkProperty: ReadOnlyProperty<boolean> = new DerivedProperty(
    [this.backgroundColorProperty],
    (background) => Color.toColor(background).equals(Color.BLACK),
  );

  readonly navigationBarFillProperty: ReadOnlyProperty<string> = new DerivedProperty(
    [this.navigationBarDarkProperty],
    (isDark) => (isDark ? 'white' : 'black'),
  );

  readonly navigationBarTextFillProperty: ReadOnlyProperty<string> = new DerivedProperty(
    [this.navigationBarFillProperty],
    (fill) => (fill === 'black' ? 'white' : 'black'),
  );

  reset(): void {
    this.backgroundColorProperty.reset();
  }
}

garrow.register('LookAndFeel', LookAndFeel);
export default LookAndFeel;
