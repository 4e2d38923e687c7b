import { useRouter, type Href } from 'expo-router';

import { screenOfNotice } from '@/lib/agenda/avisos/noticeTable';
import { isHeld } from '@/lib/home/held';
import { onNoticeTap } from '@/native/notifications';

import { useOnceInside } from './useOnceInside';

/** Opens what a notice tells of when the person taps it, also when the tap has opened the app. */
export function NoticeTaps() {
  const { push } = useRouter();
  useOnceInside(() =>
    onNoticeTap((data) => {
      const screen = isHeld() ? null : screenOfNotice(data);
      if (screen) push(screen as Href);
    }),
  );
  return null;
}
