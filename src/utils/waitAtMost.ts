/** Waits for something that goes on by itself when the time is over. */
export async function waitAtMost(milliseconds: number, running: Promise<unknown>) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const isOver = new Promise((resolve) => {
    timer = setTimeout(resolve, milliseconds);
  });
  await Promise.race([running, isOver]).finally(() => clearTimeout(timer));
}
