/*
 * Checks the rules of the data models one by one: crafts, quests, titles, favorability, store,
 * chat, options, world and the badge tree. A test fills MetaTable and, where needed, the config
 * and the player, then gets its model from DataManager and feeds it as the server would. It reads
 * the result from the model or from the badges that the model sets. Several models take over
 * tables, preferences or player data early on, so that setup comes before the first access.
 */
using Ardo.Badges;
using ardo_define;
using ardo_msg_chatting;
using ardo_msg_define;
using Ardo.Commerce;
using Ardo.Options;
using Ardo.Wire;
using ardo_msg_quest;
using growthfund_meta;
using makinglevel_meta;
using npcgiftcollection_meta;
using npclike_meta;
using quest_meta;
using questInfo_meta;
using reward_meta;
using rewardstep_meta;
using spawnerList_meta;
using spawner_meta;
using statdefine_meta;
using store_meta;
using storeproduct_meta;
using title_meta;
using trigger_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Data;

public class DataModelTests : GameHost
{
    static MetaTable Tables => MetaTable.Instance;

    /// <summary>
    /// Percent counts in hundredths of a percent, so 1550 becomes 15.50% and 5 keeps its leading
    /// zero as 0.05%. WholePercent is written as it is, and a plain value gets separators for
    /// thousands.
    /// </summary>
    [Theory]
    [InlineData(Add_Sign_e.Percent, 5, "0.05%")]
    [InlineData(Add_Sign_e.Percent, 1550, "15.50%")]
    [InlineData(Add_Sign_e.WholePercent, 6, "6%")]
    [InlineData(Add_Sign_e._BEGIN, 1234567, "1,234,567")]
    public void ValuesAreWrittenByTheirKind(Add_Sign_e sign, int value, string text) =>
        Assert.Equal(text, Stat.GetStatValueString(sign, value));

    /// <summary>
    /// The Exp values are totals, so level 3 spans 250 to 450: with 300, 50 of 200 are done. Level
    /// 2 ends at 250, so 300 is cut to 150 of 150 and a total of 250. The level itself comes from
    /// the caller and doesn't rise with the exp. Level 0 has no span but keeps its total.
    /// </summary>
    [Theory]
    [InlineData(2, 300, 2, 150, 150, 250)]
    [InlineData(3, 300, 3, 50, 200, 300)]
    [InlineData(5, 999, 3, 200, 200, 450)]
    [InlineData(0, 30, 0, 0, 0, 30)]
    public void CraftsAreLearnedStepByStep(int level, int exp, int shown, int within, int span, int total)
    {
        // The fourth step needs character level 51, which is above this limit. That is why level 5
        // with 999 is shown as level 3, full at 450.
        ConfigManager.Instance.config.characterlevel_max = 50;
        Tables.With(new makinglevel_data
        {
            Meta_id = 1,
            Level_exp_list =
            [
                new() { Exp = 100, Pc_level = 1 },
                new() { Exp = 250, Pc_level = 20 },
                new() { Exp = 450, Pc_level = 50 },
                new() { Exp = 900, Pc_level = 51 },
            ],
        });
        Assert.Equal(new(1, shown, within, span, total), DataManager.Instance.Access<Making>().CalculateMakingLevelData(1, level, exp));
    }

    /// <summary>
    /// An order with a known Db_id replaces the old one and moves to the end: 11, 12, 13 with the
    /// ids 1, 2, 1 leaves 12 and 13. Deleting returns the recipe of the order, or 0 if the id is
    /// unknown.
    /// </summary>
    [Fact]
    public void AnOrderKeepsItsPlaceOnlyUntilItChanges()
    {
        Making making = DataManager.Instance.Access<Making>();
        foreach ((long id, int recipe) in new[] { (1L, 11), (2L, 12), (1L, 13) })
            making.AddMakingItem(new() { Db_id = id, Recipe_meta_id = recipe, Complete_time = 1 });
        Assert.Equal([12, 13], making.ListMaking.Select(item => item.Recipe_meta_id));
        Assert.Equal((0, 12), (making.DeleteMakingItem(9), making.DeleteMakingItem(2)));
        Assert.False(making.CheckSuccesinItemList());
    }

    /// <summary>
    /// Quest 3, whose row has a milestone of 5, is not kept by AddQuestInfo at all. Of the two high
    /// missions only the weekly one appears in the list of its term, though both were added in the
    /// same way.
    /// </summary>
    [Fact]
    public void ADialogOrAHighMissionHasItsOwnDay()
    {
        Tables.With(
            new quest_data { Meta_id = 1, Type = QuestType_e.TermMission, Term_type = QuestTermType_e.Weekly, Ex_type = ExType_e.HighMission },
            new quest_data { Meta_id = 2, Type = QuestType_e.TermMission, Term_type = QuestTermType_e.Daily, Ex_type = ExType_e.HighMission },
            new quest_data { Meta_id = 3, Type = QuestType_e.Main, Milestone = (Milestone)5 });
        Quest quests = DataManager.Instance.Access<Quest>();
        foreach (int id in new[] { 1, 2, 3 })
            quests.AddQuestInfo(new() { QuestId = id, Type = QuestType_e.TermMission }, 0, [], [], true, false, false);
        Assert.Null(quests.GetInfo(3));
        Assert.True(quests.GetTryQuestListByTermType(QuestTermType_e.Weekly, out _));
        Assert.False(quests.GetTryQuestListByTermType(QuestTermType_e.Daily, out _));
        // The quest is completed as Guide although its row says TermMission. The daily reset makes
        // it incomplete again, but the last completed id stays, and it is found under Npc, so
        // Guide and Npc share that record.
        quests.SetCompleteQuest(2, QuestType_e.Guide, 1);
        Assert.True(quests.GetCompletePeriodQuestIter(QuestTermType_e.Daily, out _) && quests.IsComplete(2));
        quests.SetCompleteRepectCountReset();
        Assert.False(quests.IsComplete(2));
        Assert.Equal((2, 0), (quests.GetLastCompletedQuestID(QuestType_e.Npc), quests.GetLastCompletedQuestID(QuestType_e.Main)));
    }

    /// <summary>
    /// The second call for the same quest replaces what the first one said about the result, but
    /// its warp condition of 0 must not erase the 7.
    /// </summary>
    [Fact]
    public void ASceneBeforeTheRewardIsShownOnce()
    {
        Quest quests = DataManager.Instance.Access<Quest>();
        quests.SetReward(1, QuestType_e.Main, true, null, null, bShowResult: true, nWarpCondition: 7, bShowDialog: false);
        quests.SetReward(1, QuestType_e.Main, true, null, null, bShowResult: false, nWarpCondition: 0, bShowDialog: false);
        Assert.True(quests.TryReward(1, out Quest.RewardInfo reward) && reward.bShowPreCutScene && !reward.bShowResult);
        Assert.Equal(7, quests.GetWarpCondition());
    }

    /// <summary>
    /// The listener is called twice, once for each count that changes. RemainderTime is in
    /// milliseconds, and CalcRemainTime returns seconds, taken from what the server says is left
    /// and not from Time_limit.
    /// </summary>
    [Fact]
    public void CountsTellTheirListeners()
    {
        Tables.With(new quest_data { Meta_id = 1, Type = QuestType_e.Main, Time_limit = 4000 });
        Quest.StateInfo wolves = new(QuestCategory_e.Hunt, 50, 10), pelts = new(QuestCategory_e.Collect, 60, 2);
        Quest.QuestElement quest = new(Quest.eDATA.Quest, new() { QuestId = 1, RemainderTime = 1500 }, 0, [wolves, pelts]);
        int calls = 0;
        quest.UpdateQuestElement += () => calls++;
        Assert.InRange(quest.CalcRemainTime(), 1.4f, 1.5f);
        // The second objective comes with Id 0 although the quest knows it as 60, and its count
        // still has to reach pelts. With 1 of 2 pelts the quest stays incomplete.
        QuestInfo told = new()
        {
            QuestId = 1,
            Objectives =
            [
                new() { Type2 = QuestCategory_e.Hunt, Id = 50, Count = 10, Max_count = 10 },
                new() { Type2 = QuestCategory_e.Collect, Id = 0, Count = 1, Max_count = 2 },
            ],
        };
        quest.Refresh(told, 0, false);
        Assert.Equal((2, 10, 1, false), (calls, wolves.Count, pelts.Count, quest.IsComplete));
        // There are only the states 0 and 1. An index beyond them changes nothing, calls no
        // listener and finds no state.
        quest.SetStateCount(5, 3);
        Assert.Null(quest.GetStateInfo(2, QuestCategory_e.Collect, 60));
        Assert.Equal(2, calls);
    }

    /// <summary>
    /// The steps lie at 3, 6 and 10 quests, so 9 quests reach step 2 and the tenth reaches step 3.
    /// The badge carries the group number 8, not the chapter's id.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(3, 1)]
    [InlineData(9, 2)]
    [InlineData(10, 3)]
    public void AChapterPaysOnItsWay(int quests, int step)
    {
        Tables.With(new rewardstep_data { Meta_id = 1, Step_list = [Step(3, 1), Step(6, 2), Step(10, 3)] });
        Tables.With(new[] { 1, 2, 3 }.Select(id => new reward_data { Meta_id = id, Reward_type_value_list = [new() { Value = id * 10 }] }));
        QuestJournalData chapter = new(1, new questInfo_data { Rewardstep_meta_id = 1, Group_num = 8 }, 0);
        for (int i = 0; i < quests; i++)
        {
            // Each quest is reported twice and may count only once, otherwise 9 quests would
            // already reach the last step.
            chapter.SetCompleteQuest(i);
            chapter.SetCompleteQuest(i);
        }
        Assert.Equal((step, step > 0), (chapter.RewardStep, BadgeManager.Instance.GetBadgeIds(eBadgeType.LocalQuest).Contains(8)));
        // Claiming a step pays for the steps up to it that are still open. The rewards are 10, 20
        // and 30: at step 3 the first claim pays 10 and the second 20 + 30 = 50. At step 1 the
        // second claim pays 0, as the step is already taken.
        Assert.Equal(step > 0 ? 10 : 0, chapter.CompleteReward(Math.Min(1, step)));
        Assert.Equal(step * (step + 1) * 5 - (step > 0 ? 10 : 0), chapter.CompleteReward(step));
        Assert.False(chapter.IsReward());
    }

    /// <summary>
    /// Eight titles are Normal and two are Donation, and the total is 8. That passes the step at 5
    /// but not the one at 10, so just step 1 has a badge.
    /// </summary>
    [Fact]
    public void TitlesEarnARewardTogether()
    {
        ConfigManager.Instance.config.titlereward_meta = 5;
        Tables.With(new rewardstep_data { Meta_id = 5, Step_list = [Step(5, 0), Step(10, 0)] });
        Tables.With(Enumerable.Range(1, 10).Select(id => new title_data
        {
            Meta_id = id, Type = id > 8 ? TitleType_e.Donation : TitleType_e.Normal, Progress_quest_meta_id = id == 1 ? 9 : 0,
        }));
        Title titles = DataManager.Instance.Access<Title>();
        // Expire dates are seconds since 1970 on the game's own clock. Title 2 ran out a second
        // ago and is invalid, while 0 means that a title doesn't run out.
        long now = new DateTimeOffset(TimeManager.Instance.GetCurrentTime(false), TimeSpan.Zero).ToUnixTimeSeconds();
        titles.SetAcquiredTitles(new()
        {
            Title_list =
            [
                .. Enumerable.Range(1, 10).Select(id => new title_info
                {
                    Title_meta_id = id, Title_type = id > 8 ? TitleType_e.Donation : TitleType_e.Normal, Get_date = 1, Expire_date = id == 2 ? now - 1 : 0,
                }),
            ],
            Activate_normal = 3,
        });
        Assert.Equal((8, true, false, true),
            (titles.TotalCount, titles.GetTitleItem(1).bValid, titles.GetTitleItem(2).bValid, titles.AnyActiveTitle()));
        Assert.Equal([1L], BadgeManager.Instance.GetBadgeIdsOnlyMine(eBadgeType.TitleMyInfoTab));
        // Title 4 gets a dot as a new title, but title 1, whose row names a progress quest, gets
        // none.
        titles.AddNewTitle(4, TitleType_e.Normal, 1, 0);
        titles.AddNewTitle(1, TitleType_e.Normal, 1, 0);
        Assert.Equal([4L], BadgeManager.Instance.GetBadgeIdsOnlyMine(eBadgeType.TitleNormalItem));
        titles.RemoveNormalTitleBadges(TitleType_e.Normal);
        Assert.Empty(BadgeManager.Instance.GetBadgeIdsOnlyMine(eBadgeType.TitleNormalItem));
        titles.SetEquipTitle(3);
        // Putting on title 0 takes the current one off, so no title is left with bShow.
        titles.SetEquipTitle(0);
        Assert.DoesNotContain(titles.GetTitleListByType(TitleType_e.Normal), title => title.bShow);
    }

    /// <summary>If the answer is lost with the connection, the client learns only from the character which title it has chosen.</summary>
    [Fact]
    public void TheTitleAboveTheHeadIsMarkedAfterALostAnswer()
    {
        Tables.With(new title_data { Meta_id = 1, Type = TitleType_e.Normal }, new title_data { Meta_id = 2, Type = TitleType_e.Normal });
        DataManager.Instance.Player = new FakePlayerUnit { Title = 1 };
        Title titles = DataManager.Instance.Access<Title>();
        // The model was made while the character wore title 1. The answer below names no active
        // title, so the mark has to follow the character and move to 2, without staying on 1.
        DataManager.Instance.Player = new FakePlayerUnit { Title = 2 };
        titles.SetAcquiredTitles(new());
        Assert.Equal([2], titles.GetTitleListByType(TitleType_e.Normal).Where(title => title.bShow).Select(title => title.nMetaId));
    }

    /// <summary>
    /// Both npclike rows are cards of the same unit, 100. A favor of 100 out of 200 gives 50
    /// percent, and one acquired unit, not two. Once the second card has 500 where 1 is enough, the
    /// unit shows 100 percent, so the value is capped.
    /// </summary>
    [Fact]
    public void FriendsGivePresentsAndCollectionsUnlockPictures()
    {
        Tables.With(
            new npclike_data
            {
                Meta_id = 1, Card_number = 2, Like_exp = 200, Npc_unit_meta_id = "100",
                Like_rewards =
                [
                    new() { Like_num = 50, Gift_meta_id = 7 },
                    new() { Like_num = 100, Gift_meta_id = 8 },
                    new() { Like_num = 10, Gift_meta_id = 99 },
                ],
            },
            new npclike_data { Meta_id = 2, Card_number = 1, Like_exp = 1, Npc_unit_meta_id = "100" },
            new npcgiftcollection_data
            {
                Meta_id = 5, Emoticon_meta_id = 70, Npcgift_list = [new() { Npcgift_meta_id = 7 }, new() { Npcgift_meta_id = 8 }],
            });
        Favorability likes = DataManager.Instance.Access<Favorability>();
        likes.UpdateList([new() { Meta_id = 1, Favor_value = 100 }]);
        Assert.Equal((50, 1), (likes.GetNPCInfo(100)!.FavorPercent, likes.GetAcquireNpcCount()));
        likes.UpdateNpcFavorite(2, 500, 0, bStart: false);
        Assert.Equal(100, likes.GetNPCInfo(100)!.FavorPercent);
        // A favor of 100 unlocks the gifts 7 and 8, which complete collection 5 and with it
        // emoticon 70. The list for the book tab holds gift ids and collection ids side by side.
        Assert.Equal([70], likes.GetChatEmoticonList());
        Assert.Equal([8, 5], likes.ListNewBookTab);
        // Taking the reward of a collection twice counts once.
        likes.SetNpcLikeConductInfo(5);
        likes.SetNpcLikeConductInfo(5);
        Assert.Equal(1, likes.GetAcquireGiftCount());
        likes.RemoveNewBookTabForBadge(8);
        Assert.Equal([5L], BadgeManager.Instance.GetBadgeIdsOnlyMine(eBadgeType.MenuLikeBookTab));
        // Clear resets the unit's own state, so it no longer counts as acquired there, but the two
        // totals keep their 1.
        likes.Clear();
        Assert.Equal((false, 1, 1), (likes.GetNPCInfo(100)!.IsAcquire, likes.GetAcquireNpcCount(), likes.GetAcquireGiftCount()));
    }

    /// <summary>
    /// The player is at level 20, so the funds for 10 and 20 are open and the one for 30 is not. A
    /// fund that is taken loses its dot.
    /// </summary>
    [Fact]
    public void FundsPayWithTheLevel()
    {
        Tables.With(
            new store_data { Meta_id = 3, Type = store_category_e.package_growthfund },
            new storeproduct_data { Meta_id = 4, Store_meta_id = 3, Order = 6 });
        Tables.With(new[] { 10, 20, 30 }.Select(level => new growthfund_data { Meta_id = level, Achieve_level = level, Store_meta_id = 3 }));
        DataManager.Instance.Player = new FakePlayerUnit { [SyncVar.UNIT_LEVEL] = 20 };
        Store store = DataManager.Instance.Access<Store>();
        store.SetBuyGrowthProduct(4, true);
        Assert.Equal([10L, 20L], BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuShop));
        store.AddCompleteGrowthfund(10);
        Assert.Equal([20L], BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuShop));
        // The purchase is recorded before the product arrives. The product then has a limit of 0,
        // although the message allows 5.
        store.AddPurchasedList(4);
        // Of the two prices the android entry is used, so the pid is "b" even though it comes
        // second.
        const string PRICES = """{"inapp_price":[{"store":"apple","pid":"a"},{"store":"android","pid":"b","price":1.5}]}""";
        store.AddProduct(new() { Instance_id = 1, Storeproduct_meta_id = 4, Buy_limit_count = 5, Inapp_price = PRICES });
        // This price is no JSON and the product has no table row. It must neither stop the store
        // nor add a pid. Product 1 leaves its order out of the message and gets the 6 from its
        // row.
        store.AddProduct(new() { Instance_id = 2, Storeproduct_meta_id = 5, Order = 1, Inapp_price = "?" });
        Assert.Equal((0, 6, "b"), (store.GetProduct(1).Limit, store.GetProduct(1).Order, store.GetProduct(1).storePrice!.pid));
        Assert.Equal(["b"], store.GetProductPids());
    }

    /// <summary>
    /// A whisper is filed under the other person, whoever wrote it, so both lines end up under
    /// "You". The first one carries the player's own level, 3, which must not be taken for the
    /// partner's, and it is no new message. The partner's own line then brings level 9.
    /// </summary>
    [Fact]
    public void WhispersBelongToTheirPartner()
    {
        DataManager.Instance.Player = new FakePlayerUnit { UnitName = "Me" };
        Chat chat = DataManager.Instance.Access<Chat>();
        chat.Add(new sn_chatting
        {
            ChattingType = ChattingType_e.Whisper, Author = "Me", Target = "You", Contents = "Hi", Pc_level = 3, Character_meta_id = 1,
        });
        Assert.Equal((0, false), (chat.GetWisperList["You"].Level, chat.isWhisperNewMessage()));
        chat.Add(new sn_chatting
        {
            ChattingType = ChattingType_e.Whisper, Author = "You", Target = "Me", Contents = "Ho", Pc_level = 9, Unit_instant_id = 5,
        });
        Assert.Equal((9, "Ho", 2),
            (chat.GetWisperList["You"].Level, chat.GetWisperList["You"].strLastContent, chat.GetWisperList["You"].liCacheList.Count));
        // A list keeps 20 lines: after "0" to "20" the oldest is dropped and "1" comes first. The
        // whispers have a list of their own and are not pushed out by normal chat.
        for (int i = 0; i < 21; i++) chat.Add(new sn_chatting { ChattingType = ChattingType_e.Normal, Contents = $"{i}" });
        Assert.Equal((20, "1", 2),
            (chat.GetTotalList().Count, chat.GetChatList(ChattingType_e.Normal)[0].strContent,
            chat.GetChatList(ChattingType_e.Whisper).Count));
        // The delay is in milliseconds, while Pass takes seconds, so 2.1 is just past it.
        ConfigManager.Instance.config.chatting_delay_time = 2000;
        chat.SetServerChatTime();
        Assert.False(chat.IsServerChat());
        Pass(2.1f);
        Assert.Equal(0, chat.RemainServerChatTime());
        Assert.True(chat.IsServerChat());
    }

    /// <summary>
    /// Options are written to Preferences and read again by the next model, so they have to survive
    /// ClearAll.
    /// </summary>
    [Fact]
    public void OptionsOutliveTheModel()
    {
        // The stored number is a choice and not a time: 1 stands for 300. It has to be set before
        // the first access, when the model reads it.
        Preferences.Set("AutoSleepModeTime", 1);
        SystemOption options = DataManager.Instance.Access<SystemOption>();
        Assert.Equal((300, 20, false, false, 0.5f),
            (options.GameOptionState.SleepModeTime, options.TargetAngle, options.IsStaticVirtualPad, options.GameOptionState.AutoEquip,
            options.GetAudioVolume(OptionDevice.eSOUND_TYPE.eBgm)));
        Assert.Equal((4, 40), (options.GraphicOptionState.SelectGraphicQa, Clock.FrameRate));
        // The volume is limited to 1.
        options.SetVolume(OptionDevice.eSOUND_TYPE.eBgm, 1.4f);
        Assert.Equal(1, options.GetAudioVolume(OptionDevice.eSOUND_TYPE.eBgm));
        options.SetSystemOptionFromServer(new() { Party_invitation = Invitation_e._END, Pvp_invitation = Invitation_e.None });
        Assert.True(options.GameOptionState.AutoEquip);
        options.SetGameOption(options.GameOptionState with { StaticVirtualPad = true, TargetAngleValue = 90 });
        options.SetGraphicOption(options.GraphicOptionState with
        {
            GraphicsOptionData = (long)GraphicsQualityOption.EGraphicsOptionPreset.QUALITY_LOW, SelectTargetFrame = 60,
        });
        // This drops the model, so it has to be fetched again. The old object would still hold the
        // values and prove nothing.
        DataManager.Instance.ClearAll(exceptAccountData: false);
        options = DataManager.Instance.Access<SystemOption>();
        // The preference is stored the other way round: a static pad is kept as 0. The default of
        // 1 passed here shows that the 0 was really written.
        Assert.Equal((0, 90, true, 2, 60),
            (Preferences.GetInt("StaticVirtualPad", 1), options.TargetAngle, options.IsStaticVirtualPad,
            options.GraphicOptionState.SelectGraphicQa, Clock.FrameRate));
        Assert.Equal((2, 0), (options.PartyInvitation, options.PvPInvitation));
    }

    /// <summary>
    /// Zone 1 has the spawners 1 to 5 and zone 2 has spawner 6. Bosses are listed with the stronger
    /// unit first, so 2 and 3 (combat power 10) come before 1 (power 5), and the ordinary monsters
    /// are left out.
    /// </summary>
    [Fact]
    public void TheWorldKnowsWhereToGo()
    {
        Tables.With(
            new zone_data { Meta_id = 1, SpawnerList_meta_id = 1 },
            new zone_data { Meta_id = 2, SpawnerList_meta_id = 2 },
            new spawnerList_data { Meta_id = 1, Spawners = [.. Enumerable.Range(1, 5).Select(id => new spawnerInfo { Spawner_meta_id = id })] },
            new spawnerList_data { Meta_id = 2, Spawners = [new() { Spawner_meta_id = 6 }] },
            new unit_data { Meta_id = 1, UnitType = UnitType_e.Boss, ExceptionType = UnitExceptionType_e.FieldBoss, Combat_power = 5 },
            new unit_data { Meta_id = 2, UnitType = UnitType_e.Boss, ExceptionType = UnitExceptionType_e.EliteUnit, Combat_power = 10 },
            new unit_data { Meta_id = 3, UnitType = UnitType_e.Monster });
        // The columns are spawner, unit and X. Spawners 2 and 3 stand exactly where the search for
        // the nearest monster starts, yet it has to return 5, so bosses are passed over.
        // Min_respawn is in seconds, so a boss that has just died returns in almost 600.
        Tables.With(new[] { (1, 1, 9.0), (2, 2, 0), (3, 2, 0), (4, 3, 50), (5, 3, 20), (6, 3, 1) }.Select(row => new spawner_data
        {
            Meta_id = row.Item1, Unit_meta_id = row.Item2, X = row.Item3, Use_zone_initialize = true, Respawn = true, Min_respawn = 600,
            Map_icon_path = row.Item2 < 3 ? "icon" : "",
        }));
        // One row becomes an entry for each quest it names, and the empty second place is skipped.
        // The radius is kept as its square, 5 * 5 = 25, and Individual turns up as IsLimitUse.
        Tables.With(new trigger_data { Meta_id = 1, Zone_meta_id = 1, Individual = true, Radius = 5, Quest_meta_id1 = 7, Quest_meta_id3 = 8 });
        World world = DataManager.Instance.Access<World>();
        world.InitLoadTable();
        world.SetZoneMetaData(1);
        Assert.Equal([2, 3, 1], world.GetMapBossInfoSpawnerList(1).Select(spawner => spawner.Meta_id));
        // The map shows when a dead boss respawns, but not when other units do.
        foreach (unit_data unit in MetaTable.Instance.All<unit_data>()) world.SetBossRespawn(unit);
        Assert.InRange(world.GetBossReturnTime(world.GetMapBossInfoSpawnerList(1)[0])!.Value.TotalSeconds, 590, 600);
        Assert.Null(world.GetBossReturnTime(world.GetMapSpawnerList(1).First(spawner => spawner.Unit_meta_id == 3)));
        Assert.Equal(6, world.GetMapSpawnerList(2)[0].Meta_id);
        // The spawner in the other zone is nearer, but the character can't walk there.
        Assert.Equal(5, world.GetSpawnerNearestDataToMonster(Vector3.Zero, null)?.Meta_id);
        Assert.Equal([7, 8], world.GetZoneTriggerList(1).Select(trigger => trigger.QuestID));
        Assert.Equal((25, true), (world.GetZoneDialogueTriggerList(1)[0].Radius, world.GetZoneDialogueTriggerList(1)[0].IsLimitUse));
    }

    /// <summary>
    /// A parent of _BEGIN means that the badge hangs under no other, as with MenuAccess. A badge
    /// that hangs in the wrong place would light up the wrong menu.
    /// </summary>
    [Theory]
    [InlineData(eBadgeType.MenuGuildOpen, eBadgeType.MenuGuild)]
    [InlineData(eBadgeType.AccessRestTab, eBadgeType.MenuAccess)]
    [InlineData(eBadgeType.MenuAccess, eBadgeType._BEGIN)]
    [InlineData(eBadgeType.BagEquipBest, eBadgeType.BagEquipmentTab)]
    [InlineData(eBadgeType.RankingPowerAllTab, eBadgeType.RankingPowerTab)]
    [InlineData(eBadgeType.MenuExchange, eBadgeType.MenuMain)]
    [InlineData(eBadgeType.PotentialItem, eBadgeType._BEGIN)]
    public void DotsHangUnderTheirMenus(eBadgeType badge, eBadgeType parent) =>
        Assert.Equal(parent, BadgeManager.Instance.GetBadgeNode(badge)!.Parent);

    /// <summary>
    /// The count at the top is 1 after three additions: neither the repeated id 7 nor the second
    /// badge on the same branch raises it. Locking MenuQuest takes the whole branch out of
    /// MenuMain.
    /// </summary>
    [Fact]
    public void ALockedDotCountsNowhereAbove()
    {
        BadgeManager badges = BadgeManager.Instance;
        badges.AddBadgeData(eBadgeType.LocalQuestItem, 7);
        badges.AddBadgeData(eBadgeType.LocalQuestItem, 7);
        badges.AddBadgeData(eBadgeType.LocalQuest, 1);
        Assert.Equal(1, badges.GetBadgeNode(eBadgeType.MenuMain)!.Count.Value);
        badges.UpdateBadgeLock(eBadgeType.MenuQuest, true);
        Assert.Equal(0, badges.GetBadgeNode(eBadgeType.MenuMain)!.Count.Value);
        // A reservation that is withdrawn must leave neither an id under the menu nor an entry in
        // the Badge model.
        badges.ReserveBadge(eBadgeType.MenuQuest, 0);
        badges.RemoveReservation();
        Assert.Empty(badges.GetBadgeIds(eBadgeType.MenuQuest));
        Assert.Empty(DataManager.Instance.Access<Badge>().GetIter());
    }

    /// <summary>
    /// A reward of 0 makes a step without a reward row, as the titles use it.
    /// </summary>
    static step_info Step(int count, int reward) => new() { Complete_count = count, Reward_meta_id = reward };
}
