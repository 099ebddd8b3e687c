using ardo_define;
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
        for (int i = 0; i < 120 && ui.IsOpenUI(eUI_TYPE.QuestClearNotice); i++)
        {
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
}
