/*
 * Keeps three separate rosters: the matched team, the dungeon's members, and the blue and red
 * colosseum teams with a team id. Each Set method replaces its whole roster instead of merging,
 * and Release empties all three. Callers read a roster by count and index, and an index outside it
 * gives null or an empty record, not an exception.
 */
using ardo_msg_define;
using ardo_msg_dungeon;
using ardo_msg_matching;

namespace Ardo.Data;

/// <summary>The players in the player's match or dungeon, including himself: team mates and opponents.</summary>
public sealed class Matching : IData
{
    List<TeamMember> m_listMatchingMember = [];
    List<DungeonMember> m_listDungeonMember = [];
    List<match_member_info> m_listColosseumBlueMember = [];
    List<match_member_info> m_listColosseumRedMember = [];

    public long ColosseumTeamId { get; private set; }

    public void Release()
    {
        ClearMatchingMembers();
        ClearDungeonMember();
        ClearColossumMember();
    }

    public void SetMatchingMembers(IEnumerable<TeamMember> members) => m_listMatchingMember = [.. members];

    public void ClearMatchingMembers() => m_listMatchingMember = [];

    public int GetMatchingMemberCount() => m_listMatchingMember.Count;

    public TeamMember? GetMatchingMember(int index) => m_listMatchingMember.ElementAtOrDefault(index);

    /// <summary>
    /// Copies the two ids at once, so later changes to the messages have no effect here.
    /// </summary>
    public void SetDungeonMembers(IEnumerable<dungeon_member_info> members) =>
        m_listDungeonMember = [.. members.Select(member => new DungeonMember(member.UnitInstantId, member.UnitMetaId))];

    public void ClearDungeonMember() => m_listDungeonMember = [];

    public int GetDungeonMemberCount() => m_listDungeonMember.Count;

    /// <summary>
    /// The record is a struct, so a bad index gives ids 0 and 0, not null: with 3 members, index 3
    /// does.
    /// </summary>
    public DungeonMember GetDungeonMemberByIndex(int index) => m_listDungeonMember.ElementAtOrDefault(index);

    /// <summary>
    /// Keeps the caller's lists without copying them; a null team becomes an empty list, so its
    /// count is 0.
    /// </summary>
    public void SetColossumMember(long lTeamId, List<match_member_info>? blue, List<match_member_info>? red) =>
        (ColosseumTeamId, m_listColosseumBlueMember, m_listColosseumRedMember) = (lTeamId, blue ?? [], red ?? []);

    public void ClearColossumMember() => SetColossumMember(0, null, null);

    /// <summary>Returns the member of the blue team at this index; null if there is none.</summary>
    public match_member_info? GetColossumBlueMember(int index) => m_listColosseumBlueMember.ElementAtOrDefault(index);

    public match_member_info? GetColossumRedMember(int index) => m_listColosseumRedMember.ElementAtOrDefault(index);

    public int GetColossumBlueMemberCount() => m_listColosseumBlueMember.Count;

    public int GetColossumRedMemberCount() => m_listColosseumRedMember.Count;

    /// <summary>A player in the same dungeon.</summary>
    public readonly record struct DungeonMember(int InstanceId, int UnitMetaId);
}
