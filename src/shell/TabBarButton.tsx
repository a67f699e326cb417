import type { BottomTabBarButtonProps } from 'expo-router/js-tabs';
import { Pressable } from '@/frame/kit/Pressable';
import { useTouch } from '@/frame/kit/ThemeProvider';

/**
 * The link target is dropped: a tab changes the view, it does not lead to another page. Urgent,
 * since what it belongs to is out of view until it is pressed.
 */
export function TabBarButton({ href: _, ref: __, style, ...props }: BottomTabBarButtonProps) {
  const touch = useTouch();
  return <Pressable urgent {...props} {...touch(style)} />;
}
