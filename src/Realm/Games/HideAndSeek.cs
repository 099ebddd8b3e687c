using Ardo.Realm.Mates;
using action_meta;
using ardo_msg_minigame;
using minigame_meta;
using zone_meta;

namespace Ardo.Realm.Games;

/// <summary>
/// Two geese with lanterns count to twenty; everybody else is a barrel, a crate, a kettle or a lump of salt, though never for long. Who is
/// found is a goose, too. Whoever isn't has won; if there is nobody like that, the geese have.
/// </summary>
public sealed class HideAndSeek(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours)
    : Masquerade(server, zone, people, neighbours)
{
    const int Geese = 2, MostPoints = 10, Counting = 9482;

    static readonly TimeSpan s_unseen = TimeSpan.FromSeconds(30), s_afterLast = TimeSpan.FromSeconds(2), s_early = TimeSpan.FromSeconds(0.5);

    /// <summary>By the numbers of those who play: the place of each. Whoever gets one of the first seeks.</summary>
    readonly int[] m_places = Shuffled(server.Data.Find<minigame_data>(zone.Zone_ex_meta_id)?.Match_player_count ?? 1);

    readonly StepMap<Entrant, Hider> m_hiders = [];
    readonly StepSet<Entrant> m_geese = [];
    DateTime m_nextAlarm;

    /// <summary>The geese have been let go.</summary>
    public bool IsOn => Step == Event_Zone_Step_e.Started && Passed.TotalMilliseconds >= Rules.hide_seek_start_wait_time;

    /// <summary>Those who seek, as far as they are there.</summary>
    public IEnumerable<Entrant> Seekers => m_geese.Where(entrant => entrant.IsHere);

    /// <summary>Those who still hide, as far as they are there.</summary>
    public IEnumerable<Entrant> Hidden => m_hiders.Keys.Where(entrant => entrant.IsHere);

    Wire.GameConstants.HideAndSeek Rules => Server.Data.Limits.minigame.hideandseek;

    /// <summary>Somebody looks like a thing now.</summary>
    public bool IsThing(Entrant entrant) => m_hiders.ContainsKey(entrant) && BodyOf(entrant) != 0;

    /// <summary>Turns somebody into his thing, or into himself again; false when he has to wait, or has been offered another one.</summary>
    public bool Disguise(Entrant entrant, int thing)
    {
        DateTime now = Server.Now;
        if (Step != Event_Zone_Step_e.Started || !m_hiders.TryGetValue(entrant, out Hider? hider) || (thing == 0) != IsThing(entrant)
            || (thing != 0 && (thing != hider.Thing || now + s_early < hider.Ready)))
            return false;
        hider.Ends = now.AddMilliseconds(Rules.hide_seek_transfer_auto_cooltime);
        hider.Ready = now.AddMilliseconds(Rules.hide_seek_transfer_cooltime);
        Turn(entrant, thing);
        return true;
    }

    public bool Disguise(Entrant entrant) => m_hiders.TryGetValue(entrant, out Hider? hider) && Disguise(entrant, hider.Thing);

    protected override IMind MindOf(Entrant neighbour) => new HidingMind(this, neighbour, Server);

    protected override Place StartOf(int number) => base.StartOf(m_places[number % m_places.Length]);

    protected override void Begin() => Cast();

    /// <summary>Gives those who are there their parts. While nobody has come it waits for the first one.</summary>
    void Cast()
    {
        // A goose that never comes finds nobody, and somebody has to hide.
        Entrant[] there = [.. Entrants.Where(entrant => entrant.IsKnown).OrderBy(entrant => m_places[entrant.Number % m_places.Length])];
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
    protected override void Arrive(Avatar avatar)
    {
        base.Arrive(avatar);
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
        foreach (Entrant goose in Seekers.Where(goose => goose.Avatar != avatar))
            avatar.Player.Send(Score(goose));
    }

    protected override void Depart(Character character)
    {
        Entrant? gone = Entrants.FirstOrDefault(entrant => entrant.Character == character);
        base.Depart(character);
        if (gone is null)
            return;
        m_hiders.Remove(gone);
        m_geese.Remove(gone);
        if (Step != Event_Zone_Step_e.Started)
            return;
        // Somebody has to seek.
        if (m_geese.Count == 0 && m_hiders.Count > 0)
            Seek(m_hiders.Keys.MinBy(entrant => entrant.Points)!);
        TellScore();
        EndWhenAllAreFound();
    }

    protected override void Pass()
    {
        base.Pass();
        DateTime now = Server.Now;
        bool scored = false;
        foreach ((Entrant entrant, Hider hider) in m_hiders.ToArray())
        {
            if (IsThing(entrant) && now >= hider.Ends)
                Disguise(entrant, 0);
            if (Passed < hider.NextPoint)
                continue;
            hider.NextPoint += s_unseen;
            scored |= Gain(entrant, PointsOf(MiniPointType_e.good));
        }
        if (scored)
            TellScore();
        if (now < m_nextAlarm || Hidden.ToArray() is not { Length: > 0 } hidden)
            return;
        m_nextAlarm = now.AddMilliseconds(Rules.hide_seek_runner_alarm_time);
        Betray(hidden[Random.Shared.Next(hidden.Length)]);
    }

    /// <summary>A beak finds whoever is before it. What is heard all around only makes them jump.</summary>
    protected override void Land(Entrant by, Deed deed, timeline_event blow, IReadOnlyList<Entrant> met)
    {
        if (!IsOn || !m_geese.Contains(by))
            return;
        Entrant[] hidden = [.. met.Where(m_hiders.ContainsKey)];
        if (blow.Event_type == TimeLineEventType_e.EventCrash)
        {
            Push(by, deed, blow, hidden);
            foreach (Entrant entrant in hidden)
                Betray(entrant);
            return;
        }
        foreach (Entrant entrant in hidden)
        {
            Seek(entrant);
            Gain(by, PointsOf(MiniPointType_e.kill));
            TellScore(entrant);
        }
        EndWhenAllAreFound();
    }

    /// <summary>Whoever was never found also has the last half minute. Who isn't there at the end can't be found, and so hasn't won.</summary>
    protected override void Finish()
    {
        foreach (Entrant gone in m_hiders.Keys.Where(entrant => !entrant.IsHere).ToArray())
            m_hiders.Remove(gone);
        foreach (Entrant entrant in m_hiders.Keys)
        {
            int before = entrant.Points;
            Server.OnUndo(() => entrant.Points = before);
            Gain(entrant, PointsOf(MiniPointType_e.good) + PointsOf(MiniPointType_e.survivor));
        }
        base.Finish();
    }

    /// <summary>All of the side that has won are first, and nobody of the other one, however many points he has.</summary>
    protected override int PlaceOf(Entrant entrant, int place) =>
        (m_hiders.Count == 0 ? m_geese.Contains(entrant) : m_hiders.ContainsKey(entrant)) ? 1 : Math.Max(2, place);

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

    static bool Gain(Entrant entrant, int points)
    {
        int before = entrant.Points;
        entrant.Points = Math.Min(MostPoints, before + points);
        return entrant.Points != before;
    }

    void Hide(Entrant entrant) => m_hiders[entrant] = new(ThingFor(MiniTransformationType_e.runner)) { NextPoint = Passed + s_unseen };

    /// <summary>A goose counts first, if the others haven't had the time to hide.</summary>
    void Seek(Entrant entrant)
    {
        m_hiders.Remove(entrant);
        m_geese.Add(entrant);
        Turn(entrant, ThingFor(MiniTransformationType_e.tagger));
        if (!IsOn && entrant.IsHere)
            Server.Get<Effects>().Attach(entrant.Avatar!, entrant.Avatar!, Counting);
    }

    void Brief(Avatar avatar)
    {
        if (Of(avatar) is { } entrant && m_hiders.TryGetValue(entrant, out Hider? hider))
            avatar.Player.Send(new sn_minigame_hidenseek_runner { Player_instant_id = avatar.Id, Transform_meta_id = hider.Thing });
        avatar.Player.Send(Score(null));
    }

    void TellScore(Entrant? found = null) => Say(Score(found));

    sn_minigame_hidenseek_score Score(Entrant? found) => new()
    {
        Tagger_score = m_geese.Count, Runner_score = m_hiders.Count,
        // The type of a point is left out for whoever has been found.
        Tagger_instant_id = found?.UnitId ?? 0, Point_type = found is null ? (int)MiniPointType_e.survivor : 0,
        Rank_infos = [.. Entrants.Select(entrant => new minigame_player_rank_info { Unit_id = entrant.UnitId, Point = entrant.Points })],
    };

    /// <summary>The geese hear where somebody is.</summary>
    void Betray(Entrant entrant)
    {
        Place place = entrant.Avatar!.Place;
        foreach (Entrant goose in Seekers)
        {
            goose.Avatar!.Player.Send(new sn_minigame_hidenseek_pos
            {
                Player_instant_id = entrant.UnitId, Pos = new() { X = place.X, Y = place.Y, Z = place.Z },
            });
        }
    }

    void EndWhenAllAreFound()
    {
        if (m_hiders.Count == 0)
            Server.Timetable.After(s_afterLast, End);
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
