using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using npc_meta;
using store_meta;
using trade_meta;

namespace Ardo.Items;

/// <summary>Determines which shop an NPC offers.</summary>
public static class StoreNpcs
{
    const int WARES = 82080, WHICH = 82081, STALL = 82082, SHELF = 82083, NOTHING = 82084;

    /// <summary>The shops by the type of their NPC, each with the features that must be unlocked for the shop.</summary>
    static readonly Dictionary<NpcType_e, (store_category_e Shelf, DisplayUIType_e[] Needs)> s_traders = new()
    {
        [NpcType_e.fishingStore] = (store_category_e.fishing, []),
        [NpcType_e.farm_store] = (store_category_e.farm, []),
        [NpcType_e.spa_store] = (store_category_e.spa, []),
        [NpcType_e.event_store] = (store_category_e.event_, []),
        [NpcType_e.colosseum_store] = (store_category_e.colosseum, []),
        [NpcType_e.highmission_store] = (store_category_e.high_mission, [DisplayUIType_e.HightMission]),
        [NpcType_e.field_pvp_store] = (store_category_e.field_pvp, [DisplayUIType_e.Cresthollow, DisplayUIType_e.field_pvp]),
    };

    /// <summary>Returns the name of the NPC's shop; empty if there is none or it is still locked.</summary>
    public static string JobOf(int person) => MetaTable.Instance.Get<trade_data>(person) switch
    {
        { Shop_menu: not 0 and var menu } => IsKnown(menu) ? Combat.QuickMenuItem.NameOf(menu) : "",
        { Shelf: not 0 and var shelf } => MetaTable.Instance.All<store_data>().FirstOrDefault(row => row.Type == shelf)?.Category_name ?? "",
        _ => "",
    };

    /// <summary>Opens the shop for a type of NPC, unless it is open already.</summary>
    public static void Open(NpcType_e trader)
    {
        if (trader == NpcType_e.seafishing_marina) Enter(eUI_TYPE.SeaFishing, DisplayUIType_e.SeaFishing);
        else if (trader == NpcType_e.donation_store && IsKnown(DisplayUIType_e.Donation)) Enter(eUI_TYPE.Donation, DisplayUIType_e.Donation);
        else if (s_traders.TryGetValue(trader, out (store_category_e Shelf, DisplayUIType_e[] Needs) found) && !IsOpen(eUI_TYPE.StoreCommon)
            && found.Needs.All(IsKnown)) Open(found.Shelf);
    }

    /// <summary>Returns the action that opens the NPC's shop after a dialogue; null if there is none.</summary>
    public static Action? ActionAfterTalk(int unit)
    {
        int person = UnitManager.Instance?.GetUnit(unit)?.p_UnitData.UnitMetaData.Meta_id ?? 0;
        Action? shelf = MetaTable.Instance.Get<trade_data>(person) switch
        {
            { Shop_menu: not 0 and var menu } when IsKnown(menu) => () => MenuManager.MenuOpen(menu),
            { Shelf: not 0 and var category } => () => Open(category),
            _ => null,
        };
        bool hasStall = AccessReward.GetEventMeta(eventType_e.LOMARA_Event1) is { } stall && stall.Npc_unit_meta_id == person
            && AccessReward.IsValidEvent(stall);
        if (!hasStall) return shelf;
        if (shelf is null) return Festival;
        // An NPC with an event shop still has the normal shop, so the player can choose.
        return () => MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.ThreeButton, LocalizeText.Translation(WARES), LocalizeText.Translation(WHICH), Festival, null, shelf)
        {
            text1 = LocalizeText.Translation(STALL), text2 = LocalizeText.Translation(NOTHING), text3 = LocalizeText.Translation(SHELF),
        });

        static void Festival() => Open(store_category_e.event_group1);
    }

    static void Enter(eUI_TYPE window, DisplayUIType_e house)
    {
        if (!IsOpen(window)) MenuManager.MenuOpen(house);
    }

    static bool IsOpen(eUI_TYPE window) => UIManager.Instance?.IsOpenUI(window) == true;

    static bool IsKnown(DisplayUIType_e content) => ContentsOpenManager.Instance.IsOpenContentsFromUIType(content);

    static void Open(store_category_e category) => UIManager.Instance?.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(category));
}
