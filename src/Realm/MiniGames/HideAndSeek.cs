using action_meta;
using Ardo.Realm.Bots;
using ardo_msg_minigame;
using minigame_meta;
using zone_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>
/// Two geese with lanterns count to twenty; everybody else is a barrel, a crate, a kettle or a lump of salt, though never for long. Who is
/// found is a goose, too. Whoever isn't has won; if there is nobody like that, the geese have.
/// </summary>
public sealed class HideAndSeek(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours)
    : TransformationGame(server, zone, people, neighbours)
{
    const int Geese = 2, MostPoints = 10, Counting = 9482;

    static readonly TimeSpan s_unseen = TimeSpan.FromSeconds(30), s_afterLast = TimeSpan.FromSeconds(2), s_early = TimeSpan.FromSeconds(0.5);

    /// <summary>By the numbers of those who play: the place of each. Whoever gets one of the first seeks.</summary>
    readonly int[] m_places = Shuffled(server.Data.Find<minigame_data>(zone.Zone_ex_meta_id)?.Match_player_count ?? 1);

    readonly RollbackDictionary<MiniGamePlayer, Hider> m_hiders = [];
    readonly RollbackSet<MiniGamePlayer> m_geese = [];
    DateTime m_nextAlarm;

    /// <summary>The geese have been let go.</summary>
    public bool IsOn => Step == Event_Zone_Step_e.Started && Passed.TotalMilliseconds >= Rules.hide_seek_start_wait_time;

    /// <summary>Those who seek, as far as they are there.</summary>
    public IEnumerable<MiniGamePlayer> Seekers => m_geese.Where(miniGamePlayer => miniGamePlayer.IsHere);

    /// <summary>Those who still hide, as far as they are there.</summary>
    public IEnumerable<MiniGamePlayer> Hidden => m_hiders.Keys.Where(miniGamePlayer => miniGamePlayer.IsHere);

    Wire.GameConstants.HideAndSeek Rules => Server.Data.Config.minigame.hideandseek;

    /// <summary>Somebody looks like a thing now.</summary>
    public bool IsThing(MiniGamePlayer miniGamePlayer) => m_hiders.ContainsKey(miniGamePlayer) && BodyOf(miniGamePlayer) != 0;

    /// <summary>Turns somebody into his thing, or into himself again; false when he has to wait, or has been offered another one.</summary>
    public bool Disguise(MiniGamePlayer miniGamePlayer, int thing)
    {
        DateTime now = Server.Now;
        if (Step != Event_Zone_Step_e.Started || !m_hiders.TryGetValue(miniGamePlayer, out Hider? hider) || (thing == 0) != IsThing(miniGamePlayer)
            || (thing != 0 && (thing != hider.Thing || now + s_early < hider.Ready)))
            return false;
        hider.Ends = now.AddMilliseconds(Rules.hide_seek_transfer_auto_cooltime);
        hider.Ready = now.AddMilliseconds(Rules.hide_seek_transfer_cooltime);
        Turn(miniGamePlayer, thing);
        return true;
    }

    public bool Disguise(MiniGamePlayer miniGamePlayer) => m_hiders.TryGetValue(miniGamePlayer, out Hider? hider) && Disguise(miniGamePlayer, hider.Thing);

    protected override IBotAI MindOf(MiniGamePlayer neighbour) => new HideAndSeekAI(this, neighbour, Server);

    protected override Position StartOf(int number) => base.StartOf(m_places[number % m_places.Length]);

    protected override void Begin() => Cast();

    /// <summary>Gives those who are there their parts. While nobody has come it waits for the first one.</summary>
    void Cast()
    {
        // A goose that never comes finds nobody, and somebody has to hide.
        MiniGamePlayer[] there = [.. Entrants.Where(miniGamePlayer => miniGamePlayer.IsKnown)
            .OrderBy(miniGamePlayer => m_places[miniGamePlayer.Number % m_places.Length])];
        if (there.Length == 0)
            return;
        int geese = Math.Min(Geese, there.Length - 1);
        Array.ForEach(there[..geese], Seek);
        Array.ForEach(there[geese..], Hide);
        m_nextAlarm = Server.Now.AddMilliseconds(Rules.hide_seek_start_wait_time + Rules.hide_seek_runner_alarm_time);
        foreach (Avatar avatar in Present.ToArray())
            Brief(avatar);
        EndWhenAllAreFound();
    }

    /// <summary>Whoever comes back hears what he can be, and how it stands.</summary>
    protected override void OnArrived(Avatar avatar)
    {
        base.OnArrived(avatar);
        if (Step != Event_Zone_Step_e.Started)
            return;
        if (m_hiders.Count + m_geese.Count == 0)
        {
            Cast();
            return;
        }
        if (Of(avatar) is { } late && !m_hiders.ContainsKey(late) && !m_geese.Contains(late))
        {
            if (m_hiders.Count > 0)
                Hide(late);
            else
                Seek(late);
            TellScore();
        }
        Brief(avatar);
        // Those who seek may be out of his sight.
        foreach (MiniGamePlayer goose in Seekers.Where(goose => goose.Avatar != avatar))
            avatar.Player.Send(Score(goose));
    }

    protected override void OnLeft(Character character)
    {
        MiniGamePlayer? gone = Entrants.FirstOrDefault(miniGamePlayer => miniGamePlayer.Character == character);
        base.OnLeft(character);
        if (gone is null)
            return;
        m_hiders.Remove(gone);
        m_geese.Remove(gone);
        if (Step != Event_Zone_Step_e.Started)
            return;
        // Somebody has to seek.
        if (m_geese.Count == 0 && m_hiders.Count > 0)
            Seek(m_hiders.Keys.MinBy(miniGamePlayer => miniGamePlayer.Points)!);
        TellScore();
        EndWhenAllAreFound();
    }

    protected override void OnTick()
    {
        base.OnTick();
        DateTime now = Server.Now;
        bool scored = false;
        foreach ((MiniGamePlayer miniGamePlayer, Hider hider) in m_hiders.ToArray())
        {
            if (IsThing(miniGamePlayer) && now >= hider.Ends)
                Disguise(miniGamePlayer, 0);
            if (Passed < hider.NextPoint)
                continue;
            hider.NextPoint += s_unseen;
            scored |= Gain(miniGamePlayer, PointsOf(MiniPointType_e.good));
        }
        if (scored)
            TellScore();
        if (now < m_nextAlarm || Hidden.ToArray() is not { Length: > 0 } hidden)
            return;
        m_nextAlarm = now.AddMilliseconds(Rules.hide_seek_runner_alarm_time);
        Betray(hidden[Random.Shared.Next(hidden.Length)]);
    }

    /// <summary>A beak finds whoever is before it. What is heard all around only makes them jump.</summary>
    protected override void Land(MiniGamePlayer by, SkillCast skillCast, timeline_event blow, IReadOnlyList<MiniGamePlayer> met)
    {
        if (!IsOn || !m_geese.Contains(by))
            return;
        MiniGamePlayer[] hidden = [.. met.Where(m_hiders.ContainsKey)];
        if (blow.Event_type == TimeLineEventType_e.EventCrash)
        {
            Push(by, skillCast, blow, hidden);
            foreach (MiniGamePlayer miniGamePlayer in hidden)
                Betray(miniGamePlayer);
            return;
        }
        foreach (MiniGamePlayer miniGamePlayer in hidden)
        {
            Seek(miniGamePlayer);
            Gain(by, PointsOf(MiniPointType_e.kill));
            TellScore(miniGamePlayer);
        }
        EndWhenAllAreFound();
    }

    /// <summary>Whoever was never found also has the last half minute. Who isn't there at the end can't be found, and so hasn't won.</summary>
    protected override void Finish()
    {
        foreach (MiniGamePlayer gone in m_hiders.Keys.Where(miniGamePlayer => !miniGamePlayer.IsHere).ToArray())
            m_hiders.Remove(gone);
        foreach (MiniGamePlayer miniGamePlayer in m_hiders.Keys)
        {
            int before = miniGamePlayer.Points;
            Server.OnUndo(() => miniGamePlayer.Points = before);
            Gain(miniGamePlayer, PointsOf(MiniPointType_e.good) + PointsOf(MiniPointType_e.survivor));
        }
        base.Finish();
    }

    /// <summary>All of the side that has won are first, and nobody of the other one, however many points he has.</summary>
    protected override int PlaceOf(MiniGamePlayer miniGamePlayer, int place) =>
        (m_hiders.Count == 0 ? m_geese.Contains(miniGamePlayer) : m_hiders.ContainsKey(miniGamePlayer)) ? 1 : Math.Max(2, place);

    static int[] Shuffled(int count)
    {
        int[] places = [.. Enumerable.Range(0, count)];
        Random.Shared.Shuffle(places);
        return places;
    }

    int ThingFor(MiniTransformationType_e role) =>
        Row.Transformations?.Where(row => row.Transformation_type == role).ToArray() is { Length: > 0 } rows
            ? rows[Random.Shared.Next(rows.Length)].Transformation_unit_meta_id : 0;

    int PointsOf(MiniPointType_e deed) => Row.Points?.Find(point => point.Point_type == deed)?.Value ?? 0;

    static bool Gain(MiniGamePlayer miniGamePlayer, int points)
    {
        int before = miniGamePlayer.Points;
        miniGamePlayer.Points = Math.Min(MostPoints, before + points);
        return miniGamePlayer.Points != before;
    }

    void Hide(MiniGamePlayer miniGamePlayer) => m_hiders[miniGamePlayer] = new(ThingFor(MiniTransformationType_e.runner)) { NextPoint = Passed + s_unseen };

    /// <summary>A goose counts first, if the others haven't had the time to hide.</summary>
    void Seek(MiniGamePlayer miniGamePlayer)
    {
        m_hiders.Remove(miniGamePlayer);
        m_geese.Add(miniGamePlayer);
        Turn(miniGamePlayer, ThingFor(MiniTransformationType_e.tagger));
        if (!IsOn && miniGamePlayer.IsHere)
            Server.Get<SkillBuffs>().Attach(miniGamePlayer.Avatar!, miniGamePlayer.Avatar!, Counting);
    }

    void Brief(Avatar avatar)
    {
        if (Of(avatar) is { } miniGamePlayer && m_hiders.TryGetValue(miniGamePlayer, out Hider? hider))
            avatar.Player.Send(new sn_minigame_hidenseek_runner { Player_instant_id = avatar.Id, Transform_meta_id = hider.Thing });
        avatar.Player.Send(Score(null));
    }

    void TellScore(MiniGamePlayer? found = null) => Broadcast(Score(found));

    sn_minigame_hidenseek_score Score(MiniGamePlayer? found) => new()
    {
        Tagger_score = m_geese.Count, Runner_score = m_hiders.Count,
        // The type of a point is left out for whoever has been found.
        Tagger_instant_id = found?.UnitId ?? 0, Point_type = found is null ? (int)MiniPointType_e.survivor : 0,
        Rank_infos = [.. Entrants.Select(miniGamePlayer => new minigame_player_rank_info { Unit_id = miniGamePlayer.UnitId, Point = miniGamePlayer.Points })],
    };

    /// <summary>The geese hear where somebody is.</summary>
    void Betray(MiniGamePlayer miniGamePlayer)
    {
        Position position = miniGamePlayer.Avatar!.Position;
        foreach (MiniGamePlayer goose in Seekers)
        {
            goose.Avatar!.Player.Send(new sn_minigame_hidenseek_pos
            {
                Player_instant_id = miniGamePlayer.UnitId, Pos = new() { X = position.X, Y = position.Y, Z = position.Z },
            });
        }
    }

    void EndWhenAllAreFound()
    {
        if (m_hiders.Count == 0)
            Server.Scheduler.After(s_afterLast, End);
    }

    /// <summary>The thing that somebody can be, until when he is it, and when he can be it again.</summary>
    sealed record Hider(int Thing)
    {
        public DateTime Ends { get; set; }
        public DateTime Ready { get; set; }

        /// <summary>When he has been unseen for long enough once more.</summary>
        public TimeSpan NextPoint { get; set; }
    }
}
