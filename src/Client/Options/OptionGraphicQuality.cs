namespace Ardo.Options;

/// <summary>The page of the options for the quality of the picture.</summary>
public sealed class OptionGraphicQuality : Component
{
    /// <summary>Where the player chooses whose effects are shown. The names are keys of preferences.</summary>
    public enum EUserGraphicsEffectOptionType
    {
        BEGIN = 0,
        ALL = 1,
        COLOSSEUM = 2,
        TIMESPACE = 3,
        RAID = 4,
    }
}
