using Ardo.Badges;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Wire;
using changejob_meta;
using character_meta;
using contentsmilestone_meta;
using contentsopenlevel_meta;
using dungeon_meta;
using skill_meta;

namespace Ardo.Quests;

/// <summary>Determines which features the player's next levels and quests unlock.</summary>
public sealed partial class ContentsPreviewManager : Singleton<ContentsPreviewManager>
{
    const string SLOT = "contents_slot";

    /// <summary>A level's <c>Contents_value</c> up to this number is the number of a skill slot; a higher value is the id of the unlocked menu's row.</summary>
    const int LAST_SLOT = 100;

    /// <summary>Features that levels unlock: by the id of the chapter that lists them, and by the level.</summary>
    readonly Dictionary<int, List<LevelContentsPreviewData>> m_dicQuestInfo = [], m_dicLevel = [];

    public ContentsPreviewManager() => AddContensPreviewDataFromLevel();

    /// <summary>Reads again from the table which features the levels unlock.</summary>
    public void AddContensPreviewDataFromLevel()
    {
        m_dicQuestInfo.Clear();
        m_dicLevel.Clear();
        foreach ((int _, contentsopenlevel_data row) in MetaTable.Instance.GetContainerIter<contentsopenlevel_data>())
        {
            if (row.Questinfo_meta_id < 1) continue;
            List<LevelContentsPreviewData> previews =
                [.. (row.Openlevel_list ?? []).Select(content => Make(content, row.Open_level)).OfType<LevelContentsPreviewData>()];
            m_dicLevel[row.Open_level] = previews;
            m_dicQuestInfo[row.Questinfo_meta_id] = [.. m_dicQuestInfo.GetValueOrDefault(row.Questinfo_meta_id) ?? [], .. previews];
        }
    }

    /// <summary>Returns the features that levels unlock during a chapter.</summary>
    public IReadOnlyList<LevelContentsPreviewData> GetLevelPreviews(int nQuestInfoMetaId) => OfOwnJob(m_dicQuestInfo.GetValueOrDefault(nQuestInfoMetaId));

    /// <summary>Returns the features that a level unlocks for the player's class. New skills are put into free slots.</summary>
    public List<LevelContentsPreviewData> GetContentsOpenDatasFromLevelUP(int nLevel)
    {
        List<LevelContentsPreviewData> previews = OfOwnJob(m_dicLevel.GetValueOrDefault(nLevel)).FindAll(IsOfOwnCalling);
        if (previews.Exists(preview => preview.contentType == contents_type_e.skill)) SkillManager.Instance.AutoEquipSkill();
        if (previews.Count > 0) BadgeManager.Instance.AddBadgePacket(eBadgeType.LevelUpOpenContent, previews);
        return previews;
    }

    static List<LevelContentsPreviewData> OfOwnJob(List<LevelContentsPreviewData>? previews) => [.. (previews ?? []).Where(IsForPlayer)];

    static bool IsForPlayer(LevelContentsPreviewData preview)
    {
        int job = (int?)DataManager.Instance.Player?.JobType ?? 0;
        if (preview.eJob is not PreviewData.ALL_JOBS) return preview.eJob == job;
        // ALL_JOBS also stands for skills that several, but not all classes learn.
        return preview.contentType != contents_type_e.skill || JobsOf(preview.nMetaID) is not { Count: > 0 } jobs || jobs.Contains(job);
    }

    /// <summary>Returns false for a skill that belongs to a class change which the player hasn't made; otherwise true.</summary>
    static bool IsOfOwnCalling(LevelContentsPreviewData preview) => preview.contentType != contents_type_e.skill
        || MetaTable.Instance.All<changejob_data>()
            .FirstOrDefault(job => job.ExSkillList?.Exists(ex => ex.Exskill_meta_id == preview.nMetaID) == true) is not { } calling
        || calling.Meta_id == DataManager.Instance.Player?[SyncVar.PC_CHANGEJOB_META_ID];

    static LevelContentsPreviewData? Make(level_contents content, int level)
    {
        LevelContentsPreviewData preview = new() { nMetaID = content.Contents_value, nLevel = level, contentType = content.Contents_type };
        switch (content.Contents_type)
        {
            case contents_type_e.skill when MetaTable.Instance.Get<skill_data>(content.Contents_value) is { } skill:
                (preview.strSprite, preview.strText, preview.eJob) = (skill.IconPath ?? "", skill.Meta_name ?? "", JobOf(skill));
                if (skill.SkillType == SkillType_e.RolePassive) preview.strSpriteFrame = PreviewData.FRAME_SKILL_PASSIVE;
                return preview;
            case contents_type_e.dungeon when MetaTable.Instance.Get<dungeon_data>(content.Contents_value) is { } dungeon:
                (preview.strSprite, preview.strText) = (SpriteOf(dungeon.Type), dungeon.Title ?? "");
                return preview;
            case contents_type_e.slotopen when content.Contents_value > LAST_SLOT
                && MetaTable.Instance.Get<contentsmilestone_data>(content.Contents_value) is { } menu:
                (preview.strSprite, preview.strText) = (menu.Display_ui_path ?? "", menu.Display_ui_name);
                return preview;
            case contents_type_e.slotopen:
                (preview.strSprite, preview.strText) = (SLOT, content.Contents_name ?? "");
                return preview;
            default:
                return null;
        }
    }

    /// <summary>Returns the class of a skill: the class in its row, otherwise the only class that learns it, or <see cref="PreviewData.ALL_JOBS"/>.</summary>
    static int JobOf(skill_data skill) =>
        skill.Roleskill_job_type != 0 ? (int)skill.Roleskill_job_type : JobsOf(skill.Meta_id) is [var only] ? only : PreviewData.ALL_JOBS;

    /// <summary>Returns the classes that learn a skill.</summary>
    static List<int> JobsOf(int skill) =>
        [.. MetaTable.Instance.All<character_data>().Where(row => row.Initial_skills?.Contains(skill) == true).Select(row => (int)row.JobType).Distinct()];

    static string SpriteOf(DungeonType_e type) => type switch
    {
        DungeonType_e.Abyss => "contents_abyss",
        DungeonType_e.Darknest => "contents_darknest",
        DungeonType_e.Nest => "contents_nest",
        DungeonType_e.SpecialWyrmhold => "contents_wyrmhold",
        _ => "contents_specialdungeon",
    };
}
