import type { Section } from '../Section.ts';

export default {
  title: 'Buttons',
  create: () => ({}),
} satisfies Section;
