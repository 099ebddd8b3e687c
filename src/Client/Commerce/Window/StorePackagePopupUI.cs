using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>Offers a single package in a window of its own.</summary>
public sealed class StorePackagePopupUI : UIBase2D, IUIParam<StorePackagePopupUI.Param>
{
    const string RETURN_BANNER = "banner_event_returnday";
    const int WELCOME = 82740;

    public TextureWidget m_texBanner = null!;
    public Label m_lbName = null!;
    public Toggle m_tgToday = null!;
    public Button m_btnBuy = null!;

    Param m_param = new(0, "");

    /// <summary>Whether the purchase window opens as soon as the product list arrives.</summary>
    bool m_bWaits;

    public override eUI_TYPE GetUIType() => eUI_TYPE.StorePackagePopup;

    public override void Initialize()
    {
        On<Message.StoreUpdateList>(OnUpdateList);
        // The lobby opens after this window, but below it. This window must then return to the top of the stack to receive the back key.
        Watch(() => UIManager.Instance?.IsOpenUI(eUI_TYPE.Lobby) == true, open =>
        {
            if (open) UIManager.Instance!.ChangeTopStack(GetUIType());
        }, skipFirst: true);
    }

    public void Set(Param param)
    {
        m_param = param;
        storeproduct_data? row = MetaTable.Instance.Get<storeproduct_data>(param.nProductMetaId);
        m_texBanner.mainTexture = ProductView.PackagePicture(row is null ? param.banner : row.Img_path + "_banner");
        m_lbName.Text = row?.Name ?? LocalizeText.Translation(WELCOME);
        // The title screen and the lobby have no shop, so the buy button is hidden there.
        m_btnBuy.Active = SceneManager.Instance?.GetSceneType() is not (eSCENE_TYPE.Login or eSCENE_TYPE.Lobby);
        m_tgToday.Set(false, notify: false);
    }

    /// <summary>Shows a welcome offer to players who return after a long time, unless the player has hidden offers for today.</summary>
    public static void CheckShowReturnEventPopup()
    {
        if (DataManager.Instance.Known<Data.Account>() is not { bReturnAccount: true } || Store.IsHidingToday()) return;
        if (UIManager.Instance is { } ui && !ui.IsOpenUI(eUI_TYPE.StorePackagePopup))
            ui.Open<StorePackagePopupUI, Param>(eUI_TYPE.StorePackagePopup, new(0, RETURN_BANNER));
    }

    protected override void SelfClose()
    {
        if (m_tgToday.Value) Store.SetHideDate();
        base.SelfClose();
    }

    /// <summary>Opens the purchase window, or the tab for packages if there is no specific package.</summary>
    [Bound]
    void OnBuy()
    {
        if (StoreManager.CategoryOf(m_param.nProductMetaId) is not 0 and var category)
        {
            m_bWaits = true;
            NetworkManager.Instance?.cq_store_product_list((int)category, false);
            return;
        }
        SelfClose();
        UIManager.Instance?.Open(eUI_TYPE.Store, new StoreParam((int)StoreUI.eTAB.PACKAGE, 0));
    }

    void OnUpdateList(Message.StoreUpdateList message)
    {
        if (!m_bWaits) return;
        m_bWaits = false;
        StoreManager.Instance.PurchaseProduct(DataManager.Instance.Access<Store>().GetProductByMetaId(m_param.nProductMetaId).InstantId, SelfClose);
    }

    /// <param name="nProductMetaId">The package; 0 shows only the banner.</param>
    public sealed record Param(int nProductMetaId, string banner);
}
