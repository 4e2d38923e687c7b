/*
 * Draws the fields of a new membership on top of a form state that its parent owns, so it keeps no
 * values itself. The existing members serve two ends: their plans become chips that fill the form
 * with one touch, and they feed the hint below the billing day. Saving and cancelling are left to
 * the parent.
 */
import { ClientPicker } from '@/components/clientes/ClientPicker';
import { Chip, ChoiceField, Field, Panel, Row, SaveButtons } from '@/components/ui';
import { dueHint, knownPlans, type ClubForm } from '@/lib/cobrancas/clube/clubForm';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import type { FormState } from '@/lib/form/useForm';
import { maskAmount } from '@/lib/format/money';
import { digits } from '@/lib/format/search';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * Zero stands for a plan without a limit and is labelled so.
 */
const SESSIONS = [0, 1, 2, 4];

type Props = {
  /**
   * Gives each input its value and handlers through choice and field, while type writes several
   * fields at once.
   */
  state: FormState<ClubForm, unknown>;
  members: readonly ClubMember[];
  onSave: () => Promise<void>;
  onCancel: () => void;
};

export function MemberForm({ state, members, onSave, onCancel }: Props) {
  const { form, errors, choice, type, field, input } = state;
  const { services } = useProfile().profile;
  const { sp } = useTheme();
  const money = useMoney();
  const today = useToday();
  // A plan carries its price as typed text, so "99,90" becomes "99.90" and then the number 99.9
  // for the chip label. Pressing the chip passes the whole plan to type. Only the name decides
  // which chip looks selected, so it stays selected when the price is edited afterwards.
  const plans = knownPlans(members);
  // The services placeholder names the first two services of the profile; with none the joined
  // text is empty and the fixed example takes its place. The billing day goes up to 28 because
  // every month has that day.
  return (
    <Panel title="Novo assinante">
      <ClientPicker adds {...choice('clientId')} ref={input('clientId')} error={errors.clientId} />
      <Field
        {...field('planName')}
        label="Nome do plano"
        placeholder="Ex.: Clube Barba Ilimitada"
        maxLength={80}
      />
      {plans.length > 0 && (
        <Row style={{ marginBottom: sp(14) }}>
          {plans.map((plan) => (
            <Chip
              key={plan.planName}
              label={`${plan.planName} · ${money(Number(plan.price.replace(',', '.')))}`}
              selected={plan.planName === form.planName}
              onPress={() => type(plan)}
            />
          ))}
        </Row>
      )}
      <Field {...field('price', maskAmount)} label="Mensalidade (R$)" keyboardType="decimal-pad" />
      <ChoiceField
        {...choice('sessions')}
        label="Atendimentos por mês"
        options={SESSIONS.map((count) => [count, count === 0 ? 'Sem limite' : `${count} por mês`])}
      />
      <Field
        {...field('services')}
        label="Serviços inclusos (opcional)"
        placeholder={
          services
            .slice(0, 2)
            .map(({ name }) => name)
            .join(', ') || 'Ex.: Corte e barba'
        }
        maxLength={200}
      />
      <Field
        {...field('billDay', digits)}
        label="Dia de cobrança (1 a 28)"
        hint={dueHint(members, form, today)}
        keyboardType="number-pad"
        maxLength={2}
      />
      <SaveButtons label="Adicionar ao clube" onSave={onSave} onCancel={onCancel} />
    </Panel>
  );
}
