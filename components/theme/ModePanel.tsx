import { useState } from 'react';
import { View } from 'react-native';
import { Field, Panel, T, type IconName } from '@/components/ui';
import { isValidTime, maskTime } from '@/lib/format/dates';
import { DARK_FROM, DARK_TO, type ThemeMode } from '@/lib/theme/prefs';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { ChoiceRow } from './ChoiceRow';

const MODE_OPTIONS: { mode: ThemeMode; title: string; subtitle: string; icon: IconName }[] = [
  { mode: 'system', title: 'Sistema', subtitle: 'Segue o tema do celular', icon: 'phone-portrait-outline' },
  { mode: 'light', title: 'Claro', subtitle: 'Fundo claro, ideal ao sol', icon: 'sunny-outline' },
  { mode: 'dark', title: 'Escuro', subtitle: 'Menos brilho, economiza bateria', icon: 'moon-outline' },
  {
    mode: 'schedule',
    title: 'Automático por horário',
    subtitle: 'Escuro à noite, claro de dia',
    icon: 'time-outline',
  },
];

/** Light, dark, or by the hour. */
export function ModePanel() {
  const { prefs, setPrefs, isDark, sp } = useTheme();
  // Kept here, so that a half-typed time is still there after a look at another mode.
  const [from, setFrom] = useState(prefs.darkFrom ?? DARK_FROM);
  const [to, setTo] = useState(prefs.darkTo ?? DARK_TO);

  const type = (show: (text: string) => void, key: 'darkFrom' | 'darkTo') => (text: string) => {
    const time = maskTime(text);
    show(time);
    if (isValidTime(time)) setPrefs({ [key]: time });
  };

  return (
    <Panel title="Tema">
      {MODE_OPTIONS.map(({ mode, ...option }, index) => (
        <ChoiceRow
          key={mode}
          kind="Tema"
          {...option}
          selected={prefs.mode === mode}
          mark="Ativo"
          last={index === MODE_OPTIONS.length - 1}
          onPress={() => setPrefs({ mode })}
        />
      ))}
      {prefs.mode === 'schedule' && (
        <>
          <View style={{ flexDirection: 'row', alignItems: 'flex-end', gap: 12, marginTop: sp(8) }}>
            <View style={{ flex: 1 }}>
              <Field
                label="Escuro a partir de"
                placeholder={DARK_FROM}
                keyboardType="number-pad"
                value={from}
                onChangeText={type(setFrom, 'darkFrom')}
              />
            </View>
            <View style={{ flex: 1 }}>
              <Field
                label="Claro a partir de"
                placeholder={DARK_TO}
                keyboardType="number-pad"
                value={to}
                onChangeText={type(setTo, 'darkTo')}
              />
            </View>
          </View>
          <T size={13} tone="muted">
            {`Agora: tema ${isDark ? 'escuro' : 'claro'}. Muda sozinho no horário.`}
          </T>
        </>
      )}
    </Panel>
  );
}
