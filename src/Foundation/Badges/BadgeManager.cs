using System.Text;
using Ardo.Data;
using Ardo.Menus;
using ardo_define;
using ardo_msg_define;
using quest_meta;

namespace Ardo.Badges;

/// <summary>The tree of all red dots: it grows like the menus, and what is new on a leaf lights up the whole way to it.</summary>
public sealed class BadgeManager : Singleton<BadgeManager>, IDestroyable
{
    readonly BadgeCondition m_BadgeCondition = new();
    readonly Dictionary<eBadgeType, BadgeNode> m_DictBadge = [];
    readonly List<(eBadgeType Type, long Id)> m_ReserveBadge = [];
    Dictionary<eBadgeType, DisplayUIType_e>? m_BadgeLockDic;

    /// <summary>Another number after each change of any dot.</summary>
    public int Changes { get; private set; }

    /// <summary>The dot of this type, made when it is missing; none for 0.</summary>
    public BadgeNode? GetBadgeNode(eBadgeType type, eBadgeType parentType = eBadgeType._END)
    {
        if (type == eBadgeType._BEGIN) return null;
        if (m_DictBadge.TryGetValue(type, out BadgeNode? known)) return known;
        BadgeNode node = new(type, parentType == eBadgeType._END ? BadgeParents.Of(type) : parentType);
        node.OnChanged += changed =>
        {
            DataManager.Instance.Access<Badge>().UpdateBadge(changed.BadgeType);
            Changes++;
        };
        _ = node.IsLock.Subscribe(_ => Changes++, skipFirst: true);
        m_DictBadge.Add(type, node);
        RefreshLock(node);
        return node;
    }

    public void AddBadgeData(eBadgeType type, long id) => AddBadgeData(type, eBadgeType._END, id);

    public void AddBadgeData(eBadgeType type, eBadgeType badgeParent, long id)
    {
        if (GetBadgeNode(type, badgeParent) is not { } node) return;
        node.Add(id);
        for (BadgeNode child = node; GetBadgeNode(child.Parent) is { } parent; child = parent) parent.Add(child);
    }

    /// <summary>Removes one id; 0 empties the dot and all below it.</summary>
    public void RemoveBadge(eBadgeType type, long id) => m_DictBadge.GetValueOrDefault(type)?.Remove(id);

    /// <summary>Works a content's dots out anew.</summary>
    public void UpdateBadge(eBadgeType type) => AddBadgePacket(type, null);

    /// <summary>The same, with what has changed.</summary>
    public void AddBadgePacket(eBadgeType type, object? packet) => m_BadgeCondition.Update(type, packet);

    /// <summary>The ids of a dot and of all below it.</summary>
    public List<long> GetBadgeIds(eBadgeType type) => m_DictBadge.TryGetValue(type, out BadgeNode? node) ? [.. Below(node)] : [];

    /// <summary>The ids of this dot itself, without those below it.</summary>
    public List<long> GetBadgeIdsOnlyMine(eBadgeType type) => [.. m_DictBadge.GetValueOrDefault(type)?.Ids ?? []];

    /// <summary>Keeps what the player looks at until the window closes.</summary>
    public void ReserveBadge(eBadgeType type, long id)
    {
        if (!m_ReserveBadge.Contains((type, id))) m_ReserveBadge.Add((type, id));
    }

    public void RemoveReservation()
    {
        foreach ((eBadgeType type, long id) in m_ReserveBadge) RemoveBadge(type, id);
        m_ReserveBadge.Clear();
    }

    /// <summary>What a dot shows: nothing while it is locked, else its number, or 1 when it holds the id that isn't 0.</summary>
    public int GetBagdeCount(eBadgeType type, long id) =>
        GetBadgeNode(type) is not { IsLock.Value: false } node ? 0 : id == 0 ? node.Count.Value : node.Ids.Contains(id) ? 1 : 0;

    /// <summary>Contents have opened, so their dots count from now on.</summary>
    public void AlarmOpenCheck()
    {
        foreach (BadgeNode node in m_DictBadge.Values.ToArray()) RefreshLock(node);
    }

    public void UpdateBadgeLock(eBadgeType type, bool isLock) => GetBadgeNode(type)?.IsLock.Value = isLock;

    public void Destroy() => Clear();

    public void Clear()
    {
        foreach (BadgeNode node in m_DictBadge.Values.ToArray()) node.Remove(0);
        m_DictBadge.Clear();
        m_ReserveBadge.Clear();
    }

    /// <summary>Tells developers which dots are lit, and why.</summary>
    public void DebugLog()
    {
        StringBuilder text = new("[badge] BadgeManager =========================\nBadge Info\n");
        foreach (BadgeNode node in m_DictBadge.Values)
        {
            string ids = node.Ids.Count > 0 ? $"\tIDs : {string.Concat(node.Ids.Select(id => $"{id}|"))}" : "";
            text.Append($"{node.BadgeType}({node.Count.Value}){ids}\tP: {node.Parent}\n");
        }
        Log.Info(text.ToString());
    }

    /// <summary>The dot of a category of the collection book.</summary>
    public static eBadgeType GetCollectionBadge(bookcategory_e eCategory) => BadgeHierarchy.GetBadgeType(eCategory);

    /// <summary>The dot above that of a page; 0 for none.</summary>
    public static eBadgeType GetCollectionParentBadge(eBadgeType type) => BadgeParents.Of(type);

    /// <summary>Missions of a day and of a week have dots of their own.</summary>
    public static eBadgeType GetBadgeFromQuestId(int questMetaId) => MetaTable.Instance.Get<quest_data>(questMetaId) switch
    {
        null => eBadgeType._BEGIN,
        { Type: QuestType_e.TermMission, Term_type: QuestTermType_e.Daily } => eBadgeType.DailyQuestItem,
        { Type: QuestType_e.TermMission, Term_type: QuestTermType_e.Weekly, Ex_type: ExType_e.HighMission } =>
            eBadgeType.WeeklyHighMissionItem,
        { Type: QuestType_e.TermMission, Term_type: QuestTermType_e.Weekly } => eBadgeType.WeeklyQuestItem,
        { Type: var type } => BadgeHierarchy.GetBadgeType(type),
    };

    /// <summary>Dots without a content of their own are locked by hand only.</summary>
    void RefreshLock(BadgeNode node)
    {
        if ((m_BadgeLockDic ??= BadgeLocks.Load()).TryGetValue(node.BadgeType, out DisplayUIType_e content))
            node.IsLock.Value = !ContentsOpenManager.Instance.IsOpenContentsFromUIType(content);
    }

    static IEnumerable<long> Below(BadgeNode node) => node.Children.SelectMany(Below).Concat(node.Ids);
}
