using Ardo.Realm.Social;
using abilitygroup_meta;

namespace Ardo.Realm.Mates;

/// <summary>
/// The neighbours as company: they fill parties, teams, races and wars. They come at the strength that is asked for, whatever theirs is in town,
/// and each plays as well as he always does.
/// </summary>
public sealed class Mates(GameServer server) : IFeature
{
    readonly StepList<Mate> m_all = [];

    public void Register(Handlers handlers) => server.Ticked += Live;

    /// <summary>How well a neighbour plays.</summary>
    public static Wit WitOf(Character neighbour) => (Wit)(neighbour.Id % 3);

    /// <summary>Neighbours who could come now, nearest to the level first: each a body of his own, of which nothing is kept.</summary>
    public IEnumerable<Character> WhoComes(int level, IEnumerable<Character> besides)
    {
        HashSet<long> taken = [.. besides.Select(character => character.Id)];
        Neighbours neighbours = server.Get<Neighbours>();
        return neighbours.All.Where(neighbour => !taken.Contains(neighbour.Id)).OrderBy(neighbour => Math.Abs(neighbour.Level - level))
            .Select(neighbour => neighbours.At(neighbour, level));
    }

    /// <summary>Puts somebody into a zone. Without a mind of another kind he fights for his side, and for whom he goes along with.</summary>
    /// <param name="who">One of those who can come.</param>
    /// <param name="zone">Where.</param>
    /// <param name="place">And where there.</param>
    /// <param name="side">Whose he is, where there are sides.</param>
    /// <param name="mind">What he does.</param>
    /// <param name="power">How strong he has to be; his own strength if none is asked for.</param>
    public Mate Join(Character who, Zone zone, Place place, long side = 0, IMind? mind = null, int power = 0)
    {
        Avatar avatar = server.Worlds.Join(Player.Nobody(who.Account!, who), zone, place);
        avatar.Side = side;
        if (power > 0)
            Grow(avatar, power / (double)Math.Max(1, Stats.Power(who, server.Data)));
        Mate mate = new(avatar, WitOf(who), mind ?? new Fighter(server));
        m_all.Add(mate);
        server.OnUndo(() => Leave(mate));
        return mate;
    }

    /// <summary>The body in which somebody came; a neighbour may be in several places at once.</summary>
    public Mate? Of(Character who) => m_all.Find(mate => mate.Avatar.Character == who);

    static void Grow(Avatar avatar, double times)
    {
        abilitygroup_data own = Records.Read(avatar.Strength.ToBytes(), new abilitygroup_data());
        (own.Attackpower, own.Defense, own.Maxhp) = ((int)(own.Attackpower * times), (int)(own.Defense * times), (int)(own.Maxhp * times));
        avatar.Strength = own;
        avatar.MaxHp = (int)(avatar.MaxHp * times);
        avatar.Hp = avatar.MaxHp;
    }

    public Mate? Of(Avatar avatar) => avatar.Player.IsNobody ? m_all.Find(mate => mate.Avatar == avatar) : null;

    public void Leave(Mate mate)
    {
        m_all.Remove(mate);
        Worlds.Withdraw(mate.Avatar.Player);
    }

    void Live()
    {
        DateTime now = server.Now;
        // From the end, since a thought may be the last one.
        for (int i = m_all.Count - 1; i >= 0; i--)
        {
            if (i >= m_all.Count || now < m_all[i].NextThought)
                continue;
            Mate mate = m_all[i];
            if (mate.Avatar.Player.Avatar != mate.Avatar)
            {
                // His zone was closed.
                m_all.RemoveAt(i);
                continue;
            }
            mate.Watch();
            mate.NextThought = now + mate.Mind.Think(mate);
        }
    }
}
