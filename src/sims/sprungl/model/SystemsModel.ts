// Two springs in series and two in parallel. Each system keeps its values while the other is shown.
import ParallelSystem from '#sims/sprungl/model/ParallelSystem';
import SeriesSystem from '#sims/sprungl/model/SeriesSystem';
import sprungl from '#sims/sprungl/sprungl';

class SystemsModel {
  readonly seriesSystem = new SeriesSystem();
  readonly parallelSystem = new ParallelSystem();

  reset(): void {
    this.seriesSystem.reset();
    this.parallelSystem.reset();
  }
}

sprungl.register('SystemsModel', SystemsModel);
export default SystemsModel;
