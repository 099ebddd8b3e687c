using Ardo.Data;
using Ardo.Ui;
using store_meta;

namespace Ardo.Commerce;

/// <summary>Makes a button open the shop of one category.</summary>
public sealed class QuickStoreItem : Component
{
    public store_category_e m_category;

    /// <summary>Covers the button of the PK zones' shop while a PK event is running in the player's zone.</summary>
    public Node? m_objClosed;

    protected override void OnCreated()
    {
        Node.Get<Button>()?.Clicked.Add(() => UIManager.Instance?.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(m_category)));
        if (m_objClosed is { } cover) Watch(IsClosed, closed => cover.Active = closed);
    }

    bool IsClosed() => m_category == store_category_e.field_pvp && DataManager.Instance.Access<FieldPvpSchedule>().IsOpenHere;
}
