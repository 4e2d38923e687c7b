/*
 * Collects what is needed before a statement can be read: the account, the scope and the source,
 * either a picked file or pasted CSV text. It keeps no state of its own; choices go straight into
 * `target`, and the text and the reading belong to StatementImport. While columns are being
 * pointed out, picking and pasting disappear, but account and scope can still be changed.
 */
import { useRouter } from 'expo-router';

import { Button, ChoiceField, Field, InfoBox } from '@/components/ui';
import { SCOPES } from '@/lib/pessoal/records';

import { LastScope } from './LastScope';
import type { Target } from './useTarget';

type Props = {
  target: Target;
  /** On the button that opens the files; without it the columns of a file are being pointed out. */
  pickLabel: string | null;
  onPick: () => void;
  /**
   * Kept by the parent, because this panel is taken away while a file is read or previewed, and
   * the text would be lost with it. Spaces or line breaks alone don't bring up the button that
   * reads it.
   */
  pasted: string;
  onType: (text: string) => void;
  onPaste: () => void;
};

/** Whose statement it is, and where to take it from. */
export function StartPanel({ target, pickLabel, onPick, pasted, onType, onPaste }: Props) {
  const { push } = useRouter();
  // An invoice goes to a card, so the list of accounts is left out for it. The button for files
  // then steps back to the secondary style, as a file is already open and the card is what is
  // being asked for.
  const { isInvoice, options, id, choose, scope, setScope } = target;
  return (
    <>
      {!isInvoice && <ChoiceField label="Conta do extrato" options={options} value={id} onChange={choose} />}
      <ChoiceField label="Esses lançamentos são de" options={SCOPES} value={scope} onChange={setScope} />
      <LastScope {...target} />
      {pickLabel && (
        <>
          <Button
            icon="document-attach-outline"
            variant={isInvoice ? 'secondary' : 'primary'}
            label={pickLabel}
            accessibilityLabel="Escolher arquivo do extrato"
            onPress={onPick}
            style={{ marginBottom: 16 }}
          />
          <Field
            label="…ou cole o conteúdo do CSV"
            placeholder="Data;Descrição;Valor"
            value={pasted}
            onChangeText={onType}
            multiline
            numberOfLines={3}
            autoCapitalize="none"
            autoCorrect={false}
          />
          {pasted.trim() !== '' && (
            <Button
              variant="secondary"
              label="Ler texto colado"
              onPress={onPaste}
              style={{ marginBottom: 16 }}
            />
          )}
        </>
      )}
      <Button
        variant="ghost"
        icon="help-circle-outline"
        label="Como baixar o extrato do seu banco"
        onPress={() => push('/extrato/guia')}
        style={{ marginBottom: 16 }}
      />
      <InfoBox
        icon="lock-closed-outline"
        text="O arquivo é lido só no seu aparelho — nada é enviado para servidor. Aceitamos o PDF do extrato ou da fatura (com texto ou escaneado), OFX, CSV e Excel."
      />
    </>
  );
}
