/*
 * Edits the Pix settings in the profile and previews their code. Typed text goes through
 * `readPixForm`, and its result feeds both the preview and the save, so they agree on the
 * settings. Saving and removing write to the profile, and a removal can be undone from its toast.
 */
import { Button, DeleteButton, Field, Panel, T } from '@/components/ui';
import { buildPix } from '@/lib/cobrancas/pixCode';
import { readPixForm } from '@/lib/cobrancas/pixForm';
import { useForm } from '@/lib/form/useForm';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { PixKeyField } from './PixKeyField';
import { PixQr } from './PixQr';

/** Where the professional receives; the code shows at once how it will look. */
export function PixForm() {
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { sp } = useTheme();
  // Without stored settings the form starts as a CPF with the name from the profile.
  const stored = profile.pix ?? { keyType: 'cpf', key: '', name: profile.name, city: '' };
  // `settings` is missing while the form cannot be read, and the preview with it.
  const { form, value: settings, field, reset, submit } = useForm(stored, readPixForm);

  const save = async () => {
    // A form that is not accepted ends here, without the message of success.
    if (!(await submit((pix) => update({ pix })))) return;
    show('Pix salvo. O QR aparece nas cobranças.', { tone: 'success' });
  };
  const remove = () => {
    update({ pix: null });
    // Type, name and city stay in the form, so that a new key can be entered without typing them
    // again.
    reset({ ...form, key: '' });
    show('Pix removido.', {
      undo: () => {
        // Here `profile` is still the one from the press, with the old settings. They return only
        // if no others are there by now, so a key saved since the removal is kept.
        update(({ pix }) => ({ pix: pix ?? profile.pix }));
        reset();
      },
    });
  };

  // Changing the type resets the form with the same key text, which is then read by the rules of
  // the new type.
  return (
    <>
      <Panel title="Sua chave Pix">
        <PixKeyField
          {...field('key')}
          keyType={form.keyType}
          onChangeType={(keyType) => reset({ ...form, keyType })}
        />
        <Field
          {...field('name')}
          label="Nome do recebedor"
          placeholder="Como aparece no banco"
          hint="Até 25 letras, sem acentos no código."
          maxLength={40}
          autoCapitalize="words"
        />
        <Field
          {...field('city')}
          label="Cidade"
          placeholder="Ex.: Salvador"
          maxLength={30}
          autoCapitalize="words"
        />
        <Button icon="checkmark" label="Salvar Pix" onPress={() => void save()} />
        {profile.pix && <DeleteButton label="Remover Pix" onPress={remove} style={{ marginTop: sp(8) }} />}
      </Panel>
      {settings && (
        <Panel title="Prévia (sem valor)">
          <PixQr code={buildPix(settings)} size={180} recipient={settings.name} manualNote={false} />
          <T size={13} tone="muted" style={{ marginTop: sp(12) }}>
            Nas cobranças o QR já vem com o valor e um identificador do atendimento.
          </T>
        </Panel>
      )}
    </>
  );
}
