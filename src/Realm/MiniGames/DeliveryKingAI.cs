using Ardo.Realm.Bots;
using ardo_msg_event;

namespace Ardo.Realm.MiniGames;

/// <summary>A neighbour who carries cakes: the better he plays, the more he takes at once and the seldomer he knocks at a wrong door.</summary>
sealed class DeliveryKingAI(GameServer server, DeliveryKing game, MiniGamePlayer self) : IBotAI
{
    const double Reach = 1.6, Hand = 2.5, Shout = 14;

    // By wit: how many he carries at most, how often he mistakes the door, and the pause between two things.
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
                .FirstOrDefault(other => other != self && other.Avatar is { IsStunned: true } fallen && bot.DistanceTo(fallen) < Shout)?.Avatar is { } friend)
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
            m_door = DeliveryKing.DoorOf(Random.Shared.NextDouble() < errs ? game.Kinds.First() : cake);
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

    /// <summary>The nearest cake of the kind that he carries already, or of any.</summary>
    Creature? Tray(Bot bot) =>
        game.Kinds.Where(cake => game.Carries(self, cake) is > 0 and < DeliveryKing.MostOfAKind).SelectMany(game.PlacesOf).MinBy(bot.DistanceTo)
        ?? (game.Kinds.Any(cake => game.Carries(self, cake) > 0) ? null
            : game.Kinds.SelectMany(game.PlacesOf).MinBy(thing => bot.DistanceTo(thing) + (Random.Shared.NextDouble() * 6)));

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
        if (bot.DistanceTo(friend) > Hand)
        {
            bot.WalkTo(friend.Position.Towards(bot.Avatar.Position, 1.5));
            return s_thought;
        }
        bot.Stand();
        bot.Avatar.Zone.After(s_help, () => game.Cure(bot.Avatar, friend.Id));
        return s_help + s_thought;
    }
}
