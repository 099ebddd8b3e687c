/*
 * Compares one worn item with one replacement and equips the replacement on request. Set stores
 * the two ids and the window of origin, and SetPage redraws everything from them. SetPage also
 * runs when the toggle, the inventory or the money changes, so it looks the items up again each
 * time instead of keeping them. The toggle decides the power shown, the price and what
 * OnClickEquip requests.
 */
using Ardo.Data;
using Ardo.Ui;
using money_meta;

namespace Ardo.Items;

/// <summary>Asks whether a new item should take over the reinforcement level of the worn item that it replaces.</summary>
public sealed class EquipAutoUI_Hud : UIBase2D, IUIParam<EquipAutoUI_Hud.Param>
{
    const int FOUND = 50612, CHOSEN = 50125, NO_GOLD = 21725;

    /// <summary>The worn item and its replacement.</summary>
    public List<EquipSlotItem> m_EquipSlotItems = [];

    public Label m_labelTitle = null!, m_labelNow = null!, m_labelChange = null!, m_labelOriPower = null!, m_labelPower = null!,
        m_labelNowCost = null!, m_labelCost = null!;
    public Node m_objBack = null!;
    public Toggle m_checkBox = null!;
    public Button m_btnConfirm = null!;

    Param m_param;

    public override eUI_TYPE GetUIType() => eUI_TYPE.EquipAuto_Hud;

    public override void Initialize()
    {
        // The window closes when equipping is reported as complete, not on the click itself.
        On<Message.InventoryEquipComplete>(SelfClose);
        On<Message.InventoryUpdateItemList>(SetPage);
        On<Message.MenuRefreshAsset>(SetPage);
        On(m_checkBox.Changed, SetPage);
    }

    public void Set(Param param)
    {
        m_param = param;
        m_labelTitle.Text = LocalizeText.Translation(param.eUIType == eUI_TYPE.InGameInfo ? FOUND : CHOSEN);
        m_objBack.Active = param.eUIType != eUI_TYPE.InGameInfo;
        // Set without notification, because the toggle's change handler is SetPage, which would
        // then run twice.
        m_checkBox.Set(true, notify: false);
        SetPage();
    }

    /// <summary>Shows the worn item and its replacement. Closes the window if one of them has been sold meanwhile.</summary>
    void SetPage()
    {
        // The messages registered in Initialize can arrive before Set, while the ids are still 0.
        // Without this check, the failed lookup below would close the window before it has shown
        // anything.
        if (m_param.lChangeDbID == 0) return;
        if (!ItemManager.GetElement(m_param.lEquipDbID, out Item.Element worn) || !ItemManager.GetElement(m_param.lChangeDbID, out Item.Element wanted))
        {
            SelfClose();
            return;
        }
        Show(0, worn, m_labelNow);
        Show(1, wanted, m_labelChange);
        // The power after the change includes the transferred level only while the toggle is on.
        // An equal value counts as no loss: 1200 before and 1200 after gets the colour for a rise.
        int before = worn.GetTotalCombatPower(), after = Succession.PowerOf(worn, wanted, m_checkBox.Value);
        (m_labelOriPower.Text, m_labelPower.Text) = (UiFormat.Number(before), UiFormat.Number(after));
        m_labelPower.Color = after < before ? ConfigData.UIColor.STAT_DOWN_COLOR : ConfigData.UIColor.STAT_UP_COLOR;
        long price = m_checkBox.Value ? Succession.PriceOf(worn) : 0;
        (m_labelNowCost.Text, m_labelCost.Text) = (UiFormat.Number(GameDataFunc.GetMoneyValue(money_type_e.gold)), UiFormat.Number(price));
        // An empty reason leaves the button enabled, and the next line reuses it to colour the
        // price, so the button and the colour can't disagree. With the toggle off, the price is 0.
        m_btnConfirm.DisabledReason = InventoryManager.CheckEnoughPrice(money_type_e.gold, price) ? "" : LocalizeText.Translation(NO_GOLD);
        m_labelCost.Color = m_btnConfirm.DisabledReason == "" ? ConfigData.UIColor.PRICE_ABLE : ConfigData.UIColor.PRICE_DISABLE;
    }

    void Show(int side, Item.Element item, Label name)
    {
        // The slot number only selects the icon of an empty slot, so 0 will do for an item that
        // exists. Without a callback, clicking the item does nothing.
        m_EquipSlotItems[side].Set(0, item.DbId, null);
        (name.Text, name.Color) = (ItemTexts.NameOf(item), GameDataFunc.GetItemGradeColor(item.AbilityMeta.Grade));
    }

    /// <summary>
    /// Looks the replacement up again, since it may have left the inventory after the last redraw;
    /// in that case the click does nothing. The toggle is read at the moment of the click, so the
    /// request matches the price on display.
    /// </summary>
    [Bound]
    void OnClickEquip()
    {
        if (!ItemManager.GetElement(m_param.lChangeDbID, out Item.Element wanted)) return;
        ManuallyEquipped.Note(wanted.DbId, m_param.eUIType);
        ItemManager.Instance.EquipItem(ItemManager.SlotOf(wanted), wanted.DbId, bChangeSocket: true, bRelocate: m_checkBox.Value);
    }

    /// <param name="lEquipDbID">The worn item.</param>
    /// <param name="lChangeDbID">The item that replaces it.</param>
    /// <param name="eUIType">The window in which the player chose the new item.</param>
    public readonly record struct Param(long lEquipDbID, long lChangeDbID, eUI_TYPE eUIType);
}
