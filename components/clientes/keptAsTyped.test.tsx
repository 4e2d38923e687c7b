/*
 * Checks that two settings panels write to the profile on each change, with no blur and no save
 * button. Both are mounted over a database in memory, typed into by label, and judged by the
 * profile they leave behind.
 */
import { act, fireEvent, screen } from '@testing-library/react';

import { openApp } from '@/lib/data/testing/openApp';
import { memoryFile } from '@/lib/data/testing/sql';
import { ProfileProvider, useProfile } from '@/lib/perfil/ProfileProvider';
import type { Profile } from '@/lib/perfil/records';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { BirthdayCouponPanel } from './campanhas/BirthdayCouponPanel';
import { PointsSettings } from './fidelidade/PointsSettings';

test('what a greeting and a visit give is as typed, while the cursor is still in the field', async () => {
  // Kept draws nothing; it copies the profile out at each render, so the expectations read the
  // latest one.
  let kept: Partial<Profile> = {};
  function Kept() {
    kept = useProfile().profile;
    return null;
  }
  const { settle } = await act(async () =>
    openApp(
      await memoryFile(),
      <ThemeProvider>
        <ProfileProvider>
          <BirthdayCouponPanel />
          <PointsSettings />
          <Kept />
        </ProfileProvider>
      </ThemeProvider>,
    ),
  );
  await settle();
  const type = (label: string, value: string) =>
    act(async () => void fireEvent.change(screen.getByLabelText(label), { target: { value } }));

  // The decimal comma is understood: '2,5' is kept as 2.5.
  await type('Desconto (%)', '15');
  await type('Pontos por R$ 1 pago', '2,5');
  expect(kept).toMatchObject({ birthdayCoupon: { amount: 15 }, loyalty: { perReal: 2.5 } });

  // Out of range, the two differ: 150 is held to 100, while 0 points is not kept and the earlier
  // 2.5 stays.
  await type('Desconto (%)', '150');
  await type('Pontos por R$ 1 pago', '0');
  expect(kept).toMatchObject({ birthdayCoupon: { amount: 100 }, loyalty: { perReal: 2.5 } });
});
