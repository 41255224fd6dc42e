// The start-up script that adds `get` to the page's string tables. A text comes from the address's overrides, else
// from the table of the page's locale, passed through the test mode.

// Keys and locales may come from the address, so they are looked up in maps, where "constructor" finds nothing.
type Texts = Map<string, string>;

export default function installStringLookup(): void {
  const { brolt } = qorv;
  const overrides = parseOverrides(brolt.queryParameters?.strings || '{}');
  const mode = brolt.queryParameters?.stringTest || null;
  const texts = chooseTable(brolt.strings as Record<string, Record<string, string>>, brolt.locale!);

  brolt.strings!.get = (key) => overrides.get(key) || brolt.mapString!(texts.get(key), mode);
}

/** One table serves all keys: that of the locale, else of its language, else the English one. */
function chooseTable(tables: Record<string, Record<string, string>>, locale: string): Texts {
  const code = [locale, locale.slice(0, 2)].find((candidate) => Object.hasOwn(tables, candidate)) ?? 'en';
  return new Map(Object.entries(tables[code]));
}

function parseOverrides(json: string): Texts {
  try {
    const record = JSON.parse(json);
    const isRecord = typeof record === 'object' && !Array.isArray(record);
    if (isRecord && Object.values(record).every((text) => typeof text === 'string')) {
      return new Map(Object.entries(record));
    }
  } catch {
    // No JSON at all, or null: reported like any other wrong value.
  }
  console.warn('Query parameter "strings" is no JSON record of texts; it is ignored.');
  return new Map();
}
