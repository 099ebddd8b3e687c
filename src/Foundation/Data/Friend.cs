using ardo_define;
using ardo_msg_define;
using ardo_msg_social;

namespace Ardo.Data;

/// <summary>The player's friends and friend requests.</summary>
public sealed class Friend : IData
{
    readonly Dictionary<social_relationship, List<FriendInfo>> m_dicInfolist = [];
    readonly List<FriendInfo> m_listFiltered = [];

    /// <summary>The results of the last search.</summary>
    public List<FriendInfo> ListFiltered => m_listFiltered;

    public List<FriendInfo> this[social_relationship eType]
    {
        get
        {
            if (!m_dicInfolist.TryGetValue(eType, out List<FriendInfo>? list)) m_dicInfolist[eType] = list = [];
            return list;
        }
    }

    /// <summary>Returns the relationship for a tab of the friends window.</summary>
    public static social_relationship GetType(int nTab) => (social_relationship)(nTab + 1);

    public void SetFriendList(social_relationship eType, List<social_info>? infos) => SetList(infos, this[eType]);

    public void SetFilteredList(List<social_info>? infos) => SetList(infos, m_listFiltered);

    /// <summary>Returns a friend's data, or an empty record if there is none.</summary>
    public FriendInfo GetFriendInfo(social_relationship eType, long lDbId) => this[eType].Find(friend => friend.nCharDbId == lDbId);

    public FriendInfo GetFriendInfo(social_relationship eType, string strName) =>
        this[eType].Find(friend => string.Compare(friend.strCharName, strName, StringComparison.CurrentCulture) == 0);

    public bool RemoveFriendInfo(social_relationship eType, long lDbId)
    {
        int index = this[eType].FindIndex(friend => friend.nCharDbId == lDbId);
        if (index >= 0) this[eType].RemoveAt(index);
        return index >= 0;
    }

    static void SetList(List<social_info>? infos, List<FriendInfo> listFriends)
    {
        listFriends.Clear();
        foreach (social_info info in infos ?? [])
        {
            FriendInfo friend = default;
            friend.Set(info, listFriends.Count);
            listFriends.Add(friend);
        }
    }

    /// <summary>Data of a friend, as the server last sent it.</summary>
    public record struct FriendInfo(
        int nIndex, long nCharDbId, int nMetaId, long nGuildDbId, int nGuildEmblem, int nCharLevel, string strCharName,
        int nGuildLevel, string strGuildName, long nLastLogOut, bool bContact, int nCP)
    {
        public void Set(social_info info, int index) => this = new(
            index, info.Pc_db_id, info.Unit_meta_id, info.Guild_db_id, info.Guild_emblem, info.Level, info.Name ?? "",
            info.Guild_level, info.Guild_name ?? "", info.Last_login_date, info.Status == social_status.online, info.Cp);

        /// <summary>Clears the data, but keeps the index in the list.</summary>
        public void ReSet() => this = new() { nIndex = nIndex, strCharName = "", strGuildName = "" };
    }
}
