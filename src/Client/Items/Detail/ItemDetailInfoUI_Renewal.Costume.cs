/*
 * Swaps the item view for the costume part, and back once the window has closed.
 */
using Ardo.Ui;

namespace Ardo.Items;

// Details of costumes, which aren't inventory items.
public partial class ItemDetailInfoUI_Renewal : IUIParam<ItemDetailInfoParam_Costume>
{
    public CostumeDetailBase? m_costume;

    public void Set(ItemDetailInfoParam_Costume param)
    {
        // The default id 0 makes OnRefresh update the costume instead of searching for an item.
        m_param = default;
        ShowCostume(true);
        m_costume?.Set(param.CostumeMeta, param.Way);
    }

    protected override void OnCloseComplete()
    {
        base.OnCloseComplete();
        ShowCostume(false);
    }

    void ShowCostume(bool shown)
    {
        m_view.Node.Active = !shown;
        m_costume?.Node.Active = shown;
    }
}
