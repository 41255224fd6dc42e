/*
 * Launches a sim with one screen, whose view is built from the model made beside it.
 */
import Screen from '#garrow/Screen';
import launch from '#sims/common/launch';
import DepthraModel from '#sims/depthra/model/DepthraModel';
import DepthraScreenView from '#sims/depthra/view/DepthraScreenView';

launch(() => [
  new Screen(
    () => new DepthraModel(),
    (model) => new DepthraScreenView(model),
  ),
]);
