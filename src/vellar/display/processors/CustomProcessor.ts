// For drawables that make their own WebGL calls. Each is a batch by itself.
import Processor from '#vellar/display/processors/Processor';
import type WebGLSelfDrawable from '#vellar/display/WebGLSelfDrawable';
import vellar from '#vellar/vellar';

type CustomDrawable = WebGLSelfDrawable & { draw(): void };

class CustomProcessor extends Processor<CustomDrawable> {
  canShareBatch(): boolean {
    return false;
  }

  draw(drawable: CustomDrawable): void {
    drawable.draw();
  }
}

vellar.register('CustomProcessor', CustomProcessor);
export default CustomProcessor;
