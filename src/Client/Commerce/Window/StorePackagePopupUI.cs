using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>Shows one package on its own, because now is the moment for it.</summary>
public sealed class StorePackagePopupUI : UIBase2D, IUIParam<StorePackagePopupUI.Param>
{
    const string RETURN_BANNER = "banner_event_returnday";
    const int WELCOME = 82740;

    public TextureWidget m_texBanner = null!;
    public Label m_lbName = null!;
    public Toggle m_tgToday = null!;
    public Button m_btnBuy = null!;

    Param m_param = new(0, "");

    /// <summary>The box opens as soon as the list is there in which the product stands.</summary>
    bool m_bWaits;

    public override eUI_TYPE GetUIType() => eUI_TYPE.StorePackagePopup;

    public override void Initialize()
    {
        On<Message.StoreUpdateList>(OnUpdateList);
        // The lobby comes in below it, but later, and the back key is for what lies on top.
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
        // There are no shops before the character is in the world.
        m_btnBuy.Active = SceneManager.Instance?.GetSceneType() != eSCENE_TYPE.Lobby;
        m_tgToday.Set(false, notify: false);
    }

    /// <summary>Greets a player who comes back after a long time with the offer for him.</summary>
    public static void CheckShowReturnEventPopup()
    {
        if (DataManager.Instance.Known<Data.Account>() is not { bReturnAccount: true }) return;
        if (UIManager.Instance is { } ui && !ui.IsOpenUI(eUI_TYPE.StorePackagePopup))
            ui.Open<StorePackagePopupUI, Param>(eUI_TYPE.StorePackagePopup, new(0, RETURN_BANNER));
    }

    protected override void SelfClose()
    {
        if (m_tgToday.Value) Store.SetHideDate();
        base.SelfClose();
    }

    /// <summary>Without a package of its own it leads to all of them.</summary>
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

    /// <param name="nProductMetaId">The package; 0 shows the banner alone.</param>
    public sealed record Param(int nProductMetaId, string banner);
}
