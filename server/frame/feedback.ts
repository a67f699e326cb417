/*
 * Takes in feedback while its module is on, strips personal details from the message and keeps the
 * rest in the world. The checks go from the module switch to the form, the message and then the
 * use limits.
 */
import * as v from 'valibot';
import { Answer, Refusal } from '../http/Answer';
import { endpoints, read } from '../http/endpoints';
import { countUse, DAY_MS, HOUR_MS } from '../rateLimits';
import { worldState } from '../worldState';
import { remoteConfig } from './config';

const feedbackForm = v.object({
  category: v.picklist(['bug', 'idea', 'content', 'accessibility', 'other']),
  message: v.string(),
  app_version: v.optional(v.string()),
  platform: v.optional(v.string()),
  os_version: v.optional(v.string()),
});

export const receivedFeedback = worldState((): v.InferOutput<typeof feedbackForm>[] => []);

const MIN_LENGTH = 10;
const MAX_LENGTH = 1000;
const PERSONAL = [
  /https?:\/\/\S+/gi, // links, also those to online meetings
  /\S+@\S+\.\w+/g, // e-mail addresses
  /\+?\d[\d -]{7,}\d/g, // telephone numbers
];

export const feedbackEndpoints = endpoints({
  'POST /api/feedback': (call) => {
    const { world } = call;
    if (!remoteConfig(world).modules.feedback) throw new Refusal(404, 'feedback_off');
    const form = read(call, feedbackForm);
    // Length is judged after the removal, so "Call 600 700 800" shrinks to "Call" and is refused
    // as too short.
    const message = PERSONAL.reduce((text, found) => text.replace(found, ''), form.message).trim();
    // Spreading counts code points, so a simple emoji is one character, not two.
    const length = [...message].length;
    if (length < MIN_LENGTH || length > MAX_LENGTH) throw new Refusal(400, 'invalid_message');
    // Counted only now, so that a refused message uses up nothing.
    countUse(world, 'feedback from this network', { times: 20, withinMs: HOUR_MS });
    countUse(world, 'feedback', { times: 200, withinMs: DAY_MS, code: 'busy' });
    receivedFeedback(world).push({ ...form, message });
    return new Answer(202, 'Accepted', { 'Content-Type': 'text/plain' });
  },
});
