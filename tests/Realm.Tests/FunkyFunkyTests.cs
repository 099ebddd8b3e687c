using Ardo.Realm.MiniGames;
using ardo_msg_minigame;
using minigame_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>The dance game: the server sends the notes, and accepts one result per round, near the round's beat.</summary>
public sealed class FunkyFunkyTests : IDisposable
{
    readonly WorldHost m_worldHost = MiniGameWorld.Open();

    public void Dispose() => m_worldHost.Dispose();

    [Fact]
    public void Dance_result_counts_once_and_only_near_its_beat()
    {
        using TestClient anna = m_worldHost.Play("Anna").Client;
        FunkyFunky funkyFunky = MiniGameWorld.Begin(m_worldHost, MiniGameWorld.Floor, (server, zone, people) => new FunkyFunky(server, zone, people, []), anna);
        sn_minigame_funkyfunky_init_info info = anna.Expect<sn_minigame_funkyfunky_init_info>();
        Assert.Equal([3, 5], info.Notes!.Select(note => note.Note!.Length));
        Assert.All(info.Notes!, note => Assert.All(note.Note!, side => Assert.Contains(side, "lr")));

        Say(MiniPointType_e.great); // before the first round
        m_worldHost.Pass(6.5);
        Say(MiniPointType_e.great);
        Say(MiniPointType_e.great);
        m_worldHost.Pass(0.5);
        Assert.Equal(10, Points());

        m_worldHost.Pass(5); // the second round has begun, but its beat is still far away
        Say(MiniPointType_e.great);
        Assert.Equal(10, Points());
        m_worldHost.Pass(4);
        Say(MiniPointType_e.good);
        m_worldHost.Pass(0.5);
        Assert.Equal(16, Points());

        m_worldHost.Pass(10);
        Assert.Equal([(16, 1)], anna.Expect<sn_minigame_complete>().Rank_infos!.Select(rank => (rank.Point, rank.Rank)));

        void Say(MiniPointType_e point)
        {
            anna.Tell(new cn_minigame_funkyfunky_point { Point_type = (int)point });
            m_worldHost.Pass(0.05);
        }

        int Points() => funkyFunky.Entrants.Single().Points;
    }

    [Fact]
    public void Who_has_to_start_anew_finds_the_dance_again()
    {
        TestClient anna = m_worldHost.Play("Anna").Client;
        FunkyFunky funkyFunky = MiniGameWorld.Begin(m_worldHost, MiniGameWorld.Floor, (server, zone, people) => new FunkyFunky(server, zone, people, []), anna);
        m_worldHost.Pass(3);
        anna.Dispose();
        m_worldHost.Pass(2);
        using TestClient again = new(m_worldHost.Host.Realm);
        again.Login("Anna");
        Assert.Equal(MiniGameWorld.Floor, WorldHost.EnterZone(again, m_worldHost.Find("Anna").Id).Zone);
        Assert.True(funkyFunky.Entrants.Single().IsHere);
        // A player who goes to the lobby by choice has left the game.
        again.Tell(new ardo_msg_lobby.cq_zone_to_lobby());
        again.Expect<ardo_msg_lobby.sa_zone_to_lobby>();
        Assert.Empty(funkyFunky.Entrants);
    }
}
