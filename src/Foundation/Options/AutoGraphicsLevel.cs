using System.Globalization;
using Ardo.Data;
using static Ardo.Options.GraphicsQualityOption;

namespace Ardo.Options;

/// <summary>What a computer shows until its player chooses: as much as it can draw 60 times a second.</summary>
public static class AutoGraphicsLevel
{
    public const int FRAMES = 60;

    /// <summary>The level from 0 to 4 with which the game starts; none once the player has chosen.</summary>
    const string KEY = "FirstLevel";

    const int CARD = 4, PROCESSOR = 3, NONE = -1;

    static AutoGraphicsLevel() => App.Reset.Add(static () => Most = CARD);

    /// <summary>More than this isn't tried on this computer.</summary>
    public static int Most { get; private set; } = CARD;

    /// <summary>The level that this computer has kept for some minutes, and with which the next start begins.</summary>
    public static int ProvenLevel => Math.Max(0, Preferences.GetInt(KEY, NONE));

    /// <summary>Called once at the start of the program; a choice that was made stays.</summary>
    public static void Initialize(bool hasGraphicsCard)
    {
        Most = hasGraphicsCard ? CARD : PROCESSOR;
        if (!Preferences.Has(SystemOption.GRAPHICS_KEY))
        {
            Preferences.Set(KEY, Most);
            Preferences.Set(SystemOption.FRAMES_KEY, FRAMES);
        }
        else if (!Enumerable.Range(0, CARD + 1).Select(Text).Contains(Preferences.GetString(SystemOption.GRAPHICS_KEY))) return;
        // What a busy evening has left of the pictures ends with it.
        if (Preferences.GetInt(KEY, NONE) is >= 0 and var level) Preferences.Set(SystemOption.GRAPHICS_KEY, Text(Math.Min(level, Most)));
    }

    /// <summary>Shows this level, and remembers what the next start begins with; nothing happens when the player has chosen.</summary>
    public static void Apply(int level, int held)
    {
        if (Preferences.GetInt(KEY, NONE) is not (>= 0 and var kept)) return;
        if (held != kept) Preferences.Set(KEY, held);
        SystemOption options = DataManager.Instance.Access<SystemOption>();
        if (options.GraphicOptionState.GraphicsOptionData is var flags && flags == FlagsOf(level)) return;
        options.SetGraphicOption(options.GraphicOptionState with { GraphicsOptionData = FlagsOf(level), SelectGraphicQa = LevelOf(FlagsOf(level)) });
    }

    /// <summary>From now on the player's choice counts.</summary>
    public static void End() => Preferences.Set(KEY, NONE);

    static string Text(int level) => FlagsOf(level).ToString(CultureInfo.InvariantCulture);

    /// <summary>No tree may hide the character, however little is drawn.</summary>
    static long FlagsOf(int level) => QualityOptions[level] | WORLD_PROP_ALPHA_BLEND_ENABLE;
}
