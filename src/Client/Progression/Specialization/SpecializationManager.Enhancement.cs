using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using ardo_define;
using money_meta;
using specializationenhance_meta;
using specializationmaterial_meta;

namespace Ardo.Progression;

// The specialization level and the materials to raise it.
public sealed partial class SpecializationManager
{
    const int HIGHEST = 900982728, FROM_LEVEL = 900982730;

    SpecializationEnhanceInfo? m_specializationEnhanceInfo;

    /// <summary>The specialization level; 0 until the server has sent it.</summary>
    public int enhanceLevel => m_specializationEnhanceInfo?.Specialization_enhance_level ?? 0;

    public SpecializationEnhanceInfo? GetSpecializationEnhanceInfo() => m_specializationEnhanceInfo;

    public void SetSpecializationEnhanceInfo(SpecializationEnhanceInfo? enhancheInfo)
    {
        m_specializationEnhanceInfo = enhancheInfo;
        RefreshBadges();
    }

    /// <summary>Returns the specialization level; −1 until the server has sent it.</summary>
    public int GetNowEnhacneLevel() => m_specializationEnhanceInfo?.Specialization_enhance_level ?? -1;

    public static specializationenhance_data? GetSpecializationEnhanceMeta(int nEnhanceLevel) =>
        MetaTable.Instance.All<specializationenhance_data>().FirstOrDefault(row => row.Enhance_level == nEnhanceLevel);

    /// <summary>Returns the row with the materials for the next level; null until the server has sent its id.</summary>
    public specializationmaterial_data? GetMaterialMeta() =>
        m_specializationEnhanceInfo is { } info ? MetaTable.Instance.Get<specializationmaterial_data>(info.Specialization_enhance_material_meta_id) : null;

    /// <summary>Returns the time from which the materials can be replaced for free; <see cref="DateTime.MaxValue"/> until the server has sent it.</summary>
    public DateTime GetEnhancedResetTime()
    {
        if (m_specializationEnhanceInfo is not { } info) return DateTime.MaxValue;
        long most = (DateTime.MaxValue - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;
        return DateTime.UnixEpoch.AddSeconds(Math.Clamp(info.Specialization_enhance_material_reset_date, 0, most));
    }

    /// <summary>
    /// Whether the level can't be raised now because it is the highest one or the player's level is too low. <paramref name="strCondition"/> is the reason.
    /// </summary>
    public static bool IsMaxEnhanceLevel(int nEnhanceLevel, out string strCondition)
    {
        strCondition = "";
        if (GetSpecializationEnhanceMeta(nEnhanceLevel) is not { Get_point: not 0 })
        {
            strCondition = LocalizeText.Translation(HIGHEST);
            return true;
        }
        if (GetSpecializationEnhanceMeta(nEnhanceLevel + 1) is not { } next) return false;
        bool open = ((Milestone)next.Milestone).IsReached();
        strCondition = open ? LocalizeText.Translation(FROM_LEVEL, next.Need_user_level) : LocalizeText.Translation(HIGHEST);
        return !open || (DataManager.Instance.Player?.Level ?? 0) < next.Need_user_level;
    }

    /// <summary>Returns the three materials of a row with their counts; item id 0 is an unused entry.</summary>
    public static (int Item, int Count)[] GetMaterials(specializationmaterial_data set) =>
    [
        (set.Material_item_meta_id_1, set.Material_item_count_1), (set.Material_item_meta_id_2, set.Material_item_count_2),
        (set.Material_item_meta_id_3, set.Material_item_count_3),
    ];

    public static void AddMaterial(Dictionary<int, int>? dicMaterials, int nMetaID, int nCount)
    {
        if (nMetaID != 0) dicMaterials?[nMetaID] = dicMaterials.GetValueOrDefault(nMetaID) + nCount;
    }

    public bool IsSatisfiedMaterialCounts()
    {
        if (GetMaterialMeta() is not { } set) return false;
        Dictionary<int, int> needed = [];
        foreach ((int item, int count) in GetMaterials(set)) AddMaterial(needed, item, count);
        return needed.All(need => InventoryManager.GetInventoryItemCount(need.Key) >= need.Value);
    }

    /// <summary>Shows the badge while the level can be raised.</summary>
    public void RefreshEnhancedBadge()
    {
        SetBadge(eBadgeType.MenuSpecializationEnhanceTab, !IsMaxEnhanceLevel(enhanceLevel, out _) && IsSatisfiedMaterialCounts()
            && GetSpecializationEnhanceMeta(enhanceLevel) is { } row && InventoryManager.CheckEnoughPrice((money_type_e)row.Money_type, row.Money_value));
        // Removing the tab's badge also removes the badges below it, so the badge for replacing the materials is set again.
        RefreshEnhanceTimeBadge();
    }

    /// <summary>Whether the materials for the next level can be replaced by others. At the highest level there are none.</summary>
    public bool CanAskForOthers => GetSpecializationEnhanceMeta(enhanceLevel) is { Get_point: > 0, Material_data_list.Count: > 1 };

    public void RefreshEnhanceTimeBadge() => SetBadge(eBadgeType.MenuSpecializationEnhanceRefresh,
        CanAskForOthers && GetEnhancedResetTime() <= TimeManager.Instance.GetCurrentTime(false));
}
