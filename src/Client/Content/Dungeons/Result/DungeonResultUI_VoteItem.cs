/*
 * Shows one candidate of the vote with guild, name, character and best score. DungeonResultUI_Vote
 * fills the rows, passes new vote counts to SetVoteCount and calls Release when the vote ends. A
 * click goes the other way, handing the member's id to that window.
 */
using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using Ardo.World;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>A member to vote for, with his best score.</summary>
public sealed partial class DungeonResultUI_VoteItem : Row<dungeon_vote_info>
{
    const int THANK = 86132;

    public Label m_lbGuild = null!, m_lbName = null!, m_lbRankName = null!, m_lbRankPoint = null!, m_lbRankInfo = null!,
        m_lbVoteCount = null!, m_lbThank = null!;
    public Sprite m_sprGuild = null!;
    public Node m_objVoteMark = null!;
    public CharacterStage m_transPlayer = null!;

    /// <summary>
    /// The mark and the count exclude each other: the mark stands for zero votes.
    /// </summary>
    public void SetVoteCount(int count)
    {
        (m_objVoteMark.Active, m_lbVoteCount.Active) = (count == 0, count != 0);
        m_lbVoteCount.Text = $"+{count}";
    }

    public void Release() => m_transPlayer.Release();

    protected override void Show(dungeon_vote_info info)
    {
        // A member whose data can't be found leaves the row as it was.
        if (DungeonManager.Instance.GetDungeonMemberInfo(info.Instantid) is not { } member) return;
        SetGuild(member);
        m_lbName.Text = $"Lv.{member.level} {Label.Escape(member.name)}";
        m_lbThank.Text = LocalizeText.Translation(THANK, Label.Escape(member.name));
        m_transPlayer.Show(view => view.Set(member.pvParam));
        // Comes before the return below, so that a member without a best score starts at zero
        // votes too.
        SetVoteCount(0);
        if (info.Rank_info is not { } best) return;
        (m_lbRankName.Text, m_lbRankPoint.Text) = (DungeonResultUI_RankItem.GetRankTypeName(best.Type), UiFormat.Number(best.Point));
        // Percentage of the category's total, cut off rather than rounded: 45 of 120 points give
        // 37. A total of 0 gives 0 instead of a division by zero.
        int share = info.Type_total_player_rank_point == 0 ? 0 : (int)((float)best.Point / info.Type_total_player_rank_point * 100);
        m_lbRankInfo.Text = DungeonResultUI_RankItem.GetShare(best.Type) is not 0 and var text ? LocalizeText.Translation(text, share) : "";
    }

    void SetGuild(DungeonManager.UnitInfo member)
    {
        m_sprGuild.Active = member.guildDbId >= 1;
        m_lbGuild.Text = "";
        if (m_sprGuild.Active)
            GuildMarks.ShowHouse(m_sprGuild, m_lbGuild, (member.guildName, member.guildEmblem), (member.allianceName, member.allianceEmblem));
    }

    [Bound]
    void OnClickSelect() => Node.GetAbove<DungeonResultUI_Vote>()!.Vote(Data.Instantid);
}
