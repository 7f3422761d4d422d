import { create } from 'zustand';

/** How many pictures are still being uploaded for the open card: saved now, it would lack them. */
export const usePicturesOnTheirWay = create(() => 0);

export function awaitPicture() {
  usePicturesOnTheirWay.setState((count) => count + 1);
  return () => usePicturesOnTheirWay.setState((count) => count - 1);
}
