import { usePathname } from 'expo-router';
import { useEffect } from 'react';

import { sayScreen } from '@/native/spokenScreen';

/** Leads those who can't see it, or use no mouse, to each screen that opens. */
export function SpokenScreens() {
  const path = usePathname();
  useEffect(() => sayScreen(path), [path]);
  return null;
}
