using action_meta;
using Ardo.Realm.Bots;
using ardo_msg_minigame;
using minigame_meta;
using zone_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>
/// The hide-and-seek mini game: two players seek, transformed into geese; the others hide, transformed into objects for short times. A player who is found
/// becomes a seeker, too. Players who are never found win; if there are none, the seekers do.
/// </summary>
public sealed class HideAndSeek(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours)
    : TransformationGame(server, zone, people, neighbours)
{
    const int GeeseAtStart = 2, MostPoints = 10;

    // Row IDs of a buff and a reward.
    const int Counting = 9482, Lunch = 60840;

    static readonly TimeSpan s_unseen = TimeSpan.FromSeconds(30), s_afterLast = TimeSpan.FromSeconds(2), s_early = TimeSpan.FromSeconds(0.5);

    /// <summary>The players' starting numbers in random order; the first ones seek.</summary>
    readonly int[] m_places = Shuffled(server.Data.Find<minigame_data>(zone.Zone_ex_meta_id)?.Match_player_count ?? 1, server.Random);

    readonly RollbackDictionary<MiniGamePlayer, Hider> m_hiders = [];
    readonly RollbackSet<MiniGamePlayer> m_geese = [];
    DateTime m_nextAlarm;

    /// <summary>Whether the seekers have finished counting and may search.</summary>
    public bool IsOn => Step == Event_Zone_Step_e.Started && Passed.TotalMilliseconds >= Rules.hide_seek_start_wait_time;

    /// <summary>Seekers who are present.</summary>
    public IEnumerable<MiniGamePlayer> Seekers => m_geese.Where(miniGamePlayer => miniGamePlayer.IsHere);

    /// <summary>Hiders who are present.</summary>
    public IEnumerable<MiniGamePlayer> Hidden => m_hiders.Keys.Where(miniGamePlayer => miniGamePlayer.IsHere);

    Wire.GameConstants.HideAndSeek Rules => Server.Data.Config.minigame.hideandseek;

    /// <summary>Whether the player is a hider and transformed into an object now.</summary>
    public bool IsDisguised(MiniGamePlayer miniGamePlayer) => m_hiders.ContainsKey(miniGamePlayer) && TransformationOf(miniGamePlayer) != 0;

    /// <summary>
    /// Transforms a hider into the object with this ID, or back if the ID is 0. Returns false during the cool-down, or if the player was offered another
    /// object.
    /// </summary>
    public bool Disguise(MiniGamePlayer miniGamePlayer, int thing)
    {
        DateTime now = Now;
        if (Step != Event_Zone_Step_e.Started || !m_hiders.TryGetValue(miniGamePlayer, out Hider? hider) || (thing == 0) != IsDisguised(miniGamePlayer)
            || (thing != 0 && (thing != hider.Thing || now + s_early < hider.Ready)))
            return false;
        hider.Ends = now.AddMilliseconds(Rules.hide_seek_transfer_auto_cooltime);
        hider.Ready = now.AddMilliseconds(Rules.hide_seek_transfer_cooltime);
        Transform(miniGamePlayer, thing);
        return true;
    }

    public bool Disguise(MiniGamePlayer miniGamePlayer) => m_hiders.TryGetValue(miniGamePlayer, out Hider? hider) && Disguise(miniGamePlayer, hider.Thing);

    protected override IBotAI CreateAI(MiniGamePlayer neighbour) => new HideAndSeekAI(this, neighbour, Server);

    protected override Position StartOf(int number) => base.StartOf(m_places[number % m_places.Length]);

    protected override void Begin() => AssignRoles();

    /// <summary>Assigns the roles to the players who are present. If nobody is present yet, the roles are assigned when the first player arrives.</summary>
    void AssignRoles()
    {
        // Only players who are present get a role: the game couldn't go on if the only seeker never arrived. At least one player hides.
        MiniGamePlayer[] there = [.. Entrants.Where(miniGamePlayer => miniGamePlayer.IsKnown)
            .OrderBy(miniGamePlayer => m_places[miniGamePlayer.Number % m_places.Length])];
        if (there.Length == 0)
            return;
        int geese = Math.Min(GeeseAtStart, there.Length - 1);
        Array.ForEach(there[..geese], Seek);
        Array.ForEach(there[geese..], Hide);
        m_nextAlarm = Now.AddMilliseconds(Rules.hide_seek_start_wait_time + Rules.hide_seek_runner_alarm_time);
        foreach (Avatar avatar in Present.ToArray())
            Brief(avatar);
        EndWhenAllAreFound();
    }

    /// <summary>Sends a player who arrives during the game their role and the state of the game.</summary>
    protected override void OnArrived(Avatar avatar)
    {
        base.OnArrived(avatar);
        if (Step != Event_Zone_Step_e.Started)
            return;
        if (m_hiders.Count + m_geese.Count == 0)
        {
            AssignRoles();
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
        // The player may have become a seeker while the connection was lost.
        if (Of(avatar) is { } own && m_geese.Contains(own))
            Count(own);
        Brief(avatar);
        // The client needs the list of all seekers, also of those who are too far away to be seen.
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
        // The game needs at least one seeker.
        if (m_geese.Count == 0 && m_hiders.Count > 0)
            Seek(m_hiders.Keys.MinBy(miniGamePlayer => miniGamePlayer.Points)!);
        TellScore();
        EndWhenAllAreFound();
    }

    protected override void OnTick()
    {
        base.OnTick();
        DateTime now = Now;
        bool scored = false;
        if (IsOn)
            ReleaseSeekers();
        foreach ((MiniGamePlayer miniGamePlayer, Hider hider) in m_hiders.ToArray())
        {
            if (IsDisguised(miniGamePlayer) && now >= hider.Ends)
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
        Betray(hidden[Server.Random.Next(hidden.Length)]);
    }

    /// <summary>
    /// Handles a seeker's hit. A peck finds the hiders in front of the seeker; honking only makes the hiders around jump, which shows where they are.
    /// </summary>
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

    protected internal override bool AllowsUse(Avatar avatar) => Of(avatar) is not { } miniGamePlayer || !m_geese.Contains(miniGamePlayer);

    /// <summary>Gives a hider the reward for opening an object. Its noise tells the seekers where the hider is.</summary>
    protected internal override void OnUsed(Creature thing, Avatar by)
    {
        if (Step != Event_Zone_Step_e.Started || Of(by) is not { } miniGamePlayer || !m_hiders.ContainsKey(miniGamePlayer))
            return;
        Rewards.Give(by, Lunch, Server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Event_Dungeon);
        Betray(miniGamePlayer);
    }

    /// <summary>
    /// Gives the hiders who were never found the points for the last half minute and a bonus. Hiders who aren't present at the end don't win, since nobody
    /// could find them.
    /// </summary>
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

    /// <summary>All players of the winning side get rank 1; the others get rank 2 at best, regardless of points.</summary>
    protected override int PlaceOf(MiniGamePlayer miniGamePlayer, int place) =>
        (m_hiders.Count == 0 ? m_geese.Contains(miniGamePlayer) : m_hiders.ContainsKey(miniGamePlayer)) ? 1 : Math.Max(2, place);

    static int[] Shuffled(int count, Random random)
    {
        int[] places = [.. Enumerable.Range(0, count)];
        random.Shuffle(places);
        return places;
    }

    int ThingFor(MiniTransformationType_e role) =>
        Row.Transformations?.Where(row => row.Transformation_type == role).ToArray() is { Length: > 0 } rows
            ? rows[Server.Random.Next(rows.Length)].Transformation_unit_meta_id : 0;

    int PointsOf(MiniPointType_e deed) => Row.Points?.Find(point => point.Point_type == deed)?.Value ?? 0;

    static bool Gain(MiniGamePlayer miniGamePlayer, int points)
    {
        int before = miniGamePlayer.Points;
        miniGamePlayer.Points = Math.Min(MostPoints, before + points);
        return miniGamePlayer.Points != before;
    }

    void Hide(MiniGamePlayer miniGamePlayer) => m_hiders[miniGamePlayer] = new(ThingFor(MiniTransformationType_e.runner)) { NextPoint = Passed + s_unseen };

    /// <summary>Makes a player a seeker. If the time for hiding isn't over yet, the player has to wait for its end.</summary>
    void Seek(MiniGamePlayer miniGamePlayer)
    {
        m_hiders.Remove(miniGamePlayer);
        m_geese.Add(miniGamePlayer);
        Transform(miniGamePlayer, ThingFor(MiniTransformationType_e.tagger));
        Count(miniGamePlayer);
    }

    /// <summary>Holds a seeker in place until the time for hiding is over.</summary>
    void Count(MiniGamePlayer goose)
    {
        if (!IsOn && goose.IsHere && CountingOf(goose) is null)
            Server.Get<SkillBuffs>().Attach(goose.Avatar!, goose.Avatar!, Counting);
    }

    /// <summary>Ends the counting of all seekers. The buffs of those who began to count later would last too long.</summary>
    void ReleaseSeekers()
    {
        foreach (Buff buff in Seekers.Select(CountingOf).OfType<Buff>().ToArray())
            Server.Get<SkillBuffs>().Detach(buff);
    }

    static Buff? CountingOf(MiniGamePlayer goose) => goose.Avatar!.Buffs.Find(buff => buff.Row.Meta_id == Counting);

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
        // The point type stays 0 in messages about a player who has been found.
        Tagger_instant_id = found?.UnitId ?? 0, Point_type = found is null ? (int)MiniPointType_e.survivor : 0,
        Rank_infos = [.. Entrants.Select(miniGamePlayer => new minigame_player_rank_info { Unit_id = miniGamePlayer.UnitId, Point = miniGamePlayer.Points })],
    };

    /// <summary>Sends a hider's position to the seekers.</summary>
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

    /// <summary>The object into which a hider can transform, when the transformation ends, and when it can be used again.</summary>
    sealed record Hider(int Thing)
    {
        public DateTime Ends { get; set; }
        public DateTime Ready { get; set; }

        /// <summary>Play time at which the hider gets the next point for not having been found.</summary>
        public TimeSpan NextPoint { get; set; }
    }
}
