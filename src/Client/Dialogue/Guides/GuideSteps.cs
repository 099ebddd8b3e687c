using Ardo.Combat;
using Ardo.Menus;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using guide_meta;

namespace Ardo.Dialogue;

/// <summary>Selects the steps of a guide that are true for this player. Most guides show all of their steps.</summary>
static class GuideSteps
{
    const int EVENT_DUNGEON_ID = 22002002, LEVELING_STEPS = 6;

    public static IReadOnlyList<GuideInfo> Of(guide_data guide)
    {
        List<GuideInfo> all = guide.Infos ?? [];
        return guide.Condition switch
        {
            // The third step is about water with salts in it, the fourth one about water without.
            DisplayUIType_e.Spa => [.. all.Where((_, i) => i != (HotSpotManager.Instance.GetBathSpaTimeStepInfo() is null ? 2 : 3))],
            DisplayUIType_e.Skill_Mastery when UIManager.Instance?.Get<SkillUI>(eUI_TYPE.Skill) is { } skills =>
                [.. Pick(all, SkillSteps(skills)).Skip(skills.IsShowBuffDetail ? 1 : 0)],
            // The last steps are about the event dungeon, which the player can't enter again today.
            DisplayUIType_e.LevelUp when FeatureServices.Get<IDungeonLimits>().IsUsedUp(EVENT_DUNGEON_ID) => [.. all.Take(LEVELING_STEPS)],
            _ => all,
        };
    }

    /// <summary>The steps about mastered skills: about the role that is shown, or about skills without roles.</summary>
    static int[] SkillSteps(SkillUI skills) =>
        !ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Skill_Role) ? [0, 1, 5] : [0, 1, skills.CurRole != 0 ? 3 : 2, 4];

    static List<GuideInfo> Pick(List<GuideInfo> all, int[] steps) => [.. steps.Where(i => i < all.Count).Select(i => all[i])];
}
