/*
 * Checks which instrumentation options an object ends up with, and from where: its own options,
 * those given later, the base options, its class or the general defaults. The results are read
 * through `fennick`, `qorvioType` and `getMetadata`, which merges these layers at each call. The
 * last test covers links to elements that the object does not own.
 */
import { expect, test } from 'vitest';
import Fennick from '#fennick/Fennick';
import QorvioObject from '#fennick/QorvioObject';
import { LinkedElementIO, NumberIO, ObjectIO, StringIO } from '#fennick/wrapperTypes';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import Emitter from '#pulvo/Emitter';
import FennickEmitter from '#pulvo/earlier/FennickEmitter';
import NumberProperty from '#pulvo/NumberProperty';
import ObservableArray from '#pulvo/ObservableArray';

const id = new Fennick('model.thing');

// `visible` is no instrumentation option, and an undefined value counts as not given, so the call
// returns before it looks at the base options. `toStrictEqual` would also notice an added key that
// holds undefined.
test('a record without instrumentation options leaves no trace, whatever the base options hold', () => {
  const object = new QorvioObject();
  const options = { visible: false, qorvioState: undefined };
  object.initializeQorvioObject({ qorvioType: NumberIO }, options);
  expect(object).toStrictEqual(new QorvioObject());
  expect([object.fennick, object.qorvioType]).toEqual([null, null]);
});

test('one option brings the defaults of the others', () => {
  const object = new QorvioObject({ qorvioState: false });
  expect([object.fennick, object.qorvioType]).toEqual([Fennick.optional, ObjectIO]);
  expect(object.getMetadata()).toMatchObject({ qorvioState: false, qorvioEventType: 'model' });
});

test('options applied late win over the base options, and keep what earlier ones gave', () => {
  const object = new QorvioObject();
  const base = { qorvioType: NumberIO };
  object.initializeQorvioObject(base, { fennick: id });
  expect(object.qorvioType).toBe(NumberIO);
  object.initializeQorvioObject(base, { qorvioType: StringIO });
  // This call gives no type, yet the base options must not bring `NumberIO` back: they lie below
  // what the object was given earlier, here `StringIO`.
  object.initializeQorvioObject(base, { qorvioFeatured: true });
  expect([object.fennick, object.qorvioType]).toEqual([id, StringIO]);
});

// The objects are made while the table is built, before any of these tests runs. An emitter is out
// of the saved state by its class, and the second row shows that an instance can override this.
// The Boolean property shows the reverse: it keeps its own type although another is passed.
test.each<[QorvioObject, unknown, object]>([
  [new Emitter(), 'optionalFennick', { qorvioTypeName: 'EmitterIO.<>', qorvioState: false }],
  [new Emitter({ qorvioState: true, fennick: id }), 'model.thing', { qorvioState: true }],
  // Its number counts all that were made before it, also by other test files.
  [new FennickEmitter(), expect.stringMatching(/^requiredFennick\d+$/), { qorvioTypeName: 'TFennickEmitter' }],
  [new NumberProperty(1), 'optionalFennick', { qorvioTypeName: 'NumberPropertyIO' }],
  [
    new BooleanProperty(true, { qorvioType: StringIO }),
    'optionalFennick',
    { qorvioTypeName: 'PropertyIO.<BooleanIO>' },
  ],
  [DerivedProperty.or([]), 'optionalFennick', { qorvioTypeName: null, qorvioReadOnly: true }],
  [new ObservableArray({ fennick: id }).lengthProperty, 'model.thing.lengthProperty', { qorvioReadOnly: true }],
])('a class describes its instances (%#)', (object, expectedId, metadata) => {
  // `toEqual` is needed here because the expected id may be a pattern matcher instead of a text.
  expect(object.fennick?.qorvioID).toEqual(expectedId);
  expect(object.getMetadata()).toMatchObject(metadata);
});

test('a link names its element, and is disposed with its owner while the element lives on', () => {
  const [owner, element] = [new QorvioObject(), new QorvioObject({ fennick: id, qorvioFeatured: true })];
  owner.addLinkedElement(element);
  // The link is taken out before the disposal, which empties the owner's list.
  const [link] = owner.linkedElements ?? [];
  // The link copies `qorvioFeatured` from its element when it is made, while read-only is its own
  // setting: the element was not given it.
  expect(link.getMetadata()).toMatchObject({ qorvioFeatured: true, qorvioReadOnly: true });
  expect(LinkedElementIO.toStateObject(link)).toEqual({ elementID: 'model.thing' });

  owner.dispose();
  expect([owner.isDisposed, link.isDisposed, element.isDisposed]).toEqual([true, true, false]);
});
