/*
 * Plays quest messages to the client and checks what the player gets to see: dialogues, notices,
 * question windows and offers. The constructor builds the tables, adds a dialogue manager and
 * removes the network manager. Tests then call the quest handler directly or pass messages through
 * FakeServerMessages, and let time pass. Hears is the common check for a dialogue: it waits,
 * compares the text and skips on, so that the next one can follow. Many tests change a row of the
 * shared tables first, which must happen before the quest begins.
 */
using ardo_define;
using ardo_msg_area;
using ardo_msg_quest;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Net;
using Ardo.Schema;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using dialogue_meta;
using quest_meta;
using questgroup_meta;
using questInfo_meta;
using unit_meta;

namespace Ardo.Quests;

/// <summary>The dialogues at the start and end of quests play one after the other, and none is lost.</summary>
public class QuestProcessorTests : PlayerHost
{
    /// <summary>
    /// Dialogue ids follow from these: id * 10 + 1 at the start of a quest and id * 10 + 2 at its
    /// end. ERRAND thus has 21 and 22.
    /// </summary>
    const int STORY = 1, ERRAND = 2, EVENING = 3, ALL_EVENINGS = 4, DAILY = 5;

    public QuestProcessorTests()
    {
        // Main has to exist but not to run, so it is switched off as soon as it is added.
        new Node("Main").Add<Main>().Enabled = false;
        // A text names its own key, which lets tests recognize a line or a quest name on screen.
        LocalText.Translate = id => $"line {id}";
        quest_data Row(int id, QuestType_e type) => new()
        {
            Meta_id = id, Order = id, Type = type, Zone_meta_id = FIELD, Min_level = 0, Objective_type1 = QuestCategory_e.Hunt, Objective_count1 = 3,
            Begin_dialog_group = (id * 10) + 1, End_dialog_group = (id * 10) + 2, Unit_meta_id = 202, StartZone = FIELD,
        };
        MetaTable.Instance.With(
            Row(STORY, QuestType_e.Main),
            Row(ERRAND, QuestType_e.Npc),
            Row(EVENING, QuestType_e.Maribel),
            Row(ALL_EVENINGS, QuestType_e.Maribel),
            Row(DAILY, QuestType_e.DailyRandom));
        // Dialogue lines exist for STORY and ERRAND alone. The other quests name groups for which
        // there is no line.
        MetaTable.Instance.With(new[] { 11, 12, 21, 22 }.Select(id => new dialogue_data
        {
            Meta_id = id, QuestGroup = id, Meta_name_localkey = id, FaceImage = "null",
        }));
        // EVENING belongs to day 1, while ALL_EVENINGS has no day, which makes a difference to
        // what counts as the current evening.
        MetaTable.Instance.With(
            new questgroup_data { Meta_id = 1, Kind = kind_e.NPCNormal, Quests = [new() { Quest_meta_id = ERRAND }] },
            new questgroup_data { Meta_id = 2, Kind = kind_e.DailyRandom, Quests = [new() { Quest_meta_id = DAILY }] },
            new questgroup_data
            {
                Meta_id = 3, Kind = kind_e.MaribelQuest, Quests = [new() { Quest_meta_id = EVENING, Day = 1 }, new() { Quest_meta_id = ALL_EVENINGS }],
            });
        // Must follow the tables, so that the manager starts afresh with them.
        QuestManager.Instance.Destroy();
        new Node("talks").Add<DialogManager>();
        // Without a network manager, answers come just from what a test passes in. It is destroyed
        // at once, before the step below runs.
        NetworkManager.Instance!.Node.Destroy(now: true);
        Step();
    }

    static QuestHandler Quests => QuestManager.Instance.GetQuestHandler;

    /// <summary>
    /// Null while no dialogue window is there, which tests use to check for silence.
    /// </summary>
    static DialogUI? Window => UIManager.Instance!.Get<DialogUI>(eUI_TYPE.Dialog);

    [Theory]
    [InlineData(STORY, QuestType_e.Main)]
    [InlineData(ERRAND, QuestType_e.Npc)]
    public void AQuestThatIsDoneAsItBeginsTellsItsStoryWhole(int quest, QuestType_e type)
    {
        Quests.SetNew(Info(quest), 0, bWaitLevelUp: false);
        Quests.SetRewardable(new() { QuestId = quest, Success = true, Show_dialogues = true, Show_result = true });
        Hears(quest * 10 + 1);
        Hears(quest * 10 + 2);
        Pass(3);
        // Besides the closed window, the processor must be at rest, or it would hold up later
        // quests of this type.
        Assert.Equal((null, false), (Window, Quests.GetProcessor(type)!.IsRunProcessor));

        // If the server repeats the message, and the player has taken the reward meanwhile, the client must not show that the quest has failed.
        Quests.SetRewardable(new() { QuestId = quest, Success = true, Show_dialogues = true, Show_result = true });
        Quests.SetRewardComplete(quest);
        Pass(3);
        Assert.Equal((null, false), (Window, Quests.GetProcessor(type)!.IsRunProcessor));
    }

    /// <summary>After a reconnect the server sends all quest messages again. The client must not play a dialogue twice because of that.</summary>
    [Fact]
    public void WhatIsSaidAgainMeanwhileIsHeardOnce()
    {
        sn_quest_rewardable thanks = new() { QuestId = ERRAND, Success = true, Show_dialogues = true, Show_result = true };
        Quests.SetRewardable(thanks);
        // Long enough for the closing dialogue to open, so the repeated messages arrive in the
        // middle of it.
        Pass(2.5f);
        // Four empty lists, as after a reconnect. They must not close the dialogue that is on
        // screen.
        Quests.SetQuestList([], [], [], []);
        Quests.SetRewardable(thanks);
        Hears((ERRAND * 10) + 2);
        Pass(3);
        Assert.Equal((null, false), (Window, Quests.GetProcessor(QuestType_e.Npc)!.IsRunProcessor));
    }

    [Theory]
    [InlineData(ERRAND, QuestType_e.Npc, zonetype_e.NPC)]
    [InlineData(DAILY, QuestType_e.DailyRandom, zonetype_e.DailyRandom)]
    public void WhatIsGivenUpCanBeTakenAgain(int quest, QuestType_e type, zonetype_e page)
    {
        MetaTable.Instance.With(new questInfo_data { Meta_id = 1, Zone_type = page, Group_num = 1, Quest_lists = [new() { Quest_meta_id = quest }] });
        Quests.SetNPCQuestList();
        UIManager.Instance!.Open(eUI_TYPE.QuestJournal, new QuestJournalParam(quest, type));
        // The journal was opened for this very quest, so the chosen entry is the one to look at.
        QuestJournalUI.eQuestState Shown() => UIManager.Instance!.Get<QuestJournalUI>(eUI_TYPE.QuestJournal)!.m_list.ChosenData.State;
        // The second round shows that giving up leaves nothing behind that would prevent another
        // start.
        for (int i = 0; i < 2; i++)
        {
            // The list, the progress and the person who gives the quests must agree. For DAILY,
            // person 202 still has ERRAND to offer.
            Assert.Equal((QuestJournalUI.eQuestState.Acceptable, false, true),
                (Shown(), QuestManager.IsProgress(quest), QuestHandler.IsNpcQuestUnitAcceptAble(202)));
            FakeServerMessages.Take(new sn_quest_start { QuestId = quest, QuestInfo = Info(quest) });
            // No step lies between the message and this check, so the open journal has to follow
            // the message at once.
            Assert.Equal(QuestJournalUI.eQuestState.InProgress, Shown());
            FakeServerMessages.Take(new sa_quest_giveup { Quest_meta_id = quest });
        }
    }

    [Fact]
    public void WhoeverLeavesAQuestsPlaceHasAMomentToComeBack()
    {
        Quests.SetQuestList([Info(ERRAND)], [], [], []);
        // Kept across the messages below, so the update has to change this element and not put
        // another in its place.
        Quest.QuestElement quest = DataManager.Instance.Access<Quest>().GetQuestInfo(ERRAND)!;
        FakeServerMessages.Take(new sn_quest_leave_warning { QuestId = ERRAND });
        Pass(0.2f);
        // CancelTimer is a point in server time, ten seconds after the warning. After 0.2 seconds
        // a little less than ten must be left.
        Assert.InRange(quest.CancelTimer - TimeManager.ServerTicks, TimeSpan.TicksPerSecond * 9, TimeSpan.TicksPerSecond * 10);
        FakeServerMessages.Take(new sn_quest_update { QuestInfo = Info(ERRAND) });
        // An ordinary update means that the player is back. 0 stands for no deadline.
        Assert.Equal(0, quest.CancelTimer);
    }

    [Fact]
    public void UnderTheRestingScreenQuestsBeginAndEndToo()
    {
        UIManager.Instance!.Open<IWindow, UIEmptyParam>(eUI_TYPE.SleepMode, default);
        Quests.SetNew(Info(ERRAND), 0, bWaitLevelUp: false);
        Hears((ERRAND * 10) + 1);
        Quests.SetRewardable(new() { QuestId = ERRAND, Success = true, Show_dialogues = true, Show_result = true });
        Hears((ERRAND * 10) + 2);
        Until(() => UIManager.Instance.IsOpenUI(eUI_TYPE.QuestReward));
        // The dialogues and the reward window must not end the sleep mode.
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.SleepMode));
        UIManager.Instance.Close(eUI_TYPE.SleepMode);
    }

    /// <summary>
    /// While the player protects an NPC in the same zone, no other quest's dialogue opens. A protection quest of another zone doesn't block dialogues.
    /// </summary>
    [Theory]
    [InlineData(FIELD, false)]
    [InlineData(FIELD + 1, true)]
    public void OnlyWhoGuardsSomebodyHereHasNoTimeForOthers(int where, bool listens)
    {
        // Turns the errand into a protection quest in the shared table before it begins.
        quest_data guard = MetaTable.Instance.Get<quest_data>(ERRAND)!;
        (guard.Objective_type1, guard.Zone_meta_id) = (QuestCategory_e.Protect, where);
        QuestInfo info = Info(ERRAND);
        info.RemainderTime = 60_000;
        Quests.SetNew(info, 0, bWaitLevelUp: false);
        // The protection quest's own opening is heard in both cases. What differs is whether the
        // story may speak after it.
        Hears((ERRAND * 10) + 1);
        Quests.SetNew(Info(STORY), 0, bWaitLevelUp: false);
        Pass(3);
        Assert.Equal(listens, Window is not null);
    }

    /// <summary>In the zone of a story quest that is played alone, the player would find nobody for an errand.</summary>
    [Theory]
    [InlineData(FIELD + 1, false)]
    [InlineData(FIELD + 2, true)]
    public void NoErrandLeadsToWhereOneIsAlone(int alone, bool leads)
    {
        quest_data story = MetaTable.Instance.Get<quest_data>(STORY)!;
        (story.Use_phase, story.Zone_meta_id) = (true, alone);
        // The errand leads to FIELD + 1. With the lonely story in the same zone the way is barred,
        // and with the story in FIELD + 2 it is free.
        MetaTable.Instance.Get<quest_data>(ERRAND)!.Zone_meta_id = FIELD + 1;
        Quests.SetQuestList([Info(STORY), Info(ERRAND)], [], [], []);
        GameBoardQuest.OnSelectQuest(DataManager.Instance.Access<Quest>().GetQuestInfo(ERRAND)!);
        // The game asks before it sets out.
        Assert.Equal(leads, UIManager.Instance!.IsOpenUI(eUI_TYPE.MsgBox));
    }

    /// <summary>Two players may guard an NPC of the same type side by side.</summary>
    [Fact]
    public void WhoGuardsSomebodySeesHowHisOwnIs()
    {
        const int GUARDED = 503;
        MetaTable.Instance.With(new unit_data { Meta_id = GUARDED, UnitType = UnitType_e.BattleNpc });
        quest_data guard = MetaTable.Instance.Get<quest_data>(ERRAND)!;
        (guard.Objective_type1, guard.Objective_meta_id1) = (QuestCategory_e.Protect, GUARDED);
        UIManager.Instance!.Open(eUI_TYPE.GameBoard);
        Quests.SetQuestList([Info(ERRAND)], [], [], []);
        // Two units of the same type appear. 501 stands at Z = 2 and belongs to another player,
        // and 502 at Z = 6 belongs to this one. Position and destination are equal, so both stand
        // still.
        FakeServerMessages.Take(new sn_zone_fade_in
        {
            Fade_in_units = [.. (((int Id, int Z, int With)[])[(501, 2, OWN_ID + 1), (502, 6, OWN_ID)]).Select(one =>
            {
                (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int>
                {
                    [SyncVar.UNIT_META_ID] = GUARDED, [SyncVar.UNIT_INSTANT_ID] = one.Id, [SyncVar.UNIT_HP] = 100, [SyncVar.UNIT_MAXHP] = 100,
                });
                return new fade_in_info
                {
                    Pos_z = one.Z, Dest_z = one.Z, With_unit_id = one.With, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
                };
            })],
        });
        Pass(0.5f);
        // A choice by type or by distance would give 2, the position of the other player's unit.
        Assert.Equal(6, QuestManager.Instance.GetNpcPosition().Z, 0.1f);
    }

    [Fact]
    public void ThanksWaitUntilOneHasWrittenWhatOneWrites()
    {
        Input.Writing = true;
        Quests.SetRewardable(new() { QuestId = ERRAND, Success = true, Show_dialogues = true, Show_result = true });
        // Longer than Hears needs for a dialogue to appear, so the silence is due to the writing.
        Pass(3);
        Assert.Null(Window);
        Input.Writing = false;
        // The dialogue was put off and not dropped, so it comes without another message.
        Hears((ERRAND * 10) + 2);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatWasLeftInTheJournalIsNotAnnounced(bool left)
    {
        UIManager ui = UIManager.Instance!;
        MetaTable.Instance.Get<quest_data>(ERRAND)!.Meta_name_localkey = 77;
        ui.Open(eUI_TYPE.QuestJournal, new QuestJournalParam(ERRAND, QuestType_e.Npc));
        Quests.SetNew(Info(ERRAND), 0, bWaitLevelUp: false);
        Pass(1);
        // Given up while the journal is still open, before any notice could be seen.
        if (left) FakeServerMessages.Take(new sa_quest_giveup { Quest_meta_id = ERRAND });
        ui.UICloseAllMenu();
        bool announced = false;
        // Looks for up to eight seconds, in parts of 0.2, and skips dialogues that stand in the
        // way. If the quest was left, the whole time must pass without the notice.
        for (int i = 0; i < 40 && !announced; i++)
        {
            Pass(0.2f);
            Window?.OnClickSkip();
            // The notice window may not exist yet. The comparison with true counts that as not
            // announced.
            announced = ui.Get<InGameNoticeUI>(eUI_TYPE.InGameNotice)?.Node.GetAll<Label>(below: true).Exists(label => label.Text.Contains("line 77")) == true;
        }
        Assert.Equal(!left, announced);
    }

    /// <summary>The server announces only once that a mission is complete, wherever the player is.</summary>
    [Fact]
    public void AMissionIsAnnouncedInADungeonToo()
    {
        const int MISSION = 8, DUNGEON = 30;
        MetaTable.Instance.With(new quest_data { Meta_id = MISSION, Type = QuestType_e.TermMission, Meta_name_localkey = 78 },
            new zone_meta.zone_data { Meta_id = DUNGEON, Type = AreaType_e.Dungeon });
        // Moves the player into the dungeon before the message arrives.
        World.SetZoneMetaData(DUNGEON);
        // The mission was never begun here, and the message alone must be enough for the notice.
        Quests.SetRewardable(new() { QuestId = MISSION, Success = true });
        Until(() => UIManager.Instance!.Get<InGameNoticeUI>(eUI_TYPE.InGameNotice)?.Node.GetAll<Label>(below: true)
            .Exists(label => label.Text.Contains("line 78")) == true);
    }

    /// <summary>A failed errand disappears from the list of quests, so the notice says where the player can accept it again.</summary>
    [Theory]
    [InlineData(STORY, 99, "52563")]
    [InlineData(ERRAND, 99, "21876")]
    [InlineData(DAILY, 99, "21876")]
    [InlineData(ERRAND, -1, "21873")]
    public void TheNoticeAboutAFailedQuestSaysHowToTryItAgain(int quest, short maxLevel, string text)
    {
        // Without an opening dialogue, nothing is said before the notice.
        quest_data row = MetaTable.Instance.Get<quest_data>(quest)!;
        (row.Fail_alert, row.Begin_dialog_group, row.Max_level) = (true, 0, maxLevel);
        // The quest must be in progress first, so that the refresh below turns a running quest
        // into a failed one.
        Quests.SetQuestList([Info(quest)], [], [], []);
        QuestInfo lost = Info(quest);
        lost.Failed = true;
        Quests.SetRefresh(lost, null);
        Until(() => UIManager.Instance!.Get<InGameNoticeUI>(eUI_TYPE.InGameNotice)?.Node.GetAll<Label>(below: true)
            .Exists(label => label.Text == text) == true);
    }

    /// <summary>Somebody who has more errands goes on talking after one has been accepted.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverTakesAnErrandIsOfferedTheOthers(bool more)
    {
        // GIVER is the person whom the constructor's rows name in Unit_meta_id, so ERRAND and
        // OTHER come from the same one.
        const int GIVER = 202, OTHER = 9;
        MetaTable.Instance.With(new unit_data { Meta_id = GIVER, UnitType = UnitType_e.Npc, Height = 1, Radius = 0.5 });
        if (more)
            MetaTable.Instance.With(new quest_data { Meta_id = OTHER, Type = QuestType_e.Npc, Unit_meta_id = GIVER, StartZone = FIELD },
                new questgroup_data { Meta_id = 4, Kind = kind_e.NPCNormal, Quests = [new() { Quest_meta_id = OTHER }] });
        LoadGround();
        Come(1, GIVER, z: 3);
        Quests.SetNPCQuestList();
        Quests.SetNew(Info(ERRAND), 0, bWaitLevelUp: false);
        // The opening dialogue of the accepted errand comes first. The approach to the giver is
        // looked for after it has been skipped.
        Hears((ERRAND * 10) + 1);
        bool talks = false;
        // Checks after every step, because the approach may be over soon. Without another errand
        // it must not begin in any of the hundred steps.
        for (int i = 0; i < 100 && !talks; i++)
        {
            Step();
            talks = Auto.AutoPlayManager.Instance.IsApproach;
        }
        Assert.Equal(more, talks);
    }

    [Fact]
    public void AWindowThatVanishesHoldsNobodyUp()
    {
        Quests.SetNew(Info(ERRAND), 0, bWaitLevelUp: false);
        Pass(2);
        Assert.NotNull(Window);
        // Takes the window away without a click on it. The processor has to notice that by itself,
        // or it would wait for an answer that can't come.
        UIManager.Instance!.RemoveAll(bComplete: true);
        Pass(4);
        Assert.False(Quests.GetProcessor(QuestType_e.Npc)!.IsRunProcessor);
    }

    [Fact]
    public void PeopleDaysAndEveningsOfferTheirQuests()
    {
        Quests.SetNPCQuestList();
        Assert.True(QuestHandler.IsNpcQuestUnitAcceptAble(202));
        // No quest in the tables names person 203.
        Assert.False(Quests.IsNpcQuestDialogOpen(203));
        // With 6.5 days to go, the first day is running. EVENING is therefore the current quest,
        // found at index 0, and ALL_EVENINGS is not.
        Quests.SetMaribelGroup(3, UtcNow.AddDays(6.5).Ticks);
        Assert.Equal((1, EVENING, true, false),
            (Quests.GetDays(), Quests.GetMaribelQuest(0)![0], Quests.IsCurrentMaribelQuest(EVENING), Quests.IsCurrentMaribelQuest(ALL_EVENINGS)));
        // After a reconnect the server sends the list again, and no quest may be listed twice.
        for (int i = 0; i < 2; i++) Quests.SetQuestList([Info(EVENING), Info(ALL_EVENINGS), Info(DAILY)], [], [], []);
        // ALL_EVENINGS was in the server's list as well, but isn't among the quests in progress.
        // EVENING appears once, although the list came twice.
        Assert.Equal([EVENING], Quests.GetQuestProgress(QuestType_e.Maribel));
        Quests.SetResult(DAILY, bSuccess: true, 1, bShowResult: false);
        Assert.True(QuestManager.IsComplete(DAILY));
        // Forgets that the daily quest was completed, so that it can be offered again.
        Quests.RefreshCompleteGroupList();
        Assert.False(QuestManager.IsComplete(DAILY));
    }

    /// <summary>
    /// An end 6.5 days away means that a new run has just begun, so the rewards are locked. With 6
    /// days or fewer, the first day is over and they stay open.
    /// </summary>
    [Theory]
    [InlineData(6.5, false)]
    [InlineData(6, true)]
    [InlineData(4.5, true)]
    public void GreaterRewardsAreLockedAgainUnlessTheEveningsGoOn(double days, bool open)
    {
        // Begins with a run that ended an hour ago, so that the next call has something to compare
        // with.
        Quests.SetMaribelGroup(3, UtcNow.AddHours(-1).Ticks);
        Quest book = DataManager.Instance.Access<Quest>();
        book.MaribelPremiumOpen = true;
        Quests.SetMaribelGroup(3, UtcNow.AddDays(days).Ticks);
        Assert.Equal(open, book.MaribelPremiumOpen);
    }

    /// <summary>
    /// Leaving costs something when the quest has retry type 2 and hasn't failed yet. In the other
    /// cases there is nothing to ask.
    /// </summary>
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(2, false, true)]
    [InlineData(2, true, false)]
    public void WhatWouldBeLostIsAskedFor(int retry, bool failed, bool asks)
    {
        MetaTable.Instance.Get<quest_data>(STORY)!.Retry_type = (RetryType_e)retry;
        QuestInfo story = Info(STORY);
        story.Failed = failed;
        Quests.SetQuestList([story], [], [], []);
        bool left = false;
        QuestManager.CheckExitQuestAsk(() => left = true);
        // Exactly one of the two may happen. Either the action runs at once, or the box is open
        // and the action waits for the answer.
        Assert.Equal((!asks, asks), (left, UIManager.Instance!.IsOpenUI(eUI_TYPE.MsgBox)));
    }

    /// <summary>A player whose level is too low learns in the window which level it takes.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    public void AGreatPartAsksWhoeverIsThere(int level)
    {
        quest_data row = MetaTable.Instance.Get<quest_data>(STORY)!;
        (row.Retry_type, row.Min_level) = (RetryType_e.Retry_and_popup, 5);
        // Level 4 is one below the minimum and level 5 just reaches it. The window must open for
        // both.
        Pc.p_UnitData[SyncVar.UNIT_LEVEL] = level;
        FakeServerMessages.Take(new sn_quest_show_popup { Quest_meta_id = STORY });
        Assert.True(UIManager.Instance!.IsOpenUI(eUI_TYPE.QuestMainAsk));
    }

    [Fact]
    public void WhoStaysIsAskedAgainOnlyWhenHeIsStronger()
    {
        MetaTable.Instance.Get<quest_data>(STORY)!.Retry_type = RetryType_e.Retry_and_popup;
        Assert.True(IsAsked());
        // Back declines the quest. From here on the client must keep quiet while the player's
        // power stays the same.
        UIManager.Instance!.Get<MainQuestAskUI>(eUI_TYPE.QuestMainAsk)!.Back();
        Pass(1);
        Assert.False(IsAsked());
        // More combat power than at the refusal lifts the silence.
        Pc.p_UnitData[SyncVar.PC_COMBAT_POWER] += 100;
        Assert.True(IsAsked());

        // Not a mere query: it plays the server's message again and reports whether the window is
        // open after it.
        bool IsAsked()
        {
            FakeServerMessages.Take(new sn_quest_show_popup { Quest_meta_id = STORY });
            return UIManager.Instance!.IsOpenUI(eUI_TYPE.QuestMainAsk);
        }
    }

    [Fact]
    public void WhoHasLostIsOfferedAdviceWithEnoughPowerToo()
    {
        quest_data row = MetaTable.Instance.Get<quest_data>(STORY)!;
        (row.Retry_type, row.Fail_alert) = (RetryType_e.Retry_and_popup, true);
        Quests.SetQuestList([Info(STORY)], [], [], []);
        // Before a defeat the button for advice is hidden, even though the window itself opens.
        Assert.False(OffersAdvice());
        QuestInfo lost = Info(STORY);
        lost.Failed = true;
        Quests.SetRefresh(lost, null);
        Assert.True(OffersAdvice());

        // Opens the window anew at each call, so the button reflects the state of the quest at
        // that moment.
        bool OffersAdvice()
        {
            QuestManager.OpenQuestRunAsk(row);
            return UIManager.Instance!.Get<MainQuestAskUI>(eUI_TYPE.QuestMainAsk)!.m_btnThreeGuide.Active;
        }
    }

    /// <summary>Whoever has declined a great part of the story can tell the person at its place that he is ready after all.</summary>
    [Fact]
    public void WhoStaysCanBeginItLaterBesideThePersonThere()
    {
        quest_data row = MetaTable.Instance.Get<quest_data>(STORY)!;
        (row.Retry_type, row.Questextension_meta_id) = (RetryType_e.Retry_and_popup, 1);
        MetaTable.Instance.With(new questextension_meta.questextension_data { Meta_id = 1, Position = new() { X = 1, W = 1 } });
        QuestInfo story = Info(STORY);
        // A quest that has failed and been declined is one that can be begun again at its place.
        story.Failed = true;
        Quests.SetQuestList([story], [], [], []);
        QuestManager.Instance.Refuse(STORY);
        Assert.Same(row, QuestRetry.At(Pc));
        // Nine units away from where the quest was found, the player is out of reach, and nothing
        // may be offered.
        Pc.Node.Position += new Vector3(0, 0, 9);
        Assert.Null(QuestRetry.At(Pc));
    }

    [Fact]
    public void OutbreakQuestIsActiveUntilItsResult()
    {
        FakeServerMessages.Take(new ardo_msg_event.sn_outbreak_outbreak { Quest_meta_id = DAILY, Remain_time = 90_000 });
        Assert.Equal((true, DAILY), (QuestManager.IsOutBreakQuset, QuestManager.OutBreakQuestMetaId));
        // The message counts in thousandths of a second and the property in seconds, so 90,000
        // becomes at most 90.
        Assert.InRange(QuestManager.Instance.OutBreakQuestRemainTime, 89, 90);
        FakeServerMessages.Take(new ardo_msg_event.sn_outbreak_result { Quest_meta_id = DAILY, Is_complete = true });
        Assert.False(QuestManager.IsOutBreakQuset);
    }

    /// <summary>A change of zone closes all windows, so a result that the player hasn't confirmed must open again.</summary>
    [Fact]
    public void HowAnOutbreakEndedIsShownUntilItHasBeenSeen()
    {
        MetaTable.Instance.With(new quest_data { Meta_id = 7, Order = 7, Type = QuestType_e.Outbreak, Zone_meta_id = FIELD });
        Quests.SetNew(Info(7), 0, bWaitLevelUp: false);
        FakeServerMessages.Take(new ardo_msg_event.sn_outbreak_result { Quest_meta_id = 7, Is_complete = true });
        Pass(1);
        Assert.True(IsShown());
        // Closed after about a second, as a change of zone would do it. That doesn't count as
        // seen, so the next zone must bring the window back.
        UIManager.Instance!.Close(eUI_TYPE.QuestOutBreakReward);
        Pass(1);
        ((Core.IZoneEntry)QuestManager.Instance).OnZoneLoaded();
        Until(IsShown);
        // After six more seconds the result counts as seen, and loading a zone again must not
        // repeat it.
        Pass(6);
        ((Core.IZoneEntry)QuestManager.Instance).OnZoneLoaded();
        Pass(1);
        Assert.False(IsShown());

        static bool IsShown() => UIManager.Instance!.IsOpenUI(eUI_TYPE.QuestOutBreakReward);
    }

    [Fact]
    public void WhoHasEmptiedAChestHearsThatThereIsAnother()
    {
        const int OUTBREAK = 6;
        // Each number serves as unit type and as instance id, so a chest can be named by it in the
        // message about its disappearance.
        int[] chests = [501, 502];
        MetaTable.Instance.With(new quest_data
        {
            Meta_id = OUTBREAK, Order = OUTBREAK, Type = QuestType_e.Outbreak, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.TreasureBox,
            Objective_count1 = 2, Objective_list1 = [.. chests.Select(chest => new QuestObjective { Objective_meta_id = chest })],
        });
        MetaTable.Instance.With(chests.Select(chest => new unit_data { Meta_id = chest, UnitType = UnitType_e.Gimmick }));
        FakeServerMessages.Take(new sn_zone_fade_in
        {
            Fade_in_units = [.. chests.Select(chest =>
            {
                (byte[] mask, byte[] values) = SyncVars.Encode(
                    new Dictionary<SyncVar, int> { [SyncVar.UNIT_META_ID] = chest, [SyncVar.UNIT_INSTANT_ID] = chest });
                return new fade_in_info { Pos_z = 2, Dest_z = 2, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values };
            })],
        });
        Quests.SetNew(Info(OUTBREAK), 0, bWaitLevelUp: false);
        Pass(2);
        UIManager ui = UIManager.Instance!;
        // Beginning the quest may have opened a notice. It is closed, and two quiet seconds
        // follow, so that a later notice must come from the chest.
        ui.Close(eUI_TYPE.InGameNotice);
        Pass(2);
        Assert.False(ui.IsOpenUI(eUI_TYPE.InGameNotice));
        // Chest 501 disappears as an emptied one does, while 502 is still there to be pointed out.
        FakeServerMessages.Take(new sn_zone_fade_out { Fade_out_infos = [new() { Fade_out_instant_id = chests[0] }] });
        Until(() => ui.IsOpenUI(eUI_TYPE.InGameNotice), atMost: 2);
    }

    /// <summary>
    /// On arrival the quest dialogue comes before the shop's offer, and the shop doesn't offer a product that is sold out for the player (`left` is 0).
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void AShopsOfferWaitsForTheStory(int left)
    {
        const int DRAWER = 7;
        // Objective_meta_id2 is 5, the same as the product's id in the shop message below. This
        // ties the achievement to what the shop offers.
        MetaTable.Instance.With(new quest_data
        {
            Meta_id = DRAWER, Type = QuestType_e.Achievement, Store_shortcut = true, Objective_type1 = QuestCategory_e.LevelUp, Objective_count1 = 7,
            Objective_meta_id2 = 5,
        });
        bool Offers() => UIManager.Instance!.IsOpenUI(eUI_TYPE.StorePackagePopup);
        // The achievement arrives complete, with 7 of 7, which is what makes the shop's offer due.
        Quests.SetQuestList([],
            [new() { QuestId = DRAWER, Type = QuestType_e.Achievement, Objectives = [new() { Type2 = QuestCategory_e.LevelUp, Count = 7, Max_count = 7 }] }],
            [], []);
        Pass(0.5f);
        Quests.SetNew(Info(STORY), 0, bWaitLevelUp: false);
        Hears((STORY * 10) + 1);
        // The story has just been skipped. Up to here the offer must have been held back.
        Assert.False(Offers());
        // Sends the product list again each second, so that it is there whenever the client looks
        // for it. With nothing left to buy, all eight rounds must pass without an offer.
        for (int i = 0; i < 8 && !Offers(); i++)
        {
            Pass(1);
            FakeServerMessages.Take(new sa_store_product_list { Product_list = [new() { Instance_id = 1, Storeproduct_meta_id = 5, Buy_limit_count = left }] });
            Step();
        }
        Assert.Equal(left > 0, Offers());
    }

    /// <summary>A message box hides the quest dialogue. Afterwards the dialogue must be shown again, or the player would miss its text.</summary>
    [Fact]
    public void WhatAWindowCoversIsSaidAgain()
    {
        UIManager ui = UIManager.Instance!;
        // The node is kept for the whole test, so the same dialogue has to vanish and return.
        Node said = ((GameBoardUI)ui.Open(eUI_TYPE.GameBoard)!).Node.GetAll<InGameQuestDialog>(below: true).Single().m_objRoot;
        MessageSender.Instance.GameQuestDialog([11], false, null);
        Until(() => said.Active);
        MsgBoxUI.ShowTwoButtonMessage("", "Really?");
        Pass(1);
        // The box hides the dialogue, but its time must not run out meanwhile.
        Assert.False(said.Active);
        ui.Close(eUI_TYPE.MsgBox);
        Until(() => said.Active);
        // Once shown again, the dialogue ends by itself without a click.
        Until(() => !said.Active);
    }

    /// <summary>
    /// A quest as the server would describe it, with 0 of 3 done. The type comes from the quest's
    /// row, which must therefore exist.
    /// </summary>
    static QuestInfo Info(int id) => new()
    {
        QuestId = id, Type = MetaTable.Instance.Get<quest_data>(id)!.Type, Objectives = [new() { Type2 = QuestCategory_e.Hunt, Count = 0, Max_count = 3 }],
    };

    /// <summary>
    /// Waits until a dialogue has had time to open, compares the end of its text and skips it. If
    /// no window is there, the comparison fails. Skipping is part of the check, because the next
    /// dialogue waits for it.
    /// </summary>
    void Hears(int line)
    {
        Pass(2.5f);
        Assert.EndsWith($"line {line}", Window?.m_lbDescription.Text);
        Window!.OnClickSkip();
    }
}
