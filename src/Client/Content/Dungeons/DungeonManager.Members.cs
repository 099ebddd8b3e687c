using Ardo.Wire;
using Ardo.World;
using ardo_msg_dungeon;

namespace Ardo.Content;

// The other members of a run. Their appearance is stored as soon as they are visible, because the vote at the end needs it.
public sealed partial class DungeonManager
{
    readonly Dictionary<int, UnitInfo> m_dicMemberInfos = [];
    readonly HashSet<int> m_listFindMembers = [];

    public void SetDungeonMembersInfo(IEnumerable<dungeon_member_info> members)
    {
        foreach (dungeon_member_info member in members)
            if (!m_dicMemberInfos.ContainsKey(member.UnitInstantId)) m_listFindMembers.Add(member.UnitInstantId);
        FindMembers();
    }

    public UnitInfo? GetDungeonMemberInfo(int unitInstantId) => m_dicMemberInfos.GetValueOrDefault(unitInstantId);

    /// <summary>Called each frame: stores the members who have become visible.</summary>
    internal void FindMembers()
    {
        if (m_listFindMembers.Count == 0) return;
        foreach (int id in m_listFindMembers)
            if (UnitInfo.Of(id) is { } info) m_dicMemberInfos[id] = info;
        m_listFindMembers.RemoveWhere(m_dicMemberInfos.ContainsKey);
    }

    void ForgetMembers()
    {
        m_dicMemberInfos.Clear();
        m_listFindMembers.Clear();
    }

    /// <summary>A member's data at the time when he was first visible.</summary>
    public sealed record UnitInfo(
        int level, string name, long guildDbId, string guildName, int guildEmblem, string allianceName, int allianceEmblem, PlayerView.Param pvParam)
    {
        public static UnitInfo? Of(int unitInstantId)
        {
            if (UnitManager.Instance?.GetUnit(unitInstantId) is not { p_UnitParts: not null, p_UnitData: { } unit }) return null;
            return PlayerView.GetPlayerViewParam(unitInstantId, bLsyerSet: false) is { } look
                ? new(unit.Level, unit.UnitName, unit.GuildDbId, unit.GuildName, unit[SyncVar.UNIT_GUILD_EMBLEM], unit.AllianceName,
                    unit[SyncVar.UNIT_ALLIANCE_EMBLEM], look) : null;
        }
    }
}
