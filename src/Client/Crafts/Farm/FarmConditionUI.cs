/*
 * Fills the list from the window's parameter and then refreshes the rows at a fixed interval, so
 * that their countdowns move while the window is open.
 */
using Ardo.Ui;
using ardo_msg_inventory;

namespace Ardo.Crafts;

/// <summary>Lists the crops in all farm beds, with their remaining times.</summary>
public sealed class FarmConditionUI : UIBase2D, IUIParam<FarmConditionUI.FarmConditionParam>
{
    public RowPool<making_item> m_grid = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.FarmCondition;

    public void Set(FarmConditionParam param) => m_grid.Fill(param.listItem);

    protected override void OnOpen()
    {
        base.OnOpen();
        // This shows the same crops again and doesn't request a new list.
        Repeat(1, m_grid.Refresh);
    }

    public readonly record struct FarmConditionParam(List<making_item> listItem);
}
