using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using costume_meta;

namespace Ardo.Costumes;

/// <summary>Shows combat power and stats of several costumes together, beside the character that wears them.</summary>
public sealed class CostumeStatsPanel : Component
{
    public Label m_labelPower = null!;
    public RowPool<StatLine> m_stats = null!;

    /// <summary>Shows the sum of several abilities.</summary>
    public void Set(IReadOnlyCollection<int> abilities)
    {
        Node.Active = true;
        m_labelPower.Text = UiFormat.Number(CostumeStats.PowerOf(abilities));
        m_stats.Fill(CostumeStats.LinesOf(abilities));
    }

    /// <summary>Shows the stats of an outfit. Hides the panel if the outfit is empty.</summary>
    /// <param name="costumes">Costume ids by slot.</param>
    public void SetOutfit(IReadOnlyDictionary<int, int> costumes)
    {
        Set([.. costumes.Values.Select(id => MetaTable.Instance.Get<costume_data>(id)?.Ability_meta_id ?? 0)]);
        Node.Active = costumes.Count > 0;
    }
}
