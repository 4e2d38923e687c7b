import { createHash, randomBytes } from 'node:crypto';

/** For links and refresh tokens: too long to guess. */
export const newSecret = () => randomBytes(24).toString('base64url');

/** What the database keeps of a secret. */
export const hashSecret = (secret: string) => createHash('sha256').update(secret).digest('base64url');
