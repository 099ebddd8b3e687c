namespace Ardo.Data;

/// <summary>The last story episode that was reached on this device.</summary>
public sealed class LastEpisodeInfo
{
    public int LastEpisode;
}
