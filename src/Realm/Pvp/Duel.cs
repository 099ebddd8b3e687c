namespace Ardo.Realm.Pvp;

/// <summary>Two people and a difference of opinion.</summary>
sealed class Duel(Avatar challenger, Avatar defender)
{
    public Avatar Challenger { get; } = challenger;
    public Avatar Defender { get; } = defender;

    public Question<bool>? Question { get; set; }

    /// <summary>How healthy both were before, which they are again afterwards.</summary>
    public (int Challenger, int Defender) Health { get; set; }

    /// <summary>What both were waiting for before, so that nobody fights a duel only to have his skills back.</summary>
    public Dictionary<Avatar, ActionLimits.PausedCoolTimes> Waits { get; } = [];

    public Position Centre { get; set; }

    /// <summary>When it is over by itself; null until they may strike.</summary>
    public DateTime? Ends { get; set; }

    /// <summary>They have agreed, and count down or fight.</summary>
    public bool IsOn { get; set; }

    public bool Has(Avatar? avatar) => avatar is not null && (avatar == Challenger || avatar == Defender);

    public Avatar OtherOf(Avatar avatar) => avatar == Challenger ? Defender : Challenger;
}
