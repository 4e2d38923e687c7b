import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useAgenda } from '@/lib/data/records/DataProvider';
import { useToast } from '@/lib/toast/useToast';
import { onForeground } from '@/native/foreground';

import { useEnrolment } from './useEnrolment';

/** A little longer than "Desfazer" stands there. */
const SECOND_THOUGHTS = 5500;

/**
 * Takes members out of a class, but not before it can no longer be undone: then the next one moves up, here or by the
 * link, and is told. `leaving` has those who are on their way out.
 */
export function useRemoval(groupId: string) {
  const { remove } = useEnrolment(groupId);
  const { nameOf } = useAgenda();
  const { show } = useToast();
  const [leaving, setLeaving] = useState<readonly string[]>([]);
  const timers = useRef(new Map<string, ReturnType<typeof setTimeout>>());

  const forget = (clientId: string) => {
    clearTimeout(timers.current.get(clientId));
    timers.current.delete(clientId);
    setLeaving([...timers.current.keys()]);
  };
  const finish = (clientId: string) => {
    forget(clientId);
    remove(clientId);
  };
  const finishAll = useEffectEvent(() => [...timers.current.keys()].forEach(finish));
  // Whoever leaves the screen or the app has made up their mind.
  useEffect(() => {
    const stop = onForeground((active) => !active && finishAll());
    return () => {
      stop();
      finishAll();
    };
  }, []);

  return {
    leaving,
    removeSoon(clientId: string) {
      timers.current.set(
        clientId,
        setTimeout(() => finish(clientId), SECOND_THOUGHTS),
      );
      setLeaving([...timers.current.keys()]);
      const name = nameOf(clientId);
      show(`${name} saiu da turma.`, { undo: () => forget(clientId) });
    },
  };
}
