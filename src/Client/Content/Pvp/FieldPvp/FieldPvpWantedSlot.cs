using Ardo.People;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>A wanted player, and the reward for killing him.</summary>
public sealed class FieldPvpWantedSlot : Row<FieldPvpWantedSlot.CellData>
{
    public PersonRow m_person = null!;
    public Label m_lbReward = null!;

    public sealed record CellData(Person Who, int Reward);

    protected override void Show(CellData cell)
    {
        m_person.Set(cell.Who);
        m_lbReward.Text = UiFormat.Number(cell.Reward);
    }
}
