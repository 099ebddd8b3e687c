/*
 * Plays the client against a small server in the same process. The constructor logs in, creates
 * Rowan, enters the town and waits until it is loaded, so each test starts with a character ready
 * to act. Client and server have separate clocks: Pass moves the client's alone, while Meet and
 * Walk move the server's along with it. A test therefore uses Meet for whatever the server must do
 * or answer, and Until or Pass for what the client finishes by itself. Any change of zone has to
 * be followed by Arrive before the character or its surroundings are used. Visit brings in further
 * players, who need disposing.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.People;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Social;
using Ardo.Social;
using Ardo.Tests;
using Ardo.Ui;
using action_meta;
using ardo_define;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_lobby;
using money_meta;
using skill_meta;

namespace Ardo.World;

/// <summary>Plays the client against a local server: zones, movement, combat, mail and channels.</summary>
public sealed partial class LocalServerTests : GameHost, IDisposable
{
    /// <summary>
    /// Owns the server, its realm and its clock. It has to outlive the client, so it is disposed
    /// last.
    /// </summary>
    readonly SmallWorld m_World;

    public LocalServerTests()
        : base(scenes: true, patched: true)
    {
        UIManager.Instance!.Get<IntroUI>(eUI_TYPE.Intro)!.RegisterEvent(() => { });
        // The scene change already under way has to end before the login, which leads to another
        // scene change further down.
        Until(() => !SceneManager.Instance!.IsChanging);
        m_World = new();
        // cq_auth_login takes no arguments, so the name and password have to be in LastConnection
        // before it is sent.
        Account.LastConnection.strId = "rowan";
        Account.LastConnection.strPassword = "lantern12";
        Assert.True(Result(Network.Connect(m_World.Realm.Address.Host, (ushort)m_World.Realm.Address.GamePort)));
        Network.cq_auth_login();
        // Requests return before their answer is there. Each wait watches the value that the
        // answer changes, because the next request builds on it: the login first, then the new
        // character's id, then the zone.
        Until(() => Account.bLogin, live: true);
        Network.cq_lobby_add_character("Rowan", SmallWorld.WARRIOR, JobType_e.Warrior, 1, 1, 1, []);
        Until(() => Account.LobbyCharData.lobbyChars.Count == 1, live: true);
        Account.SetCharacterDbID(Account.LobbyCharData.lobbyChars[0].Db_id);
        Network.cq_zone_enter(Account.CharacterDbID, 0, 0);
        Until(() => World.ZoneMetaID == SmallWorld.TOWN, live: true);
        // The scene changes only after the server has confirmed the town, so that the zone to be
        // loaded is known by then.
        SceneManager.Instance!.ChangeScene(eSCENE_TYPE.InGame);
        Arrive();
    }

    static NetworkManager Network => NetworkManager.Instance!;

    static Data.Account Account => DataManager.Instance.Access<Data.Account>();

    static Data.World World => DataManager.Instance.Access<Data.World>();

    /// <summary>
    /// Looked up anew at each use, since it is null while a zone loads. A test that must follow one
    /// particular object keeps its own reference.
    /// </summary>
    static PCController Pc => UnitManager.Instance!.PC!;

    [Fact]
    public void WhoLivesThereAndWhoComesByIsSeen()
    {
        Meet(() => Sees(SmallWorld.FOLK) is not null);
        using TestClient lin = Visit("linlin", "Linnea");
        Meet(() => Sees("Linnea") is not null);
        // The reference is kept, so that the checks below follow one unit through its walk instead
        // of finding it again by name.
        UnitController unit = Sees("Linnea")!;
        Assert.IsType<OtherPCController>(unit);

        lin.Tell(new cn_zone_move_unit { Dest_x = 10, Dest_z = 12 });
        // The start of the walk has to come through the server, so its clock runs. The walk itself
        // needs just the client's clock, which is why Until is enough for the arrival.
        Meet(() => unit.p_UnitState.CurrentState == UnitState.eSTATE.Move);
        Until(() => unit.p_UnitState.CurrentState == UnitState.eSTATE.Idle);
        Assert.Equal(new Vector3(10, 0, 12), unit.p_Transform.Position);

        // Leaving early is the point of the test. The using declaration disposes the client a
        // second time at the end, so TestClient has to put up with that.
        lin.Dispose();
        Meet(() => Sees("Linnea") is null);
    }

    /// <summary>The player accepts the help, or auto-play does if the player is away.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void RevivalPromptReturnsWhenTheHelperGivesUp(bool isAway)
    {
        using TestClient lin = Visit("linlin", "Linnea");
        Meet(() => Sees("Linnea") is not null);
        // Auto-play has to be running before the character falls, because it is what answers the
        // prompt in the second case.
        if (isAway) SetOut();
        // The general revival window opens a few seconds after death. It must not replace another player's earlier offer to revive the character.
        Fall();
        // The offer is raised as a message inside the client. Linnea's client sends nothing, so
        // the server knows of no helper and no revival follows from accepting.
        MessageSender.Instance.GameShowRevival(isOtherPcRevival: true, Sees("Linnea")!.p_UnitData.InstantID);
        Pass(3);
        // An inactive m_objMine shows that the window still holds Linnea's offer and not the
        // general choice. The window must also be open here, or Question() would be null.
        Assert.False(Question()!.m_objMine.Active);
        // Without a tap, 10 more seconds on the client's clock are enough for auto-play to answer.
        // Both ways must leave the window closed.
        if (isAway) Pass(10);
        else Question()!.m_btnResurrection.Clicked.Invoke();
        Assert.Null(Question());
        // The message that the helper has gone comes first, and the general revival window only after it.
        Meet(() => UIManager.Instance!.IsOpenUI(eUI_TYPE.MsgBox));
        // While the message box is open, the general window must hold back, even for 5 seconds.
        // Closing the box is what lets it appear.
        Pass(5);
        Assert.Null(Question());
        UIManager.Instance!.Close(eUI_TYPE.MsgBox);
        // The pattern also fails on null, so this waits both for the window to open and for its
        // general part to be active.
        Meet(() => Question() is { m_objMine.Active: true });

        // Gives null while the window is closed, so one call tells whether it is open and what it
        // shows.
        static MsgBoxUI_Revival? Question() =>
            UIManager.Instance!.IsOpenUI(eUI_TYPE.MsgBoxRevival) ? UIManager.Instance.Get<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival) : null;
    }

    /// <summary>In sleep mode the player isn't asked how to revive the character, so auto-play doesn't wait for that question.</summary>
    [Fact]
    public void WhoFallsInSleepModeIsRevivedByAutoPlay()
    {
        SetOut();
        UIManager.Instance!.Open(eUI_TYPE.SleepMode);
        Fall();
        // These 13 seconds equal the 3 + 10 that the prompt test gives auto-play. They pass on the
        // client's clock alone; Meet then lets the server carry out the revival.
        Pass(13);
        Meet(() => !Pc.p_UnitState.IsDead());
    }

    [Fact]
    public void SleepModeStaysMutedInTheNextZone()
    {
        UIManager.Instance!.Open(eUI_TYPE.SleepMode);
        Pass(1);
        UIManager.Instance.Get<Auto.SleepModeUI>(eUI_TYPE.SleepMode)!.m_btnMute.Clicked.Invoke();
        // The window stays open across the change of zone. Both it and the mute have to survive
        // the loading of the new scene.
        GoToField();
        Assert.Equal((true, true), (UIManager.Instance.IsOpenUI(eUI_TYPE.SleepMode), SoundManager.Instance!.IsMuted));
        // The mute belongs to sleep mode: closing the window brings the sound back without another
        // tap on the button.
        UIManager.Instance.Close(eUI_TYPE.SleepMode);
        Assert.False(SoundManager.Instance.IsMuted);
    }

    [Fact]
    public void TheBackKeyAnswersWhoeverAsksAndOnlyThenTheGameIsLeft()
    {
        List<string> heard = [];
        RequestBoxUI.OpenRequestWindow(new RequestBoxUI.PartyInvite("Ann", 8, 0, 10, () => heard.Add("party"), () => heard.Add("no party")));
        // Whoever presses the key just as the question appears can't have read it.
        Press("Escape");
        Pass(1);
        Assert.Empty(heard);
        // A second has passed since the question appeared, so this press counts. It takes the
        // refusing callback, and the list shows that it runs exactly once.
        Press("Escape");
        Pass(1);
        Assert.Equal(["no party"], heard);
        // One press does one thing: it closes the question but must not also open the window for
        // leaving the game.
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.RequestMsgBox) || UIManager.Instance.IsOpenUI(eUI_TYPE.MsgBox_Patch));
        // Nobody is asking any more, so the third press gets through to the game itself.
        Press("Escape");
        Pass(1);
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.MsgBox_Patch));
    }

    [Fact]
    public void TapsOnPlayersTellWhoTheyAre()
    {
        using TestClient lin = Visit("linlin", "Linnea"), oak = Visit("oakoak", "Oakley");
        Meet(() => Sees("Linnea") is not null && Sees("Oakley") is not null);
        int[] players = [Sees("Linnea")!.p_UnitData.InstantID, Sees("Oakley")!.p_UnitData.InstantID];
        // The player's own id and 999 are mixed in on purpose. Two rows must remain, for Linnea
        // and Oakley, in the order of the ids given.
        MessageSender.Instance.CharChoiceEnable([.. players, Pc.p_UnitData.InstantID, 999]);
        UserChoiceMultiUI chooser = UIManager.Instance!.Get<UserChoiceMultiUI>(eUI_TYPE.UserChoiceMulti)!;
        Meet(() => chooser.m_arrChoiceItem.Count(item => item.Node.Active) == 2);
        Assert.Equal(["Linnea", "Oakley"], chooser.m_arrChoiceItem.Where(item => item.Node.Active).Select(item => item.m_lbName.Text));

        // Rows follow the order of the ids, so index 1 is Oakley. The tap closes the chooser and
        // leads to the card.
        Tap(chooser.m_arrChoiceItem[1].m_btnUser);
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.UserChoiceMulti));
        UserChoiceMenuUI card = UIManager.Instance.Get<UserChoiceMenuUI>(eUI_TYPE.UserChoiceMenu)!;
        // The card starts with its menu hidden. The menu appears later, while the server's clock
        // runs, and name and level can be relied on from then on.
        Assert.False(card.m_objMenu.Active);
        Meet(() => card.m_objMenu.Active);
        Assert.Equal(("Oakley", "Lv. 1"), (card.m_lbName.Text, card.m_lbLevel.Text));
    }

    [Fact]
    public void PartyInvitationOptionReachesTheRealm()
    {
        // Sets the client's option directly, without the options window. TellServer then has to
        // send it on.
        DataManager.Instance.Access<SystemOption>().SetSystemOptionFromServer(new() { Party_invitation = Invitation_e.None });
        OptionGame.TellServer();
        GameServer game = m_World.Realm.Game!;
        Meet(() =>
        {
            // Reads the server's own record of the character, so the condition can't be met by the
            // client's copy of the option.
            Invitation_e party = game.Read(() => game.Accounts.FindCharacter("Rowan")!.Get<InvitationSettings>().Party);
            return party == Invitation_e.None;
        });
    }

    [Fact]
    public void AnotherChannelIsTheSamePlaceWithOtherPeople()
    {
        using TestClient lin = Visit("linlin", "Linnea");
        Meet(() => Sees("Linnea") is not null);
        Tap(InGameInfoUI.Current!.Node.GetBelow<InGameInfoMenu>()!.m_btnChannel);
        Meet(() => UIManager.Instance!.IsOpenUI(eUI_TYPE.ChannelChangePopup));
        ChannelChangeUI window = UIManager.Instance!.Get<ChannelChangeUI>(eUI_TYPE.ChannelChangePopup)!;
        ChannelItemInfo[] rows = [.. window.m_ChannelList.Rows.Cast<ChannelItemInfo>()];
        // The first row is the channel the player is in and the second is free to choose, which
        // the taps below depend on.
        Assert.Equal([true, false], rows.Select(row => row.m_SelectImage.Active));
        // The zone stays the same, so its id can't show that the place was loaded again. A
        // different GameManager object can, and the old one is kept for comparison.
        GameManager before = GameManager.Instance!;
        Tap(rows[0].Node.Get<Button>()!); // the current channel: nothing happens
        Tap(rows[1].Node.Get<Button>()!);
        Meet(() => World.ZoneChannelID == 2);
        Until(() => GameManager.Instance is { } now && now != before, atMost: 600);
        Arrive();
        Meet(() => Sees(SmallWorld.FOLK) is not null);
        // Still the town, and the townsfolk are back, but Linnea stayed behind in the first
        // channel.
        Assert.Equal((SmallWorld.TOWN, null), (World.ZoneMetaID, Sees("Linnea")));
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.ChannelChangePopup));
    }

    [Fact]
    public void WhatLiesInALetterIsTakenOut()
    {
        GameServer game = m_World.Realm.Game!;
        // Both letters are put in on the server, so the client has to learn of them by itself. One
        // carries 700 gold and the other nothing.
        game.Do(() =>
        {
            Character rowan = game.Accounts.FindCharacter("Rowan")!;
            game.Mail.Send(rowan, new Letter { Sender = "Oren", Content = "It fell out of the boat.", Rewards = [new(RewardType_e.gold, 700)] });
            game.Mail.Send(rowan, new Letter { Sender = "Maribel", Content = "No flowers today." });
        });
        QuickMenuItem button = InGameInfoUI.Current!.Node.GetAll<QuickMenuItem>(below: true).Single(item => item.m_Type == DisplayUIType_e.Mail);
        Meet(() => button.m_objBadge.Active);
        Tap(button.m_Button);
        MailBoxUI window = UIManager.Instance!.Get<MailBoxUI>(eUI_TYPE.MailBoxBoard)!;
        // Two rows alone aren't enough: the window must also have stopped waiting for the server
        // before it is tapped.
        Meet(() => window.m_MailList.Rows.Count() == 2 && !UIManager.Instance.IsWaiting());

        // The title label of a row shows the sender, so rows are found by sender and not by
        // position.
        MailItemInfo letter = window.m_MailList.Rows.Cast<MailItemInfo>().Single(row => row.m_lbTitle.Text == "Oren");
        Tap(letter.Node.Get<Toggle>()!);
        Assert.Equal("It fell out of the boat.", window.m_letter.m_lbDesc!.Text);
        Assert.Single(window.m_letter.m_RewardItem!.Rows);
        // Read just before the tap, so that the gain of 700 is measured from what the character
        // already had.
        long gold = GameDataFunc.GetMoneyValue(money_type_e.gold);
        Tap(window.m_letter.Node.GetAll<Button>(below: true).Single(found => found.Node.Name == "take"));
        Meet(() => UIManager.Instance.IsOpenUI(eUI_TYPE.MailRewardDirect));
        Meet(() => GameDataFunc.GetMoneyValue(money_type_e.gold) == gold + 700);
        // Taking the reward removes Oren's letter from the list, and the window moves on to the
        // letter that is left.
        Assert.Equal(["Maribel"], window.m_MailList.Rows.Cast<MailItemInfo>().Select(row => row.m_lbTitle.Text));
        Assert.Equal("No flowers today.", window.m_letter.m_lbDesc.Text);
    }

    [Fact]
    public void KeysLeadTheCharacterAtOnceAndAlongWhatStopsIt()
    {
        // The server's clock doesn't run during this test, so the server would send the character back for moving too fast.
        Network.Disconnect(needReConnect: false);
        Assert.Equal(new Vector3(1, 0, 2), Pc.p_Transform.Position);
        Devices.Key("W", down: true);
        Step();
        Assert.Equal(UnitState.eSTATE.Move, Pc.p_UnitState.CurrentState);
        // One frame at a speed of 5 metres a second takes Z from 2 to 2 + 5 * Frame. The character
        // moves in the very step in which the key goes down.
        Assert.Equal(2 + 5 * Frame, Pc.p_Transform.Position.Z, 0.01);
        // Nine seconds at that speed would cover about 45 metres, so the character runs into the
        // edge and is held there.
        Walk(9);
        Assert.Equal(SmallWorld.EDGE, Pc.p_Transform.Position.Z, 0.01);
        Devices.Key("D", down: true);
        Walk(1);
        // W is still down, so the way leads diagonally into the edge. The blocked part is dropped
        // and the sideways part carries X from 1 past 3 within a second.
        Assert.True(Pc.p_Transform.Position.X > 3, "it slides along the edge");
        Devices.Key("W", down: false);
        Devices.Key("D", down: false);
        Step();
        Assert.Equal(UnitState.eSTATE.Idle, Pc.p_UnitState.CurrentState);
        // Taken after both keys are up. Another second must not move the character at all, so
        // there is no drifting on.
        Vector3 rest = Pc.p_Transform.Position;
        Walk(1);
        Assert.Equal(rest, Pc.p_Transform.Position);
    }

    [Fact]
    public void AConnectionMadeAgainKeepsTheWorld()
    {
        (PCController pc, int units, IScene? scene) = (Pc, UnitManager.Instance!.Units.Count, SceneManager.Instance!.GetScene());
        // The flag marks the next zone entry as a return after a lost connection. It goes back to
        // 0 once the entry is handled, which is what the first wait looks for.
        Network.p_ReConnect = 1;
        Network.cq_zone_enter(DataManager.Instance.Access<Data.Account>().CharacterDbID, 0, 0);
        Meet(() => Network.p_ReConnect == 0);
        Meet(() => UnitManager.Instance!.Units.Count == units);
        // The same objects, not just equal ones: neither the character nor the scene may be built
        // again. The count of units had to be kept for the same reason.
        Assert.Same(pc, Pc);
        Assert.Same(scene, SceneManager.Instance.GetScene());
    }

    [Fact]
    public void BlowsFellMonstersThatHitBack()
    {
        GoToField();
        Meet(() => UnitManager.Instance!.Units.Count == 4);
        UnitController monster = Sees(SmallWorld.MONSTER)!;
        skill_data blow = MetaTable.Instance.Get<skill_data>(SmallWorld.BLOW)!;
        // Stands in for an event from a skill's timeline: it reaches 4 metres, hits enemies and
        // puts them into the attacked state.
        timeline_event near = new()
        {
            Event_type = action_meta.TimeLineEventType_e.EventCrash, Attack_range = 4, Attacked_state = BeAttacked_e.ATTACKED,
            Target_type = TargetType_e.Enemy,
        };
        Strike(blow, near);
        // The client shows the hit at once, without waiting for the server. Health changes only
        // with the server's answer, so the next checks use Meet.
        Assert.Equal(UnitState.eSTATE.HitUpPush, monster.p_UnitState.CurrentState);
        Meet(() => monster.p_UnitData.Health < monster.p_UnitData.MaxHealth);
        Meet(() => Pc.p_UnitData.Health < Pc.p_UnitData.MaxHealth);
        for (int i = 0; i < 8; i++) Strike(blow, near); // enough to kill the monster even if each hit does the least possible damage
        Meet(() => monster.p_UnitState.IsDead());
        Assert.Equal(0, monster.p_UnitData.Health);
        // A dead unit stays in the list for a while. The reference from above still finds it
        // there, and the wait ends when it is removed.
        Meet(() => !UnitManager.Instance!.Units.Contains(monster));
    }

    [Fact]
    public void WhatStandsNearComesAndGoesWithThePlayer()
    {
        GoToField();
        Assert.Equal(WorldPropObject.WorldPropState.Idle, Tree(TestFieldMap.NEAR)!.m_currentState);
        Assert.NotNull(Tree(TestFieldMap.MIDDLE));
        Assert.Null(Tree(TestFieldMap.FAR));
        Assert.Null(Tree(TestFieldMap.BEYOND));

        // Sets the place directly instead of walking. At X = 35 the far tree comes into range;
        // after half a second it is still fading in, and after three it is solid.
        Pc.p_Transform.Position = new(35, 0, 0);
        Pass(0.5f);
        WorldPropObject far = Tree(TestFieldMap.FAR)!;
        Assert.Equal(WorldPropObject.WorldPropState.FadeIn, far.m_currentState);
        Pass(2.5f);
        Assert.Equal(WorldPropObject.WorldPropState.Idle, far.m_currentState);
        Pc.p_Transform.Position = new(-35, 0, 0);
        Pass(1);
        // The tree is out of range but still exists while it fades. It is removed only after the
        // fade, as the check three seconds later shows.
        Assert.Equal(WorldPropObject.WorldPropState.FadeOut, far.m_currentState);
        Pass(3);
        Assert.Null(Tree(TestFieldMap.FAR));

        // The second piece of ground, behind the gap, has its own objects.
        Assert.Equal((2, false), (MapHandler.Instance.ChunkCount, MapHandler.Instance.IsActiveChunk(1)));
        // Without a connection the server can't put the character back after the long jump to X =
        // 390.
        Network.Disconnect(needReConnect: false);
        Pc.p_Transform.Position = new(390, 0, 0);
        Pass(0.5f);
        // Exactly one piece is active at a time here: the first one goes off as the second comes
        // on.
        Assert.Equal((false, true), (MapHandler.Instance.IsActiveChunk(0), MapHandler.Instance.IsActiveChunk(1)));
        Assert.NotNull(Tree(TestFieldMap.EASTERN));
    }

    [Fact]
    public void ATreeBeforeTheCameraIsSeenThrough()
    {
        GoToField();
        WorldPropObject tree = Tree(TestFieldMap.NEAR)!;
        CameraHandler.Instance!.Clear();
        GraphicsQualityOption.Instance.ChangeOption((long)GraphicsQualityOption.EGraphicsOptionPreset.QUALITY_HIGHEST);
        // With the character at X = 9 and the camera at 16 the tree stands between them. From X =
        // 2 the camera looks from the other side and the tree is out of the way.
        Pc.p_Transform.Position = new(9, 0, 0);
        CameraHandler.Instance.MainCamera!.Node.Position = new(16, 1, 0);
        Pass(2);
        Assert.Equal(WorldPropObject.WorldPropState.Transparent, tree.m_currentState);
        CameraHandler.Instance.MainCamera.Node.Position = new(2, 1, 0);
        Pass(2);
        Assert.Equal(WorldPropObject.WorldPropState.Idle, tree.m_currentState);

        // If the option for transparent objects is switched off, a tree that is just becoming transparent turns opaque again.
        CameraHandler.Instance.MainCamera.Node.Position = new(16, 1, 0);
        // Stops in the middle of the change, before the tree is fully transparent, because the
        // option must work on a tree in that passing state too.
        Until(() => tree.m_currentState == WorldPropObject.WorldPropState.ProcessTransparent);
        GraphicsQualityOption.Instance.ChangeOption(GraphicsQualityOption.SET_FAR);
        Pass(2);
        Assert.Equal(WorldPropObject.WorldPropState.Idle, tree.m_currentState);
    }

    [Fact]
    public void EachAreaHasItsLight()
    {
        GoToField();
        Pass(0.1f);
        Assert.Equal((100, 0), (Lighting.FogEnd, Lighting.Lamps));
        // The old area's light stays until the character is a few metres beyond the border.
        Pc.p_Transform.Position = new(24, 0, 0);
        Pass(1);
        Assert.Equal(100, Lighting.FogEnd);
        Pc.p_Transform.Position = new(26, 0, 0);
        Pass(1.25f);
        // Halfway through the change from 100 to 200, so about 150, with 10 either way allowed.
        // After 2.75 seconds in all the new light is complete, lamp included.
        Assert.Equal(150, Lighting.FogEnd, 10f);
        Pass(1.5f);
        Assert.Equal((200, 1), (Lighting.FogEnd, Lighting.Lamps));
        Assert.True(MapAttributeHandler.Instance!.GetTryGuidePosition(MapAttributeInfo.eGUIDE_TYPE.Warp, SmallWorld.TOWN, out Vector4 guide));
        Assert.Equal(new Vector4(1, 2, 3, 4), guide);
    }

    [Fact]
    public void TwoHundredWaysBetweenZonesLeaveNothingBehind()
    {
        // The first 20 changes fill what is loaded once and kept, so they aren't counted as leaks.
        // Changes with an even number end in the town, so both measurements, after 20 and after
        // 200, are made in the same zone. Keep both numbers even.
        const int warm = 20;
        ((int, int, int) Living, int Handlers, long Memory) before = default;
        for (int i = 1; i <= 200; i++)
        {
            bool toField = World.ZoneMetaID == SmallWorld.TOWN;
            GameManager last = GameManager.Instance!;
            Network.cq_move_warppoint(toField ? SmallWorld.TO_FIELD : SmallWorld.TO_TOWN, 0);
            int from = World.ZoneMetaID;
            // Rests is true whatever it is given; it sleeps while the zone id is still the old
            // one. The wait really ends with a new GameManager.
            Until(() => Rests(World.ZoneMetaID == from) && GameManager.Instance is { } now && now != last, atMost: 600);
            Arrive();
            Assert.Equal(toField ? SmallWorld.FIELD : SmallWorld.TOWN, World.ZoneMetaID);
            // Waits for the full number of units, four in the field and two in the town, so that
            // no change starts while units are still arriving.
            Meet(() => UnitManager.Instance!.Units.Count == (toField ? 4 : 2));
            if (i == warm) before = Measure();
        }
        Assert.Equal("Rowan", InGameInfoUI.Current!.m_CharacterState.m_lbName.Text);
        Assert.Equal("800/800", InGameInfoUI.Current.m_CharacterState.m_lbHpInfo.Text);
        Assert.Single(Scenes.Loaded);
        ((int, int, int) Living, int Handlers, long Memory) after = Measure();
        Assert.Equal((before.Living, before.Handlers), (after.Living, after.Handlers));
        // Counts must match exactly, but memory may grow by up to 1 << 20 bytes, which is 1 MiB,
        // and shrink by any amount.
        Assert.InRange(after.Memory - before.Memory, long.MinValue, 1 << 20);
    }

    ((int, int, int) Living, int Handlers, long Memory) Measure()
    {
        // Waits until the last effects, models and notices have ended.
        Pass(30);
        return (CountLiving(), MessageManager.Instance!.HandlerCount, GC.GetTotalMemory(forceFullCollection: true));
    }

    /// <summary>
    /// The class names IDisposable again, so a call through the interface ends here. The plain
    /// Dispose() inside can't mean this explicit method and so doesn't call itself. It ends the
    /// client before the server goes.
    /// </summary>
    void IDisposable.Dispose()
    {
        Dispose();
        m_World.Dispose();
    }

    static void Strike(skill_data skill, timeline_event blow)
    {
        // The skill state is forced, so a blow works whatever the character is doing. The hit is
        // then reported by hand, without waiting for the skill's timeline to reach it.
        Pc.p_UnitState.ChangeState(UnitState.eSTATE.Skill, new UnitState.SkillParam(skill, UnitSkill.E_PROCESS.ShotToFinish, Vector3.UnitZ), bForce: true);
        Pc.p_UnitCollider.OnNormalHit(blow, 0);
    }

    /// <summary>Logs another player in and enters the town.</summary>
    TestClient Visit(string user, string name)
    {
        TestClient client = new(m_World.Realm);
        client.Login(user);
        AddCharacter character = new() { Name = name, Meta_id = SmallWorld.WARRIOR, JobType = JobType_e.Warrior };
        // The id comes from the server's answer and is needed to enter the zone. The caller has to
        // dispose the client that is returned.
        long id = client.Ask<sa_lobby_add_character>(new cq_lobby_add_character { AddCharacterInfo = character }).AddLobbyCharacterInfo.Db_id;
        client.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = id });
        // The entry is completed by this report that loading is done, so it comes last.
        client.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        return client;
    }

    /// <summary>
    /// Gives the first match in the client's list, or null if there is none, so Meet can wait for
    /// someone to come or to go.
    /// </summary>
    static UnitController? Sees(int metaId) => UnitManager.Instance!.Units.FirstOrDefault(unit => unit.p_UnitData.UnitMetaData.Meta_id == metaId);

    static UnitController? Sees(string name) => UnitManager.Instance!.Units.FirstOrDefault(unit => unit.p_UnitData.UnitName == name);

    static WorldPropObject? Tree(int id) => MapHandler.Instance.Props.FirstOrDefault(prop => prop.MapObjectID == id);

    /// <summary>Lets auto-play walk the character across the town.</summary>
    static void SetOut() => Assert.True(Auto.AutoPlayManager.Instance.PlayAuto(new Auto.MoveControllerData(new(20, 0, 20), SmallWorld.TOWN)));

    /// <summary>Kills the character.</summary>
    void Fall()
    {
        GameServer game = m_World.Realm.Game!;
        game.Do(() =>
        {
            Ardo.Realm.World.Avatar own = game.PlayerOf(game.Accounts.FindCharacter("Rowan")!)!.Avatar!;
            // The blow comes from the character itself and is far above its 800 health. It is
            // struck on the server, so the client learns of the death as in play.
            Ardo.Realm.World.HitResolver.Damage(own, own, 1_000_000);
        });
        Meet(() => Pc.p_UnitState.IsDead());
    }

    void GoToField()
    {
        Network.cq_move_warppoint(SmallWorld.TO_FIELD, 0);
        // The old zone's manager is already at LOAD_COMPLETE and would satisfy Arrive at once.
        // Waiting for LOADING in the new zone first rules that out.
        Until(() => World.ZoneMetaID == SmallWorld.FIELD && GameManager.Instance is { p_LoadedState: GameManager.LOAD_STATE.LOADING }, live: true);
        Arrive();
    }

    /// <summary>
    /// Rests gives the server's packets time while there is no character yet. The load state alone
    /// decides when the wait is over.
    /// </summary>
    void Arrive() =>
        Until(() => Rests(UnitManager.Instance?.PC is null) && GameManager.Instance is { p_LoadedState: GameManager.LOAD_STATE.LOAD_COMPLETE }, atMost: 600);

    /// <summary>
    /// The client's clock runs faster than the real one here. While the test waits for the server, each step sleeps for a moment, so that its packets can
    /// arrive.
    /// </summary>
    static bool Rests(bool waits)
    {
        if (waits) Thread.Sleep(1);
        // True in both cases, so that it can stand before && in a condition without changing the
        // outcome.
        return true;
    }

    /// <summary>Lets the server's clock run with the client's. Otherwise the server would send the character back for moving too fast.</summary>
    void Walk(float seconds)
    {
        const float STEP = 0.05f;
        for (float passed = 0; passed < seconds; passed += STEP)
        {
            Pass(STEP);
            Thread.Sleep(2); // time for the packets to the server
            // The server gets the same 0.05 seconds, but after the step's packets had time to
            // arrive, so distance and time agree there.
            m_World.Clock.Pass(STEP);
        }
    }

    /// <summary>Waits for the condition, while the server's clock runs on, too.</summary>
    void Meet(Func<bool> condition) => Until(
        () =>
        {
            // Runs at each check, so a condition is evaluated many times and should do no more
            // than read.
            m_World.Clock.Pass(0.05);
            return condition();
        },
        live: true);
}
