using Ardo.Ui;
using costumegacha_meta;

namespace Ardo.Costumes;

/// <summary>What a trunk holds, and how likely each piece is.</summary>
public class CostumeUI_Popup_Probability : UIBase2D, IUIParam<costumegacha_data>
{
    public ProbabiltyListBox m_ListBox = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.CostumeProbability;

    /// <summary>Wings and chairs have few pieces and a small box of their own.</summary>
    public static void Show(costumegacha_data trunk) => UIManager.Instance?.Open<CostumeUI_Popup_Probability, costumegacha_data>(
        trunk.Costumegacha_type is costumegacha_type_e.wing or costumegacha_type_e.chair ? eUI_TYPE.CostumeProbabilityOnce : eUI_TYPE.CostumeProbability, trunk);

    public void Set(costumegacha_data param) => m_ListBox.SetRatio(param);
}
