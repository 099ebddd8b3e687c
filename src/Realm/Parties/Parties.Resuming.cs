using Ardo.Realm.Bots;
using static ardo_msg_party.party_member_grade_e;

namespace Ardo.Realm.Social;

// Saves the parties, so that they still exist after a restart of the server.
public sealed partial class Parties
{
    PartyState Notes => server.Accounts.Realm.Get<PartyState>();

    /// <summary>Saves the players of a party. Bots aren't saved, and neither are parties without players.</summary>
    void Note(Party party)
    {
        List<long> players = [.. party.Members.Where(member => !BotCharacters.IsBot(member)).OrderByDescending(member => member == party.Leader)
            .Select(member => member.Id)];
        if (players.Count > 0)
        {
            Notes.Players[party.Id] = players;
            return;
        }
        Notes.Players.Remove(party.Id);
        Notes.SentAway.Remove(party.Id);
    }

    /// <summary>Whether the character was removed from the party. Such a character can return only by invitation.</summary>
    bool IsSentAway(Party party, Character character) => Notes.SentAway.GetValueOrDefault(party.Id)?.Any(id => IsSame(id, character)) == true;

    /// <summary>Whether the ID belongs to a character of the same player.</summary>
    bool IsSame(long id, Character character) => server.Accounts.FindCharacter(id) is { } other
        && CharacterDirectory.PersonOf(other) == CharacterDirectory.PersonOf(character);

    void NoteSentAway(Party party, Character character)
    {
        if (!Notes.SentAway.TryGetValue(party.Id, out HashSet<long>? all))
            Notes.SentAway[party.Id] = all = [];
        all.Add(character.Id);
    }

    void Resume()
    {
        KeyValuePair<long, List<long>>[] noted = [.. Notes.Players];
        Notes.Players.Clear();
        foreach ((long id, List<long> players) in noted)
        {
            Character[] members = [.. players.Select(server.Accounts.FindCharacter).OfType<Character>()];
            if (!members.Any(member => server.Now - CharacterDirectory.LastPlayed(member) < s_absence))
                continue;
            Party party = m_parties[id] = new(id);
            m_lastId = Math.Max(m_lastId, id);
            Put(party, [.. members.Select((member, i) => new PartyMember(member, i == 0 ? Master : Normal))]);
            foreach (Character member in members)
                Await(member);
        }
        foreach (long id in Notes.SentAway.Keys.Where(id => !m_parties.ContainsKey(id)).ToArray())
            Notes.SentAway.Remove(id);
    }

    [StoredAs("PartyNotes")]
    public sealed class PartyState
    {
        /// <summary>The player characters of each party, the leader first.</summary>
        public Dictionary<long, List<long>> Players { get; set; } = [];

        public Dictionary<long, HashSet<long>> SentAway { get; set; } = [];
    }
}
