import { useEffect } from 'react';

import { QUICK_ACTIONS } from '@/lib/home/quickActions';
import { backTo } from '@/native/links';
import { setShortcuts } from '@/native/shortcuts';

/** Sets the shortcuts of the app's icon. What one opens comes as a link, like any other. */
export function QuickActions() {
  useEffect(() => {
    const shortcuts = QUICK_ACTIONS.map(({ params, ...action }) => ({
      ...action,
      link: backTo(params.href),
    }));
    setShortcuts(shortcuts).catch(() => undefined);
  }, []);
  return null;
}
