import type { TextInput } from 'react-native';

import { showField } from './showField';

const STOPS = 'input, textarea, button, a[href], [role=button], [role=checkbox], [role=switch], [role=radio]';

/**
 * Leads from a field to the next one of its form. From the last one it saves, unless there is still something to
 * choose before the buttons that end the form.
 */
export async function afterField(from: TextInput, fields: TextInput[]): Promise<void> {
  const input = from as unknown as HTMLElement;
  const isBehind = (other: Element) =>
    Boolean(input.compareDocumentPosition(other) & Node.DOCUMENT_POSITION_FOLLOWING);
  const inForm = new Set<Element>(fields as unknown as HTMLElement[]);
  const behind = [...document.querySelectorAll<HTMLElement>(STOPS)].filter(
    (stop) => isBehind(stop) && stop.getClientRects().length > 0,
  );
  const next = behind.find((stop) => inForm.has(stop));
  if (next) return showField(next as unknown as TextInput);
  const end = behind[0]?.closest('[data-end-of-form]');
  if (!end) return input.blur();
  // "Cancelar" comes before it.
  [...end.querySelectorAll<HTMLElement>('button, [role=button]')].at(-1)?.click();
}
