using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using costume_extraction_meta;

namespace Ardo.Costumes;

/// <summary>A stat that an extraction may give, with its range and the chance of each grade.</summary>
public sealed class ExtractionListRow : Row<IReadOnlyList<ability_info>>
{
    public Sprite m_sign = null!;
    public Label m_labelStatName = null!, m_labelStatValue = null!;

    /// <summary>The chances, for the grades from Magic upwards.</summary>
    public List<Label> m_chances = [];

    protected override void Show(IReadOnlyList<ability_info> list)
    {
        StatLine line = ExtractionValue.LinesOf(list).FirstOrDefault();
        m_sign.SpriteName = GameDataFunc.GetStatMark(line.Type);
        (m_labelStatName.Text, m_labelStatValue.Text) = (line.Title, ExtractionValue.RangeOf(list));
        double all = list.Sum(entry => entry.Rate);
        for (int i = 0; i < m_chances.Count; i++)
        {
            ItemGrade_e grade = ItemGrade_e.Magic + i;
            m_chances[i].Text = $"{list.Where(entry => entry.Grade == grade).Sum(entry => entry.Rate) * 100 / all:0.#}%";
            m_chances[i].Color = GameDataFunc.GetItemGradeColor(grade);
        }
    }
}
