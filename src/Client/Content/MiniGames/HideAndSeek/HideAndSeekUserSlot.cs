/*
 * Draws one player's row on the scoreboard from a HideAndSeekUserData. Show sets the icon, name,
 * score and own-player mark on each call, so nothing remains of the player the row showed before.
 */
using Ardo.Ui;
using UIColor = Ardo.Core.ConfigData.UIColor;

namespace Ardo.Content;

/// <summary>A player on the board of hide-and-seek, with an icon for seeker or hider.</summary>
public sealed class HideAndSeekUserSlot : Row<HideAndSeekUserData>
{
    public const string TAGGER = "icon_tagger", RUNNER = "icon_runaway";

    internal static readonly Color MY_COLOR = new(242 / 255f, 200 / 255f, 94 / 255f);

    public Sprite m_sprIcon = null!;
    public Label m_lbName = null!, m_lbScore = null!;
    public Node m_objMine = null!;

    public static string IconOf(bool tagger) => tagger ? TAGGER : RUNNER;

    protected override void Show(HideAndSeekUserData user)
    {
        m_sprIcon.SpriteName = IconOf(user.IsTagger);
        m_lbName.Text = Label.Escape(user.Name);
        // The player's own colour takes precedence over the role colour, so in the player's own
        // row only the icon tells seeker from hider.
        m_lbName.Color = user.IsMine ? MY_COLOR : user.IsTagger ? UIColor.COLOR_RED_TEAM : UIColor.PRICE_ABLE;
        m_lbScore.Text = UiFormat.Number(user.Point);
        m_objMine.Active = user.IsMine;
    }
}
