import { useWindowDimensions } from 'react-native';

import { PagePhoto } from '@/components/publico/frame/PagePhoto';
import { panelScale } from '@/lib/agenda/painel/panelLayout';
import { useShownStyle } from '@/lib/perfil/pageImages/useShownStyle';
import { densityScale, resolveDark } from '@/lib/perfil/pageLook';
import { usePageStyle } from '@/lib/perfil/usePageStyle';
import { ThemeOverride, useTheme } from '@/lib/theme/ThemeProvider';

import { PanelStyle } from './look';
import { Painel } from './Painel';

/** The panel in the look of the business's own pages, and as large as its screen can be read from afar. */
export function PainelScreen() {
  const { isDark } = useTheme();
  const { width, height } = useWindowDimensions();
  const style = useShownStyle(usePageStyle().style);
  return (
    <ThemeOverride
      dark={resolveDark(style, isDark)}
      brand={style.accent}
      scale={panelScale(width, height) * densityScale(style.painel.density)}
    >
      <PanelStyle value={style}>
        <PagePhoto style={style} testID="painel-fundo">
          <Painel />
        </PagePhoto>
      </PanelStyle>
    </ThemeOverride>
  );
}
