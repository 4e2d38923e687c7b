/*
 * Builds the menu from the preferences, the profession and whether the user is an admin. The
 * groups shown openly come first, then the folded rest, the extra entries, the fixed ones on
 * privacy and safety, and the way to sign out.
 */
import { Person } from '@/components/conta/Person';
import { MenuRows } from '@/components/home/mais/MenuRows';
import { MenuSections } from '@/components/home/mais/MenuSections';
import { RestOfMenu } from '@/components/home/mais/RestOfMenu';
import { Button, Panel, Screen, T } from '@/components/ui';
import { useIsAdmin } from '@/lib/admin/useIsAdmin';
import { useAuth } from '@/lib/conta/AuthProvider';
import { menuOf } from '@/lib/home/menu';
import { extraEntries, SAFETY_ENTRIES } from '@/lib/home/menuExtras';
import { menuHighlights } from '@/lib/perfil/kits/menu';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { build } from '@/native/build';

export default function Mais() {
  const { prefs } = useTheme();
  const { profile } = useProfile();
  const { signOut } = useAuth();
  const isAdmin = useIsAdmin();
  // Whatever menuOf returns besides shown goes on to RestOfMenu as its props, so a key added there
  // reaches that component without a change here. The profession only supplies the highlights;
  // which groups are open is settled in menuOf.
  const { shown, ...folded } = menuOf(prefs, menuHighlights(profile.profession));

  return (
    <Screen title="Mais" bottomPad={32}>
      <Person line={profile.profession} />
      <MenuSections groups={shown} />
      <RestOfMenu {...folded} />
      <Panel>
        <MenuRows entries={extraEntries(prefs, isAdmin)} />
      </Panel>
      <Panel title="Privacidade e segurança">
        <MenuRows entries={SAFETY_ENTRIES} />
      </Panel>
      <Button label="Sair" icon="log-out-outline" variant="secondary" onPress={() => void signOut()} />
      <T size={13} tone="muted" style={{ marginTop: 20, textAlign: 'center' }}>
        Velmora {build.version}
      </T>
    </Screen>
  );
}
