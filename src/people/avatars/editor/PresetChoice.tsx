/*
 * Offers the shapes and the colours of a drawn avatar as two groups of tiles. The draft belongs to
 * the parent: each press hands up a whole new one, and the tiles are drawn again from what comes
 * back. Previews fill a missing part with a default, but the marks of selection don't.
 */
import { avatarPresetColors } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import type { AvatarValue } from '../avatarValue';
import { initialOf } from '../initialOf';
import { PresetArt } from '../PresetArt';
import {
  DEFAULT_PREVIEW_COLOR,
  PRESET_SHAPES,
  type PresetColor,
  type PresetShape,
  parsePresetId,
} from '../presets';
import { TileGroup } from './TileGroup';

/** What is chosen so far of a drawn avatar. */
export interface Draft {
  /**
   * Both are missing until something is chosen, or when the avatar isn't a drawing that this app
   * knows.
   */
  shape?: PresetShape;
  colorId?: PresetColor['id'];
}

/**
 * A photo, an unknown avatar, none at all and a preset that parsePresetId can't read all give an
 * empty draft.
 */
export function draftOf(avatar: AvatarValue): Draft {
  const preset = avatar?.kind === 'preset' && parsePresetId(avatar.preset);
  return preset ? { shape: preset.shape, colorId: preset.color.id } : {};
}

interface PresetChoiceProps {
  draft: Draft;
  name: string;
  onChange: (draft: Draft) => void;
}

const ART_SIZE = 44;

/** Each choice shows itself with what is chosen of the other kind, and completes it. */
export function PresetChoice({ draft, name, onChange }: PresetChoiceProps) {
  const { avatars } = pl;
  // The defaults serve the pictures and the completion. The selection is compared with the draft
  // itself, so an empty one marks no tile.
  const { shape = 'initial', colorId = DEFAULT_PREVIEW_COLOR } = draft;
  const initial = initialOf(name);
  const art = (drawnShape: PresetShape, drawnColor: PresetColor['id']) => {
    // Falls back to the first colour, so that there is something to draw when the id isn't in the
    // theme.
    const color = avatarPresetColors.find(({ id }) => id === drawnColor) ?? avatarPresetColors[0];
    return <PresetArt preset={{ shape: drawnShape, color }} size={ART_SIZE} initial={initial} />;
  };
  return (
    <>
      <TileGroup
        title={avatars.shapeHeading}
        tiles={PRESET_SHAPES.map((option) => ({
          id: option,
          label: avatars.shapeOption(avatars.shapes[option]),
          isSelected: option === draft.shape,
          art: art(option, colorId),
          // Takes the colour along that the tile was showing. From an empty draft, one press on a
          // shape gives that shape in DEFAULT_PREVIEW_COLOR, which can be saved at once.
          choose: () => onChange({ shape: option, colorId }),
        }))}
      />
      <TileGroup
        title={avatars.colorHeading}
        tiles={avatarPresetColors.map(({ id }) => ({
          id,
          label: avatars.colorOption(avatars.colors[id]),
          isSelected: id === draft.colorId,
          art: art(shape, id),
          // Likewise, a colour pressed first comes with the shape "initial".
          choose: () => onChange({ shape, colorId: id }),
        }))}
      />
    </>
  );
}
