// What the scenes that take input are built from.
import Property from '#pulvo/Property';
import type PressListener from '#vellar/listeners/PressListener';
import type { NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import { INK } from './palette.ts';

/** A rounded card with a word on it. It turns pale when highlighted and dark when pressed. */
export class Pad extends Rectangle {
  private readonly shade: Rectangle;

  constructor(word: string, color: string, width: number, options: NodeOptions) {
    super(0, 0, width, 64, 12, 12, { fill: color, cursor: 'pointer' });
    this.shade = new Rectangle(this.bounds, 12, 12);
    this.children = [this.shade, new Text(word, { font: 'bold 16px Arial', fill: 'white', center: this.center })];
    this.mutate(options);
  }

  follow({ isHighlightedProperty, isPressedProperty }: PressListener): void {
    Property.multilink([isHighlightedProperty, isPressedProperty], (...flags) => this.show(...flags));
  }

  show(isHighlighted: boolean, isPressed: boolean): void {
    this.shade.fill = isPressed ? 'rgba(0, 0, 0, 0.25)' : isHighlighted ? 'rgba(255, 255, 255, 0.2)' : null;
  }
}

/** A line of text that stays centered on its place. */
export class Caption extends Text {
  constructor(text: string, centerX: number, y: number) {
    super(text, { font: '14px Arial', fill: INK, centerX, y });
  }

  say(text: string): void {
    this.mutate({ text, centerX: this.centerX });
  }

  /** Returns a function that counts its calls in this caption. */
  countAs(word: string): () => void {
    let count = 0;
    this.say(`${word}: ${count}`);
    return () => this.say(`${word}: ${++count}`);
  }
}
