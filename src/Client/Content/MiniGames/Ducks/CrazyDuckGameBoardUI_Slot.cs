/*
 * Fills one row of the board's ranking and highlights the player's own.
 */
using Ardo.Ui;
using UIColor = Ardo.Core.ConfigData.UIColor;

namespace Ardo.Content;

/// <summary>A player in the ranking of "crazy duck".</summary>
public sealed class CrazyDuckGameBoardUI_Slot : Row<CrazyDuckUserData>
{
    /// <summary>
    /// CrazyDuckGameResultUI_Slot uses this colour, too, so a change here also affects the result.
    /// </summary>
    internal static readonly Color MY_COLOR = new(242 / 255f, 200 / 255f, 94 / 255f);

    public Sprite m_sprIcon = null!;
    public Label m_lbName = null!, m_lbScore = null!;
    public Node m_objMe = null!;

    protected override void Show(CrazyDuckUserData user)
    {
        m_sprIcon.SpriteName = user.IconPath;
        (m_lbName.Text, m_lbScore.Text) = (Label.Escape(user.Name), $"{user.Score}");
        // Both cases are written, so a row refilled with another player loses the highlight.
        m_lbName.Color = m_lbScore.Color = user.IsMine ? MY_COLOR : UIColor.PRICE_ABLE;
        m_objMe.Active = user.IsMine;
    }
}
