using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Costumes;

/// <summary>Lists the buffs for the number of different costumes that the player owns.</summary>
public sealed class CostumeBuffUI : UIBase2D, IUIParam<UIEmptyParam>
{
    public Label m_lbCostmeCount = null!;
    public RowPool<ConfigManager.CostumeValue.Buff> m_listSlot = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.CostumeBuff;

    public void Set(UIEmptyParam param)
    {
        m_lbCostmeCount.Text = $"({LocalizeText.Translation(CostumeBuffRow.SO_MANY, DataManager.Instance.Access<Inventory>().CostumeCount)})";
        m_listSlot.Fill(ConfigManager.Instance.config.costume.buff);
    }
}
