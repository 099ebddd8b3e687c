namespace Ardo.Options;

/// <summary>The page of the options for sounds and notices.</summary>
public sealed class OptionDevice : Component
{
    /// <summary>What has a volume of its own.</summary>
    public enum eSOUND_TYPE
    {
        eMaster = 0,
        eEffect = 1,
        eVoice = 2,
        eBgm = 3,
        eEnd = 4,
    }
}
