using Ardo.Content;
using Ardo.Data;
using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Realm.Pvp;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_matching;
using money_meta;

namespace Ardo;

/// <summary>Colosseum matches, from the menu over the match and its result back to the town.</summary>
public sealed class ColosseumFlowTests : FighterPlayer
{
    const int FALLS = 20, PATIENCE = 1000, DUEL = 21606101, WENT_ON = 20038, LOST_LINE = 21140;
    const double EDGE = 11.5;

    TestClient? m_other;
    int m_frames, m_minute = 2;

    [Fact]
    public void One_match_is_won_and_one_is_lost()
    {
        Begin();
        Enter(GuildWarType_e.Bot_Dualmatch);
        Look("duel");
        Realm.Game!.Do(() => HitResolver.Damage(Other, Own, 1_000_000));
        Await("the winner", () => Ui.IsOpenUI(eUI_TYPE.ColosseumWinnerDual));
        Look("winner");
        GoHome();

        // After a defeat the revival window must not open.
        Enter(GuildWarType_e.Bot_Dualmatch);
        Realm.Game.Do(() => HitResolver.Damage(Own, Other, 1_000_000));
        Await("the other one has won", () => Ui.IsOpenUI(eUI_TYPE.ColosseumWinnerDual));
        Assert.False(Ui.IsOpenUI(eUI_TYPE.MsgBoxRevival) || Ui.IsOpenUI(eUI_TYPE.ColosseumDie));
        GoHome("lost");
    }

    [Fact]
    public void Teams_meet()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() =>
        {
            ColosseumRecord duels = Realm.Game.Get<Colosseum>().RecordOf(fighter, GuildWarType_e.Dualmatch);
            (duels.Matches, duels.Points) = (1, 1500);
        });
        Enter(GuildWarType_e.TeamDeathmatch);
        Assert.Equal(8, Count(avatar => true));
        Look("teams");
        // Beside the stands the camera still has to look at the opponents, not at the ground.
        Realm.Game.Do(() => Own.Warp(Own.Position with { X = Math.Sign(Own.Position.X) * EDGE }));
        int frames = 0;
        Await("the edge", () => Math.Abs(UnitManager.Instance!.PC!.p_Transform.Position.X) > EDGE - 1 && frames++ > 60);
        Assert.InRange(CameraHandler.Instance!.MainCamera!.Node.Forward.Y, -0.6f, 0.2f);
        Look("stands");

        // The player dies, sees who the killer was, and revives automatically.
        Realm.Game.Do(() => HitResolver.Damage(Own, Other, 1_000_000));
        Await("who it was", () => Shown<ColosseumUI_Die>(eUI_TYPE.ColosseumDie)?.m_reuseGrid.Data.Count > 0);
        Look("fallen");
        Await("she goes on", () => !Ui.IsOpenUI(eUI_TYPE.ColosseumDie) && UnitManager.Instance!.PC!.p_UnitState.IsDead() == false);
        Assert.False(Ui.IsOpenUI(eUI_TYPE.MsgBox));

        for (int i = 0; i < FALLS; i++)
        {
            Realm.Game!.Do(() =>
            {
                HitResolver.Damage(Other, Own, 1_000_000);
                if (i < FALLS - 1) Revival.ReviveAt(Ring.Avatars.First(avatar => avatar.IsDead), Own.Position);
            });
        }
        Await("the winners", () => Ui.IsOpenUI(eUI_TYPE.ColosseumWinnerTeam));
        Look("winners");
        Await("the result", () => Ui.IsOpenUI(eUI_TYPE.ColosseumResult));
        // The points are those of team matches, although she has more in duels.
        ColosseumResultUI result = Shown<ColosseumResultUI>(eUI_TYPE.ColosseumResult)!;
        Assert.Equal(result.m_lbWinPoint.Text, $"+{result.m_lbTotalRankPoint.m_lbCompare.Text.Trim('(', ')', ' ')}");
        GoHome("teams");
    }

    /// <summary>A free-for-all match of eight players, with a reconnect in between. The player with the most kills wins.</summary>
    [Fact]
    public void Eight_fight_for_themselves()
    {
        m_minute = 32;
        Character fighter = Begin();
        Enter(GuildWarType_e.ColosseumFreeForAll);
        Assert.Equal(7, Count(avatar => avatar.IsEnemy(Own)));
        Fell(4);
        Look("eight");
        BreakTheLine();
        // The score continues after the reconnect, and each kill is logged once.
        Fell(2);
        Await("her score", () => Shown<ColosseumBoardFreeForAllUI>(eUI_TYPE.ColosseumBoardFreeForAll) is { } board
            && board.m_PlayerScore.m_lbKill.Text == "6" && board.m_Killog.m_grid.Rows.Count(row => row.Node.Active) == 2);
        Fell(1);
        Realm.Game!.Do(() => Realm.Game.Get<Ardo.Realm.Runs.RunRegistry>().All.Single().End());
        Await("the best", () => Ui.IsOpenUI(eUI_TYPE.ColosseumWinnerFreeForAll) && !Ui.IsOpenUI(eUI_TYPE.FadeScreen));
        Look("best of eight");
        GoHome("eight");
        Assert.Equal(80 + Wire.ColosseumRewards.Best, Wallet.AmountOf(fighter, money_type_e.colosseum_point));
    }

    /// <summary>
    /// Closing the client during a match counts as a defeat, even if the local server ends together with the client. The player is told at the next login.
    /// </summary>
    [Fact]
    public void Closing_the_game_is_no_way_out_of_a_defeat()
    {
        Character fighter = Begin();
        Enter(GuildWarType_e.Dualmatch);
        Realm.Game!.Do(() => HitResolver.Damage(Own, Other, Own.Hp - 1));
        CloseAndStart(isLast: true);
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Selection.Node.ActiveInTree);
        Press("the start", () => Selection.m_BtnStart);
        Await("she reads it", () => Says(LocalizeText.Translation(WENT_ON)));
        Look("went on");
        Await("the town", () => IsIn(AreaType_e.Town));
        ColosseumRecord record = Realm.Game!.Read(() =>
            Realm.Game.Get<Colosseum>().RecordOf(Realm.Game.Accounts.FindCharacter(fighter.Id)!, GuildWarType_e.Dualmatch));
        Assert.Equal((0, 1), (record.Wins, record.Matches));
    }

    void Fell(int count)
    {
        for (int i = 0; i < count; i++) Realm.Game!.Do(() => HitResolver.Damage(Other, Own, 1_000_000));
    }

    /// <summary>A duel against another player, with reconnects before and during the fight and at the result.</summary>
    [Fact]
    public void A_broken_line_changes_nothing()
    {
        Begin();
        using TestClient bert = m_other = new(Realm);
        bert.Login("bert");
        long id = bert.MakeWarrior("Bert", 101);
        Realm.Game!.Do(() => Grow(Realm.Game.Accounts.FindCharacter(id)!));
        Come(bert, id);
        Meet(bert);
        Await("the count", () => PvpManager.Instance?.Processor?.ProcessStep == Event_Zone_Step_e.CountDown, PATIENCE);
        BreakTheLine();
        Await("the fight", () => PvpManager.Instance?.Processor?.ProcessStep == Event_Zone_Step_e.Started, PATIENCE);
        BreakTheLine();
        Look("back in the fight");
        m_other = null;
        bert.Dispose();
        Await("she reads that Bert is gone", () => Says(LocalizeText.Translation(LOST_LINE, "Bert")));
        using TestClient back = m_other = bert.Return(Realm);
        Come(back, 0);
        Realm.Game
            .Do(() => HitResolver.Damage(Ring.Avatars.First(avatar => avatar.Name == "Bert"), Ring.Avatars.First(avatar => avatar.Name == "Fighter"),
            1_000_000));
        Await("she has won", () => Shown<ColosseumWinnerLabelUI>(eUI_TYPE.ColosseumWinnerLabel)?.m_objWin.ActiveInTree == true);
        BreakTheLine();
        Await("the result", () => Ui.IsOpenUI(eUI_TYPE.ColosseumResult));
        Assert.False(Ui.IsOpenUI(eUI_TYPE.InGameInfo));
        BreakTheLine();
        Assert.False(Ui.IsOpenUI(eUI_TYPE.InGameInfo));
        GoHome("after a break");

        // If neither player does damage before the time is over, the match is a draw.
        back.Tell(new cq_zone_leave());
        Come(back, 0);
        Meet(back);
        Await("the fight", () => PvpManager.Instance?.Processor?.ProcessStep == Event_Zone_Step_e.Started, PATIENCE);
        BreakTheLine();
        Await("Bert again", () => UnitManager.Instance?.GetAllUnitList().Any(unit => unit.p_UnitData.UnitName == "Bert") == true);
        Realm.Game.Do(() => Realm.Game.Get<Ardo.Realm.Runs.RunRegistry>().All.Single().End());
        Await("nobody has won", () => Shown<ColosseumWinnerLabelUI>(eUI_TYPE.ColosseumWinnerLabel)?.m_objLose.ActiveInTree == true);
        Await("both", () => Shown<ColosseumWinnerDualUI>(eUI_TYPE.ColosseumWinnerDual)?.m_listNames.All(name => name.Node.ActiveInTree) == true);
        Look("draw");
        GoHome("draw");
    }

    protected override void RunFrame(float seconds)
    {
        base.RunFrame(seconds);
        // The server disconnects a client that doesn't answer its time requests.
        if (++m_frames % 100 == 0) m_other?.Send(new ca_server_time_sync());
    }

    /// <summary>Both players register for the duel and are matched.</summary>
    void Meet(TestClient other)
    {
        PressMenu("the Round", DisplayUIType_e.Colosseum);
        Press("a duel", () => SlotOf(GuildWarType_e.Dualmatch)?.m_btnStart);
        Await("she waits", () => Ui.IsOpenUI(eUI_TYPE.DungeonMatching));
        other.Ask<sa_matching_register>(new cq_matching_register { Zone_meta_id = DUEL, Usercount = 1 });
        other.Tell(new cq_matching_membervote { Vote = MatchingTeamMemberVote_e.Yes });
        Await("both are ready", () =>
            Realm.Game!.Read(() => Realm.Game.Get<Ardo.Realm.Runs.RunRegistry>().Of(Realm.Game.Accounts.FindCharacter("Bert")!) is not null));
        Come(other, 0);
        Await("the ring", () => IsIn(AreaType_e.Colosseum), PATIENCE);
    }

    static void Come(TestClient client, long character)
    {
        client.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = character });
        client.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
    }

    static ColosseumUI_Slot? SlotOf(GuildWarType_e kind) =>
        Shown<ColosseumUI>(eUI_TYPE.Colosseum)?.m_Slots.Rows.Cast<ColosseumUI_Slot>().FirstOrDefault(slot => slot.Data.Guild_war_type == kind);

    /// <summary>The server's schedule opens team matches in the first half of each hour and free-for-all matches in the second.</summary>
    protected override RealmSettings Set(RealmSettings settings)
    {
        RealmClock.Is(new(2026, 12, 28, 13, m_minute, 0, DateTimeKind.Utc));
        return settings;
    }

    Zone Ring => Realm.Game!.Get<Ardo.Realm.Runs.RunRegistry>().All.Single().Zone;

    Avatar Own => Ring.Avatars.First(avatar => !avatar.Player.IsBot);

    Avatar Other => Ring.Avatars.First(avatar => avatar.IsEnemy(Own) && !avatar.IsDead);

    int Count(Func<Avatar, bool> which) => Realm.Game!.Read(() => Ring.Avatars.Count(which));

    void Enter(GuildWarType_e kind)
    {
        PressMenu("the Round", DisplayUIType_e.Colosseum);
        Press("a match", () => SlotOf(kind)?.m_btnStart);
        if (kind == GuildWarType_e.Bot_Dualmatch) Press("its price", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButtonMoney!.btnInfo1.btnObject);
        // Entering the match has to end the sleep mode, or the player would miss the fight.
        Ui.Open<IWindow, UIEmptyParam>(eUI_TYPE.SleepMode, default);
        // The search for players follows the server's clock, which is slower than the client's here, so this takes many frames.
        Await("the ring", () => IsIn(AreaType_e.Colosseum), PATIENCE);
        Assert.False(Ui.IsOpenUI(eUI_TYPE.SleepMode));
        Await("the fight", () => PvpManager.Instance?.Processor?.ProcessStep == Event_Zone_Step_e.Started, PATIENCE);
    }

    void GoHome(string name = "won")
    {
        Await("the result", () => Ui.IsOpenUI(eUI_TYPE.ColosseumResult));
        Look($"result {name}");
        Press("the way out", () => Shown<ColosseumResultUI>(eUI_TYPE.ColosseumResult)?.m_btnConfirm);
        Await("the town", () => IsIn(AreaType_e.Town));
    }

    static bool IsIn(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE;
}
