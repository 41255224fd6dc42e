// A row for a panel: a choice among buttons that each bear a word. They fit where radio buttons with labels do not.
import type Property from '#pulvo/Property';
import type { ControlRow } from '#sims/common/ControlPanel';
import palette from '#sims/common/palette';
import Text from '#vellar/nodes/Text';

export default function wordChoice<T>(
  choice: Property<T>,
  label: string,
  words: readonly (readonly [T, string])[],
): ControlRow {
  const items = words.map(([value, word]) => ({
    value,
    label: word,
    picture: new Text(word, { font: palette.font, fill: palette.dark.text }),
  }));
  return { choice, label, items, columns: Math.min(items.length, 3) };
}
