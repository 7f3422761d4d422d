import { useState } from 'react';

/** Runs what takes a while, and tells whether it is still under way. */
export function usePending() {
  const [isPending, setIsPending] = useState(false);

  async function run<Answer>(act: () => Promise<Answer>): Promise<Answer> {
    setIsPending(true);
    try {
      return await act();
    } finally {
      setIsPending(false);
    }
  }
  return [isPending, run] as const;
}
