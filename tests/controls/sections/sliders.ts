import type { Section } from '../Section.ts';

export default {
  title: 'Sliders',
  create: () => ({}),
} satisfies Section;
