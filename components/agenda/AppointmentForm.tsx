import { View } from 'react-native';

import { Choices, Field, SaveBar, Screen, Section, SkeletonList, T } from '@/components/ui';
import { REPEATS, visitCount } from '@/lib/agenda/repeats';
import type { VisitForm } from '@/lib/agenda/visitForm';
import { STATUS_LABEL, STATUSES, type Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { team } from '@/lib/loja/stores';

import { ClientSection } from './form/ClientSection';
import { ServiceSection } from './form/ServiceSection';
import { useVisitForm, type Prefill } from './form/useVisitForm';
import { WhenSection } from './form/WhenSection';
import { usePaymentOptions } from './usePaymentOptions';

type Props = {
  prefill: Prefill;
  onClose: () => void;
  /** Gets the visit; of a series, the first one. */
  onSaved: (visit: Appointment) => void;
};

/** The screen on which a visit is booked or changed. */
export function AppointmentForm(props: Props) {
  const { ready } = useData();
  const { ready: teamReady } = team.use();
  // Opened before its visit was read, an edit would save a second one.
  if (ready && teamReady) return <Loaded {...props} />;
  return (
    <Screen {...headerOf(props.prefill)}>
      <SkeletonList n={5} />
    </Screen>
  );
}

const headerOf = ({ id }: Prefill) => ({
  title: id ? 'Editar agendamento' : 'Novo agendamento',
  subtitle: 'Você recebe avisos 24h e 2h antes',
  back: true,
});

function Loaded({ prefill, onClose, onSaved }: Props) {
  const { form, setForm, edited, error, saving, save } = useVisitForm(prefill);
  const payments = usePaymentOptions();
  const change = (fields: Partial<VisitForm>) => setForm((now) => ({ ...now, ...fields }));
  const saveAndClose = async () => {
    const visit = await save();
    if (!visit) return;
    onSaved(visit);
    onClose();
  };
  const count = edited || form.repeat === 'nao' ? '' : ` ${visitCount(form.count)}x`;

  return (
    <Screen
      {...headerOf(prefill)}
      bottomPad={24}
      fab={
        <SaveBar
          label={`Salvar${count}`}
          error={error}
          saving={saving}
          onSave={() => void saveAndClose()}
          onCancel={onClose}
        />
      }
    >
      <ClientSection form={form} onChange={setForm} />
      <ServiceSection form={form} onChange={setForm} />
      <View style={{ flexDirection: 'row', gap: 10 }}>
        <View style={{ flex: 3 }}>
          <Field label="Serviço" value={form.service} onChangeText={(service) => change({ service })} />
        </View>
        <View style={{ flex: 2 }}>
          <Field
            label="Valor (R$)"
            placeholder="0,00"
            keyboardType="decimal-pad"
            value={form.value}
            onChangeText={(value) => change({ value })}
          />
        </View>
      </View>
      <WhenSection form={form} editedId={edited?.id} onChange={change} />
      <MemberSection memberId={form.memberId} onChange={(memberId) => change({ memberId })} />
      {edited ? (
        <Section title="Status">
          <Choices
            options={STATUSES.map((status) => [status, STATUS_LABEL[status]])}
            value={form.status}
            onChange={(status) => change({ status })}
          />
        </Section>
      ) : (
        <Section title="Repetir">
          <Choices options={REPEATS} value={form.repeat} onChange={(repeat) => change({ repeat })} />
        </Section>
      )}
      {form.repeat !== 'nao' && (
        <Field
          label="Quantas vezes no total (máx. 12)"
          keyboardType="number-pad"
          value={form.count}
          onChangeText={(count) => change({ count })}
        />
      )}
      <Section title="Pagamento">
        <Choices options={payments} value={form.payment} onChange={(payment) => change({ payment })} />
      </Section>
      <T size={13} tone="muted">
        Você recebe um aviso no celular 24h e 2h antes; o lembrete no WhatsApp do cliente sai com 1 toque.
      </T>
    </Screen>
  );
}

function MemberSection({
  memberId,
  onChange,
}: {
  memberId: string | null;
  onChange: (memberId: string | null) => void;
}) {
  const { items } = team.use();
  const offered = items.filter(({ id, active }) => active || id === memberId);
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
