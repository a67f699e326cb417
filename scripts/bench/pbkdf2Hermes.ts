import { pbkdf2Sha256 } from '../../src/applock/pbkdf2';
import { COMPRESSIONS, timesBareLoop } from './timesBareLoop';

declare const print: (value: number) => void;

const salt = new Uint8Array(16);

print(
  timesBareLoop(() => {
    // Without pauses all of it is done by the time the call answers.
    void pbkdf2Sha256('482193', salt, COMPRESSIONS / 2);
  }),
);
