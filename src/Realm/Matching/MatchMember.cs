namespace Ardo.Realm.Matching;

sealed class MatchMember(Character who)
{
    public Character Who => who;

    public bool IsNeighbour { get; } = Social.Neighbours.Is(who);

    /// <summary>Neighbours are always ready.</summary>
    public MatchingTeamMemberVote_e Vote { get; set; } = Social.Neighbours.Is(who) ? MatchingTeamMemberVote_e.Yes : MatchingTeamMemberVote_e.Wait;
}
