using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>Lists the areas in which a character can grow, with a grade for each and one for the total.</summary>
public sealed class CharacterGrowSetting : Component, ICharacterUISetting
{
    public RowPool<GrowthArea> m_grid = null!;
    public List<Label> m_listRanks = [];

    /// <summary>Visible if something can be improved in one of the areas.</summary>
    public Node m_objBadge = null!;

    public enum eGROWTH
    {
        SKILL,
        EQUIP,
        COMBATMISSION,
        POTENTIAL,
        REINFORCE,
        PLATE,
        SOCKET,
        VEHICLE,
        PET,
        SPECIALIZATION,
        COSTUME,
        MAX,
    }

    public void Initialize()
    {
        List<GrowthArea> areas = GrowthArea.Of(DataManager.Instance.Access<CharacterInfo>(), DataManager.Instance.Access<CharacterInfo>().IsMine);
        m_grid.Fill(areas);
        m_objBadge.Active = areas.Exists(area => area.HasBadge);
        string grade = GrowthArea.GetGrade(areas.Sum(area => area.Ratio) / Math.Max(1, areas.Count));
        foreach (Label rank in m_listRanks) rank.ShowGrade(grade);
    }
}
