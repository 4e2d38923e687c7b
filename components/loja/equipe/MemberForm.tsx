/*
 * Edits one team member or creates a new one, holding the typed text in useRecordForm until it is
 * submitted. On submit, readMemberForm's reading of that text is merged over the existing record,
 * the payouts are worked out separately, and the result goes to the team store. After that come
 * the toast and onClose, which lets the parent take the form away.
 */
import { Chip, ErrorText, Field, FieldRow, Panel, Row, SaveButtons, T } from '@/components/ui';
import { useRecordForm } from '@/lib/form/useRecordForm';
import { today } from '@/lib/format/dates';
import { monthOf } from '@/lib/format/months';
import { formatPhone } from '@/lib/format/phone';
import { formOf, readMemberForm } from '@/lib/loja/equipe/memberForm';
import { payoutsKept } from '@/lib/loja/equipe/rates';
import type { TeamMember } from '@/lib/loja/records';
import { team } from '@/lib/loja/stores';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** The form of one person of the team; without `member`, of a new one. */
export function MemberForm({ member, onClose }: { member?: TeamMember; onClose: () => void }) {
  const { saveMany } = team.use();
  const { show } = useToast();
  const { sp } = useTheme();
  // Names, not ids, tie a percentage to a service: the same string is the key in `servicePct`, the
  // label and the React key of its field.
  const services = useProfile().profile.services.map(({ name }) => name);
  // formOf() without a member yields the blank form, and readMemberForm is called first with the
  // service names to get the reader that the hook uses.
  const state = useRecordForm(member, formOf, formOf(), readMemberForm(services));
  const { id, form, errors, type, field, submit } = state;

  const store = () =>
    submit((typed) => {
      // payoutsKept gets the old record, the new values and the current month, so payouts already
      // registered are settled before the rates change. A new member starts with no payouts.
      const payouts = member ? payoutsKept(member, typed, monthOf(today())) : {};
      // The order of the spreads matters: typed values replace the old ones, fields the form
      // doesn't know survive from `member`, and `payouts` and `id` win over both.
      saveMany([{ ...member, ...typed, payouts, id }]);
      show('Profissional salvo.');
      onClose();
    });

  return (
    <Panel title={member ? 'Editar profissional' : 'Novo profissional'}>
      <Field {...field('name')} label="Nome" maxLength={80} autoFocus />
      <Field {...field('phone', formatPhone)} label="WhatsApp" keyboardType="phone-pad" />
      <FieldRow>
        <Field
          {...field('pctService', numberIn)}
          label="% sobre serviços"
          placeholder="Ex.: 40"
          keyboardType="decimal-pad"
        />
        <Field
          {...field('pctProduct', numberIn)}
          label="% sobre vendas"
          placeholder="Ex.: 10"
          keyboardType="decimal-pad"
        />
      </FieldRow>
      {services.length > 0 && (
        <T size={14} tone="muted" style={{ marginBottom: sp(10) }}>
          % por serviço (opcional)
        </T>
      )}
      {services.map((service) => (
        <Field
          key={service}
          label={`% em ${service}`}
          placeholder={`Padrão: ${form.pctService || '0'}%`}
          keyboardType="decimal-pad"
          value={form.servicePct[service] ?? ''}
          onChangeText={(pct) =>
            type(({ servicePct }) => ({ servicePct: { ...servicePct, [service]: pct } }))
          }
        />
      ))}
      <ErrorText text={errors.servicePct ?? ''} />
      <Row>
        {member && (
          <Chip
            label={form.active ? 'Ativo' : 'Inativo'}
            selected={form.active}
            onPress={() => type({ active: !form.active })}
          />
        )}
        <Chip
          label="Atende pela agenda online"
          selected={form.online}
          onPress={() => type({ online: !form.online })}
        />
      </Row>
      <T size={13} tone="muted" style={{ marginVertical: sp(10) }}>
        Com isso, o cliente escolhe com quem quer agendar no seu link. Só o nome aparece.
      </T>
      <SaveButtons onSave={store} onCancel={onClose} />
    </Panel>
  );
}

/** The labels say what it is: whoever types the sign too means the same. */
const numberIn = (typed: string): string => typed.replace(/[^\d,.]/g, '');
