/*
 * Opens and closes online booking, shows its address and sets whether bookings confirm themselves.
 * The switches show what the profile says and their handlers write to it, so there is no form to
 * save here. Opening goes through the link hook, which is given the working hours.
 */
import { Panel, SwitchRow, T } from '@/components/ui';
import { useBookingUpdate } from '@/lib/agenda/useBookingSettings';
import { usePublicLink } from '@/lib/agenda/usePublicLink';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { bookingLink } from '@/lib/perfil/publicLinks';
import type { WorkingHours } from '@/lib/perfil/records';

import { LinkRow } from '../LinkRow';

import { Offered } from './Offered';

/** The page where clients book: open or closed, and its address. */
export function PublicLink({ hours }: { hours: WorkingHours }) {
  const { profile } = useProfile();
  const change = useBookingUpdate();
  // Opening takes time, so the switch is disabled until it is done. Closing isn't waited for.
  const { opening, open, close } = usePublicLink(hours);
  const { enabled, autoConfirm } = bookingOf(profile);
  // The row with the link depends on this text not being empty, not on the switch above it.
  const link = bookingLink(profile.booking);
  // With no services, Offered draws nothing, and the warning at the bottom tells the owner why
  // clients can't choose.
  return (
    <Panel title="Link público">
      <SwitchRow
        title="Receber agendamentos pelo link"
        subtitle="O cliente vê só os horários livres — nunca nomes ou dados de outros clientes."
        value={enabled}
        disabled={opening}
        onChange={(on) => (on ? void open() : close())}
      />
      <Offered />
      {link !== '' && <LinkRow link={link} message={`Agende seu horário comigo: ${link}`} />}
      <SwitchRow
        title="Confirmar automaticamente"
        subtitle={
          autoConfirm
            ? 'Pedidos entram já confirmados na agenda.'
            : 'Pedidos chegam como “aguardando sua confirmação”.'
        }
        value={autoConfirm}
        onChange={(on) => change({ autoConfirm: on })}
      />
      {profile.services.length === 0 && (
        <T size={14} tone="warn">
          Cadastre seus serviços (com duração) para o cliente poder escolher.
        </T>
      )}
    </Panel>
  );
}
