import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import assets from './src/brolt/build/assets.ts';
import findBrowser from './tests/support/findBrowser.ts';

const setupFiles = ['tests/support/enableAssertions.ts'];
const inNode = { setupFiles, testTimeout: 60_000 };

// A test file that changes globals or loads modules afresh says so in its name.
const isolatedFiles = ['src/**/*.isolated.test.ts'];

// For the window and the tests' frame alike: a frame that does not fit is shrunk, and its screenshots with it.
const viewport = { width: 1024, height: 768 };

export default defineConfig({
  test: {
    projects: [
      // Everything that needs no page, beside its source. These files share their modules, which are loaded once.
      {
        plugins: [assets()],
        test: { ...inNode, name: 'unit', include: ['src/**/*.test.ts'], exclude: isolatedFiles, isolate: false },
      },
      { plugins: [assets()], test: { ...inNode, name: 'isolated', include: isolatedFiles } },

      // What only a browser can show; these tests run inside the page.
      {
        plugins: [assets()],
        test: {
          name: 'pages',
          include: ['tests/pages/**/*.test.ts'],
          setupFiles,
          isolate: false,
          testTimeout: 60_000,
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            viewport,
            provider: playwright({ launchOptions: findBrowser(), contextOptions: { viewport } }),
            instances: [{ browser: 'chromium' }],
          },
        },
      },

      // Whole built pages, driven from outside.
      { test: { name: 'built', include: ['tests/built/**/*.test.ts'], testTimeout: 120_000, hookTimeout: 300_000 } },

      // The same pages in the iPhone's engine, which has to be installed: `npm run test:webkit`.
      { test: { name: 'webkit', include: ['tests/webkit/*.test.ts'], testTimeout: 300_000, hookTimeout: 300_000 } },
    ],
  },
});
