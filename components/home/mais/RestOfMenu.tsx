/*
 * Switches between two forms by the stored preference menuFull. In the full menu it offers just
 * the way back to the simple one. In the simple menu a row folds the remaining groups in and out,
 * and below them stands the choice to keep the full menu for good. Folding is local state and is
 * forgotten with the component; the choice goes to the preferences.
 */
import { useState } from 'react';

import { ListItem, Panel } from '@/components/ui';
import type { Menu } from '@/lib/home/menu';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { MenuSections } from './MenuSections';

/** The functions that the simple menu folds away, and the choice between the simple and the full one. */
export function RestOfMenu({ rest, hidden }: Pick<Menu, 'rest' | 'hidden'>) {
  const { prefs, setPrefs } = useTheme();
  const [open, setOpen] = useState(false);
  // Folds the list as well, because this component can stay mounted while the preference changes:
  // without that, coming back to the simple menu would show it still unfolded.
  const choose = (menuFull: boolean) => {
    setOpen(false);
    setPrefs({ menuFull });
  };

  if (prefs.menuFull) {
    return (
      <Panel>
        <ListItem
          icon="options-outline"
          title="Voltar ao modo simples"
          subtitle="Só o essencial da sua profissão à vista"
          wrap
          onPress={() => choose(false)}
        />
      </Panel>
    );
  }
  // Comes after the full form, so the way back to the simple menu remains even with nothing
  // hidden.
  if (hidden === 0) return null;
  return (
    <>
      <Panel>
        <ListItem
          icon={open ? 'chevron-up-outline' : 'apps-outline'}
          title={open ? 'Esconder as outras funções' : `Ver todas as funções (+${hidden})`}
          subtitle="Nada foi removido: o resto fica aqui e na busca"
          wrap
          onPress={() => setOpen(!open)}
        />
      </Panel>
      {open && (
        <>
          <MenuSections groups={rest} />
          <Panel>
            <ListItem
              icon="options-outline"
              title="Sempre mostrar tudo no Mais"
              subtitle="Desliga o modo simples"
              wrap
              onPress={() => choose(true)}
            />
          </Panel>
        </>
      )}
    </>
  );
}
