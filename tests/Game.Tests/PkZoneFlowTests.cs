/*
 * Plays one PK zone from its announcement to the player's death. RealmClock is set shortly before
 * the opening, so the test waits for the real change instead of faking it. Kills are dealt on the
 * server through HitResolver.Damage, whose first argument is the one who is hit and whose second
 * is the attacker. The banner, the lists and Bert's messages then show whether points and reward
 * follow.
 */
using Ardo.Content;
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using Ardo.Combat;
using Ardo.Realm.Bots;
using ardo_msg_area;
using zone_meta;

namespace Ardo;

/// <summary>A PK zone: the player takes part, kills another player for points, becomes wanted, and dies.</summary>
public sealed class PkZoneFlowTests : FighterPlayer
{
    const int WARRIOR = 101, FEN = 21102002;

    /// <summary>`s_before` is five minutes before the PK zone opens, `s_soon` 45 seconds before.</summary>
    static readonly DateTime s_before = new(2026, 12, 28, 13, 40, 0, DateTimeKind.Utc), s_soon = s_before.AddSeconds(255);

    /// <summary>
    /// Enough health to outlast the bots, and later the exact damage that kills the player in one
    /// blow.
    /// </summary>
    const int HARDY = 1_000_000_000;

    static FieldPVP_Notice? Banner => InGameInfoUI.Current?.Node.GetBelow<FieldPVP_Notice>();

    static FieldPvpListPopupUI? List => Shown<FieldPvpListPopupUI>(eUI_TYPE.FieldPVPListPopup);

    [Fact]
    public void Field_pvp_pays_for_a_victory_and_ends_with_a_defeat()
    {
        RealmClock.Is(s_before);
        Character fighter = Begin();
        // The server disconnects the client because of the jump in time, and the client reconnects.
        RealmClock.Is(s_soon);
        // The time alone could be right before the player is back in the world, so the wait also
        // asks for a unit with its parts loaded.
        Await("the clock", () => TimeManager.ServerTicks >= s_soon.Ticks && UnitManager.Instance?.PC is { p_UnitParts: not null });
        Await("the way to it", () => InGameInfoUI.Current?.Node.GetBelow<FieldPVP_QuickButton>()?.m_btnFieldPvp.Node.ActiveInTree == true);
        Press("the collar", () => InGameInfoUI.Current?.m_CharacterState.m_btnPk);
        Await("it is up", () => UnitManager.Instance?.PC?.p_UnitData.IsPKState == true);
        using TestClient bert = new(Realm);
        bert.Login("bert");
        long id = bert.MakeWarrior("Bert", WARRIOR);
        // Bert is made by the other client, so he needs the same preparation as the fighter,
        // including the move to the zone.
        Realm.Game!.Do(() => Grow(Realm.Game.Accounts.FindCharacter(id)!));
        bert.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = id });
        bert.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        bert.Ask<sa_change_pk_mode>(new cq_change_pk_mode { Pk_mode = true });

        Await("soon", () => Banner?.m_twRoots[0].ActiveInTree == true);
        Look("soon");
        Await("now", () => Banner?.m_twRoots[1].ActiveInTree == true, atMost: 600);
        // The client's banner may be ahead of the realm's clock. Kills should count, so the server
        // must also have passed 13:40 plus five minutes, which is 13:45.
        Await("now for everybody", () => RealmClock.GetUtcNow().UtcDateTime > s_before.AddMinutes(5));
        (Avatar own, Avatar other) = (Of(fighter), Of(Realm.Game.Accounts.FindCharacter(id)!));
        // Bots attack the player, too, who has to survive until the end.
        Realm.Game.Do(() => own.Hp = own.MaxHp = HARDY);
        Realm.Game.Do(() => HitResolver.Damage(other, own, 1_000_000));
        // Bert has to live again on the spot, or there would be no second kill to test.
        Realm.Game.Do(() => Revival.ReviveAt(other, other.Position));
        // A second kill of the same player gives no points.
        Realm.Game.Do(() => HitResolver.Damage(other, own, 1_000_000));
        Realm.Game.Do(() => Revival.ReviveAt(other, other.Position));
        Realm.Game.Do(() =>
        {
            BotSpawner botSpawner = Realm.Game.Get<BotSpawner>();
            // ToArray fixes the choice before the first bot appears, because each Spawn changes
            // the zone that the selection looks at.
            foreach (Character neighbour in botSpawner.AvailableFor(24, own.Zone.Avatars.Select(avatar => avatar.Character)).Take(3).ToArray())
                HitResolver.Damage(botSpawner.Spawn(neighbour, own.Zone, own.Position, TeamId.Everybody).Avatar, own, 1_000_000);
        });
        // Bert's first death and those of the three bots make up the 20 points. His second death
        // must not raise them.
        Await("buttons", () => Banner?.m_lblCost.Text.StartsWith("20", StringComparison.Ordinal) == true);
        Look("hunt");
        // A lost connection neither ends the player's participation nor costs points.
        BreakTheLine();
        Await("it is still up", () => UnitManager.Instance?.PC?.p_UnitData.IsPKState == true);
        // The avatar is looked up again after the reconnection, and its health is set anew, so
        // that the test doesn't work on one from before.
        own = Of(fighter);
        Realm.Game.Do(() => own.Hp = own.MaxHp = HARDY);
        Press("who is looked for", () => InGameInfoUI.Current?.Node.GetBelow<FieldPVP_QuickButton>()?.m_btnFieldPvp);
        Await("the places", () => List?.m_listLayer.m_reuseGrid.Data.Count == 2);
        Look("places");
        Press("the wanted", () => List?.m_grpToggle.GetToggle(1));
        // The list pattern matches exactly one entry, so nobody else may be wanted.
        Await("her own name", () => List?.m_wantedLayer.m_grid.Data is [{ Who.Name: "Fighter", Reward: 20 }]);
        Look("wanted");
        Press("Escape");
        Realm.Game.Do(() => HitResolver.Damage(own, other, HARDY));
        // Bert gets 10 for the victory, half of the 20 that the list showed as the reward.
        Assert.Equal(10, bert.Expect<sn_pkzone_reward_wanted_point>().Reserved_wanted_point);
        Await("she has fallen", () => UnitManager.Instance?.PC?.p_UnitState.IsDead() == true);
        Look("fallen");
    }

    protected override void Grow(Character character)
    {
        base.Grow(character);
        character.MoveTo(FEN, Ardo.Realm.World.Position.Of(Realm.Game!.Data.Find<zone_data>(FEN)!.StartPosition));
    }

    /// <summary>
    /// Needs a character who is in the game with an avatar. The result belongs to the present
    /// connection, so it is fetched again after a break.
    /// </summary>
    Avatar Of(Character character) => Realm.Game!.Read(() => Realm.Game.PlayerOf(character)!.Avatar)!;
}
