/*
 * Opens the costume window and its popups in chosen states by filling the inventory and then
 * pressing the window's own controls. Most entries go through Show, which calls Fill for the owned
 * costumes, opens a phase of the window and then delivers the summon offers. Deal does the same
 * job for the card window, and Press, Look and Skip imitate the player's input. The inventory and
 * store are shared singletons, so Fill must run before a window that reads them is opened. Lists
 * are addressed by position, which ties those entries to the order and number of the rows.
 */
using Ardo.Commerce;
using Ardo.Costumes;
using Ardo.Data;
using Ardo.Items;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_inventory;
using costumegacha_meta;
using storeproduct_meta;
using static Ardo.Costumes.CostumeUI;

namespace Ardo.Gallery;

/// <summary>The costume window in its states.</summary>
static class CostumeSamples
{
    /// <summary>
    /// Costume ids from the game's tables. Show's default set owns each of them, and Press relies
    /// on this to find LAMPLIGHTER in the closet.
    /// </summary>
    const int TEAPOT = 22000101, NIGHTCAP = 22000102, COAT = 22000201, SHAWL = 22000204, BOOTS = 22000301, WINGS = 22000501, MOONS = 22000502, CHAIR = 22000601,
        LAMPLIGHTER = 22000212, HERON = 22000213;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Wardrobe", (ui, _) => Press(Show(ui, ePHASE.Closet), LAMPLIGHTER, 3)),
        ("CostumeState.Worn", (ui, _) => Show(ui, ePHASE.Closet)),
        ("Wardrobe.Gives", (ui, _) =>
        {
            // The extracted ability is stored before Show so that it is already there when the
            // closet opens.
            DataManager.Instance.Access<Equip>().AddExtractionData(new() { Slot_idx = costume_equip_index_e.COSTUME_ARMOUR_INDEX, Ability_meta_id = 5214 });
            Show(ui, ePHASE.Closet).m_closet.m_objDetail.Active = true;
        }),
        ("Wardrobe.Empty", (ui, _) => Show(ui, ePHASE.Closet, owned: [])),
        ("Wardrobe.Trunks", (ui, _) => Show(ui, ePHASE.Summon)),
        ("Wardrobe.Trunks.Outfits", (ui, _) => Show(ui, ePHASE.Summon).m_summon.m_SummonToggle.Choose(type => type == costumegacha_type_e.dress)),
        ("Wardrobe.Outfits", (ui, _) =>
        {
            // The phase is applied once more after Show has delivered its data. Then the fourth
            // package is pressed, so the grid needs at least four entries.
            CostumeUI window = Show(ui, ePHASE.Shop_Package);
            window.OnChangePhase(ePHASE.Shop_Package);
            window.m_packages.Press(window.m_packages.m_Grid.Data[3]);
        }),
        ("Wardrobe.Shop", (ui, _) =>
        {
            CostumeUI_ItemList list = Show(ui, ePHASE.Shop_One).m_singles.m_costumeShopList;
            list.Pressed.Invoke(list.m_Grid.Data[0]);
        }),
        ("Wardrobe.Shop.Piece", (ui, _) =>
        {
            // Pressing the first piece selects it; the details are then asked for the second, so
            // the selection and the details concern different pieces.
            CostumeUI_ItemList list = Show(ui, ePHASE.Shop_One).m_singles.m_costumeShopList;
            list.Pressed.Invoke(list.m_Grid.Data[0]);
            list.DetailAsked.Invoke(list.m_Grid.Data[1]);
        }),
        ("Wardrobe.Dust", (ui, _) => Show(ui, ePHASE.Powder_Shop)),
        ("Wardrobe.Collections", (ui, _) => Show(ui, ePHASE.Collect)),
        ("Wardrobe.Piece", (ui, _) =>
        {
            // SHAWL is owned but is not among the pieces that Fill puts on, so the details are
            // those of a piece that isn't worn.
            Show(ui, ePHASE.Closet);
            CostumeDetailInfo.Show(SHAWL);
        }),
        ("Wardrobe.Chances", (ui, _) =>
        {
            Show(ui, ePHASE.Summon);
            CostumeUI_Popup_Probability.Show(MetaTable.Instance.Get<costumegacha_data>(4)!, CostumeStage.Own);
        }),
        ("Wardrobe.Cards.Soon", (ui, _) => Deal(ui)),
        ("Wardrobe.Cards", (ui, _) => Skip(Deal(ui))),
        ("Wardrobe.Cards.Open", (ui, _) =>
        {
            // Unlike the entry above, this one doesn't press the skip button. The dealing runs on,
            // and the cards are turned over by a delayed callback, because they are not to be
            // opened at the very start.
            CostumeUI_Gacha_Result window = Deal(ui);
            window.After(3, () => window.costumeUI_Gacha_CardItems.ForEach(card => card.Open()));
        }),
        ("Wardrobe.Card", (ui, _) =>
        {
            // This entry bypasses Show and Deal, so it has to fill the inventory itself. The dealt
            // card is also the only costume owned.
            Fill([LAMPLIGHTER]);
            CostumeUI_Gacha_Result window = ui.Open<CostumeUI_Gacha_Result, CostumeUI_Gacha_Result.CostumeGachaResultParam>(eUI_TYPE.CostumeGachaReult,
                new(2, [LAMPLIGHTER]))!;
            // The dealing is skipped before the single card is opened, so the card is turned over
            // in its final state.
            Skip(window);
            window.OneCardItem.Open();
        }),
        ("Wardrobe.TakeApart", (ui, _) =>
        {
            Show(ui, ePHASE.Closet);
            CostumeGrid list = ui.Open<CostumeUI_Popup_Decomposition, UIEmptyParam>(eUI_TYPE.CostumeDismantle, default)!.m_list;
            // Presses the first, second and fourth entries, leaving a gap in the selection. The
            // list must hold at least four entries, which Show's default set has to provide.
            foreach (int place in (int[])[0, 1, 3]) list.Pressed.Invoke(list.m_Grid.Data[place]);
        }),
        ("Wardrobe.Extract", (ui, _) =>
        {
            // Show comes first for its data: the popup lists costumes from the inventory that Fill
            // sets.
            Show(ui, ePHASE.Closet);
            CostumeGrid list = ui.Open<CostumeUI_Popup_Extraction, UIEmptyParam>(eUI_TYPE.CostumeExtraction, default)!.m_list;
            list.Pressed.Invoke(list.m_Grid.Data[3]);
        }),
        ("Wardrobe.Extract.Filter", (ui, _) =>
        {
            Show(ui, ePHASE.Closet);
            ui.Open<CostumeUI_Popup_Extraction, UIEmptyParam>(eUI_TYPE.CostumeExtraction, default);
            ui.Open<CostumeUI_Extraction_Filter, CostumeUI_Extraction_Filter.Filter>(eUI_TYPE.CostumeExtraction_Filter, new());
        }),
        ("Wardrobe.Extract.Price", (ui, _) =>
        {
            Show(ui, ePHASE.Closet);
            ui.Open<CostumeUI_Popup_Extraction_Confirm, CostumeUI_Popup_Extraction_Confirm.Param>(
                eUI_TYPE.CostumeExtraction_Confirm, new(MetaTable.Instance.Get<costume_meta.costume_data>(SHAWL)!));
        }),
        ("Wardrobe.Extracting", (ui, _) => ui.Open<CostumeUI_Extraction_Ani, CostumeUI_Extraction_Ani.Param>(eUI_TYPE.CostumeExtraction_Ani,
            new(ItemManager.GetIconTexture($"{SHAWL}"), static () => { }))),
        ("Wardrobe.Extracted", (ui, _) =>
        {
            Show(ui, ePHASE.Closet);
            ui.Open<CostumeUI_Popup_Extraction_Result, costume_extraction_decide_info>(eUI_TYPE.CostumeExtraction_Result, new()
            {
                Extraction_costume_meta_id = SHAWL, Extraction_slot_idx = costume_equip_index_e.COSTUME_ARMOUR_INDEX, Extraction_abilitys = [5202, 5214, 5221],
            });
        }),
        ("Wardrobe.Steps", (ui, _) =>
        {
            Show(ui, ePHASE.Closet);
            ui.Open<CostumeBuffUI, UIEmptyParam>(eUI_TYPE.CostumeBuff, default);
        }),
        ("Wardrobe.Collections.Special", (ui, _) => Show(ui, ePHASE.Collect).m_collect.m_toggleGroup.Check(1)),
        ("Wardrobe.Collections.Mounted", (ui, _) =>
        {
            // The tab is switched first and the row chosen a little later, so that the list of the
            // new tab is in place when Choose searches it.
            CostumeUI_Collect page = Show(ui, ePHASE.Collect).m_collect;
            page.m_toggleGroup.Check(1);
            page.After(.1f, () => page.m_itemList.Choose(row => row.Meta_ID == 7));
        }),
        ("Wardrobe.Collections.Piece", (ui, _) => Look(ui, 0)),
        ("Wardrobe.Collections.Mount", (ui, _) => Look(ui, 1)),
        ("Wardrobe.Collections.Pet", (ui, _) => Look(ui, 2)),
    ];

    static CostumeUI Show(UIManager ui, ePHASE phase, int[]? owned = null)
    {
        // Only null selects the default set. An empty array is kept as it is, which is how
        // Wardrobe.Empty gets a closet without costumes. Repeated ids are copies, so NIGHTCAP is
        // owned three times.
        owned ??= [TEAPOT, NIGHTCAP, NIGHTCAP, NIGHTCAP, COAT, SHAWL, BOOTS, WINGS, MOONS, CHAIR, LAMPLIGHTER, HERON, 22000203, 22000302];
        Fill(owned);
        DataManager.Instance.Access<ServerTime>().p_ServerTime = Clock.UtcNow.Ticks;
        CostumeUI window = ui.Open<CostumeUI, CostumeParam>(eUI_TYPE.Costume, new(phase))!;
        // Sent after the window is open. Row 2 is left out, and the summon count is spread by a
        // remainder: row 4 gets 28 % 20 = 8. Only row 1 has dates, from two days ago to four and a
        // half days ahead; the other rows keep 0 for both.
        MessageSender.Instance.CostumeGacha(
            [.. MetaTable.Instance.All<costumegacha_data>().Where(row => row.Meta_id != 2).Select(row => new costumegacha_product_info
        {
            Costumegacha_meta_id = row.Meta_id, Costumegacha_summon_count = row.Meta_id * 7 % 20,
            Start_date = row.Meta_id == 1 ? Clock.UtcNow.AddDays(-2).Ticks : 0, End_date = row.Meta_id == 1 ? Clock.UtcNow.AddDays(4.5).Ticks : 0,
        })]);
        // The refresh comes after the message, so the window that was opened before the offers
        // arrived shows them.
        ui.Refresh(eUI_TYPE.Costume);
        return window;
    }

    /// <summary>Opens the details of one piece in a costume collection, as seen by a player who doesn't own it.</summary>
    static void Look(UIManager ui, int place)
    {
        CostumeUI_Collect page = Show(ui, ePHASE.Collect).m_collect;
        page.m_toggleGroup.Check(1);
        // Collection 7 has no entry in Fill, so none of its pieces is recorded as collected.
        page.After(.1f, () => page.m_itemList.Choose(row => row.Meta_ID == 7));
        // The icons belong to the chosen row, so this waits longer than the choice above: .2
        // against .1. The place counts from 0 and must lie within the row's pieces, or ElementAt
        // throws.
        page.After(.2f, () => page.m_itemIcons.Rows.Cast<CollectionEntryRow>().ElementAt(place).Node.Get<Button>()!.Clicked.Invoke());
    }

    static CostumeUI_Gacha_Result Deal(UIManager ui)
    {
        // The owned copies cover the ten cards dealt below: three of NIGHTCAP, two of 22000302 and
        // one of each other card. TEAPOT and BOOTS are owned besides.
        Fill([TEAPOT, NIGHTCAP, NIGHTCAP, NIGHTCAP, COAT, BOOTS, LAMPLIGHTER, HERON, 22000103, 22000203, 22000302, 22000302]);
        return ui.Open<CostumeUI_Gacha_Result, CostumeUI_Gacha_Result.CostumeGachaResultParam>(
            eUI_TYPE.CostumeGachaReult, new(4, [NIGHTCAP, 22000302, LAMPLIGHTER, NIGHTCAP, 22000203, 22000103, 22000302, HERON, COAT, NIGHTCAP]))!;
    }

    /// <summary>
    /// Ends the dealing through the button on the progress object, the same way a player would.
    /// </summary>
    static void Skip(CostumeUI_Gacha_Result window) => window.m_goPrograss.Get<Button>()!.Clicked.Invoke();

    /// <summary>
    /// Replaces the costume state that the windows read: owned pieces, worn pieces, collections and
    /// store products. It must run before the window opens.
    /// </summary>
    static void Fill(int[] owned)
    {
        // Turns the list of ids into counts per id. Show's default list of 14 entries becomes 12
        // keys, with 3 under NIGHTCAP.
        InventoryManager.Instance.SetCostumeList(owned.GroupBy(id => id).ToDictionary(copies => copies.Key, copies => copies.Count()), costumecachaflag: true);
        // Someone who owns nothing wears nothing. Otherwise the same four pieces are worn,
        // whatever the list holds.
        InventoryManager.Instance.SetEquippedCostume(new()
        {
            Costume_equips = owned.Length == 0 ? [] : new() { [3] = TEAPOT, [4] = COAT, [5] = BOOTS, [6] = WINGS },
        });
        // Covers the different stages of a collection: 2 is complete with its reward not yet
        // received, 3 is complete and rewarded, 4 and 8 are still incomplete.
        InventoryManager.Instance.SetCollectionInfo(
        [
            new collection_info { Collection_meta_id = 2, Collections = [TEAPOT, COAT, BOOTS], Is_complete = true },
            new collection_info { Collection_meta_id = 3, Collections = [NIGHTCAP, 22000203, CHAIR], Is_complete = true, Is_recv_reward = true },
            new collection_info { Collection_meta_id = 4, Collections = [SHAWL, WINGS] },
            new collection_info { Collection_meta_id = 8, Collections = [HERON, MOONS] },
        ]);
        // Each product of store 5317 is put on sale at its table price. The product's own id
        // doubles as the instance id, which keeps the instances distinct.
        Store store = DataManager.Instance.Access<Store>();
        foreach (storeproduct_data product in MetaTable.Instance.All<storeproduct_data>().Where(product => product.Store_meta_id == 5317))
            store.AddProduct(new storeproduct_instance
            {
                Instance_id = product.Meta_id, Storeproduct_meta_id = product.Meta_id, Price1_value = product.Price1_value, Buy_limit_count = -1,
            });
    }

    /// <summary>Selects a costume in the closet, on the page of its body part.</summary>
    static void Press(CostumeUI window, int costume, int part)
    {
        // The part is a position in the list of parts, counted from 0. It is chosen first because
        // the grid is searched for the costume afterwards, and First throws if the costume isn't
        // on that page.
        CostumeUI_ItemList list = window.m_closet.m_itemList;
        list.m_parts.Choose(other => other == list.m_parts.Data[part]);
        list.Pressed.Invoke(list.m_Grid.Data.First(data => data.First.Meta_id == costume));
    }
}
