/*
 * Checks the server's replies about workshops at run time and gives them their types. The schemas
 * are built by functions handed to parserOf, and the exported types are inferred from those same
 * schemas, so changing a field changes the check and the type together. The editor's record is the
 * fullest; the managed list, the options and the preview have shapes of their own.
 */
import * as v from 'valibot';
import { parserOf } from '@/api/parser';
import { withoutContact } from '../../publicSet/workshop';

/**
 * Refuses fractions and numbers beyond 2^53 - 1 either way: 12 passes, 12.5 fails.
 */
const integer = () => v.pipe(v.number(), v.safeInteger());
const community = () => v.object({ code: v.string(), name: v.string() });

/**
 * withoutContact() has to stand first: v.object leaves out keys it doesn't name, so a later step
 * could no longer see them.
 */
const workshopSchema = () =>
  v.pipe(
    withoutContact(),
    v.object({
      id: integer(),
      title: v.string(),
      community: community(),
      starts_on: v.nullable(v.string()),
      ends_on: v.nullable(v.string()),
      start_time: v.nullable(v.string()),
      end_time: v.nullable(v.string()),
      timezone: v.string(),
      city: v.string(),
      address: v.string(),
      online: v.boolean(),
      organizer: v.string(),
      description: v.string(),
      /** Where to sign up can be written here, but never read. */
      contact_set: v.boolean(),
      published: v.boolean(),
      cancelled: v.boolean(),
      /** Only the administration panel changes it. */
      historical: v.boolean(),
      poster: v.nullable(
        v.object({
          url: v.string(),
          sha256: v.string(),
          width: integer(),
          height: integer(),
          bytes: integer(),
        }),
      ),
      status: v.nullable(v.picklist(['upcoming', 'ongoing', 'archived', 'cancelled'])),
      /** Sent back with every change, so that nobody overwrites what they haven't seen. */
      version: v.string(),
      created_at: v.string(),
      updated_at: v.string(),
    }),
  );

export type AdminWorkshop = v.InferOutput<ReturnType<typeof workshopSchema>>;
export const parseEditor = parserOf<AdminWorkshop>(workshopSchema);

/**
 * Both dates are required here, though the editor's record lets them be null; a row without one
 * fails the parse.
 */
const managedSchema = () =>
  v.object({
    id: integer(),
    community: community(),
    title: v.string(),
    starts_on: v.string(),
    ends_on: v.string(),
    city: v.string(),
    updated_at: v.string(),
    online: v.boolean(),
    published: v.boolean(),
    cancelled: v.boolean(),
    historical: v.boolean(),
    has_poster: v.boolean(),
  });

export type ManagedWorkshop = v.InferOutput<ReturnType<typeof managedSchema>>;
/**
 * The rows come wrapped in results and are unwrapped here, so { results: [] } gives []. One bad
 * row fails the whole list.
 */
export const parseManagedList = parserOf<ManagedWorkshop[]>(() =>
  v.pipe(
    v.object({ results: v.array(managedSchema()) }),
    v.transform(({ results }) => results),
  ),
);

const optionsSchema = () =>
  v.object({
    /** Those for which the admin may add workshops. */
    communities: v.array(community()),
    timezones: v.array(v.string()),
    default_timezone: v.string(),
    limits: v.object({
      max_days: integer(),
      title: integer(),
      organizer: integer(),
      city: integer(),
      address: integer(),
      description: integer(),
      contact: integer(),
    }),
  });

export type WorkshopAdminOptions = v.InferOutput<ReturnType<typeof optionsSchema>>;
export const parseOptions = parserOf<WorkshopAdminOptions>(optionsSchema);

/**
 * Here status may be any string, while the editor's record admits four values or null.
 */
const previewSchema = () =>
  v.object({
    /** As the public set would carry it, and to be read in the same way. */
    workshop: v.unknown(),
    would_be_public: v.boolean(),
    published: v.boolean(),
    reasons: v.array(v.string()),
    status: v.nullable(v.string()),
    version: v.string(),
  });

export type WorkshopPreview = v.InferOutput<ReturnType<typeof previewSchema>>;
export const parsePreview = parserOf<WorkshopPreview>(previewSchema);
