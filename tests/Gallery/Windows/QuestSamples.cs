using Ardo.Assets;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Quests;
using ardo_define;
using ardo_msg_quest;
using ardo_msg_define;
using ardo_msg_event;
using quest_meta;

namespace Ardo.Gallery;

/// <summary>The windows of quests in their states.</summary>
static class QuestSamples
{
    const int STORY = 1007, ERRAND = 1101, DAILY = 1201, OUTBREAK = 1401;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("QuestJournal", (ui, _) => Journal(ui, STORY)),
        ("QuestJournal.People", (ui, _) => Journal(ui, ERRAND)),
        ("QuestJournal.Today", (ui, _) => Journal(ui, DAILY)),
        ("QuestReward", (ui, _) => End(ui, new(1002, Earned(), true))),
        ("QuestReward.Failed", (ui, _) => End(ui, new(1112, null, false))),
        ("NpcQuestDialog", (ui, _) =>
        {
            Play(STORY);
            QuestManager.Instance.GetQuestHandler.SetNPCQuestList();
            ui.Open<NpcQuestDialogUI, UIEmptyParam>(eUI_TYPE.NpcQuestDialog, default)?.Set([2010102], new(0, 20101, 1, null));
        }),
        ("ItemContribution", (ui, _) => ui.Open<ItemContributionUI, ItemContributionUI.ItemParam>(eUI_TYPE.ItemContribution, new(SampleGame.Potion, 5))),
        ("ItemContribution.None", (ui, _) => ui.Open<ItemContributionUI, ItemContributionUI.ItemParam>(eUI_TYPE.ItemContribution, new(30000220, 3))),
        ("QuestEpisodeOpen", (_, _) => QuestManager.CheckOpenEpisode(MetaTable.Instance.Get<quest_data>(1011)!)),
        ("QuestEpisodeEnd", (_, _) => QuestManager.ShowEndEpisode(1018)),
        ("QuestEpisodeStory", (_, _) => QuestManager.ShowStory(1018)),
        ("PatchMinigame", (ui, _) =>
        {
            ui.Open(eUI_TYPE.PatchMinigame);
            (PatchMinigameUI window, int hole) = ((PatchMinigameUI)ui.GetUI(eUI_TYPE.PatchMinigame)!, 0);
            foreach (MiniGameObjectTypes type in Enum.GetValues<MiniGameObjectTypes>()) window.m_holes[hole += 3].Initialize(type, 100, _ => { });
        }),
        ("PatchMinigameMsgBox", (_, _) => PatchMinigameMsgPopup.Show(new(LocalizeText.SystemTranslation(3006), 340, LocalizeText.SystemTranslation(3008), () => { }, () => { }))),
        ("GameBoard", (ui, _) =>
        {
            Play(STORY, ERRAND);
            ui.Open(eUI_TYPE.GameBoard);
            QuestManager.Instance.OutBreakQuestStart(OUTBREAK, 432_000);
            MessageSender.Instance.GameQuestDialog(DataManager.Instance.Access<Data.Quest>().GetDialogInfo(14011), true, null);
        }),
        ("QuestMainAsk", (ui, _) => ui.Open<MainQuestAskUI, MainQuestAskUI.MainQuestAskParam>(eUI_TYPE.QuestMainAsk, new(MetaTable.Instance.Get<quest_data>(1004)!))),
        ("QuestOutBreakWarpPopup", (ui, _) =>
        {
            QuestManager.Instance.OutBreakQuestStart(OUTBREAK, 432_000);
            ui.Open(eUI_TYPE.QuestOutBreakWarpPopup);
        }),
        ("QuestOutBreak", (ui, _) =>
        {
            QuestManager.Instance.OutBreakQuestStart(OUTBREAK, 432_000);
            Play(OUTBREAK);
            ui.Open(eUI_TYPE.QuestOutBreak);
            MessageSender.Instance.OutBreakQuestRanking(Ranking());
        }),
        ("QuestOutBreakReward", (ui, _) => ui.Open<IWindow, sn_outbreak_result>(eUI_TYPE.QuestOutBreakReward, new()
        {
            Quest_meta_id = OUTBREAK, Is_complete = true, Total_contribute = 100, Rankings = Ranking().Rankings, Mine = Ranking().Mine, Reward_group = Earned(),
        })),
        ("Dialog.Story", (ui, _) => Talk(ui, 1008101, 1008102)),
        ("Dialog.Choice", (ui, _) => Answer(ui, 1008104, 1008105)),
    ];

    static sn_outbreak_ranking Ranking()
    {
        (string Name, int Share)[] helpers = [("Brenna", 41), ("Arn", 32), ("Sigrun", 17), ("Tove", 10)];
        List<outbreak_contribute_info> rows = [.. helpers.Select((who, i) => new outbreak_contribute_info { Name = who.Name, Ranking = i + 1, Prev_ranking = i == 1 ? 1 : i + 1, Contribute = who.Share })];
        return new() { Quest_meta_id = OUTBREAK, Total_contribute = 100, Rankings = rows, Mine = rows[0] };
    }

    static void End(UIManager ui, QuestRewardUI.QuestRewardParam ended)
    {
        QuestManager.Instance.EndedQuests.Clear();
        ui.Open<QuestRewardUI, QuestRewardUI.QuestRewardParam>(eUI_TYPE.QuestReward, ended);
    }

    static void Talk(UIManager ui, params int[] lines) => ui.Open<DialogUI, UIEmptyParam>(eUI_TYPE.Dialog, default)?.Set([.. lines], default, bCheckCharMeta: true);

    static void Answer(UIManager ui, params int[] lines)
    {
        Talk(ui, lines);
        DialogUI window = ui.Get<DialogUI>(eUI_TYPE.Dialog)!;
        window.OnClickNext();
        window.OnClickNext();
    }

    static RewardGroup Earned() => new() { Exp = 890, Gold = 125, Items = [new() { Item_meta_id = SampleGame.Potion, Item_count = 5 }] };

    static void Journal(UIManager ui, int quest)
    {
        Play(STORY, ERRAND);
        DataManager.Instance.Access<Data.World>().InitLoadTable();
        QuestManager.Instance.GetQuestHandler.SetNPCQuestList();
        ui.Open<QuestJournalUI, QuestJournalUI.QuestJournalParam>(eUI_TYPE.QuestJournal, new(quest, 0));
        MessageSender.Instance.QuestReceiveResetCount([new() { Refresh_count = 1 }]);
    }

    /// <summary>The story has come as far as the first of these; the others go on beside it.</summary>
    static void Play(params int[] quests) => QuestManager.Instance.GetQuestHandler.SetQuestList(
        [.. quests.Select(id => MetaTable.Instance.Get<quest_data>(id)).OfType<quest_data>().Select(row => new QuestInfo
        {
            QuestId = row.Meta_id, Type = row.Type,
            Objectives = [new() { Type2 = row.Objective_type1, Id = row.Objective_meta_id1, Count = row.Objective_count1 / 2, Max_count = row.Objective_count1 }],
        })], [], [], []);
}
