import Random from '#mox/Random';

/** The page's seeded generator, so that a run can be repeated; an unseeded one where no simulation was launched. */
export default function pageRandom(): Random {
  return qorv.garrow?.random ?? new Random();
}
