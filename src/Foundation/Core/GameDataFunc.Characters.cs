using Ardo.Data;
using ardo_define;
using character_meta;

namespace Ardo.Core;

// Names, images and colours of player classes.
public static partial class GameDataFunc
{
    /// <summary>Returns sex and class in the player's language, such as "Man warrior".</summary>
    public static string GetCharacterName(character_data? characterMeta) =>
        characterMeta is null
            ? "" : $"{LocalizeText.Translation(characterMeta.Sex == sex_e.male ? 50463 : 50464)} {characterMeta.Meta_name}";

    public static string GetPortrait(character_data row) => GetPortrait(row.JobType, row.Sex);

    public static string GetPortrait(JobType_e job, sex_e sex) => GetClassPortrait(job, sex) is { Length: > 0 } face ? face : GetOtherPortrait(job, sex);

    /// <summary>Returns the small portrait of a class and sex, for lists.</summary>
    public static string GetThumbnail(character_data row) => GetThumbnail(row.JobType, row.Sex);

    public static string GetThumbnail(JobType_e job, sex_e sex) => GetClassThumbnail(job, sex) is { Length: > 0 } face ? face : GetOtherThumbnail(job, sex);

    public static string GetFullBodyImage(character_data row) => GetFullBodyImage(row.JobType, row.Sex);

    public static string GetFullBodyImage(JobType_e job, sex_e sex) => GetClassImageFull(job, sex) is { Length: > 0 } whole ? whole
        : GetOtherImageFull(job, sex);

    /// <summary>Returns the colours for indices in the colour palettes.</summary>
    public static void GetCharacterColors(
        int nHairIndex, int nEyeIndex, int nSkinindex, out Color hairColor, out Color eyeColor, out Color skinColor) =>
        (hairColor, eyeColor, skinColor) = (
            PaletteColor(TheGlobal.ARR_HAIR_COLOR_HEX, nHairIndex, "Hair"),
            PaletteColor(TheGlobal.ARR_EYE_COLOR_HEX, nEyeIndex, "Eye"),
            PaletteColor(TheGlobal.ARR_SKIN_COLOR_HEX, nSkinindex, "Skin"));

    /// <summary>Whether the player can create a character of this class now.</summary>
    public static bool IsOpenCharacter(character_data? characterMeta) =>
        characterMeta is { Open: true } && characterMeta.Milestone.IsReached();

    static Color PaletteColor(string[] palette, int index, string name)
    {
        // An invalid index uses the first colour.
        if (Color.TryParse(palette[index >= 0 && index < palette.Length ? index : 0], out Color color)) return color;
        Debug.LogError($"Cant' Parsed {name} Color Hex code.. {index}");
        return Color.Black;
    }
}
