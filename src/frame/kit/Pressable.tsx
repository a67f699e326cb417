// biome-ignore lint/style/noRestrictedImports: this is the one that all others build on.
import { Pressable as PhonePressable, type PressableProps } from 'react-native';
import { type PressRules, useCountedPress } from './useCountedPress';

type Props = PressableProps & PressRules;

/** What all buttons and rows are made of. */
export function Pressable({ urgent, lasting, onPress, ...props }: Props) {
  const press = useCountedPress(onPress, {
    urgent,
    lasting,
    accessibilityLabel: props.accessibilityLabel,
  });
  return <PhonePressable {...props} onPress={press} />;
}
