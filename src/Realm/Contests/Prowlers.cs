using Ardo.Realm.Mates;
using Ardo.Wire;

namespace Ardo.Realm.Contests;

/// <summary>While the hunt is on, some of the coast's people have their collars up, too: whoever hunts finds somebody, and is found.</summary>
public sealed class Prowlers(GameServer server) : IFeature
{
    // One at a time for each who hunts: it is a hunt, not an ambush. They come from so far away.
    const double Nearest = 24, Farthest = 40, Turn = 30;

    static readonly TimeSpan s_look = TimeSpan.FromSeconds(8);

    readonly StepList<Mate> m_out = [];

    /// <summary>Who has been out in this hunt. Others come first, since everybody is worth something once.</summary>
    readonly StepSet<long> m_seen = [];

    public void Register(Handlers handlers) => server.Timetable.Every(s_look, Look);

    void Look()
    {
        Collars collars = server.Get<Collars>();
        Avatar[] hunters = [.. server.Everybody
            .Where(avatar => avatar.IsReady && new TeamId(avatar.TeamId).IsPK && collars.IsOpen(avatar.Zone.Row))];
        foreach (Mate mate in m_out.Where(mate => mate.Avatar.IsDead || !Array.Exists(hunters, hunter => hunter.Zone == mate.Avatar.Zone)).ToArray())
        {
            m_out.Remove(mate);
            server.Get<Mates.Mates>().Leave(mate);
        }
        if (hunters.Length == 0)
            m_seen.Clear();
        foreach (Avatar hunter in hunters.Where(hunter => !hunter.IsDead))
        {
            if (m_out.Count(mate => mate.Avatar.Zone == hunter.Zone) < hunters.Count(other => other.Zone == hunter.Zone) && PlaceNear(hunter) is { } place)
                Come(hunter, place);
        }
    }

    void Come(Avatar hunter, Place place)
    {
        Mates.Mates mates = server.Get<Mates.Mates>();
        Character[] free = [.. mates.WhoComes(hunter.Character.Level, m_out.Select(mate => mate.Avatar.Character))];
        if ((Array.Find(free, who => !m_seen.Contains(who.Id)) ?? free.FirstOrDefault()) is not { } who)
            return;
        m_seen.Add(who.Id);
        m_out.Add(mates.Join(who, hunter.Zone, place, TeamId.Everybody, new Prowler(server)));
    }

    /// <summary>Somewhere out of reach from where one can walk up to him; none if he stands in a corner.</summary>
    static Place? PlaceNear(Avatar hunter)
    {
        double first = Random.Shared.NextDouble() * 360;
        for (double turn = 0; turn < 360; turn += Turn)
        {
            (double sin, double cos) = Math.SinCos((first + turn) * Math.PI / 180);
            double away = Nearest + (Random.Shared.NextDouble() * (Farthest - Nearest));
            Place place = hunter.Place with { X = hunter.Place.X + (sin * away), Z = hunter.Place.Z + (cos * away) };
            if (hunter.Zone.Ground is not { } ground)
                return place;
            if (ground.Stand(place) is { } found && ground.IsClear(hunter.Place, found))
                return found;
        }
        return null;
    }

    /// <summary>Goes after the nearest turned-up collar, and fights whom he meets.</summary>
    sealed class Prowler(GameServer server) : IMind
    {
        const double Sight = 20, Scent = 70;

        static readonly TimeSpan s_step = TimeSpan.FromMilliseconds(500);

        readonly Fighter m_fighter = new(server);

        public TimeSpan Think(Mate mate)
        {
            Avatar avatar = mate.Avatar;
            Avatar? prey = avatar.Zone.Avatars.Where(other =>
                other != avatar && other is { IsReady: true, IsDead: false } && avatar.IsEnemy(other) && mate.DistanceTo(other) < Scent).MinBy(mate.DistanceTo);
            if (avatar.IsDead)
                return s_step;
            if (prey is null || mate.DistanceTo(prey) < Sight)
                return m_fighter.Think(mate);
            mate.WalkTo(prey.Place);
            return s_step;
        }
    }
}
