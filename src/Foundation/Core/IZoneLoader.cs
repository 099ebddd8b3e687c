namespace Ardo.Core;

/// <summary>The manager that loads zones, for use by the network connection.</summary>
public interface IZoneLoader
{
    /// <summary>Whether the zone has been loaded and the player is in it.</summary>
    bool IsLoaded { get; }

    void LoadingStop();
}
