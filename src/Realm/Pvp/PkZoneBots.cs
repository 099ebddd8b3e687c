using Ardo.Realm.Bots;
using Ardo.Wire;

namespace Ardo.Realm.Pvp;

/// <summary>Spawns bots with PK mode on while a PK zone is open, so that players there find opponents.</summary>
public sealed class PkZoneBots(GameServer server) : IFeature
{
    // Each player in PK mode meets one bot at a time. The bot appears between Nearest and Farthest metres away from the player. Directions are tried in steps
    // of Turn degrees until a free place is found.
    const double Nearest = 24, Farthest = 40, Turn = 30;

    static readonly TimeSpan s_look = TimeSpan.FromSeconds(8);

    readonly RollbackList<Bot> m_out = [];

    /// <summary>Bots that have appeared since the zone opened. The others are chosen first, since a player gets a reward for each bot only once.</summary>
    readonly RollbackSet<long> m_seen = [];

    public void Register(RequestHandlers handlers) => server.Scheduler.Every(s_look, Look);

    void Look()
    {
        PkZones pkZones = server.Get<PkZones>();
        Avatar[] hunters = [.. server.Avatars
            .Where(avatar => avatar.IsReady && new TeamId(avatar.TeamId).IsPK && pkZones.IsOpen(avatar.Zone.Row))];
        foreach (Bot bot in m_out.Where(bot => bot.Avatar.IsDead || !Array.Exists(hunters, hunter => hunter.Zone == bot.Avatar.Zone)).ToArray())
        {
            m_out.Remove(bot);
            server.Get<BotSpawner>().Despawn(bot);
        }
        if (hunters.Length == 0)
            m_seen.Clear();
        foreach (Avatar hunter in hunters.Where(hunter => !hunter.IsDead))
        {
            if (m_out.Count(bot => bot.Avatar.Zone == hunter.Zone) < hunters.Count(other => other.Zone == hunter.Zone) && PlaceNear(hunter) is { } position)
                Come(hunter, position);
        }
    }

    void Come(Avatar hunter, Position position)
    {
        BotSpawner botSpawner = server.Get<BotSpawner>();
        Character[] free = [.. botSpawner.AvailableFor(hunter.Character.Level, m_out.Select(bot => bot.Avatar.Character))];
        if ((Array.Find(free, who => !m_seen.Contains(who.Id)) ?? free.FirstOrDefault()) is not { } who)
            return;
        m_seen.Add(who.Id);
        m_out.Add(botSpawner.Spawn(who, hunter.Zone, position, TeamId.Everybody, new Prowler(server)));
    }

    /// <summary>Returns a position at some distance from which a bot can walk to the player; null if there is none.</summary>
    Position? PlaceNear(Avatar hunter)
    {
        double first = server.Random.NextDouble() * 360;
        for (double turn = 0; turn < 360; turn += Turn)
        {
            (double sin, double cos) = Math.SinCos((first + turn) * Math.PI / 180);
            double away = Nearest + (server.Random.NextDouble() * (Farthest - Nearest));
            Position position = hunter.Position with { X = hunter.Position.X + (sin * away), Z = hunter.Position.Z + (cos * away) };
            if (hunter.Zone.Ground is not { } ground)
                return position;
            if (ground.Snap(position) is { } found && ground.IsClear(hunter.Position, found))
                return found;
        }
        return null;
    }

    /// <summary>The AI of a bot with PK mode on: it walks to the nearest character in PK mode and fights it.</summary>
    sealed class Prowler(GameServer server) : IBotAI
    {
        const double Sight = 20, Scent = 70;

        static readonly TimeSpan s_step = TimeSpan.FromMilliseconds(500);

        readonly CombatAI m_combatAI = new(server);

        public TimeSpan Think(Bot bot)
        {
            Avatar avatar = bot.Avatar;
            Avatar? prey = avatar.Zone.Avatars.Where(other =>
                other != avatar && other is { IsReady: true, IsDead: false } && avatar.IsEnemy(other) && bot.DistanceTo(other) < Scent).MinBy(bot.DistanceTo);
            if (avatar.IsDead)
                return s_step;
            if (prey is null || bot.DistanceTo(prey) < Sight)
                return m_combatAI.Think(bot);
            bot.WalkTo(prey.Position);
            return s_step;
        }
    }
}
