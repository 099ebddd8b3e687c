using Ardo.Data;
using Ardo.Ui;
using store_meta;

namespace Ardo.Content;

/// <summary>Where collars go up and when, and who is looked for there.</summary>
public sealed class FieldPvpListPopupUI : UIBase2D
{
    const int LATER = 88674;

    public UIToggleGroup m_grpToggle = null!;
    public FieldPvpListLayer m_listLayer = null!;
    public FieldPvpWantedLayer m_wantedLayer = null!;

    /// <summary>Nobody goes shopping in the middle of it.</summary>
    public Button m_btnStore = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.FieldPVPListPopup;

    public override void Initialize()
    {
        m_grpToggle.SetPages(m_listLayer, m_wantedLayer);
        Watch(() => DataManager.Instance.Access<FieldPvpSchedule>().IsOpenHere,
            fights => m_btnStore.DisabledReason = fights ? LocalizeText.Translation(LATER) : "");
    }

    [Bound]
    void OnClick_HonorStore()
    {
        SelfClose();
        UIManager.Instance?.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(store_category_e.field_pvp));
    }
}
