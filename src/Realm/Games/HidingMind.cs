using Ardo.Realm.Mates;
using skill_meta;

namespace Ardo.Realm.Games;

/// <summary>
/// A neighbour who hides, and seeks once he is a goose. Good ones sit in corners and look twice at every barrel; sleepy ones sit down
/// anywhere, fidget, and walk past.
/// </summary>
sealed class HidingMind(HideAndSeek game, Entrant own, GameServer server) : IMind
{
    const double Sight = 17, Suspicious = 6, Beak = 1.5, There = 0.7, Wall = 1.3, Around = 26, Honks = 0.15, Step = 0.8;

    static readonly TimeSpan s_wait = TimeSpan.FromMilliseconds(400);

    // By wit: the pause between two thoughts, among how many places he chooses, how often he fidgets, and how often a thing seems odd to him.
    static readonly (TimeSpan Pause, int Places, double Fidgets, double Doubts)[] s_habits =
        [(TimeSpan.FromSeconds(1.3), 1, 0.1, 0.03), (TimeSpan.FromSeconds(0.9), 4, 0.03, 0.06), (TimeSpan.FromSeconds(0.5), 12, 0.005, 0.08)];

    Place? m_goal;
    Entrant? m_suspect;

    public TimeSpan Think(Mate mate) =>
        game.Step != Event_Zone_Step_e.Started || mate.Avatar.IsHeld ? s_wait
        : game.Hidden.Contains(own) ? Hide(mate, s_habits[(int)mate.Wit])
        : game.IsOn ? Seek(mate, s_habits[(int)mate.Wit])
        : s_wait;

    TimeSpan Hide(Mate mate, (TimeSpan Pause, int Places, double Fidgets, double) habit)
    {
        if (game.IsThing(own))
        {
            if (Random.Shared.NextDouble() < habit.Fidgets)
                mate.WalkTo(Spot(mate, Step));
            return habit.Pause;
        }
        if (m_goal is null || (mate.Avatar.Place.DistanceTo(m_goal.Value) < There && game.Seekers.Any(goose => Sees(mate, goose))))
            m_goal = Nook(mate, habit.Places);
        if (mate.Avatar.Place.DistanceTo(m_goal.Value) > There)
            mate.WalkTo(m_goal.Value);
        else if (game.Disguise(own))
            mate.Stand();
        return habit.Pause;
    }

    TimeSpan Seek(Mate mate, (TimeSpan Pause, int, double, double Doubts) habit)
    {
        // What walks is no barrel.
        Entrant? seen = game.Hidden.Where(other => (!game.IsThing(other) || other.Avatar!.Goal is not null) && Sees(mate, other))
            .MinBy(other => mate.DistanceTo(other.Avatar!));
        m_suspect = seen
            ?? (m_suspect is { } before && game.Hidden.Contains(before)
                ? before : game.Hidden.FirstOrDefault(other => mate.DistanceTo(other.Avatar!) < Suspicious && Random.Shared.NextDouble() < habit.Doubts));
        if (m_suspect is { Avatar: { } suspect })
        {
            if (mate.DistanceTo(suspect) > Beak)
                mate.WalkTo(suspect.Place);
            else if (Ready(mate, 0) is { } peck)
            {
                m_suspect = null;
                return Repertoire.Use(mate.Avatar, peck, suspect, server);
            }
            return habit.Pause / 2;
        }
        if (m_goal is null || mate.Avatar.Place.DistanceTo(m_goal.Value) < There || mate.Avatar.Goal is null)
        {
            m_goal = Spot(mate, Around);
            // Now and then it really was a barrel, and now and then one has to ask.
            if (Random.Shared.NextDouble() < Honks && Ready(mate, Random.Shared.Next(2)) is { } skill)
                return Repertoire.Use(mate.Avatar, skill, mate.Avatar, server);
        }
        mate.WalkTo(m_goal.Value);
        return habit.Pause;
    }

    skill_data? Ready(Mate mate, int number) =>
        server.Data.Find<skill_data>(Bodies.SkillsOf(game.BodyOf(own), server.Data).ElementAtOrDefault(number)) is { } skill
            && Repertoire.IsReady(mate.Avatar, skill, server.Now) ? skill : null;

    static bool Sees(Mate mate, Entrant other) =>
        mate.DistanceTo(other.Avatar!) is var far && far < Sight
        && (far < Beak || mate.Avatar.Zone.Ground?.IsClear(mate.Avatar.Place, other.Avatar!.Place) != false);

    /// <summary>The best of some places: between walls, and far from lanterns.</summary>
    Place Nook(Mate mate, int choices) => Enumerable.Range(0, choices).Select(_ => Spot(mate, Around)).MaxBy(spot =>
        Enumerable.Range(0, 8).Count(i => mate.Avatar.Zone.Ground?.IsClear(spot, Beside(spot, i * Math.Tau / 8, Wall)) == false)
        + (game.Seekers.Select(goose => goose.Avatar!.Place.DistanceTo(spot)).DefaultIfEmpty(0).Min() / 10));

    static Place Spot(Mate mate, double radius)
    {
        Place here = mate.Avatar.Place;
        for (int i = 0; i < 12; i++)
        {
            Place there = Beside(here, Random.Shared.NextDouble() * Math.Tau, radius * Math.Sqrt(Random.Shared.NextDouble()));
            if ((mate.Avatar.Zone.Ground is { } ground ? ground.Stand(there) : there) is { } place)
                return place;
        }
        return here;
    }

    static Place Beside(Place place, double direction, double far) =>
        place with { X = place.X + (Math.Sin(direction) * far), Z = place.Z + (Math.Cos(direction) * far) };
}
