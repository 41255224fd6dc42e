// Looks through a paint that is a property to the value it holds.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Color from '#vellar/util/Color';
import type { PaintValue } from '#vellar/util/PaintDef';

export type ColorProperty = ReadOnlyProperty<null | string | Color>;

export function isProperty(paint: PaintValue): paint is ColorProperty {
  return typeof paint === 'object' && paint !== null && 'lazyLink' in paint;
}

export function currentValue<T extends PaintValue>(paint: T): Exclude<T, ColorProperty> | null | string | Color {
  return isProperty(paint) ? paint.value : (paint as Exclude<T, ColorProperty>);
}
