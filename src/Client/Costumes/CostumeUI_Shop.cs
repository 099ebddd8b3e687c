using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_msg_inventory;
using costume_meta;
using money_meta;

namespace Ardo.Costumes;

/// <summary>Base of the costume shops. A click tries a costume on, and the buy button buys everything that is being tried on.</summary>
public abstract class CostumeUI_Shop : CostumeUI_Form
{
    const int NEW_CLOTHES = 22022, NOT_YOURS = 900980470;

    public CostumeInfo m_info = null!;
    public Button m_btnBuy = null!;
    public PriceAsset m_priceAsset = null!;

    /// <summary>Shown while nothing is being tried on.</summary>
    public Label? m_labelEmpty;

    protected CostumeBasket Basket { get; } = new();

    CostumeData? m_chosen;

    /// <summary>Takes a single costume off the character; null if costumes are only sold together.</summary>
    protected virtual Action<costume_data>? TakeOff => piece =>
    {
        if (Basket.All.FirstOrDefault(data => data.Costumes.Contains(piece)) is { } data) OnSelectSlot(data);
    };

    /// <summary>The drop-down list that selects the displayed character.</summary>
    protected CostumeUI_Job_DropBox Who => Stage.m_jobDropBox;

    /// <summary>Returns the costumes for sale.</summary>
    protected abstract IEnumerable<CostumeData> MakeListData();

    protected abstract void Fill(IEnumerable<CostumeData> data);

    protected abstract void UpdateAllSlotSelect();

    /// <summary>Returns the text that asks the player to confirm a purchase.</summary>
    protected abstract string GetNowBuyName(IReadOnlyList<CostumeData> costumes);

    protected abstract void Buy(IReadOnlyList<CostumeData> costumes);

    /// <summary>Returns the sort value of a costume: new costumes first, then popular costumes, last the costumes that the player owns.</summary>
    static int GetOrder(CostumeData data) =>
        (data.IsPurchased ? 0 : 1000) + (data.Product?.Remark switch { "NEW" => 100, "HOT" => 10, _ => 0 }) + (data.Product is null ? 7 - (int)data.Grade : 0);

    public override void Show()
    {
        Who.Node.Active = true;
        Who.Reset();
        Who.Changed = OnChangeCharacter;
        Clear();
        base.Show();
    }

    public override void Refresh()
    {
        Fill(MakeListData().Where(data => data.Costumes.All(row => CostumeData.IsFor(row.Character_meta_id, Who.Character))).OrderByDescending(GetOrder)
            .ThenByDescending(static data => data.Product is null ? data.Item?.Meta_id : 0));
        ShowBasket();
    }

    public override void Hide()
    {
        Who.Node.Active = false;
        Clear();
    }

    protected void OnSelectSlot(CostumeData data)
    {
        Basket.Toggle(data);
        m_chosen = Basket.Holds(data) ? data : Basket.All.LastOrDefault();
        ShowBasket();
    }

    void Clear()
    {
        Basket.Clear(Who.Character);
        m_chosen = null;
    }

    void OnChangeCharacter()
    {
        Clear();
        Refresh();
    }

    void ShowBasket()
    {
        m_info.Set(m_chosen, Who.Character);
        m_labelEmpty?.Active = !Basket.All.Any();
        CostumeData[] wanted = [.. Basket.ToBuy];
        m_btnBuy.Active = Basket.Price > 0;
        m_btnBuy.DisabledReason = Who.Character == CostumeStage.Own ? "" : LocalizeText.Translation(NOT_YOURS);
        if (wanted is [{ MoneyType: var money }, ..])
        {
            bool enough = InventoryManager.CheckEnoughPrice(money, Basket.Price);
            m_priceAsset.Set(money, Basket.Price);
            m_priceAsset.SetCountColor(enough ? ConfigData.UIColor.PRICE_ABLE : ConfigData.UIColor.PRICE_DISABLE);
            m_btnBuy.normalSprite = GameDataFunc.GetButtonSpriteName(enough);
        }
        Stage.m_slots.Pressed = static piece => CostumeDetailInfo.ShowPreview(piece.Meta_id);
        Stage.m_slots.Set(Basket.Pieces, close: TakeOff);
        Stage.m_slots.ShowPrices(Basket.At);
        Stage.m_gives.SetOutfit(Basket.Pieces);
        Stage.Show(Basket.Pieces, Who.Character, sits: Basket.Pieces.ContainsKey((int)costume_equip_index_e.COSTUME_CHAIR_INDEX), tries: true);
        UpdateAllSlotSelect();
    }

    [Bound]
    void OnClickButtonBuy()
    {
        CostumeData[] wanted = [.. Basket.ToBuy];
        if (wanted.Length == 0) return;
        money_type_e money = wanted[0].MoneyType;
        if (!InventoryManager.CheckPriceAndShowMessage(money, Basket.Price)) return;
        UIManager.Instance?.Open<MoneyMsgBoxUI, MoneyMsgBoxUI.MoneyMsgBoxParam>(eUI_TYPE.MoneyMsgBox, new MoneyMsgBoxUI.MoneyMsgBoxMoneyParam(
            LocalizeText.Translation(NEW_CLOTHES), GetNowBuyName(wanted), money, Basket.Price, () => Buy(wanted)));
    }
}
