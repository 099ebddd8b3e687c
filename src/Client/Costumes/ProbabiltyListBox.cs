/*
 * Fills the chance list for one gacha: SetRatio takes the heading and icon from the gacha's type
 * and the rows from GachaRate.Of, and the close handler goes back through the window that holds
 * the box.
 */
using Ardo.Data;
using Ardo.Ui;
using costumegacha_meta;

namespace Ardo.Costumes;

/// <summary>The list of a gacha's chances, which two windows share.</summary>
public sealed class ProbabiltyListBox : Component
{
    const int WINGS = 50865, CHAIR = 900969521;

    public Sprite m_spIcon = null!;
    public Label m_labelType = null!;
    public RowPool<GachaRate> m_listTable = null!;

    public void SetRatio(costumegacha_data trunk, int character)
    {
        m_labelType.Text = trunk.Costumegacha_type switch
        {
            costumegacha_type_e.wing => LocalizeText.Translation(WINGS),
            costumegacha_type_e.chair => LocalizeText.Translation(CHAIR),
            _ => trunk.Meta_name,
        };
        m_spIcon.SpriteName = GameDataFunc.GetCostumeGachaIcon(trunk.Costumegacha_type);
        m_listTable.Fill(GachaRate.Of(trunk, character));
    }

    /// <summary>
    /// The box isn't a window itself, so it looks for a UIBase2D above it; without one, nothing
    /// happens.
    /// </summary>
    [Bound]
    void OnClose() => Node.GetAbove<UIBase2D>()?.Back();
}
