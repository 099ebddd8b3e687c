namespace Ardo.Realm.Dungeons;

/// <summary>Somebody's part in a run, wherever his body is just now.</summary>
public sealed class DungeonMember(Character character)
{
    public Character Character { get; } = character;
    public CombatTotals Merits { get; } = new();

    public bool HasHelped => Merits is not { Harm: 0, Healed: 0, HelpedUp: 0 };

    /// <summary>The number of his unit, by which the games know him; the last one if he has lost his line.</summary>
    public int UnitId { get; set; }

    /// <summary>He has paid for his entry.</summary>
    public bool HasPaid { get; set; }

    public bool HasDoubleReward { get; set; }

    public bool HasGivenUp { get; set; }

    public int Rises { get; set; }

    public int Votes { get; set; }

    public bool HasVoted { get; set; }

    /// <summary>How it went for him, once it is won; told again when he comes back.</summary>
    public ardo_msg_dungeon.sa_dungeon_complete? Result { get; set; }
}
