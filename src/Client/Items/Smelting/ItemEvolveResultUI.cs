using Ardo.Data;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Items;

/// <summary>Shows equipment that has evolved, with its old and its new grade.</summary>
public sealed class ItemEvolveResultUI : UIBase2D, IUIParam<ItemEvolveResultUI.Param>
{
    public ItemCardUI m_card = null!;
    public Label m_lbBefore = null!, m_lbAfter = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemEvolveResult;

    public void Set(Param param)
    {
        if (!ItemManager.GetElement(param.lItemDbID, out Item.Element item))
        {
            SelfClose();
            return;
        }
        m_card.Set(item);
        PlateValues.ShowGrade(m_lbBefore, (ItemGrade_e)param.nPrevGrade);
        PlateValues.ShowGrade(m_lbAfter, (ItemGrade_e)item.Grade);
    }

    public readonly record struct Param(long lItemDbID, int nPrevGrade);
}
