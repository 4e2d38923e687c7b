/*
 * Edits the visit card: whether it is on, how many paid visits it takes and what it gives. The
 * switch shows the state in the profile, while the two fields are typed into a form and reach the
 * profile on submit. Switch and button both go through `save`.
 */
import { Button, Field, Panel, SwitchRow, T } from '@/components/ui';
import { cardForm, loyaltyOf, readCard } from '@/lib/clientes/loyaltyForm';
import { useForm } from '@/lib/form/useForm';
import { digits } from '@/lib/format/search';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** The card that gives a reward after so many visits. */
export function CardSettings() {
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { sp } = useTheme();
  const { enabled } = loyaltyOf(profile.loyalty);
  const { field, submit } = useForm(cardForm(profile.loyalty), readCard);

  // The switch passes its new value, the button the present one. Since the switch submits the
  // fields too, it stays as it was when they are refused.
  const save = async (on: boolean) => {
    // The order of the spreads matters: the stored settings come first, so that the points
    // settings in the same object survive, then the card's fields, and `enabled` last.
    const isSaved = await submit((card) =>
      update(({ loyalty }) => ({ loyalty: { ...loyalty, ...card, enabled: on } })),
    );
    if (isSaved) show(on ? 'Programa de fidelidade salvo.' : 'Fidelidade desativada.');
  };
  return (
    <Panel title="Cartão fidelidade">
      <SwitchRow
        title="Ativar programa"
        accessibilityLabel="Ativar programa de fidelidade"
        value={enabled}
        onChange={(on) => void save(on)}
      />
      <Field
        {...field('everyN', digits)}
        label="A cada quantos atendimentos pagos"
        keyboardType="number-pad"
      />
      <Field {...field('reward')} label="Recompensa" maxLength={60} />
      <Button label="Salvar" onPress={() => void save(enabled)} />
      <T size={13} tone="muted" style={{ marginTop: sp(12) }}>
        Conta atendimentos realizados e pagos (sessões de pacote não contam). Veja e resgate no perfil do
        cliente.
      </T>
    </Panel>
  );
}
