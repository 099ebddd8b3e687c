using Ardo.Realm.Bots;
using ardo_msg_event;

namespace Ardo.Realm.MiniGames;

/// <summary>A bot that delivers cakes. The higher its difficulty, the more cakes it carries at once and the less often it chooses a wrong door.</summary>
sealed class DeliveryKingAI(GameServer server, DeliveryKing game, MiniGamePlayer self) : IBotAI
{
    // In metres.
    const double Reach = 1.6, HelpDistance = 2.5, Sight = 14;

    // By bot difficulty: most cakes carried at once, chance of choosing a wrong door, and pause between two actions.
    static readonly (int Most, double Errs, TimeSpan Pause)[] s_habits =
        [(1, 0.25, TimeSpan.FromSeconds(12)), (2, 0.1, TimeSpan.FromSeconds(9)), (3, 0.03, TimeSpan.FromSeconds(6.5))];

    static readonly TimeSpan s_thought = TimeSpan.FromMilliseconds(250), s_help = TimeSpan.FromSeconds(1);

    int m_door;

    public TimeSpan Think(Bot bot)
    {
        Avatar avatar = bot.Avatar;
        if (game.Step != Event_Zone_Step_e.Started || avatar.IsStunned || avatar.Casting is not null)
            return s_thought;
        (int most, double errs, TimeSpan pause) = s_habits[(int)bot.Difficulty];
        if (bot.Difficulty != BotDifficulty.Sleepy
            && game.Entrants
                .FirstOrDefault(other => other != self && other.Avatar is { IsStunned: true } fallen && bot.DistanceTo(fallen) < Sight)?.Avatar is { } friend)
            return Help(bot, friend);
        int carried = game.Kinds.Sum(cake => game.Carries(self, cake));
        if (carried < most && m_door == 0 && Tray(bot) is { } tray)
            return Work(bot, tray, pause);
        if (carried == 0)
        {
            m_door = 0;
            return pause;
        }
        if (m_door == 0)
        {
            int cake = game.Kinds.Last(cake => game.Carries(self, cake) > 0);
            m_door = DeliveryKing.DoorOf(server.Random.NextDouble() < errs ? game.Kinds.First() : cake);
        }
        Creature? door = game.PlacesOf(m_door).FirstOrDefault();
        if (door is null)
            return s_thought;
        bool isThere = bot.DistanceTo(door) < Reach;
        TimeSpan time = Work(bot, door, pause);
        if (isThere)
            m_door = 0;
        return time;
    }

    /// <summary>
    /// Returns the nearest tray with a kind of cake that the bot carries already, or with any kind if it carries none. Null if the bot should deliver first.
    /// </summary>
    Creature? Tray(Bot bot) =>
        game.Kinds.Where(cake => game.Carries(self, cake) is > 0 and < DeliveryKing.MostOfAKind).SelectMany(game.PlacesOf).MinBy(bot.DistanceTo)
        ?? (game.Kinds.Any(cake => game.Carries(self, cake) > 0) ? null
            : game.Kinds.SelectMany(game.PlacesOf).MinBy(thing => bot.DistanceTo(thing) + (server.Random.NextDouble() * 6)));

    TimeSpan Work(Bot bot, Creature thing, TimeSpan pause)
    {
        if (bot.DistanceTo(thing) >= Reach)
        {
            bot.WalkTo(thing.Position.Towards(bot.Avatar.Position, 1));
            return s_thought;
        }
        bot.Stand();
        server.Get<Gimmicks>().Begin(bot.Avatar.Player, new cn_casting_gimmick_start { Gimmick_instant_id = thing.Id });
        return pause;
    }

    TimeSpan Help(Bot bot, Avatar friend)
    {
        if (bot.DistanceTo(friend) > HelpDistance)
        {
            bot.WalkTo(friend.Position.Towards(bot.Avatar.Position, 1.5));
            return s_thought;
        }
        bot.Stand();
        bot.Avatar.Zone.After(s_help, () => game.Cure(bot.Avatar, friend.Id));
        return s_help + s_thought;
    }
}
