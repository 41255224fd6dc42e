// The step timer under its earlier names. It is the global `timer`, which the frame loop steps.
import garrow from '#garrow/garrow';
import timer from '#qorv-core/timer';

const Timer = {
  step: timer.emit.bind(timer),
  setTimeout: timer.setTimeout.bind(timer),
  clearTimeout: timer.clearTimeout.bind(timer),
  setInterval: timer.setInterval.bind(timer),
  clearInterval: timer.clearInterval.bind(timer),
  addStepListener: timer.addListener.bind(timer),
  removeStepListener: timer.removeListener.bind(timer),
  hasStepListener: timer.hasListener.bind(timer),
};

garrow.register('Timer', Timer);
export default Timer;
