/*
 * Tests what happens between players, and between a player and a summoned boss, in one field zone.
 * The client plays one character, while a second player, Bert, is a bare TestClient that Visit
 * logs in and that sends and reads messages itself. Grow places characters in the meadow, and Of
 * finds the realm's avatar for a character. Results are checked on both sides: in the client's
 * windows and units, and in the realm's avatars, items and messages.
 */
using Ardo.Combat;
using Ardo.Content;
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.Social;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_area;
using ardo_msg_field_pvp;
using zone_meta;

namespace Ardo;

/// <summary>What players do with each other in a field: duels, helping a dead player up, and fighting a summoned boss.</summary>
public sealed class MeadowFlowTests : FighterPlayer
{
    const int MEADOW = 21102001, BRAZIER = 40103, KEEPER = 30106, KINDLING = 30000035;

    /// <summary>
    /// Looked up anew on each read, and null while no request is shown, because every challenge in
    /// the duel test opens the window again.
    /// </summary>
    static FieldPvpRequestUI? Question => Shown<FieldPvpRequestUI>(eUI_TYPE.FieldPvpRequest);

    static Vector3 Here => UnitManager.Instance!.PC!.p_Transform.Position;

    [Fact]
    public void A_duel_is_declined_accepted_and_withdrawn_and_the_loser_is_helped_up()
    {
        Character fighter = Begin();
        using TestClient bert = Visit(out Avatar other);
        Avatar own = Of(fighter);
        Realm.Game!.Do(() => other.Warp(own.Position with { X = own.Position.X + 2 }));
        Await("he is to be seen", () => UnitManager.Instance?.GetUnit(other.Id) is { p_UnitParts: not null });

        Challenge();
        Press("not now", () => Question?.m_btnReject);
        Await("he hears it", () => bert.ExpectAny<sa_field_pvp_cancel>() is null);
        Challenge();
        Press("gladly", () => Question?.m_btnAccept);
        Await("they fight", () => PvpManager.IsPvpPC() && own.IsEnemy(other));
        // The first argument is the one who is hit, so Bert loses. The end must then show in three
        // places: the client's duel state, the info window, and the realm no longer treating the
        // two as enemies.
        Realm.Game.Do(() => HitResolver.Damage(other, own, 1_000_000));
        Await("it is over", () => !PvpManager.IsPvpPC() && !Ui.IsOpenUI(eUI_TYPE.FieldPvpInfo) && !own.IsEnemy(other));
        // The roles are swapped now: the player challenges Bert through the menu on his body, and
        // the same window offers her a cancel button while she waits.
        TapOn(other);
        Press("a duel", () => Shown<UserChoiceMenuUI>(eUI_TYPE.UserChoiceMenu)?.m_btnDuel);
        Await("she waits", () => Question is not null);
        bert.Expect<sa_field_pvp_ask>();
        Press("never mind", () => Question?.m_btnCancel);
        Await("he hears it", () => bert.ExpectAny<sa_field_pvp_cancel>() is null);

        int stone = Realm.Game.Data.Config.revive.NormalReviveItemID;
        Realm.Game.Do(() => Realm.Game.Inventory.Give(fighter, stone, 1));
        // Counted after the gift, so the baseline includes stones she may have owned before.
        int stones = Stones();
        // Bert is named as both target and source, so he dies outside a duel and can be offered
        // help.
        Realm.Game.Do(() => HitResolver.Damage(other, other, 1_000_000));
        Await("he lies there", () => UnitManager.Instance!.GetUnit(other.Id)!.p_UnitState.IsDead());
        TapOn(other);
        Press("up", () => Shown<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)?.m_btnResurrection);
        int helper = bert.Expect<sa_zone_other_revival>().Other_instant_id;
        // The offer names her as the helper but costs nothing yet. With 1 stone she still has 1
        // here, and 0 once Bert has accepted by sending her id back.
        Assert.Equal((own.Id, stones), (helper, Stones()));
        bert.Ask<sa_zone_revival>(new cq_zone_revival { Type = (int)ReviveType_e.Other, Other_instant_id = helper });
        Await("he stands", () => !UnitManager.Instance!.GetUnit(other.Id)!.p_UnitState.IsDead());
        Assert.Equal(stones - 1, Stones());

        // Adds up the counts of all matching entries, since the stones may lie in more than one.
        int Stones() => fighter.Items.Where(item => item.MetaId == stone).Sum(item => item.Count);

        void Challenge()
        {
            bert.Tell(new cq_field_pvp_ask { Challenger_instant_id = other.Id, Defender_instant_id = own.Id });
            bert.Expect<sa_field_pvp_ask>();
            Await("he asks", () => Question is not null);
        }
    }

    [Fact]
    public void A_boss_is_called_at_a_brazier_fought_and_left()
    {
        Character fighter = Begin();
        Avatar own = Of(fighter);
        Creature brazier = own.Zone.Creatures.First(thing => thing.Row.Meta_id == BRAZIER);
        // The starting place is kept before the warp, because she is later sent back to it and
        // must return to it again after the fight.
        Vector3 from = Here, there = new((float)brazier.Position.X, (float)brazier.Position.Y, (float)brazier.Position.Z);
        Realm.Game!.Do(() => own.Warp(brazier.Position.Towards(own.Position, 1)));
        Await("she stands beside it",
            () => IsFree() && Vector3.Distance(Here, there) < 2 && UnitManager.Instance!.GetUnit(brazier.Id) is { p_UnitParts: not null });
        Press("Space");
        // Without the items the call button is hidden and the disabled marker is shown. The gift
        // that follows must change this in the open window.
        Await("its price", () => Shown<BossSummonUI>(eUI_TYPE.BossSummon) is { m_btnOk.Node.ActiveInTree: false, m_objDisable.ActiveInTree: true });
        // The window is still open when the items arrive.
        Realm.Game.Do(() => Realm.Game.Inventory.Give(fighter, KINDLING, 3));
        Press("the call", () => Shown<BossSummonUI>(eUI_TYPE.BossSummon)?.m_btnOk);
        Await("the keeper", () => GameManager.Instance!.SummonBossId == KEEPER);
        // None of the three given items may be left, so the call has to use up all of them.
        Assert.DoesNotContain(fighter.Items, item => item.MetaId == KINDLING);

        // She has to be away from the brazier, or arriving within 20 of it through the sign would
        // prove nothing.
        Realm.Game.Do(() => own.Warp(new(from.X, from.Y, from.Z)));
        Await("she is far away", () => IsFree() && Vector3.Distance(Here, from) < 3);
        Press("the keeper's sign", () => Ui.Node.GetAll<ShortCutMenuButton>(below: true)
            .Find(button => button.ShortCutType == InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_SUMMONBOSS)?.Node.Get<Button>());
        Press("there", () => Shown<BossSummonWarpUI>(eUI_TYPE.BossSummonWarp)?.m_btnOk);
        Await("she is with him", () => Vector3.Distance(Here, there) < 20);
        Realm.Game.Do(() => HitResolver.Damage(own.Zone.Creatures.First(foe => foe.Row.Meta_id == KEEPER), own, 100_000_000));
        // The return window is known only as a UIBase2D, so its button is found by being active
        // and having a sprite name that starts with "yes".
        Press("back", () => Shown<UIBase2D>(eUI_TYPE.QuestOutBreakReturnPosition)?.Node.GetAll<Button>(below: true)
            .Find(button => button.Node.ActiveInTree && button.SpriteName.StartsWith("yes", StringComparison.Ordinal)));
        // The way back leads to where she was when she pressed the sign, not to the brazier.
        Await("she is back", () => Vector3.Distance(Here, from) < 3);
        Assert.Equal(0, GameManager.Instance!.SummonBossId);
    }

    /// <summary>
    /// Visit calls this for Bert as well, which puts him at the meadow's start position before he
    /// enters.
    /// </summary>
    protected override void Grow(Character character)
    {
        base.Grow(character);
        character.MoveTo(MEADOW, Position.Of(Realm.Game!.Data.Find<zone_data>(MEADOW)!.StartPosition));
    }

    static bool IsFree() => IsPlaying() && !Ui.IsOpenUI(eUI_TYPE.FadeScreen) && !Ui.IsOpenPopup();

    Avatar Of(Character character) => Realm.Game!.Read(() => Realm.Game.PlayerOf(character)!.Avatar)!;

    /// <summary>Clicks the body of another player.</summary>
    void TapOn(Avatar other)
    {
        Await("there is nothing in between", IsFree);
        // X and Z come from the other body, but the height is the player's own plus 0.3. With her
        // at Y 2 the click aims at 2.3, even if the other one is lying down.
        Vector3 body = UnitManager.Instance!.GetUnit(other.Id)!.p_Transform.Position with { Y = UnitManager.Instance.PC!.p_Transform.Position.Y + 0.3f };
        Vector3 spot = CameraHandler.Instance!.MainCamera!.ToScreen(body);
        Tap(new Vector2(spot.X, spot.Y));
    }

    /// <summary>
    /// The order matters: the character is made and grown before it enters, and its avatar is read
    /// only after loading is complete. The caller owns the returned client and must dispose of it.
    /// </summary>
    TestClient Visit(out Avatar avatar)
    {
        TestClient client = new(Realm);
        client.Login("bert");
        long id = client.MakeWarrior("Bert", 101);
        Character character = null!;
        Realm.Game!.Do(() => Grow(character = Realm.Game.Accounts.FindCharacter(id)!));
        client.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = id });
        client.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        avatar = Of(character);
        return client;
    }
}
