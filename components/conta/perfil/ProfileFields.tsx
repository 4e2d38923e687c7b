/*
 * Two text fields bound straight to the profile, with no local copy and no save button: a change
 * of text calls update with just the field it concerns. Below them a button applies the kit that
 * useKit gives, and a toast tells the outcome.
 */
import { Button, Field, Panel } from '@/components/ui';
import { useKit } from '@/lib/perfil/kits/useKit';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

/** Name and trade, kept with every letter typed, and the kit that goes with the trade. */
export function ProfileFields() {
  const { profile, update } = useProfile();
  return (
    <Panel title="Perfil">
      <Field
        label="Seu nome"
        placeholder="Como quer ser chamado(a)"
        value={profile.name}
        onChangeText={(name) => update({ name })}
        autoCapitalize="words"
        autoComplete="name"
      />
      <Field
        label="Profissão"
        placeholder="Ex.: Consultor, Confeiteira, Loja, Personal"
        value={profile.profession}
        onChangeText={(profession) => update({ profession })}
      />
      <KitButton />
    </Panel>
  );
}

function KitButton() {
  const { kit, apply } = useKit();
  const { show } = useToast();
  // This return has to stay below both hooks: React needs them called in the same order when the
  // kind changes to or from 'outro'.
  if (kit.kind === 'outro') return null;
  // The number from apply picks the message: 2 reports the kit as applied, 0 as already in use.
  const take = () =>
    show(
      apply({ addServices: true }) > 0
        ? `Kit ${kit.label} aplicado: serviços que faltavam e mensagens no padrão. Nada foi apagado.`
        : `Kit ${kit.label} já está em uso.`,
    );
  return (
    <Button
      small
      variant="secondary"
      label={`Aplicar kit ${kit.label}`}
      accessibilityLabel={`Aplicar kit ${kit.label}: serviços, convite de velmora e agenda`}
      onPress={take}
      style={{ marginBottom: 8 }}
    />
  );
}
