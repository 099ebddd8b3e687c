/*
 * Shows one tab per war type with its rules and the rewards of both sides. Initialize fills the
 * tabs once, and each opening selects a tab through Set, which leads to OnSelectTab. That method
 * reads the war's metadata row and passes it to both boards.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define_guild;
using guildwar_meta;

namespace Ardo.Guilds;

/// <summary>Explains the rules and rewards of each type of guild war.</summary>
public sealed class GuildUI_WarRewardInfoPopup : UIBase2D, IUIParam<UIEmptyParam>
{
    const int FOR_THE_TIME = 52000518;

    /// <summary>Ids of the texts with the rules, in the order of the war types.</summary>
    static readonly int[] s_rules = [52000420, 52000421, 52000422];

    public RowPool<GuildWarType_e> m_listTabs = null!;
    public Label m_listRule = null!;
    public RewardBoard m_rewardWin = new(), m_rewardLose = new();

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildWarRewardInfoPopup;

    public override void Initialize()
    {
        On(m_listTabs.Chosen, OnSelectTab);
        m_listTabs.Fill(GuildManager.WarKinds);
    }

    public void Set(UIEmptyParam param)
    {
        m_listTabs.Refresh();
        m_listTabs.Choose(_ => true);
    }

    void OnSelectTab(GuildWarType_e kind)
    {
        // Rules and rewards come from the row for zone 0. Without a row the method returns and the
        // previous contents stay.
        if (GuildManager.GetWarMeta(kind, 0) is not { } row) return;
        // The position in WarKinds is the index into s_rules, so a war type added there needs a
        // rule text at the same position.
        m_listRule.Text = $"{LocalizeText.Translation(s_rules[Array.IndexOf(GuildManager.WarKinds, kind)])}\n{LocalizeText.Translation(FOR_THE_TIME)}";
        m_rewardWin.Set(row, isWin: true);
        m_rewardLose.Set(row, isWin: false);
    }

    /// <summary>The rewards for the winner or the loser.</summary>
    public sealed class RewardBoard
    {
        public Label m_lbGuildPoint = null!, m_lbGuildContribution = null!;
        public RowPool<RewardItem.IRewardData> m_grid = null!;

        public void Set(guildwar_data row, bool isWin)
        {
            m_lbGuildPoint.Text = UiFormat.Number(isWin ? row.Winner_guild_point_base : row.Loser_guild_point_base);
            m_lbGuildContribution.Text = UiFormat.Number(isWin ? row.Winner_guild_contribution_base : row.Loser_guild_contribution_base);
            // Uses the same method as the result popup, so both list the same rewards for a row.
            m_grid.Fill(GuildWarResultPopup.GetRewards(row, isWin));
        }
    }
}
