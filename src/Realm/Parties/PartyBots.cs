using Ardo.Realm.Bots;
using ardo_msg_chatting;
using ardo_msg_party;

namespace Ardo.Realm.Social;

/// <summary>
/// Neighbours in players' parties: they come when they are asked, or when somebody has nobody, fight beside him, say a word now and then, and leave politely.
/// </summary>
public sealed class PartyBots(GameServer server) : IFeature
{
    // One place stays free for a friend.
    const int MostUnasked = 2, ListedParties = 3;

    const string Comes = "I was going that way. I am now.", Leaves = "There's soup on. Any soup.", MeetsGreat = "It was smaller on the door.",
        Fell = "I'm only looking at the ceiling.", YouFell = "Stay there. No, don't.", Won = "We did that. I've said 'we'.",
        Lost = "Now we know where the door is.";

    static readonly TimeSpan s_lonely = TimeSpan.FromSeconds(20), s_thought = TimeSpan.FromSeconds(3), s_stay = TimeSpan.FromMinutes(20),
        s_look = TimeSpan.FromSeconds(1), s_offer = TimeSpan.FromMinutes(3);

    readonly RollbackDictionary<long, Companion> m_all = [];

    /// <summary>Parties that wait for somebody, and those that ask people themselves or have sent one away: there nobody comes unasked.</summary>
    readonly RollbackSet<long> m_waiting = [], m_wishNobody = [];

    Parties Parties => server.Get<Parties>();

    Ardo.Realm.Bots.BotSpawner Mates => server.Get<Ardo.Realm.Bots.BotSpawner>();

    public void Register(RequestHandlers handlers)
    {
        // The other features are there when the clock begins.
        server.Scheduler.After(TimeSpan.Zero, () =>
        {
            Parties.Changed += Follow;
            Parties.Asked += Consider;
            Parties.Parted += Part;
        });
        server.Scheduler.Every(s_look, Look);
    }

    /// <summary>The body of a neighbour who goes along; null while he waits somewhere.</summary>
    internal Bot? Of(Character character) => m_all.GetValueOrDefault(character.Id)?.Mate;

    /// <summary>So that nobody looks for a party in vain, neighbours gather some of their own.</summary>
    internal void Gather(Character seeker)
    {
        for (int open = Parties.All.Count(party => !party.IsFull && party != Parties.Of(seeker)); open < ListedParties; open++)
        {
            int level = Math.Max(1, seeker.Level + Random.Shared.Next(-1, 2));
            Character[] people = [.. WhoComes(level).Take(1 + (open % 2))];
            if (people.Length == 0)
                return;
            Party party = Parties.Open(people[0]);
            foreach (Character other in people.Skip(1))
                Parties.Join(party, other);
            server.Scheduler.After(s_offer, () =>
            {
                if (HostOf(party) is null)
                    Parties.Close(party, party_remove_member_reason.disband);
            });
        }
    }

    IEnumerable<Character> WhoComes(int level) =>
        Mates.AvailableFor(level, server.Get<BotCharacters>().All.Where(neighbour => Parties.Of(neighbour) is not null));

    /// <summary>The player whom the neighbours of a party go along with.</summary>
    Character? HostOf(Party party) =>
        party.Members.Where(member => !BotCharacters.IsBot(member)).OrderByDescending(Parties.IsHere)
            .ThenByDescending(member => member == party.Leader).FirstOrDefault();

    void Follow(Party party)
    {
        if (HostOf(party) is not { } host)
            return;
        foreach (Character neighbour in party.Members.Where(member => BotCharacters.IsBot(member) && !m_all.ContainsKey(member.Id)).ToArray())
        {
            m_all[neighbour.Id] = new(neighbour, party, server.Now + s_stay);
            server.Scheduler.After(s_thought, () => Say(neighbour, Comes));
        }
        // A neighbour leads only until somebody comes who wants something.
        if (party.Leader is { } leader && BotCharacters.IsBot(leader))
            Parties.Lead(party, host);
        Place(party, Parties.AvatarOf(host));
    }

    bool IsLonely(Party party) =>
        !m_wishNobody.Contains(party.Id) && party.Places.Count(place => !BotCharacters.IsBot(place.Who)) == 1
            && party.Members.Count(BotCharacters.IsBot) < MostUnasked
        && HostOf(party) is { } host && Parties.AvatarOf(host) is { Zone.Run: null };

    void ComeTo(Party party)
    {
        m_waiting.Remove(party.Id);
        if (IsLonely(party) && WhoComes(HostOf(party)!.Level).FirstOrDefault() is { } neighbour)
            Parties.Join(party, neighbour);
    }

    /// <summary>He is asked, and says yes when he has put his cup away.</summary>
    void Consider(Party party, Character other)
    {
        m_wishNobody.Add(party.Id);
        if (BotCharacters.IsBot(other))
        {
            server.Scheduler.After(s_thought, () =>
            {
                if (party.PlaceOf(other) is { IsJoined: false } && HostOf(party) is { } host)
                    Parties.Accept(party, server.Get<BotCharacters>().AtLevel(other, host.Level));
            });
        }
    }

    void Part(Party party, Character character)
    {
        if (!m_all.Remove(character.Id, out Companion? companion))
            return;
        if (!companion.IsLeaving)
            m_wishNobody.Add(party.Id);
        Place(companion, null);
    }

    void Place(Party party, Avatar? host)
    {
        // All of them move before anybody is told where they are.
        if (m_all.Values.Where(companion => companion.Party == party).ToArray().Count(companion => Place(companion, host)) > 0)
            Parties.Tell(party);
    }

    /// <summary>Goes where his host is; into a run only those come who were asked there.</summary>
    bool Place(Companion companion, Avatar? host)
    {
        Bot? before = companion.Mate;
        bool follows = host is { IsReady: true, Zone.Run: null };
        if (companion.Mate is { } bot && (!follows || bot.Avatar.Zone != host!.Zone || bot.Leader != host))
        {
            Mates.Despawn(bot);
            companion.Mate = null;
        }
        if (follows && companion.Mate is null)
        {
            companion.Mate = Mates.Spawn(companion.Who, host!.Zone, host.Position);
            companion.Mate.Leader = host;
        }
        return companion.Mate != before;
    }

    void Look()
    {
        foreach (Party party in Parties.All.Where(party => IsLonely(party) && m_waiting.Add(party.Id)).ToArray())
            server.Scheduler.After(s_lonely, () => ComeTo(party));
        foreach (IGrouping<Party, Companion> group in m_all.Values.GroupBy(companion => companion.Party).ToArray())
        {
            Companion[] company = [.. group];
            Avatar? host = HostOf(group.Key) is { } player ? Parties.AvatarOf(player) : null;
            Place(group.Key, host);
            Watch(company, host);
            if (company.FirstOrDefault(companion => server.Now >= companion.Until) is { } tired && server.Now - host?.FoughtAt > s_thought)
                Go(tired);
        }
    }

    void Go(Companion companion)
    {
        Say(companion.Who, Leaves);
        companion.IsLeaving = true;
        Parties.Leave(companion.Who, party_remove_member_reason.leave);
    }

    /// <summary>One of them says what all of them see.</summary>
    void Watch(Companion[] company, Avatar? host)
    {
        Companion first = company[0];
        if (host is null || first.Mate is null)
            return;
        Creature? great = host.Zone.Near(host.Position, 30).OfType<Creature>()
            .FirstOrDefault(creature => MonsterAI.IsGreat(creature) && !creature.IsDead && creature.Enemy is not null);
        if (first.Great is { } before && great != before)
            Say(first.Who, before.IsDead ? Won : Lost);
        else if (great is not null && first.Great is null)
            Say(first.Who, MeetsGreat);
        first.Great = great;
        if (host.IsDead && !first.SeesFallen)
            Say(first.Who, YouFell);
        first.SeesFallen = host.IsDead;
        foreach (Companion companion in company.Where(each => each.Mate is not null))
        {
            if (companion.Mate!.Avatar.IsDead && !companion.IsDown)
                Say(companion.Who, Fell);
            companion.IsDown = companion.Mate.Avatar.IsDead;
        }
    }

    void Say(Character neighbour, string text)
    {
        if (Parties.Of(neighbour) is not { } party)
            return;
        sn_chatting line = new()
        {
            ChattingType = ChattingType_e.Party, Author = neighbour.Name, Contents = text, Target = "", Character_meta_id = neighbour.MetaId,
            Pc_level = (short)neighbour.Level,
            Unit_instant_id = Of(neighbour)?.Avatar.Id ?? 0, Send_time = server.Now.Ticks, Color = "", Color_box = "",
        };
        foreach (Player player in party.Members.Select(server.PlayerOf).OfType<Player>())
            player.Send(line);
    }

    sealed class Companion(Character who, Party party, DateTime until)
    {
        public Character Who => who;
        public Party Party => party;

        /// <summary>When he has had enough.</summary>
        public DateTime Until => until;

        public Bot? Mate { get; set; }

        /// <summary>He goes by himself; nobody has sent him away.</summary>
        public bool IsLeaving { get; set; }

        /// <summary>The great foe that the party fights.</summary>
        public Creature? Great { get; set; }

        public bool SeesFallen { get; set; }
        public bool IsDown { get; set; }
    }
}
