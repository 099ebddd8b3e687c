/*
 * Shows the quest journal, the quest board, dialogues, rewards and events in fixed states. Play is
 * the base of many entries: it replaces the list of active quests and puts the player in the town,
 * so anything that changes the zone or adds a quest has to come after it. Journal, Evenings, Talk,
 * Answer and Bow prepare a kind of window, while Places adds rows to the tables. QuestManager, the
 * data models and the tables are shared, so one sample's changes can reach the next.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Items;
using Ardo.Quests;
using Ardo.Social;
using ardo_define;
using ardo_msg_quest;
using gesture_meta;
using ardo_msg_define;
using ardo_msg_event;
using quest_meta;
using questInfo_meta;
using rewardstep_meta;

namespace Ardo.Gallery;

/// <summary>The quest windows in their states.</summary>
static class QuestSamples
{
    /// <summary>
    /// These are ids of rows in the quest tables, except ASKER, which is a unit, and MEADOW and
    /// TOWN, which are zones. PLACE is the first id of the quests that Places adds.
    /// </summary>
    const int STORY = 1007, ERRAND = 1101, LATER = 1107, DAILY = 1201, EVENING = 1301, OUTBREAK = 1401, END = 1099, PLACE = 9001, ASKER = 20116,
        MEADOW = 21102001, TOWN = 21401001;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("QuestJournal", (ui, _) => Journal(ui, STORY)),
        ("QuestJournal.People", (ui, _) => Journal(ui, ERRAND)),
        ("QuestJournal.Today", (ui, _) => Journal(ui, DAILY)),
        ("QuestJournal.Barred", (ui, _) => Journal(ui, LATER)),
        ("QuestJournal.Thanks", (ui, _) =>
        {
            // Journal makes the errand active first. Only then can it be marked as rewardable, and
            // the message makes the display read it again.
            Journal(ui, ERRAND);
            QuestManager.Instance.GetQuestHandler.SetRewardable(new() { QuestId = ERRAND, Success = true });
            MessageSender.Instance.QuestGameBoardRefresh();
        }),
        ("QuestJournal.Evenings", (ui, _) =>
        {
            Play(1011, EVENING);
            // The end lies five and a half days ahead of the current time, so the remaining time
            // looks the same on each run.
            QuestManager.Instance.GetQuestHandler.SetMaribelGroup(3, DateTime.UtcNow.AddDays(5.5).Ticks);
            ui.Open(eUI_TYPE.QuestJournal, new QuestJournalParam(EVENING, 0));
        }),
        ("QuestEvent", (ui, _) => Evenings(ui, premium: false)),
        ("QuestEvent.Greater", (ui, _) => Evenings(ui, premium: true)),
        ("QuestJournal.End", (ui, _) => Journal(ui, END, END)),
        ("QuestJournal.Nothing", (ui, _) =>
        {
            // Removes the quests of the other samples, so that the page is empty.
            QuestManager.Instance.Destroy();
            ui.Open(eUI_TYPE.QuestJournal, new QuestJournalParam(0, QuestType_e.Maribel));
        }),
        ("QuestJournal.Places", (ui, _) => Journal(ui, Places())),
        ("InGameGesture", (ui, scene) => Bow(ui, scene)),
        ("InGameGesture.Wrong", (ui, scene) => Bow(ui, scene).m_ErrorMessage.Node.Active = true),
        ("QuestReward", (ui, _) => End(ui, new(1003, Earned(), true))),
        ("QuestReward.Failed", (ui, _) => End(ui, new(1112, null, false))),
        ("NpcQuestDialog", (ui, _) =>
        {
            Play(STORY);
            QuestManager.Instance.GetQuestHandler.SetNPCQuestList();
            // The answers do nothing when chosen. If the window can't be opened, the null check
            // skips the whole setup.
            ui.Open<NpcQuestDialogUI, UIEmptyParam>(eUI_TYPE.NpcQuestDialog, default)?.Set([2010102],
                new(0, 20101, 1, null, [.. new[] { 77994, 77992 }.Select(text => new TalkAnswer(LocalizeText.Translation(text), static () => { }))]));
        }),
        ("NpcQuestDialog.Terms", (ui, _) =>
        {
            // Adds five quests with ids 8992 to 8996, just below PLACE, so they don't collide with
            // those of Places. Each one uses a different accept type, from 1 to 5. Only type 1
            // refers to an item, the potion; the others refer to 1101.
            MetaTable.Instance.With(Enumerable.Range(1, 5).Select(id => new quest_data
            {
                Meta_id = PLACE - 10 + id, Type = QuestType_e.Npc, Meta_name_localkey = 77007, Objective_string1_localkey = 77010, Zone_meta_id = MEADOW,
                Reward_meta_id_basic = 1101, Unit_meta_id = ASKER,
                Accept_type = (AcceptType_e)id, Accept_meta_id = id == 1 ? SampleGame.Potion : 1101, Accept_need_count = 50,
            }));
            ui.Open<NpcQuestDialogUI, UIEmptyParam>(eUI_TYPE.NpcQuestDialog, default)?.Set([2010102], new(0, 0, 1, null));
            // Selects by unit and accept type, not by id, so another row of the same unit with an
            // accept type would be listed as well.
            ui.Get<NpcQuestDialogUI>(eUI_TYPE.NpcQuestDialog)!.m_pNpcQuestBoard.SetList(
                [.. MetaTable.Instance.All<quest_data>().Where(row => row.Unit_meta_id == ASKER && row.Accept_type != 0)]);
        }),
        ("ItemContribution", (ui, _) => ui.Open<ItemContributionUI, ItemContributionUI.ItemParam>(eUI_TYPE.ItemContribution, new(SampleGame.Potion, 5))),
        ("ItemContribution.Locked", (ui, _) =>
        {
            // Changes the item in place through the ref parameter. The lock is set before the
            // window opens on that item.
            ItemManager.Change(ItemManager.GetItemDbID(SampleGame.Potion), static (ref item) => item.Lock = true);
            ui.Open<ItemContributionUI, ItemContributionUI.ItemParam>(eUI_TYPE.ItemContribution, new(SampleGame.Potion, 5));
        }),
        ("ItemContribution.None", (ui, _) => ui.Open<ItemContributionUI, ItemContributionUI.ItemParam>(eUI_TYPE.ItemContribution, new(30000220, 3))),
        ("QuestEpisodeOpen", (_, _) => QuestManager.CheckOpenEpisode(MetaTable.Instance.Get<quest_data>(1011)!)),
        ("QuestEpisodeEnd", (_, _) => QuestManager.ShowEndEpisode(1018)),
        ("QuestEpisodeStory", (_, _) =>
        {
            // Makes quest 1018 active before its story is shown.
            Play(1018);
            QuestManager.ShowStory(1018);
        }),
        ("PatchMinigame", (ui, _) =>
        {
            ui.Open(eUI_TYPE.PatchMinigame);
            PatchMinigameUI window = (PatchMinigameUI)ui.GetUI(eUI_TYPE.PatchMinigame)!;
            // Uses every second hole: type 0 goes to hole 0, type 1 to hole 2 and type 2 to hole
            // 4. The pattern repeats after four types. A new type needs two more holes, or the
            // index runs out of range.
            foreach (MiniGameObjectTypes type in Enum.GetValues<MiniGameObjectTypes>())
                window.m_holes[2 * (int)type].Initialize(type, (MinigameAnimPatternTypes)((int)type % 4), 100, _ => { });
        }),
        ("PatchMinigameMsgBox",
            (_, _) => PatchMinigameMsgPopup.Show(new(LocalizeText.SystemTranslation(3006), 340, LocalizeText.SystemTranslation(3008), () => { }, () => { }))),
        ("GameBoard", (ui, _) =>
        {
            Play(STORY, ERRAND);
            ui.Open(eUI_TYPE.GameBoard);
            QuestManager.Instance.OutBreakQuestStart(OUTBREAK, 432_000);
            // Sent after the board is open, like the start of the outbreak above, so both reach an
            // existing window.
            MessageSender.Instance.GameQuestDialog(DataManager.Instance.Access<Data.Quest>().GetDialogInfo(14011), true, null);
        }),
        ("GameBoard.Soon", (ui, _) =>
        {
            Play(STORY, ERRAND);
            ui.Open(eUI_TYPE.GameBoard);
            // Moves the player to the zone of the outbreak quest. It has to follow Play, which
            // sets the zone to the town.
            DataManager.Instance.Access<Data.World>().SetZoneMetaData(MetaTable.Instance.Get<quest_data>(OUTBREAK)!.Zone_meta_id);
            QuestManager.Instance.OutBreakQuestCount(95_000);
        }),
        ("GameBoard.Waiting", (ui, _) =>
        {
            // The next main quest needs a higher level than the player has.
            Play();
            // Play without arguments empties the list, so this quest is the only one. It has no
            // objectives and waits for a level-up.
            QuestManager.Instance.GetQuestHandler.SetNew(new() { QuestId = 1018, Type = QuestType_e.Main, Objectives = [] }, 0, bWaitLevelUp: true);
            ui.Open(eUI_TYPE.GameBoard);
        }),
        ("GameBoard.End", (ui, _) =>
        {
            Play(END, ERRAND);
            ui.Open(eUI_TYPE.GameBoard);
        }),
        ("GameBoard.Many", (ui, _) =>
        {
            // Seven quests at once, to fill the board. The message below then names the daily one.
            Play(STORY, ERRAND, 1102, 1104, 1105, 1106, DAILY);
            ui.Open(eUI_TYPE.GameBoard);
            MessageSender.Instance.QuestGameBoardShow(DAILY);
        }),
        ("GameBoard.Long", (ui, _) =>
        {
            Play(1017, 1107, 1105);
            // Replaces the town that Play has set, so the order of these two calls matters.
            DataManager.Instance.Access<Data.World>().SetZoneMetaData(21102003);
            ui.Open(eUI_TYPE.GameBoard);
        }),
        ("GameBoard.Finds", (ui, _) =>
        {
            Play(STORY, ERRAND, 1102, 1104);
            SkillSamples.Learn();
            ui.Open(eUI_TYPE.InGameInfo);
            ui.Open(eUI_TYPE.GameBoard);
            // Sends two of each item, using the kind's id as the instance id too.
            MessageSender.Instance.GameEquipAuto(
                [.. ((int[])[SampleGame.Potion, SampleGame.Tonic]).Select(id => new ItemInfo { Item_db_id = id, Item_meta_id = id, Item_count = 2 })],
                petEffect: false);
        }),
        ("QuestMainAsk",
            (ui, _) => ui.Open<MainQuestAskUI, MainQuestAskUI.MainQuestAskParam>(eUI_TYPE.QuestMainAsk, new(MetaTable.Instance.Get<quest_data>(1014)!))),
        ("QuestAlarmUnexpected", (ui, _) => ui.Open<QuestAlarmUnexpectedUI, QuestAlarmUnexpectedUI.QuestAlarmUnexpectedParam>(eUI_TYPE.QuestAlarmUnexpected,
            new(LATER, 90_000, true))),
        ("QuestRewardUnexpected", (ui, _) => ui.Open<QuestRewardUnexpectedUI, QuestRewardUnexpectedUI.QuestRewardUnexpectedParam>(
            eUI_TYPE.QuestRewardUnexpected, new(LATER, true, Earned(), Earned()))),
        ("QuestRewardUnexpected.Failed", (ui, _) => ui.Open<QuestRewardUnexpectedUI, QuestRewardUnexpectedUI.QuestRewardUnexpectedParam>(
            eUI_TYPE.QuestRewardUnexpected, new(LATER, false, null, null))),
        ("QuestOutBreakWarpPopup", (ui, _) =>
        {
            // Starts the outbreak before the popup opens, because the popup gets no parameter that
            // would name the quest.
            QuestManager.Instance.OutBreakQuestStart(OUTBREAK, 432_000);
            ui.Open(eUI_TYPE.QuestOutBreakWarpPopup);
        }),
        ("QuestOutBreak", (ui, _) =>
        {
            QuestManager.Instance.OutBreakQuestStart(OUTBREAK, 432_000);
            Play(OUTBREAK);
            ui.Open(eUI_TYPE.QuestOutBreak);
            // The ranking arrives as a message, so the window must already be open.
            MessageSender.Instance.OutBreakQuestRanking(Ranking());
        }),
        ("QuestOutBreakReward", (ui, _) => ui.Open<IWindow, sn_outbreak_result>(eUI_TYPE.QuestOutBreakReward, new()
        {
            Quest_meta_id = OUTBREAK, Is_complete = true, Total_contribute = 100, Rankings = Ranking().Rankings, Mine = Ranking().Mine, Reward_group = Earned(),
        })),
        ("QuestOutBreakReward.Again", (ui, _) => ui.Open<IWindow, sn_outbreak_result>(eUI_TYPE.QuestOutBreakReward, new()
        {
            Quest_meta_id = OUTBREAK, Is_complete = true, Total_contribute = 100, Rankings = Ranking().Rankings, Mine = Ranking().Mine,
        })),
        ("QuestOutBreakReward.Failed", (ui, _) => ui.Open<IWindow, sn_outbreak_result>(eUI_TYPE.QuestOutBreakReward, new()
        {
            Quest_meta_id = OUTBREAK, Total_contribute = 100, Rankings = Ranking().Rankings, Mine = Ranking().Mine,
        })),
        ("Dialog.Story", (ui, _) => Talk(ui, 1008101, 1008102)),
        ("Dialog.Choice", (ui, _) => Answer(ui, 1008104, 1008105)),
        ("CinematicDialog", (_, backdrop) =>
        {
            // This dialogue is a node that is placed in the backdrop, not a window of the
            // UIManager.
            Node scene = RuntimeObjectManager.Instance!.Instantiate<Node>("bundle/ui/dialog/cinematic_dialog", usePatch: true)!;
            scene.SetParent(backdrop, keepWorld: false); // The backdrop goes with the sample.
            scene.Get<CinematicDialogUI>()!.Set(1);
        }),
    ];

    /// <summary>
    /// Builds a new ranking on each call. The reward entries call it twice and combine the rows of
    /// one result with the own row of another; this works because the values are equal.
    /// </summary>
    static sn_outbreak_ranking Ranking()
    {
        (string Name, int Share)[] helpers = [("Brenna", 41), ("Arn", 32), ("Sigrun", 17), ("Tove", 10)];
        // The four shares add up to the total of 100, so keep the sum when changing one. Arn is
        // second but was first before; the others keep their rank.
        List<outbreak_contribute_info> rows =
            [
                .. helpers.Select((who, i) => new outbreak_contribute_info
                {
                    Name = who.Name, Ranking = i + 1, Prev_ranking = i == 1 ? 1 : i + 1, Contribute = who.Share,
                })];
        // The player's own row is the same object as the first row, so the player is shown as
        // Brenna.
        return new() { Quest_meta_id = OUTBREAK, Total_contribute = 100, Rankings = rows, Mine = rows[0] };
    }

    static void End(UIManager ui, QuestRewardUI.QuestRewardParam ended)
    {
        // Clears quests that ended in earlier samples, so that they don't stay in the list beside
        // the one shown here.
        QuestManager.Instance.EndedQuests.Clear();
        ui.Open<QuestRewardUI, QuestRewardUI.QuestRewardParam>(eUI_TYPE.QuestReward, ended);
    }

    /// <summary>
    /// The lines are shown in the given order. Nothing is set if the window can't be opened.
    /// </summary>
    static void Talk(UIManager ui, params int[] lines) =>
        ui.Open<DialogUI, UIEmptyParam>(eUI_TYPE.Dialog, default)?.Set([.. lines], default, bCheckCharMeta: true);

    static void Answer(UIManager ui, params int[] lines)
    {
        Talk(ui, lines);
        DialogUI window = ui.Get<DialogUI>(eUI_TYPE.Dialog)!;
        // Clicks exactly twice, however many lines were passed. The one caller passes two lines,
        // so check this count when you change them.
        window.OnClickNext();
        window.OnClickNext();
    }

    /// <summary>
    /// Returns a new group each time, so entries that need two rewards get separate objects.
    /// </summary>
    static RewardGroup Earned() => new() { Exp = 890, Gold = 125, Items = [new() { Item_meta_id = SampleGame.Potion, Item_count = 5 }] };

    /// <summary>Adds hundreds of local quests, some with texts that are too long for their labels, and returns the first one's id.</summary>
    static int Places()
    {
        // The journal reads the quest groups only once, so a new manager is needed.
        QuestManager.Instance.Destroy();
        // These are text keys and not lengths. The names tell how much room each text takes.
        const int SHORT = 77009, LONG = 52555, LONGEST = 84743;
        int[] ids = [.. Enumerable.Range(PLACE, 400)];
        // Covers ids 9001 to 9400 and mixes the cases by remainder. Ids divisible by 3, such as
        // 9003, get the long name. Ids divisible by 5 require the quest before them, so 9005
        // requires 9004; the others require none.
        MetaTable.Instance.With(ids.Select(id => new quest_data
        {
            Meta_id = id, Type = QuestType_e.Local, Meta_name_localkey = id % 3 == 0 ? LONG : SHORT, Zone_meta_id = MEADOW, Reward_meta_id_basic = STORY,
            Quest_meta_prior = id % 5 == 0 ? id - 1 : 0,
            Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = 30101, Objective_count1 = 8, Objective_string1_localkey = LONG,
            Objective_type2 = QuestCategory_e.Meeting, Objective_count2 = 1, Objective_string2_localkey = SHORT,
        }));
        // Puts all 400 quests into a single group, whose own id is PLACE as well. The reward row
        // must have exactly three steps, and First throws if the tables contain none.
        MetaTable.Instance.With(new questInfo_data
        {
            Meta_id = PLACE, Zone_type = zonetype_e.Local, Group_num = PLACE, Group_name_localkey = LONG,
            Rewardstep_meta_id = MetaTable.Instance.All<rewardstep_data>().First(row => row.Step_list?.Count == 3).Meta_id,
            Quest_lists =
                [.. ids.Select(id => new quest_list { Quest_meta_id = id, Description_localkey = LONGEST, Npc_script_localkey = LONGEST, Npc_image = "mira" })],
        });
        // Returns 9004, which has the short name and requires no other quest. The caller passes it
        // to Journal, and since arguments are evaluated first, the rows exist before the journal
        // opens.
        return PLACE + 3;
    }

    /// <summary>
    /// Opens the Maribel event on its third day. The first quest is completed and the second is running. With `premium` both are completed, and their rewards
    /// can be taken.
    /// </summary>
    static void Evenings(UIManager ui, bool premium)
    {
        // The number of completed evenings also gives the running quest. Without `premium`, 1301
        // is done and 1302 runs; with it, 1301 and 1302 are done and 1303 is the one passed to
        // Play.
        int done = premium ? 2 : 1;
        Play(1011, EVENING + done);
        Quest quests = DataManager.Instance.Access<Quest>();
        int[] evenings = [.. Enumerable.Range(EVENING, done)];
        // Follows Play, which sets the whole quest list, so that the completed evenings are added
        // to the final state.
        foreach (int evening in evenings) quests.SetCompleteQuest(evening, QuestType_e.Maribel, 1);
        // Lists the same evenings that were completed above, so no reward is offered for an
        // unfinished one.
        quests.SetPremiumRewardData(premium, [.. evenings.Select(evening => new maribel_quality_info { Quest_meta_id = evening })]);
        QuestManager.Instance.GetQuestHandler.SetMaribelGroup(3, DateTime.UtcNow.AddDays(4.5).Ticks);
        ui.Open<EventQuestUI, EventQuestUI.eUIType>(eUI_TYPE.QuestEvent, EventQuestUI.eUIType.MainUI);
    }

    /// <summary>Opens the gestures while an NPC expects the player to bow.</summary>
    static InGameGestureUI Bow(UIManager ui, Node scene)
    {
        // The scene gets its own SocialManager before the window opens.
        scene.Add<SocialManager>();
        // Gives the player each gesture in the table with its first skill, so a gesture row
        // without skills would throw here.
        foreach (gesture_data gesture in MetaTable.Instance.All<gesture_data>())
            DataManager.Instance.Access<Data.Social>().AddGesture(gesture.Gesturetype, gesture.Gesture_skills[0].Skill_meta_id);
        ui.Open(eUI_TYPE.InGameGesture);
        InGameGestureUI window = ui.Get<InGameGestureUI>(eUI_TYPE.InGameGesture)!;
        // Sets the expected gesture on the open window. The "Wrong" entry then uses the returned
        // window to show the error message.
        window.SetGesture(300802);
        return window;
    }

    /// <summary>
    /// Opens the journal at `quest`, which doesn't have to be active: LATER and DAILY are shown
    /// while only the story quest and the errand are in the list. Pass `story` to replace the
    /// active main quest, as the END entry does.
    /// </summary>
    static void Journal(UIManager ui, int quest, int story = STORY)
    {
        // The tables are loaded before Play, because Play sets a zone on the same world model.
        DataManager.Instance.Access<Data.World>().InitLoadTable();
        Play(story, ERRAND);
        // Comes after Play, so that the list of NPC quests is built from the new active quests.
        QuestManager.Instance.GetQuestHandler.SetNPCQuestList();
        ui.Open(eUI_TYPE.QuestJournal, new QuestJournalParam(quest, 0));
        // Sent last, when the journal is there to receive it.
        MessageSender.Instance.QuestReceiveResetCount([new() { Refresh_count = 1 }]);
    }

    /// <summary>Sets the active quests. All main quests before an active one are complete.</summary>
    public static void Play(params int[] quests)
    {
        // Sets the zone on every call, so a sample that needs another zone must change it
        // afterwards.
        DataManager.Instance.Access<Data.World>().SetZoneMetaData(TOWN);
        // Replaces the list and doesn't add to it. Ids without a row in the table are dropped
        // silently by OfType, so a mistyped id gives a shorter list and no error.
        QuestManager.Instance.GetQuestHandler.SetQuestList(
            [.. quests.Select(id => MetaTable.Instance.Get<quest_data>(id)).OfType<quest_data>().Select(row => new QuestInfo
            {
                QuestId = row.Meta_id, Type = row.Type,
                Objectives = [new()
                {
                    // Shows the first objective half done, with whole numbers: 4 of 8, 2 of 5, and
                    // 0 of 1. A quest that needs at least one is therefore never complete here.
                    // Further objectives of the row are left out.
                    Type2 = row.Objective_type1, Id = row.Objective_meta_id1, Count = row.Objective_count1 / 2, Max_count = row.Objective_count1,
                }],
            })], [], [], []);
    }
}
