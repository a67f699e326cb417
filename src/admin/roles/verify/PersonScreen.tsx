/*
 * Makes the screens for verifying a person and for taking a verification back out of one frame and
 * one flow.
 */
import { RolesScreen } from '../pieces/RolesScreen';
import { PersonFlow } from './PersonFlow';
import { type PersonMode, revoking, verifying } from './personModes';

/**
 * Has to be called outside rendering: a new component at each render would mount the flow anew and
 * lose its step.
 */
const personScreen = (mode: PersonMode) => () => (
  <RolesScreen title={mode.texts.title}>
    <PersonFlow mode={mode} />
  </RolesScreen>
);

export const VerifyPersonScreen = personScreen(verifying);
export const RevokeVerificationScreen = personScreen(revoking);
