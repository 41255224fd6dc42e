import Panel from '#trell/Panel';
import Text from '#vellar/nodes/Text';
import type { Section } from '../Section.ts';

export default {
  title: 'Boxes and popups',
  create: () => ({ panel: { node: new Panel(new Text('A panel', { fontSize: 16 })) } }),
} satisfies Section;
