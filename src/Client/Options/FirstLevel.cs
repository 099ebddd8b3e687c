using System.Globalization;
using Ardo.Data;
using static Ardo.Options.GraphicsQualityOption;

namespace Ardo.Options;

/// <summary>What a computer shows until its player chooses: more than a phone.</summary>
public static class FirstLevel
{
    /// <summary>Called once at the start of the program; a choice that was made stays.</summary>
    public static void Keep(bool hasGraphicsCard)
    {
        if (Preferences.Has(SystemOption.GRAPHICS_KEY)) return;
        // Without a card the costly effects stay off, but no tree may hide the character.
        long level = hasGraphicsCard
            ? (long)EGraphicsOptionPreset.QUALITY_HIGHEST : (long)EGraphicsOptionPreset.QUALITY_HIGH | WORLD_PROP_ALPHA_BLEND_ENABLE;
        Preferences.Set(SystemOption.GRAPHICS_KEY, level.ToString(CultureInfo.InvariantCulture));
    }
}
