// Many pictures in one WebGL texture, so that a run of them takes one draw call. The pixels live in a canvas, from
// which the texture is made again after a lost context. A picture that nobody uses stays until its room is needed.
import BinPacker, { type Bin } from '#mox/BinPacker';
import Bounds2 from '#mox/Bounds2';
import Dimension2 from '#mox/Dimension2';
import createLastingCanvas from '#qorv-core/createLastingCanvas';
import vellar from '#vellar/vellar';

const SHEET_SIZE = 1024;

// A cell holds the picture in a frame of its own edge pixels, so that sampling at the edge does not fade it, and one
// clear row and column, so that neighbors do not show through.
const CELL_PADDING = 3;

/** What holds the pixels of a picture. */
export type Picture = HTMLImageElement | HTMLCanvasElement;

// How often each picture was changed in place. The sheets that hold a copy need not be in any scene at that time.
const revisions = new WeakMap<Picture, number>();

class Sprite {
  readonly spriteSheet: SpriteSheet;
  readonly bin: Bin;

  /** The picture without its frame, in texture coordinates: 0 to 1, downwards from the top row. */
  readonly uvBounds: Bounds2;
  readonly image: Picture;

  /** Of the picture when its pixels were copied. */
  readonly revision: number = 0;

  /** The number of users. */
  count = 0;

  constructor(spriteSheet: SpriteSheet, bin: Bin, uvBounds: Bounds2, image: Picture) {
    this.spriteSheet = spriteSheet;
    this.bin = bin;
    this.uvBounds = uvBounds;
    this.image = image;
    this.revision = revisionOf(image);
  }
}

class SpriteSheet {
  static readonly MAX_DIMENSION: Readonly<Dimension2> = new Dimension2(SHEET_SIZE, SHEET_SIZE);
  static readonly Sprite = Sprite;

  readonly useMipmaps: boolean;
  readonly width = SHEET_SIZE;
  readonly height = SHEET_SIZE;
  readonly bounds = new Bounds2(0, 0, SHEET_SIZE, SHEET_SIZE);
  readonly canvas = createLastingCanvas(SHEET_SIZE, SHEET_SIZE);
  readonly context = this.canvas.getContext('2d')!;

  gl: WebGLRenderingContext | null = null;
  texture: WebGLTexture | null = null;

  /** Whether the canvas changed since the last upload. */
  dirty = true;

  private readonly binPacker = new BinPacker(this.bounds);
  private readonly sprites = new Map<Picture, Sprite>();

  /** In the order in which they lost their last user. */
  private readonly unusedSprites = new Set<Sprite>();

  constructor(useMipmaps: boolean) {
    this.useMipmaps = useMipmaps;
  }

  /** Whether a picture of this size fits an empty sheet. */
  static canHold(width: number, height: number): boolean {
    return Math.max(width, height) + CELL_PADDING <= SHEET_SIZE;
  }

  /** Tells all sheets that the picture changed in place. Each reads it again once its old copy has no users. */
  static markChanged(image: Picture): void {
    revisions.set(image, revisionOf(image) + 1);
  }

  /** Before anything else that touches the texture, and again with every new context. */
  initializeContext(gl: WebGLRenderingContext): void {
    this.gl = gl;
    this.createTexture();
  }

  createTexture(): void {
    const gl = this.gl!;
    this.texture = gl.createTexture();
    gl.bindTexture(gl.TEXTURE_2D, this.texture);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, gl.CLAMP_TO_EDGE);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, gl.CLAMP_TO_EDGE);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, this.useMipmaps ? gl.LINEAR_MIPMAP_LINEAR : gl.LINEAR);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MAG_FILTER, gl.LINEAR);
    this.dirty = true;
    this.updateTexture();
  }

  /** Uploads the whole canvas, if it changed. */
  updateTexture(): void {
    if (!this.dirty) {
      return;
    }
    this.dirty = false;
    const gl = this.gl!;
    gl.bindTexture(gl.TEXTURE_2D, this.texture);
    // Painters of WebGL nodes share the context, and may have left other settings behind.
    gl.pixelStorei(gl.UNPACK_FLIP_Y_WEBGL, false);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, this.canvas);
    if (this.useMipmaps) {
      gl.hint(gl.GENERATE_MIPMAP_HINT, gl.NICEST);
      gl.generateMipmap(gl.TEXTURE_2D);
    }
    gl.bindTexture(gl.TEXTURE_2D, null);
  }

  /** Adds one user of the picture; null if there is no room. Its pixels are copied once, unless it changes. */
  addImage(image: Picture, width: number, height: number): Sprite | null {
    const copy = this.sprites.get(image);
    if (copy?.count === 0 && copy.revision !== revisionOf(image)) {
      this.evict(copy);
    }
    const sprite = this.sprites.get(image) ?? this.createSprite(image, width, height);
    if (sprite) {
      sprite.count++;
      this.unusedSprites.delete(sprite);
    }
    return sprite;
  }

  /** Removes one user of the picture. Without users, nothing happens. */
  removeImage(image: Picture): void {
    const sprite = this.sprites.get(image);
    if (sprite?.count && --sprite.count === 0) {
      this.unusedSprites.add(sprite);
    }
  }

  /** True also for a picture without users that has not been evicted. */
  containsImage(image: Picture): boolean {
    return this.sprites.has(image);
  }

  /** Draws the picture, framed by its own edge pixels, into the cell whose top-left corner is (x, y). */
  copyImageWithGutter(image: Picture, width: number, height: number, x: number, y: number): void {
    for (const column of stripsAcross(width)) {
      for (const row of stripsAcross(height)) {
        this.copyImageRegion(image, column.size, row.size, column.from, row.from, x + column.to, y + row.to);
      }
    }
  }

  copyImageRegion(
    image: Picture,
    width: number,
    height: number,
    sourceX: number,
    sourceY: number,
    destinationX: number,
    destinationY: number,
  ): void {
    this.context.drawImage(image, sourceX, sourceY, width, height, destinationX, destinationY, width, height);
    this.dirty = true;
  }

  /** For a canvas that was lost, or that holds a copy of one that was. */
  redraw(): void {
    for (const sprite of this.unusedSprites) {
      this.evict(sprite);
    }
    for (const { image, bin } of this.sprites.values()) {
      const { minX, minY, width, height } = bin.bounds;
      this.context.clearRect(minX, minY, width, height);
      this.copyImageWithGutter(image, width - CELL_PADDING, height - CELL_PADDING, minX, minY);
    }
  }

  private createSprite(image: Picture, width: number, height: number): Sprite | null {
    const bin = this.allocate(width + CELL_PADDING, height + CELL_PADDING);
    if (!bin) {
      return null;
    }
    const { minX, minY } = bin.bounds;
    this.copyImageWithGutter(image, width, height, minX, minY);
    const uvBounds = Bounds2.rect(
      (minX + 1) / SHEET_SIZE,
      (minY + 1) / SHEET_SIZE,
      width / SHEET_SIZE,
      height / SHEET_SIZE,
    );
    const sprite = new Sprite(this, bin, uvBounds, image);
    this.sprites.set(image, sprite);
    return sprite;
  }

  /** Evicts unused sprites, oldest first, but only as many as the cell needs. */
  private allocate(width: number, height: number): Bin | null {
    let bin = this.binPacker.allocate(width, height);
    for (const sprite of this.unusedSprites) {
      if (bin) {
        break;
      }
      this.evict(sprite);
      bin = this.binPacker.allocate(width, height);
    }
    return bin;
  }

  private evict(sprite: Sprite): void {
    const { minX, minY, width, height } = sprite.bin.bounds;
    this.context.clearRect(minX, minY, width, height);
    this.dirty = true;
    this.binPacker.deallocate(sprite.bin);
    this.sprites.delete(sprite.image);
    this.unusedSprites.delete(sprite);
  }
}

function revisionOf(image: Picture): number {
  return revisions.get(image) ?? 0;
}

/** Along one axis of a cell: the first pixel of the picture, all of it, and its last pixel. */
function stripsAcross(size: number): { from: number; to: number; size: number }[] {
  return [
    { from: 0, to: 0, size: 1 },
    { from: 0, to: 1, size },
    { from: size - 1, to: size + 1, size: 1 },
  ];
}

vellar.register('SpriteSheet', SpriteSheet);
export default SpriteSheet;
export type { Sprite };
