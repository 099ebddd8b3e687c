namespace Ardo.Realm.Dungeons;

/// <summary>A player or bot in a <see cref="TimeSpaceRoom"/>.</summary>
sealed class TimeSpaceRoomMember(Character character, Role_e role, bool isNeighbour)
{
    readonly RollbackValue<Role_e> m_role = new(role);
    readonly RollbackValue<bool> m_isReady = new(false), m_isHidden = new(false);

    public Character Character { get; } = character;
    public Role_e Role { get => m_role.Value; set => m_role.Value = value; }
    public bool IsBot { get; } = isNeighbour;

    /// <summary>The member's rank grade in the garden this season, 1 being the best; 0 for none.</summary>
    public int Rating { get; init; }

    /// <summary>The name of the member's guild.</summary>
    public string Guild { get; init; } = "";

    public bool IsReady { get => m_isReady.Value; set => m_isReady.Value = value; }

    /// <summary>Whether the member has closed the room's window to do something else while waiting.</summary>
    public bool IsHidden { get => m_isHidden.Value; set => m_isHidden.Value = value; }
}
