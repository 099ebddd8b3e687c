using ardo_msg_party;

namespace Ardo.Realm.Social;

/// <summary>A character in a party, or one who is invited to it.</summary>
public sealed record PartyMember(Character Who, party_member_grade_e Grade)
{
    public bool IsJoined => Grade != party_member_grade_e.Invited;
}
