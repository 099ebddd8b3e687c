using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Costumes;

/// <summary>A piece of clothing in a list. Templates leave out the marks that their lists never need.</summary>
public sealed class CostumeUI_ItemSlot : Row<CostumeData>
{
    const int NEW = 80051, HOT = 80052;

    public Sprite m_spFrame = null!;
    public TextureWidget m_texture = null!;
    public Sprite m_objSelect = null!;
    public Label? m_lbCount;
    public Node? m_objBadge;

    /// <summary>For what the player has already, in a shop.</summary>
    public Node? m_labelSoldOut;

    public PriceAsset? m_priceAsset;

    /// <summary>Seen while it is tried on, or picked.</summary>
    public Node? m_objCheck;

    public Label? m_labelRemark;

    /// <summary>For shops, where a press on the piece itself tries it on.</summary>
    public Button? m_btnDetail;

    CostumeGrid? List => Node.GetAbove<CostumeGrid>();

    /// <summary>Clothes look different on a man and on a woman.</summary>
    public static void Draw(CostumeData data, Sprite frame, TextureWidget picture)
    {
        frame.SpriteName = GameDataFunc.GetItemSlotBGSpriteName(data.Grade);
        picture.mainTexture = ItemManager.GetIconTexture(data.Item);
    }

    /// <summary>What the shop says of a product besides its price.</summary>
    public static string GetRemark(CostumeData data) => data.Product?.Remark switch
    {
        "NEW" => LocalizeText.Translation(NEW),
        "HOT" => LocalizeText.Translation(HOT),
        _ => "",
    };

    protected override void Show(CostumeData data)
    {
        Draw(data, m_spFrame, m_texture);
        m_lbCount?.Text = data.Count > 1 ? data.Count.ToString() : "";
        bool sold = List?.m_bShop == true;
        m_objBadge?.Active = !sold
            && BadgeManager.Instance.GetBagdeCount(CostumeLookups.GetCostumeClosetBadgeType(CostumeLookups.GetCostumeTypeFromCostumeMeta(data.First)),
                data.First.Meta_id) > 0;
        m_labelSoldOut?.Active = sold && data.IsPurchased;
        m_btnDetail?.Active = sold;
        m_priceAsset?.Node.Active = data.Price > 0;
        m_priceAsset?.Set(data.MoneyType, data.Price);
        m_objCheck?.Active = List?.IsPicked?.Invoke(data) == true;
        m_labelRemark?.Active = data.Product?.Remark is { Length: > 0 } && !data.IsPurchased;
        m_labelRemark?.Text = GetRemark(data);
    }

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;

    /// <summary>A press on what is chosen already counts too: it takes a piece out of the basket again.</summary>
    [Bound]
    void OnBtnClick()
    {
        Choose();
        List?.Pressed.Invoke(Data);
    }

    [Bound]
    void OnClickDetail() => List?.DetailAsked.Invoke(Data);
}
