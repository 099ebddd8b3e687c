namespace Ardo.Core;

/// <summary>A manager that has to be told when the player changes to another zone.</summary>
public interface IZoneEntry
{
    /// <summary>Called before the client requests the zone.</summary>
    void OnZoneEnter()
    {
    }

    /// <summary>Called after the client has told the server that the zone is loaded.</summary>
    void OnZoneLoaded()
    {
    }
}
