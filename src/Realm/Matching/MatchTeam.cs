using zone_meta;

namespace Ardo.Realm.Matching;

/// <summary>People who wait together until there are enough of them.</summary>
sealed class MatchTeam(IMatchPlace place, zone_data zone, DateTime since)
{
    public IMatchPlace Place => place;
    public zone_data Zone => zone;
    public DateTime Since => since;

    public List<MatchMember> Members { get; } = [];

    /// <summary>The last question before it begins; none while people are missing.</summary>
    public Question<bool>? Ready { get; set; }

    /// <summary>They want to go as they are.</summary>
    public bool IsEnough { get; set; }

    public int Free => place.SizeOf(zone) - Members.Count;

    public IEnumerable<MatchMember> People => Members.Where(member => !member.IsNeighbour);
}
