using Ardo.Realm.Runs;
using ardo_msg_party;

namespace Ardo.Realm.Social;

/// <summary>A party. Its members are ordered by the time of joining. Invited characters already take up a place.</summary>
public sealed class Party(long id)
{
    public const int Most = ardo_defineConstants.MAX_PARTY_MEMBER;

    public long Id { get; } = id;

    /// <summary>The run whose allies are shown as this party; null for a real party.</summary>
    internal Run? Run { get; init; }

    public IReadOnlyList<PartyMember> Places { get; internal set; } = [];

    public IEnumerable<Character> Members => Places.Where(place => place.IsJoined).Select(place => place.Who);

    public Character? Leader => Places.FirstOrDefault(place => place.Grade == party_member_grade_e.Master)?.Who;

    public bool IsFull => Places.Count >= Most;

    public PartyMember? PlaceOf(Character who) => Places.FirstOrDefault(place => place.Who.Id == who.Id);
}
