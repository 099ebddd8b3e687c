using System.Text;
using Ardo.Data;
using Ardo.Menus;
using ardo_define;
using ardo_msg_define;
using quest_meta;

namespace Ardo.Badges;

/// <summary>Manages all red badges as a tree like that of the menus. A new id at one badge also shows at all badges above it.</summary>
public sealed class BadgeManager : Singleton<BadgeManager>, IDestroyable
{
    readonly BadgeCondition m_BadgeCondition = new();
    readonly Dictionary<eBadgeType, BadgeNode> m_DictBadge = [];
    readonly List<(eBadgeType Type, long Id)> m_ReserveBadge = [];
    Dictionary<eBadgeType, DisplayUIType_e>? m_BadgeLockDic;
    long m_lInvented;

    /// <summary>Increased by each change of any badge.</summary>
    public int Changes { get; private set; }

    /// <summary>Returns the node of a badge type, which is created if necessary; null for type 0.</summary>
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

    /// <summary>Returns a new id for something whose own id isn't known. All these ids are different, so that each new thing shows the badge again.</summary>
    public long InventId() => --m_lInvented;

    /// <summary>Removes an id. With id 0 removes all ids of the badge and of those below it.</summary>
    public void RemoveBadge(eBadgeType type, long id) => m_DictBadge.GetValueOrDefault(type)?.Remove(id);

    /// <summary>Updates a badge by its rule in <see cref="BadgeRules"/>.</summary>
    public void UpdateBadge(eBadgeType type) => AddBadgePacket(type, null);

    /// <summary>Updates a badge by its rule, which gets the changed data.</summary>
    public void AddBadgePacket(eBadgeType type, object? packet) => m_BadgeCondition.Update(type, packet);

    /// <summary>Returns the ids of a badge and of all badges below it.</summary>
    public List<long> GetBadgeIds(eBadgeType type) => m_DictBadge.TryGetValue(type, out BadgeNode? node) ? [.. Below(node)] : [];

    /// <summary>Returns the badge's own ids, without those of badges below it.</summary>
    public List<long> GetBadgeIdsOnlyMine(eBadgeType type) => [.. m_DictBadge.GetValueOrDefault(type)?.Ids ?? []];

    /// <summary>Marks an id as seen. It is removed when the window closes, so that its badge stays visible until then.</summary>
    public void ReserveBadge(eBadgeType type, long id)
    {
        if (!m_ReserveBadge.Contains((type, id))) m_ReserveBadge.Add((type, id));
    }

    public void RemoveReservation()
    {
        foreach ((eBadgeType type, long id) in m_ReserveBadge) RemoveBadge(type, id);
        m_ReserveBadge.Clear();
    }

    /// <summary>Returns the number that a badge shows; 0 if it is locked. For an id other than 0 returns 1 if the badge contains it.</summary>
    public int GetBagdeCount(eBadgeType type, long id) =>
        GetBadgeNode(type) is not { IsLock.Value: false } node ? 0 : id == 0 ? node.Count.Value : node.Ids.Contains(id) ? 1 : 0;

    /// <summary>Updates the locks of all badges. Called after contents have opened.</summary>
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

    /// <summary>Logs all badges with their ids.</summary>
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

    public static eBadgeType GetCollectionBadge(bookcategory_e eCategory) => BadgeHierarchy.GetBadgeType(eCategory);

    /// <summary>Returns the parent of a badge type in the collection book; 0 if there is none.</summary>
    public static eBadgeType GetCollectionParentBadge(eBadgeType type) => BadgeParents.Of(type);

    /// <summary>Returns the badge for a quest's type. Daily and weekly missions have badges of their own.</summary>
    public static eBadgeType GetBadgeFromQuestId(int questMetaId) => MetaTable.Instance.Get<quest_data>(questMetaId) switch
    {
        null => eBadgeType._BEGIN,
        { Type: QuestType_e.TermMission, Term_type: QuestTermType_e.Daily } => eBadgeType.DailyQuestItem,
        { Type: QuestType_e.TermMission, Term_type: QuestTermType_e.Weekly, Ex_type: ExType_e.HighMission } =>
            eBadgeType.WeeklyHighMissionItem,
        { Type: QuestType_e.TermMission, Term_type: QuestTermType_e.Weekly } => eBadgeType.WeeklyQuestItem,
        { Type: var type } => BadgeHierarchy.GetBadgeType(type),
    };

    /// <summary>
    /// Locks a badge until its content opens. Badges without an entry in <see cref="BadgeLocks"/> are only locked by <see cref="UpdateBadgeLock"/>.
    /// </summary>
    void RefreshLock(BadgeNode node)
    {
        if ((m_BadgeLockDic ??= BadgeLocks.Load()).TryGetValue(node.BadgeType, out DisplayUIType_e content))
            node.IsLock.Value = !ContentsOpenManager.Instance.IsOpenContentsFromUIType(content);
    }

    static IEnumerable<long> Below(BadgeNode node) => node.Children.SelectMany(Below).Concat(node.Ids);
}
