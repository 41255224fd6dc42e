// A button that shows only a picture still needs a name for screen readers.
import type { NodeOptions } from '#vellar/nodes/Node';
import vellarQorv from '#vellar-qorv/vellarQorv';

/** The option that gives it this name, unless the caller's options name it in any way. */
function nameByDefault(name: string, options: NodeOptions): Pick<NodeOptions, 'innerContent'> {
  const isNamed = options.accessibleName ?? options.innerContent ?? options.labelContent ?? options.ariaLabel;
  return isNamed ? {} : { innerContent: name };
}

vellarQorv.register('nameByDefault', nameByDefault);
export default nameByDefault;
