using zone_meta;

namespace Ardo.Realm.Matching;

/// <summary>People who wait together until there are enough of them.</summary>
sealed class MatchTeam(IMatchContent place, zone_data zone, DateTime since)
{
    readonly RollbackValue<Question<bool>?> m_ready = new(null);
    readonly RollbackValue<bool> m_isEnough = new(false);

    public IMatchContent Place => place;
    public zone_data Zone => zone;
    public DateTime Since => since;

    public RollbackList<MatchMember> Members { get; } = [];

    /// <summary>The last question before it begins; none while people are missing.</summary>
    public Question<bool>? Ready { get => m_ready.Value; set => m_ready.Value = value; }

    /// <summary>They want to go as they are.</summary>
    public bool IsEnough { get => m_isEnough.Value; set => m_isEnough.Value = value; }

    public int Free => place.SizeOf(zone) - Members.Count;

    public IEnumerable<MatchMember> People => Members.Where(member => !member.IsNeighbour);
}
