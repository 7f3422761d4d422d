import { isMobileApp, postToMobileApp } from '@/lib/currentAppClient';
import { getDesktopBridge } from '@/lib/desktop/bridge';
import { saveFile } from '@/lib/saveFile';

/** Saves an image the way the program around the page does it. None of them tells how it went. */
export function downloadImage(url: string, filename: string) {
  const desktop = getDesktopBridge();
  if (isMobileApp()) postToMobileApp({ type: 'downloadFile', url, filename });
  else if (desktop) desktop.downloadFile(url, filename);
  else void saveFile(url, filename);
}
