/** A browser has no safe: what must survive a reload lies in the origin's own storage. */
export const secureStore = {
  get: async (key: string): Promise<string | null> => localStorage.getItem(key),
  set: async (key: string, value: string): Promise<void> => localStorage.setItem(key, value),
  del: async (key: string): Promise<void> => localStorage.removeItem(key),
};
