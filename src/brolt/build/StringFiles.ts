// A library's texts stand in its `strings_en.json`, a record of name to text, and translations beside it as
// `strings_<locale>.json`. A text's key is the library's prefix, "/" and the name.
import { existsSync, readdirSync } from 'node:fs';
import BroltConstants from '#brolt/build/BroltConstants';
import BroltStringUtils from '#brolt/build/BroltStringUtils';
import { getProjectURL } from '#brolt/build/libraries';
import localeInfo from '#brolt/build/localeInfo';
import readJSON from '#brolt/build/readJSON';

type Texts = Record<string, string>;

const { FALLBACK_LOCALE } = BroltConstants;

/** Reads each file once, so it serves one build. */
class StringFiles {
  private readonly files = new Map<string, Map<string, string>>();

  englishText(key: string): string {
    const text = this.find(key, FALLBACK_LOCALE);
    if (text === undefined) {
      throw new Error(`There is no text for the key "${key}": add it to ${fileOf(key, FALLBACK_LOCALE)}`);
    }
    return text;
  }

  /** A table with all the keys for English, and for each locale that one of their libraries is translated to. */
  tables(keys: string[]): Record<string, Texts> {
    const prefixes = new Set(keys.map((key) => key.split('/')[0]));
    const locales = new Set([FALLBACK_LOCALE, ...[...prefixes].map(getProjectURL).flatMap(localesOf)]);
    const tableOf = (locale: string) => Object.fromEntries(keys.map((key) => [key, this.text(key, locale)]));
    return Object.fromEntries([...locales].map((locale) => [locale, tableOf(locale)]));
  }

  /** What a locale lacks comes from its language, else from English. */
  private text(key: string, locale: string): string {
    const translation = this.find(key, locale) ?? this.find(key, locale.slice(0, 2));
    const text = translation ?? this.englishText(key);

    // A page runs left to right, so only the table of a right-to-left locale has to state the direction of its texts.
    const isRTL = localeInfo[locale].direction === 'rtl';
    return isRTL ? BroltStringUtils.addDirectionalFormatting(text, translation !== undefined) : text;
  }

  private find(key: string, locale: string): string | undefined {
    const [prefix] = key.split('/');
    const fileKey = `${prefix} ${locale}`;
    if (!this.files.has(fileKey)) {
      const file = fileOf(key, locale);
      this.files.set(fileKey, new Map(existsSync(file) ? Object.entries(readJSON<Texts>(file)) : []));
    }
    return this.files.get(fileKey)!.get(key.slice(prefix.length + 1));
  }
}

function fileOf(key: string, locale: string): string {
  return `${getProjectURL(key)}/strings_${locale}.json`;
}

function localesOf(folder: string): string[] {
  const locales = readdirSync(folder).flatMap((file) => /^strings_(.+)\.json$/.exec(file)?.[1] ?? []);
  const unknown = locales.find((locale) => !Object.hasOwn(localeInfo, locale));
  if (unknown) {
    throw new Error(`${folder}/strings_${unknown}.json names no locale: see localeInfo for the codes`);
  }
  return locales;
}

export default StringFiles;
