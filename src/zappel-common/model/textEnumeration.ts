/** A record whose values are the texts of their keys, so that they can be saved. `VALUES` lists them in order. */
export default function textEnumeration<const Key extends string>(
  keys: readonly Key[],
): { readonly [K in Key]: K } & { readonly VALUES: readonly Key[] } {
  return { ...(Object.fromEntries(keys.map((key) => [key, key])) as { [K in Key]: K }), VALUES: keys };
}
