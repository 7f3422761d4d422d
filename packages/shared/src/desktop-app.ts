/** By this header the desktop program tells its version with each request; browsers send none. */
export const DESKTOP_APP_VERSION_HEADER = 'x-desktop-app-version';

export const DESKTOP_PROTOCOL = 'de.veltrana.webapp';
export const DESKTOP_PROTOCOL_DEV = 'de.veltrana.webapp.dev';

/** The deep-link protocol of a deployment; whoever writes a link and whoever reads it ask here. */
export function getDesktopProtocol(deploymentEnvironment: string): string {
  return deploymentEnvironment === 'production' ? DESKTOP_PROTOCOL : DESKTOP_PROTOCOL_DEV;
}
