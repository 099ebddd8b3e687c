using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using costume_meta;

namespace Ardo.Costumes;

/// <summary>Combat power and stats of several costumes together, beside the figure that wears them.</summary>
public sealed class CostumeStatsPanel : Component
{
    public Label m_labelPower = null!;
    public RowPool<StatLine> m_stats = null!;

    /// <summary>Shows the sum of these ability rows.</summary>
    public void Set(IReadOnlyCollection<int> abilities)
    {
        Node.Active = true;
        m_labelPower.Text = UiFormat.Number(CostumeStats.PowerOf(abilities));
        m_stats.Fill(CostumeStats.LinesOf(abilities));
    }

    /// <summary>Shows what an outfit gives by itself, and nothing for an empty one.</summary>
    /// <param name="costumes">Costume ids by equip index.</param>
    public void SetOutfit(IReadOnlyDictionary<int, int> costumes)
    {
        Set([.. costumes.Values.Select(id => MetaTable.Instance.Get<costume_data>(id)?.Ability_meta_id ?? 0)]);
        Node.Active = costumes.Count > 0;
    }
}
