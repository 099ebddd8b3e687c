namespace Ardo.Realm.Pvp;

/// <summary>A duel between two characters, outside the colosseum.</summary>
sealed class Duel(Avatar challenger, Avatar defender)
{
    public Avatar Challenger { get; } = challenger;
    public Avatar Defender { get; } = defender;

    public Question<bool>? Question { get; set; }

    /// <summary>Health of both characters before the duel, which is restored afterwards.</summary>
    public (int Challenger, int Defender) Health { get; set; }

    /// <summary>The cool-downs from before the duel. They are restored afterwards, so that nobody fights a duel only to reset them.</summary>
    public Dictionary<Avatar, ActionLimits.PausedCoolTimes> Waits { get; } = [];

    public Position Centre { get; set; }

    /// <summary>When the time is up, in <see cref="GameServer.AwakeTime"/>; null before the fight starts.</summary>
    public DateTime? Ends { get; set; }

    /// <summary>Whether the duel was accepted: the countdown or the fight is running.</summary>
    public bool IsOn { get; set; }

    public bool Has(Avatar? avatar) => avatar is not null && (avatar == Challenger || avatar == Defender);

    public Avatar OtherOf(Avatar avatar) => avatar == Challenger ? Defender : Challenger;
}
