using Ardo.Ui;

namespace Ardo.Items;

/// <summary>What a carving gives on plates of one grade; that of the plate that is worn is marked.</summary>
public sealed class PlateGradeRow : Row<PlateGrade>
{
    public Label m_grade = null!;
    public RowPool<PlateStat> m_grid = null!;
    public Node m_objTargetGrade = null!;

    protected override void Show(PlateGrade row)
    {
        PlateValues.ShowGrade(m_grade, row.Grade);
        m_grid.Fill(PlateValues.Of(row.Carving, row.Grade, row.Worn));
        m_objTargetGrade.Active = row.Worn?.Grade == row.Grade;
    }
}
