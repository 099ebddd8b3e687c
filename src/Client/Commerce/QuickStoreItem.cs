using Ardo.Ui;
using store_meta;

namespace Ardo.Commerce;

/// <summary>Makes a button open the shop of one category.</summary>
public sealed class QuickStoreItem : Component
{
    public store_category_e m_category;

    protected override void OnCreated() =>
        Node.Get<Button>()?.Clicked.Add(() => UIManager.Instance?.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(m_category)));
}
