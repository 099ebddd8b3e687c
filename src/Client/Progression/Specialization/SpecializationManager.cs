using Ardo.Badges;
using Ardo.Data;
using Ardo.Menus;
using ardo_define;
using money_meta;
using specializationallocate_meta;

namespace Ardo.Progression;

/// <summary>Manages the player's specialization. Raising its level gives points, which are allocated to stats; deployed friends give further stats.</summary>
public sealed partial class SpecializationManager : SingletonMB<SpecializationManager>
{
    const int BADGE = 1;

    readonly OrderedDictionary<int, SpecialAllocateInfo> m_AllocateDic = [];

    /// <summary>Whether the specialization is available in this version.</summary>
    public static bool IsOpenMileStone() =>
        ContentsOpenManager.Instance.GetContentsMilestoneData(DisplayUIType_e.Specialization).Row is { } row && row.Milestone.IsReached();

    /// <summary>Resets all stats to their initial level.</summary>
    public void InitAllocate()
    {
        m_AllocateDic.Clear();
        foreach (specializationallocate_data row in MetaTable.Instance.All<specializationallocate_data>()) m_AllocateDic[row.Meta_id] = new(row);
    }

    /// <summary>Sets the player's progress in a stat, as sent by the server.</summary>
    public void AddAllocate(int key, allocate_info allocInfo) => m_AllocateDic[key] = new(MetaTable.Instance.Get<specializationallocate_data>(key), allocInfo);

    public SpecialAllocateInfo? GetAllocate(int key) => m_AllocateDic.GetValueOrDefault(key);

    /// <summary>Returns the index of a stat in the list; −1 if it is unknown.</summary>
    public int GetAllocateIndex(int metaId) => m_AllocateDic.IndexOf(metaId);

    /// <summary>Whether the player has enough points for the next level of a stat.</summary>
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
