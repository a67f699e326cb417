/*
 * Shows the chat for a challenge and takes the number posted from it. Both endpoints go through
 * `chat`, which opens the challenge and asks for a reply only if there is one.
 */
import { openChallenge, receiveNumber, rejectNumber } from '../account/phoneChallenges';
import { page } from '../http/Answer';
import { type Call, endpoints } from '../http/endpoints';
import { type ChatView, chatPage } from './chatPage';

/** Plays the bot, so that a number can be proved without Telegram. */
export const telegramEndpoints = endpoints({
  'GET /telegram/{start}': (call) => chat(call, () => ({ kind: 'asks' })),

  'POST /telegram/{start}': (call) =>
    chat(call, (challenge) => {
      const form = new URLSearchParams(call.body.toString());
      // Looked at before the number, because the form sends a phone with this button too.
      if (form.has('someone-else')) {
        rejectNumber(challenge);
        return { kind: 'rejects' };
      }
      // A missing number becomes an empty text and goes the same way as a wrong one: without a
      // code the view is a rejection.
      const phone = form.get('phone') ?? '';
      const code = receiveNumber(challenge, phone);
      return code ? { kind: 'sends code', phone, code } : { kind: 'rejects' };
    }),
});

type Challenge = NonNullable<ReturnType<typeof openChallenge>>;

function chat({ world, path }: Call<'start'>, reply: (challenge: Challenge) => ChatView) {
  // Without a challenge `reply` doesn't run, so a number posted too late changes nothing.
  const challenge = openChallenge(world, path.start);
  return page(chatPage(world, challenge ? reply(challenge) : { kind: 'is over' }));
}
