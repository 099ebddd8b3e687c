/*
 * Shows the skill plate window in its equipment, compose and carving phases, and the result
 * windows that follow from them. Show fills the inventory and opens the window in the phase given
 * by its parameter, and most other helpers start from it. Compose and Carve begin an attempt whose
 * callback opens the result window, and Skip then reveals the result at once. Fill adds its plates
 * only once, so the samples share one inventory and one set of equipped plates.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using ardo_define;
using ardo_msg_define;
using ardo_msg_inventory;
using item_meta;
using plateslotoption_meta;

namespace Ardo.Gallery;

/// <summary>The skill plate window in its states.</summary>
static class PlateSamples
{
    /// <summary>
    /// FIRST and KEYS are instance ids that must not overlap: the plates use 9200 to 9211. The
    /// other three are kinds of item.
    /// </summary>
    const int FIRST = 9200, KEYS = 9300, CUTLER = 30001001, MISSPELT = 30001103, SHOP_KEY = 30000706;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Plates", (ui, _) => Show(ui, new(PlateUI.ePHASE.Equipment))),
        ("Plates.Chosen", (ui, _) => Show(ui, new(PlateUI.ePHASE.Equipment, FIRST))),
        ("Plates.Change", (ui, _) => Show(ui, new(PlateUI.ePHASE.Equipment, FIRST + 6))),
        ("Plates.Compose", (ui, _) => Show(ui, new(PlateUI.ePHASE.Compose))),
        ("Plates.Compose.Keys", (ui, _) => Show(ui, new(PlateUI.ePHASE.Compose)).m_lists.Check(1)),
        ("Plates.Compose.Full", (ui, _) => Press<PlateUI_Compose>(Show(ui, new(PlateUI.ePHASE.Compose)), "m_btnAutoAddMaterial")),
        ("Plates.Compose.Preview", (ui, _) =>
        {
            // Number 6 is a plate that isn't equipped. If the lookup fails, the default element is
            // pressed instead.
            Show(ui, new(PlateUI.ePHASE.Compose)).m_compose.Press(ItemManager.GetElement(FIRST + 6, out Item.Element plate) ? plate : default);
        }),
        ("Plates.Carving.Question", (ui, _) =>
        {
            Show(ui, new(PlateUI.ePHASE.Carving));
            ui.Open<PlateUI_Popup_Carving, PlateUI_Popup_Carving.Param>(eUI_TYPE.PlateCarvingPopup, new(EquipType_e.PlateSlot1, () => { }));
        }),
        ("Plates.Carving", (ui, _) => Show(ui, new(PlateUI.ePHASE.Carving))),
        ("Plates.Carving.Chosen", (ui, _) => Press<PlateUI_Carving>(Show(ui, new(PlateUI.ePHASE.Carving)), "m_listPlateUISlots")),
        ("Plates.Overview", (ui, _) => Press<PlateUI_Equipment>(Show(ui, new(PlateUI.ePHASE.Equipment)), "power")),
        ("Plates.Composing", (ui, _) => Compose(ui)),
        ("Plates.Composed", (ui, _) =>
        {
            Compose(ui);
            // Has to follow Compose, because Skip needs the result window to be open already.
            Skip(ui, eUI_TYPE.PlateComposeResult);
        }),
        ("Plates.CarvingRuns", (ui, _) => Carve(ui)),
        ("Plates.CarvingStops", (ui, _) =>
        {
            Carve(ui);
            Skip(ui, eUI_TYPE.PlateCarving);
        }),
        ("Plates.Carved", (ui, _) => ShowCarving(ui, before: 0)),
        ("Plates.CarvedAnew", (ui, _) => ShowCarving(ui, before: 4)),
        ("Plates.Best", (_, _) =>
        {
            // Called directly, because this entry opens no plate window that would do it.
            Fill();
            InventoryManager.EquipBestPlate();
        }),
    ];

    static PlateUI Show(UIManager ui, PlateUI.PlateParam param)
    {
        Fill();
        return ui.Open<PlateUI, PlateUI.PlateParam>(eUI_TYPE.Plate, param)!;
    }

    static void Compose(UIManager ui)
    {
        PlateUI window = Show(ui, new(PlateUI.ePHASE.Compose));
        // Starts the attempt with plates 4, 9 and 11 as material; none of them is among the four
        // equipped ones. The callback receives the run and passes it to the result window with the
        // row of the plate that is made. The message is wrapped in a lambda because it needs that
        // plate's id.
        EnhanceAttempt.Begin<Message.PlateComposeResult>(window, 0, () => MessageSender.Instance.PlateComposeResult(MISSPELT), 0,
            [FIRST + 4, FIRST + 9, FIRST + 11], run => ui.Open<PlateComposeResultUI, PlateComposeResultUI.Param>(
            eUI_TYPE.PlateComposeResult, new(run, MetaTable.Instance.Get<item_data>(MISSPELT)!)), window.Show);
    }

    static void ShowCarving(UIManager ui, int before)
    {
        Show(ui, new(PlateUI.ePHASE.Carving));
        // Looks up the option by `before` and passes the row on as it is, without asserting that
        // one was found. The callers use 0 and 4.
        ui.Open<PlateSlotCarvingResultUI, PlateSlotCarvingResultUI.Param>(
            eUI_TYPE.PlateSlotCarvingResult, new(EquipType_e.PlateSlot1, MetaTable.Instance.Get<plateslotoption_data>(before)));
    }

    static void Carve(UIManager ui)
    {
        PlateUI window = Show(ui, new(PlateUI.ePHASE.Carving));
        // The order of these ids matters: reel[3] below is passed as the result, which is option
        // 4. Moving or removing an entry changes the result or puts the index out of range.
        List<plateslotoption_data> reel = [.. ((int[])[1, 2, 6, 4, 3]).Select(id => MetaTable.Instance.Get<plateslotoption_data>(id)!)];
        EnhanceAttempt.Begin<Message.PlateShowResult>(window, 0, MessageSender.Instance.PlateShowResult, FIRST, [],
            run => ui.Open<PlateUI_Carving_popup, PlateUI_Carving_popup.Param>(
            eUI_TYPE.PlateCarving, new(run, EquipType_e.PlateSlot1, reel[3], reel)), window.Show);
    }

    /// <summary>
    /// The window must be open and derive from EnhanceResultUI. Otherwise the call fails on a null
    /// window or on the cast.
    /// </summary>
    static void Skip(UIManager ui, eUI_TYPE type) => ((EnhanceResultUI)ui.GetOpenWindow(type)!).Reveal();

    /// <summary>Clicks the first button of this name on a page of the window.</summary>
    static void Press<T>(PlateUI window, string button)
        where T : Component
    {
        // The compose page is searched from the window's own node, the other pages from the first
        // component of type T. This keeps a button of the same name on another page from being
        // found first. Inactive nodes count too, and a missing page or button throws.
        Node page = typeof(T) == typeof(PlateUI_Compose) ? window.Node : window.Node.GetAll<T>(below: true, inactive: true)[0].Node;
        page.GetAll<Button>(below: true, inactive: true).First(found => found.Node.Name == button).Clicked.Invoke();
    }

    /// <summary>Gives the player plates of all types, four of them equipped, and opens two slots.</summary>
    static void Fill()
    {
        Equip worn = DataManager.Instance.Access<Equip>();
        // Plate FIRST marks that the inventory is already filled, so a second call leaves the
        // equipment and slots as they are.
        if (ItemManager.GetElement(FIRST, out _)) return;
        ContentsOpenManager.Instance.OpenContentsFromQuest(1016);
        // The first six plates step through the types in tens, and the remainder of 4 varies the
        // last digit: kind 1 gives 30001012, kind 3 gives 30001034 and kind 4 gives 30001041.
        // Plate 8 is of the same kind as plate 1, so there is a duplicate.
        List<ItemInfo> items =
        [
            .. Enumerable.Range(0, 6).Select(kind => Plate(kind, CUTLER + (10 * kind) + (kind % 4))),
            Plate(6, CUTLER + 3), Plate(7, MISSPELT), Plate(8, CUTLER + 11), Plate(9, CUTLER + 12), Plate(10, CUTLER + 21), Plate(11, CUTLER + 1),
            new() { Item_db_id = KEYS, Item_meta_id = SHOP_KEY, Item_count = 4 },
        ];
        ItemManager.Instance.Insert(items);
        // Maps four consecutive slots from BeginPlate to plates 0 to 3. The plates are inserted
        // before this, so the ids refer to existing items.
        worn.SetItem(new equipInfos
        {
            Item_db_ids = [],
            Plate_item_db_ids = Enumerable.Range(0, 4).ToDictionary(place => (int)EquipSlot_e.BeginPlate + place, place => (long)FIRST + place),
        });
        // Each key repeats the Slot value of its entry, so change both together. Slot 30 has
        // option 3 and slot 31 has option 4.
        worn.SetPlateSlotOptionList(new sa_plateslot_optionadd_list
        {
            Pageno = 1, Platepagecount = 2,
            Infos = new()
            {
                [30] = new plateslot_optionadd_info { Slot = 30, Option_meta_id = 3 },
                [31] = new plateslot_optionadd_info { Slot = 31, Option_meta_id = 4 },
            },
        });
    }

    static ItemInfo Plate(int number, int kind) => new() { Item_db_id = FIRST + number, Item_meta_id = kind, Item_count = 1 };
}
