/*
 * Shows one row of the result list from a User that HideAndSeekResultUI has already combined with
 * its reward; nothing is calculated here.
 */
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>A player in the result of hide-and-seek, with his reward.</summary>
public sealed class HideAndSeekResultSlot : Row<HideAndSeekResultUI.User>
{
    public Sprite m_sprIcon = null!;
    public Label m_lbName = null!, m_lbScore = null!, lbGold = null!, lbEventPoint = null!;
    public Node m_objMine = null!;

    protected override void Show(HideAndSeekResultUI.User user)
    {
        m_sprIcon.SpriteName = HideAndSeekUserSlot.IconOf(user.Data.IsTagger);
        // Escaped so that characters in a player's name aren't read as label markup.
        m_lbName.Text = Label.Escape(user.Data.Name);
        m_lbName.Color = user.Data.IsMine ? HideAndSeekUserSlot.MY_COLOR : Color.White;
        (m_lbScore.Text, lbGold.Text, lbEventPoint.Text) = (UiFormat.Number(user.Data.Point), $"{user.Gold}", $"{user.EventPoint}");
        m_objMine.Active = user.Data.IsMine;
        // Switches the label's parent, so everything under it disappears when there is no gold.
        // Event points stay visible even at 0.
        lbGold.Node.Parent?.Active = user.Gold > 0;
    }
}
