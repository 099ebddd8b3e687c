using abilitygroup_meta;

namespace Ardo.Realm.Bots;

/// <summary>
/// Adds bots to parties, teams, races and wars. The bots get the level and strength that the caller asks for; each bot's difficulty is always the same.
/// </summary>
public sealed class BotSpawner(GameServer server) : IFeature
{
    readonly RollbackList<Bot> m_all = [];

    public void Register(RequestHandlers handlers) => server.Ticked += Tick;

    public static BotDifficulty DifficultyOf(Character neighbour) => (BotDifficulty)(neighbour.Id % 3);

    /// <summary>Returns copies of the bots that aren't in the given list, at this level. Bots whose own level is closest come first.</summary>
    public IEnumerable<Character> AvailableFor(int level, IEnumerable<Character> besides)
    {
        HashSet<long> taken = [.. besides.Select(character => character.Id)];
        BotCharacters botCharacters = server.Get<BotCharacters>();
        return botCharacters.All.Where(neighbour => !taken.Contains(neighbour.Id)).OrderBy(neighbour => Math.Abs(neighbour.Level - level))
            .Select(neighbour => botCharacters.AtLevel(neighbour, level));
    }

    /// <summary>Adds a bot to a zone. By default it fights for its side or its leader.</summary>
    /// <param name="who">A character from <see cref="AvailableFor"/>.</param>
    /// <param name="side">The bot's side in zones with several sides; 0 for none.</param>
    /// <param name="botAI">The bot's behaviour; null for <see cref="CombatAI"/>.</param>
    /// <param name="power">The combat power that the bot needs; 0 for its own.</param>
    public Bot Spawn(Character who, Zone zone, Position position, long side = 0, IBotAI? botAI = null, int power = 0)
    {
        Avatar avatar = server.Zones.Join(Player.CreateBot(who.Account!, who), zone, position);
        avatar.Side = side;
        if (power > 0)
            Grow(avatar, power / (double)Math.Max(1, Stats.Power(who, server.Data)));
        Bot bot = new(avatar, DifficultyOf(who), botAI ?? new CombatAI(server));
        m_all.Add(bot);
        server.OnUndo(() => Despawn(bot));
        return bot;
    }

    /// <summary>Returns the bot with this character instance. The same bot can be in several zones at once, with one instance each.</summary>
    public Bot? Of(Character who) => m_all.Find(bot => bot.Avatar.Character == who);

    /// <summary>Whether the bot is in any zone, with whichever instance of its character.</summary>
    public bool IsInWorld(Character who) => m_all.Exists(bot => bot.Avatar.Character.Id == who.Id);

    /// <summary>Returns the bots that follow an avatar, always in the same order.</summary>
    public IEnumerable<Bot> FollowersOf(Avatar leader) => m_all.Where(bot => bot.Leader == leader);

    static void Grow(Avatar avatar, double times)
    {
        abilitygroup_data own = Records.Read(avatar.CombatStats.ToBytes(), new abilitygroup_data());
        (own.Attackpower, own.Defense, own.Maxhp) = ((int)(own.Attackpower * times), (int)(own.Defense * times), (int)(own.Maxhp * times));
        avatar.CombatStats = own;
        avatar.MaxHp = (int)(avatar.MaxHp * times);
        avatar.Hp = avatar.MaxHp;
    }

    public Bot? Of(Avatar avatar) => avatar.Player.IsBot ? m_all.Find(bot => bot.Avatar == avatar) : null;

    public void Despawn(Bot bot)
    {
        m_all.Remove(bot);
        ZoneManager.Withdraw(bot.Avatar.Player);
    }

    void Tick()
    {
        DateTime now = server.Now;
        // Iterates backwards, because the bot's action can remove it from the list.
        for (int i = m_all.Count - 1; i >= 0; i--)
        {
            if (i >= m_all.Count || now < m_all[i].NextThought)
                continue;
            Bot bot = m_all[i];
            if (bot.Avatar.Player.Avatar != bot.Avatar)
            {
                // The bot's zone has been closed.
                m_all.RemoveAt(i);
                continue;
            }
            bot.TrackLeader();
            bot.NextThought = now + bot.AI.Think(bot);
        }
    }
}
