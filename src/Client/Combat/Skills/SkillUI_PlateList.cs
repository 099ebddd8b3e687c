using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The equipped plates that affect the selected skill.</summary>
public sealed class SkillUI_PlateList : Component
{
    /// <summary>The height at which the list begins to scroll, and the height of the panel's other parts.</summary>
    const int MOST_HEIGHT = 264, AROUND = 64;

    public RowPool<item_data> m_grid = null!;
    public Button m_btnClose = null!;

    public void Initialize() => m_btnClose.Clicked.Add(() => Node.Active = false);

    /// <summary>Lists the plates for a skill. The panel is as high as the list, up to the height at which the list scrolls.</summary>
    public void Set(skill_data skill)
    {
        List<item_data> plates = DataManager.Instance.Access<Equip>().GetSkillPlateInfo(skill.Meta_id);
        int row = m_grid.m_row.Node.Get<Widget>()!.Height + m_grid.gap;
        Node.Get<Widget>()!.Height = Math.Min(row * Math.Max(1, plates.Count), MOST_HEIGHT) + AROUND;
        m_grid.Fill(plates);
    }
}
