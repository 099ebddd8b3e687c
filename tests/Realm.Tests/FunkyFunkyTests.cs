using Ardo.Realm.MiniGames;
using ardo_msg_minigame;
using minigame_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>The dance game: the server sends the notes, and accepts one result per round, near the round's beat.</summary>
public sealed class FunkyFunkyTests() : WorldHost(MiniGameWorld.Make())
{
    [Fact]
    public void Dance_result_counts_once_and_only_near_its_beat()
    {
        using TestClient anna = Play("Anna");
        FunkyFunky funkyFunky = MiniGameWorld.Begin(this, MiniGameWorld.Floor, (server, zone, people) => new FunkyFunky(server, zone, people, []), anna);
        sn_minigame_funkyfunky_init_info info = anna.Expect<sn_minigame_funkyfunky_init_info>();
        Assert.Equal([3, 5], info.Notes!.Select(note => note.Note!.Length));
        Assert.All(info.Notes!, note => Assert.All(note.Note!, side => Assert.Contains(side, "lr")));

        Say(MiniPointType_e.great); // before the first round
        Pass(6.5);
        Say(MiniPointType_e.great);
        Say(MiniPointType_e.great);
        Pass(0.5);
        Assert.Equal(10, Points());

        Pass(5); // the second round has begun, but its beat is still far away
        Say(MiniPointType_e.great);
        Assert.Equal(10, Points());
        Pass(4);
        Say(MiniPointType_e.good);
        Pass(0.5);
        Assert.Equal(16, Points());

        Pass(10);
        Assert.Equal([(16, 1)], anna.Expect<sn_minigame_complete>().Rank_infos!.Select(rank => (rank.Point, rank.Rank)));

        void Say(MiniPointType_e point)
        {
            anna.Tell(new cn_minigame_funkyfunky_point { Point_type = (int)point });
            Pass(0.05);
        }

        int Points() => funkyFunky.Entrants.Single().Points;
    }

    [Fact]
    public void Who_has_to_start_anew_finds_the_dance_again()
    {
        TestClient anna = Play("Anna");
        FunkyFunky funkyFunky = MiniGameWorld.Begin(this, MiniGameWorld.Floor, (server, zone, people) => new FunkyFunky(server, zone, people, []), anna);
        Pass(3);
        anna.Dispose();
        Pass(2);
        using TestClient again = new(Host.Realm);
        again.Login("Anna");
        Assert.Equal(MiniGameWorld.Floor, EnterZone(again, Find("Anna").Id).Zone);
        Assert.True(funkyFunky.Entrants.Single().IsHere);
        // A player who goes to the lobby by choice has left the game.
        again.Tell(new ardo_msg_lobby.cq_zone_to_lobby());
        again.Expect<ardo_msg_lobby.sa_zone_to_lobby>();
        Assert.Empty(funkyFunky.Entrants);
    }
}
