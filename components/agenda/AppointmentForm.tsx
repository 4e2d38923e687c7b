/*
 * Books a new visit, or a series, and changes an existing one. The outer component waits for the
 * records and the team behind a skeleton, then mounts the form, whose state lives in
 * `useVisitForm` and is handed to the sections. Saving runs in a fixed order: collect the typed
 * values, work out what `useIncluded` makes of them, store, leave the screen, and then settle what
 * was included.
 */
import { View } from 'react-native';

import { Choices, Field, SaveBar, Screen, Section, SkeletonList, T } from '@/components/ui';
import { REPEATS, visitCount } from '@/lib/agenda/atendimento/repeats';
import { withStatus } from '@/lib/agenda/atendimento/visitForm';
import { useNoticesOff } from '@/lib/agenda/avisos/permission';
import { NOTICES_BEFORE, NOTICES_COME, ON_PHONE } from '@/lib/agenda/noticeHours';
import { STATUS_LABEL, STATUSES, type Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { useMoney } from '@/lib/format/useMoney';
import { team } from '@/lib/loja/stores';

import { ClientSection } from './form/ClientSection';
import { useConflictLine } from './form/Conflicts';
import { ServiceSection } from './form/ServiceSection';
import { useVisitForm, type Prefill } from './form/useVisitForm';
import { WhenSection } from './form/WhenSection';
import { NoticesOff } from './lembretes/NoticesOff';
import { LEAVING } from './useAfterBooking';
import { useIncluded } from './useIncluded';
import { usePaymentOptions } from './usePaymentOptions';

/**
 * An `id` in `prefill` makes this an edit; without one a new visit is booked.
 */
type Props = {
  prefill: Prefill;
  onClose: () => void;
  /** Gets the visit, of a series the first one, and leaves the screen. */
  onSaved: (visit: Appointment) => void;
};

/**
 * Fills in the two times that a visit not yet saved lacks; in an edit, those of the existing visit
 * are used instead.
 */
const UNSAVED = { createdAt: 0, updatedAt: 0 };

/** The screen on which a visit is booked or changed. */
export function AppointmentForm(props: Props) {
  const { ready } = useData();
  const { ready: teamReady } = team.use();
  // Called before the early return, as hooks must run on each render in the same order. The
  // skeleton and the form also share the header this way.
  const header = useHeader(props.prefill);
  // Opened before its visit was read, an edit would save a second one.
  if (ready && teamReady) return <Loaded {...props} header={header} />;
  return (
    <Screen {...header}>
      <SkeletonList n={5} />
    </Screen>
  );
}

/**
 * A hook because it asks whether notices are off. In that case the subtitle, which says that
 * notices come, is left out.
 */
const useHeader = ({ id }: Prefill) => ({
  title: id ? 'Editar agendamento' : 'Novo agendamento',
  subtitle: useNoticesOff() ? undefined : NOTICES_COME,
  back: true,
});

function Loaded({ prefill, header, onClose, onSaved }: Props & { header: ReturnType<typeof useHeader> }) {
  const visit = useVisitForm(prefill);
  const { form, choice, type, field, edited, value: price } = visit;
  const money = useMoney();
  const payments = usePaymentOptions();
  const included = useIncluded();
  // The second argument tells whether more than one day is being booked.
  const conflict = useConflictLine(visit.conflicts, visit.days.length > 1);
  const save = () =>
    visit.submit(async (typed) => {
      // Later spreads win: first the visit as it was, then what was typed, and last the id the
      // form holds.
      const meant = included.meant({ ...(edited ?? UNSAVED), ...typed, id: visit.id }, edited);
      // `meant` goes over the typed values. When there is none, the spread adds nothing and the
      // visit is stored as typed.
      const saved = await visit.store({ ...typed, ...meant });
      onSaved(saved);
      // The form has to be gone before its sheet comes up.
      if (meant) setTimeout(() => void included.settle(saved, meant), LEAVING);
    });
  // Only a new series shows its length: for four visits the button reads "Salvar 4x", for a single
  // one or an edit just "Salvar".
  const count = edited || form.repeat === 'nao' ? '' : ` ${visitCount(form.count)}x`;

  // An edit offers the status where a new visit offers the repeat. A status goes through
  // `withStatus`, together with the visit as it was, instead of being typed in directly like the
  // member.
  return (
    <Screen
      {...header}
      bottomPad={24}
      fab={<SaveBar label={`Salvar${count}`} warning={conflict} onSave={save} onCancel={onClose} />}
    >
      <ClientSection {...visit} />
      <ServiceSection form={form} onChange={type} />
      <View style={{ flexDirection: 'row', gap: 10 }}>
        <View style={{ flex: 3 }}>
          <Field {...field('service')} label="Serviço" />
        </View>
        <View style={{ flex: 2 }}>
          <Field
            {...field('value')}
            label="Valor (R$)"
            hint={price?.coupon ? `Com o cupom ${price.coupon}: −${money(price.discount ?? 0)}` : undefined}
            placeholder="0,00"
            keyboardType="decimal-pad"
          />
        </View>
      </View>
      <WhenSection {...visit} />
      <MemberSection memberId={form.memberId} onChange={(memberId) => type({ memberId })} />
      {edited ? (
        <Section title="Status">
          <Choices
            options={STATUSES.map((status) => [status, STATUS_LABEL[status]])}
            value={form.status}
            onChange={(status) => type(withStatus(form, status, edited))}
          />
        </Section>
      ) : (
        <Section title="Repetir">
          <Choices {...choice('repeat')} options={REPEATS} />
        </Section>
      )}
      {form.repeat !== 'nao' && (
        <Field {...field('count')} label="Quantas vezes no total (máx. 12)" keyboardType="number-pad" />
      )}
      <Section title="Pagamento">
        <Choices {...choice('payment')} options={payments} />
      </Section>
      <NoticesOff>
        <T size={13} tone="muted">
          {`Você recebe um aviso ${ON_PHONE} ${NOTICES_BEFORE}; o lembrete no WhatsApp do cliente sai com 1 toque.`}
        </T>
      </NoticesOff>
    </Screen>
  );
}

function MemberSection({
  memberId,
  onChange,
}: {
  /**
   * `null` means the owner, shown as "Eu".
   */
  memberId: string | null;
  onChange: (memberId: string | null) => void;
}) {
  const { items } = team.use();
  // Someone no longer active stays on offer while this visit is theirs; otherwise no chip would be
  // selected. With Bia active and Caio not, a visit of Caio's offers both, one of Bia's only her,
  // each beside "Eu".
  const offered = items.filter(({ id, active }) => active || id === memberId);
  // With nobody else to pick, "Eu" would be the sole choice, so the section is left out.
  if (offered.length === 0) return null;
  return (
    <Section title="Profissional">
      <Choices
        options={[[null, 'Eu'], ...offered.map(({ id, name }) => [id, name] as const)]}
        value={memberId}
        onChange={onChange}
      />
    </Section>
  );
}
