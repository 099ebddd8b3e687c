namespace Ardo.Core;

/// <summary>The manager that loads a zone, as the connection knows it.</summary>
public interface IZoneLoader
{
    /// <summary>The zone stands and the player is in it.</summary>
    bool IsLoaded { get; }

    void LoadingStop();
}
