using System.Globalization;
using Ardo.Data;
using static Ardo.Options.GraphicsQualityOption;

namespace Ardo.Options;

/// <summary>Until the player chooses a graphics level, uses the highest one that runs at 60 frames per second.</summary>
public static class AutoGraphicsLevel
{
    public const int FRAMES = 60;

    /// <summary>Preference key of the level, 0 to 4, with which the game starts; -1 once the player has chosen one.</summary>
    const string KEY = "FirstLevel";

    const int CARD = 4, PROCESSOR = 3, NONE = -1;

    static AutoGraphicsLevel() => App.Reset.Add(static () => Most = CARD);

    /// <summary>The highest level that is tried on this computer.</summary>
    public static int Most { get; private set; } = CARD;

    /// <summary>The level in use, from 0; -1 if the player has changed single options.</summary>
    public static int Level => LevelOf(DataManager.Instance.Access<SystemOption>().GraphicOptionState.GraphicsOptionData) - 1;

    /// <summary>The level that has run well for some minutes on this computer; the next start uses it.</summary>
    public static int ProvenLevel => Math.Max(0, Preferences.GetInt(KEY, NONE));

    /// <summary>Whether the level is chosen automatically, because the player has chosen none.</summary>
    public static bool IsOn => Preferences.GetInt(KEY, NONE) >= 0;

    /// <summary>Chooses the first level at program start, unless the player has chosen one.</summary>
    public static void Initialize(bool hasGraphicsCard)
    {
        Most = hasGraphicsCard ? CARD : PROCESSOR;
        if (!Preferences.Has(SystemOption.GRAPHICS_KEY))
        {
            Preferences.Set(KEY, Most);
            Preferences.Set(SystemOption.FRAMES_KEY, FRAMES);
        }
        else if (!Enumerable.Range(0, CARD + 1).Select(Text).Contains(Preferences.GetString(SystemOption.GRAPHICS_KEY))) return;
        // Start with the saved level, since the last session may have ended at a lower one because of a short slow phase.
        if (Preferences.GetInt(KEY, NONE) is >= 0 and var level) Preferences.Set(SystemOption.GRAPHICS_KEY, Text(Math.Min(level, Most)));
    }

    /// <summary>
    /// Switches to a level, and saves <paramref name="held"/>, the level that has run well for some minutes, for the next start. Does nothing once the player
    /// has chosen a level.
    /// </summary>
    public static void Apply(int level, int held)
    {
        if (Preferences.GetInt(KEY, NONE) is not (>= 0 and var kept)) return;
        if (held != kept) Preferences.Set(KEY, held);
        SystemOption options = DataManager.Instance.Access<SystemOption>();
        if (options.GraphicOptionState.GraphicsOptionData is var flags && flags == FlagsOf(level)) return;
        options.SetGraphicOption(options.GraphicOptionState with { GraphicsOptionData = FlagsOf(level), SelectGraphicQa = LevelOf(FlagsOf(level)) });
    }

    /// <summary>Stops the automatic choice, because the player has chosen a level.</summary>
    public static void End() => Preferences.Set(KEY, NONE);

    /// <summary>Starts the automatic choice again, beginning with this level.</summary>
    public static void Resume(int level)
    {
        Preferences.Set(KEY, level);
        Apply(level, level);
    }

    static string Text(int level) => FlagsOf(level).ToString(CultureInfo.InvariantCulture);

    /// <summary>Returns the flags of a level's preset, plus the flag that makes objects in front of the character transparent.</summary>
    static long FlagsOf(int level) => QualityOptions[level] | WORLD_PROP_ALPHA_BLEND_ENABLE;
}
