/*
 * Checks that sharing recovers when the browser refuses it without a fresh tap: a button appears,
 * and tapping it shares the same file again.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';

import { shareFile } from '@/native/shareFile';

test('on the home screen of an iPhone a file goes to the share sheet, if need be at a second tap', async () => {
  const refusal = (name: string) => Object.assign(new Error(name), { name });
  const share = jest
    .fn<Promise<void>, [ShareData]>()
    .mockRejectedValueOnce(refusal('NotAllowedError'))
    .mockRejectedValueOnce(refusal('AbortError'));
  Object.assign(navigator, { standalone: true, canShare: () => true, share });

  // Not awaited yet, as it ends only after the tap. The second refusal, an AbortError, must not
  // make it fail.
  const shared = shareFile('horario.ics', 'BEGIN:VCALENDAR', 'text/calendar');
  fireEvent.click(await screen.findByRole('button', { name: /Toque para abrir/ }));
  await shared;
  await waitFor(() => expect(screen.queryByRole('button')).toBeNull());
  expect(share.mock.calls.map(([{ files }]) => files?.[0]?.name)).toEqual(['horario.ics', 'horario.ics']);
});
