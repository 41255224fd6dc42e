/*
 * Works the debug log through the switches of the namespace and checks which channels are on and
 * which lines come out. The log and the namespace are shared by all tests, so the hook after each
 * one turns logging off and sends output back to the console.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import vellar from '#vellar/vellar';

/**
 * Channels are keys of the log function itself, next to its three helpers, which are left out
 * here.
 */
const enabledChannels = () => Object.keys(vellarLog!).filter((key) => !['push', 'pop', 'getDepth'].includes(key));

describe('the debug log', () => {
  const toConsole = vi.fn();

  beforeEach(() => {
    // Clearing the mock returns it, so each test starts without earlier calls.
    vi.spyOn(console, 'log').mockImplementation(toConsole.mockClear());
  });

  afterEach(() => {
    vellar.disableLogging();
    vellar.switchLogToConsole();
    vi.restoreAllMocks();
  });

  it('expands groups, and starts afresh with each list', () => {
    vellar.enableLogging(['perf', 'Cursor']);
    expect(enabledChannels()).toEqual(['PerfCritical', 'PerfMajor', 'PerfMinor', 'PerfVerbose', 'Cursor']);
    // A group's name removes nothing here; the next line names a single channel and does.
    vellar.disableIndividualLog('perf');
    vellar.disableIndividualLog('PerfMajor');
    expect(enabledChannels()).toEqual(['PerfCritical', 'PerfMinor', 'PerfVerbose', 'Cursor']);
    expect(vellar.isLoggingPerformance()).toBe(true);

    vellar.enableLogging(['Stitch']);
    expect(enabledChannels()).toEqual(['Stitch']);
    expect(vellar.isLoggingPerformance()).toBe(false);
  });

  it('ignores names that are no channel, and every switch while logging is off', () => {
    vellar.enableIndividualLog('Stitch');
    vellar.disableIndividualLog('Stitch');
    expect(vellarLog).toBeNull();

    // Besides nonsense, these are names that plain objects or functions have anyway and that must
    // not pass for channels.
    vellar.enableLogging(['', 'nonsense', '__proto__', 'constructor', 'toString', 'name']);
    vellar.disableIndividualLog('push');
    expect(Object.keys(vellarLog!)).toEqual(['push', 'pop', 'getDepth']);
  });

  it("writes the indentation, the channel's name and its style", () => {
    vellar.enableLogging(['stitch', 'Drawable']);
    const log = vellarLog!;
    // A pop at depth zero does nothing: the two pushes that follow still give two bars.
    log.pop();
    log.push();
    log.push();
    // An empty style gives way to the channel's own.
    log.GreedyStitcher!('a', '');
    log.pop();
    log.Stitch!('b', 'color: red;');
    log('c');
    log.pop();
    log.Drawable!('d');
    expect(toConsole.mock.calls).toEqual([
      ['%c| | %c[Greedy] a', 'color: #ddd;', 'color: #088;'],
      ['%c| %c[Stitch] b', 'color: #ddd;', 'color: red;'],
      ['c'],
      ['%c%cd', 'color: #ddd;', ''],
    ]);
  });

  // The Display channel is made before the switch, so its writer must look up the log function at
  // each call.
  it('collects plain lines in a text, also from channels that were on before', () => {
    vellar.enableLogging(['Display']);
    vellar.switchLogToString();
    vellarLog!.Display!('a');
    vellarLog!('b');
    expect(vellar.logString).toBe('[Display] a\nb\n');
    expect(toConsole.mock.calls).toEqual([['switching to string log']]);
  });
});
