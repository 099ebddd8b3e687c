using Ardo.Ui;
using store_meta;

namespace Ardo.Commerce;

/// <summary>On a button: a click opens the shop of one category.</summary>
public sealed class QuickStoreItem : Component
{
    public store_category_e m_category;

    protected override void OnCreated() =>
        Node.Get<Button>()?.Clicked.Add(() => UIManager.Instance?.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(m_category)));
}
