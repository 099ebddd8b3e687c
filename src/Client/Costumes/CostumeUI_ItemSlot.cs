using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Costumes;

/// <summary>A costume in a list. Widgets that a list doesn't need are null in its template.</summary>
public sealed class CostumeUI_ItemSlot : Row<CostumeData>
{
    const int NEW = 80051, HOT = 80052;

    public Sprite m_spFrame = null!;
    public TextureWidget m_texture = null!;
    public Sprite m_objSelect = null!;
    public Label? m_lbCount, m_lbName;

    /// <summary>Distinguishes single pieces from costumes that cover several slots.</summary>
    public Sprite? m_spKind;

    public Node? m_objBadge;

    /// <summary>Shown in a shop for costumes that the player owns.</summary>
    public Node? m_labelSoldOut;

    public PriceAsset? m_priceAsset;

    /// <summary>Shown while the costume is being tried on or is ticked.</summary>
    public Node? m_objCheck;

    public Label? m_labelRemark;

    /// <summary>Opens the details. Used in shops, where a click on the costume tries it on.</summary>
    public Button? m_btnDetail;

    CostumeGrid? List => Node.GetAbove<CostumeGrid>();

    /// <summary>Sets the frame and icon of a costume.</summary>
    public static void Draw(CostumeData data, Sprite frame, TextureWidget picture)
    {
        frame.SpriteName = GameDataFunc.GetItemSlotBGSpriteName(data.Grade);
        picture.mainTexture = data.Picture;
    }

    /// <summary>Returns the text for a product's mark, such as "new"; empty for none.</summary>
    public static string GetRemark(CostumeData data) => data.Product?.Remark switch
    {
        "NEW" => LocalizeText.Translation(NEW),
        "HOT" => LocalizeText.Translation(HOT),
        _ => "",
    };

    protected override void Show(CostumeData data)
    {
        Draw(data, m_spFrame, m_texture);
        bool sold = List?.m_bShop == true;
        int count = sold ? InventoryManager.Instance.GetCostumeCount(data.First.Meta_id) : data.Count;
        m_lbCount?.Text = count > 1 ? $"{count}" : "";
        m_lbName?.Text = data.Name;
        m_spKind?.SpriteName = CostumeLookups.GetCostumeTypeSpriteName(data.First);
        m_objBadge?.Active = !sold
            && BadgeManager.Instance.GetBagdeCount(CostumeLookups.GetCostumeClosetBadgeType(CostumeLookups.GetCostumeTypeFromCostumeMeta(data.First)),
                data.First.Meta_id) > 0;
        m_labelSoldOut?.Active = sold && data.IsPurchased;
        m_btnDetail?.Active = sold;
        m_priceAsset?.Node.Active = data.Price > 0;
        m_priceAsset?.Set(data.MoneyType, data.Price);
        m_objCheck?.Active = List?.IsPicked?.Invoke(data) == true;
        m_labelRemark?.Active = data.Product?.Remark is { Length: > 0 };
        m_labelRemark?.Text = GetRemark(data);
    }

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;

    /// <summary>
    /// Selects the costume. Raises <see cref="CostumeGrid.Pressed"/> at each click, because a second click removes the costume from the basket.
    /// </summary>
    [Bound]
    void OnBtnClick()
    {
        Choose();
        List?.Pressed.Invoke(Data);
    }

    [Bound]
    void OnClickDetail() => List?.DetailAsked.Invoke(Data);
}
