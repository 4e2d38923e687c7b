/*
 * Answers requests for the clean-up by handing its handler to serve.
 */
import { serve } from '../_shared/context.ts';
import { handler } from './handler.ts';

serve(handler);
