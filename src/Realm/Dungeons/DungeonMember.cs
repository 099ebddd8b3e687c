namespace Ardo.Realm.Dungeons;

/// <summary>A member of a dungeon run. Kept across reconnections, which replace the avatar.</summary>
public sealed class DungeonMember(Character character)
{
    public Character Character { get; } = character;
    public CombatTotals Merits { get; } = new();

    public bool HasHelped => Merits is not { Harm: 0, Healed: 0, HelpedUp: 0 };

    /// <summary>The unit id by which clients know the member. It stays the same after a disconnection, until the member reconnects.</summary>
    public int UnitId { get; set; }

    /// <summary>Whether the member has paid for the entry.</summary>
    public bool HasPaid { get; set; }

    public bool HasDoubleReward { get; set; }

    public bool HasGivenUp { get; set; }

    public int Rises { get; set; }

    public int Votes { get; set; }

    public bool HasVoted { get; set; }

    /// <summary>The result of a won run. It is sent again when the member reconnects.</summary>
    public ardo_msg_dungeon.sa_dungeon_complete? Result { get; set; }
}
