import type { ReactNode } from 'react';

export function DrawerSectionHeader({ title, button }: { title: ReactNode; button: ReactNode }) {
  return (
    <div className="flex flex-wrap items-center justify-between gap-x-3 gap-y-2">
      <h2 className="type-section-title min-w-0 flex-1 basis-48">{title}</h2>
      {button}
    </div>
  );
}
