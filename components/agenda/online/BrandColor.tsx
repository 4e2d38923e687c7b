/*
 * Offers preset swatches and a free text field for one value, the brand colour in the profile.
 * Both go through the same handler, which keeps the raw text in local state and writes to the
 * profile only when the text passes the hex check. So the field can hold a half-typed code while
 * the profile, which decides the marked swatch and whether the reset button shows, keeps the last
 * good colour.
 */
import { router } from 'expo-router';
import { useState } from 'react';

import { Swatch } from '@/components/perfil/Swatch';
import { Button, Field, Panel, Row, T } from '@/components/ui';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { BRAND_PRESETS, isHex } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The colour of the public pages, kept as soon as it is chosen. */
export function BrandColor() {
  const { profile, update } = useProfile();
  const { sp } = useTheme();
  // The profile only gives the starting text, so a later change of the colour doesn't reach the
  // field unless it is set here too.
  const [code, setCode] = useState(profile.brandColor ?? '');
  const type = (text: string) => {
    setCode(text);
    if (isHex(text)) update({ brandColor: text });
  };
  const reset = () => {
    setCode('');
    // No colour is null in the profile but empty text in the field, so a reset has to clear both.
    update({ brandColor: null });
  };
  return (
    <Panel title="Cor da marca">
      <T size={14} tone="muted">
        Os botões e destaques das páginas que o cliente vê (agendar, fila e check-in) usam esta cor.
      </T>
      <Row style={{ marginVertical: sp(12) }}>
        {BRAND_PRESETS.map((color) => (
          <Swatch
            key={color}
            color={color}
            selected={color === profile.brandColor}
            onPress={() => type(color)}
          />
        ))}
      </Row>
      <Field
        label="Outra cor (código, ex.: #10B981)"
        placeholder="#10B981"
        autoCapitalize="characters"
        autoCorrect={false}
        value={code}
        onChangeText={type}
      />
      <Row>
        {profile.brandColor && <Button small variant="ghost" label="Voltar à cor padrão" onPress={reset} />}
        <Button
          small
          variant="secondary"
          label="Foto de fundo, logo e boas-vindas"
          onPress={() => router.push('/ajustes/personalizar')}
        />
      </Row>
    </Panel>
  );
}
