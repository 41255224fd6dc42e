// Reads a JSON file. A syntax error names the file, which the parser's own message does not.
import { readFileSync } from 'node:fs';

export default function readJSON<Value>(path: string): Value {
  const text = readFileSync(path, 'utf8');
  try {
    return JSON.parse(text);
  } catch (error) {
    throw new Error(`syntax error in ${path}: ${(error as Error).message}`);
  }
}
