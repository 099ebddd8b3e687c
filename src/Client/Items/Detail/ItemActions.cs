using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using item_meta;
using result_code;

namespace Ardo.Items;

/// <summary>Determines the possible actions for each type of item. Actions whose window isn't available are left out.</summary>
public static class ItemActions
{
    /// <summary>Maximum number of boxes to open at once.</summary>
    public const int OPEN_AT_ONCE = 10;

    const int WEAR = 22523, TAKE_OFF = 22524, SELL = 50611, USE = 78002, OPEN = 78003, OPEN_MANY = 900999547, READ = 78004, SEARCH = 56079, STOP = 56080;
    const int REINFORCE = 78005, JEWELS = 78006, PLATES = 78007, LOCK = 78009, UNLOCK = 78010, AT_HAND = 78011, NOT_AT_HAND = 78012, SHOW = 78070,
        FROM = 78079, AUCTION = 82481, HELD = 78094, MANY_ERRANDS = 52600, HAS_TITLE = 78102, NOT_SOLD = 78099, NOT_IN_STORY = 84748,
        FEED = 81533, ON_FOOT = 81506, RIDE = 81518, GROW = 78611, WAKE = 78612;

    /// <summary>Caption colours of the button for treasure maps.</summary>
    static readonly Color s_stop = new(0xFE / 255f, 0xB3 / 255f, 0xAD / 255f), s_search = new(0xFB / 255f, 0xFE / 255f, 0xAD / 255f);

    static readonly HashSet<ItemType_e> s_used =
    [
        ItemType_e.UsePotion, ItemType_e.EnergyChargePotion, ItemType_e.ExpCapSule, ItemType_e.ExpCommon, ItemType_e.Premiumticket,
        ItemType_e.NameChangeTicket, ItemType_e.GuildNameChangeTicket, ItemType_e.TitleTicket, ItemType_e.recipe,
        ItemType_e.propose_set, ItemType_e.love_letter,
    ];

    public static List<ItemAction> Of(Item.Element item)
    {
        List<ItemAction> actions = [.. Deeds(item)];
        if (!IsNewRecipe(item))
            actions.Add(new(Text(SELL), () => ItemSellUI.Sell(item.DbId), Enabled: item.AbilityMeta.Item_type == ItemType_e.Find ? !item.Lock : CanSell(item),
                DisabledReason: Text(item.AbilityMeta.Sellable ? HELD : NOT_SOLD),
                // If several boxes can be opened at once, both buttons of the page are taken, so selling becomes one of the actions with an icon.
                Sign: actions.Count(action => !action.IsWay) > 1 ? "icon_gold" : ""));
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

    /// <summary>
    /// Whether the item can be sold: it is neither worn, locked nor active, and the current dungeon doesn't require it. A quest scroll can also be sold while
    /// it is active, which only means that it can't be read now.
    /// </summary>
    public static bool CanSell(Item.Element item) => item.AbilityMeta.Sellable && !item.IsEquipped && !item.Lock
        && item is { IsActive: false } or { AbilityMeta.Item_type: ItemType_e.Scroll }
        && DataManager.Instance.Access<Dungeon>().DungeonStepMeta?.Need_item_meta_id != item.MetaId;

    /// <summary>Whether the item is a recipe that the player doesn't know. It can only be learned, and a known one only be sold.</summary>
    static bool IsNewRecipe(Item.Element item) => item.AbilityMeta.Item_type == ItemType_e.recipe && ItemUseChecks.Teaches(item.AbilityMeta);

    static IEnumerable<ItemAction> Deeds(Item.Element item)
    {
        bool usable = ItemTexts.CanUse(item.AbilityMeta) && ItemUseChecks.Teaches(item.AbilityMeta);
        ItemType_e type = item.AbilityMeta.Item_type;
        if (type == ItemType_e.EquipNormal)
            yield return item.IsEquipped ? new(Text(TAKE_OFF), item.UnEquip, IsMain: true)
                : new(Text(WEAR), () => ItemManager.Instance.EquipItemWithSuccession(item, eUI_TYPE.ItemDetail), usable, IsMain: true);
        else if (type == ItemType_e.Vehicle)
        {
            yield return new(Text(item.IsEquipped ? ON_FOOT : RIDE), () => Ride(item), IsMain: true);
            yield return new(Text(FEED), Feed, Sign: "sign_horse");
        }
        else if (type == ItemType_e.Scroll) yield return new(Text(READ), () => Use(item), usable && !item.IsActive, IsMain: true,
            DisabledReason: usable && item.IsActive && !QuestManager.IsProgress(item.Meta.Extra_value) ? Text(MANY_ERRANDS) : null);
        else if (type == ItemType_e.Find)
        {
            (int word, Color color) = item.IsActive ? (STOP, s_stop) : (SEARCH, s_search);
            yield return new(Chat.ColorKUITagMSG(color, Text(word)), item.Use, usable && (item.IsActive || !QuestManager.IsPhaseQuest), IsMain: true,
                DisabledReason: usable ? Text(NOT_IN_STORY) : null, IsStop: item.IsActive);
        }
        else if (type == ItemType_e.RandomBox)
        {
            int many = Math.Min(Math.Min(InventoryManager.Instance.GetRemainInventoryCount(), item.Count), OPEN_AT_ONCE);
            if (many > 1) yield return new(LocalizeText.Translation(OPEN_MANY, many), () => item.MultiUse(many), usable, IsMain: true);
            yield return new(Text(OPEN), () => item.MultiUse(1), usable && many > 0, IsMain: many <= 1,
                DisabledReason: usable ? Text((int)ResultCode_e.ITEM_FULL_MESSAGE) : null);
        }
        else if (type == ItemType_e.recipe && !IsNewRecipe(item)) yield break;
        else if (s_used.Contains(type) || item.AbilityMeta.Extra_type == Extra_Type_e.Zone_meta_id)
            yield return new(Text(USE), () => Use(item), usable, IsMain: true,
                DisabledReason: type == ItemType_e.TitleTicket && ItemTexts.CanUse(item.AbilityMeta) ? Text(HAS_TITLE) : null);
    }

    /// <summary>Uses an item, unless the player is dead or in a duel.</summary>
    static void Use(Item.Element item)
    {
        if (UnitManager.Instance?.PC?.p_UnitState.IsPossibleUseQuickItem() != false) item.Use();
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation((int)ResultCode_e.CANT_USE_IN_FIELDPVP));
    }

    static IEnumerable<ItemAction> Ways(Item.Element item)
    {
        ItemType_e type = item.AbilityMeta.Item_type;
        if (type == ItemType_e.UsePotion && item.AbilityMeta.Equip_type is EquipType_e.PotionRecovery)
            yield return new(Text(item.IsEquipped ? NOT_AT_HAND : AT_HAND), item.IsEquipped ? item.UnEquip : item.Equip, ItemTexts.CanUse(item.AbilityMeta),
                Sign: "sign_refresh");
        if (type == ItemType_e.EquipNormal)
            yield return Way(REINFORCE, "sign_anvil", DisplayUIType_e.Smelting,
                () => Go(eUI_TYPE.Smelting, new SmeltingUI.SmeltingParam(SmeltingUI.ePHASE.Upgrade, item.DbId)));
        if (type == ItemType_e.SocketItem || ItemManager.CheckWithSocket(item.Meta))
            yield return Way(JEWELS, "sign_gem", DisplayUIType_e.Socket, () => Go(eUI_TYPE.Socket, JewelPage(item)));
        if (SocketItems.SocketItemOf(item).IsValid)
            yield return Way(GROW, "sign_up", DisplayUIType_e.socket_growth,
                () => Go(eUI_TYPE.Socket, new SocketUI.SocketParam(SocketUI.ePHASE.SocketUpgrade, item.DbId)));
        if (type == ItemType_e.SocketItem && item.Meta.Itemgrowth_meta_id != 0)
            yield return Way(WAKE, "mark_star", DisplayUIType_e.Socket_awake, () => Go(eUI_TYPE.Socket,
                new SocketUI.SocketParam(SocketUI.ePHASE.SocketAwake, m_lSelectSocket: item.DbId)));
        if (item.Category == Item.eCATEGORY.Plate && type != ItemType_e.Plate_Material)
            yield return Way(PLATES, "sign_shop", DisplayUIType_e.Slate,
                () => Go(eUI_TYPE.Plate, new PlateUI.PlateParam(PlateUI.ePHASE.Equipment, item.DbId)));
        if (AuctionCandidates.CanRegister(item) && Leads(eUI_TYPE.Auction, DisplayUIType_e.Exchange))
            yield return new(Text(AUCTION), () => Go(eUI_TYPE.Auction, new AuctionParam(item.DbId)), Sign: "sign_hammer");
    }

    /// <summary>Returns the action that opens a window. It is disabled until the player has unlocked the window's content.</summary>
    static ItemAction Way(int word, string sign, DisplayUIType_e content, Action open) => new(Text(word), open,
        ContentsOpenManager.Instance.IsOpenContentsFromUIType(content), Sign: sign,
        DisabledReason: ContentsOpenManager.Instance.GetNotContentsOpenMessage(content));

    /// <summary>Shows the item to all players in range. The item windows close, because they would hide the shown item from the player.</summary>
    static void Show(Item.Element item)
    {
        NetworkManager.Instance?.cq_proud_item(item.DbId);
        ItemDetail.Close();
        UIManager.Instance?.Close(eUI_TYPE.Inventory);
    }

    /// <summary>Equips a vehicle, or unequips it if it is already equipped.</summary>
    static void Ride(Item.Element item)
    {
        const int NONE = -1;
        NetworkManager.Instance?.cq_vehicle_change(item.IsEquipped ? NONE : item.DbId);
        if (!item.IsEquipped) ItemDetail.Close();
    }

    /// <summary>Closes the item details and shows the food tab of the vehicle window.</summary>
    static void Feed()
    {
        ItemDetail.Close();
        MessageSender.Instance.VehicleSelectUpgrade();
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
