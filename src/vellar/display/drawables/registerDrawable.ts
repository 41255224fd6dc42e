// The last line of every drawable's module: it gives the class its pool and its place on the namespace.
import Poolable from '#qorv-core/Poolable';
import type Instance from '#vellar/display/Instance';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import vellar from '#vellar/vellar';

type Pooled<Type extends new () => SelfDrawable> = Type & {
  createFromPool(renderer: number, instance: Instance): InstanceType<Type>;
};

export function registerDrawable<Type extends new () => SelfDrawable>(name: string, type: Type): Pooled<Type> {
  Poolable.mixInto(type, { initialize: type.prototype.initialize, useDefaultConstruction: true });
  return vellar.register(name, type as Pooled<Type>);
}
