import { getAvailableVoicesAsync, type SpeechOptions } from 'expo-speech';

/**
 * A phone is asked for a language without its country: "pt-BR" it wouldn't know, and read in the language that it is
 * set to. The country comes with the voice; some voices need the network.
 */
export async function brazilianVoice(): Promise<SpeechOptions> {
  const voices = await getAvailableVoicesAsync().catch(() => []);
  const voice = voices.find(
    ({ language, identifier }) => language === 'pt-BR' && !identifier.includes('network'),
  );
  return { language: 'pt', voice: voice?.identifier };
}
