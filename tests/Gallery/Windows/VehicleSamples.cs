/*
 * Lists named samples for the vehicle window, its popups and the window for results. Fill gives
 * the player vehicles, pieces and food once, and Show, Open and Result each call it before they
 * open anything. Show returns the main window, so that a sample can then choose a vehicle, press a
 * button or switch the tab. The shop sample is the exception in timing: it waits a moment and then
 * replaces the products through Sell.
 */
using Ardo.Assets;
using Ardo.Commerce;
using Ardo.Companions;
using Ardo.Data;
using Ardo.Items;
using Ardo.Vehicles;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using ardo_msg_area;

namespace Ardo.Gallery;

/// <summary>The vehicle windows in their states.</summary>
static class VehicleSamples
{
    /// <summary>
    /// FIRST starts the run of inventory ids, 9700 to 9706, and OFFERS the run of four products,
    /// 62301 to 62304. The names between them are kinds of items, which are compared with
    /// Item_meta_link and not with inventory ids.
    /// </summary>
    const int FIRST = 9700, STAG = 30000101, TUSKER = 30000115, HERON = 30000116, TORTOISE = 30000117, OFFERS = 62301;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Mounts", (ui, _) => Show(ui)),
        ("Mounts.Compare", (ui, _) =>
        {
            VehicleUI window = Show(ui);
            // The vehicle is chosen before the button is pressed, so the details that open belong
            // to TUSKER.
            Choose(window, TUSKER);
            window.m_vehicleInfoLayer.m_vehicleCombatInfo.m_btnOpen.Clicked.Invoke();
        }),
        ("Mounts.Heron", (ui, _) => Choose(Show(ui), HERON)),
        ("Mounts.Tortoise", (ui, _) => Choose(Show(ui), TORTOISE)),
        ("Mounts.Food", (ui, _) => Show(ui).m_tabGroup.ForceCheck(1)),
        ("Mounts.Offers", (ui, _) =>
        {
            // The window requests the products again when its tabs open, so they are set after that.
            VehicleUI window = Show(ui, VehicleUI.eMENU.Shop);
            window.After(0.1f, () => Sell(window));
        }),
        ("Mounts.Pieces",
            (ui, _) =>
                Open(ui, () => ui.Open<VehiclePieceChangePopUp, VehiclePieceChangePopUp.VehiclePieceChangeParam>(eUI_TYPE.VehiclePieceChange, new(Of(HERON))))),
        ("Mounts.Star",
            (ui, _) => Open(ui, () => ui.Open<VehicleUI_EvolutionPopup, VehicleUI_EvolutionPopup.Param>(eUI_TYPE.VehicleEvolutionPopup, new(FIRST, 1)))),
        ("Mounts.TooYoung",
            (ui, _) => Open(ui, () => ui.Open<VehicleUI_EvolutionPopup, VehicleUI_EvolutionPopup.Param>(eUI_TYPE.VehicleEvolutionPopup, new(FIRST + 1, 2)))),
        ("Mounts.Coming", (ui, _) => Result(ui, new(VehicleEvolveResultUI.eResultType.Summons, HERON, 1, 1, 1))),
        ("Mounts.Came", (ui, _) => End(Result(ui, new(VehicleEvolveResultUI.eResultType.Summons, HERON, 1, 1, 1)))),
        ("Mounts.Learnt", (ui, _) => Result(ui, new(VehicleEvolveResultUI.eResultType.Enhance, STAG, 2, 5, 8))),
        ("Mounts.Raised", (ui, _) => End(Result(ui, new(VehicleEvolveResultUI.eResultType.Evolve, STAG, 3, 8, 8)))),
        ("Mounts.Together",
            (ui, _) =>
                Open(ui,
                    () => ui.Open<TotalBonusGradeViewerUI, TotalBonusGradeViewerUI.Param>(eUI_TYPE.TotalBonusGradeViewer,
                        new(TotalBonusGradeViewerUI.E_TYPE.E_VEHICLE, 11)))),
    ];

    /// <summary>
    /// Fill comes first, so the window finds the vehicles when it opens. The refresh then draws it
    /// again before a sample touches it.
    /// </summary>
    static VehicleUI Show(UIManager ui, VehicleUI.eMENU menu = VehicleUI.eMENU.Info)
    {
        Fill();
        VehicleUI window = ui.Open<VehicleUI, VehicleUI.VehicleParam>(eUI_TYPE.Vehicle, new(menu))!;
        window.Refresh();
        return window;
    }

    /// <summary>
    /// Takes the opening as a delegate so that its arguments are worked out after Fill. Passed
    /// directly, something like Of(HERON) would be evaluated before the inventory is ready.
    /// </summary>
    static void Open(UIManager ui, Action window)
    {
        Fill();
        window();
    }

    /// <summary>
    /// The parameter is built before Fill runs, so it may hold only plain values, as those above
    /// do. The window is returned for samples that go on to End.
    /// </summary>
    static VehicleEvolveResultUI Result(UIManager ui, VehicleEvolveResultUI.VehicleEvolveResultParam param)
    {
        Fill();
        return ui.Open<VehicleEvolveResultUI, VehicleEvolveResultUI.VehicleEvolveResultParam>(eUI_TYPE.VehicleEvolveResult, param)!;
    }

    static void End(VehicleEvolveResultUI window) => window.End();

    /// <summary>
    /// Looks through all vehicles by kind, so it can also find HERON, which Fill doesn't give as a
    /// vehicle. An unknown kind throws.
    /// </summary>
    static VehicleItem Of(int item) => VehicleItem.All().First(mount => mount.Row.Item_meta_link == item);

    static void Choose(VehicleUI window, int item) => window.m_vehicleItemLayer.m_reuseGridVehicle.Choose(mount => mount.Row.Item_meta_link == item);

    /// <summary>
    /// Replaces the product list with four offers that use one number as both instance id and
    /// product id.
    /// </summary>
    static void Sell(VehicleUI window)
    {
        StoreManager.Instance.SetProductList([.. Enumerable.Range(OFFERS, 4).Select(id => new storeproduct_instance
        {
            Instance_id = id, Storeproduct_meta_id = id, Price1_value = 1, Buy_limit_count = -1,
        })], 0);
        // Refers to the first of the four offers, with a free time one hour after the current
        // server time.
        StoreManager.Instance.SetFreeGachaInfos([new() { Store_product_meta_id = OFFERS, Free_buy_time = TimeManager.ServerTicks + TimeSpan.TicksPerHour }]);
        // The window was drawn before these lists were set, so it has to be drawn again.
        window.Refresh();
    }

    /// <summary>Gives the player two vehicles, enough pieces for a third, a few pieces for a fourth, and food.</summary>
    static void Fill()
    {
        // The first vehicle stands for the whole set, so later samples keep the inventory as they
        // find it.
        if (ItemManager.GetElement(FIRST, out _)) return;
        TimeManager.Instance.Initialize();
        // The vehicle's model stands on this prop. In the game, the zone would have loaded the prop already.
        RuntimeObjectManager.Instance?.Load<Node>("bundle/map/prop/podium");
        // Each number is added to FIRST and must occur only once. Number 0 is STAG at level 8 and
        // number 1 is TUSKER at level 3; the two star popups refer to them as FIRST and FIRST + 1.
        ItemManager.Instance.Insert(
        [
            Mount(0, STAG, ItemGrade_e.Magic, 8, 3_600, 17), Mount(1, TUSKER, ItemGrade_e.Normal, 3, 420, 12),
            Thing(2, 30000122, 23), Thing(3, 30000123, 7), Thing(4, 30000433, 24), Thing(5, 30000434, 6), Thing(6, 30000435, 2),
        ]);
        // The player is cast to the dictionary behind it so that the values can be written
        // directly. The cast throws if the player is of another type.
        Dictionary<SyncVar, int> player = (Dictionary<SyncVar, int>)DataManager.Instance.Player!;
        player[SyncVar.PC_VEHICLE_UNIVERSAL_PIECE_COUNT] = 9;
        player[SyncVar.PC_VEHICLE_TICKET] = 3;
        // Equips STAG by its inventory id, so it must come after the insertion.
        VehicleManager.SetEquipVehicle(FIRST);
    }

    /// <summary>
    /// A vehicle is a single item that carries its own pieces, so pieces holds Item_piece_count and
    /// the count stays 1. In Thing, the amount is the count itself.
    /// </summary>
    static ItemInfo Mount(int number, int kind, ItemGrade_e stars, int level, int exp, int pieces) => new()
    {
        Item_db_id = FIRST + number, Item_meta_id = kind, Item_count = 1, Item_grade = stars, Item_reinforce_level = level, Item_exp = exp,
        Item_piece_count = pieces,
    };

    static ItemInfo Thing(int number, int kind, int count) => new() { Item_db_id = FIRST + number, Item_meta_id = kind, Item_count = count };
}
