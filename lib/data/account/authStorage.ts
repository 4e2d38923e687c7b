import { keyValue } from '@/native/keyValue';
import { secureStore } from '@/native/secureStore';

import { chunkedStore } from './chunkedStore';

const secure = chunkedStore(secureStore);

/** Where the backend client keeps its session: only in the safe. A plain copy of an earlier build moves into it. */
export const authStorage = {
  async getItem(key: string): Promise<string | null> {
    await keyValue.ready;
    const plain = keyValue.get(key);
    try {
      const value = await secure.get(key);
      if (value !== null) return value;
    } catch {
      return plain;
    }
    if (plain !== null) await authStorage.setItem(key, plain).catch(() => undefined);
    return plain;
  },

  async setItem(key: string, value: string): Promise<void> {
    await secure.set(key, value);
    await keyValue.remove(key).catch(() => undefined);
  },

  async removeItem(key: string): Promise<void> {
    await secure.del(key);
    await keyValue.remove(key).catch(() => undefined);
  },
};
