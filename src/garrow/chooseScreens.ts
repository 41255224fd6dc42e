// Which of a simulation's screens the page's address asks for, and which shows first.

/** The query parameters that the address names. They count screens from 1, and the home screen as 0. */
export interface ScreenQuery {
  screens?: readonly number[] | null;
  initialScreen?: number;
  homeScreen?: boolean;
}

export interface ScreenChoice<T> {
  screens: readonly T[];
  showHomeScreen: boolean;
  /** In `screens`, from 0. */
  screenIndex: number;
}

export default function chooseScreens<T>(all: readonly T[], query: ScreenQuery): ScreenChoice<T> {
  for (const key of ['homeScreen', 'initialScreen', 'screens'] as const) {
    if (all.length === 1 && key in query) {
      throw new Error(`${key} query parameter not supported for single-screen sims`);
    }
  }
  const { initialScreen, homeScreen = true } = query;
  if (initialScreen === 0 && !homeScreen) {
    throw new Error('cannot specify initialScreen=0 when home screen is disabled with homeScreen=false');
  }

  const screens = query.screens?.length ? listedScreens(all, query.screens) : all;
  if (initialScreen && !all[initialScreen - 1]) {
    console.warn(`initialScreen=${initialScreen} is ignored: there is no such screen`);
  }
  const index = initialScreen ? screens.indexOf(all[initialScreen - 1]) : -1;
  return { screens, showHomeScreen: screens.length > 1 && homeScreen && index < 0, screenIndex: Math.max(0, index) };
}

function listedScreens<T>(all: readonly T[], numbers: readonly number[]): T[] {
  const screens = new Set<T>();
  for (const number of numbers) {
    if (!all[number - 1]) {
      throw new Error(`invalid screen index: ${number}`);
    }
    screens.add(all[number - 1]);
  }
  if (screens.size < numbers.length) {
    console.warn(`screens=${numbers} lists a screen twice: it is shown once`);
  }
  return [...screens];
}
