// The start-up script that shows the logo and a progress bar while a simulation loads. The bar pulses until the
// download is complete; from then on the simulation widens its foreground, from 0 to 273.

const PROGRESS_BAR = `
<svg id="progressBar" viewBox="0 0 293 30" style="display:block;width:100%">
  <rect id="progressBarBackground" x="10" y="10" width="273" height="10" rx="3" ry="3" stroke="#fff"/>
  <rect id="progressBarForeground" x="10" y="10" width="0" height="10" rx="3" ry="3" fill="#6acef5"/>
</svg>`;

export default function showSplash(): void {
  const splash = document.createElement('div');
  splash.style.cssText = 'position:fixed;left:50%;top:48%;width:min(293px,70vmin);transform:translate(-50%,-50%)';
  // As markup the logo shows sooner than as an image, which the browser loads like a document of its own.
  splash.innerHTML = atob(QORV_SPLASH_DATA_URI.split(',')[1]) + PROGRESS_BAR;
  const [logo, progressBar] = splash.querySelectorAll('svg');
  logo.style.cssText = 'display:block;width:100%;height:auto';
  document.body.append(splash);

  const pulse = progressBar.animate({ opacity: [1, 0.3, 1] }, { duration: 1600, iterations: Infinity });

  globalThis.qorvSplashScreenDownloadComplete = () => pulse.cancel();
  globalThis.qorvSplashScreen = {
    dispose() {
      pulse.cancel();
      splash.remove();
    },
  };
}
