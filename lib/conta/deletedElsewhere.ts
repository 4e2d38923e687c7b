import { backend } from '@/lib/data/sync/backend';
import { keyValue } from '@/native/keyValue';

/**
 * The account that this device has the data of, if it was deleted on another one. Only the backend's own list counts: an
 * account that is unknown there may be back tomorrow. Null also without an answer.
 */
export async function deletedElsewhere(): Promise<string | null> {
  await keyValue.ready;
  const owner = keyValue.get('data_owner');
  if (!owner) return null;
  const { data } = await backend.rpc('is_account_deleted', { p_user: owner });
  // Whoever deletes it on this device has removed it by now.
  return data === true && keyValue.get('data_owner') === owner ? owner : null;
}
