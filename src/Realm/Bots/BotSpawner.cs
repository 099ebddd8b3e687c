using abilitygroup_meta;

namespace Ardo.Realm.Bots;

/// <summary>
/// The neighbours as company: they fill parties, teams, races and wars. They come at the strength that is asked for, whatever theirs is in town,
/// and each plays as well as he always does.
/// </summary>
public sealed class BotSpawner(GameServer server) : IFeature
{
    readonly RollbackList<Bot> m_all = [];

    public void Register(RequestHandlers handlers) => server.Ticked += Live;

    /// <summary>How well a neighbour plays.</summary>
    public static BotDifficulty DifficultyOf(Character neighbour) => (BotDifficulty)(neighbour.Id % 3);

    /// <summary>Neighbours who could come now, nearest to the level first: each a body of his own, of which nothing is kept.</summary>
    public IEnumerable<Character> AvailableFor(int level, IEnumerable<Character> besides)
    {
        HashSet<long> taken = [.. besides.Select(character => character.Id)];
        BotCharacters botCharacters = server.Get<BotCharacters>();
        return botCharacters.All.Where(neighbour => !taken.Contains(neighbour.Id)).OrderBy(neighbour => Math.Abs(neighbour.Level - level))
            .Select(neighbour => botCharacters.AtLevel(neighbour, level));
    }

    /// <summary>Puts somebody into a zone. Without a mind of another kind he fights for his side, and for whom he goes along with.</summary>
    /// <param name="who">One of those who can come.</param>
    /// <param name="zone">Where.</param>
    /// <param name="position">And where there.</param>
    /// <param name="side">Whose he is, where there are sides.</param>
    /// <param name="botAI">What he does.</param>
    /// <param name="power">How strong he has to be; his own strength if none is asked for.</param>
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

    /// <summary>The body in which somebody came; a neighbour may be in several places at once.</summary>
    public Bot? Of(Character who) => m_all.Find(bot => bot.Avatar.Character == who);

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

    void Live()
    {
        DateTime now = server.Now;
        // From the end, since a thought may be the last one.
        for (int i = m_all.Count - 1; i >= 0; i--)
        {
            if (i >= m_all.Count || now < m_all[i].NextThought)
                continue;
            Bot bot = m_all[i];
            if (bot.Avatar.Player.Avatar != bot.Avatar)
            {
                // His zone was closed.
                m_all.RemoveAt(i);
                continue;
            }
            bot.TrackLeader();
            bot.NextThought = now + bot.AI.Think(bot);
        }
    }
}
