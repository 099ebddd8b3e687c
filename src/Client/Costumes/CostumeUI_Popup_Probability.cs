using Ardo.Ui;
using costumegacha_meta;

namespace Ardo.Costumes;

/// <summary>Shows the chances of a costume gacha.</summary>
public class CostumeUI_Popup_Probability : UIBase2D, IUIParam<CostumeUI_Popup_Probability.Param>
{
    public ProbabiltyListBox m_ListBox = null!;

    /// <param name="Character">The character whose chances are shown. Gachas contain different costumes for each class.</param>
    public readonly record struct Param(costumegacha_data Trunk, int Character);

    public override eUI_TYPE GetUIType() => eUI_TYPE.CostumeProbability;

    /// <summary>Opens the window. Gachas for wings and chairs use a smaller window, because their lists are short.</summary>
    public static void Show(costumegacha_data trunk, int character) => UIManager.Instance?.Open<CostumeUI_Popup_Probability, Param>(
        trunk.Costumegacha_type is costumegacha_type_e.wing or costumegacha_type_e.chair ? eUI_TYPE.CostumeProbabilityOnce : eUI_TYPE.CostumeProbability,
        new(trunk, character));

    public void Set(Param param) => m_ListBox.SetRatio(param.Trunk, param.Character);
}
