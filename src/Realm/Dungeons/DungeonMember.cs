namespace Ardo.Realm.Dungeons;

/// <summary>A member of a dungeon run. Kept across reconnections, which replace the avatar.</summary>
public sealed class DungeonMember(Character character)
{
    public Character Character { get; } = character;
    public CombatTotals Totals { get; } = new();

    public bool HasHelped => Totals is not { DamageDealt: 0, Healed: 0, RevivedOthers: 0 };

    /// <summary>The unit id by which clients know the member. It stays the same after a disconnection, until the member reconnects.</summary>
    public int UnitId { get; set; }

    /// <summary>Whether the member has paid for the entry.</summary>
    public bool HasPaid { get; set; }

    /// <summary>Whether the member joined only after the run had started.</summary>
    public bool HasComeLate { get; set; }

    public bool HasDoubleReward { get; set; }

    public bool HasGivenUp { get; set; }

    public int Revivals { get; set; }

    public int Votes { get; set; }

    public bool HasVoted { get; set; }

    /// <summary>The result of a won run. It is sent again when the member reconnects.</summary>
    public ardo_msg_dungeon.sa_dungeon_complete? Result { get; set; }
}
