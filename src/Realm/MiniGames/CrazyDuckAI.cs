using Ardo.Realm.Bots;
using skill_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>
/// A bot in the duck mini game: swims to crumbs, and pecks ducks that have more points. Weaker bots react more slowly and choose worse crumbs.
/// </summary>
sealed class CrazyDuckAI(CrazyDuck game, MiniGamePlayer duck, GameServer server) : IBotAI
{
    const double Beak = 1.4, GoldenLure = 0.35;

    static readonly TimeSpan s_wait = TimeSpan.FromMilliseconds(300);

    // By bot difficulty: pause between two decisions, swimming speed, chance to peck, and the number of nearest crumbs from which the bot picks one at random.
    static readonly (TimeSpan Pause, double Speed, double Pecks, int Doubts)[] s_habits =
        [(TimeSpan.FromSeconds(1.5), 3.1, 0.1, 6), (TimeSpan.FromSeconds(0.9), 3.7, 0.25, 3), (TimeSpan.FromSeconds(0.45), 4.3, 0.5, 1)];

    Creature? m_crumb;

    public TimeSpan Think(Bot bot)
    {
        if (game.Step != Event_Zone_Step_e.Started || game.TransformationOf(duck) == 0)
            return s_wait;
        (TimeSpan pause, double speed, double pecks, int doubts) = s_habits[(int)bot.Difficulty];
        if (game.Entrants.FirstOrDefault(other => game.IsWorthAPeck(other, duck) && bot.DistanceTo(other.Avatar!) < Beak) is { } victim
            && server.Random.NextDouble() < pecks
            && server.Data.Find<skill_data>(Transformations.SkillsOf(game.TransformationOf(duck), server.Data).FirstOrDefault()) is { } peck
            && BotCasting.IsReady(bot.Avatar, peck, server.Now))
        {
            return BotCasting.Use(bot.Avatar, peck, victim.Avatar!, server);
        }
        if (m_crumb is null || !game.Crumbs.Contains(m_crumb))
        {
            Creature[] near = [.. game.Crumbs.OrderBy(crumb => bot.DistanceTo(crumb) * (CrazyDuck.IsGolden(crumb) ? GoldenLure : 1)).Take(doubts)];
            m_crumb = near.Length == 0 ? null : near[server.Random.Next(near.Length)];
        }
        if (m_crumb is not null)
            bot.WalkTo(m_crumb.Position, speed);
        return pause;
    }
}
