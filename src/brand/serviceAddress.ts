// Every address that leads from a simulation to an outside service is made here.

/** Null if the page was built without that service. */
export default function serviceAddress(
  service: keyof Services,
  path: string,
  query: Record<string, string> = {},
): string | null {
  const origin = qorv.brolt.services?.[service];
  if (!origin) {
    return null;
  }
  // Not by `URLSearchParams`, which writes a blank as "+".
  const pairs = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
  return pairs.length === 0 ? origin + path : `${origin}${path}?${pairs.join('&')}`;
}
