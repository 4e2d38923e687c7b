/*
 * Edits the terms of the referral program: whether it runs, the friend's discount and the coupon
 * for whoever sent them. The amounts live in one form, while the on/off state is read from the
 * profile. The switch and the Salvar button share one save function, so either of them submits the
 * whole form and they differ only in the flag they pass.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Button, Choices, Field, ListItem, Panel, SwitchRow, T } from '@/components/ui';
import { readReferral, referralForm, referralOf } from '@/lib/clientes/indicacao/referralForm';
import { useForm } from '@/lib/form/useForm';
import { maskAmount } from '@/lib/format/money';
import { digits } from '@/lib/format/search';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/**
 * Each pair is the stored value and its label. Without as const the values would widen to plain
 * strings and no longer tell 'percent' from 'value' in the types.
 */
const KINDS = [
  ['percent', '%'],
  ['value', 'R$'],
] as const;

/** What a friend saves on the first visit, and what the client who sent them gets for it. */
export function ProgramPanels() {
  const router = useRouter();
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { sp } = useTheme();
  const { referral, booking } = profile;
  // Taken from the profile and not from the form, so the switch shows what is stored and not what
  // was just pressed.
  const { enabled } = referralOf(referral);
  const { form, choice, field, submit } = useForm(referralForm(referral), readReferral);

  // Flipping the switch also stores amounts typed but not yet saved. The flag is spread last, so
  // it wins over one that typed might carry. When submit gives back something falsy, no message is
  // shown.
  const save = async (on: boolean) => {
    const isSaved = await submit((typed) => update({ referral: { ...typed, enabled: on } }));
    if (isSaved) show(on ? 'Programa de indicação salvo.' : 'Indicação desativada.');
  };
  // The row leading to the online agenda stays until booking is both enabled and has a slug.
  // Salvar passes on the current flag, so saving new amounts neither starts nor stops the program.
  return (
    <>
      <Panel title="Programa">
        <SwitchRow
          title="Ativar indicação"
          accessibilityLabel="Ativar programa de indicação"
          value={enabled}
          onChange={(on) => void save(on)}
        />
        <T size={14} tone="muted">
          Cada cliente ganha um link próprio da sua agenda online (no perfil dele, “Enviar link de
          indicação”). Quem agenda pela primeira vez por esse link ganha o desconto do amigo; quando faz o
          primeiro atendimento, quem indicou ganha um cupom.
        </T>
        {!(booking?.enabled && booking.slug) && (
          <ListItem
            title="Agenda online desligada"
            subtitle="O link de indicação usa a agenda online. Toque para ativar."
            wrap
            onPress={() => router.push('/ajustes/agenda-online')}
          />
        )}
      </Panel>
      <Panel title="Desconto para o amigo (1º agendamento)">
        <Choices {...choice('friendKind')} options={KINDS} />
        <View style={{ height: sp(14) }} />
        <Field
          {...field('friendAmount', maskAmount)}
          label={`Desconto (${form.friendKind === 'percent' ? '%' : 'R$'})`}
          hint="0 = sem desconto para o amigo"
          keyboardType="decimal-pad"
        />
      </Panel>
      <Panel title="Prêmio para quem indicou">
        <Choices {...choice('rewardKind')} options={KINDS} />
        <View style={{ height: sp(14) }} />
        <Field
          {...field('rewardAmount', maskAmount)}
          label={`Cupom (${form.rewardKind === 'percent' ? '%' : 'R$'})`}
          hint="Cupom criado sozinho em Fidelidade e cupons"
          keyboardType="decimal-pad"
        />
        <Field {...field('rewardDays', digits)} label="Validade do cupom (dias)" keyboardType="number-pad" />
        <Button icon="checkmark" label="Salvar" onPress={() => void save(enabled)} />
      </Panel>
    </>
  );
}
