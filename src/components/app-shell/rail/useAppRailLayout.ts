import { useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';

import { isSameJson } from '@/utils/isSameJson';

import { type AppRailMetrics, chooseAppRailStage, measureAppRail } from './railStage';

/** Fits the rail to its height. Belongs on the `AppRail`; see `chooseAppRailStage` for what gives way first. */
export function useAppRailLayout(mainCount: number, extraCount: number) {
  const ref = useRef<HTMLElement>(null);
  const metrics = useRef<AppRailMetrics>(null);
  const [layout, setLayout] = useState<ReturnType<typeof chooseAppRailStage>>({
    stage: 'full',
    visibleCount: mainCount,
  });

  useLayoutEffect(() => {
    const rail = ref.current;
    if (!rail) return;

    function fit() {
      if (!rail?.clientHeight) return;
      // Measured while the rail is still full: later its labels and its logo may be gone.
      metrics.current ??= measureAppRail(rail);
      if (!metrics.current) return;
      const next = chooseAppRailStage(rail.clientHeight, metrics.current, mainCount, extraCount);
      setLayout((known) => (isSameJson(known, next) ? known : next));
    }

    fit();
    const observer = new ResizeObserver(() => flushSync(fit)); // no frame may show entries that don't fit
    observer.observe(rail);
    return () => observer.disconnect();
  }, [mainCount, extraCount]);

  return { ref, ...layout };
}
