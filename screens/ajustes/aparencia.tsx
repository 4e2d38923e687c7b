/*
 * Gathers the settings for the look of the app: mode, areas, trade, palette and privacy. Only the
 * palette panel is given anything, the profession from the profile, so it follows a change of
 * trade as soon as the profile updates.
 */
import { AskTrade } from '@/components/perfil/AskTrade';
import { AreasPanel } from '@/components/theme/AreasPanel';
import { ModePanel } from '@/components/theme/ModePanel';
import { PalettePanel } from '@/components/theme/PalettePanel';
import { PrivacyPanel } from '@/components/theme/PrivacyPanel';
import { Screen, T } from '@/components/ui';
import { useProfile } from '@/lib/perfil/ProfileProvider';

export default function Aparencia() {
  const { profile } = useProfile();
  return (
    <Screen title="Aparência" back>
      <ModePanel />
      <AreasPanel />
      <AskTrade />
      <PalettePanel profession={profile.profession} />
      <PrivacyPanel />
      <T size={13} tone="muted">
        As cores seguem alto contraste nos dois temas. Páginas públicas usam a cor da sua marca.
      </T>
    </Screen>
  );
}
