// Tells instrumentation tools what the emitters of an `Input` carry, so that a recorder can store their values and a
// player emit them again.
import type Fennick from '#fennick/Fennick';
import { NumberIO } from '#fennick/wrapperTypes';
import { Vector2IO } from '#mox/wrapperTypes';
import { EmitterIO } from '#pulvo/wrapperTypes';
import AccessibilityUtil from '#vellar/accessibility/AccessibilityUtil';
import type Input from '#vellar/input/Input';
import { DOMEventIO } from '#vellar/wrapperTypes';

const EVENT = [{ name: 'event', type: DOMEventIO }];
const MOUSE = [{ name: 'point', type: Vector2IO }, ...EVENT];
const CONTACT = [{ name: 'id', type: NumberIO }, ...MOUSE];

// Name, arguments, whether a recorder may leave it out for its frequency, and documentation.
const EMITTERS = [
  ['validatePointersEmitter', [], true, null],
  ['mouseUpEmitter', MOUSE, false, 'Emits when a mouse button is released'],
  ['mouseDownEmitter', MOUSE, false, 'Emits when a mouse button is pressed'],
  ['mouseMovedEmitter', MOUSE, true, 'Emits when the mouse is moved'],
  ['mouseOverEmitter', MOUSE, false, 'Emits when the mouse is moved over a Node'],
  ['mouseOutEmitter', MOUSE, false, 'Emits when the mouse moves out of the display'],
  ['wheelScrolledEmitter', EVENT, true, 'Emits when the mouse wheel scrolls'],
  ['touchStartedEmitter', CONTACT, false, 'Emits when a touch begins'],
  ['touchEndedEmitter', CONTACT, false, 'Emits when a touch ends'],
  ['touchMovedEmitter', CONTACT, true, 'Emits when a touch moves'],
  ['touchCanceledEmitter', CONTACT, false, 'Emits when a touch is canceled'],
  ['penStartedEmitter', CONTACT, false, 'Emits when a pen touches the screen'],
  ['penEndedEmitter', CONTACT, false, 'Emits when a pen is lifted'],
  ['penMovedEmitter', CONTACT, true, 'Emits when a pen is moved'],
  ['penCanceledEmitter', CONTACT, false, 'Emits when a pen is canceled'],
  ...AccessibilityUtil.DOM_EVENTS.map(
    (type) => [`${type}Emitter`, EVENT, false, `Emits when the PDOM root gets the ${type} DOM event.`] as const,
  ),
] as const;

export default function describeEmitters(input: Input, fennick: Fennick): void {
  for (const [name, values, qorvioHighFrequency, qorvioDocumentation] of EMITTERS) {
    input[name].initializeQorvioObject(null, {
      fennick: fennick.createFennick(name),
      qorvioType: EmitterIO(values),
      qorvioPlayback: true,
      qorvioEventType: name === 'validatePointersEmitter' ? 'model' : 'user',
      qorvioHighFrequency,
      qorvioDocumentation,
    });
  }
}
