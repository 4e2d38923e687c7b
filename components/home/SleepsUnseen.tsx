import { useIsFocused } from 'expo-router';
import { Suspense, use, useEffect, useState, type PropsWithChildren } from 'react';

import { AwakeContext, useOutlets } from '@/components/ui/Outlet';

/** A new screen slides in before what lies behind it stands still. */
const GOODBYE = 1000;
const NEVER = new Promise<never>(() => undefined);

/**
 * A screen that nobody sees draws nothing and works nothing out, whatever changes in the records. When it is seen again
 * it is as it was left, with the news in it. Its layout effects run anew then, other effects go on.
 */
export function SleepsUnseen({ children }: PropsWithChildren) {
  const seen = useIsFocused();
  const [asleep, setAsleep] = useState(false);
  const panels = useOutlets();
  if (seen && asleep) setAsleep(false);

  useEffect(() => {
    if (seen) return;
    const timer = setTimeout(() => setAsleep(true), GOODBYE);
    return () => clearTimeout(timer);
  }, [seen]);

  return (
    <AwakeContext value={panels.enter}>
      <Suspense>
        <Sleeper asleep={asleep && !seen && !panels.top}>{children}</Sleeper>
      </Suspense>
    </AwakeContext>
  );
}

function Sleeper({ asleep, children }: PropsWithChildren<{ asleep: boolean }>) {
  // React keeps what waits for a promise hidden, and leaves it alone.
  if (asleep) use(NEVER);
  return children;
}
