using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;
using zone_meta;

namespace Ardo;

/// <summary>Auto-play does what the player has started, for as long as the player wants it.</summary>
public sealed class AutoPlayPlanTests : WarriorPlayer
{
    const int TOWN = 21401001, MEADOW = 21102001, FEN = 21102002, SMOKE = 1005, BEACON = 1007, SUPPER = 1008, LIGHT = 1014, RAIDER = 30104, STAYS = 84971;

    /// <summary>
    /// Quests. `GLASS`: the player protects an NPC. `WARDROBE`: an NPC comes along. `SPOT`: completed on the way, with the targets `SPOTS`. `REPORT`: leads to
    /// the town.
    /// </summary>
    const int GLASS = 1112, SPOT = 1106, WARDROBE = 1111, SPOTS = 40106, REPORT = 1105;

    Character m_brenna = null!;
    int m_frames;
    bool m_isWeak;

    static AutoPlayManager Auto => AutoPlayManager.Instance;

    static PCController Pc => UnitManager.Instance!.PC!;

    Avatar Avatar => Realm.Game!.PlayerOf(m_brenna)!.Avatar!;

    /// <summary>Leaving the zone of a boss quest by auto-play asks for a confirmation, since the quest would fail.</summary>
    [Fact]
    public void Who_says_no_to_leaving_stays_and_is_not_asked_again()
    {
        Begin(LIGHT, 15, FEN, character => Take(character, LIGHT));
        Assert.False(QuestHandler.MainQuestInfo?.Fail);
        ByHand(() => Auto.PlayAuto(new MoveControllerData(StartOf(TOWN), TOWN)));
        Await("the question", () => Ui.IsOpenUI(eUI_TYPE.MsgBox));
        Press("no", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButton.Buttons.Last().btnObject);
        AwaitText(LocalizeText.Translation(STAYS));
        Pass(5);
        Assert.Equal((false, false, eAUTO_WAIT.None), (Ui.IsOpenUI(eUI_TYPE.MsgBox), Auto.IsAuto, Auto.WaitReason));
    }

    /// <summary>Nobody answers the question, so it closes, and with it the walk ends. The character followed quests before.</summary>
    [Fact]
    public void Whoever_sends_him_away_but_does_not_say_whether_to_leave_finds_him_at_his_quests()
    {
        const float LONG_FRAME = 0.2f;
        Begin(LIGHT, 15, FEN, character => Take(character, LIGHT));
        Assert.True(Auto.PlayQuest());
        Pass(1);
        ByHand(() => Auto.PlayAuto(new MoveControllerData(StartOf(TOWN), TOWN)));
        Await("the question", () => Ui.IsOpenUI(eUI_TYPE.MsgBox));
        Await("he goes on", () =>
        {
            Step(LONG_FRAME);
            return Auto.IsAutoQuest(LIGHT) && Auto.IsAuto;
        }, atMost: 400);
    }

    [Fact]
    public void Who_is_carried_to_safety_does_not_go_back_for_revenge()
    {
        Begin(SMOKE, 8, MEADOW);
        Realm.World.Position raiders = Realm.Game!.Read(() => Avatar.Zone.Creatures.First(one => one.Row.Meta_id == RAIDER).Spawner.Centre);
        for (int fall = 0; fall < 3; fall++)
        {
            Realm.Game.Do(() => Avatar.Warp(raiders));
            Await("the raiders", () => !Ui.IsOpenUI(eUI_TYPE.FadeScreen) && Pc.IsBattle);
            if (fall == 0) Auto.PlayAuto(new BattleControllerData());
            m_isWeak = true;
            Press("back to safety", () => Shown<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)?.m_btnCancel);
            m_isWeak = false;
            Await("he stands", () => !Pc.p_UnitState.IsDead());
            Await("he is there", () => !Ui.IsOpenUI(eUI_TYPE.FadeScreen));
        }
        Vector3 safe = Pc.p_Transform.Position;
        Pass(6);
        Assert.True(Vector3.Distance(safe, Pc.p_Transform.Position) < 3, $"{safe} {Pc.p_Transform.Position}");
    }

    /// <summary>
    /// After three deaths in a boss quest auto-play gives the quest up, since the player can't get stronger there. It then hunts, or follows another quest.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(REPORT)]
    public void Who_falls_too_often_in_a_great_part_leaves_it(int errand)
    {
        Begin(LIGHT, 15, FEN, character => Take(character, errand == 0 ? [LIGHT] : [LIGHT, errand]));
        Assert.True(Auto.PlayQuest());
        for (int fall = 0; fall < 3; fall++)
        {
            Await("he is on his way", () => Auto.IsAuto && Auto.IsAutoQuest(LIGHT) && Pc.p_UnitState.IsMoveAble());
            Realm.Game!.Do(() => HitResolver.Damage(Avatar, Avatar, 1_000_000));
            Press("back to safety", () => Shown<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)?.m_btnCancel);
        }
        Await("he does something else", () => (errand == 0 ? Pc.IsBattle : DataManager.Instance.Access<Data.World>().ZoneMetaID == TOWN)
            && QuestHandler.MainQuestInfo is { MetaId: LIGHT, Fail: true });
    }

    [Fact]
    public void Who_is_felled_too_often_hunts_weaker_foes_until_his_player_wants_it_all_the_same()
    {
        Begin(SMOKE, 5, MEADOW);
        Assert.True(Auto.PlayQuest());
        for (int fall = 0; fall < 3; fall++)
        {
            Await("the raiders", () => Auto.IsAutoQuest(SMOKE) && Pc.p_TargetProcessor.p_Target?.p_UnitData.UnitMetaData.Meta_id == RAIDER && Pc.IsBattle);
            m_isWeak = true;
            Press("back to safety", () => Shown<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)?.m_btnCancel);
            m_isWeak = false;
        }
        Await("he hunts", () => Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));
        Assert.NotEqual(RAIDER, Auto.GetSpawner(eAUTO_TYPE.RepeatBattle)!.Unit_meta_id);
        InGameInfoAutoButton arrow = Ui.Node.GetBelow<InGameInfoAutoButton>()!;
        ByHand(arrow.OnClickAuto);
        Assert.False(Auto.IsAutoQuest());
        ByHand(InGameInfoAutoButton.OnHoldAuto);
        Assert.True(Auto.IsAutoQuest(SMOKE));
    }

    /// <summary>
    /// Supper is cooked in a window, which automatic play opens only if the player is there. If he leaves then, the window closes. The character follows
    /// another quest or hunts.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(REPORT, true)]
    [InlineData(0, false)]
    public void Nobody_who_is_left_alone_waits_at_the_stove_for_ever(int errand, bool looksOn)
    {
        const int OFTEN = 1000;
        Begin(BEACON, 7, MEADOW, character => Take(character, errand == 0 ? [] : [errand]));
        Assert.True(Auto.PlayQuest());
        int frames = 0;
        Await("supper's turn", () =>
        {
            // A key in a dialogue would mean that he turns its pages himself. A shop's offer waits for him, so he closes it.
            if (looksOn && !Ui.IsOpenUI(eUI_TYPE.Dialog) && frames++ % OFTEN == 0)
                PressAtOnce(Ui.IsOpenUI(eUI_TYPE.StorePackagePopup) ? "Escape" : "F11");
            return looksOn ? Ui.IsOpenUI(eUI_TYPE.Making) : QuestHandler.MainQuestInfo?.MetaId == SUPPER;
        }, atMost: 200);
        Await("he does something else", () => errand == 0 ? Auto.IsAutoType(eAUTO_TYPE.RepeatBattle) && Pc.IsBattle : Auto.IsAutoType(eAUTO_TYPE.Quest),
            atMost: 400);
        Assert.False(Ui.IsOpenUI(eUI_TYPE.Making));
        Assert.Equal(SUPPER, QuestHandler.MainQuestInfo?.MetaId);
    }

    /// <summary>
    /// He sends the character to a place on the map and is called away before he has closed the map, or he travels and goes away after a few steps, or he sends
    /// the character to somebody in the town and doesn't listen to her.
    /// </summary>
    [Theory]
    [InlineData("walk")]
    [InlineData("journey")]
    [InlineData("visit")]
    public void Whoever_is_sent_somewhere_and_left_there_follows_his_quests_again(string way)
    {
        const int MARIBEL = 20116, EVENING = 1301;
        const int LOOKS = 290;
        const float LONG_FRAME = 0.2f;
        Begin(SMOKE, 20, MEADOW);
        Vector3 near = Pc.p_Transform.Position;
        Assert.True(Auto.PlayQuest());
        Pass(2);
        if (way == "visit") ByHand(() => Auto.PlayAuto(new ApproachContollerData(MARIBEL, TOWN, eAPPROACH_TYPE.MaribelMove, EVENING)));
        else
        {
            Press("M");
            Await("the map", () => Ui.IsOpenUI(eUI_TYPE.WorldMap));
        }
        if (way == "walk") ByHand(() => WorldMapUI_Mini.Walk(near));
        if (way == "journey")
        {
            Shown<WorldMapUI>(eUI_TYPE.WorldMap)!.Set(new WorldMapUI.FieldParam(TOWN));
            Press("the journey", () => Shown<WorldMapUI>(eUI_TYPE.WorldMap)?.m_info.m_btnWarp);
            AnswerYes();
            Await("the town", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == TOWN && IsPlaying());
            AssertCanRun();
            for (float away = 0; away < LOOKS; away += LONG_FRAME) Step(LONG_FRAME);
            Assert.Equal((TOWN, false), (DataManager.Instance.Access<Data.World>().ZoneMetaID, Auto.IsAuto));
        }
        Await("he is there", () => !Auto.IsAuto);
        Await("he goes on", () =>
        {
            Step(LONG_FRAME);
            return Auto.IsAutoQuest(SMOKE) && Auto.IsAuto;
        }, atMost: 400);
        Assert.False(Ui.IsOpenUI(eUI_TYPE.WorldMap));
    }

    /// <summary>On the way a local quest begins. Its dialogue waits until the map is closed, as the fight does, but the character doesn't.</summary>
    [Fact]
    public void Whoever_is_sent_to_a_boss_on_the_map_sets_out_at_once_and_fights_when_it_is_closed()
    {
        const int KEEPER = 30105;
        static WorldMapUI? Map() => Shown<WorldMapUI>(eUI_TYPE.WorldMap);
        Begin(LIGHT, 15, MEADOW);
        Creature keeper = Realm.Game!.Read(() => Avatar.Zone.Creatures.First(one => one.Row.Meta_id == KEEPER));
        Press("M");
        Press("its bosses", () => Map()?.m_info.m_tgInfoGroup.GetToggle((int)IconInfo.eActionType.Boss - 1));
        Press("the Keeper", () => Map()?.Node.GetAll<ZoneActionItem>(below: true).Find(row => row.Row?.Spawner?.Unit_meta_id == KEEPER)?.m_btnSelect);
        Press("the walk", () => Map()?.m_info.m_btnMove);
        Await("he waits", () => Auto.IsWaitingForPlayer);
        Assert.InRange(keeper.Position.DistanceTo(Avatar.Position), 12, 18);
        Pass(3);
        Assert.Equal((true, keeper.MaxHp), (Ui.IsOpenUI(eUI_TYPE.WorldMap), keeper.Hp));
        Leave(eUI_TYPE.WorldMap);
        Await("the fight", () => keeper.Hp < keeper.MaxHp);
    }

    /// <summary>While the player types a chat message, auto-play waits for five minutes at most. The typed text must not get lost when it goes on.</summary>
    [Fact]
    public void Unsent_chat_text_pauses_auto_play_for_five_minutes()
    {
        const int LOOKS = 290;
        const float LONG_FRAME = 0.2f;
        Begin(SMOKE, 20, MEADOW);
        Assert.True(Auto.PlayQuest());
        Pass(1);
        Press("Enter");
        Await("he writes", () => Input.Writing);
        Type("Has anybody seen");
        Await("he is waited for", () => Auto.IsWaitingForPlayer);
        for (float away = 0; away < LOOKS; away += LONG_FRAME) Step(LONG_FRAME);
        Assert.True(Auto.IsWaitingForPlayer);
        Await("he goes on", () => Auto is { WaitReason: eAUTO_WAIT.None, IsAuto: true });
        Assert.True(Says("Has anybody seen"));
    }

    [Fact]
    public void Whom_he_guards_he_guards_to_the_end()
    {
        Begin(1008, 20, MEADOW, character =>
        {
            Realm.Game!.Data.Find<quest_data>(GLASS)!.Time_limit = 40_000;
            Take(character, GLASS, SPOT);
            if (Realm.Game.Data.Find<questextension_meta.questextension_data>(GLASS)?.Position is { } post)
                character.MoveTo(MEADOW, new(post.X, post.Y, post.Z, 0));
        });
        Assert.True(Auto.PlayAuto(new QuestControllerData(GLASS)));
        Await("he guards her", () => QuestManager.IsDefending(0));
        Realm.Game!.Do(() => Realm.Game.ReportDeed(Avatar, QuestCategory_e.Active, SPOTS, 3));
        Await("the thanks", () => Ui.IsOpenUI(eUI_TYPE.Dialog));
        Assert.True(DataManager.Instance.Access<Quest>().IsReward(GLASS));
    }

    /// <summary>
    /// There is water around the landing of the first quest, but the frogs have to come where the character can fight them. The second quest is to hold a ford.
    /// Auto-play that only fights would otherwise go on to the next spawn point, and the time would start over.
    /// </summary>
    [Theory]
    [InlineData(1139, FEN, false)]
    [InlineData(1205, MEADOW, true)]
    public void What_he_guards_he_does_not_leave(int quest, int zone, bool onlyFights)
    {
        Begin(LIGHT, 24, zone, character =>
        {
            quest_data row = Realm.Game!.Data.Find<quest_data>(quest)!;
            row.Time_limit = 40_000;
            Take(character, quest);
            if (Realm.Game.Data.Find<questextension_meta.questextension_data>(row.Questextension_meta_id)?.Position is { } post)
                character.MoveTo(zone, new(post.X, post.Y, post.Z, 0));
        });
        if (!onlyFights) Assert.True(Auto.PlayAuto(new QuestControllerData(quest)));
        Await("he guards it", () => QuestManager.IsDefending(0));
        if (onlyFights) Assert.True(Auto.PlayAuto(new BattleControllerData()));
        Await("it is done", () => DataManager.Instance.Access<Quest>().IsReward(quest) || QuestManager.IsComplete(quest));
    }

    /// <summary>
    /// While the player has the inventory open, another quest is completed. After that quest's dialogue auto-play has to return to the quest that the player
    /// has chosen.
    /// </summary>
    [Fact]
    public void What_he_has_chosen_goes_on_after_somebody_thanks_him()
    {
        Begin(SMOKE, 20, MEADOW, character => Take(character, WARDROBE, SPOT));
        Assert.True(Auto.PlayAuto(new QuestControllerData(WARDROBE)));
        Pass(1);
        ByHand(() => MenuManager.OpenByKey(DisplayUIType_e.Inventory));
        Realm.Game!.Do(() => Realm.Game.ReportDeed(Avatar, QuestCategory_e.Active, SPOTS, 3));
        Pass(1);
        Assert.True(Auto.IsWaitingForPlayer);
        Leave(eUI_TYPE.Inventory);
        Await("the thanks", () => Ui.IsOpenUI(eUI_TYPE.Dialog));
        Await("he has heard them", () => QuestManager.IsComplete(SPOT));
        Await("his own errand goes on", () => Auto.IsAuto && Auto.IsAutoQuest(WARDROBE));
    }

    /// <summary>The player starts auto-play for the first time when a part of the story is done, but nobody has said anything about it yet.</summary>
    [Fact]
    public void Whoever_starts_his_quests_before_the_thanks_hears_them_and_goes_on()
    {
        Begin(SMOKE, 20, MEADOW);
        quest_data story = Realm.Game!.Data.Find<quest_data>(SMOKE)!;
        Realm.Game.Do(() => Realm.Game.ReportDeed(Avatar, story.Objective_type1, story.Objective_meta_id1, story.Objective_count1));
        Await("the thanks are due", () => QuestManager.Instance.GetQuestHandler.HasPendingDialog());
        ByHand(() => Assert.True(Auto.PlayQuest()));
        Await("the next part", () => Auto.IsAuto && QuestHandler.MainQuestInfo?.MetaId is not (null or SMOKE));
    }

    /// <summary>The character only fights, and its player has gone away. Somebody's thanks mustn't keep it standing there.</summary>
    [Fact]
    public void Whoever_only_fights_hears_the_thanks_without_his_player_and_fights_on()
    {
        Begin(SMOKE, 20, MEADOW, character => Take(character, SPOT));
        ByHand(() => Auto.PlayAuto(new BattleControllerData()));
        Realm.Game!.Do(() => Realm.Game.ReportDeed(Avatar, QuestCategory_e.Active, SPOTS, 3));
        Await("the thanks", () => Ui.IsOpenUI(eUI_TYPE.Dialog));
        Await("he has heard them", () => QuestManager.IsComplete(SPOT) && !Ui.IsOpenUI(eUI_TYPE.Dialog), atMost: 200);
        Await("he fights on", () => Auto.IsAutoType(eAUTO_TYPE.Battle) && Pc.IsBattle);
    }

    /// <summary>While the story waits for a level, the daily quests of the zone and the places of its local quests come before the hunt.</summary>
    [Theory]
    [InlineData(1004, 5, MEADOW, 1202)]
    [InlineData(LIGHT, 12, FEN, 1454)]
    public void Whoever_has_to_grow_helps_those_who_need_a_hand_first(int story, int level, int zone, int quest)
    {
        Begin(story, level, zone);
        Assert.True(Auto.PlayQuest());
        Await("somebody is thankful", () => QuestManager.IsComplete(quest), atMost: 400);
        Await("the hunt", () => Auto.IsAutoType(eAUTO_TYPE.RepeatBattle));
    }

    /// <summary>While the story waits for a level, an outbreak begins where the character hunts. The player may be away, so the hunt goes on.</summary>
    [Fact]
    public void After_an_outbreak_on_the_way_the_hunt_goes_on()
    {
        const int FIRST_PART = 1401;
        // At this time an outbreak begins in the meadow.
        RealmClock.Is(new(2026, 12, 29, 13, 44, 15, DateTimeKind.Utc));
        Begin(1004, 6, MEADOW);
        Assert.True(Auto.PlayQuest());
        Await("the outbreak", () => QuestManager.OutBreakQuestMetaId == FIRST_PART, atMost: 200);
        Realm.Game!.Do(() => Realm.Game.ReportDeed(Avatar, QuestCategory_e.Hunt, 30101, 100));
        Await("its end", () => !QuestManager.IsOutBreakQuset, atMost: 400);
        Await("the hunt", () => Auto.IsAuto && Pc.IsBattle);
    }

    protected override void RunFrame(float seconds)
    {
        base.RunFrame(seconds);
        // Heals the character all the time, so that it dies only when a test wants it.
        if (m_brenna is null || ++m_frames % 8 != 0) return;
        Realm.Game!.Do(() =>
        {
            if (Realm.Game.PlayerOf(m_brenna)?.Avatar is { IsDead: false } avatar) avatar.Hp = m_isWeak ? 1 : avatar.MaxHp;
        });
    }

    void Begin(int story, int level, int zone, Action<Character>? prepare = null) => m_brenna = Begin(character =>
    {
        int order = Realm.Game!.Data.Find<quest_data>(story)!.Order;
        character.Level = level;
        character.DoneQuests.Clear();
        character.DoneQuests.AddRange(Realm.Game.Data.Rows<quest_data>().Values
            .Where(quest => quest.Type == QuestType_e.Main && quest.Order < order).Select(quest => quest.Meta_id));
        character.MoveTo(zone, Ardo.Realm.World.Position.Of(Realm.Game.Data.Find<zone_data>(zone)!.StartPosition));
        prepare?.Invoke(character);
    });

    void Take(Character character, params int[] quests)
    {
        foreach (int quest in quests) character.Get<QuestLog>().Running.Add(new() { Id = quest, Began = Realm.Game!.Now, Counts = [0] });
    }

    Vector3 StartOf(int zone)
    {
        Realm.World.Position position = Ardo.Realm.World.Position.Of(Realm.Game!.Data.Find<zone_data>(zone)!.StartPosition);
        return new((float)position.X, (float)position.Y, (float)position.Z);
    }
}
