import { createRoot } from 'react-dom/client';

import { PublicApp } from './PublicApp';

export const openClientPages = () => createRoot(document.getElementById('root')!).render(<PublicApp />);
