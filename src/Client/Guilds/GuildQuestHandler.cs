using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using guildQuest_meta;

namespace Ardo.Guilds;

/// <summary>Stores the guild quests as the server sends them, and notifies the player when a step is completed.</summary>
public static class GuildQuestHandler
{
    const int NOT_FOUND = 57645, LOOK_AGAIN = 57646;

    static Quest QuestData => DataManager.Instance.Access<Quest>();

    /// <summary>Sets the quests that the guild master can accept, and those in progress.</summary>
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

    /// <summary>Shows the complete reward of a step after the player has taken it.</summary>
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
                QuestType = (int)row.Type,
            });
        NetworkManager.Instance?.cq_guild_quest_list();
    }

    /// <summary>Tells the player that the quest is no longer available, and requests the list again.</summary>
    public static void ShowNotFound() =>
        MsgBoxUI.Show(LocalizeText.Translation(NOT_FOUND), LocalizeText.Translation(LOOK_AGAIN), () =>
        {
            NetworkManager.Instance?.WaitFor(ardo_msg.Id_e.sa_guild_quest_list);
            NetworkManager.Instance?.cq_guild_quest_list();
        });

    /// <summary>Stores a guild quest; steps that aren't in the table are ignored.</summary>
    static void SetGuildQuestInfo(QuestStepInfo info)
    {
        if (StepOf(info.Meta_id, info.Step) is { } step) QuestData.AddGuildQuestInfo(info, new((QuestCategory_e)step.Condition_type, 0, step.Condition_count));
    }

    static Step? StepOf(int id, int step) => MetaTable.Instance.Get<guildQuest_data>(id)?.Steps?.ElementAtOrDefault(step);
}
