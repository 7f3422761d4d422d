/** How the program is packed for macOS and Windows. `npm run package` builds it first. */

import { getDesktopProtocol } from './packages/shared/src/desktop-app';

const { NEXT_PUBLIC_SHARED_DEPLOYMENT_ENVIRONMENT, VELTRANA_UPDATE_FEED } = process.env;
const environment = NEXT_PUBLIC_SHARED_DEPLOYMENT_ENVIRONMENT || 'production';
const isRelease = environment === 'production';
// A build for trials has a name and an id of its own, so that it can stand beside the released program.
const productName = isRelease ? 'Veltrana' : 'Veltrana Beta';
const protocol = getDesktopProtocol(environment);

export default {
  appId: protocol,
  productName,
  extraMetadata: {
    name: isRelease ? 'veltrana' : 'veltrana-beta', // by which Windows installs it and the updater keeps downloads
    productName, // by which the program calls itself
  },
  protocols: { name: 'Veltrana', schemes: [protocol] },

  directories: { app: 'dist-packages/program', output: 'dist-packages' },
  artifactName: 'Veltrana-${version}-${arch}.${ext}',
  beforeBuild: () => Promise.resolve(false), // no packages: the program is all in its bundles

  // Whoever trusts the name installs what bears it, and the updater takes only what the same publisher has signed.
  forceCodeSigning: isRelease,
  // Other code that runs under the program's name could read its stored session. So nothing starts in place of the
  // archive, and a changed one doesn't start: the page is in there, too.
  electronFuses: isRelease
    ? {
        enableEmbeddedAsarIntegrityValidation: true,
        enableNodeCliInspectArguments: false,
        enableNodeOptionsEnvironmentVariable: false,
        grantFileProtocolExtraPrivileges: false,
        onlyLoadAppFromAsar: true,
        resetAdHocDarwinSignature: true,
        runAsNode: false,
      }
    : null,

  mac: {
    category: 'public.app-category.education',
    icon: 'desktop/assets/icon-macos.png',
    // People install from the disk image, the updater from the archive.
    target: ['dmg', 'zip'].map((target) => ({ target, arch: ['arm64', 'x64'] })),
  },
  win: { icon: 'desktop/assets/icon.png', target: 'nsis' },

  // The program takes this address along. What lies under it is what this command writes beside the installers.
  publish: { provider: 'generic', url: VELTRANA_UPDATE_FEED },
};
