using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Everything that the jewels in worn gear give: the watches that they keep together, and each of them.</summary>
public sealed class SocketUI_Summary : Component
{
    public Node m_objDetail = null!;
    public RowPool<JewelSummary> m_rows = null!;
    public Label m_labelCombatPower = null!;

    public bool IsOpen => m_objDetail.Active;

    /// <summary>Watches first, then the jewels by the places of their gear.</summary>
    public static List<JewelSummary> Collect()
    {
        List<Item.Element> jewels = [.. DataManager.Instance.Access<Equip>().IeDicEquipDbIDs.OrderBy(place => place.Key).Select(place => place.Value).Distinct()
            .Select(id => ItemManager.GetElement(id, out Item.Element gear) ? Jewels.JewelOf(gear) : default).Where(jewel => jewel.IsValid)];
        return
        [
            .. jewels.Where(jewel => jewel.Awaken != 0).GroupBy(jewel => jewel.Awaken).Select(watch => new JewelSummary(watch.Key, watch.Count(), default)),
            .. jewels.Select(jewel => new JewelSummary(0, 0, jewel)),
        ];
    }

    public void Refresh()
    {
        if (!IsOpen) return;
        List<JewelSummary> rows = Collect();
        m_rows.Fill(rows);
        m_labelCombatPower.Text = rows.Sum(row => row.Power).ToString("n0");
    }

    public void Open()
    {
        m_objDetail.Active = true;
        Refresh();
    }

    [Bound]
    public void OnClickClose() => m_objDetail.Active = false;
}
