/*
 * Shows the inputs for category, texts, visibility, pinning and dates. It holds no form data:
 * values come from form, and each input reports its change through onChange. Nothing is checked
 * here beyond the maximum lengths given to the text fields; dates stay as typed until
 * announcementForm reads them for saving. Texts is split off because it alone has state, for the
 * preview.
 */
import { useState } from 'react';
import { Choice } from '@/admin/kit/Choice';
import { Field } from '@/admin/kit/Field';
import { Body, Card } from '@/admin/kit/PanelTexts';
import type { FieldErrors } from '@/api/reply';
import { Button } from '@/frame/kit/Button';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { MarkdownView } from '@/frame/markdown/MarkdownView';
import { pl } from '@/text/pl';
import { BODY_MAX, CATEGORIES, TITLE_MAX, VISIBILITIES } from '../records/vocabulary';
import type { AnnouncementForm } from './announcementForm';

const texts = pl.announcements.editor;
const { common } = pl.meetingPanel;

/**
 * Built once when the module loads, in the vocabulary's order. A value added to CATEGORIES needs a
 * text under the same key.
 */
const categories = CATEGORIES.map((value) => ({
  value,
  label: pl.announcements.categories[value],
}));
/**
 * The labels are shared with meeting events, so rewording them there changes this form as well.
 */
const visibilities = VISIBILITIES.map((value) => ({
  value,
  label: pl.meetingEvents.visibility[value],
}));

interface AnnouncementFieldsProps {
  form: AnnouncementForm;
  /**
   * Gets only the keys that changed, such as { pinned: true }. Whoever owns the form must merge
   * them into the rest, not replace it.
   */
  onChange: (changes: Partial<AnnouncementForm>) => void;
  /**
   * Keyed by the request's field names, which is why the date inputs read starts_at and expires_at
   * although the form calls them startsOn and expiresOn.
   */
  errors: FieldErrors;
  /**
   * Locks every input that changes the form. The preview button stays usable, as it changes
   * nothing in the form.
   */
  disabled: boolean;
}

/** Everything about an announcement but where it stands. */
export function AnnouncementFields(props: AnnouncementFieldsProps) {
  const { form, onChange, errors, disabled } = props;
  return (
    <>
      <Choice
        label={texts.category}
        options={categories}
        value={form.category}
        onChange={(category) => onChange({ category })}
        errors={errors.category}
        disabled={disabled}
      />
      <Texts {...props} />
      <Choice
        label={texts.visibility}
        options={visibilities}
        value={form.visibility}
        onChange={(visibility) => onChange({ visibility })}
        errors={errors.visibility}
        disabled={disabled}
      />
      <SwitchRow
        label={texts.pinned}
        hint={texts.pinnedHint}
        value={form.pinned}
        onValueChange={(pinned) => onChange({ pinned })}
        disabled={disabled}
      />
      <Body small>{texts.pinnedHint}</Body>
      <Field
        label={texts.startsOn}
        hint={common.dateHint}
        keyboard="numbers-and-punctuation"
        value={form.startsOn}
        onChange={(startsOn) => onChange({ startsOn })}
        errors={errors.starts_at}
        editable={!disabled}
      />
      <Field
        label={texts.expiresOn}
        hint={common.dateHint}
        keyboard="numbers-and-punctuation"
        value={form.expiresOn}
        onChange={(expiresOn) => onChange({ expiresOn })}
        errors={errors.expires_at}
        editable={!disabled}
      />
    </>
  );
}

/**
 * The counter shows the title's length in UTF-16 units, so an emoji such as 😀 counts as two and
 * "Nr 😀" as five. It counts the title as typed, with outer spaces that sentTexts trims before
 * sending.
 */
function Texts({ form, onChange, errors, disabled }: AnnouncementFieldsProps) {
  // Kept out of the form, so opening the preview never counts as an edit. While open, the preview
  // follows the body as it is typed, with its links switched off.
  const [hasPreview, setPreview] = useState(false);
  return (
    <>
      <Field
        label={texts.title}
        hint={texts.titleHint}
        max={TITLE_MAX}
        value={form.title}
        onChange={(title) => onChange({ title })}
        errors={errors.title}
        editable={!disabled}
      />
      <Body small>{common.counter(form.title.length, TITLE_MAX)}</Body>
      <Field
        multiline
        label={texts.body}
        hint={texts.bodyHint}
        max={BODY_MAX}
        value={form.body}
        onChange={(body) => onChange({ body })}
        errors={errors.body}
        editable={!disabled}
      />
      <Button
        label={hasPreview ? texts.hidePreview : texts.preview}
        selected={hasPreview}
        onPress={() => setPreview(!hasPreview)}
      />
      {hasPreview && (
        <Card>
          <MarkdownView source={form.body} links={false} />
        </Card>
      )}
    </>
  );
}
