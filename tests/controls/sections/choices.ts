import type { Section } from '../Section.ts';

export default {
  title: 'Choices',
  create: () => ({}),
} satisfies Section;
