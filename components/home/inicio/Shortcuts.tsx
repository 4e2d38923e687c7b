/*
 * Draws a sideways row of quick actions chosen by the profession in the profile. homeShortcuts
 * supplies icon, label, id and route; the parent supplies the badges by id. A press goes either to
 * a shared action or to the shortcut's route.
 */
import { useRouter } from 'expo-router';
import { ScrollView } from 'react-native';

import { useActions } from '@/components/agenda/ActionsProvider';
import { QuickAction } from '@/components/ui';
import type { Day } from '@/lib/format/dates';
import { useDay } from '@/lib/home/useDay';
import { homeShortcuts } from '@/lib/perfil/kits/menu';
import type { HomeShortcut, ShortcutId } from '@/lib/perfil/kits/shortcuts';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  today: Day;
  /** How many charges are open, and how many clients are due back. */
  badges: Partial<Record<ShortcutId, number>>;
};

/** What the trade does most, one tap away. */
export function Shortcuts({ today, badges }: Props) {
  const { push } = useRouter();
  const { sp } = useTheme();
  const { newAppointment, newClient, remind } = useActions();
  const { next } = useDay(today);
  const { profession } = useProfile().profile;

  // Three ids run an action in place of their route. A reminder needs a next visit today; without
  // one, lembrar falls through to its href like the remaining shortcuts.
  const open = ({ id, href }: HomeShortcut) => {
    if (id === 'agendar') newAppointment();
    else if (id === 'novoCliente') newClient();
    else if (id === 'lembrar' && next) remind(next);
    else push(href);
  };
  // The negative side margin cancels the padding of the content, so the first icon still lines up
  // with the rest of the screen.
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={{ flexGrow: 0, marginHorizontal: -8, marginBottom: sp(14) }}
      // Room for the badges and for the ring of the keyboard's focus.
      contentContainerStyle={{ gap: 4, padding: 8 }}
    >
      {homeShortcuts(profession).map((shortcut) => (
        <QuickAction
          key={shortcut.id}
          icon={shortcut.icon}
          label={shortcut.label}
          badge={badges[shortcut.id]}
          onPress={() => open(shortcut)}
        />
      ))}
    </ScrollView>
  );
}
