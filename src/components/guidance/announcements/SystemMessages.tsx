import { useQuery } from '@tanstack/react-query';

import { useAuthState } from '@/hooks/useAuthState';
import { guidanceQueries } from '@/lib/guidance/queries';

import { SystemMessageCard } from './SystemMessageCard';

/** What the editors want everybody to read once. */
export function SystemMessages() {
  const { isAuthenticated } = useAuthState();
  const { data } = useQuery({ ...guidanceQueries.systemMessages(), enabled: isAuthenticated });
  const messages = data?.unseenMessages ?? [];
  return messages.length > 0 && <SystemMessageCard systemMessages={messages} />;
}
