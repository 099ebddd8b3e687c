/*
 * Opens quest windows through UIManager and checks their texts, sprites and visibility. Pass moves
 * the time on, which lets queued banners follow each other and offers run out. For unexpected
 * quests, UnexpectedQuestProcessor takes QuestEvent records and opens, closes or feeds the
 * windows. Quest rows are registered in MetaTable first, because windows and signposts are given
 * only an id and find the rest there.
 */
using ardo_define;
using Ardo.Assets;
using Ardo.Data;
using Ardo.Progression;
using Ardo.Ui;
using Ardo.World;
using quest_meta;
using reward_meta;

namespace Ardo.Quests;

/// <summary>The banner for finished quests, and the preview of what a quest brings.</summary>
public class QuestWindowTests : PlayerHost
{
    [Fact]
    public void FinishedQuestsAreAnnouncedOneAfterTheOther()
    {
        UIManager ui = UIManager.Instance!;
        QuestClearNoticeUI banner = (QuestClearNoticeUI)ui.Open(eUI_TYPE.QuestClearNotice)!;
        foreach (string quest in (string[])["Apples", "Wicks", "Oil"]) banner.Set(QuestType_e.Npc, quest, "");
        List<string> told = [];
        // Allows at most 12 seconds in steps of 0.1. The loop normally ends when the banner closes
        // by itself, and the last check tells that from running out of steps.
        for (int i = 0; i < 120 && ui.IsOpenUI(eUI_TYPE.QuestClearNotice); i++)
        {
            // Compares with the last title only: one that stays for many steps is noted once, but
            // one that came back later would be noted again and fail the test.
            if (told.LastOrDefault() != banner.m_lbTitle.Text) told.Add(banner.m_lbTitle.Text);
            Pass(0.1f);
        }
        Assert.Equal(["Apples", "Wicks", "Oil"], told);
        Assert.False(ui.IsOpenUI(eUI_TYPE.QuestClearNotice));
    }

    [Fact]
    public void ThePreviewAddsUpWhatAQuestBrings()
    {
        reward_type_value Gives(RewardType_e type, int value, int count = 0) => new() { Type = type, Value = value, Count = count };
        // Quest 1 points to reward row 2. Its two exp entries add up to 1000 + 500 = 1,500, gold
        // stays at 40, and only item 7 belongs in the grid.
        MetaTable.Instance.With(new quest_data { Meta_id = 1, Reward_meta_id_basic = 2 }, new reward_data
        {
            Meta_id = 2, Reward_type_value_list = [Gives(RewardType_e.exp, 1000), Gives(RewardType_e.gold, 40), Gives(RewardType_e.item_meta_id, 7, 2),
                Gives(RewardType_e.exp, 500)],
        });
        UIManager.Instance!.Open<QuestRewardViewUI, QuestRewardViewUI.QuestRewardViewParam>(eUI_TYPE.QuestRewardView, new(1));
        QuestRewardViewUI view = UIManager.Instance.Get<QuestRewardViewUI>(eUI_TYPE.QuestRewardView)!;
        Assert.Equal(("1,500", "40"), (view.m_lbExp.Text, view.m_lbGold.Text));
        Assert.Equal([7], view.m_gridReward.Data.Select(reward => reward.m_rewardTypeValue!.Value));
    }

    [Fact]
    public void AQuestOutOfTheBlueIsOfferedForAWhileAndItsRewardsComeOneAfterTheOther()
    {
        MetaTable.Instance.With(Quest(1), Quest(2));
        UIManager ui = UIManager.Instance!;
        UnexpectedQuestProcessor quests = new Node("quests").Add<UnexpectedQuestProcessor>();
        QuestEvent offer = new(eEVENT.Request, MetaTable.Instance.Get<quest_data>(1)!) { RemainTimeMs = 90_000, IsProceeding = true };
        quests.ExcutEvent(offer);
        Assert.Equal("01:30", ui.Get<QuestAlarmUnexpectedUI>(eUI_TYPE.QuestAlarmUnexpected)!.m_lbTime.Text);
        // One second more than the 90 seconds of the offer, so the window must have closed by
        // itself.
        Pass(91);
        Assert.False(ui.IsOpenUI(eUI_TYPE.QuestAlarmUnexpected));
        // The same 90 seconds, but no longer proceeding: now the window must outlast them, and
        // only an event with no time left closes it.
        quests.ExcutEvent(offer with { IsProceeding = false });
        Pass(91);
        Assert.True(ui.IsOpenUI(eUI_TYPE.QuestAlarmUnexpected));
        // Copied from offer, so IsProceeding is true again here.
        quests.ExcutEvent(offer with { RemainTimeMs = 0 });
        Assert.False(ui.IsOpenUI(eUI_TYPE.QuestAlarmUnexpected));

        ui.Open<QuestRewardUnexpectedUI, QuestRewardUnexpectedUI.QuestRewardUnexpectedParam>(eUI_TYPE.QuestRewardUnexpected,
            new(1, true, new() { Gold = 1200 }, new() { Exp = 5 }));
        QuestRewardUnexpectedUI rewards = ui.Get<QuestRewardUnexpectedUI>(eUI_TYPE.QuestRewardUnexpected)!;
        // Arrives while the rewards of quest 1 are on screen, so it has to wait. The event sets
        // neither success nor gold, which is why Back then shows a failure with 0 gold. A second
        // Back finds nothing waiting and closes the window.
        quests.ExcutEvent(new(eEVENT.Result, MetaTable.Instance.Get<quest_data>(2)!) { ShowResult = true });
        Assert.Equal(("1,200", true, false, true), (rewards.m_lbGold.Text, rewards.m_objSuccessExp.Active, rewards.m_objSuccessGold.Active,
            rewards.m_objSuccess.Active));
        rewards.Back();
        Assert.Equal(("0", false, true), (rewards.m_lbGold.Text, rewards.m_objSuccessExp.Active, rewards.m_objFailed.Active));
        rewards.Back();
        Assert.False(ui.IsOpenUI(eUI_TYPE.QuestRewardUnexpected));
    }

    /// <summary>
    /// The first step lies exactly between 99 and 100. For the second, the cases only show that 300
    /// is already level 3.
    /// </summary>
    [Theory]
    [InlineData(99, 1, "green")]
    [InlineData(100, 2, "yellow")]
    [InlineData(300, 3, "red")]
    public void ASignpostHasTheColourOfItsDistance(int distance, int level, string color)
    {
        MetaTable.Instance.With(Quest(1));
        DynamicQuestNaviItem post = RuntimeObjectManager.Instance!.Instantiate<Node>("bundle/ui/quest/dynamic_quest_navi", usePatch: true)!
            .Get<DynamicQuestNaviItem>()!;
        int chosen = 0;
        post.onSelect = quest => chosen = quest;
        // Gives the signpost its quest: the click below reports this id, and "Lv 4" is the
        // Min_level of the row that Quest builds.
        post.Set(1, Vector2.One, bSelect: false);
        post.SetRot(90, 10, distance);
        Assert.Equal(level, DynamicQuestNaviItem.GetDistanceLevel(distance));
        Assert.Equal(($"main-quest-monster({color})", $"main-quest-arrow({color})", $"{distance}m", "Lv 4"),
            (post.m_sprIcon.SpriteName, post.m_sprArrow.SpriteName, post.m_lbDistance.Text, post.m_lbLevel.Text));
        post.m_btnItem.OnClick();
        Assert.Equal(1, chosen);
    }

    static quest_data Quest(int id) => new() { Meta_id = id, Objective_type1 = QuestCategory_e.Hunt, Min_level = 4 };
}
