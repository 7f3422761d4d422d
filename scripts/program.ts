import { provideChromium } from './chromium';
import { startProcess } from './processes';
import { findShell, hasDisplay } from './shell.mjs';

/** Opens the desktop program; where it can't show a window there is only the page for a browser. */
export async function openProgram(
  { certificatePin }: { certificatePin: string },
  env: Record<string, string> = {},
) {
  if (!hasDisplay()) {
    console.log('There is no display for the program’s window: open the page in a browser.');
    return null;
  }
  const shell = await findShell({ mayDownload: true });
  if (shell.needsChromium && !provideChromium()) return null;

  // Pictures and downloads come over https, with a certificate that only this checkout knows.
  const trust = `--ignore-certificate-errors-spki-list=${certificatePin}`;
  // The program comes first: it registers its first argument as what to start for its links.
  return startProcess(shell.command, ['.', ...shell.args, trust], {
    env: { ...process.env, ...shell.env, ...env },
  });
}
