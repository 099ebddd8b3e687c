using Ardo.Realm.Bots;
using skill_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>
/// A bot that hides, and that seeks once it has been found. Strong bots hide in corners and check objects often; weak bots hide anywhere, move while they hide,
/// and overlook players.
/// </summary>
sealed class HideAndSeekAI(HideAndSeek game, MiniGamePlayer own, GameServer server) : IBotAI
{
    // In metres.
    const double Sight = 17, SuspicionDistance = 6, PeckDistance = 1.5, ArrivalDistance = 0.7, WallDistance = 1.3, SearchRadius = 26, FidgetRadius = 0.8;

    const double HonkChance = 0.15;

    static readonly TimeSpan s_wait = TimeSpan.FromMilliseconds(400);

    // By bot difficulty: pause between two decisions, number of hiding places to choose from, chance to move while hiding, and chance to suspect an object.
    static readonly (TimeSpan Pause, int Places, double Fidgets, double Doubts)[] s_habits =
        [(TimeSpan.FromSeconds(1.3), 1, 0.1, 0.03), (TimeSpan.FromSeconds(0.9), 4, 0.03, 0.06), (TimeSpan.FromSeconds(0.5), 12, 0.005, 0.08)];

    Position? m_goal;
    MiniGamePlayer? m_suspect;

    public TimeSpan Think(Bot bot) =>
        game.Step != Event_Zone_Step_e.Started || bot.Avatar.IsStunned ? s_wait
        : game.Hidden.Contains(own) ? Hide(bot, s_habits[(int)bot.Difficulty])
        : game.IsOn ? Seek(bot, s_habits[(int)bot.Difficulty])
        : s_wait;

    TimeSpan Hide(Bot bot, (TimeSpan Pause, int Places, double Fidgets, double) habit)
    {
        if (game.IsDisguised(own))
        {
            if (server.Random.NextDouble() < habit.Fidgets)
                bot.WalkTo(Spot(bot, FidgetRadius));
            return habit.Pause;
        }
        if (m_goal is null || (bot.Avatar.Position.DistanceTo(m_goal.Value) < ArrivalDistance && game.Seekers.Any(goose => Sees(bot, goose))))
            m_goal = Nook(bot, habit.Places);
        if (bot.Avatar.Position.DistanceTo(m_goal.Value) > ArrivalDistance)
            bot.WalkTo(m_goal.Value);
        else if (game.Disguise(own))
            bot.Stand();
        return habit.Pause;
    }

    TimeSpan Seek(Bot bot, (TimeSpan Pause, int, double, double Doubts) habit)
    {
        // An object that moves must be a player.
        MiniGamePlayer? seen = game.Hidden.Where(other => (!game.IsDisguised(other) || other.Avatar!.Goal is not null) && Sees(bot, other))
            .MinBy(other => bot.DistanceTo(other.Avatar!));
        m_suspect = seen
            ?? (m_suspect is { } before && game.Hidden.Contains(before)
                ? before : game.Hidden.FirstOrDefault(other => bot.DistanceTo(other.Avatar!) < SuspicionDistance && server.Random.NextDouble() < habit.Doubts));
        if (m_suspect is { Avatar: { } suspect })
        {
            if (bot.DistanceTo(suspect) > PeckDistance)
                bot.WalkTo(suspect.Position);
            else if (Ready(bot, 0) is { } peck)
            {
                m_suspect = null;
                return BotCasting.Use(bot.Avatar, peck, suspect, server);
            }
            return habit.Pause / 2;
        }
        if (m_goal is null || bot.Avatar.Position.DistanceTo(m_goal.Value) < ArrivalDistance || bot.Avatar.Goal is null)
        {
            m_goal = Spot(bot, SearchRadius);
            // Now and then the bot also pecks an ordinary object, or honks to make hiders jump.
            if (server.Random.NextDouble() < HonkChance && Ready(bot, server.Random.Next(2)) is { } skill)
                return BotCasting.Use(bot.Avatar, skill, bot.Avatar, server);
        }
        bot.WalkTo(m_goal.Value);
        return habit.Pause;
    }

    skill_data? Ready(Bot bot, int number) =>
        server.Data.Find<skill_data>(Transformations.SkillsOf(game.TransformationOf(own), server.Data).ElementAtOrDefault(number)) is { } skill
            && BotCasting.IsReady(bot.Avatar, skill, server.Now) ? skill : null;

    static bool Sees(Bot bot, MiniGamePlayer other) =>
        bot.DistanceTo(other.Avatar!) is var far && far < Sight
        && (far < PeckDistance || bot.Avatar.Zone.Ground?.IsClear(bot.Avatar.Position, other.Avatar!.Position) != false);

    /// <summary>Returns the best of several random places: between walls and far from seekers.</summary>
    Position Nook(Bot bot, int choices) => Enumerable.Range(0, choices).Select(_ => Spot(bot, SearchRadius)).MaxBy(spot =>
        Enumerable.Range(0, 8).Count(i => bot.Avatar.Zone.Ground?.IsClear(spot, Beside(spot, i * Math.Tau / 8, WallDistance)) == false)
        + (game.Seekers.Select(goose => goose.Avatar!.Position.DistanceTo(spot)).DefaultIfEmpty(0).Min() / 10));

    Position Spot(Bot bot, double radius)
    {
        Position here = bot.Avatar.Position;
        for (int i = 0; i < 12; i++)
        {
            Position there = Beside(here, server.Random.NextDouble() * Math.Tau, radius * Math.Sqrt(server.Random.NextDouble()));
            if ((bot.Avatar.Zone.Ground is { } ground ? ground.Snap(there) : there) is { } position)
                return position;
        }
        return here;
    }

    static Position Beside(Position position, double direction, double far) =>
        position with { X = position.X + (Math.Sin(direction) * far), Z = position.Z + (Math.Cos(direction) * far) };
}
