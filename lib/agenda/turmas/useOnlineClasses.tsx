import { APP_URL } from '@/lib/perfil/publicLinks';
import { useToast } from '@/lib/toast/useToast';

import { useAddress } from '../useAddress';

import { classesUrl } from './bookings';
import type { ClassGroup } from './records';
import { classGroups } from './stores';

/** Opens classes for bookings by the link, and closes them. Only the first time needs the network: it makes the link. */
export function useOnlineClasses() {
  const { update } = classGroups.use();
  const { show } = useToast();
  const { slug, address } = useAddress();

  const setOnline = async ({ id }: ClassGroup, online: boolean) => {
    if (online && !(await address())) return;
    update(id, { online });
    show(online ? 'Agenda online ativada. Compartilhe o link.' : 'Agenda online desativada.');
  };
  return { link: slug ? classesUrl(APP_URL, slug) : '', setOnline };
}
