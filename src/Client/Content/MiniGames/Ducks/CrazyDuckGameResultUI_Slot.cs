/*
 * Fills one row of the final ranking, including the reward points that the processor derived from
 * the rank.
 */
using Ardo.Ui;

namespace Ardo.Content;

public sealed class CrazyDuckGameResultUI_Slot : Row<CrazyDuckUserData>
{
    public Sprite m_sprIcon = null!;
    public Label m_lbName = null!, m_lbScore = null!, m_lbReward = null!, m_lbRank = null!;
    public Node m_objMe = null!;

    protected override void Show(CrazyDuckUserData user)
    {
        m_sprIcon.SpriteName = user.IconPath;
        (m_lbRank.Text, m_lbName.Text, m_lbScore.Text, m_lbReward.Text) = ($"{user.Rank}", Label.Escape(user.Name), $"{user.Score}", $"{user.RewardPoint}");
        // Only the name is tinted here, whereas the board's row tints the score as well.
        m_lbName.Color = user.IsMine ? CrazyDuckGameBoardUI_Slot.MY_COLOR : ConfigData.UIColor.PRICE_ABLE;
        m_objMe.Active = user.IsMine;
    }
}
