// Page events as plain records that survive JSON, and back: what a recorder stores and a player feeds to an `Input`.
import type { DOMEvent } from '#vellar/input/Event';

export type DOMEventRecord = Record<string, unknown>;

export interface TargetRecord {
  'data-trail-id': string | null;
}

/** The target of a page event cannot be set, so a rebuilt one carries its record beside it. */
export type RebuiltDOMEvent = DOMEvent & { targetSubstitute?: TargetRecord | null };

const RECORDED_KEYS = new Set([
  'button',
  'keyCode',
  'deltaX',
  'deltaY',
  'deltaZ',
  'deltaMode',
  'pointerId',
  'pointerType',
  'charCode',
  'which',
  'clientX',
  'clientY',
  'changedTouches',
  'target',
]);

export function serializeDomEvent(event: DOMEvent | globalThis.Touch): DOMEventRecord {
  const record: DOMEventRecord = {};
  // The members of a page event stand on its prototype.
  for (const key in event) {
    if (RECORDED_KEYS.has(key)) {
      record[key] = recordOf(key, Reflect.get(event, key));
    }
  }
  return record;
}

export function deserializeDomEvent(record: DOMEventRecord): RebuiltDOMEvent {
  const event = new globalThis.Event('inputEvent');
  for (const [key, value] of Object.entries(record)) {
    if (RECORDED_KEYS.has(key)) {
      Reflect.set(event, key === 'target' ? 'targetSubstitute' : key, value);
    }
  }
  return event;
}

function recordOf(key: string, value: unknown): unknown {
  if (value === null || typeof value !== 'object') {
    return value;
  }
  if (key === 'changedTouches') {
    return Array.from(value as TouchList, serializeDomEvent);
  }
  if (key === 'target') {
    return { 'data-trail-id': value instanceof Element ? value.getAttribute('data-trail-id') : null };
  }
  return {};
}
