/*
 * Shows a field for each message template and writes every change straight to the profile, with no
 * save button and no draft. Typing and restoring the default both go through `write`, so the
 * profile is the one place where the texts live.
 */
import { View } from 'react-native';

import { Button, Field, T } from '@/components/ui';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { TemplateKey } from '@/lib/perfil/records';
import { DEFAULT_TEMPLATES, PLACEHOLDERS, TEMPLATE_INFO } from '@/lib/perfil/templates';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * Object.keys returns plain strings, hence the cast. The fields follow the order of TEMPLATE_INFO.
 */
const ALL = Object.keys(TEMPLATE_INFO) as TemplateKey[];

/** The message texts, kept with every letter typed. */
export function TemplatesEditor({ keys = ALL }: { keys?: TemplateKey[] }) {
  const { profile, update } = useProfile();
  const { sp } = useTheme();
  // Starts from the templates held at that moment and replaces one key, so the others are kept.
  // The text is stored as typed, even when empty.
  const write = (key: TemplateKey, text: string) =>
    update(({ templates }) => ({ templates: { ...templates, [key]: text } }));

  return (
    <>
      <T size={13} tone="muted" style={{ marginBottom: sp(16) }}>
        Use: {PLACEHOLDERS}
      </T>
      {keys.map((key) => (
        <View key={key} style={{ marginBottom: sp(6) }}>
          <Field
            {...TEMPLATE_INFO[key]}
            multiline
            value={profile.templates[key]}
            onChangeText={(text) => write(key, text)}
          />
          {profile.templates[key] !== DEFAULT_TEMPLATES[key] && (
            <Button
              small
              variant="secondary"
              icon="refresh-outline"
              label="Restaurar texto padrão"
              accessibilityLabel={`Restaurar texto padrão: ${TEMPLATE_INFO[key].label}`}
              onPress={() => write(key, DEFAULT_TEMPLATES[key])}
              style={{ alignSelf: 'flex-start', marginBottom: sp(14) }}
            />
          )}
        </View>
      ))}
    </>
  );
}
