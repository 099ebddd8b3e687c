using Ardo.Realm.Bots;
using ardo_msg_chatting;
using ardo_msg_party;

namespace Ardo.Realm.Social;

/// <summary>
/// Bots in players' parties. They come when they are invited or when a player is alone in a party, fight beside the player, chat now and then, and leave after
/// a while.
/// </summary>
public sealed class PartyBots(GameServer server) : IFeature
{
    // MostUnasked: maximum number of bots that join a party uninvited; one place stays free for another player. ListedParties: bots open parties until the list
    // has this many. Choice: number of bots from which the next one is chosen.
    const int MostUnasked = 2, ListedParties = 3, Choice = 5;

    const string MeetsGreat = "It was smaller on the door.", Fell = "I'm only looking at the ceiling.", YouFell = "Stay there. No, don't.",
        Won = "We did that. I've said 'we'.", Lost = "Now we know where the door is.";

    // What bots say in turn when they come and when they leave.
    static readonly string[] s_comes =
    [
        "I was going that way. I am now.", "I heard walking. I know how that goes.", "I told them I was out. Now it's true.",
        "Somebody has to carry the sandwiches. I've eaten them.",
    ];
    static readonly string[] s_leaves =
    [
        "There's soup on. Any soup.", "I've left a lamp on. I'd like to see it.", "My boots are going home. I'm in them.",
        "I said I'd be back by dark. I didn't say which.",
    ];

    static readonly TimeSpan s_lonely = TimeSpan.FromSeconds(20), s_thought = TimeSpan.FromSeconds(3), s_stay = TimeSpan.FromMinutes(20),
        s_look = TimeSpan.FromSeconds(1), s_offer = TimeSpan.FromMinutes(3);

    readonly RollbackDictionary<long, Companion> m_all = [];

    /// <summary>
    /// m_waiting: IDs of the parties that a bot will join soon. m_wishNobody: IDs of the parties that no bot joins uninvited, because they have invited
    /// somebody or removed a bot.
    /// </summary>
    readonly RollbackSet<long> m_waiting = [], m_wishNobody = [];

    /// <summary>When each bot has last left a party.</summary>
    readonly RollbackDictionary<long, DateTime> m_left = [];

    int m_comings, m_leavings;

    Parties Parties => server.Get<Parties>();

    BotSpawner BotSpawner => server.Get<BotSpawner>();

    public void Register(RequestHandlers handlers)
    {
        Parties.Changed += Follow;
        Parties.Asked += Consider;
        Parties.MemberLeft += Part;
        server.Scheduler.Every(s_look, Look);
    }

    /// <summary>Returns the bot that plays this character in a party; null while it isn't in the world.</summary>
    internal Bot? Of(Character character) => m_all.GetValueOrDefault(character.Id)?.Bot;

    /// <summary>Opens parties of bots if the list of open parties would be too short.</summary>
    internal void OpenBotParties(Character seeker)
    {
        for (int open = Parties.All.Count(party => !party.IsFull && party != Parties.Of(seeker)); open < ListedParties; open++)
        {
            int level = Math.Max(1, seeker.Level + server.Random.Next(-1, 2));
            Character[] people = [.. AvailableBots(level).Take(1 + (open % 2))];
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

    IEnumerable<Character> AvailableBots(int level) =>
        BotSpawner.AvailableFor(level, server.Get<BotCharacters>().All.Where(neighbour => Parties.Of(neighbour) is not null));

    /// <summary>Returns the player whom the bots of a party follow.</summary>
    Character? HostOf(Party party) =>
        party.Members.Where(member => !BotCharacters.IsBot(member)).OrderByDescending(Parties.IsHere)
            .ThenByDescending(member => member == party.Leader).FirstOrDefault();

    void Follow(Party party)
    {
        if (HostOf(party) is not { } host)
            return;
        Character[] newcomers = [.. party.Members.Where(member => BotCharacters.IsBot(member) && !m_all.ContainsKey(member.Id))];
        foreach (Character neighbour in newcomers)
            m_all[neighbour.Id] = new(neighbour, party, server.Now + s_stay);
        // Only one of the bots that have joined together says something.
        if (newcomers.Length > 0)
            server.Scheduler.After(s_thought, () => Say(newcomers[0], s_comes[m_comings++ % s_comes.Length]));
        // A bot leads a party only until a player joins.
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
        // Chooses the bot whose last party was longest ago, so that the same bot doesn't come back at once.
        if (IsLonely(party)
            && AvailableBots(HostOf(party)!.Level).Take(Choice).MinBy(other => (m_left.GetValueOrDefault(other.Id), server.Random.Next())) is { } neighbour
            && Parties.Join(party, neighbour) is null)
            m_all[neighbour.Id].IsUninvited = true;
    }

    /// <summary>Handles an invitation: a bot accepts after a short delay.</summary>
    void Consider(Party party, Character other)
    {
        // After an invitation, no more bots join uninvited. The exception is a player who is invited to the last place: a bot may make room then, and another
        // one can come if the player declines.
        if (!party.IsFull || BotCharacters.IsBot(other))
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
        m_left[character.Id] = server.Now;
        if (!companion.IsLeaving)
            m_wishNobody.Add(party.Id);
        Place(companion, null);
    }

    void Place(Party party, Avatar? host)
    {
        // All bots are moved before the party is told their positions.
        if (m_all.Values.Where(companion => companion.Party == party).ToArray().Count(companion => Place(companion, host)) > 0)
            Parties.Tell(party);
    }

    /// <summary>
    /// Moves a bot to the zone of the player whom it follows. Bots of a party don't follow the player into runs, which have bots of their own.
    /// </summary>
    bool Place(Companion companion, Avatar? host)
    {
        Bot? before = companion.Bot;
        bool follows = host is { IsReady: true, Zone.Run: null };
        if (companion.Bot is { } bot && (!follows || bot.Avatar.Zone != host!.Zone || bot.Leader != host))
        {
            BotSpawner.Despawn(bot);
            companion.Bot = null;
        }
        if (follows && companion.Bot is null)
        {
            companion.Bot = BotSpawner.Spawn(companion.Who, host!.Zone, host.Position);
            companion.Bot.Leader = host;
        }
        return companion.Bot != before;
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
            // Nobody leaves while the player is away or in a run, where the same bots may be fighting in the player's team.
            if (host is not { Zone.Run: null })
                continue;
            Watch(company, host);
            // An uninvited bot makes room when a player has taken the last place, so that another player can join. If there are two such bots, one leaves as
            // soon as a player is invited to that place, so that a second player can be invited, too.
            bool makesRoom = group.Key.IsFull && !BotCharacters.IsBot(group.Key.Places[^1].Who)
                && (group.Key.Places.All(place => place.IsJoined) || company.Count(companion => companion.IsUninvited) > 1);
            if (company.FirstOrDefault(companion => server.Now >= companion.Until || (makesRoom && companion.IsUninvited)) is { } leaver
                && server.Now - host.LastFightAt > s_thought)
                Go(leaver);
        }
    }

    void Go(Companion companion)
    {
        Say(companion.Who, s_leaves[m_leavings++ % s_leaves.Length]);
        companion.IsLeaving = true;
        Parties.Leave(companion.Who, party_remove_member_reason.leave);
    }

    /// <summary>Lets one bot of the party comment on what happens in a fight.</summary>
    void Watch(Companion[] company, Avatar host)
    {
        Companion first = company[0];
        if (first.Bot is null)
            return;
        Creature? great = host.Zone.Near(host.Position, 30).OfType<Creature>()
            .FirstOrDefault(creature => MonsterAI.IsBoss(creature) && !creature.IsDead && creature.Enemy is not null);
        if (first.Boss is { } before && great != before)
            Say(first.Who, before.IsDead ? Won : Lost);
        else if (great is not null && first.Boss is null)
            Say(first.Who, MeetsGreat);
        first.Boss = great;
        if (host.IsDead && !first.SeesFallen)
            Say(first.Who, YouFell);
        first.SeesFallen = host.IsDead;
        foreach (Companion companion in company.Where(each => each.Bot is not null))
        {
            if (companion.Bot!.Avatar.IsDead && !companion.IsDown)
                Say(companion.Who, Fell);
            companion.IsDown = companion.Bot.Avatar.IsDead;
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

        /// <summary>When the bot leaves the party by itself.</summary>
        public DateTime Until => until;

        public Bot? Bot { get; set; }

        public bool IsUninvited { get; set; }

        /// <summary>Whether the bot leaves by itself and wasn't removed by a player.</summary>
        public bool IsLeaving { get; set; }

        /// <summary>The boss that the party is fighting; null if there is none.</summary>
        public Creature? Boss { get; set; }

        public bool SeesFallen { get; set; }
        public bool IsDown { get; set; }
    }
}
