// A pen, while its tip is on the screen.
import Contact from '#vellar/input/Contact';
import vellar from '#vellar/vellar';

class Pen extends Contact {
  override readonly type = 'pen';

  override toString(): string {
    return `Pen#${this.id}`;
  }
}

vellar.register('Pen', Pen);
export default Pen;
