/*
 * Holds one character's place and vote in a team; Matchmaking changes the vote and sends it to
 * clients.
 */
using Ardo.Realm.Bots;

namespace Ardo.Realm.Matching;

sealed class MatchMember(Character who)
{
    // Bots are always ready.
    readonly RollbackValue<MatchingTeamMemberVote_e> m_vote =
        new(BotCharacters.IsBot(who) ? MatchingTeamMemberVote_e.Yes : MatchingTeamMemberVote_e.Wait);

    public Character Who => who;

    public bool IsBot { get; } = BotCharacters.IsBot(who);

    /// <summary>
    /// Matchmaking resets this to Wait for people only, so bots keep their initial Yes.
    /// </summary>
    public MatchingTeamMemberVote_e Vote { get => m_vote.Value; set => m_vote.Value = value; }
}
