using System.Globalization;
using Ardo.Data;
using static Ardo.Options.GraphicsQualityOption;

namespace Ardo.Options;

/// <summary>What a computer shows until its player chooses: as much as it can draw 60 times a second.</summary>
public static class FirstLevel
{
    public const int FRAMES = 60;

    /// <summary>The level from 0 to 4 that the game has chosen; none once the player has.</summary>
    const string KEY = "FirstLevel";

    const int CARD = 4, PROCESSOR = 3, NONE = -1;

    /// <summary>Called once at the start of the program; a choice that was made stays.</summary>
    public static void Keep(bool hasGraphicsCard)
    {
        if (Preferences.Has(SystemOption.GRAPHICS_KEY)) return;
        int level = hasGraphicsCard ? CARD : PROCESSOR;
        Preferences.Set(KEY, level);
        Preferences.Set(SystemOption.GRAPHICS_KEY, FlagsOf(level).ToString(CultureInfo.InvariantCulture));
        Preferences.Set(SystemOption.FRAMES_KEY, FRAMES);
    }

    /// <summary>The machine is too slow for this level; nothing happens when the player has chosen it.</summary>
    public static void StepDown()
    {
        int level = Preferences.GetInt(KEY, NONE) - 1;
        if (level < 0) return;
        Preferences.Set(KEY, level);
        SystemOption options = DataManager.Instance.Access<SystemOption>();
        options.SetGraphicOption(options.GraphicOptionState with { GraphicsOptionData = FlagsOf(level), SelectGraphicQa = LevelOf(FlagsOf(level)) });
    }

    /// <summary>From now on the player's choice counts.</summary>
    public static void End() => Preferences.Set(KEY, NONE);

    /// <summary>No tree may hide the character, however little is drawn.</summary>
    static long FlagsOf(int level) => QualityOptions[level] | WORLD_PROP_ALPHA_BLEND_ENABLE;
}
