/*
 * Loads the options, then lets an admin fill in a new workshop and create it. `save` checks the
 * form and adds a reference; `submit` sends the body and opens the editor on success. While it is
 * unknown whether a creation reached the server, the form gives way to a button that sends the
 * very same body again.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import type { WriteResult } from '@/account/session/callResults';
import { BackToAdmin } from '@/admin/kit/BackToAdmin';
import { LoadedData } from '@/admin/kit/LoadedData';
import { NoticeView } from '@/admin/kit/NoticeView';
import { PanelScreen } from '@/admin/kit/PanelScreen';
import { Body, Card, CardTitle, Heading } from '@/admin/kit/PanelTexts';
import { useClientReference } from '@/admin/kit/useClientReference';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import { useSaveGuard } from '@/admin/kit/useSaveGuard';
import { useWrite } from '@/admin/kit/useWrite';
import { Button } from '@/frame/kit/Button';
import { getWorkshopsAdminService } from '@/services';
import { pl } from '@/text/pl';
import { editorHref, previewHref } from '../addresses';
import type { WorkshopAdminOptions } from '../records/adminWorkshop';
import { writeText } from '../writeText';
import { dayRange } from './dayRange';
import { WorkshopFields } from './WorkshopFields';
import { type CreateBody, createBody, isSameForm, newForm } from './workshopForm';

const { editor: texts, noScope, noPermission } = pl.workshopsAdmin;
const { invalid, saving } = pl.meetingPanel.common;

/**
 * Kept outside the component, so that useFocusLoad gets the same function at each render.
 */
const readOptions = () => getWorkshopsAdminService().options();

export function NewWorkshopScreen() {
  const load = useFocusLoad(readOptions);
  return (
    <PanelScreen refreshFailure={load.failure}>
      <Heading>{texts.titleNew}</Heading>
      <LoadedData load={load} goneText={noPermission}>
        {(options) =>
          options.communities.length > 0 ? <NewWorkshop options={options} /> : <NoScope />
        }
      </LoadedData>
    </PanelScreen>
  );
}

function NoScope() {
  return (
    <>
      <Body>{noScope}</Body>
      <BackToAdmin />
    </>
  );
}

/** What was sent, and whether the admin wants to see its preview next. */
interface Creation {
  /**
   * Holds the client_ref too, so a repeat carries the same reference as the first sending.
   */
  body: CreateBody;
  /**
   * Kept beside the body, so that a repeat which succeeds still leads to the preview if that was
   * asked for at first.
   */
  opensPreview: boolean;
}

function NewWorkshop({ options }: { options: WorkshopAdminOptions }) {
  const router = useRouter();
  // Made once, from the options of the first render. Options loaded later don't move the state
  // that unsaved changes are measured against.
  const [pristine] = useState(() => newForm(options));
  const [form, setForm] = useState(pristine);
  const [unanswered, setUnanswered] = useState<Creation | null>(null);
  const { isBusy, notice, errors, say, send } = useWrite(creationText);
  const referenceFor = useClientReference();
  const isUnanswered = unanswered !== null;
  // An unanswered creation counts as unsaved work, whatever the form holds.
  const leave = useSaveGuard(isUnanswered || !isSameForm(form, pristine), { isBusy, isUnanswered });

  const submit = async (creation: Creation) => {
    const result = await send(() => getWorkshopsAdminService().create(creation.body));
    if (result?.kind === 'ok') {
      const { id } = result.data;
      // The form still differs from `pristine` here, so the way out goes through the guard's own
      // `leave`.
      leave(() => {
        // The editor takes this screen's place and the preview goes on top of it. Going back from
        // the preview thus leads to the editor, not to a form that could create the workshop
        // twice.
        router.replace(editorHref(id));
        if (creation.opensPreview) router.push(previewHref(id));
      });
    }
    // Keeps the exact creation, which switches the screen to the resend button.
    if (result?.kind === 'uncertain') setUnanswered(creation);
    // Any other failure of a repeat says nothing about the first time.
    if (result?.kind === 'invalid' || result?.kind === 'conflict') setUnanswered(null);
  };
  // The reference is worked out from the checked body, so the body is made first and client_ref is
  // put over it when sending. An invalid form stops here, with its errors shown and nothing sent.
  const save = (opensPreview: boolean) => {
    const content = createBody(form, '');
    if (content.kind === 'invalid') return say({ text: invalid }, content.errors);
    submit({ body: { ...content.body, client_ref: referenceFor(content.body) }, opensPreview });
  };

  if (unanswered) {
    return (
      <>
        <Card>
          <CardTitle>{unanswered.body.title}</CardTitle>
          <Body>{dayRange(unanswered.body)}</Body>
        </Card>
        <NoticeView notice={notice} />
        <Button
          primary
          label={isBusy ? saving : texts.resend}
          busy={isBusy}
          onPress={() => submit(unanswered)}
        />
      </>
    );
  }
  // Each change is merged over the latest form, so two changes before one render are both kept.
  return (
    <>
      <WorkshopFields
        options={options}
        form={form}
        onChange={(changes) => setForm((before) => ({ ...before, ...changes }))}
        errors={errors}
        isBusy={isBusy}
      />
      <Button
        primary
        label={isBusy ? saving : texts.saveDraft}
        busy={isBusy}
        onPress={() => save(false)}
      />
      <Button label={texts.preview} busy={isBusy} onPress={() => save(true)} />
      <NoticeView notice={notice} />
    </>
  );
}

/**
 * After an uncertain result the fields are gone, so this case needs a text of its own; the others
 * share the common wording.
 */
const creationText = (result: WriteResult<unknown>) =>
  result.kind === 'uncertain' ? texts.uncertainLocked : writeText(result);
