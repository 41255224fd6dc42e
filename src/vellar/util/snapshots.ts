// Serialization as a developer meets it: `inspect` leaves a record in the page's local storage, and the namespace
// offers the operations that write and read records to the page's console.
import { deserialize } from '#vellar/util/deserialize';
import type { SceneRecord } from '#vellar/util/sceneRecords';
import { serialize, serializeConnectedNodes } from '#vellar/util/serialize';
import vellar from '#vellar/vellar';

/** Replaces the snapshot before it. */
export function storeSnapshot(record: SceneRecord): void {
  localStorage.setItem('vellarSnapshot', JSON.stringify(record));
}

/** A value built from its own record. The copy of a node has no children, and a display has no copy. */
export function copy(value: unknown): unknown {
  return deserialize(serialize(value));
}

vellar.register('serialize', serialize);
vellar.register('serializeConnectedNodes', serializeConnectedNodes);
vellar.register('deserialize', deserialize);
vellar.register('copy', copy);
