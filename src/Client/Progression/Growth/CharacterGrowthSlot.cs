/*
 * Shows one growth link as a row and passes a click on to CharacterGrowthPopupUI, which decides
 * where the link leads.
 */
using Ardo.Ui;
using growth_meta;

namespace Ardo.Progression;

/// <summary>Shows a feature in which an area of growth can be improved.</summary>
public sealed class CharacterGrowthSlot : Row<growth_link_data>
{
    public Label lbName = null!, lbContentsName = null!;
    public Sprite sprIcon = null!;
    public Button btnMove = null!;

    protected override void Show(growth_link_data link)
    {
        lbName.Text = link.Meta_name;
        lbContentsName.Text = link.Display_ui_name;
        sprIcon.SpriteName = link.Icon_name;
        // LinkProblem is evaluated when the row is filled, not when the button is clicked.
        btnMove.DisabledReason = CharacterGrowthPopupUI.LinkProblem(link.Display_ui_type);
    }

    [Bound]
    void OnClickMove() => CharacterGrowthPopupUI.OnClickMove(Data);
}
