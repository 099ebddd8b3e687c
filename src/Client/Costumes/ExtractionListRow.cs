using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using ardo_msg_inventory;
using costume_extraction_meta;

namespace Ardo.Costumes;

/// <summary>A stat that an extraction may give, with its range and the chance of each grade.</summary>
public sealed class ExtractionListRow : Row<ExtractionList>
{
    /// <summary>The icon of the equipment slot.</summary>
    public Sprite m_sign = null!;

    public Label m_labelStatName = null!, m_labelStatValue = null!;

    /// <summary>The chances, for the grades from Magic upwards.</summary>
    public List<Label> m_chances = [];

    protected override void Show(ExtractionList data)
    {
        IReadOnlyList<ability_info> list = data.Abilities;
        StatLine line = ExtractionValue.LinesOf(list).LastOrDefault();
        m_sign.SpriteName = GameDataFunc.GetIconExchangeName(data.Slot, DataManager.Instance.Player?.JobType ?? 0);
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

/// <summary>The stats from which an extraction chooses one, and the equipment slot that gets it.</summary>
public readonly record struct ExtractionList(costume_equip_index_e Slot, IReadOnlyList<ability_info> Abilities);
