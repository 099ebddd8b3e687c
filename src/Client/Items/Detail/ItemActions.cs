using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using item_meta;

namespace Ardo.Items;

/// <summary>Determines the possible actions for each type of item. Actions whose window isn't available are left out.</summary>
public static class ItemActions
{
    const int OPEN_AT_ONCE = 10;
    const int WEAR = 22523, TAKE_OFF = 22524, SELL = 50611, USE = 78002, OPEN = 78003, OPEN_MANY = 900999547, READ = 78004, SEARCH = 56079, STOP = 56080;
    const int REINFORCE = 78005, JEWELS = 78006, PLATES = 78007, LOCK = 78009, UNLOCK = 78010, AT_HAND = 78011, NOT_AT_HAND = 78012, SHOW = 78070,
        FROM = 78079, AUCTION = 82481, HELD = 78094, NOT_IN_STORY = 84748;

    static readonly HashSet<ItemType_e> s_used =
    [
        ItemType_e.UsePotion, ItemType_e.EnergyChargePotion, ItemType_e.ExpCapSule, ItemType_e.ExpCommon, ItemType_e.Premiumticket,
        ItemType_e.NameChangeTicket, ItemType_e.GuildNameChangeTicket, ItemType_e.TitleTicket, ItemType_e.recipe,
        ItemType_e.propose_set, ItemType_e.love_letter,
    ];

    public static List<ItemAction> Of(Item.Element item)
    {
        List<ItemAction> actions = [.. Deeds(item)];
        if (item.AbilityMeta.Sellable) actions.Add(new(Text(SELL), () => ItemSellUI.Sell(item.DbId), Enabled: CanSell(item), DisabledReason: Text(HELD)));
        actions.AddRange(Ways(item));
        if (item.Category is not (Item.eCATEGORY.Vehicle or Item.eCATEGORY.Piece or Item.eCATEGORY.Pet))
            actions.Add(new(Text(item.Lock ? UNLOCK : LOCK), () => NetworkManager.Instance?.cq_item_lock(item.DbId, !item.Lock),
                Sign: item.Lock ? "sign_lock" : "sign_unlock"));
        if (item.Category is Item.eCATEGORY.Etc or Item.eCATEGORY.Seed or Item.eCATEGORY.Consumables
            || item.AbilityMeta.Item_type == ItemType_e.reinforceMaterial)
            actions.Add(new(Text(FROM), () => ItemDetailInfoUI_Making.Show(item.Meta), Sign: "sign_map"));
        if (item.Category is Item.eCATEGORY.Equipment or Item.eCATEGORY.Socket or Item.eCATEGORY.Plate)
            actions.Add(new(Text(SHOW), () => Show(item), Sign: "sign_show"));
        return actions;
    }

    /// <summary>Whether the item can be sold: it is neither worn, locked nor active.</summary>
    public static bool CanSell(Item.Element item) =>
        item.AbilityMeta.Sellable && !item.IsEquipped && !item.Lock && !item.IsActive;

    static IEnumerable<ItemAction> Deeds(Item.Element item)
    {
        bool usable = ItemTexts.CanUse(item.AbilityMeta) && ItemUseChecks.Teaches(item.AbilityMeta);
        ItemType_e type = item.AbilityMeta.Item_type;
        if (type == ItemType_e.EquipNormal)
            yield return item.IsEquipped ? new(Text(TAKE_OFF), item.UnEquip, IsMain: true)
                : new(Text(WEAR), () => ItemManager.Instance.EquipItemWithSuccession(item, eUI_TYPE.ItemDetail), usable, IsMain: true);
        else if (type == ItemType_e.Scroll) yield return new(Text(READ), item.Use, usable && !item.IsActive, IsMain: true);
        else if (type == ItemType_e.Find) yield return new(Text(item.IsActive ? STOP : SEARCH), item.Use,
            usable && (item.IsActive || !QuestManager.IsPhaseQuest), IsMain: true, DisabledReason: usable ? Text(NOT_IN_STORY) : null);
        else if (type == ItemType_e.RandomBox)
        {
            int many = Math.Min(Math.Min(InventoryManager.Instance.GetRemainInventoryCount(), item.Count), OPEN_AT_ONCE);
            if (many > 1) yield return new(LocalizeText.Translation(OPEN_MANY, many), () => item.MultiUse(many), usable, IsMain: true);
            yield return new(Text(OPEN), () => item.MultiUse(1), usable, IsMain: many <= 1);
        }
        else if (s_used.Contains(type) || item.AbilityMeta.Extra_type == Extra_Type_e.Zone_meta_id) yield return new(Text(USE), item.Use, usable, IsMain: true);
    }

    static IEnumerable<ItemAction> Ways(Item.Element item)
    {
        ItemType_e type = item.AbilityMeta.Item_type;
        if (type == ItemType_e.UsePotion && item.AbilityMeta.Equip_type is EquipType_e.PotionRecovery)
            yield return new(Text(item.IsEquipped ? NOT_AT_HAND : AT_HAND), item.IsEquipped ? item.UnEquip : item.Equip, ItemTexts.CanUse(item.AbilityMeta),
                Sign: "sign_refresh");
        if (type == ItemType_e.EquipNormal && Leads(eUI_TYPE.Smelting, DisplayUIType_e.Smelting))
            yield return new(Text(REINFORCE), () => Go(eUI_TYPE.Smelting, new SmeltingUI.SmeltingParam(SmeltingUI.ePHASE.Upgrade, item.DbId)),
                Sign: "sign_anvil");
        if ((type == ItemType_e.SocketItem || ItemManager.CheckWithSocket(item.Meta)) && Leads(eUI_TYPE.Socket, DisplayUIType_e.Socket))
            yield return new(Text(JEWELS), () => Go(eUI_TYPE.Socket, JewelPage(item)), Sign: "sign_gem");
        if (item.Category == Item.eCATEGORY.Plate && type != ItemType_e.Plate_Material && Leads(eUI_TYPE.Plate, DisplayUIType_e.Slate))
            yield return new(Text(PLATES), () => Go(eUI_TYPE.Plate, new PlateUI.PlateParam(PlateUI.ePHASE.Equipment, item.DbId)), Sign: "sign_shop");
        if (AuctionCandidates.CanRegister(item) && Leads(eUI_TYPE.Auction, DisplayUIType_e.Exchange))
            yield return new(Text(AUCTION), () => Go(eUI_TYPE.Auction, new AuctionParam(item.DbId)), Sign: "sign_hammer");
    }

    /// <summary>Shows the item to all players in range. The item windows close, because they would hide the shown item from the player.</summary>
    static void Show(Item.Element item)
    {
        NetworkManager.Instance?.cq_proud_item(item.DbId);
        ItemDetail.Close();
        UIManager.Instance?.Close(eUI_TYPE.Inventory);
    }

    static SocketUI.SocketParam JewelPage(Item.Element item) => item.Meta.Item_type == ItemType_e.SocketItem
        ? new(SocketUI.ePHASE.SocketEquip, m_lSelectSocket: item.DbId) : new(SocketUI.ePHASE.SocketEquip, m_lSelectEquip: item.DbId);

    static bool Leads(eUI_TYPE window, DisplayUIType_e content) =>
        UIManager.Instance?.HasWindow(window) == true && ContentsOpenManager.Instance.IsOpenContentsFromUIType(content);

    static void Go<T>(eUI_TYPE window, T param)
    {
        ItemDetail.Close();
        UIManager.Instance?.Open<IWindow, T>(window, param);
    }

    static string Text(int id) => LocalizeText.Translation(id);
}
