using Ardo.Account;
using Ardo.Combat;
using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.People;
using Ardo.Progression;
using Ardo.Realm.Accounts;
using Ardo.Realm.Dungeons;
using Ardo.Realm.MiniGames;
using Ardo.Realm.Pvp;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using Ardo.Social;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_matching;
using zone_meta;

namespace Ardo;

/// <summary>
/// A dungeon, match or mini-game can always be left, however it ends and whatever happens to the connection, and afterwards everything works as before.
/// </summary>
public sealed class RunExitTests : FighterPlayer
{
    const int STONE = 30000009;
    const int ABYSS = 21303001, MINT = 21303002, NEST = 21303004, NEST_TOGETHER = 21303104, LAIR = 21303006, DARKNEST = 21303007, PRACTICE = 21606301;
    const int RACE = 21808001, DANCE = 21808002, DUCKS = 21808003, CAKES = 21808004, HIDING = 21808005;

    /// <summary>The items that a player pays to enter dungeons.</summary>
    static readonly int[] s_keys = [30000050, 30000651];

    static NetworkManager Network => NetworkManager.Instance!;

    static MsgBoxUI_Revival? Question => Shown<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival);

    static SystemOptionUI? Options => Shown<SystemOptionUI>(eUI_TYPE.OptionMain);

    /// <summary>The player's choice in the revival window is lost with the connection. After the reconnect the window has to open again.</summary>
    [Fact]
    public void Who_has_fallen_over_a_dead_line_is_asked_again()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() => Realm.Game.Inventory.Give(fighter, STONE, 2));
        using StallingProxy line = Relay();
        Enter(fighter, ABYSS);
        Await("the fight", () => DungeonManager.Instance.DungeonState == Event_Zone_Step_e.Started);
        Fall();
        OverADeadLine(line, () => Press("stand up", () => Question?.m_btnResurrection));
        Press("stand up once more", () => Question?.m_btnResurrection);
        Await("she stands", () => !UnitManager.Instance!.PC!.p_UnitState.IsDead());

        Fall();
        OverADeadLine(line, GiveUp);
        GiveUp();
        Await("the town", () => IsIn(AreaType_e.Town));

        void Fall()
        {
            Realm.Game.Do(() => HitResolver.Damage(AvatarOf(fighter), AvatarOf(fighter), 1_000_000));
            Await("what she will do", () => UnitManager.Instance!.PC!.p_UnitState.IsDead() && Question is not null);
        }

        void GiveUp()
        {
            Press("leave", () => Question?.m_btnCancel);
            AnswerYes();
        }
    }

    /// <summary>
    /// The player leaves a mini-game or a result while the connection is dead. The window has to stay open, so that the player can leave again after the
    /// reconnect.
    /// </summary>
    [Fact]
    public void Who_leaves_over_a_dead_line_can_leave_on_the_next()
    {
        Character fighter = Begin();
        using StallingProxy line = Relay();
        Enter(fighter, CAKES);
        Await("the start", () => MiniGameManager.Instance.pState == Event_Zone_Step_e.Started && InputManager.Instance is { bInputBlock: false });
        OverADeadLine(line, LeaveGame);
        Assert.True(DeliveryKingGameBoardUI.Current is { Node.ActiveInTree: true } && MiniGameInfoUI.Current is not null);
        LeaveGame();
        Await("the town", () => IsIn(AreaType_e.Town));

        foreach ((int zone, eUI_TYPE result) in new[]
        {
            (CAKES, eUI_TYPE.DeliveryKingGameResult), (DUCKS, eUI_TYPE.CrazyDuckGameResult), (PRACTICE, eUI_TYPE.ColosseumResult),
            (ABYSS, eUI_TYPE.DungeonResult),
        })
        {
            Enter(fighter, zone);
            End(result);
            OverADeadLine(line, () => Press("Escape"));
            Assert.True(Ui.IsOpenUI(result), $"{result} is gone");
            Leave(result);
        }

        void LeaveGame()
        {
            Press("Escape");
            Press("yes", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.Node.GetAll<Button>(below: true)
                .Find(button => button.Node.ActiveInTree && button.SpriteName.StartsWith("yes", StringComparison.Ordinal)));
        }
    }

    [Fact]
    public void Whoever_goes_back_answers_first_then_leaves_the_run_and_the_game_last()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() => Realm.Game.Inventory.Give(fighter, s_keys[0], 1));
        foreach ((int zone, eUI_TYPE question) in new[]
        {
            (DUCKS, eUI_TYPE.MsgBox), (ABYSS, eUI_TYPE.MsgBox), (NEST, eUI_TYPE.MsgBox), (PRACTICE, eUI_TYPE.ExitColosseum), (0, eUI_TYPE.MsgBox_Patch),
        })
        {
            if (zone != 0) Enter(fighter, zone);
            Await($"the start of {zone}",
                () => (zone == 0 || StepOf(fighter) == Event_Zone_Step_e.Started) && IsPlaying() && !IsGuided() && Ui.canPossibleBackButton());
            Pass(1);
            bool refused = false;
            RequestBoxUI.OpenRequestWindow(new RequestBoxUI.GuildInvite(30, null, () => refused = true, "Latelamps", 1, "Bert"));
            base.Leave(eUI_TYPE.RequestMsgBox);
            Await($"a guild hears no in {zone}", () => refused && !Ui.IsOpenUI(eUI_TYPE.RequestMsgBox));
            Press($"a face in {zone}", () => Ui.Node.GetBelow<ChatMainHudUI>()?.m_tgEmoji);
            ChatMainHudUI chat = Ui.Node.GetBelow<ChatMainHudUI>()!;
            Await($"all faces in {zone}", () => chat.m_objEmoji.ActiveInTree);
            Press("Escape");
            Await("none", () => !chat.m_objEmoji.ActiveInTree);
            Assert.False(Ui.IsOpenUI(question), $"nobody wanted to leave {zone}");
            Press("Escape");
            Await($"whether she leaves {zone}", () => Ui.IsOpenUI(question));
            Press("Escape");
            Await($"she stays in {zone}", () => !Ui.IsOpenUI(question));
            Press("Escape");
            Await($"whether she leaves {zone}, again", () => Ui.IsOpenUI(question));
            Pass(1);
            Press("Enter");
            // A single key must not close the client.
            if (zone != 0) Await("the town", () => IsIn(AreaType_e.Town));
            else Assert.True(Ui.IsOpenUI(question));
        }
    }

    /// <summary>The search for players goes on after a short loss of the connection, and ends with Escape.</summary>
    [Fact]
    public void A_search_goes_on_over_a_short_break()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() => Realm.Game.Inventory.Give(fighter, s_keys[0], 1));
        PressMenu("the dungeons", DisplayUIType_e.Dungeon);
        Press("the nests", () => Shown<DungeonUI>(eUI_TYPE.DungeonUI)?.m_uiSelect.m_listItems.Rows.Cast<DungeonUI_SelectItem>()
            .FirstOrDefault(door => door.Data.Group.Type == dungeon_meta.DungeonType_e.Nest)?.m_btnSelect);
        Press("together", () => Shown<DungeonUI>(eUI_TYPE.DungeonUI)?.m_uiList.m_dungeonInfo.m_btnNestMatching);
        Await("people are looked for", () => Ui.IsOpenUI(eUI_TYPE.DungeonMatching));
        BreakTheLine();
        Await("they still are", () => Ui.IsOpenUI(eUI_TYPE.DungeonMatching) && IsPlaying());
        base.Leave(eUI_TYPE.DungeonMatching);
        Await("nobody is looked for any more", () => !Ui.IsOpenUI(eUI_TYPE.DungeonMatching) && DataManager.Instance.Access<Party>().Search is null);
        Assert.False(Ui.IsOpenUI(eUI_TYPE.MsgBox_Patch));
    }

    /// <summary>
    /// With automatic repetition the client returns to the town and searches for players again at once. A player who cancels the search stays in the town.
    /// </summary>
    [Fact]
    public void The_same_nest_begins_again_by_itself()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() =>
        {
            foreach (int key in s_keys) Realm.Game.Inventory.Give(fighter, key, 5);
        });
        Enter(fighter, NEST);
        End(eUI_TYPE.DungeonResult);
        DungeonManager.Instance.bNestAutoPlay = true;
        base.Leave(eUI_TYPE.DungeonResult);
        Await("people are looked for", () => Ui.IsOpenUI(eUI_TYPE.DungeonMatching));
        Assert.Equal(NEST_TOGETHER, DataManager.Instance.Access<Party>().Search?.ZoneMetaId);
        Assert.False(Ui.IsOpenUI(eUI_TYPE.DungeonUI));
        base.Leave(eUI_TYPE.DungeonMatching);
        Await("nobody is looked for any more", () => !Ui.IsOpenUI(eUI_TYPE.DungeonMatching) && DataManager.Instance.Access<Party>().Search is null);
        Assert.False(DungeonManager.Instance.bNestAutoPlay);
    }

    /// <summary>The player leaves each type of dungeon and mini-game for the lobby, chooses another character there, and enters the next one.</summary>
    [Fact]
    public void Every_run_leads_back_to_the_lobby_and_into_the_next()
    {
        string[] names = ["Fighter", "Odo"];
        Character who = Begin();
        ToTheLobby("");
        Press("a free place", () => Slots.Find(slot => slot.m_btnCreate.Node.ActiveInTree)?.m_btnCreate);
        Create(0, 1, names[1]);
        Await("both", () => Selection.Node.ActiveInTree && Array.TrueForAll(names, Says));
        Realm.Game!.Do(() => Grow(Realm.Game.Accounts.FindCharacter(names[1])!));
        int turn = 0;
        foreach ((int zone, eUI_TYPE result) in ((int, eUI_TYPE)[])
        [
            (ABYSS, eUI_TYPE.DungeonResult), (MINT, eUI_TYPE.DungeonResult), (LAIR, eUI_TYPE.DarklairResult), (NEST, eUI_TYPE.DungeonResult),
            (DARKNEST, eUI_TYPE.DungeonResult), (PRACTICE, eUI_TYPE.ColosseumResult), (RACE, eUI_TYPE.RacingGameResult),
            (DANCE, eUI_TYPE.FunkyFunkyGameResult), (DUCKS, eUI_TYPE.CrazyDuckGameResult), (CAKES, eUI_TYPE.DeliveryKingGameResult),
            (HIDING, eUI_TYPE.HideAndSeekGameResult),
        ])
        {
            string name = names[++turn % 2];
            Press("the other one", () => Slots.Find(slot => slot.m_lbName.Text == name)?.m_btnSelect);
            Press("play", () => Selection.m_BtnStart);
            Await("the town", () => IsIn(AreaType_e.Town) && IsPlaying());
            Settle();
            Realm.Game.Do(() =>
            {
                who = Realm.Game.Accounts.FindCharacter(name)!;
                foreach (int key in s_keys) Realm.Game.Inventory.Give(who, key, 5);
            });
            Enter(who, zone);
            End(result);
            // In mini-games the result's exit button has the focus, so Enter leaves.
            Leave(result, Array.IndexOf([RACE, DANCE, DUCKS, CAKES, HIDING], zone) < 0 ? "Escape" : "Enter");
            Settle();
            ToTheLobby($"after {zone}");
        }
    }

    /// <summary>
    /// The lobby can't be opened during a dungeon, since going there would end the dungeon for the player. The dungeon's own exit asks for a confirmation.
    /// </summary>
    [Fact]
    public void Lobby_is_blocked_inside_a_run()
    {
        Enter(Begin(), ABYSS);
        Await("the start", () => IsPlaying() && !IsGuided() && Ui.canPossibleBackButton());
        Ui.Open<CharacterInfoUI_My, UIEmptyParam>(eUI_TYPE.ShowMyInforMation, default);
        Press("to the characters", () => Shown<CharacterInfoUI_My>(eUI_TYPE.ShowMyInforMation)?.m_btnToLobby);
        AwaitText("Leave this place first.");
        Assert.False(Ui.IsOpenUI(eUI_TYPE.MsgBox));
        Ui.Close(eUI_TYPE.ShowMyInforMation);
        Ui.Open<SystemOptionUI, SystemOptionUI.SystemOptionUIParam>(eUI_TYPE.OptionMain, new(SystemOptionUI.eSYSTEM_OPTION.eAccount));
        Assert.False(Options!.m_listOption.OfType<OptionAccount>().Single().Node.Active);
    }

    /// <summary>Closes dialogues and shop offers until none has been open for a second.</summary>
    void Settle()
    {
        for (int quiet = 0; quiet < 40; quiet++)
        {
            Step();
            bool offers = Ui.IsOpenUI(eUI_TYPE.StorePackagePopup);
            if (!offers && !Ui.IsOpenUI(eUI_TYPE.Dialog)) continue;
            if (offers) Press("Escape");
            else HearOut();
            quiet = 0;
        }
    }

    /// <summary>Goes to the lobby with the button in the options, and checks that no other camera draws over the lobby.</summary>
    void ToTheLobby(string when)
    {
        if (Options is null) PressMenu("the options", DisplayUIType_e.Option);
        OptionAccount page = Options!.m_listOption.OfType<OptionAccount>().Single();
        if (!page.Node.Active) Press("its tab", () => Options.m_tgMain.GetToggle(Options.m_listOption.IndexOf(page)));
        Press("another character", () => page.m_btnToLobby);
        Await($"the characters {when}", () => SceneNow == eSCENE_TYPE.Lobby && Ui.IsOpenUI(eUI_TYPE.Lobby) && Selection.Node.ActiveInTree);
        Assert.All(EveryLive<Camera>().Where(camera => camera.Enabled && camera.Node.ActiveInTree && camera != Ui.p_UICamera && camera.Target is null),
            other => Assert.True(other.Depth < Ui.p_UICamera!.Depth, $"{other.Node.Name} covers the lobby {when}"));
    }

    Avatar AvatarOf(Character who) => Realm.Game!.PlayerOf(who)!.Avatar!;

    /// <summary>Does something while the connection is dead, and waits until the client has reconnected.</summary>
    void OverADeadLine(StallingProxy line, Action deed)
    {
        line.FallSilent();
        deed();
        // Otherwise the client would notice the dead connection only after a while.
        Network.ForceReConnect();
        Await("the game notices", () => Network.p_ReConnect != 0);
        Await("the line is back", () => Network is { IsConnected: true, p_ReConnect: 0 } && !Ui.IsOpenUI(eUI_TYPE.MsgBoxNetworkError));
    }

    void Enter(Character who, int zone)
    {
        Realm.Game!.Do(() =>
        {
            zone_data row = Realm.Game.Data.Find<zone_data>(zone)!;
            Run run = zone switch
            {
                PRACTICE => Realm.Game.Get<Colosseum>().Open(row, [who]),
                RACE => new Race(Realm.Game, row, [who], []),
                DANCE => new FunkyFunky(Realm.Game, row, [who], []),
                DUCKS => new CrazyDuck(Realm.Game, row, [who], []),
                CAKES => new DeliveryKing(Realm.Game, row, [who], []),
                HIDING => new HideAndSeek(Realm.Game, row, [who], []),
                _ => Realm.Game.Get<Dungeons>().Open(zone, [who]),
            };
            Realm.Game.PlayerOf(who)!.Send(new sn_matching_gamestart { Zone_meta_id = zone, Zonechannel_id = run.Zone.Channel });
        });
        Await($"the ground of {zone}", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == zone
            && UnitManager.Instance?.PC is { p_UnitParts: not null }
            && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE);
    }

    /// <summary>Ends the dungeon, match or mini-game on the server and waits for its result.</summary>
    void End(eUI_TYPE result)
    {
        Await("it runs", () => Step() >= Event_Zone_Step_e.Started);
        Realm.Game!.Do(() =>
        {
            foreach (Run run in Realm.Game.Get<Ardo.Realm.Runs.RunRegistry>().All.ToArray())
                if (run is DungeonRun dungeon) dungeon.Win();
                else run.End();
        });
        Await($"{result}", () => Ui.IsOpenUI(result) && !Ui.IsOpenUI(eUI_TYPE.FadeScreen) && Ui.canPossibleBackButton(), atMost: 200);

        Event_Zone_Step_e Step() => Realm.Game!.Read(() => Realm.Game.Get<Ardo.Realm.Runs.RunRegistry>().All.Select(run => run.Step).FirstOrDefault());
    }

    /// <summary>Returns the stage of the dungeon, match or mini-game that the character is in; 0 if there is none.</summary>
    Event_Zone_Step_e StepOf(Character who) => Realm.Game!.Read(() => Realm.Game.Get<Ardo.Realm.Runs.RunRegistry>().Of(who)?.Step ?? 0);

    new void Leave(eUI_TYPE result, string key = "Escape")
    {
        // Escape doesn't close this window.
        if (result == eUI_TYPE.DarklairResult) Press("the way out", () => Shown<DungeonDarklairResultUI>(result)?.m_btnExit);
        else base.Leave(result, key);
        Await($"the town after {result}", () => IsIn(AreaType_e.Town));
    }

    static bool IsIn(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE;
}
