/*
 * Lets the player's character duel a bot and then a second client, and checks both what the client
 * shows and what the server holds. The first test fights one duel to its end. The second takes the
 * same opponent through a refusal, a lost connection on either side, and requests that Enter must
 * not accept. Ask opens a duel from the menu and returns once the opponent's client has the
 * question, so an answer can follow at once. Server objects are changed inside Realm.Game.Do.
 */
using Ardo.Auto;
using Ardo.Combat;
using Ardo.Content;
using Ardo.Net;
using Ardo.Realm.Accounts;
using Ardo.Realm.Bots;
using Ardo.Realm.World;
using Ardo.Social;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_area;
using ardo_msg_field_pvp;
using zone_meta;

namespace Ardo;

/// <summary>Duels with bots and other players, started from the menu about other players.</summary>
public sealed class FieldPvpFlowTests : WarriorPlayer
{
    const int FEN = 21102002;

    [Fact]
    public void A_neighbour_is_asked_and_fights()
    {
        Character brenna = Begin(character => character.MoveTo(FEN, Ardo.Realm.World.Position.Of(Realm.Game!.Data.Find<zone_data>(FEN)!.StartPosition)));
        Avatar own = null!, other = null!;
        // Both are assigned inside Do on the server's side and read right after it, so Do has to
        // finish before it returns.
        Realm.Game!.Do(() =>
        {
            own = Realm.Game.PlayerOf(brenna)!.Avatar!;
            BotSpawner botSpawner = Realm.Game.Get<BotSpawner>();
            // The bot is chosen for the character's level and placed 2 units away in the same
            // zone, near enough to be seen and fought.
            other = botSpawner.Spawn(botSpawner.AvailableFor(own.Character.Level, []).First(), own.Zone, own.Position with { X = own.Position.X + 2 }).Avatar;
        });
        Await("he is to be seen", () => UnitManager.Instance?.GetUnit(other.Id) is { p_UnitParts: not null });
        PlayerTap.SetNextPopup(other.Id);
        Look("menu");
        Press("a duel", () => Shown<UserChoiceMenuUI>(eUI_TYPE.UserChoiceMenu)?.m_btnDuel);
        Await("he is asked", () => Ui.IsOpenUI(eUI_TYPE.FieldPvpRequest));
        Look("asked");
        // IsPvpPC is the client's view and IsEnemy the server's; the duel counts as begun only
        // when both agree.
        Await("they fight", () => PvpManager.IsPvpPC() && own.IsEnemy(other));
        Look("duel");
        // The player has given no command yet, so the bot has to attack by itself.
        Await("he strikes", () => own.Hp < own.MaxHp);
        // Auto-play has to fight the duel, not to go on with the quests.
        Press("the round arrow", () => Ui.Node.GetBelow<InGameInfoAutoButton>()?.m_btnAuto);
        Await("she strikes", () => other.Hp < other.MaxHp && PvpManager.IsPvpPC());
        AutoPlayManager.Instance.StopQuest();
        // The first argument is the one who is hurt. The huge amount ends the duel at once,
        // however much health the bot has left.
        Realm.Game.Do(() => HitResolver.Damage(other, own, 1_000_000));
        Await("it is over", () => !PvpManager.IsPvpPC() && !Ui.IsOpenUI(eUI_TYPE.FieldPvpInfo));
        Look("over");
        Await("he gets up again", () => UnitManager.Instance?.GetUnit(other.Id)?.p_UnitState is { } state && (state.IsIdle() || state.IsMove()));
        // The server's value has to return to the maximum, which damage that outlasts the duel
        // would prevent.
        Await("nothing hurts him any more", () => other.Hp == other.MaxHp);
        Assert.Equal((false, false), (own.IsDead, own.IsEnemy(other)));
    }

    /// <summary>
    /// The opponent declines, then disconnects during the countdown, and then wins because the player disconnects. Each time both players have to be free
    /// afterwards.
    /// </summary>
    [Fact]
    public void However_a_duel_ends_nobody_is_left_in_it()
    {
        Character brenna = Begin(character => character.MoveTo(FEN, Ardo.Realm.World.Position.Of(Realm.Game!.Data.Find<zone_data>(FEN)!.StartPosition)));
        TestClient bert = new(Realm);
        bert.Login("Bert");
        long id = Make(bert, "Bert");
        Character other = Find("Bert");
        // He is moved before his client enters the zone, so he appears right beside her.
        Realm.Game!.Do(() => other.MoveTo(FEN, Realm.Game.PlayerOf(brenna)!.Avatar!.Position));
        Enter(bert, id);

        Ask(bert, other);
        Look("waiting for an answer");
        bert.Tell(new cq_field_pvp_reject());
        Await("no", () => !Ui.IsOpenUI(eUI_TYPE.FieldPvpRequest) && IsFree());

        Ask(bert, other);
        bert.Tell(new cq_field_pvp_accept());
        Await("they count", () => PvpManager.IsPvpPC());
        Look("count");
        bert.Dispose();
        Await("he is gone", () => !PvpManager.IsPvpPC());
        // Half a second gives the countdown window time to close, or to show that it goes on
        // without an opponent.
        Pass(0.5f);
        Assert.False(Ui.IsOpenUI(eUI_TYPE.Countdown), "she counts on alone");
        Await("she is free", IsFree);

        bert = bert.Return(Realm);
        Enter(bert, 0);
        Ask(bert, other);
        bert.Tell(new cq_field_pvp_accept());
        // IsPvpPC is already true during the countdown, as in the round before, so the duel team
        // is what shows that the fight itself has begun.
        Await("they fight", () => PvpManager.IsPvpPC() && UnitManager.Instance!.PC!.p_UnitData.TeamId.IsDuel);
        bert.Expect<sa_field_pvp_start>();
        NetworkManager.Instance!.ForceReConnect();
        Await("her line is back, without the duel", () => NetworkManager.Instance is { IsConnected: true, p_ReConnect: 0 } && IsPlaying() && IsFree());
        // She dropped her connection, so the one who stayed has to be named as the winner.
        Assert.Equal(AvatarOf(other).Id, bert.Expect<sa_field_pvp_end>().Winner_instant_id);
        Look("free");

        // Enter must not accept a duel while the player uses the auction. A dead player can't accept one, either, and Enter opens the chat.
        Ui.Open(eUI_TYPE.Auction);
        Await("the auction", () => Ui.IsOpenMenu());
        bert.Tell(new cq_field_pvp_ask { Challenger_instant_id = AvatarOf(other).Id, Defender_instant_id = AvatarOf(brenna).Id });
        Await("he asks", () => Ui.IsOpenUI(eUI_TYPE.FieldPvpRequest));
        // The second before the key lets the request settle; the one after it gives a wrong
        // acceptance time to show in the check below.
        Pass(1);
        Press("Enter");
        Pass(1);
        Assert.Equal((true, true, false), (Ui.IsOpenUI(eUI_TYPE.FieldPvpRequest), Ui.IsOpenUI(eUI_TYPE.Auction), PvpManager.IsPvpPC()));
        bert.Tell(new cq_field_pvp_ask_cancel { Challenger_instant_id = AvatarOf(other).Id, Defender_instant_id = AvatarOf(brenna).Id });
        Ui.UICloseAllMenu();
        bert.Tell(new cq_field_pvp_ask { Challenger_instant_id = AvatarOf(other).Id, Defender_instant_id = AvatarOf(brenna).Id });
        Await("he asks again", () => Ui.IsOpenUI(eUI_TYPE.FieldPvpRequest));
        // Here she is the one who is hurt. Her death has to close the open request and bring up
        // the choice of revival instead.
        Realm.Game!.Do(() => HitResolver.Damage(AvatarOf(brenna), AvatarOf(other), 1_000_000));
        Await("her choice", () => Ui.IsOpenUI(eUI_TYPE.MsgBoxRevival));
        Assert.False(Ui.IsOpenUI(eUI_TYPE.FieldPvpRequest), "nobody fights who lies on the ground");
        Pass(1);
        Press("Enter");
        Await("her own words", () => Input.Writing);
        Assert.True(UnitManager.Instance!.PC!.p_UnitState.IsDead());
        bert.Dispose();
    }

    /// <summary>
    /// Each step waits for the server's reply, and loading may be reported complete only after the
    /// zone has been entered.
    /// </summary>
    static void Enter(TestClient client, long character)
    {
        client.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = character });
        client.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
    }

    /// <summary>
    /// Looks only at the client. A missing InputManager counts as not free, so waiting goes on
    /// until input is possible again.
    /// </summary>
    static bool IsFree() => !PvpManager.IsPvpPC() && !Ui.IsOpenUI(eUI_TYPE.FieldPvpInfo) && InputManager.Instance is { bInputBlock: false };

    /// <summary>
    /// Looked up anew at each call, because the characters leave and enter again during a test. The
    /// character has to be in the game.
    /// </summary>
    Avatar AvatarOf(Character character) => Realm.Game!.Read(() => Realm.Game.PlayerOf(character)!.Avatar)!;

    void Ask(TestClient client, Character other)
    {
        int unit = AvatarOf(other).Id;
        Await("he is to be seen", () => UnitManager.Instance?.GetUnit(unit) is { p_UnitParts: not null });
        PlayerTap.SetNextPopup(unit);
        Press("a duel", () => Shown<UserChoiceMenuUI>(eUI_TYPE.UserChoiceMenu)?.m_btnDuel);
        Await("he is asked", () => Ui.IsOpenUI(eUI_TYPE.FieldPvpRequest));
        // Takes the question from the client's messages, so the caller can answer a request that
        // has really arrived.
        client.Expect<sa_field_pvp_ask>();
    }
}
