/*
 * Drives matchmaking and the match rules through their singletons, and reads the outcome from the
 * data models, the match processor and the windows. Refusals come in as error packets through
 * Receiver, while match events go through MessageSender. A test that needs a Processor calls
 * SetPvpType first. Fades run on game time, which a test moves on with Pass.
 */
using ardo_define;
using ardo_define_guild;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg;
using result_code;
using zone_meta;

namespace Ardo.Content;

/// <summary>Matchmaking requests that the server refuses, and the messages about kills in a match.</summary>
public sealed class MatchTests : GameHost
{
    const int RING = 7;

    public MatchTests()
        : base(patched: true)
    {
        Node game = new("game");
        game.Add<World.GameManager>();
        game.Add<MatchingManager>();
        game.Add<PvpManager>();
    }

    [Theory]
    [InlineData(ResultCode_e.MATCHING_CANCEL)]
    [InlineData(ResultCode_e.DUNGEON_USE_COUNT_OVER)]
    public void Who_is_refused_looks_for_nobody_any_more(ResultCode_e code)
    {
        Party party = DataManager.Instance.Access<Party>();
        party.Search = new(5) { Step = RunRequest.eStep.Runs };
        // RunEntryTests shows that a search at step Runs outlives a refusal with NOT_DUNGEON.
        // These two codes must end it even at that step, and the zone falls back to 0.
        new Receiver().excutePacketError(new ArdoPacket((ushort)Id_e.sa_dungeon_select, [], (ushort)code));
        Assert.Equal((false, 0), (MatchingManager.Instance!.IsMatching, party.ZoneMetaId));
    }

    [Fact]
    public void Who_has_left_hears_nothing_of_the_end_and_can_begin_anew()
    {
        PvpManager matches = PvpManager.Instance!;
        matches.SetPvpType(GuildWarType_e.TeamDeathmatch);
        PvpProcessor left = matches.Processor!;
        // After the exit, late calls to this processor must neither mark the match as over nor
        // open a window.
        left.ExitPvpMode();
        left.FinishBattle();
        left.FinishWinner();
        Assert.False(left.IsOver || UIManager.Instance!.IsOpenUI(eUI_TYPE.ColosseumWinnerLabel) || UIManager.Instance.IsOpenUI(eUI_TYPE.ColosseumResult));
        // The type is the same as before, yet a new processor has to come, since the old one has
        // been left.
        matches.SetPvpType(GuildWarType_e.TeamDeathmatch);
        Assert.NotSame(left, matches.Processor);
    }

    /// <summary>The countdown may begin while the last frames of loading pass. No scene change fades the screen in after them.</summary>
    [Fact]
    public void The_countdown_leaves_the_screen_clear()
    {
        UIManager.Instance!.DontDestoryRegister(eUI_TYPE.FadeScreen, bOpen: false);
        MetaTable.Instance.With(new zone_data { Meta_id = RING, Type = AreaType_e.Colosseum });
        DataManager.Instance.Access<Data.World>().SetZoneMetaData(RING);
        SceneManager scenes = new Node("scenes").Add<SceneManager>();
        // The manager is disabled and its fade routine started by hand, so that the countdown
        // arrives while this fade is under way.
        scenes.Enabled = false;
        scenes.StartRoutine(scenes.FadeInOutForInGame());
        PvpManager.Instance!.SetPvpType(GuildWarType_e.Dualmatch);
        PvpManager.Instance.Processor!.UpdateBattle(Event_Zone_Step_e.CountDown, 0);
        Pass(2);
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.FadeScreen));
    }

    [Theory]
    [InlineData(eUI_TYPE.ColosseumBoardTeam)]
    [InlineData(eUI_TYPE.ColosseumBoardDual)]
    [InlineData(eUI_TYPE.ColosseumBoardFreeForAll)]
    public void The_match_is_dark_only_before_its_winners(eUI_TYPE window)
    {
        UIManager windows = UIManager.Instance!;
        Open();
        Sprite dark = windows.Get<ColosseumBoardUI>(window)!.m_Fade.Node.Get<Sprite>()!;
        Assert.Equal(0, dark.Alpha);
        // The first countdown makes the board fully dark, and 0.3 seconds later it is clear. A
        // second countdown message must not darken it again.
        MessageSender.Instance.ColosseumUpdateStep(Event_Zone_Step_e.CountDown);
        Assert.Equal(1, dark.Alpha);
        Pass(0.1f);
        Assert.InRange(dark.Alpha, 0.1f, 0.9f);
        Pass(0.2f);
        Assert.Equal(0, dark.Alpha);
        MessageSender.Instance.ColosseumUpdateStep(Event_Zone_Step_e.CountDown);
        Assert.Equal(0, dark.Alpha);

        // With the winner label open, the board is still clear after 1.9 seconds and about half
        // dark after 2.5. Closing the label has to undo this within half a second.
        windows.Open<ColosseumWinnerLabelUI, ColosseumWinnerLabelUI.Param>(eUI_TYPE.ColosseumWinnerLabel, new("", ColosseumResultUI.ResultType.Win));
        Pass(1.9f);
        Assert.Equal(0, dark.Alpha);
        Pass(0.6f);
        Assert.InRange(dark.Alpha, 0.3f, 0.7f);
        windows.Close(eUI_TYPE.ColosseumWinnerLabel);
        Pass(0.5f);
        Assert.Equal(0, dark.Alpha);

        // FadeIn with a time of 0 makes the board fully dark at once. Opening the window again
        // must clear what the last use left behind.
        MessageSender.Instance.ColosseumFade(ColosseumBoardFade.eState.FadeIn, 0);
        Assert.Equal(1, dark.Alpha);
        Open();
        Assert.Equal(0, dark.Alpha);

        void Open() => windows.Open<IWindow, ColosseumBoardUI.ColosseumBoardParam>(window, new(GuildWarType_e.TeamDeathmatch));
    }

    [Fact]
    public void The_worst_stand_first_however_hard_they_have_struck()
    {
        PvpManager.Instance!.SetPvpType(GuildWarType_e.TeamDeathmatch);
        // The last argument is the killer, here unit 3. The damages add up to more than an int can
        // hold, so the total has to stop at int.MaxValue instead of wrapping to a negative number.
        // The order goes by damage, highest first.
        MessageSender.Instance.ColosseumAttackerCollect(
            [
                new() { Unit_instant_id = 1, Damage = 100 },
                new() { Unit_instant_id = 2, Damage = int.MaxValue },
                new() { Unit_instant_id = 3, Damage = 200 },
            ],
            3);
        IReadOnlyList<ColosseumAttackerInfo> attackers = PvpManager.Instance.Processor!.getAttackerInfos!;
        Assert.Equal([(int.MaxValue, false), (200, true), (100, false)], attackers.Select(one => (one.damage, one.isKiller)));
        Assert.All(attackers, one => Assert.Equal(int.MaxValue, one.totalDamage));
    }
}
