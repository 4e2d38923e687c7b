/*
 * Lets the person pick the theme mode and, for the schedule mode, the two times at which dark and
 * light begin. Mode presses go straight to the prefs. Typed times go first to local state, which
 * the fields show, and reach the prefs only when they are valid.
 */
import { useState } from 'react';

import { Field, FieldRow, Panel, T, type IconName } from '@/components/ui';
import { isValidTime, maskTime } from '@/lib/format/dates';
import { DARK_FROM, DARK_TO, type ThemeMode } from '@/lib/theme/prefs';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ChoiceRow } from './ChoiceRow';

/**
 * All but `mode` is spread into `ChoiceRow`, so these keys must keep the names of its props.
 */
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

/**
 * `as const` keeps each key a literal type, which lets it index `typed` and name the pref to save.
 */
const HOURS = [
  { key: 'darkFrom', label: 'Escuro a partir de', usual: DARK_FROM },
  { key: 'darkTo', label: 'Claro a partir de', usual: DARK_TO },
] as const;

/** Light, dark, or by the hour. */
export function ModePanel() {
  const { prefs, setPrefs, isDark, sp } = useTheme();
  // Kept here, so that a half-typed time is still there after a look at another mode.
  const [typed, setTyped] = useState({
    darkFrom: prefs.darkFrom ?? DARK_FROM,
    darkTo: prefs.darkTo ?? DARK_TO,
  });

  // Every keystroke is masked and shown, but only a valid time is saved. Typing 183 shows 18:3 and
  // leaves the pref alone; 1830 becomes 18:30 and is stored. An unfinished edit therefore leaves
  // the last good time in force.
  const type = (key: keyof typeof typed, text: string) => {
    const time = maskTime(text);
    setTyped({ ...typed, [key]: time });
    if (isValidTime(time)) setPrefs({ [key]: time });
  };

  // The time fields exist only in schedule mode; the line below them tells from `isDark` which
  // theme is on at the moment.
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
          <FieldRow style={{ marginTop: sp(8) }}>
            {HOURS.map(({ key, label, usual }) => (
              <Field
                key={key}
                label={label}
                placeholder={usual}
                keyboardType="number-pad"
                value={typed[key]}
                onChangeText={(text) => type(key, text)}
              />
            ))}
          </FieldRow>
          <T size={13} tone="muted">
            {`Agora: tema ${isDark ? 'escuro' : 'claro'}. Muda sozinho no horário.`}
          </T>
        </>
      )}
    </Panel>
  );
}
