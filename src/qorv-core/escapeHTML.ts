// Makes a text safe to stand in markup, between tags or in a quoted attribute.
import qorvCore from '#qorv-core/qorvCore';

const ENTITIES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#x27;',
  '/': '&#x2F;',
};

function escapeHTML(text: string): string {
  return text.replace(/[&<>"'/]/g, (character) => ENTITIES[character]);
}

qorvCore.register('escapeHTML', escapeHTML);
export default escapeHTML;
