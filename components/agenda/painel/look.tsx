import { createContext, useContext } from 'react';

import { shortName } from '@/lib/agenda/painel/panelTexts';
import { publicName } from '@/lib/perfil/pageLook';
import { DEFAULT_STYLE } from '@/lib/perfil/pageStyle';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The look of the business's own pages, which the panel shares. */
export const PanelStyle = createContext(DEFAULT_STYLE);

/** What the style of the panel makes of colours and texts. */
export function usePanelLook() {
  const { bg, painel } = useContext(PanelStyle);
  const { c } = useTheme();
  return {
    /** Of a card: a photo behind it shines through a little. */
    surface: bg ? `${c.surface}E6` : c.surface,
    nameOf: (name?: string) => publicName(name, painel.privacy, shortName),
    /** "10:00 · Corte"; without services, "10:00". */
    withService: (text: string, service: string | null) =>
      painel.services && service ? `${text} · ${service}` : text,
  };
}
