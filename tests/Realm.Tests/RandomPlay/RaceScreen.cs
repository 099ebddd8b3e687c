using Ardo.Realm.Accounts;
using Ardo.Realm.MiniGames;
using Ardo.Realm.World;
using Ardo.Wire;
using ActiveType_e = activate_meta.ActiveType_e;
using ardo_msg_area;
using ardo_msg_minigame;
using item_meta;
using minigame_meta;
using trigger_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The race: the player rides along the track all the time, and touches what lies there.</summary>
sealed class RaceScreen(RandomPlayer player) : MiniGameControls<Race>(player)
{
    /// <summary>How far ahead the player steers, and how far from the middle of the track, in metres.</summary>
    const double Ahead = 12, Sway = 2.5;

    /// <summary>How near to the goal a racer has arrived, and how much the shown distances may differ from the realm's.</summary>
    const double Near = 1, Apart = 20;

    /// <summary>
    /// Where the lap begins, it also ends. After a restart, the client can't tell who is near the goal from somebody who has never ridden off.
    /// </summary>
    const double Start = 25;

    /// <summary>Emoticons that the client shows for a player who has hit somebody, and for one who hasn't.</summary>
    const int Glad = 89140002, Sorry = 89140003;

    static readonly TimeSpan s_steer = TimeSpan.FromSeconds(0.7), s_rest = TimeSpan.FromSeconds(4);

    readonly Dictionary<int, DateTime> m_used = [];
    readonly RaceTrack m_track = new(player.Play.Game.Data.Config.minigame.racing.track);

    /// <summary>How far all racers have come, as the client works it out.</summary>
    readonly Dictionary<int, double> m_ways = [];

    int m_item;
    bool m_isIn;
    DateTime m_next;

    protected override IEnumerable<Deed> Actions => m_isIn ? [] :
    [
        new(4, UseItem),
        new(4, () => Look((game, own) => game.RacerOf(own.Avatar)!.Boost == RacingBoostStatusType_e.RacingBoostStatus_Ready)
            ? new cq_minigame_racing_use_boost() : null),
        new(1, Rest),
    ];

    protected override void Open()
    {
        (m_item, m_isIn) = (0, false);
        m_used.Clear();
        m_ways.Clear();
    }

    public override void Take(Record message)
    {
        base.Take(message);
        switch (message)
        {
            case sa_minigame_racing_enter_trigger { Finish: true }:
                m_isIn = true;
                break;
            case sa_minigame_racing_enter_trigger { Gaugeup: false } answer:
                m_item = answer.Item_meta_id;
                break;
            case sa_minigame_racing_use_item:
                m_item = 0;
                break;
            case sn_minigame_racing_use_item_result { Target_instant_id: not 0 } result when result.Attack_instant_id == Player.Unit:
                Player.Send(new cq_emoticon { Emoticon_meta_id = result.Is_success ? Glad : Sorry });
                break;
            case sn_minigame_racing_pos { Infos: var racers }:
                racers.ForEach(Follow);
                break;
            case sn_minigame_racing_trigger_cooltime notice:
                m_used[notice.Trigger_meta_id] = notice.Usable ? Play.Game.Now.AddMilliseconds(notice.Cooltime) : DateTime.MaxValue;
                break;
        }
    }

    public override void Wait()
    {
        if (!IsOn || m_isIn || Play.Game.Now < m_next)
            return;
        m_next = Play.Game.Now + s_steer;
        double side = (Log.Random.NextDouble() - 0.5) * 2 * Sway;
        ((double x, double y, double z), Position here) =
            Look((game, own) => (game.Track.At(game.RacerOf(own.Avatar)!.Distance + Ahead, side), own.Avatar!.Position));
        Player.Send(new cn_zone_move_unit { Dest_x = x, Dest_y = y, Dest_z = z });
        foreach (trigger_data spot in Play.Game.Data.Rows<trigger_data>().Values.Where(spot => Touches(spot, here)).ToArray())
            Player.Send(new cq_minigame_racing_enter_trigger { Trigger_meta_id = spot.Meta_id, X = here.X, Y = here.Y, Z = here.Z });
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) =>
        !IsOn || avatar.Zone.Run is not Race race || race.RacerOf(avatar) is not { } own ? [] :
        [
            new("end of the race", m_isIn, own.Time is not null || own.Distance > race.Track.Length - Near),
            new("item of the race", m_isIn ? 0 : m_item, m_isIn ? 0 : own.Item),
            new("ways of the racers", Fact.Set(race.Entrants.Select(entrant => race.RacerOf(entrant.Avatar)).OfType<Racer>().Where(IsMisplaced)
                .Select(racer => (racer.Entrant.UnitId, m_ways[racer.Entrant.UnitId], racer.Distance))), ""),
        ];

    bool IsMisplaced(Racer racer) => racer is { Time: null, Distance: > Start }
        && m_ways.TryGetValue(racer.Entrant.UnitId, out double way) && Math.Abs(way - racer.Distance) > Apart;

    void Follow(minigame_member_info racer)
    {
        (double x, double y, double z) = (racer.Pos.X, racer.Pos.Y, racer.Pos.Z);
        m_ways[racer.Unit_id] = m_ways.TryGetValue(racer.Unit_id, out double before) ? m_track.Follow(before, x, y, z)
            : m_track.Find(Player.Part<MiniGameBoard>().Played, x, y, z);
    }

    /// <summary>Whether the player touches something that can be used. The character has ridden on by some metres since the last look.</summary>
    bool Touches(trigger_data spot, Position here) => spot.Zone_meta_id == Look((game, _) => game.Zone.Row.Meta_id)
        && here.DistanceTo(new(spot.X, spot.Y, spot.Z)) < spot.Radius + 3 && m_used.GetValueOrDefault(spot.Meta_id) <= Play.Game.Now
        && (m_item == 0 || Play.Game.Data.ActivationOf(spot)?.Active_type is ActiveType_e.race_complete or ActiveType_e.race_gaugeup);

    Record? Rest()
    {
        m_next = Play.Game.Now + s_rest;
        Position here = Look((_, own) => own.Avatar!.Position);
        return new cn_zone_stop_unit { StopPosition_x = here.X, StopPosition_y = here.Y, StopPosition_z = here.Z };
    }

    /// <summary>Uses the item. What is thrown flies at somebody ahead.</summary>
    Record? UseItem()
    {
        if (m_item == 0)
            return null;
        Extra_Type_e kind = Play.Game.Data.Find<item_data>(m_item)!.Extra_type;
        if (kind == Extra_Type_e.Race_boostCharge && Look((game, own) => game.RacerOf(own.Avatar)!.Boost) == RacingBoostStatusType_e.RacingBoostStatus_Ing)
            return null;
        return Twice(new cq_minigame_racing_use_item
        {
            Target_instant_id = kind switch
            {
                Extra_Type_e.Race_missile => Look((game, own) => Log.Pick(game.Entrants.Select(other => game.RacerOf(other.Avatar))
                    .Where(other => other?.Distance > game.RacerOf(own.Avatar)!.Distance))?.Entrant.UnitId ?? 0),
                Extra_Type_e.Race_boostCharge or Extra_Type_e.Race_shield => Player.Unit,
                _ => 0,
            },
        });
    }
}
