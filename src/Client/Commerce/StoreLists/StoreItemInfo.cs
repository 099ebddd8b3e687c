using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define_guild;
using quest_meta;
using store_meta;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>A product in the shop, with its price, and the reason why the player can't buy it.</summary>
public partial class StoreItemInfo : UIReuseScrollViewCell
{
    const int MASTER_ONLY = 57193, FROM_LEVEL = 51726;
    const int LINES = 4;

    public Label m_lbName = null!;
    public TextureWidget m_texIcon = null!;

    /// <summary>Background in the colour of the item's grade.</summary>
    public Sprite? m_spFrame;

    /// <summary>How many items the product contains.</summary>
    public Label? m_lbCount;

    public Label m_lbLimit = null!;
    public List<Price> m_Prices = [];
    public Button? m_btnShowDetail;
    public Button m_btnPurchase = null!;

    /// <summary>Shown instead of the buy button when the product is sold out.</summary>
    public Node? m_objDisablePurchase;

    public Label m_lbLevelLimit = null!;
    public Node? m_objLevelLimit;

    /// <summary>Shown when the account has reached its purchase limit for this product.</summary>
    public Node? m_objImpossible;

    public Label? m_lbDescription;
    public Mark m_mark = new();

    int m_nIndex = -1, m_nProductId = -1;
    GuildMemberGrade_e m_eGuildMemberGrade;

    public override int Index => m_nIndex;

    /// <summary>The displayed product; null while the cell is empty.</summary>
    protected ProductView? View => ProductView.Of(m_nProductId);

    public override void UpdateData(IReuseCellData cellData)
    {
        if (cellData is not CellData data || DataManager.Instance.Access<Store>().GetProduct(data.ProductId) is not { IsValid: true } product) return;
        (m_nIndex, m_nProductId) = (data.Index, product.InstantId);
        if (View is not { Row: var row } view)
        {
            m_lbName.Text = $"meta_id ({product.MetaId})";
            SetEmpty();
            return;
        }
        m_eGuildMemberGrade = row.Guild_member_grade;
        m_lbName.Text = view.Name;
        ShowPicture(view);
        SetPrice(view);
        SetSoldOut(product.Limit == 0, row.Buy_limit_owner_type);
        string missing = RequirementOf(row);
        SetLevelLimit(missing);
        ShowLimit(BuyLimitTexts.Of(row, product.Limit));
        m_btnShowDetail?.Active = row.Reading;
        m_btnPurchase.DisabledReason = IsForMaster ? LocalizeText.Translation(MASTER_ONLY) : missing;
        SetDescription(view.Description);
        m_mark.SetValue(product.Mark);
        Node.Active = true;
    }

    public void SetEmpty()
    {
        m_btnShowDetail?.Active = false;
        m_btnPurchase.Active = false;
        Node.Active = false;
    }

    /// <summary>Updates the price's colour after a change in the player's currencies.</summary>
    public void RefreshPrice()
    {
        if (Node.Active && View is { } view) SetPrice(view);
    }

    /// <summary>Returns the text with at most four lines; a longer text ends with dots.</summary>
    public static string Shorten(string text)
    {
        string[] lines = text.Replace("%n", "\n").Split('\n');
        return lines.Length <= LINES ? string.Join('\n', lines) : string.Join('\n', lines.Take(LINES)) + "\n...";
    }

    protected virtual void ShowPicture(ProductView view)
    {
        m_texIcon.mainTexture = view.Picture("");
        m_spFrame?.SpriteName = GameDataFunc.GetItemSlotBGSpriteName(view.Grade);
        m_lbCount?.Text = view.ItemCount > 1 ? UiFormat.Number(view.ItemCount) : "";
    }

    /// <summary>Shows how many of the product the player can still buy.</summary>
    protected virtual void ShowLimit(string text)
    {
        m_lbLimit.Active = text != "";
        m_lbLimit.Text = text;
    }

    void SetPrice(ProductView view)
    {
        if (m_Prices is not [var price, ..]) return;
        if (view.Product.storePrice is not null) price.SetInAppValue(view.InAppText, view.IsDiscounted);
        else price.SetValue(view);
        price.SetVisible(true);
    }

    void SetSoldOut(bool bSoldOut, BuyLimitOwnerType_e eOwner)
    {
        m_objDisablePurchase?.Active = bSoldOut;
        m_btnPurchase.Active = !bSoldOut || m_objDisablePurchase is null;
        m_objImpossible?.Active = bSoldOut && eOwner == BuyLimitOwnerType_e.account;
    }

    /// <summary>Returns the quest or level that the player needs before he can buy the product; empty for none. The quest takes precedence.</summary>
    static string RequirementOf(storeproduct_data row) =>
        MetaTable.Instance.Get<quest_data>(row.Need_quest_meta_id) is { } quest
            && DataManager.Instance.Access<Data.Quest>().GetInfo(row.Need_quest_meta_id)?.StateCollect is [{ } state, ..] && state.Count < state.ObjectCount
            ? quest.Meta_name
        : row.Need_level_type == NeedLevelType_e.Pc && (DataManager.Instance.Player?.Level ?? 1) < row.Need_level_min
            ? LocalizeText.Translation(FROM_LEVEL, row.Need_level_min)
        : "";

    void SetLevelLimit(string text)
    {
        if (m_objLevelLimit is null) return;
        m_objLevelLimit.Active = text != "";
        m_lbLevelLimit.Text = text;
    }

    void SetDescription(string text) => m_lbDescription?.Text = Shorten(text);

    /// <summary>Whether the product is only for the guild's master, and the player isn't the master.</summary>
    bool IsForMaster => m_eGuildMemberGrade == GuildMemberGrade_e.Master && !FeatureServices.Get<IGuildStorePermission>().Has(m_eGuildMemberGrade);

    bool IsGuildItem =>
        View is { } view && StoreManager.CategoryOf(view.Row.Meta_id) is store_category_e.guild_metertial or store_category_e.guild_metertial_master;

    [Bound]
    void OnPurchase()
    {
        if (!IsGuildItem || (FeatureServices.Get<IGuildStorePermission>().MayBuy() && !IsForMaster)) StoreManager.Instance.PurchaseProduct(m_nProductId);
    }

    [Bound]
    void OnShowDetail()
    {
        if (View is { } view) ItemDetail.Look(view.FirstItem);
    }
}
