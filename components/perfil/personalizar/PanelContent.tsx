/*
 * Lets the person switch the parts of the panel on and off and choose the size of its letters. The
 * switches are drawn from one table, and each change goes through a single setter into the panel
 * options of the page style.
 */
import { Choices, SwitchRow, T } from '@/components/ui';
import type { PanelOptions } from '@/lib/perfil/pageStyle';
import { usePageStyle } from '@/lib/perfil/usePageStyle';

import { Part } from './Part';

/**
 * Each name is a key of the panel options, used both to read the switch and to write it. Density
 * is left out by type, as it has three values and not on or off.
 */
const OPTIONS: [name: Exclude<keyof PanelOptions, 'density'>, title: string, hint: string][] = [
  ['clock', 'Relógio grande', 'Hora no alto do painel'],
  ['proximo', 'Próximo cliente', 'Cartão em destaque com o botão do próximo passo'],
  ['fila', 'Fila de chegada', 'Quem já chegou e a fila sem hora marcada'],
  ['services', 'Serviços', 'Mostra o serviço de cada horário'],
  ['columns', 'Colunas por profissional', 'Uma coluna para cada pessoa da equipe'],
  [
    'privacy',
    'Nomes curtos (privacidade)',
    'Mostra "Ana S." em vez do nome completo — para telas que o público vê',
  ],
];

/** What the panel at the front desk shows. */
export function PanelContent() {
  const { style, change } = usePageStyle();
  // Spreads the present options before the changed one, so that switching the clock does not drop
  // the others. It takes them from the function's argument and not from the render, which may be
  // behind.
  const set = (option: Partial<PanelOptions>) =>
    change(({ painel }) => ({ painel: { ...painel, ...option } }));
  return (
    <Part
      title="O que o painel mostra"
      text="De acordo com o seu uso: tablet na recepção virado para o cliente, na bancada, ou só para você."
    >
      {OPTIONS.map(([name, title, hint]) => (
        <SwitchRow
          key={name}
          title={title}
          subtitle={hint}
          value={style.painel[name]}
          onChange={(on) => set({ [name]: on })}
        />
      ))}
      <T size={14} weight="600">
        Tamanho das letras
      </T>
      <Choices
        options={[
          ['compacto', 'Compacto'],
          ['normal', 'Normal'],
          ['grande', 'Grande (ver de longe)'],
        ]}
        value={style.painel.density}
        onChange={(density) => set({ density })}
      />
    </Part>
  );
}
