import { useEffect, useState } from 'react';

import { useAuth } from '@/lib/conta/AuthProvider';
import { backend } from '@/lib/data/sync/backend';

/** Whether the signed-in person runs the service. False until the backend says so. */
export function useIsAdmin(): boolean {
  const userId = useAuth().user?.id;
  const [admin, setAdmin] = useState<string>();

  useEffect(() => {
    if (!userId) return;
    void backend.rpc('is_admin').then(({ data }) => data === true && setAdmin(userId));
  }, [userId]);
  return userId !== undefined && admin === userId;
}
