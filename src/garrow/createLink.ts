// A line of a dialog that is one link.
import type { BrandLink } from '#brand/Brand';
import RichText, { type RichTextOptions } from '#vellar/nodes/RichText';
import QorvFont from '#vellar-qorv/QorvFont';

const FONT = new QorvFont(14);

export default function createLink({ text, url }: BrandLink, options?: RichTextOptions): RichText {
  // The address may come from the network, so it goes by name and is never part of the markup.
  return new RichText(`<a href="{{url}}">${text}</a>`, { links: { url }, font: FONT, ...options });
}
