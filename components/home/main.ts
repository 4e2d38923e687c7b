import Ionicons from '@expo/vector-icons/Ionicons';
import 'expo-router/entry';

// While the data opens, so that the tabs don't show before their icons.
void Ionicons.loadFont();
