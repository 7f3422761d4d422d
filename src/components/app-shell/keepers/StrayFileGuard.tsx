import { useEffect } from 'react';

import { listen } from '@/utils/listen';

/** A file dropped beside the field for it would take the page's place, and what is being written there with it. */
export function StrayFileGuard() {
  useEffect(() => listen(window, ['dragover', 'drop'], refuseFiles), []);
  return null;
}

function refuseFiles(event: DragEvent) {
  const { dataTransfer, defaultPrevented, target } = event;
  const isFileField = target instanceof HTMLInputElement && target.type === 'file';
  if (defaultPrevented || isFileField || !dataTransfer?.types.includes('Files')) return;
  event.preventDefault();
  dataTransfer.dropEffect = 'none';
}
