// Turns the query part of an address into typed values, by a schema. The address is anybody's to write, so a value
// that does not fit its entry is one console message, and the entry's default takes its place.

type ValueSchema =
  | { type: 'boolean' | 'number' | 'string' }
  | { type: 'array'; elementSchema: ValueSchema }
  | { type: 'custom'; parse(text: string): unknown };

/** A flag is on when its key is in the address, whatever follows the key. */
type QueryEntry = { type: 'flag' } | (ValueSchema & { defaultValue: unknown; validValues?: readonly unknown[] });

export type QuerySchema = Record<string, QueryEntry>;

export type QueryValues<Schema> = { readonly [Key in keyof Schema]: Parsed<Schema[Key]> | Default<Schema[Key]> };

type Parsed<Entry> = Entry extends { validValues: readonly (infer Value)[] }
  ? Value
  : Entry extends { parse(text: string): infer Value }
    ? Value
    : Entry extends { elementSchema: infer Element }
      ? Parsed<Element>[]
      : PlainTypes[Entry[keyof Entry & 'type'] & keyof PlainTypes];

type PlainTypes = { flag: boolean; boolean: boolean; number: number; string: string };

type Default<Entry> = Entry extends { defaultValue: infer Value } ? Value : never;

class QueryParser {
  /** The decoded text after each key: empty for a bare key, null where it cannot be decoded. */
  private readonly texts = new Map<string, string | null>();

  /** Takes the query with or without its "?". Of two parts with one key, the later counts. */
  constructor(query: string) {
    for (const part of query.replace(/^\?/, '').split('&')) {
      const [key, ...value] = part.split('=');
      try {
        this.texts.set(decodeURIComponent(key), decodeURIComponent(value.join('=')));
      } catch {
        console.warn(`Query parameter "${key}" holds a malformed percent-escape; its value is ignored.`);
        this.texts.set(key, null);
      }
    }
  }

  containsKey(key: string): boolean {
    return this.texts.has(key);
  }

  /** A record with exactly the schema's keys. */
  getAll<const Schema extends QuerySchema>(schema: Schema): QueryValues<Schema> {
    const values = Object.entries(schema).map(([key, entry]) => [key, this.get(key, entry)]);
    return Object.fromEntries(values);
  }

  private get(key: string, entry: QueryEntry): unknown {
    if (entry.type === 'flag') {
      return this.containsKey(key);
    }
    const text = this.texts.get(key) ?? null;
    if (text === null) {
      return entry.defaultValue;
    }
    const value = parse(text, entry);
    if (value === undefined || entry.validValues?.includes(value) === false) {
      console.warn(`Query parameter "${key}" cannot be "${text}"; its default is used.`);
      return entry.defaultValue;
    }
    return value;
  }
}

/** Undefined where the text is no value of the type. */
function parse(text: string, schema: ValueSchema): unknown {
  switch (schema.type) {
    case 'string':
      return text;
    case 'boolean':
      return text === 'true' || text === 'false' ? text === 'true' : undefined;
    case 'number':
      return text.trim() !== '' && Number.isFinite(Number(text)) ? Number(text) : undefined;
    case 'array': {
      const elements = text.split(',').map((part) => (part === '' ? undefined : parse(part, schema.elementSchema)));
      return elements.includes(undefined) ? undefined : elements;
    }
    case 'custom':
      try {
        return schema.parse(text);
      } catch {
        return undefined;
      }
  }
}

export default QueryParser;
