/*
 * Pushes one person's contact screen on top of the current one.
 */
import { router } from 'expo-router';

export const openContact = (personId: string) =>
  router.push({ pathname: '/contacts/[personId]', params: { personId } });
