// A game's time as a clock shows it: "0:07", "12:30". The minutes go on past an hour.
import prizo from '#prizo/prizo';

function formatTime(seconds: number): string {
  return `${Math.floor(seconds / 60)}:${String(Math.floor(seconds % 60)).padStart(2, '0')}`;
}

prizo.register('formatTime', formatTime);
export default formatTime;
