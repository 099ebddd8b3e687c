using ardo_define;
using recipe_meta;

namespace Ardo.Data;

/// <summary>Filter for the recipes of a type. The static options apply to all types and are stored for each character.</summary>
public sealed class MakingFilter
{
    const int EVERY_GRADE = 126;

    public MakingFilter(recipe_type_e eType)
    {
        eRecipeType = eType;
        Initilaize();
    }

    /// <summary>Whether recipes are sorted by ascending level.</summary>
    public static bool m_bAscending { get; set; } = true;

    /// <summary>Whether to show only recipes for which the player has all materials.</summary>
    public static bool m_bMaterialSatisfied { get; set; }

    /// <summary>Whether to show only recipes for which the player's skill level is sufficient.</summary>
    public static bool m_bOnlyAchieveLevel { get; set; }

    /// <summary>Whether to show only equipment for the player's class.</summary>
    public static bool m_bOnlyMine { get; set; } = true;

    /// <summary>Whether to show only the recipes that current quests need. If no quest needs a recipe, all are shown.</summary>
    public static bool m_bQuestItem { get; set; } = true;

    public recipe_type_e eRecipeType { get; }

    public filter_type_e eFilterType { get; set; }

    public filter_type2_e eFilterType2 { get; set; }

    /// <summary>Bit mask of the item grades to show: bit n stands for the grade with the value n. 0 shows all grades.</summary>
    public int m_nGradeBit { get; set; }

    public JobType_e m_eJobType { get; set; }

    static string Owner => $"{DataManager.Instance.Player?.PcDbId ?? 0}";

    /// <summary>Resets the filter, so that everything is shown.</summary>
    public void Initilaize() => (eFilterType, eFilterType2, m_nGradeBit, m_eJobType) = (default, default, EVERY_GRADE, JobType_e.All);

    /// <summary>Returns a copy, so that a window can discard its changes.</summary>
    public MakingFilter Copy() => (MakingFilter)MemberwiseClone();

    public static void Load()
    {
        m_bAscending = Get("Making_Ascending", true);
        m_bMaterialSatisfied = Get("Making_Material", false);
        m_bOnlyAchieveLevel = Get("Making_Achieve", false);
        m_bOnlyMine = Get("Making_OnlyMine", true);
        m_bQuestItem = Get("Making_QuestItem", true);
    }

    public static void Save()
    {
        Set("Making_Ascending", m_bAscending);
        Set("Making_Material", m_bMaterialSatisfied);
        Set("Making_Achieve", m_bOnlyAchieveLevel);
        Set("Making_OnlyMine", m_bOnlyMine);
        Set("Making_QuestItem", m_bQuestItem);
        Preferences.Save();
    }

    static bool Get(string key, bool usual) => Preferences.GetInt(key + Owner, usual ? 1 : 0) == 1;

    static void Set(string key, bool value) => Preferences.Set(key + Owner, value ? 1 : 0);
}
