// The start-up script that puts the id arithmetic on the global `qorvio`, keeping what else that record holds. The
// record is there in every brand; it is not `qorv.qorvio`, which marks the instrumented one.
import QorvioIDUtils from '#brolt/QorvioIDUtils';

export default function installIDUtils(): void {
  globalThis.qorvio = Object.assign(globalThis.qorvio ?? {}, { QorvioIDUtils });
}
