namespace Ardo.Realm.Dungeons;

/// <summary>Somebody in a room.</summary>
sealed class Guest(Character character, Role_e role, bool isNeighbour)
{
    public Character Character { get; } = character;
    public Role_e Role { get; set; } = role;
    public bool IsNeighbour { get; } = isNeighbour;

    /// <summary>His grade in the garden this season, from 1 for the champion; 0 without one.</summary>
    public int Rating { get; init; }

    public bool IsReady { get; set; }

    /// <summary>He does something else until all are ready.</summary>
    public bool IsHidden { get; set; }
}
