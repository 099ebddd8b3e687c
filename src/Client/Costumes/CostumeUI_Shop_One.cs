/*
 * Sells single costumes for diamonds by filling in the steps that the base shop leaves open. The
 * base filters and sorts what MakeListData returns, hands it to Fill, and passes Buy to the
 * confirmation box. Clicks in the list go to OnSelectSlot, which changes the basket and redraws
 * the page.
 */
using Ardo.Commerce;
using Ardo.Data;
using money_meta;

namespace Ardo.Costumes;

/// <summary>The shop for single costumes.</summary>
public class CostumeUI_Shop_One : CostumeUI_Shop
{
    const int BUY_THESE = 22024;

    public CostumeUI_ItemList m_costumeShopList = null!;

    public override IEnumerable<money_type_e> Money => [money_type_e.diamond];

    /// <summary>Buys products at the price that the shop has shown.</summary>
    public static void BuyProducts(IEnumerable<CostumeData> costumes)
    {
        foreach (CostumeData data in costumes)
        {
            // Looks the product up again in the store and skips it if it is missing or no longer
            // valid. Each product is a separate purchase, so one skipped costume doesn't stop the
            // others.
            if (DataManager.Instance.Access<Store>().GetProductByMetaId(data.Product?.Meta_id ?? 0) is { IsValid: true } product)
                StoreManager.Buy(product.InstantId, product.Price);
        }
    }

    protected override void OnCreated()
    {
        // The list asks the basket which costumes are picked, so the two can't disagree.
        m_costumeShopList.IsPicked = Basket.Holds;
        m_costumeShopList.Pressed.Add(OnSelectSlot);
        m_costumeShopList.DetailAsked.Add(ShowDetail);
    }

    /// <summary>Shows the details of a costume, with a button to try it on if it isn't in the basket.</summary>
    void ShowDetail(CostumeData data)
    {
        if (Basket.Holds(data)) CostumeDetailInfo.ShowPreview(data.First.Meta_id);
        else CostumeDetailInfo.ShowForShop(data, Basket.ReplacedBy(data), () => OnSelectSlot(data));
    }

    protected override IEnumerable<CostumeData> MakeListData() => CostumeData.Products().Where(data => !data.IsPackage);

    protected override void Fill(IEnumerable<CostumeData> data) => m_costumeShopList.Fill(data, Who.Character);

    protected override void UpdateAllSlotSelect() => m_costumeShopList.UpdateAllSlotSelect();

    protected override string GetNowBuyName(IReadOnlyList<CostumeData> costumes) => LocalizeText.Translation(BUY_THESE);

    protected override void Buy(IReadOnlyList<CostumeData> costumes) => BuyProducts(costumes);
}
