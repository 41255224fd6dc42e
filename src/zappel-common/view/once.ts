/** Makes a shared thing at its first use, so that loading its module touches no page. */
export default function once<T extends object>(create: () => T): () => T {
  let value: T | undefined;
  return () => {
    value ??= create();
    return value;
  };
}
