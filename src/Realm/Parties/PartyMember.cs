using ardo_msg_party;

namespace Ardo.Realm.Social;

/// <summary>Somebody in a party, or asked into it.</summary>
public sealed record PartyMember(Character Who, party_member_grade_e Grade)
{
    public bool IsJoined => Grade != party_member_grade_e.Invited;
}
