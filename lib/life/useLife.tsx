import { createContext, useContext } from 'react';

import type { Life } from './records';

/** Null until it was worked out for the first time, which waits for everything else. */
export const useLife = (): Life | null => useContext(LifeContext);

export const LifeContext = createContext<Life | null>(null);
