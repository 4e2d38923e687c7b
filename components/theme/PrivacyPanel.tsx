/*
 * Shows a single row that turns the hiding of money values on and off in the theme prefs. Icon,
 * colours and the word at the right all follow the saved value.
 */
import { ListItem, Panel } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function PrivacyPanel() {
  const { c, prefs, setPrefs } = useTheme();
  // A press saves the opposite of this value, read at the last render.
  const hidden = prefs.hideValues;
  return (
    <Panel title="Privacidade">
      <ListItem
        wrap
        chevron={false}
        icon={hidden ? 'eye-off-outline' : 'eye-outline'}
        iconColor={hidden ? c.accentInk : c.muted}
        iconBg={hidden ? c.accentSoft : c.surface2}
        title="Ocultar valores"
        subtitle="Esconde os valores em R$ (também pelo olho da tela inicial)"
        right={hidden ? 'Ligado' : 'Desligado'}
        rightTone={hidden ? 'accent' : 'muted'}
        onPress={() => setPrefs({ hideValues: !hidden })}
      />
    </Panel>
  );
}
