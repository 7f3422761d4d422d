import { useEffect } from 'react';
import { create } from 'zustand';

import {
  type ArbitratedHolder,
  arbitrateAttention,
  type Attention,
  type ShownOnlyHolder,
} from '@/lib/guidance/attention';

type AttentionArbiter = Attention & {
  /** Who has already done, under its present grant, what it does only once. */
  delivered: readonly ArbitratedHolder[];
};

/** Lets one at a time of all that would like to be noticed on a page. */
export const useAttentionArbiterStore = create<AttentionArbiter>(() => ({
  wantedSince: {},
  granted: [],
  shownHolders: [],
  leftAt: {},
  lastTypedAt: null,
  delivered: [],
  nextCheckAt: null,
}));

const { getState, setState } = useAttentionArbiterStore;

const actions = {
  setWanted: (holder: ArbitratedHolder, isWanted: boolean) => {
    const { [holder]: since, ...others } = getState().wantedSince;
    if ((since !== undefined) === isWanted) return;
    arbitrate({ wantedSince: isWanted ? { ...others, [holder]: Date.now() } : others });
  },

  setShown: (holder: ShownOnlyHolder, isShown: boolean) => {
    const { leftAt, shownHolders } = getState();
    if (shownHolders.includes(holder) === isShown) return;
    if (isShown) arbitrate({ shownHolders: [...shownHolders, holder] });
    else
      arbitrate({
        shownHolders: shownHolders.filter((shown) => shown !== holder),
        leftAt: { ...leftAt, [holder]: Date.now() },
      });
  },

  noteTyping: () => arbitrate({ lastTypedAt: Date.now() }),

  /** Timers may fire a little early, and still count as on time. */
  wake: () => arbitrate({}, Math.max(Date.now(), getState().nextCheckAt ?? 0)),

  /** True once for each grant. */
  deliver: (holder: ArbitratedHolder) => {
    const { delivered, granted } = getState();
    if (!granted.includes(holder) || delivered.includes(holder)) return false;
    setState({ delivered: [...delivered, holder] });
    return true;
  },
};

export const getAttentionArbiterActions = () => actions;
/** For what a grant allows only once. */
export const deliverAttention = actions.deliver;
export const useAttentionNextCheckAt = () => useAttentionArbiterStore(({ nextCheckAt }) => nextCheckAt);

/**
 * Asks to be shown while the condition holds, and tells whether it may. Another key asks anew, with the whole wait.
 *
 * @example const isOpen = useAttentionGrant('new-badge', badge !== undefined);
 */
export function useAttentionGrant(holder: ArbitratedHolder, isWanted: boolean, rearmKey?: string | null) {
  useEffect(() => {
    if (!isWanted) return;
    actions.setWanted(holder, true);
    return () => actions.setWanted(holder, false);
  }, [holder, isWanted, rearmKey]);

  const isGranted = useAttentionArbiterStore(({ granted }) => granted.includes(holder));
  return isWanted && isGranted;
}

/** Reports what must not be covered. */
export function useAttentionShown(holder: ShownOnlyHolder, isShown: boolean) {
  useEffect(() => {
    if (!isShown) return;
    actions.setShown(holder, true);
    return () => actions.setShown(holder, false);
  }, [holder, isShown]);
}

function arbitrate(change: Partial<Attention>, now = Date.now()) {
  const attention = { ...getState(), ...change };
  const result = arbitrateAttention(attention, now);
  const delivered = attention.delivered.filter((holder) => result.granted.includes(holder));
  setState({ ...change, ...result, delivered });
}
