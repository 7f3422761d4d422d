/** The build now deployed; nothing when it cannot be known. */
export async function fetchCurrentRelease(): Promise<string | undefined> {
  try {
    const response = await fetch('/version.json', { cache: 'no-store' });
    if (!response.ok) return undefined;
    const { release } = (await response.json()) as { release?: unknown };
    return typeof release === 'string' && release !== '' ? release : undefined;
  } catch {
    return undefined;
  }
}
