using Ardo.Realm.Accounts;
using Ardo.Realm.MiniGames;
using Ardo.Realm.World;
using ardo_msg_minigame;
using funkyfunky_meta;
using minigame_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The dance: the client reports a result for each round, at the beat or soon after it.</summary>
sealed class DanceScreen(RandomPlayer player) : MiniGameControls<FunkyFunky>(player)
{
    /// <summary>When the range for a good result begins, after the first arrow of a round.</summary>
    static readonly TimeSpan s_beat = TimeSpan.FromSeconds(4.28);

    static readonly MiniPointType_e[] s_results = [MiniPointType_e.bad, MiniPointType_e.good, MiniPointType_e.great];

    noteGroup[] m_rounds = [];

    /// <summary>The number of rounds that the player has danced or missed, and the points that the reported results should have given.</summary>
    int m_over, m_points;
    bool m_wasAway;

    protected override void Open()
    {
        (m_rounds, m_over) = ([], 0);
        m_points = Look((_, own) => own.Points);
    }

    public override void Reconnect()
    {
        base.Reconnect();
        m_wasAway = true;
    }

    public override void Take(Record message)
    {
        // Whoever starts the client again misses the round that has begun already.
        if (message is sn_minigame_state state && !IsOn)
            m_over = m_rounds.Count(round => round.Bgm_time < state.Play_time_ms);
        base.Take(message);
        if (message is sn_minigame_funkyfunky_init_info song)
            m_rounds = [.. Play.Game.Data.Find<funkyfunky_data>(song.Funkyfunky_meta_id)!.NoteGroups.Where(group => group.State == state_e.Note)];
    }

    public override void Wait()
    {
        if (!IsOn)
            return;
        TimeSpan passed = Look((game, _) => game.Passed);
        // Nobody has heard the results of the rounds that ended without a connection.
        if (m_wasAway)
            m_over = Math.Max(m_over, m_rounds.Count(round => TimeSpan.FromMilliseconds(round.Bgm_time + round.Wait_time) <= passed));
        m_wasAway = false;
        int over = m_rounds.Count(round => TimeSpan.FromMilliseconds(round.Bgm_time) + s_beat <= passed);
        if (over <= m_over)
            return;
        m_over = over;
        MiniPointType_e result = Log.Pick(s_results);
        m_points += Look((game, _) => game.Row.Points.Find(point => point.Point_type == result)?.Point_num ?? 0);
        Player.Send(new cn_minigame_funkyfunky_point { Point_type = (int)result });
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) =>
        !IsOn || (avatar.Zone.Run as FunkyFunky)?.Of(avatar) is not { } own ? [] : [new("points of the dance", m_points, own.Points, Seconds: 0)];
}
