/*
 * Plays arena matches from the menu to the result window and back to the town, with the client and
 * the realm in one test. Enter opens a match through the client's windows and waits until the
 * fight has started; the blows are then struck directly in the realm, and GoHome confirms the
 * result. Ring, Own and Other look up the current match anew at every use, so they need a running
 * match and belong inside a call to the realm's Do.
 */
using Ardo.Content;
using Ardo.Data;
using Ardo.Realm;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_define_guild;

namespace Ardo;

/// <summary>Into the Round and out again: from the menu to a match, its winner, its result and home.</summary>
public sealed class RoundRoadTests : FighterPlayer
{
    /// <summary>
    /// Teams_meet expects a winner after FALLS kills. PATIENCE replaces the usual limit of Await
    /// where the realm's clock decides.
    /// </summary>
    const int FALLS = 20, PATIENCE = 1000;

    /// <summary>Teams meet in the first half of an hour.</summary>
    readonly Hours m_clock = new();

    [Fact]
    public void One_match_is_won_and_one_is_lost()
    {
        Begin();
        Enter(GuildWarType_e.Bot_Dualmatch);
        Look("duel");
        // The second argument is the one who falls, the third the one who strikes. Further down
        // they are swapped, so that the player loses.
        Realm.Game!.Do(() => Blows.Harm(Ring, Other, Own, 1_000_000));
        Await("the winner", () => Ui.IsOpenUI(eUI_TYPE.ColosseumWinnerDual));
        Look("winner");
        GoHome();

        // Whoever has lost isn't asked to get up.
        Enter(GuildWarType_e.Bot_Dualmatch);
        Realm.Game.Do(() => Blows.Harm(Ring, Own, Other, 1_000_000));
        Await("the other one has won", () => Ui.IsOpenUI(eUI_TYPE.ColosseumWinnerDual));
        Assert.False(Ui.IsOpenUI(eUI_TYPE.MsgBoxRevival) || Ui.IsOpenUI(eUI_TYPE.ColosseumDie));
        GoHome("lost");
    }

    [Fact]
    public void Teams_meet()
    {
        Begin();
        Enter(GuildWarType_e.TeamDeathmatch);
        Assert.Equal(8, Count(avatar => true));
        Look("teams");
        for (int i = 0; i < FALLS; i++)
        {
            Realm.Game!.Do(() =>
            {
                Blows.Harm(Ring, Other, Own, 1_000_000);
                // The fallen one gets up in the same step, so Other keeps finding a living enemy.
                // After the last kill, i = 19, nobody is raised.
                if (i < FALLS - 1) Revival.Raise(Ring.Avatars.First(avatar => avatar.IsDead), Own.Place);
            });
        }
        Await("the winners", () => Ui.IsOpenUI(eUI_TYPE.ColosseumWinnerTeam));
        Look("winners");
        GoHome("teams");
    }

    protected override RealmSettings Set(RealmSettings settings)
    {
        // Two minutes past one lies in the half hour in which teams meet.
        m_clock.Is(new(2026, 12, 28, 13, 2, 0, DateTimeKind.Utc));
        return settings with { Clock = m_clock };
    }

    /// <summary>
    /// Single throws unless exactly one run exists, so a match has to be gone before the next one
    /// is used.
    /// </summary>
    Zone Ring => Realm.Game!.Get<Runs>().All.Single().Zone;

    Avatar Own => Ring.Avatars.First(avatar => !avatar.Player.IsNobody);

    Avatar Other => Ring.Avatars.First(avatar => avatar.IsEnemy(Own) && !avatar.IsDead);

    /// <summary>
    /// Counts inside Do and carries the number out in a captured variable, which relies on Do
    /// returning after the action has run.
    /// </summary>
    int Count(Func<Avatar, bool> which)
    {
        int count = 0;
        Realm.Game!.Do(() => count = Ring.Avatars.Count(which));
        return count;
    }

    void Enter(GuildWarType_e kind)
    {
        PressMenu("the Round", DisplayUIType_e.Colosseum);
        Press("a match", () => Shown<ColosseumUI>(eUI_TYPE.Colosseum)?.m_Slots.Rows.Cast<ColosseumUI_Slot>().FirstOrDefault(slot => slot.Data.Guild_war_type == kind)?.m_btnStart);
        // People are waited for by the realm's clock, which is slower than the game's.
        Await("the ring", () => IsIn(AreaType_e.Colosseum), PATIENCE);
        Await("the fight", () => PvpManager.Instance?.Processor?.ProcessStep == Event_Zone_Step_e.Started, PATIENCE);
    }

    void GoHome(string name = "won")
    {
        Await("the result", () => Ui.IsOpenUI(eUI_TYPE.ColosseumResult));
        Look($"result {name}");
        Press("the way out", () => Shown<ColosseumResultUI>(eUI_TYPE.ColosseumResult)?.m_btnConfirm);
        Await("the town", () => IsIn(AreaType_e.Town));
    }

    /// <summary>
    /// The zone type alone isn't enough: the player's unit must have its parts and loading must be
    /// complete.
    /// </summary>
    static bool IsIn(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE;
}
