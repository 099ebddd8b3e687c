using Ardo.Ui;
using ardo_msg_inventory;
using makinglevel_meta;
using recipe_meta;

namespace Ardo.Data;

// The player's crafting skill levels. Levels that need a higher character level than the current maximum are left out.
public sealed partial class Making
{
    const int LEVEL_UP = 52400, NEW_LEVEL = 52401, CRAFTS = 52302;

    readonly List<makinglevel_data> m_listMakingLevelData = [];
    readonly List<MakingSkilledLevelInfo> m_listMakingLevelInfo = [];

    public void UpdateMakingLevelData()
    {
        m_listMakingLevelData.Clear();
        foreach (makinglevel_data makinglevel in MetaTable.Instance.All<makinglevel_data>())
            m_listMakingLevelData.Add(new()
            {
                Meta_id = makinglevel.Meta_id,
                Meta_name_localkey = makinglevel.Meta_name_localkey,
                Meta_note = makinglevel.Meta_note,
                Recipe_type = makinglevel.Recipe_type,
                Level_exp_list = [.. (makinglevel.Level_exp_list ?? []).Where(level => level.Pc_level <= MetaFunc.GetMaxLevel())],
            });
    }

    /// <summary>Sets the skill levels and shows a message for each that has risen.</summary>
    public void SetLevelInfo(IEnumerable<makinglevel_info> levels)
    {
        foreach (makinglevel_info info in levels)
        {
            int level = SetLevelInfo(info.Makinglevel_meta_id, info.Makinglevel_level, info.Makinglevel_exp);
            if (level > 0 && GetMakingMeta(info.Makinglevel_meta_id) is { } craft) ShowNewLevel(craft.Recipe_type, level);
        }
    }

    public static void ShowNewLevel(recipe_type_e craft, int level) => InGameNoticeUI.ShowNotice(new()
    {
        NoticeType = InGameNoticeUI.eNOTICE_TYPE.QuestClear,
        Notice1 = LocalizeText.Translation(LEVEL_UP),
        Notice2 = NewLevelText(craft, level),
        RecipeType = (int)craft,
    });

    /// <summary>Returns the name of a craft with its new level.</summary>
    public static string NewLevelText(recipe_type_e craft, int level) =>
        LocalizeText.Translation(NEW_LEVEL, LocalizeText.Translation(CRAFTS + (int)craft), level);

    /// <summary>Sets a skill level. Returns the new level if it has changed, otherwise 0; also 0 when the level is set for the first time.</summary>
    public int SetLevelInfo(int nMetaId, int nLevel, int nExp)
    {
        MakingSkilledLevelInfo info = CalculateMakingLevelData(nMetaId, nLevel, nExp);
        int known = m_listMakingLevelInfo.FindIndex(other => other.MakingSkillMetaId == nMetaId);
        if (known < 0)
        {
            m_listMakingLevelInfo.Add(info);
            return 0;
        }
        int before = m_listMakingLevelInfo[known].MakingSkilldLevel;
        m_listMakingLevelInfo[known] = info;
        return info.MakingSkilldLevel != before ? info.MakingSkilldLevel : 0;
    }

    public MakingSkilledLevelInfo CalculateMakingLevelData(int nMetaId, int nLevel, int nExp)
    {
        List<level_exp> levels = GetMakingMeta(nMetaId)?.Level_exp_list ?? [];
        if (levels.Count == 0 || nLevel < 1) return new(nMetaId, nLevel, 0, 0, nExp);
        int level = Math.Min(nLevel, levels.Count), end = levels[level - 1].Exp, start = level > 1 ? levels[level - 2].Exp : 0;
        int total = Math.Min(nExp, end);
        return new(nMetaId, level, total - start, end - start, total);
    }

    public makinglevel_data? GetMakingMeta(int nMetaId) => m_listMakingLevelData.Find(row => row.Meta_id == nMetaId);

    public makinglevel_data? GetLeveldataType(recipe_type_e eType) => m_listMakingLevelData.Find(row => row.Recipe_type == eType);

    /// <summary>Returns a skill's level data. Without data from the server it is level 1.</summary>
    public MakingSkilledLevelInfo GetLevelInfo(int nMetaId) =>
        m_listMakingLevelInfo.FirstOrDefault(info => info.MakingSkillMetaId == nMetaId, new(0, 1, 0, 0, 0));

    public int GetMakingTypeSkilledLevel(int nMetaId) => GetLevelInfo(nMetaId).MakingSkilldLevel;

    public int GetMakingTypeSkilledExp(int nMetaId) => GetLevelInfo(nMetaId).MakingSkillExp;

    public int GetMakingTypeSkilledMaxExp(int nMetaId) => GetLevelInfo(nMetaId).MakingSkillMaxExp;

    /// <summary>Returns the total experience that the player has gained in a crafting skill, over all levels.</summary>
    public int GetMakinTypeSkillRealExp(int nMetaId) => GetLevelInfo(nMetaId).MakingSkillAccExp;

    /// <summary>Level and experience in a crafting skill.</summary>
    public readonly struct MakingSkilledLevelInfo(
        int m_nMakingSkillMetaId, int m_nMakingSkillLevel, int m_nMakingSkillExp, int m_nMakingSkillMaxExp, int m_nMakingSkillAccExp)
    {
        public int MakingSkillMetaId => m_nMakingSkillMetaId;

        public int MakingSkilldLevel => m_nMakingSkillLevel;

        /// <summary>Experience since the start of the current level.</summary>
        public int MakingSkillExp => m_nMakingSkillExp;

        /// <summary>Experience from the start of the current level to the next one.</summary>
        public int MakingSkillMaxExp => m_nMakingSkillMaxExp;

        /// <summary>Total experience gained over all levels, at most up to the end of the current level.</summary>
        public int MakingSkillAccExp => m_nMakingSkillAccExp;
    }
}
