using ardo_msg_party;

namespace Ardo.Data;

/// <summary>The player's party, as the server last sent it.</summary>
public sealed class Party : IData
{
    const int FULL = 4;

    readonly List<PartyMember> m_listPartyMember = [];

    public enum eMEMBER_STATE : byte
    {
        None,
        Wait,
        Joined,
    }

    public long PartyId { get; private set; }

    public int PartyQuestMetaId { get; set; }

    /// <summary>The player's request to enter a dungeon or other content; null for none.</summary>
    public RunRequest? Search { get; set; }

    /// <summary>The zone that the player has asked to enter; 0 for none.</summary>
    public int ZoneMetaId => Search?.ZoneMetaId ?? 0;

    public bool IsParty => PartyId > 0;

    /// <summary>Whether the party is full. Invited players count, too.</summary>
    public bool IsFullParty => m_listPartyMember.Count >= FULL;

    public int PartyMemberCount => m_listPartyMember.Count(IsJoined);

    /// <summary>All members in the server's order, including the player and invited players.</summary>
    public IReadOnlyList<PartyMember> Members => m_listPartyMember;

    public void SetPartyId(long id) => PartyId = id;

    public void SetPartyMembers(List<party_member_info> members)
    {
        PartyMember[] before = [.. m_listPartyMember];
        m_listPartyMember.Clear();
        foreach (party_member_info member in members)
        {
            PartyMember? known = Array.Find(before, other => other.CharacterDbId == member.Pc_db_id);
            m_listPartyMember.Add(new PartyMember(member) { HasLostLine = !member.Online && known is { IsConnected: true } or { HasLostLine: true } });
        }
    }

    public void ResetParty()
    {
        PartyId = -1;
        m_listPartyMember.Clear();
    }

    public void Release() => ResetParty();

    public PartyMember? GetPartyMember(long characterDbId) => m_listPartyMember.Find(member => member.CharacterDbId == characterDbId);

    public bool IsMyPartyMember(long characterDbId) => GetPartyMember(characterDbId) is not null;

    public PartyMember? GetPartyMemberByUnitId(int instantId) => m_listPartyMember.Find(member => member.InstantId == instantId);

    public PartyMember GetPartyMemberByIndex(int index) => m_listPartyMember[index];

    public eMEMBER_STATE GetPartyMemberState(long characterDbId) => GetPartyMember(characterDbId) switch
    {
        null => eMEMBER_STATE.None,
        { Grade: party_member_grade_e.Invited } => eMEMBER_STATE.Wait,
        _ => eMEMBER_STATE.Joined,
    };

    public int GetLoginPartyUserCount(bool exceptMe) => OnlineMembers(exceptMe).Count();

    /// <summary>Returns the online member at this index; null if fewer members are online.</summary>
    public PartyMember? GetLoginPartyMember(int index, bool exceptMe) => OnlineMembers(exceptMe).ElementAtOrDefault(index);

    static bool IsJoined(PartyMember member) => member.Grade is party_member_grade_e.Master or party_member_grade_e.Normal;

    public IEnumerable<PartyMember> OnlineMembers(bool exceptMe) =>
        m_listPartyMember.Where(member => member.IsConnected && IsJoined(member) && !(exceptMe && member.isMe));
}
