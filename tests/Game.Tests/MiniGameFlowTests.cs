/*
 * Plays a dance game and a delivery game in the client against games created directly on the
 * realm. Play builds the game from a given factory, sends the player there and returns once the
 * ground is loaded. DanceARound then plays one round of notes, while Use walks to an object and
 * HelpUp frees a stunned player by a tap. The dance runs until it ends by itself, whereas the
 * delivery is ended by the test; both then leave through the result window.
 */
using Ardo.Content;
using Ardo.Data;
using Ardo.Realm.Accounts;
using Ardo.Realm.MiniGames;
using Ardo.Realm.Net;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_matching;
using minigame_meta;
using zone_meta;
using MiniGame = Ardo.Realm.MiniGames.MiniGame;

namespace Ardo;

/// <summary>The dance game and the delivery game, from the start to the way back.</summary>
public sealed class MiniGameFlowTests : FighterPlayer
{
    const int DANCE = 21808002, CAKES = 21808004, DAZED = 9431;

    [Fact]
    public void A_dance_is_danced_to_its_end()
    {
        Character fighter = Begin();
        // Changes the realm's own data row, and does so before Play creates the game.
        Realm.Game!.Do(() => Realm.Game.Data.Find<minigame_data>(802)!.Time_play = 25_000);
        MiniGame game = Play(fighter, DANCE, (server, zone, people) => new FunkyFunky(server, zone, people, []));
        DanceARound();
        // A lost connection costs the player only the notes that are shown at that moment.
        Await("the next arrows", () => Board is { m_objPad.ActiveInTree: true });
        BreakTheLine();
        Look("back in the dance");
        // Clicks before the notes appear must not count as wrong answers.
        Await("a pause", () => Board is { m_objPad.ActiveInTree: false });
        // These two taps fall into the pause. If they counted as answers, the judgement checked at
        // the end of the next round would be a different one.
        Tap(Place(Board!.m_btnLeft));
        Tap(Place(Board.m_btnRigth));
        DanceARound(byMouse: true);
        // Nothing in the test ends the dance, so this wait must cover the rounds that are left and
        // gets a higher limit.
        Await("the result", () => Shown<FunkyFunkyResultUI>(eUI_TYPE.FunkyFunkyGameResult) is { Node.ActiveInTree: true }, atMost: 400);
        // Play passes in a single character, so the other seven entrants are added by the game.
        Assert.Equal(8, game.Entrants.Count);
        Look("result");
        Press("the way out", () => Shown<FunkyFunkyResultUI>(eUI_TYPE.FunkyFunkyGameResult)?.m_btnLeave);
        Await("the town", () => IsIn(AreaType_e.Town));
    }

    [Fact]
    public void A_cake_is_taken_and_brought_to_its_door()
    {
        Character fighter = Begin();
        MiniGame game = Play(fighter, CAKES, (server, zone, people) => new DeliveryKing(server, zone, people, []));
        // The realm's step and the client's input are separate conditions: a started game is of no
        // use while input is still blocked.
        Await("the start", () => game.Step == ardo_define.Event_Zone_Step_e.Started && InputManager.Instance is { bInputBlock: false });
        Look("board");
        HelpUp(fighter, game);
        Use("a bun in the hand", 941, () => Kitchen.m_cakeInfos[0].CakeCount == 1);
        // Delivery must do two things at once: raise the score to 5 and take the bun out of her
        // hand.
        Use("its points", 951, () => Kitchen.m_lbMyScore.Text == "5" && Kitchen.m_cakeInfos[0].CakeCount == 0);
        Realm.Game!.Do(game.End);
        Await("the result", () => Shown<DeliveryKingGameResultUI>(eUI_TYPE.DeliveryKingGameResult) is { Node.ActiveInTree: true });
        Look("result");
        Press("the way out", () => Shown<DeliveryKingGameResultUI>(eUI_TYPE.DeliveryKingGameResult)?.m_btnExit);
        Await("the town", () => IsIn(AreaType_e.Town));
    }

    /// <summary>Geese have stunned all the others, so that nobody else can help. The player taps one of them.</summary>
    void HelpUp(Character fighter, MiniGame game)
    {
        Avatar friend = null!, other = null!;
        Realm.Game!.Do(() =>
        {
            Avatar own = Realm.Game.PlayerOf(fighter)!.Avatar!;
            // Entrants without an avatar are dropped. At least two others are needed: with just
            // one, friend and other would be the same avatar and the last assertion would fail.
            Avatar[] others = [.. game.Entrants.Select(entrant => entrant.Avatar).OfType<Avatar>().Where(avatar => avatar != own)];
            (friend, other) = (others[0], others[^1]);
            friend.Warp(own.Position with { X = own.Position.X + 2 });
            // The friend is stunned along with the rest, but only he is moved next to her.
            foreach (Avatar each in others) Realm.Game.Get<SkillBuffs>().Attach(each, own.Zone.Creatures.First(), DAZED);
        });
        UnitController? Friend() => UnitManager.Instance!.GetUnit(friend.Id);
        Await("he is dazed beside her", () => Friend() is { } unit && GameManager.CanHelpUp(unit)
            && Vector3.Distance(unit.p_Transform.Position, UnitManager.Instance!.PC!.p_Transform.Position) < 3);
        // Aims one unit above his position, at the body and not at the ground under it.
        Vector3 there = CameraHandler.Instance!.MainCamera!.ToScreen(Friend()!.p_Transform.Position + Vector3.UnitY);
        Tap(new Vector2(there.X, there.Y));
        Await("he is helped up", () => !friend.IsStunned);
        // Shows that the tap freed only the one it hit, and that the stun had not simply run out
        // for everybody.
        Assert.True(other.IsStunned);
    }

    void DanceARound(bool byMouse = false)
    {
        Await("the arrows", () => Board is { m_objPad.ActiveInTree: true });
        Look("arrows");
        // The notes are copied first, so the loop does not depend on the grid's list while its own
        // presses change the board.
        foreach ((int i, FunkyFunkyNote.eARROW arrow) in Board!.m_gridNote.Data.ToArray().Index())
        {
            bool left = arrow == FunkyFunkyNote.eARROW.LEFT;
            if (byMouse) Tap(left ? Board.m_btnLeft : Board.m_btnRigth);
            else if (i % 2 == 0) Press(left ? "Left" : "Right");
            else Press(left ? Command.FirstRoleSkill : Command.ThirdRoleSkill);
        }
        // The marker moves towards higher X, and the beat may be pressed once it has reached the
        // start of the timing zone.
        Await("the beat", () => Board.m_objTiming.Position.X >= Board.m_objTimimingStart.Position.X);
        if (byMouse) Tap(Board.m_btnTiming);
        else Press("Space");
        Await("the judgement", () => Board.m_objResult.ActiveInTree);
        // The round must end with the result at index 2, so correct arrows alone do not pass if
        // the beat is judged differently.
        Assert.True(Board.m_listObjResults[2].Active);
        Look("judged");
    }

    static FunkyFunkyGameBoardUI? Board => Shown<FunkyFunkyGameBoardUI>(eUI_TYPE.FunkyFunkyGameBoard);

    static DeliveryKingGameBoardUI Kitchen => DeliveryKingGameBoardUI.Current!;

    /// <summary>
    /// Returns when the ground is loaded, which can be before the game has started, so callers wait
    /// for the start themselves. The factory runs inside the realm, and the start message needs the
    /// channel of the game it made.
    /// </summary>
    MiniGame Play(Character who, int zone, Func<GameServer, zone_data, List<Character>, MiniGame> make)
    {
        MiniGame? game = null;
        Realm.Game!.Do(() =>
        {
            game = make(Realm.Game, Realm.Game.Data.Find<zone_data>(zone)!, [who]);
            Realm.Game.PlayerOf(who)!.Send(new sn_matching_gamestart { Zone_meta_id = zone, Zonechannel_id = game.Zone.Channel });
        });
        Await("the game's ground", () => IsIn(AreaType_e.MiniGame));
        return game!;
    }

    /// <summary>Walks to the object and uses it. Tries again if another player was faster.</summary>
    void Use(string what, int gimmick, Func<bool> isDone)
    {
        const int patience = 900;
        int frames = 0;
        Await(what, () =>
        {
            // The counter rises with each check that is not done yet, so a walk is started at
            // checks 0, 900, 1800 and so on. If no active object is found at one of these, the
            // next try comes 900 checks later.
            if (!isDone() && frames++ % patience == 0
                && UnitManager.Instance?.Units.OfType<GimmickController>()
                    .FirstOrDefault(thing => thing.p_UnitData.UnitMetaData.Unit_ex_meta_id == gimmick && thing.IsActive) is { } thing)
                Auto.AutoPlayManager.Instance.PlayAuto(new Auto.ApproachContollerData(thing), bForceStart: false);
            return isDone();
        });
    }

    static bool IsIn(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE;
}
