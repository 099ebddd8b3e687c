namespace Ardo.Realm.Matching;

sealed class MatchMember(Character who)
{
    // Neighbours are always ready.
    readonly StepValue<MatchingTeamMemberVote_e> m_vote =
        new(Social.Neighbours.Is(who) ? MatchingTeamMemberVote_e.Yes : MatchingTeamMemberVote_e.Wait);

    public Character Who => who;

    public bool IsNeighbour { get; } = Social.Neighbours.Is(who);

    public MatchingTeamMemberVote_e Vote { get => m_vote.Value; set => m_vote.Value = value; }
}
