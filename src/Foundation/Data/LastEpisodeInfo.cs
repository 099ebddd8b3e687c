namespace Ardo.Data;

/// <summary>The last episode of the main story that was reached on this device.</summary>
public sealed class LastEpisodeInfo
{
    public int LastEpisode;
}
