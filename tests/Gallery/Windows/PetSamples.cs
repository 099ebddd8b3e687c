/*
 * Shows the pet windows on one shared set of pets, food and toys. Fill inserts that set once and
 * returns early afterwards, so later samples reuse the same items. Show, Open, Grow and Explore
 * each call Fill before they open a window, because the windows refer to items by ids counted from
 * FIRST. Choose and Press then act on the open window as a player would, by selecting a pet or
 * clicking a button.
 */
using ardo_define;
using ardo_msg_inventory;
using Ardo.Assets;
using Ardo.Commerce;
using Ardo.Companions;
using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;
using Ardo.World;

namespace Ardo.Gallery;

/// <summary>The pet windows in their states.</summary>
static class PetSamples
{
    /// <summary>
    /// FIRST is the instance id of item number 0 in Fill, and the entries address items as FIRST
    /// plus that number. The other names are kinds of item, except MEADOW, which is a zone.
    /// </summary>
    const int FIRST = 9500, FOX = 30000102, CAT = 30000110, PUPPY = 30000111, FROG = 30000112, JACKDAW = 30000113, YOUNG = 30000114,
        KIT = 30000118, MEADOW = 21102001;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Pets", (ui, _) => Show(ui)),
        ("Pets.Other", (ui, _) => Choose(Show(ui), CAT)),
        ("Pets.Compared", (ui, _) =>
        {
            // The choice comes before the click, so that the button acts on the puppy.
            PetUI window = Show(ui);
            Choose(window, PUPPY);
            Press(window.Node, "m_btnOpen");
        }),
        ("Pets.Nameless", (ui, _) => Choose(Show(ui), FROG)),
        ("Pets.Out", (ui, _) => Choose(Show(ui), JACKDAW)),
        ("Pets.Back", (ui, _) => Choose(Show(ui), PUPPY)),
        ("Pets.Food", (ui, _) => Show(ui).m_pPetPage.m_Tabs.ForceCheck(1)),
        ("Pets.Tricks", (ui, _) => Press(Show(ui).Node, "m_btnGesture")),
        ("Pets.Toys", (ui, _) => Press(Show(ui).Node, "toys")),
        ("Pets.Young", (ui, _) => Show(ui, PetUI.eMainTab.BabyManage)),
        ("Pets.Store", (ui, _) => Sell(Show(ui, PetUI.eMainTab.Shop))),
        ("Pets.Name", (ui, _) => Open(ui, () => ui.Open<ChangePetNameUI, ChangePetNameUI.Param>(eUI_TYPE.ChangePetName, new(FIRST + 1)))),
        ("Pets.Rename", (ui, _) => Open(ui, () => ui.Open<ChangePetNameUI, ChangePetNameUI.Param>(eUI_TYPE.ChangePetName, new(FIRST)))),
        ("Pets.Guide", (ui, _) => Open(ui, () => PetGuidePopup.Open(PetGuidePopup.eTab.Mating))),
        ("Pets.Together",
            (ui, _) =>
                Open(ui,
                    () => ui.Open<TotalBonusGradeViewerUI, TotalBonusGradeViewerUI.Param>(eUI_TYPE.TotalBonusGradeViewer,
                        new(TotalBonusGradeViewerUI.E_TYPE.E_PET, 33)))),
        ("Pets.Feed",
            (ui, _) =>
                Open(ui, () => ui.Open<ItemDetailInfoUI_Mini, ItemDetailInfoUI_Mini.Param>(eUI_TYPE.ItemDetail_Mini, new(FIRST + 10, 7, static _ => { }, "")))),
        ("Pets.GrowUp", (ui, _) => Open(ui, () => ui.Open<PetEvolveUI, PetEvolveUI.Param>(eUI_TYPE.PetEvolove, new(FIRST + 6)))),
        ("Pets.Growing", (ui, _) => Grow(ui, JACKDAW)),
        ("Pets.GrownUp", (ui, _) => Grow(ui, JACKDAW).End()),
        ("Pets.FlownOff", (ui, _) => Grow(ui, 30000440).End()),
        ("Pets.Explore", (ui, _) => Explore(ui)),
        ("Pets.Born",
            (ui, _) =>
                Open(ui,
                    () => ui.Open<MatingPetSuccessUI, MatingPetSuccessUI.Param>(eUI_TYPE.MatingPetSuccess,
                        new(new() { Petbaby_item_info = new() { Item_meta_id = KIT } })))),
        ("Pets.Consoled",
            (ui, _) =>
                Open(ui, () => ui.Open<MatingPetSuccessUI, MatingPetSuccessUI.Param>(eUI_TYPE.MatingPetSuccess, new(new() { Interaction_reward_cost = 150 })))),
        ("Pets.Played", (ui, _) => Open(ui, () => ui.Open<PlayPetSuccessUI, PlayPetSuccessUI.Param>(eUI_TYPE.PlayPetSuccess, new(9303)))),
    ];

    static PetUI Show(UIManager ui, PetUI.eMainTab tab = PetUI.eMainTab.Manage)
    {
        // Runs before the window opens, so that the window finds the pets in the inventory.
        Fill();
        PetUI window = ui.Open<PetUI, PetUI.PetParam>(eUI_TYPE.Pet, new(tab))!;
        window.Refresh();
        return window;
    }

    /// <summary>
    /// Takes the opening as a delegate so that Fill runs first. If callers passed an opened window
    /// instead, it would be created before the items it refers to exist.
    /// </summary>
    static void Open(UIManager ui, Action window)
    {
        Fill();
        window();
    }

    /// <summary>
    /// Matches by kind and not by instance. The fox is the only kind that Fill gives twice, so
    /// choosing FOX would not tell Cinder from Ember.
    /// </summary>
    static void Choose(PetUI window, int kind) => window.m_pPetPage.m_petReuseItem.Choose(pet => pet.ItemElement.MetaId == kind);

    // The page doesn't receive messages before its first frame, so the products are set a little later.
    static void Sell(PetUI window) => window.After(0.1f, () =>
    {
        // Offers products 62201 to 62204 at a price of 30. The refresh has to come after this
        // call, or the window would still show its earlier list.
        StoreManager.Instance.SetProductList([.. Enumerable.Range(62201, 4).Select(id => new ardo_msg_area.storeproduct_instance
        {
            Instance_id = id, Storeproduct_meta_id = id, Price1_value = 30,
        })], 0);
        window.Refresh();
    });

    static PetEvolveResultUI Grow(UIManager ui, int kind)
    {
        Fill();
        // The first argument is true only for the jackdaw, so "Pets.FlownOff" passes false with
        // kind 30000440. Entries that call End on the returned window finish it at once.
        return ui.Open<PetEvolveResultUI, PetEvolveResultUI.PetParam>(eUI_TYPE.PetEvoloveResult,
            new(kind == JACKDAW, new() { Item_meta_id = kind, Item_count = 2 }))!;
    }

    static void Explore(UIManager ui)
    {
        Fill();
        Data.World world = DataManager.Instance.Access<Data.World>();
        // Loads the world's tables before the zone is set, and sets the zone before the map opens
        // on it.
        world.InitLoadTable();
        world.SetZoneMetaData(MEADOW);
        // Number 2 is the cat Soot. Fill has no exploration for it, unlike numbers 3 and 4.
        PetManager.Instance.SetPetInvestigateInfo(FIRST + 2);
        WorldMapUI map = ui.Open<WorldMapUI, WorldMapUI.InvestigateParam>(eUI_TYPE.WorldMap, new(MEADOW))!;
        map.m_pInvestigate.OnSelect_Zone(MEADOW);
    }

    /// <summary>
    /// Looks for the button by its node's name and includes inactive ones. First throws if no
    /// button has that name, so renaming a node in the layout breaks the sample.
    /// </summary>
    static void Press(Node window, string button) =>
        window.GetAll<Button>(below: true, inactive: true).First(found => found.Node.Name == button).Clicked.Invoke();

    /// <summary>Gives the player six pets, two of them summoned, and some food and toys.</summary>
    static void Fill()
    {
        // The first pet serves as the mark that everything below was already done. Changes made by
        // earlier samples therefore stay, and the exploration times count from the first call.
        if (ItemManager.GetElement(FIRST, out _)) return;
        // Comes before ServerTicks is read further down.
        TimeManager.Instance.Initialize();
        // The pet's model stands on this prop. In the game, the zone would have loaded the prop already.
        RuntimeObjectManager.Instance?.Load<Node>("bundle/map/prop/podium");
        // The first argument is added to FIRST, so the numbers must be unique. Several entries
        // depend on them: 1 is the frog without a name, 6 is the young pet that grows up, and 10
        // is the food in "Pets.Feed".
        ItemManager.Instance.Insert(
        [
            Pet(0, FOX, "Cinder", 14, 9_800), Pet(1, FROG, "", 1, 40), Pet(2, CAT, "Soot", 9, 4_100), Pet(3, JACKDAW, "Fitch", 8, 3_100),
            Pet(4, PUPPY, "Bolt", 20, 21_000), Pet(5, FOX, "Ember", 3, 450),
            Thing(6, YOUNG, 2), Thing(7, KIT, 1), Thing(8, 81925004, 4), Thing(9, 81925005, 1), Thing(10, 30000430, 24), Thing(11, 30000431, 7),
            Thing(12, 30000432, 2), Thing(13, 30000440, 3), Thing(14, 30000442, 1),
        ]);
        // The cast needs Player to be exactly this dictionary type and throws for another one.
        Dictionary<SyncVar, int> player = (Dictionary<SyncVar, int>)DataManager.Instance.Player!;
        (player[SyncVar.PC_PET_ITEM_DB_ID1], player[SyncVar.PC_PET_ITEM_DB_ID2]) = (0, FIRST);
        player[SyncVar.PC_EXPLORE_TICKET] = 2;
        long now = TimeManager.ServerTicks, hour = TimeSpan.TicksPerHour;
        // The jackdaw has just left and returns in two and a half hours: hour * 5 / 2 multiplies
        // first, whereas 5 / 2 alone would give 2. The puppy left five hours ago and was back one
        // tick before now. "Pets.Out" and "Pets.Back" choose these two pets.
        PetManager.UpdatePetInvestigateList(new sa_pet_explore_list
        {
            Making_item_list =
            [
                new() { Db_id = 1, Recipe_meta_id = 2, Start_time = now, Complete_time = now + (hour * 5 / 2), Exploring_pet_db_id = FIRST + 3 },
                new() { Db_id = 2, Recipe_meta_id = 3, Start_time = now - (hour * 5), Complete_time = now - 1, Exploring_pet_db_id = FIRST + 4 },
            ],
        });
    }

    /// <summary>
    /// A pet is always a single item, and its level is kept in the reinforce level.
    /// </summary>
    static ItemInfo Pet(int number, int kind, string name, int level, int exp) =>
        new() { Item_db_id = FIRST + number, Item_meta_id = kind, Item_count = 1, Item_sub_name = name, Item_reinforce_level = level, Item_exp = exp };

    static ItemInfo Thing(int number, int kind, int count) => new() { Item_db_id = FIRST + number, Item_meta_id = kind, Item_count = count };
}
