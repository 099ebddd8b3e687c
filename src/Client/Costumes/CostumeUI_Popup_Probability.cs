using Ardo.Ui;
using costumegacha_meta;

namespace Ardo.Costumes;

/// <summary>What a trunk holds, and how likely each piece is.</summary>
public class CostumeUI_Popup_Probability : UIBase2D, IUIParam<CostumeUI_Popup_Probability.Param>
{
    public ProbabiltyListBox m_ListBox = null!;

    /// <param name="Character">For whom; other classes find other things in it.</param>
    public readonly record struct Param(costumegacha_data Trunk, int Character);

    public override eUI_TYPE GetUIType() => eUI_TYPE.CostumeProbability;

    /// <summary>Wings and chairs have few pieces and a small box of their own.</summary>
    public static void Show(costumegacha_data trunk, int character) => UIManager.Instance?.Open<CostumeUI_Popup_Probability, Param>(
        trunk.Costumegacha_type is costumegacha_type_e.wing or costumegacha_type_e.chair ? eUI_TYPE.CostumeProbabilityOnce : eUI_TYPE.CostumeProbability,
        new(trunk, character));

    public void Set(Param param) => m_ListBox.SetRatio(param.Trunk, param.Character);
}
