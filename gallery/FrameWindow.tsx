import type { ReactNode } from 'react';

/** A window of its own for a frame that fills one: the transform makes it what fixed parts are fixed to. */
export function FrameWindow({ children }: { children: ReactNode }) {
  return (
    <div className="-mx-4 h-svh transform-gpu overflow-x-clip overflow-y-auto border-y sm:-mx-8 lg:-mx-12">
      {children}
    </div>
  );
}
