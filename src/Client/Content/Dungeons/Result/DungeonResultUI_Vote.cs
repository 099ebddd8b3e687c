using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_dungeon;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>Lets the player vote for another member of the run, within five seconds.</summary>
public sealed class DungeonResultUI_Vote : Component
{
    const float VOTE_LIMIT_TIME = 5;

    public Label m_lbTime = null!;
    public RowPool<dungeon_vote_info> m_grid = null!;

    /// <summary>Runs until the player votes, skips, or the time is over. A vote is always sent, even without a choice.</summary>
    public IEnumerator coVote(sn_dungeon_vote_info voteInfo)
    {
        Node.Active = true;
        int? own = UnitManager.Instance?.PC?.p_UnitData.InstantID;
        m_grid.Fill(
            (voteInfo.Dungeon_vote_infos ?? []).Where(info =>
                info.Instantid != own && DungeonManager.Instance.GetDungeonMemberInfo(info.Instantid) is not null));
        for (float passed = 0; Node.Active && m_grid.Data.Count > 0 && passed < VOTE_LIMIT_TIME; passed += Clock.Delta)
        {
            m_lbTime.Text = $"{(int)Math.Round(VOTE_LIMIT_TIME - passed)}";
            yield return null;
        }
        if (Node.Active) OnClickSkip();
    }

    public void OnDungeonVoteRefresh(sn_dungeon_vote vote)
    {
        foreach (Row<dungeon_vote_info> row in m_grid.Rows)
            if (row.Data.Instantid == vote.Instantid) ((DungeonResultUI_VoteItem)row).SetVoteCount(vote.Vote_count);
    }

    public void Release()
    {
        foreach (Row<dungeon_vote_info> row in m_grid.Rows) ((DungeonResultUI_VoteItem)row).Release();
    }

    internal void Vote(int userInstantId)
    {
        if (!Node.Active) return;
        NetworkManager.Instance?.cq_dungeon_vote(userInstantId);
        Release();
        Node.Active = false;
    }

    [Bound]
    void OnClickSkip() => Vote(0);
}
