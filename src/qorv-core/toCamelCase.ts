// Turns a hyphenated name into an identifier: "home-screen-icon" gives "homeScreenIcon".
import qorvCore from '#qorv-core/qorvCore';

function toCamelCase(text: string): string {
  return text.toLowerCase().replace(/-(.)/g, (_, letter: string) => letter.toUpperCase());
}

qorvCore.register('toCamelCase', toCamelCase);
export default toCamelCase;
