using zone_meta;

namespace Ardo.Realm.Matching;

/// <summary>A team that waits in matchmaking until it is full.</summary>
sealed class MatchTeam(IMatchContent place, zone_data zone, DateTime since)
{
    readonly RollbackValue<Question<bool>?> m_ready = new(null);
    readonly RollbackValue<bool> m_isEnough = new(false);

    public IMatchContent Content => place;
    public zone_data Zone => zone;
    public DateTime Since => since;

    public RollbackList<MatchMember> Members { get; } = [];

    /// <summary>The ready check before the start; null while the team waits for players.</summary>
    public Question<bool>? Ready { get => m_ready.Value; set => m_ready.Value = value; }

    /// <summary>Whether the party wants to start with free places instead of waiting for other players.</summary>
    public bool IsEnough { get => m_isEnough.Value; set => m_isEnough.Value = value; }

    public int Free => place.SizeOf(zone) - Members.Count;

    public IEnumerable<MatchMember> People => Members.Where(member => !member.IsBot);
}
