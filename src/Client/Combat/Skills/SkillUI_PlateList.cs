using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The equipped plates that affect the selected skill.</summary>
public sealed class SkillUI_PlateList : Component
{
    public RowPool<item_data> m_grid = null!;
    public Button m_btnClose = null!;

    public void Initialize() => m_btnClose.Clicked.Add(() => Node.Active = false);

    public void Set(skill_data skill) => m_grid.Fill(DataManager.Instance.Access<Equip>().GetSkillPlateInfo(skill.Meta_id));
}
