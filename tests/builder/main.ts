// A page with one of everything that the builder puts together: modules, an npm package, a picture, a mipmap, texts
// and the splash. Tests also put it in the place of a simulation.
import knob from 'image!BUILDER/knob.png';
import ball from 'mipmap!BUILDER/ball.png,level=1';
import ballCaption from 'string!BUILDER/ball';
import knobCaption from 'string!BUILDER/knob';
import title from 'string!BUILDER/title';
import colors from 'color-name';
import builder from './builder.ts';
import Figure from './Figure.ts';

async function show(): Promise<void> {
  qorvSplashScreenDownloadComplete();
  await Promise.all(qorvImages!.map((image) => image.decode()));

  for (const level of ball) {
    level.updateCanvas?.();
  }
  const canvases = ball.map((level) => level.canvas);
  const heading = document.createElement('h1');
  heading.textContent = title;

  document.body.style.cssText += `color:rgb(${colors.ivory});font-family:sans-serif;text-align:center`;
  document.body.append(heading, new Figure([knob], knobCaption).element, new Figure(canvases, ballCaption).element);
  qorvSplashScreen.dispose();
}

/** Resolves when the page shows its content. */
export default builder.register('shown', show());
