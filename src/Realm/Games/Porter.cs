/*
 * Chooses one small action per thought for a neighbour in the cake game and returns how long to
 * wait before the next. Think first helps a held entrant nearby, then loads cakes up to a limit
 * set by wit, then carries them to a door. The chosen door stays in m_door between thoughts, and
 * while it is set no more cakes are taken. Work and Help both walk until near enough and only then
 * act.
 */
using Ardo.Realm.Mates;
using ardo_msg_event;

namespace Ardo.Realm.Games;

/// <summary>A neighbour who carries cakes: the better he plays, the more he takes at once and the seldomer he knocks at a wrong door.</summary>
sealed class Porter(GameServer server, Cakes game, Entrant self) : IMind
{
    const double Reach = 1.6, Hand = 2.5, Shout = 14;

    // By wit: how many he carries at most, how often he mistakes the door, and the pause between two things.
    static readonly (int Most, double Errs, TimeSpan Pause)[] s_habits =
        [(1, 0.25, TimeSpan.FromSeconds(12)), (2, 0.1, TimeSpan.FromSeconds(9)), (3, 0.03, TimeSpan.FromSeconds(6.5))];

    static readonly TimeSpan s_thought = TimeSpan.FromMilliseconds(250), s_help = TimeSpan.FromSeconds(1);

    /// <summary>
    /// The door being walked to; 0 while none is chosen, which is also what allows loading.
    /// </summary>
    int m_door;

    public TimeSpan Think(Mate mate)
    {
        Avatar avatar = mate.Avatar;
        if (game.Step != Event_Zone_Step_e.Started || avatar.IsHeld || avatar.Casting is not null)
            return s_thought;
        (int most, double errs, TimeSpan pause) = s_habits[(int)mate.Wit];
        if (mate.Wit != Wit.Sleepy
            && game.Entrants
                .FirstOrDefault(other => other != self && other.Avatar is { IsHeld: true } fallen && mate.DistanceTo(fallen) < Shout)?.Avatar is { } friend)
            return Help(mate, friend);
        int carried = game.Kinds.Sum(cake => game.Carries(self, cake));
        if (carried < most && m_door == 0 && Tray(mate) is { } tray)
            return Work(mate, tray, pause);
        if (carried == 0)
        {
            m_door = 0;
            return pause;
        }
        if (m_door == 0)
        {
            // The last kind carried decides the door. A mistake takes the first kind's door
            // instead, which is still the right one if that is the kind carried.
            int cake = game.Kinds.Last(cake => game.Carries(self, cake) > 0);
            m_door = Cakes.DoorOf(Random.Shared.NextDouble() < errs ? game.Kinds.First() : cake);
        }
        Creature? door = game.PlacesOf(m_door).FirstOrDefault();
        if (door is null)
            return s_thought;
        // Measured before Work, which acts within the same Reach: only a visit that really began
        // ends the trip, while a mere step towards the door keeps it.
        bool isThere = mate.DistanceTo(door) < Reach;
        TimeSpan time = Work(mate, door, pause);
        if (isThere)
            m_door = 0;
        return time;
    }

    /// <summary>The nearest cake of the kind that he carries already, or of any.</summary>
    Creature? Tray(Mate mate) =>
        game.Kinds.Where(cake => game.Carries(self, cake) is > 0 and < Cakes.MostOfAKind).SelectMany(game.PlacesOf).MinBy(mate.DistanceTo)
        ?? (game.Kinds.Any(cake => game.Carries(self, cake) > 0) ? null
            : game.Kinds.SelectMany(game.PlacesOf).MinBy(thing => mate.DistanceTo(thing) + (Random.Shared.NextDouble() * 6)));

    TimeSpan Work(Mate mate, Creature thing, TimeSpan pause)
    {
        if (mate.DistanceTo(thing) >= Reach)
        {
            mate.WalkTo(thing.Place.Towards(mate.Avatar.Place, 1));
            return s_thought;
        }
        mate.Stand();
        server.Get<Gimmicks>().Begin(mate.Avatar.Player, new cn_casting_gimmick_start { Gimmick_instant_id = thing.Id });
        return pause;
    }

    TimeSpan Help(Mate mate, Avatar friend)
    {
        if (mate.DistanceTo(friend) > Hand)
        {
            mate.WalkTo(friend.Place.Towards(mate.Avatar.Place, 1.5));
            return s_thought;
        }
        mate.Stand();
        mate.Avatar.Zone.After(s_help, () => game.Cure(mate.Avatar, friend.Id));
        // The next thought comes 1.25 seconds later, after the cure at 1 second.
        return s_help + s_thought;
    }
}
