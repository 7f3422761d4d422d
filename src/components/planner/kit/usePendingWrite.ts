import { useState } from 'react';

/** Runs a write, and tells whether it is still under way. */
export function usePendingWrite() {
  const [isPending, setIsPending] = useState(false);

  async function run<Answer>(write: () => Promise<Answer>): Promise<Answer> {
    setIsPending(true);
    try {
      return await write();
    } finally {
      setIsPending(false);
    }
  }
  return [isPending, run] as const;
}
