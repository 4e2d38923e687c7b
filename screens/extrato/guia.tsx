/*
 * Explains how to export a statement from a bank, and loads and saves nothing itself. The steps
 * and the tips are drawn from the two tables at the end, so a change of wording or a new entry
 * needs no change in the markup. Two buttons then lead to the import of a statement or of card
 * machine sales.
 */
import { useRouter } from 'expo-router';

import { Button, InfoBox, ListItem, Panel, Screen, T, type IconName } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** How to get a file out of the bank. */
export default function Guia() {
  // Replaces the guide instead of stacking the import on it, so going back from the import doesn't
  // land here again.
  const { replace } = useRouter();
  const { sp } = useTheme();
  return (
    <Screen
      title="Como baixar o extrato"
      subtitle="Passos gerais — os nomes dos menus mudam de banco para banco"
      back
      bottomPad={24}
    >
      <InfoBox
        icon="lock-closed-outline"
        text="Você não informa senha do banco ao Velmora. O arquivo é lido no seu aparelho e só os lançamentos que você marcar são salvos."
      />
      <Panel title="Passo a passo">
        {STEPS.map(([icon, title, subtitle], place) => (
          <ListItem
            key={title}
            icon={icon}
            area="financeiro"
            title={`${place + 1}. ${title}`}
            subtitle={subtitle}
            wrap
          />
        ))}
      </Panel>
      <Panel title="Dicas por tipo de banco">
        {TIPS.map(([title, subtitle]) => (
          <ListItem
            key={title}
            icon="bulb-outline"
            area="financeiro"
            title={title}
            subtitle={subtitle}
            wrap
          />
        ))}
      </Panel>
      <T size={13} tone="muted" style={{ marginBottom: sp(14) }}>
        Formatos aceitos: OFX/QFX, CSV/TXT (separado por ; , ou tab), XLSX e PDF. Planilhas .xls antigas:
        salve como .xlsx ou .csv.
      </T>
      <Button label="Importar extrato" onPress={() => replace('/extrato/importar')} />
      <Button
        variant="secondary"
        label="Importar vendas da maquininha"
        onPress={() => replace('/extrato/vendas')}
        style={{ marginTop: sp(10) }}
      />
    </Screen>
  );
}

/**
 * The order is the order of the instructions. The number is made from the position, so the entry
 * at place 0 reads "1. Abra o app…", and a step inserted in the middle renumbers those after it.
 * Titles therefore carry no number, and they must differ from each other because they serve as
 * list keys. Standing below the component is fine for a const here, as it is read only on
 * rendering, after the module has run.
 */
const STEPS: [icon: IconName, title: string, subtitle: string][] = [
  [
    'phone-portrait-outline',
    'Abra o app ou o internet banking do seu banco',
    'No computador costuma haver mais opções de exportação do que no celular.',
  ],
  [
    'list-outline',
    'Entre na área de Extrato da conta',
    'Escolha o período (ex.: o mês passado ou os últimos 30 dias).',
  ],
  [
    'share-social-outline',
    'Procure “Exportar”, “Baixar”, “Compartilhar” ou “Salvar extrato”',
    'Às vezes fica num ícone de compartilhar ou nos três pontinhos.',
  ],
  [
    'document-text-outline',
    'Escolha o formato OFX',
    'Também aparece como “Money”, “Quicken” ou “Gerenciadores financeiros”. Se não houver, use CSV ou Excel (XLSX).',
  ],
  [
    'download-outline',
    'Salve o arquivo ou envie para você mesmo',
    'Depois, no Velmora, toque em “Escolher arquivo do extrato”. No Android também dá para abrir o arquivo direto com o Velmora (“Abrir com”).',
  ],
];

/**
 * Shown without numbers and with one common icon, so an entry needs only its two texts. The whole
 * title is the list key: Mercado Pago may occur in two of them, but two equal titles would clash.
 */
const TIPS: [title: string, subtitle: string][] = [
  [
    'Nubank, Inter, C6, PicPay, Mercado Pago',
    'Bancos digitais costumam exportar CSV ou OFX pelo app; a fatura do cartão normalmente sai em CSV.',
  ],
  [
    'Itaú, Bradesco, Santander, Banco do Brasil, Caixa',
    'O formato OFX costuma estar no internet banking (site), na área de extrato.',
  ],
  [
    'Maquininhas (Stone, PagBank, InfinitePay, SumUp, Cielo, Rede, Getnet, Mercado Pago)',
    'No painel ou site da maquininha, procure o relatório de Vendas ou Recebimentos e exporte em CSV ou Excel. Use “Vendas da maquininha” no Velmora.',
  ],
  [
    'Só tem PDF?',
    'O Velmora também lê o PDF do extrato e da fatura, no seu aparelho e sem senha no arquivo. Confira a lista antes de importar: em OFX ou CSV não há o que adivinhar.',
  ],
];
