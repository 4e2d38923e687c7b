import { useState } from 'react';

import { InSight, Panel, T } from '@/components/ui';
import { useKit } from '@/lib/perfil/kits/useKit';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { enabledAreas, runsBusiness } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { TradeChoice } from './onboarding/TradeChoice';

/** Who begins with the household alone is asked for a trade when a business comes to it. */
export function AskTrade() {
  const { profession } = useProfile().profile;
  const { prefs } = useTheme();
  const { apply } = useKit();
  const lacksTrade = profession === '' && runsBusiness(enabledAreas(prefs));
  // What was chosen stays in sight, and can be chosen again.
  const [isAsked, ask] = useState(lacksTrade);
  if (lacksTrade && !isAsked) ask(true);
  if (!isAsked) return null;
  return (
    <InSight takesFocus={false}>
      <Panel title="Qual é o seu trabalho?">
        <T size={13} tone="muted" style={{ marginBottom: 12 }}>
          Serviços, mensagens e ideias vêm do jeito dele.
        </T>
        <TradeChoice onPick={(trade) => apply({ profession: trade })} />
      </Panel>
    </InSight>
  );
}
