/*
 * Asking leaves a mark, so the later look really queries the permission; neither step may turn the
 * flag on in a browser.
 */
import { act, renderHook } from '@testing-library/react';

import { ensurePermission, lookAtPermission, useNoticesOff } from './permission';

test('a browser says of no notices that they are off: nobody could switch them on there', async () => {
  const { result } = renderHook(useNoticesOff);
  // The money school asks for them.
  await act(ensurePermission);
  await act(lookAtPermission);
  expect(result.current).toBe(false);
});
