/** Hooks for automated checks never act in a released program. */
export function areQaHooksEnabled(build: { deploymentEnvironment: string; isPackaged: boolean }): boolean {
  return !build.isPackaged || build.deploymentEnvironment !== 'production';
}
