// The base of every object that can carry an instance id and a description for instrumentation tools: nodes,
// properties, emitters, listeners. No page carries such a tool, so the description is only kept, and an object that is
// given none pays for three fields.
import Fennick from '#fennick/Fennick';
import fennick from '#fennick/fennickNamespace';
import type { WrapperType } from '#fennick/qorvioInherit';
import { LinkedElementIO, ObjectIO } from '#fennick/wrapperTypes';

export interface QorvioObjectOptions {
  fennick?: Fennick;
  qorvioType?: WrapperType | null;
  qorvioDocumentation?: string | null;
  /** The object belongs to the saved state. */
  qorvioState?: boolean;
  /** The object may not be set from outside. */
  qorvioReadOnly?: boolean;
  /** Who causes the object's events: "model" or "user". */
  qorvioEventType?: string;
  qorvioHighFrequency?: boolean;
  qorvioPlayback?: boolean;
  qorvioStudioControl?: boolean;
  qorvioComponentOptions?: object | null;
  qorvioFeatured?: boolean;
  qorvioEventMetadata?: object | null;
}

type Description = Required<Omit<QorvioObjectOptions, 'fennick'>>;

const DEFAULT_OPTIONS: Required<QorvioObjectOptions> = {
  fennick: Fennick.optional,
  qorvioType: ObjectIO,
  qorvioDocumentation: null,
  qorvioState: true,
  qorvioReadOnly: false,
  qorvioEventType: 'model',
  qorvioHighFrequency: false,
  qorvioPlayback: false,
  qorvioStudioControl: true,
  qorvioComponentOptions: null,
  qorvioFeatured: false,
  qorvioEventMetadata: null,
};

const DESCRIPTION_KEYS = new Set(Object.keys(DEFAULT_OPTIONS).filter((key) => key !== 'fennick'));

class QorvioObject {
  static readonly DEFAULT_OPTIONS: QorvioObjectOptions = DEFAULT_OPTIONS;

  /** What a subclass says of all its instances, such as their `qorvioType`. It costs an instance nothing. */
  protected static readonly qorvioDefaults: QorvioObjectOptions = {};

  isDisposed = false;

  /** Null until the object is given an instrumentation option. */
  fennick: Fennick | null = null;

  /** The instrumentation options that this object was given beside its id. */
  private givenDescription: Partial<Description> | null = null;

  /** Absent until the first `addLinkedElement`. */
  declare linkedElements?: LinkedElement[];

  constructor(options?: QorvioObjectOptions) {
    if (options) {
      this.initializeQorvioObject(null, options);
    }
  }

  /**
   * Takes the instrumentation options out of a record, and does nothing if it holds none. For a class that applies its
   * options after construction. `baseOptions` fill in what neither this call nor an earlier one gave.
   */
  initializeQorvioObject(baseOptions: QorvioObjectOptions | null, options: QorvioObjectOptions): void {
    const description = descriptionIn(options);
    if (description === null && options.fennick === undefined) {
      return;
    }
    this.fennick = options.fennick ?? this.fennick ?? baseOptions?.fennick ?? Fennick.optional;
    this.givenDescription = overlay(overlay(descriptionIn(baseOptions), this.givenDescription), description);
  }

  /** The value that this object was given, else that of its class, else the default. */
  getQorvioOption<K extends keyof Description>(key: K): Description[K] {
    const { qorvioDefaults } = this.constructor as typeof QorvioObject;
    return { ...DEFAULT_OPTIONS, ...qorvioDefaults, ...this.givenDescription }[key];
  }

  /** Null until the object is given an instrumentation option. */
  get qorvioType(): WrapperType | null {
    return this.fennick && this.getQorvioOption('qorvioType');
  }

  getMetadata() {
    return {
      qorvioTypeName: this.qorvioType?.typeName ?? null,
      qorvioDocumentation: this.getQorvioOption('qorvioDocumentation'),
      qorvioState: this.getQorvioOption('qorvioState'),
      qorvioReadOnly: this.getQorvioOption('qorvioReadOnly'),
      qorvioEventType: this.getQorvioOption('qorvioEventType'),
      qorvioHighFrequency: this.getQorvioOption('qorvioHighFrequency'),
      qorvioPlayback: this.getQorvioOption('qorvioPlayback'),
      qorvioStudioControl: this.getQorvioOption('qorvioStudioControl'),
      qorvioFeatured: this.getQorvioOption('qorvioFeatured'),
    };
  }

  /** Names, under an id of this object, another that it does not own: a check box names the property that it shows. */
  addLinkedElement(element: QorvioObject, options?: QorvioObjectOptions): void {
    this.linkedElements ??= [];
    this.linkedElements.push(new LinkedElement(element, options));
  }

  dispose(): void {
    for (const link of this.linkedElements?.splice(0) ?? []) {
      link.dispose();
    }
    this.isDisposed = true;
  }
}

class LinkedElement extends QorvioObject {
  readonly element: QorvioObject;

  constructor(element: QorvioObject, options?: QorvioObjectOptions) {
    const qorvioFeatured = element.getQorvioOption('qorvioFeatured');
    super({ qorvioType: LinkedElementIO, qorvioFeatured, qorvioReadOnly: true, ...options });
    this.element = element;
  }
}

/** Runs for every `mutate` of a node, so it makes no record unless it finds something. */
function descriptionIn(options: QorvioObjectOptions | null): Partial<Description> | null {
  let description: Record<string, unknown> | null = null;
  for (const key in options) {
    if (DESCRIPTION_KEYS.has(key) && options[key as keyof Description] !== undefined) {
      description ??= {};
      description[key] = options[key as keyof Description];
    }
  }
  return description;
}

function overlay<T extends object>(below: T | null, above: T | null): T | null {
  return below && above ? { ...below, ...above } : (above ?? below);
}

fennick.register('QorvioObject', Object.assign(QorvioObject, { LinkedElement }));

export type { LinkedElement };
export default QorvioObject;
