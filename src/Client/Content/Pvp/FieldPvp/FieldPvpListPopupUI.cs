using Ardo.Data;
using Ardo.Ui;
using store_meta;

namespace Ardo.Content;

/// <summary>The window for PK zones: their opening times, and the wanted players.</summary>
public sealed class FieldPvpListPopupUI : UIBase2D
{
    const int LATER = 88674;

    public UIToggleGroup m_grpToggle = null!;
    public FieldPvpListLayer m_listLayer = null!;
    public FieldPvpWantedLayer m_wantedLayer = null!;

    /// <summary>Opens the shop; disabled while the PK zone at the player's location is open.</summary>
    public Button m_btnStore = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.FieldPVPListPopup;

    public override void Initialize()
    {
        m_grpToggle.SetPages(m_listLayer, m_wantedLayer);
        Watch(() => DataManager.Instance.Access<FieldPvpSchedule>().IsOpenHere,
            fights => m_btnStore.DisabledReason = fights ? LocalizeText.Translation(LATER) : "");
    }

    [Bound]
    void OnClick_HonorStore() => UIManager.Instance?.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(store_category_e.field_pvp));
}
