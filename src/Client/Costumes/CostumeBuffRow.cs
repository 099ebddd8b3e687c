using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using buff_meta;

namespace Ardo.Costumes;

/// <summary>A buff, and the number of costumes that it needs.</summary>
public sealed class CostumeBuffRow : Row<ConfigManager.CostumeValue.Buff>
{
    /// <summary>Id of the text for a number of different costumes.</summary>
    internal const int SO_MANY = 22519;

    public Label m_lbCount = null!, m_lbDescript = null!;
    public Node m_done = null!;

    protected override void Show(ConfigManager.CostumeValue.Buff step)
    {
        bool reached = DataManager.Instance.Access<Inventory>().CostumeCount >= step.count;
        buff_data? buff = MetaTable.Instance.Get<buff_data>(step.buff_meta_id);
        (m_lbCount.Text, m_lbDescript.Text) = (LocalizeText.Translation(SO_MANY, step.count),
            buff?.Description ?? (step.buff_meta_id == 0 ? "–" : $"Unknown Buff Meta ({step.buff_meta_id})"));
        m_lbCount.Color = m_lbDescript.Color = reached ? ConfigData.UIColor.ENABLE_TEXT_COLOR : ConfigData.UIColor.DISABLE_TEXT_COLOR;
        m_done.Active = reached;
    }
}
