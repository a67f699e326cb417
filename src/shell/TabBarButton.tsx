import type { BottomTabBarButtonProps } from 'expo-router/js-tabs';
import { Pressable } from 'react-native';
import { useTouch } from '@/frame/kit/ThemeProvider';

/** The link target is dropped: a tab changes the view, it does not lead to another page. */
export function TabBarButton({ href: _, ref: __, style, ...props }: BottomTabBarButtonProps) {
  const touch = useTouch();
  return <Pressable {...props} {...touch(style)} />;
}
