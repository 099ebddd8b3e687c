using System.Globalization;
using Ardo.Badges;
using ardo_msg_define;
using npcgiftcollection_meta;
using npclike_meta;

namespace Ardo.Data;

/// <summary>The player's favour with NPCs, and the gifts received from them.</summary>
public sealed partial class Favorability : IData
{
    readonly Dictionary<int, NpcInfo> m_dicNpcInfo = [];
    readonly List<GiftPack> m_listGiftPack = [];
    readonly Dictionary<int, GiftPack> m_dicGiftPack = [];
    readonly Dictionary<int, GiftInfo> m_dicGiftInfo = [];
    readonly HashSet<int> m_dicRewardConductInfo = [];
    readonly List<int> m_listChatEmoticon = [];
    readonly List<int> m_listNewBookTab = [];
    readonly List<int> m_listNewNpcItem = [];

    List<NpcInfo> m_listNpcInfo = [];
    int m_nAcquireNpcCount;
    int m_nAcquireGiftCount;
    int m_nGiftMetaId;

    /// <summary>Id of the gift that is selected in the list of gifts.</summary>
    public int GiftMetaId { get => m_nGiftMetaId; set => m_nGiftMetaId = value; }

    public IReadOnlyList<int> ListNewBookTab => m_listNewBookTab;

    public IReadOnlyList<int> ListNewNpcItem => m_listNewNpcItem;

    public void Initialize()
    {
        foreach (npclike_data row in MetaTable.Instance.All<npclike_data>())
            if (UnitOf(row) is not 0 and var unit) m_dicNpcInfo.TryAdd(unit, new(row));
        m_listNpcInfo = [.. m_dicNpcInfo.Values.OrderBy(npc => npc.Index)];
        foreach (npcgiftcollection_data row in MetaTable.Instance.All<npcgiftcollection_data>())
        {
            GiftPack pack = new(row);
            m_listGiftPack.Add(pack);
            foreach (GiftInfo gift in pack.ListGiftPack)
                if (m_dicGiftInfo.TryAdd(gift.GiftMetaID, gift)) m_dicGiftPack.Add(gift.GiftMetaID, pack);
        }
    }

    public void UpdateList(IEnumerable<npc_like> likes)
    {
        foreach (npc_like like in likes) UpdateNpcFavorite(like.Meta_id, like.Favor_value, like.Artworkflag, bStart: true);
    }

    /// <summary>Sets the player's favour with an NPC. Returns the ids of the new gifts that the player gets for this favour.</summary>
    public IReadOnlyList<int> UpdateNpcFavorite(int nNpclikeMetaId, int nValue, int nArtworkFlag, bool bStart)
    {
        if (GetNPCInfoFromNpclikeMetaId(nNpclikeMetaId) is not { } npc) return [];
        Meet(npc);
        (npc.FavoriteValue, npc.ArtworkFlag) = (nValue, nArtworkFlag);
        npc.FavorPercent = Math.Min(100, (float)nValue / Math.Max(1, npc.NpcLikeData.Like_exp) * 100);
        int[] given = [.. (npc.NpcLikeData.Like_rewards ?? []).Where(reward => npc.FavorPercent >= reward.Like_num).Select(reward => reward.Gift_meta_id)
            .Where(gift => Receive(gift, bStart))];
        MessageSender.Instance.NPCLikeFavoriteUpdate(given.Length > 0);
        return given;
    }

    /// <summary>Marks an NPC as met by the player.</summary>
    public void AddNpc(int nNpclikeMetaId)
    {
        if (GetNPCInfoFromNpclikeMetaId(nNpclikeMetaId) is not { IsAcquire: false } npc) return;
        Meet(npc);
        Mark(m_listNewNpcItem, eBadgeType.MenuLikeNpcItem, npc.NpcLikeData.Meta_id);
    }

    /// <summary>Marks the reward of a gift collection as claimed. Called for each entry when the server sends the list of all claimed rewards.</summary>
    public void SetNpcLikeConductInfo(conduct_reward? reward)
    {
        if (reward is not null) Conduct(reward.Conduct_meta_id);
    }

    /// <summary>Marks the reward of a gift collection as claimed; returns false if it already was.</summary>
    public bool SetNpcLikeConductInfo(int nCollectionMetaId) => Conduct(nCollectionMetaId);

    /// <summary>Whether the reward of a gift collection has been claimed.</summary>
    public bool IsImmediateConductReward(int nCollectionMetaId) => m_dicRewardConductInfo.Contains(nCollectionMetaId);

    public void Clear()
    {
        foreach (NpcInfo npc in m_listNpcInfo) npc.Clear();
        foreach (GiftPack pack in m_listGiftPack) pack.Clear();
    }

    /// <summary>Returns all NPCs, sorted by their index.</summary>
    public IReadOnlyList<NpcInfo> GetNpcInfoList() => m_listNpcInfo;

    public IReadOnlyList<GiftPack> GetGiftPackList() => m_listGiftPack;

    /// <summary>Returns the chat emoticons that complete gift collections have unlocked.</summary>
    public IReadOnlyList<int> GetChatEmoticonList() => m_listChatEmoticon;

    public NpcInfo? GetNPCInfo(int nUnitMetaId) => m_dicNpcInfo.GetValueOrDefault(nUnitMetaId);

    public NpcInfo? GetNPCInfoFromNpclikeMetaId(int nNpclikeMetaId) =>
        MetaTable.Instance.Get<npclike_data>(nNpclikeMetaId) is { } row ? GetNPCInfo(UnitOf(row)) : null;

    public int GetAcquireNpcCount() => m_nAcquireNpcCount;

    public int GetAcquireGiftCount() => m_nAcquireGiftCount;

    public int GetAcquireNpcMaxCount() => m_listNpcInfo.Count;

    public int GetAcquireGiftMaxCount() => m_listGiftPack.Count;

    public void RemoveNewBookTabForBadge(int nId)
    {
        if (m_listNewBookTab.Remove(nId)) BadgeManager.Instance.UpdateBadge(eBadgeType.MenuLikeBookTab);
    }

    public void RemoveNewNpcItemForBadge(int nId)
    {
        if (m_listNewNpcItem.Remove(nId)) BadgeManager.Instance.UpdateBadge(eBadgeType.MenuLikeNpcTab);
    }

    static int UnitOf(npclike_data row) => int.TryParse(row.Npc_unit_meta_id, CultureInfo.InvariantCulture, out int unit) ? unit : 0;

    static void Mark(List<int> list, eBadgeType badge, int id)
    {
        if (list.Contains(id)) return;
        list.Add(id);
        BadgeManager.Instance.AddBadgeData(badge, id);
    }

    void Meet(NpcInfo npc)
    {
        if (!npc.IsAcquire) m_nAcquireNpcCount++;
        npc.IsAcquire = true;
    }

    /// <summary>Marks a gift as received; returns false if it already was.</summary>
    bool Receive(int id, bool start)
    {
        if (!m_dicGiftInfo.TryGetValue(id, out GiftInfo? gift))
        {
            Debug.LogError($"Nobody in the collection gives the gift {id}");
            return false;
        }
        if (gift.IsAcquire) return false;
        gift.IsAcquire = true;
        if (!start) Mark(m_listNewBookTab, eBadgeType.MenuLikeBookTab, id);
        GiftPack pack = m_dicGiftPack[id];
        if (!pack.IsAcquire && pack.ListGiftPack.TrueForAll(other => other.IsAcquire)) Complete(pack);
        return true;
    }

    void Complete(GiftPack pack)
    {
        pack.IsRewardReady = true;
        m_listChatEmoticon.Add(pack.CollectionData.Emoticon_meta_id);
        Mark(m_listNewBookTab, eBadgeType.MenuLikeBookTab, pack.CollectionData.Meta_id);
    }

    bool Conduct(int id)
    {
        if (m_listGiftPack.Find(pack => pack.CollectionData.Meta_id == id) is not { } taken || !m_dicRewardConductInfo.Add(id))
            return false;
        (taken.IsAcquire, taken.IsRewardReady) = (true, false);
        m_nAcquireGiftCount++;
        return true;
    }
}
