using action_meta;
using TimeLineEventType_e = action_meta.TimeLineEventType_e;

namespace Ardo.Realm.World;

// Projectiles of monsters. Clients show them, and remove those that have hit.
public sealed partial class MonsterAI
{
    static readonly TimeSpan s_flightStep = TimeSpan.FromMilliseconds(50);

    static bool IsProjectile(timeline_event moment) => moment.Event_type == TimeLineEventType_e.EventAIProjectile;

    /// <summary>
    /// Lets a projectile fly straight ahead until it hits a character or has reached its range. The action that <paramref name="shot"/> names defines the
    /// flight: its duration, and in its first event the path as a rectangle.
    /// </summary>
    /// <param name="number">The number of the projectile within its skill, from 1.</param>
    /// <param name="landed">Called at the end of the flight with whether the projectile has hit anybody.</param>
    void Launch(Creature creature, int skill, timeline_event shot, int number, Action<bool> landed)
    {
        if (Data.Find<action_data>(shot.Play_action_meta_id) is not { Action_duration: > 0, Events: [var path, ..] } flight)
            return;
        (Position from, DateTime start) = (creature.Position, zone.Now);
        long id = ((long)creature.Id << 32) | (uint)number;
        double behind = 0;
        Fly();

        void Fly()
        {
            double share = Math.Min(1, (zone.Now - start).TotalMilliseconds / flight.Action_duration), ahead = share * path.Breath_attack_end_dist;
            bool isPresent = IsPresent(creature), met = isPresent && Land(creature, skill, path, from, id, avatar => Passes(avatar, ahead));
            behind = ahead;
            if (met || share == 1 || !isPresent)
                landed(met);
            else
                zone.After(s_flightStep, Fly);
        }

        // Whether the projectile has reached the character since the last step.
        bool Passes(Avatar avatar, double ahead)
        {
            double distance = avatar.Position.DistanceTo(from);
            return distance >= behind - avatar.Row.Radius && distance <= ahead + avatar.Row.Radius;
        }
    }
}
