/*
 * Names the country too and leaves the voice to the browser.
 */
import type { SpeechOptions } from 'expo-speech';

export const brazilianVoice = async (): Promise<SpeechOptions> => ({ language: 'pt-BR' });
