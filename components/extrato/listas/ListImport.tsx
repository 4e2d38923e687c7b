/*
 * Lets a person bring in clients or products, from a file or as pasted lines, and shows what was
 * understood before the import button is pressed. The kind belongs to the parent: the chips only
 * report a choice through `onKind`, and the new `kind` comes back as a prop for the hook, the hint
 * and the example. Text, preview and busy state live in `useListImport`, which both typing and
 * picking feed. The two panels under the field appear once the hook has a preview.
 */
import { Button, ChipBar, Choices, Field, Panel, Screen, T } from '@/components/ui';
import type { ListKind } from '@/lib/extrato/importPreview';
import { useListImport } from '@/lib/extrato/useListImport';

import { UnreadPanel } from '../UnreadPanel';

import { PreviewPanel } from './PreviewPanel';

type Props = { kind: ListKind; onKind: (kind: ListKind) => void };

/** Clients or products that so far lived in a spreadsheet, in the phone's contacts or in another app. */
export function ListImport({ kind, onKind }: Props) {
  // A text with a `name` is left out of the field when it is longer than `MOST_SHOWN`: at 20,001
  // characters the field is empty, at 20,000 it is filled. Text without a name is shown at any
  // length, because the field is controlled and would otherwise lose what was just pasted.
  const { text, name, preview, busy, type, pick, importAll } = useListImport(kind);
  const { hint, example } = KINDS[kind];
  return (
    <Screen title="Importar" subtitle="De planilhas e de outros apps" back bottomPad={24}>
      <ChipBar>
        <Choices options={OPTIONS} value={kind} onChange={onKind} />
      </ChipBar>
      <Panel title="Como exportar">
        <T size={14} tone="muted">
          {hint}
        </T>
      </Panel>
      <Button
        icon="document-attach-outline"
        label="Escolher arquivo (CSV ou .vcf)"
        onPress={() => void pick()}
        style={{ marginBottom: 16 }}
      />
      <Field
        label="…ou cole aqui as linhas da planilha"
        placeholder={example}
        value={name && text.length > MOST_SHOWN ? '' : text}
        onChangeText={type}
        multiline
        numberOfLines={4}
        autoCapitalize="none"
        autoCorrect={false}
        style={{ maxHeight: 160 }}
      />
      {preview && (
        <>
          <PreviewPanel preview={preview} name={name} busy={busy} onImport={() => void importAll()} />
          <UnreadPanel lines={preview.unread} />
        </>
      )}
    </Screen>
  );
}

/** A text field is slow with a whole file in it. Nobody reads thousands of lines there. */
const MOST_SHOWN = 20_000;

/**
 * The first of each pair is what `onKind` gets, the second is the label. `as const` keeps the
 * first as a literal type instead of a plain string.
 */
const OPTIONS = [
  ['clientes', 'Clientes'],
  ['produtos', 'Produtos'],
] as const;

/**
 * The `Record` makes the type checker ask for an entry here when `ListKind` grows. The examples
 * part their cells with semicolons because a price has a decimal comma: "Shampoo;39,90;12" is
 * three cells.
 */
const KINDS: Record<ListKind, { hint: string; example: string }> = {
  clientes: {
    hint: 'Excel/Google Planilhas: salve como CSV com colunas Nome, Telefone (ou Celular/WhatsApp) e, se tiver, Aniversário e Observações. Google Contatos: Exportar › CSV do Google. Celular/iCloud: exporte os contatos em .vcf. Outros apps de agenda: use a exportação de clientes em CSV.',
    example: 'Nome;Telefone\nAna Souza;(71) 99999-1234',
  },
  produtos: {
    hint: 'Salve a planilha como CSV com colunas Produto (ou Nome), Preço, e se tiver Custo, Estoque, Código de barras e Categoria. Funciona com a exportação de produtos da maioria dos sistemas de loja.',
    example: 'Produto;Preço;Estoque\nShampoo;39,90;12',
  },
};
