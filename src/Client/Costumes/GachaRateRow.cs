/*
 * Draws one line of a gacha's chance table, which can be a kind, a grade or a single item, told
 * apart by the flags IsKind and IsGrade.
 */
using Ardo.Ui;

namespace Ardo.Costumes;

public sealed class GachaRateRow : Row<GachaRate>
{
    static readonly Color s_soft = new(0.804f, 0.729f, 0.557f);

    public Label m_ItemName = null!, m_ItemRatio = null!;
    public Node m_rule = null!, m_objLockChair = null!;

    /// <summary>
    /// The switch arms are tried in order: a kind at 0 shows a dash, a grade at 1.5 shows 1.50%,
    /// and everything else gets four decimals.
    /// </summary>
    protected override void Show(GachaRate line)
    {
        (m_ItemName.Text, m_ItemRatio.Text) = (line.Name, line switch
        {
            { IsKind: true, Percent: <= 0 } => "–",
            { IsGrade: true } => $"{line.Percent:F2}%",
            _ => $"{line.Percent:F4}%",
        });
        m_ItemName.Color = line.IsKind ? Color.White : line.IsGrade ? GameDataFunc.GetItemGradeColor(line.Grade) : s_soft;
        m_rule.Active = line.IsGrade;
        m_objLockChair.Active = line.IsLocked;
    }
}
