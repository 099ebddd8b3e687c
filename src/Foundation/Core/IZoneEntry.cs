namespace Ardo.Core;

/// <summary>A manager that has to do something around the way into another zone.</summary>
public interface IZoneEntry
{
    /// <summary>The player is about to ask for the zone.</summary>
    void OnZoneEnter()
    {
    }

    /// <summary>The server has just been told that the zone is loaded.</summary>
    void OnZoneLoaded()
    {
    }
}
