/*
 * Exports React Native's own text components unchanged, typed by the contract shared with the
 * browser.
 */
import { Text as PlainText, TextInput as PlainTextInput } from 'react-native';
import type { TextComponent, TextInputComponent } from './text.contract';

export const Text: TextComponent = PlainText;
export const TextInput: TextInputComponent = PlainTextInput;
