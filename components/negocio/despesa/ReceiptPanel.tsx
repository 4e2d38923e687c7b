/*
 * Offers three ways to bring in a receipt file and one to paste its text, and shows how the
 * reading goes. useReceipt does the work and reports through `status` in the form, so this panel
 * and the fields below it see the same message. "Preencher campos" stays disabled while the text
 * is blank.
 */
import { Button, Field, InSight, Panel, Row, T } from '@/components/ui';
import { FILLED } from '@/lib/negocio/expenseForm';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { ocrAvailable } from '@/native/ocr';

import type { ExpenseFormState } from './useExpenseForm';
import { useReceipt } from './useReceipt';

/** Fills in the form by a photo or the text of the receipt. */
export function ReceiptPanel({ state }: { state: ExpenseFormState }) {
  const { reading, snap, fill, paste } = useReceipt(state);
  const { sp } = useTheme();
  const { receipt, status } = state.form;
  // A status that starts with FILLED means success. It turns green here, and ExpenseForm uses the
  // same test to draw attention to the filled fields; this panel then passes null as its own news,
  // so the two don't compete.
  const isFilled = status.startsWith(FILLED);
  // Common to the three file buttons. They are disabled during a reading, so a second file can't
  // be started meanwhile. While reading, the news below is the fixed word 'reading', not the
  // status: the percentage changes the text again and again, but not the news.
  const source = { small: true, variant: 'secondary', disabled: reading, style: { flexGrow: 1 } } as const;
  return (
    <Panel title="Ler o recibo">
      <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
        {ocrAvailable ? READ_HERE : READ_ELSEWHERE}
      </T>
      <Row style={{ marginBottom: sp(14) }}>
        <Button {...source} icon="camera-outline" label="Foto do recibo" onPress={() => snap('camera')} />
        <Button {...source} icon="images-outline" label="Da galeria" onPress={() => snap('library')} />
        <Button
          {...source}
          icon="document-attach-outline"
          label="Anexar PDF ou arquivo"
          onPress={() => snap('file')}
        />
      </Row>
      <Field
        {...state.field('receipt')}
        label="Texto do recibo"
        placeholder="Cole aqui o texto do cupom ou recibo"
        multiline
        numberOfLines={4}
      />
      <Row>
        <Button
          small
          variant="secondary"
          label="Colar texto"
          onPress={() => void paste()}
          style={{ flexGrow: 1 }}
        />
        <Button
          small
          label="Preencher campos"
          disabled={!receipt.trim()}
          onPress={fill}
          style={{ flexGrow: 1 }}
        />
      </Row>
      {status !== '' && (
        <InSight news={isFilled ? null : reading ? 'reading' : status}>
          <T
            size={14}
            weight="600"
            tone={isFilled ? 'green' : 'muted'}
            accessibilityLiveRegion="polite"
            style={{ marginTop: sp(12) }}
          >
            {status}
          </T>
        </InSight>
      )}
    </Panel>
  );
}

/**
 * Shown where the device can read text from images; the other text asks the person to copy it over
 * by hand.
 */
const READ_HERE =
  'Tire a foto do recibo: o texto é lido aqui no aparelho e os campos são preenchidos. Você confere antes de salvar.';
const READ_ELSEWHERE =
  'Tire a foto do recibo e cole o texto dele (Google Lens ou a câmera: "Copiar texto"). Os campos são preenchidos e você confere.';
