import { useEffect, useRef, useState } from 'react';

import { type CmsField, openCmsField } from '@/lib/learning-paths/cmsField';
import { type GameOptionsValue, readGameOptionsValue } from '@/lib/learning-paths/gameOptions';

/** The field's value, first as the CMS has it, then as it is edited here. */
export function useGameOptionsField() {
  const field = useRef<CmsField>(undefined);
  const [isLoaded, setIsLoaded] = useState(false);
  const [value, setValue] = useState<GameOptionsValue | null>(null);

  useEffect(() => {
    const uid = new URLSearchParams(window.location.search).get('uid') ?? '';
    const opened = openCmsField(uid, (stored) => {
      setValue(readGameOptionsValue(stored));
      setIsLoaded(true);
    });
    field.current = opened;
    return opened.close;
  }, []);

  function write(next: GameOptionsValue) {
    field.current?.push(next);
    setValue(next);
  }

  return { isLoaded, value, write };
}
