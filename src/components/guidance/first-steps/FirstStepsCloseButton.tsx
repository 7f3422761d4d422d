import { Button } from '@veltrana/design-system/button';
import { X } from 'lucide-react';

import { dismissFirstStepsAutoPanel } from '@/stores/firstStepsPanel.store';

export function FirstStepsCloseButton() {
  return (
    <Button
      type="button"
      variant="ghost"
      size="icon-sm"
      aria-label="Schließen"
      className="-mr-2"
      onClick={dismissFirstStepsAutoPanel}
    >
      <X />
    </Button>
  );
}
