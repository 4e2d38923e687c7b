import { useState } from 'react';

import { Button, Field, Panel, T } from '@/components/ui';
import { buildPix } from '@/lib/cobrancas/pixCode';
import { readPixForm } from '@/lib/cobrancas/pixForm';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { PixSettings } from '@/lib/perfil/records';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { PixKeyField } from './PixKeyField';
import { PixQr } from './PixQr';

/** Where the professional receives; the code shows at once how it will look. */
export function PixForm() {
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { sp } = useTheme();
  // Only what was typed: the rest may still arrive from another phone.
  const [typed, setTyped] = useState<Partial<PixSettings>>({});
  const [checked, setChecked] = useState(false);
  const stored = profile.pix ?? { keyType: 'cpf', key: '', name: profile.name, city: '' };
  const form: PixSettings = { ...stored, ...typed };
  const { settings, errors } = readPixForm(form);
  const shown = checked ? errors : {};
  const type = (change: Partial<PixSettings>) => setTyped({ ...typed, ...change });

  const save = () => {
    setChecked(!settings);
    if (!settings) return;
    update({ pix: settings });
    setTyped({});
    show('Pix salvo. O QR aparece nas cobranças.', { tone: 'success' });
  };
  const remove = () => {
    update({ pix: null });
    setTyped({ ...form, key: '' });
    show('Pix removido.');
  };

  return (
    <>
      <Panel title="Sua chave Pix">
        <PixKeyField
          keyType={form.keyType}
          value={form.key}
          error={shown.key}
          onChangeType={(keyType) => {
            type({ keyType });
            setChecked(false);
          }}
          onChangeText={(key) => type({ key })}
        />
        <Field
          label="Nome do recebedor"
          placeholder="Como aparece no banco"
          hint="Até 25 letras, sem acentos no código."
          maxLength={40}
          autoCapitalize="words"
          value={form.name}
          error={shown.name}
          onChangeText={(name) => type({ name })}
        />
        <Field
          label="Cidade"
          placeholder="Ex.: Salvador"
          maxLength={30}
          autoCapitalize="words"
          value={form.city}
          error={shown.city}
          onChangeText={(city) => type({ city })}
        />
        <Button icon="checkmark" label="Salvar Pix" onPress={save} />
        {profile.pix && (
          <Button variant="ghost" label="Remover Pix" onPress={remove} style={{ marginTop: sp(8) }} />
        )}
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
