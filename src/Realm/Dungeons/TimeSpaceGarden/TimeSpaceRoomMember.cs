namespace Ardo.Realm.Dungeons;

/// <summary>Somebody in a room.</summary>
sealed class TimeSpaceRoomMember(Character character, Role_e role, bool isNeighbour)
{
    readonly RollbackValue<Role_e> m_role = new(role);
    readonly RollbackValue<bool> m_isReady = new(false), m_isHidden = new(false);

    public Character Character { get; } = character;
    public Role_e Role { get => m_role.Value; set => m_role.Value = value; }
    public bool IsNeighbour { get; } = isNeighbour;

    /// <summary>His grade in the garden this season, from 1 for the champion; 0 without one.</summary>
    public int Rating { get; init; }

    public bool IsReady { get => m_isReady.Value; set => m_isReady.Value = value; }

    /// <summary>He does something else until all are ready.</summary>
    public bool IsHidden { get => m_isHidden.Value; set => m_isHidden.Value = value; }
}
