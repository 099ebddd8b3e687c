using Ardo.Realm.MiniGames;
using Ardo.Realm.World;
using ardo_msg_area;
using ardo_msg_event;
using ardo_msg_minigame;
using Xunit;

namespace Ardo.Tests;

/// <summary>The delivery game: carrying and delivering cakes, and players who leave or come back.</summary>
public sealed class DeliveryKingTests() : WorldHost(MiniGameWorld.Make())
{
    DeliveryKing Begin(params TestClient[] players) =>
        MiniGameWorld.Begin(this, MiniGameWorld.Bakery, (server, zone, people) => new DeliveryKing(server, zone, people, []), players);

    /// <summary>Uses an object of this type several times, and creates one if there is none.</summary>
    void Use(DeliveryKing game, TestClient who, int gimmick, int times = 1)
    {
        Creature thing = Game.Read(() => game.PlacesOf(gimmick).FirstOrDefault() ?? game.Zone.SpawnNear(gimmick, new(0, 0, 0), 0));
        for (int i = 0; i < times; i++)
        {
            who.Tell(new cn_casting_gimmick_start { Gimmick_instant_id = thing.Id });
            Pass(0.5);
        }
    }

    [Fact]
    public void Three_of_a_kind_go_to_their_own_door_and_stay_with_the_others()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        DeliveryKing game = Begin(anna, bert);
        Use(game, anna, MiniGameWorld.Tart, times: 4);
        Use(game, anna, MiniGameWorld.Bun);
        Assert.Equal((3, 1), (game.Carries(game.Entrants[0], MiniGameWorld.Tart), game.Carries(game.Entrants[0], MiniGameWorld.Bun)));
        Assert.True(anna.Expect<sn_minigame_delivery_notice>().Delivery_full);

        Use(game, anna, DeliveryKing.DoorOf(MiniGameWorld.Bun));
        Use(game, anna, DeliveryKing.DoorOf(MiniGameWorld.Bun));
        Assert.Equal(5, game.Entrants[0].Points);
        Use(game, anna, DeliveryKing.DoorOf(MiniGameWorld.Tart));
        Assert.Equal(65, game.Entrants[0].Points);

        // The players share their points. The points of a player who leaves stay with the others, and count for their reward.
        long before = Find("Bert").Gold;
        anna.Tell(new cq_zone_leave());
        Pass(1);
        Assert.Equal(65, game.Entrants.Single().Points);
        Pass(16);
        Assert.Equal(before + 1000, Find("Bert").Gold);
    }

    [Fact]
    public void Whoever_delivers_in_the_moment_when_the_line_breaks_no_longer_sees_the_cake()
    {
        TestClient anna = Play("Anna");
        DeliveryKing game = Begin(anna);
        Use(game, anna, MiniGameWorld.Tart);
        Use(game, anna, MiniGameWorld.Bun, times: 2);
        Use(game, anna, DeliveryKing.DoorOf(MiniGameWorld.Tart));
        anna.Dispose();
        AwaitPlayers(0);
        anna = anna.Return(Host.Realm);
        EnterZone(anna, 0);
        Assert.Equal([(MiniGameWorld.Tart, 0), (MiniGameWorld.Bun, 2)],
            new[] { anna.Expect<sn_minigame_delivery_count>(), anna.Expect<sn_minigame_delivery_count>() }.Select(news => (news.Gimmick_meta_id, news.Count)));
        anna.Dispose();
    }

    [Fact]
    public void Whoever_comes_back_after_the_end_still_sees_the_result()
    {
        using TestClient anna = Play("Anna");
        Game.Do(Begin(anna).End);
        anna.Expect<sn_minigame_complete>();
        int own = Variables(EnterZone(anna, 0).Self)[Wire.SyncVar.UNIT_INSTANT_ID];
        Assert.Contains(anna.Expect<sn_minigame_complete>().Rank_infos!, info => info.Unit_id == own);
    }

    [Fact]
    public void A_goose_takes_what_one_carries_and_a_friend_near_by_helps_up()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        DeliveryKing game = Begin(anna, bert);
        Use(game, anna, MiniGameWorld.Bun);
        Creature goose = game.Zone.Creatures.First(bird => bird.Row.Meta_id == MiniGameWorld.Goose);
        Avatar fallen = game.Entrants[0].Avatar!, friend = game.Entrants[1].Avatar!;
        Game.Do(() => fallen.Position = goose.Position);
        Pass(1.5);
        Assert.True(fallen.IsStunned);
        Assert.Equal(0, game.Carries(game.Entrants[0], MiniGameWorld.Bun));

        Help();
        Assert.True(fallen.IsStunned);
        Game.Do(() => friend.Position = fallen.Position);
        Help();
        Assert.False(fallen.IsStunned);

        void Help()
        {
            bert.Tell(new cq_minigame_delivery_cure { Player_instant_id = friend.Id, Target_instant_id = fallen.Id });
            Pass(0.2);
        }
    }
}
