import { NOTICES_BEFORE, NOTICES_COME } from '@/lib/agenda/noticeHours';
import type { Profile } from '@/lib/perfil/records';
import { notificationsSupported } from '@/native/notifications';

export type StepId = 'services' | 'client' | 'visit' | 'online';

interface Step {
  id: StepId;
  title: string;
  hint: string;
  done: boolean;
}

/** What somebody new does first, and what of it is done. */
export function firstSteps(
  { services, booking }: Pick<Profile, 'services' | 'booking'>,
  clients: readonly unknown[],
  appointments: readonly unknown[],
): Step[] {
  return [
    {
      id: 'services',
      title: 'Cadastre seus serviços',
      hint: 'Preço e tempo de velmora padrão',
      done: services.length > 0,
    },
    {
      id: 'client',
      title: 'Cadastre seu primeiro cliente',
      hint: 'Só nome e WhatsApp',
      done: clients.length > 0,
    },
    {
      id: 'visit',
      title: 'Agende um atendimento',
      hint: notificationsSupported ? `Seu celular te avisa ${NOTICES_BEFORE}` : NOTICES_COME,
      done: appointments.length > 0,
    },
    {
      id: 'online',
      title: 'Ative sua agenda online',
      hint: 'Clientes marcam sozinhos por um link',
      done: booking?.enabled ?? false,
    },
  ];
}

export interface SetupProgress {
  doneCount: number;
  total: number;
  /** In percent. */
  pct: number;
  /** Place of the first open step; -1 when all are done. */
  nextIndex: number;
  show: boolean;
}

export function setupProgress(done: readonly boolean[], hideSetup = false): SetupProgress {
  const total = done.length;
  const doneCount = done.filter(Boolean).length;
  return {
    doneCount,
    total,
    pct: total === 0 ? 100 : Math.round((100 * doneCount) / total),
    nextIndex: done.indexOf(false),
    show: !hideSetup && doneCount < total,
  };
}
