using Ardo.Badges;
using Ardo.Data;
using Ardo.Menus;
using ardo_define;
using money_meta;
using specializationallocate_meta;

namespace Ardo.Progression;

/// <summary>The player's light, which earns points step by step, and the paths on which they become strength.</summary>
public sealed partial class SpecializationManager : SingletonMB<SpecializationManager>
{
    const int BADGE = 1;

    readonly OrderedDictionary<int, SpecialAllocateInfo> m_AllocateDic = [];

    /// <summary>The servers have opened them.</summary>
    public static bool IsOpenMileStone() =>
        ContentsOpenManager.Instance.GetContentsMilestoneData(DisplayUIType_e.Specialization).Row is { } row && row.Milestone.IsReached();

    /// <summary>All paths are at their beginning.</summary>
    public void InitAllocate()
    {
        m_AllocateDic.Clear();
        foreach (specializationallocate_data row in MetaTable.Instance.All<specializationallocate_data>()) m_AllocateDic[row.Meta_id] = new(row);
    }

    /// <summary>The server knows how far one of them has come.</summary>
    public void AddAllocate(int key, allocate_info allocInfo) => m_AllocateDic[key] = new(MetaTable.Instance.Get<specializationallocate_data>(key), allocInfo);

    public SpecialAllocateInfo? GetAllocate(int key) => m_AllocateDic.GetValueOrDefault(key);

    /// <summary>Its place in the list; -1 for none.</summary>
    public int GetAllocateIndex(int metaId) => m_AllocateDic.IndexOf(metaId);

    /// <summary>The points would do for another level.</summary>
    public bool CheckAllocatable(int key) => GetAllocate(key)?.isOpenedBadge == true;

    public bool CheckAllocateBadge() => m_AllocateDic.Values.Any(path => path.isOpenedBadge);

    public void RefreshAllocateBadge(long specializationPoint)
    {
        foreach (SpecialAllocateInfo path in m_AllocateDic.Values) path.CheckOpenedBadge(specializationPoint);
        SetBadge(eBadgeType.MenuSpecializationAllocateTab, CheckAllocateBadge());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!IsOpenMileStone()) return;
        InitSlots();
        Watch(static () => (GameDataFunc.GetMoneyValue(money_type_e.gold), DataManager.Instance.Player?.Level), _ => RefreshBadges(), skipFirst: true);
        _ = MessageManager.Instance?.Listen<Message.InventoryUpdateItemList>(_ => RefreshEnhancedBadge());
    }

    void RefreshBadges()
    {
        RefreshEnhancedBadge();
        RefreshDeployBadge();
    }

    internal static void SetBadge(eBadgeType type, bool on)
    {
        BadgeManager.Instance.RemoveBadge(type, 0);
        if (on) BadgeManager.Instance.AddBadgeData(type, BADGE);
    }
}
