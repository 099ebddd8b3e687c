/*
 * Reports the smaller window's UI type; everything else is inherited.
 */
using Ardo.Ui;

namespace Ardo.Costumes;

public sealed class CostumeUI_Popup_Probability_Once : CostumeUI_Popup_Probability
{
    public override eUI_TYPE GetUIType() => eUI_TYPE.CostumeProbabilityOnce;
}
