/*
 * Opens the skill window by two ways, from the growth hints and from the character page, and
 * checks through AwaitGuide that its guide follows. Both tests pick the row whose Display_ui_type1
 * is Skill and press its button, so they depend on the tables having such a row.
 */
using Ardo.Progression;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;

namespace Ardo;

/// <summary>The first guide of a window also comes if the window was opened from a popup that stays open below it.</summary>
public sealed class GuideFromPopupTests : WarriorPlayer
{
    const int SKILLS = 1502;

    [Fact]
    public void The_skill_window_has_its_guide_when_the_hints_lead_there()
    {
        Begin();
        // The guide's quest must still be unfinished, in progress or waiting for its reward.
        // Otherwise a missing guide would say nothing about the popup.
        Assert.True(QuestManager.IsProgress(SKILLS) || QuestManager.IsReward(SKILLS));
        Ui.Open(eUI_TYPE.GuideGrowUp, default(UIEmptyParam));
        Press("a better skill", () => Shown<GuideGrowUpUI>(eUI_TYPE.GuideGrowUp)?.m_grid.Rows.OfType<GuideGrowUpRow>()
            .FirstOrDefault(row => row.Data.Row?.Display_ui_type1 == DisplayUIType_e.Skill)?.m_btnWays[0]);
        AwaitGuide();
    }

    [Fact]
    public void The_skill_window_has_its_guide_when_the_character_page_leads_there()
    {
        Begin();
        Press("the character page", () => Ui.Node.GetAll<CharacterPageButton>(below: true).FirstOrDefault());
        Press("skills", () => Shown<CharacterInfoUI_My>(eUI_TYPE.ShowMyInforMation)?.m_characterGrowSetting.m_grid.Rows.OfType<CharacterGrowInfoUI_ItemSlot>()
            .FirstOrDefault(row => row.Data.Row?.Display_ui_type1 == DisplayUIType_e.Skill)?.m_btnMove);
        AwaitGuide();
    }

    void AwaitGuide()
    {
        Await("the skills", () => Ui.IsOpenUI(eUI_TYPE.Skill));
        Await("their guide", () => Ui.IsOpenUI(eUI_TYPE.TutorialGuide));
    }
}
