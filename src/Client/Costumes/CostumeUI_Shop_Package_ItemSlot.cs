/*
 * Draws one outfit as a row of the package shop and sends clicks to that page's Press. The row
 * keeps no selection of its own: Show asks the page whether the outfit is being tried on, so the
 * rows must be refreshed after each basket change, which UpdateAllSlotSelect does.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Costumes;

/// <summary>An outfit in the shop, with its costumes.</summary>
public sealed class CostumeUI_Shop_Package_ItemSlot : Row<CostumeData>
{
    const int YOURS = 80050, PARTLY_YOURS = 80054;

    public TextureWidget m_textureCostume = null!;
    public Label m_labelCostumeName = null!, m_labelSoldOut = null!;
    public RowPool<CostumeData> m_pieces = null!;
    public PriceAsset m_priceAsset = null!;
    public Node m_objSelect = null!;
    public Label m_labelRemark = null!;

    protected override void Show(CostumeData data)
    {
        m_textureCostume.mainTexture = ItemManager.GetIconTexture(data.Product?.Img_path + ItemManager.GetIconEnding(data.Item));
        m_labelCostumeName.Text = data.Name;
        // Each costume is wrapped as an entry of its own, because the pool takes CostumeData.
        m_pieces.Fill(data.Costumes.Select(piece => new CostumeData([piece])));
        m_priceAsset.Node.Active = data.Price > 0;
        m_priceAsset.Set(data.MoneyType, data.Price);
        m_labelSoldOut.Active = data.IsPurchased;
        m_labelSoldOut.Text = LocalizeText.Translation(data.IsComplete ? YOURS : PARTLY_YOURS);
        m_objSelect.Active = Node.GetAbove<CostumeUI_Shop_Package>()?.IsTried(data) == true;
        m_labelRemark.Active = data.Product?.Remark is { Length: > 0 };
        m_labelRemark.Text = CostumeUI_ItemSlot.GetRemark(data);
    }

    /// <summary>
    /// Empty because Show already sets the selection marker from the basket.
    /// </summary>
    protected override void ShowChosen(bool chosen)
    {
    }

    [Bound]
    void OnBtnClick() => Node.GetAbove<CostumeUI_Shop_Package>()?.Press(Data);
}
