using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using guildQuest_meta;

namespace Ardo.Guilds;

/// <summary>Keeps what the guild is at as the server tells it, and tells the player when a step is done.</summary>
public static class GuildQuestHandler
{
    const int NOT_FOUND = 57645, LOOK_AGAIN = 57646;

    static Quest QuestData => DataManager.Instance.Access<Quest>();

    /// <summary>What the master may accept, and what is under way.</summary>
    public static void SetGuildMasterQuestList(IEnumerable<int> listProvide, IEnumerable<QuestStepInfo> listInfo)
    {
        QuestData.RemoveProvdeQuestType(QuestType_e.GuildQuest);
        foreach (int id in listProvide) QuestData.AddProvideQuest(id, QuestType_e.GuildQuest, 0, default);
        SetGuildQuestList(listInfo);
    }

    public static void SetGuildQuestList(IEnumerable<QuestStepInfo> listInfo)
    {
        QuestData.ClearGuildQuestInfo();
        foreach (QuestStepInfo info in listInfo) SetGuildQuestInfo(info);
        MessageSender.Instance.GuildPageRefresh();
    }

    public static void SetGuildQuestAccept(QuestStepInfo info)
    {
        QuestData.RemoveProvideQuest(info.Meta_id);
        SetGuildQuestInfo(info);
        MessageSender.Instance.GuildPageRefresh();
    }

    /// <summary>The player has taken his share, and sees all of it once more.</summary>
    public static void SetGuildQuestRewardGet(QuestStepInfo info)
    {
        int done = QuestData.GetGuildQuestInfo(info.Meta_id)?.Step ?? info.Step;
        SetGuildQuestInfo(info);
        MessageSender.Instance.GuildPageRefresh();
        if (StepOf(info.Meta_id, done) is { } step)
            UIManager.Instance?.Open<GuildUI_RewardPopup, GuildUI_RewardPopup.Param>(eUI_TYPE.GuildRewardPopup,
                new(step.Reward_meta_id, info.Type == QuestType_e.GuildQuest));
    }

    public static void SetGuildQuestRewardable(int nMetaId, int nStepIndex)
    {
        if (MetaTable.Instance.Get<guildQuest_data>(nMetaId) is { } row && StepOf(nMetaId, nStepIndex) is { } step)
            InGameNoticeUI.ShowNotice(new()
            {
                NoticeType = InGameNoticeUI.eNOTICE_TYPE.QuestClear, Notice1 = row.Title, Notice2 = string.Format(row.Contents, step.Condition_count),
                IsHotSpot = true, ItemMetaId = 1,
            });
        NetworkManager.Instance?.cq_guild_quest_list();
    }

    /// <summary>What is offered has changed meanwhile.</summary>
    public static void ShowNotFound() =>
        MsgBoxUI.Show(LocalizeText.Translation(NOT_FOUND), LocalizeText.Translation(LOOK_AGAIN), () => NetworkManager.Instance?.cq_guild_quest_list());

    /// <summary>A step that the table doesn't have is none.</summary>
    static void SetGuildQuestInfo(QuestStepInfo info)
    {
        if (StepOf(info.Meta_id, info.Step) is { } step) QuestData.AddGuildQuestInfo(info, new((QuestCategory_e)step.Condition_type, 0, step.Condition_count));
    }

    static Step? StepOf(int id, int step) => MetaTable.Instance.Get<guildQuest_data>(id)?.Steps?.ElementAtOrDefault(step);
}
