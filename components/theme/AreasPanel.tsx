/*
 * Shows one chip per work area and writes each toggle to the theme prefs. A press passes the
 * current list through `toggleArea` and then `prefsForAreas`, so what is saved is a set of prefs
 * that fits the new areas, not just the list.
 */
import { Chip, Panel, Row, T } from '@/components/ui';
import { ALL_AREAS, AREA_LABEL, enabledAreas, prefsForAreas, toggleArea } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Which of the three work areas the person uses. */
export function AreasPanel() {
  const { prefs, setPrefs, sp } = useTheme();
  // The same list marks the chips and is the one a press changes, so both agree on what is on.
  const areas = enabledAreas(prefs);
  return (
    <Panel title="Áreas que você usa">
      <T size={13} tone="muted">
        Serviços (agenda e clientes), Loja (vendas e estoque) e Pessoal (casa). Dá para combinar. Só as áreas
        marcadas aparecem na troca do Início e na barra de baixo; com uma área só, a troca some. As funções
        das outras continuam no Mais.
      </T>
      <Row style={{ marginTop: sp(12) }}>
        {ALL_AREAS.map((area) => (
          <Chip
            key={area}
            label={AREA_LABEL[area]}
            selected={areas.includes(area)}
            onPress={() => setPrefs(prefsForAreas(prefs, toggleArea(areas, area)))}
          />
        ))}
      </Row>
    </Panel>
  );
}
