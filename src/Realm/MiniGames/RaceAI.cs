using Ardo.Realm.Bots;
using minigame_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>A bot in a race: follows the track as well as its difficulty allows, and is distracted now and then.</summary>
sealed class RaceAI(Race race) : IBotAI
{
    const double Ahead = 6, Sway = 1.1;

    /// <summary>Share of its speed that a bot keeps while it has flour in its eyes.</summary>
    const double Blind = 0.85;

    static readonly TimeSpan s_glance = TimeSpan.FromMilliseconds(200);

    // By bot difficulty: share of the vehicle's full speed, distractions per second, duration of a distraction, and seconds until the bot uses an item.
    static readonly (double Share, double Slips, TimeSpan Slip, double Thinks)[] s_habits =
        [(0.87, 0.045, TimeSpan.FromSeconds(1.6), 9), (0.95, 0.03, TimeSpan.FromSeconds(1.1), 5), (0.97, 0.015, TimeSpan.FromSeconds(0.8), 2.5)];

    readonly double m_side = (race.Server.Random.NextDouble() * 2) - 1;
    double m_speed;
    DateTime? m_usesAt, m_boostsAt;

    public TimeSpan Think(Bot bot)
    {
        if (race.Step != Event_Zone_Step_e.Started || race.RacerOf(bot.Avatar) is not { } racer)
        {
            bot.Stand();
            return s_glance;
        }
        Avatar avatar = bot.Avatar;
        (double share, double slips, TimeSpan slip, double thinks) = s_habits[(int)bot.Difficulty];
        if (m_speed == 0)
            m_speed = avatar.Speed;
        race.Touch(avatar);
        if (racer.Time is null && race.Server.Random.NextDouble() < slips * s_glance.TotalSeconds)
        {
            bot.Stand();
            return slip;
        }
        UseThings(racer, thinks);
        if (avatar.Sum(StatType_e.State_Blind) > 0)
            share *= Blind;
        double way = racer.Distance + Ahead;
        // After the finish, bots ride on a little, out of the way of the others.
        (double x, double y, double z) = race.Track.At(Math.Min(way, race.Track.Length), m_side * Sway);
        Position goal = new(x + Math.Max(0, way - race.Track.Length), y, z);
        goal = avatar.Zone.Ground?.Snap(goal) ?? avatar.Zone.Ground?.Snap(Centre(way)) ?? goal;
        if (racer.Time is not null && avatar.Position.DistanceTo(goal) < 1)
            bot.Stand();
        else
            avatar.Zone.Walk(avatar, goal with { Angle = avatar.Position.AngleTo(goal) }, m_speed * share);
        return s_glance;
    }

    Position Centre(double way)
    {
        (double x, double y, double z) = race.Track.At(way);
        return new(x, y, z);
    }

    void UseThings(Racer racer, double thinks)
    {
        DateTime now = race.Server.Now;
        Avatar avatar = racer.Entrant.Avatar!;
        if (racer.Item == 0)
            m_usesAt = null;
        else if (now >= (m_usesAt ??= now.AddSeconds(thinks * (0.5 + race.Server.Random.NextDouble()))))
            race.UseItem(avatar, race.NextAhead(racer));
        if (racer.Boost != RacingBoostStatusType_e.RacingBoostStatus_Ready)
            m_boostsAt = null;
        else if (now >= (m_boostsAt ??= now.AddSeconds(thinks * race.Server.Random.NextDouble())))
            race.UseBoost(avatar);
    }
}
