using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Shows the stats that a slot option gives with a plate of a certain grade. The worn plate's grade is marked.</summary>
public sealed class PlateSlotOptionRow : Row<PlateSlotOption>
{
    public Label m_grade = null!;
    public RowPool<PlateStat> m_grid = null!;
    public Node m_objTargetGrade = null!;

    protected override void Show(PlateSlotOption row)
    {
        PlateValues.ShowGrade(m_grade, row.Grade);
        m_grid.Fill(PlateValues.Of(row.Carving, row.Grade, row.Worn));
        m_objTargetGrade.Active = row.Worn?.Grade == row.Grade;
    }
}
