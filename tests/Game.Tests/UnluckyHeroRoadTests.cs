/*
 * Interrupts a revival and a mini-game's countdown and checks that the player can still get out of
 * either. Harm and the end of the game are caused directly on the realm, and the tests then wait
 * for the client to show the effect before they press anything.
 */
using Ardo.Combat;
using Ardo.Realm.Accounts;
using Ardo.Realm.Games;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_matching;
using zone_meta;

namespace Ardo;

/// <summary>Whatever befalls somebody in the very moment of something else: afterwards he is free to go.</summary>
public sealed class UnluckyHeroRoadTests : FighterPlayer
{
    const int STONE = 30000009, HIDING = 21808005;

    static PCController Pc => UnitManager.Instance!.PC!;

    [Fact]
    public void Who_falls_as_he_stands_up_can_stand_up_again()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() => Realm.Game.Goods.Give(fighter, STONE, 2));
        Fall(fighter);
        StandUp();
        Await("he begins to rise", () => !Pc.p_UnitState.IsDead());
        // He is no longer dead but still rising, and the second fall has to hit him in this
        // moment.
        Pass(0.5f);
        Fall(fighter);
        StandUp();
        // Not being dead is already true while he rises, so the end is judged by whether he can
        // move.
        Await("he stands", () => Pc.p_UnitState.IsMoveAble());
    }

    /// <summary>As when all who should have hidden leave while it counts.</summary>
    [Fact]
    public void What_is_over_before_it_has_begun_can_be_left()
    {
        Character fighter = Begin();
        Run game = null!;
        Realm.Game!.Do(() =>
        {
            game = new HideAndSeek(Realm.Game, Realm.Game.Data.Find<zone_data>(HIDING)!, [fighter], []);
            Realm.Game.PlayerOf(fighter)!.Send(new sn_matching_gamestart { Zone_meta_id = HIDING, Zonechannel_id = game.Zone.Channel });
        });
        Await("the count", () => game.Step == Event_Zone_Step_e.CountDown && Ui.IsOpenUI(eUI_TYPE.Countdown));
        Realm.Game.Do(game.End);
        Await("the result", () => Ui.IsOpenUI(eUI_TYPE.HideAndSeekGameResult));
        // Later the realm would lead her home by itself.
        int frames = 0;
        // Escape is pressed at the first check and then at every 60th. The short limit keeps the
        // realm's own way home from passing for a success.
        Await("it is left", () =>
        {
            if (frames++ % 60 == 0) Press("Escape");
            return !Ui.IsOpenUI(eUI_TYPE.HideAndSeekGameResult);
        }, atMost: 10);
    }

    /// <summary>
    /// Deals 1,000,000 damage with the avatar as its own opponent, then waits until the client
    /// knows of the death, which StandUp relies on.
    /// </summary>
    void Fall(Character who)
    {
        Realm.Game!.Do(() =>
        {
            Avatar avatar = Realm.Game.PlayerOf(who)!.Avatar!;
            Blows.Harm(avatar.Zone, avatar, avatar, 1_000_000);
        });
        Await("he has fallen", () => Pc.p_UnitState.IsDead());
    }

    void StandUp() => Press("stand up", () => Shown<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)?.m_btnResurrection);
}
