using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using ardo_define;
using money_meta;
using specializationenhance_meta;
using specializationmaterial_meta;

namespace Ardo.Progression;

// The light: what its next step takes, and whether the player has it.
public sealed partial class SpecializationManager
{
    const int HIGHEST = 900982728, FROM_LEVEL = 900982730;

    SpecializationEnhanceInfo? m_specializationEnhanceInfo;

    /// <summary>0 before the server has told.</summary>
    public int enhanceLevel => m_specializationEnhanceInfo?.Specialization_enhance_level ?? 0;

    public SpecializationEnhanceInfo? GetSpecializationEnhanceInfo() => m_specializationEnhanceInfo;

    public void SetSpecializationEnhanceInfo(SpecializationEnhanceInfo? enhancheInfo)
    {
        m_specializationEnhanceInfo = enhancheInfo;
        RefreshBadges();
    }

    /// <summary>-1 before the server has told.</summary>
    public int GetNowEnhacneLevel() => m_specializationEnhanceInfo?.Specialization_enhance_level ?? -1;

    public static specializationenhance_data? GetSpecializationEnhanceMeta(int nEnhanceLevel) =>
        MetaTable.Instance.All<specializationenhance_data>().FirstOrDefault(row => row.Enhance_level == nEnhanceLevel);

    /// <summary>The things that the next step takes.</summary>
    public specializationmaterial_data? GetMaterialMeta() =>
        m_specializationEnhanceInfo is { } info ? MetaTable.Instance.Get<specializationmaterial_data>(info.Specialization_enhance_material_meta_id) : null;

    /// <summary>When other things can be asked for again without a price; the end of time before the server has told.</summary>
    public DateTime GetEnhancedResetTime()
    {
        if (m_specializationEnhanceInfo is not { } info) return DateTime.MaxValue;
        long most = (DateTime.MaxValue - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;
        return DateTime.UnixEpoch.AddSeconds(Math.Clamp(info.Specialization_enhance_material_reset_date, 0, most));
    }

    /// <summary>Whether the light can't grow now, and why.</summary>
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

    /// <summary>The three things of a set with their counts; 0 is an empty place.</summary>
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

    /// <summary>Shines exactly while the next step could be taken.</summary>
    public void RefreshEnhancedBadge()
    {
        SetBadge(eBadgeType.MenuSpecializationEnhanceTab, !IsMaxEnhanceLevel(enhanceLevel, out _) && IsSatisfiedMaterialCounts()
            && GetSpecializationEnhanceMeta(enhanceLevel) is { } row && InventoryManager.CheckEnoughPrice((money_type_e)row.Money_type, row.Money_value));
        // Clearing the dot of the tab has put out this one below it.
        RefreshEnhanceTimeBadge();
    }

    /// <summary>Whether the next step could take other things. At the top there is none.</summary>
    public bool CanAskForOthers => GetSpecializationEnhanceMeta(enhanceLevel) is { Get_point: > 0, Material_data_list.Count: > 1 };

    public void RefreshEnhanceTimeBadge() => SetBadge(eBadgeType.MenuSpecializationEnhanceRefresh,
        CanAskForOthers && GetEnhancedResetTime() <= TimeManager.Instance.GetCurrentTime(false));
}
