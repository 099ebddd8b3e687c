/*
 * Plays the cake game over real client messages. Begin opens a round in the bakery for the given
 * players, and Use lets one of them pick up cakes or deliver them at a door by using a thing
 * there. The tests then read the game's own state, such as points and carried cakes, and the
 * messages that the clients got.
 */
using Ardo.Realm.Games;
using Ardo.Realm.World;
using ardo_msg_area;
using ardo_msg_event;
using ardo_msg_minigame;
using Xunit;

namespace Ardo.Tests;

/// <summary>Cakes: up to three of each, the right door, a goose, and friends who help up.</summary>
public sealed class CakeTests : IDisposable
{
    readonly Journey m_journey = PartyGames.Open();

    public void Dispose() => m_journey.Dispose();

    Cakes Begin(params TestClient[] players) =>
        PartyGames.Begin(m_journey, PartyGames.Bakery, (server, zone, people) => new Cakes(server, zone, people, []), players);

    void Do(Action action) => m_journey.Host.Realm.Game!.Do(action);

    /// <summary>Something stands there, and is used so often.</summary>
    void Use(Cakes game, TestClient who, int gimmick, int times = 1)
    {
        Creature? thing = null;
        // Takes the first such thing that the game has placed, or puts a new one into the zone if
        // there is none.
        Do(() => thing = game.PlacesOf(gimmick).FirstOrDefault() ?? game.Zone.Put(gimmick, new(0, 0, 0), 0));
        for (int i = 0; i < times; i++)
        {
            // Each use gets half a second of game time before the next one is sent.
            who.Tell(new cn_casting_gimmick_start { Gimmick_instant_id = thing!.Id });
            m_journey.Pass(0.5);
        }
    }

    [Fact]
    public void Three_of_a_kind_go_to_their_own_door_and_stay_with_the_others()
    {
        using TestClient anna = m_journey.Play("Anna").Client, bert = m_journey.Play("Bert").Client;
        Cakes game = Begin(anna, bert);
        Use(game, anna, PartyGames.Tart, times: 4);
        Use(game, anna, PartyGames.Bun);
        // The fourth tart is refused, as three is the limit of a kind. The bun has its own count
        // and still fits.
        Assert.Equal((3, 1), (game.Carries(game.Entrants[0], PartyGames.Tart), game.Carries(game.Entrants[0], PartyGames.Bun)));
        Assert.True(anna.Expect<sn_minigame_delivery_notice>().Delivery_full);

        Use(game, anna, Cakes.DoorOf(PartyGames.Bun));
        // The bun is already delivered, so the second visit adds nothing to the 5 points. The
        // tarts are still carried and later bring 60 more.
        Use(game, anna, Cakes.DoorOf(PartyGames.Bun));
        Assert.Equal(5, game.Entrants[0].Points);
        Use(game, anna, Cakes.DoorOf(PartyGames.Tart));
        Assert.Equal(65, game.Entrants[0].Points);

        // Whoever goes leaves the town its cakes, and the prize is for what all have carried.
        long before = m_journey.Find("Bert").Gold;
        anna.Tell(new cq_zone_leave());
        m_journey.Pass(1);
        // Only Bert is left. He has delivered nothing himself, yet he has the 65 points.
        Assert.Equal(65, game.Entrants.Single().Points);
        m_journey.Pass(16);
        Assert.Equal(before + 1000, m_journey.Find("Bert").Gold);
    }

    [Fact]
    public void Whoever_comes_back_after_the_end_still_sees_the_result()
    {
        using TestClient anna = m_journey.Play("Anna").Client;
        Do(Begin(anna).End);
        // Takes the first result out of the queue, so that the one expected below must have been
        // sent again after the return.
        anna.Expect<sn_minigame_complete>();
        // The unit id comes from the zone just entered, and the repeated result must name the
        // player by it.
        int own = Journey.Variables(Journey.EnterZone(anna, 0).Self)[Wire.SyncVar.UNIT_INSTANT_ID];
        Assert.Contains(anna.Expect<sn_minigame_complete>().Rank_infos!, info => info.Unit_id == own);
    }

    [Fact]
    public void A_goose_takes_what_one_carries_and_a_friend_near_by_helps_up()
    {
        using TestClient anna = m_journey.Play("Anna").Client, bert = m_journey.Play("Bert").Client;
        Cakes game = Begin(anna, bert);
        Use(game, anna, PartyGames.Bun);
        Creature goose = game.Zone.Creatures.First(bird => bird.Row.Meta_id == PartyGames.Goose);
        Avatar fallen = game.Entrants[0].Avatar!, friend = game.Entrants[1].Avatar!;
        Do(() => fallen.Place = goose.Place);
        m_journey.Pass(1.5);
        Assert.True(fallen.IsHeld);
        Assert.Equal(0, game.Carries(game.Entrants[0], PartyGames.Bun));

        // The friend isn't beside the fallen player yet, so this request must change nothing. The
        // same request works once both stand at one place.
        Help();
        Assert.True(fallen.IsHeld);
        Do(() => friend.Place = fallen.Place);
        Help();
        Assert.False(fallen.IsHeld);

        void Help()
        {
            bert.Tell(new cq_minigame_delivery_cure { Player_instant_id = friend.Id, Target_instant_id = fallen.Id });
            m_journey.Pass(0.2);
        }
    }
}
