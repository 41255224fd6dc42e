// One finger on the screen.
import Contact from '#vellar/input/Contact';
import vellar from '#vellar/vellar';

class Touch extends Contact {
  override readonly type = 'touch';

  override toString(): string {
    return `Touch#${this.id}`;
  }
}

vellar.register('Touch', Touch);
export default Touch;
