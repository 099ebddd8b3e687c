/*
 * Fills one button of the cheat window, with the text in one of two labels: beside the picture if
 * there is one, otherwise on the button. The other label is switched off.
 */
using Ardo.Ui;

namespace Ardo.DevTools;

/// <summary>Shows a cheat as a button.</summary>
public sealed class CheatInfo : Row<Cheat>
{
    public Label labelItem = null!, m_lbBeside = null!;
    public TextureWidget m_texPicture = null!;

    protected override void Show(Cheat cheat)
    {
        bool pictured = cheat.Picture is not null;
        (labelItem.Active, m_lbBeside.Active) = (!pictured, pictured);
        Label label = pictured ? m_lbBeside : labelItem;
        (label.Text, label.Color) = (cheat.Label(), cheat.Tint);
        (m_texPicture.Active, m_texPicture.Texture) = (pictured, cheat.Picture);
    }
}
