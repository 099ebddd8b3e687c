/*
 * Opens the wardrobe in each phase, with owned pieces, collections and shop products made up for
 * it. Show calls Fill to set the data, opens the window in the phase, sends the state of the
 * trunks and refreshes. Entries then press a piece or a tab in the window it returns.
 */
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

/// <summary>The wardrobe in its states.</summary>
static class ClothesSamples
{
    const int TEAPOT = 22000101, NIGHTCAP = 22000102, COAT = 22000201, SHAWL = 22000204, BOOTS = 22000301, WINGS = 22000501, MOONS = 22000502, CHAIR = 22000601, LAMPLIGHTER = 22000212, HERON = 22000213;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Wardrobe", (ui, _) => Press(Show(ui, ePHASE.Closet), LAMPLIGHTER, 3)),
        ("Wardrobe.Worn", (ui, _) => Show(ui, ePHASE.Closet)),
        ("Wardrobe.Empty", (ui, _) => Show(ui, ePHASE.Closet, owned: [])),
        ("Wardrobe.Trunks", (ui, _) => Show(ui, ePHASE.Summon)),
        ("Wardrobe.Outfits", (ui, _) =>
        {
            CostumeUI window = Show(ui, ePHASE.Shop_Package);
            window.OnChangePhase(ePHASE.Shop_Package);
            // Presses the fourth outfit, so the list must be filled with at least four by then.
            window.m_packages.Press(window.m_packages.m_Grid.Data[3]);
        }),
        ("Wardrobe.Shop", (ui, _) =>
        {
            CostumeUI_ItemList list = Show(ui, ePHASE.Shop_One).m_singles.m_costumeShopList;
            list.Pressed.Invoke(list.m_Grid.Data[0]);
        }),
        ("Wardrobe.Dust", (ui, _) => Show(ui, ePHASE.Powder_Shop)),
        ("Wardrobe.Collections", (ui, _) => Show(ui, ePHASE.Collect)),
        ("Wardrobe.Collections.Special", (ui, _) => Show(ui, ePHASE.Collect).m_collect.m_toggleGroup.Check(1)),
    ];

    static CostumeUI Show(UIManager ui, ePHASE phase, int[]? owned = null)
    {
        // Null means the default set, while an empty list stays empty, which is how the empty
        // wardrobe is made. An id listed several times is owned that often: three nightcaps here.
        owned ??= [TEAPOT, NIGHTCAP, NIGHTCAP, NIGHTCAP, COAT, SHAWL, BOOTS, WINGS, MOONS, CHAIR, LAMPLIGHTER, HERON, 22000203, 22000302];
        Fill(owned);
        CostumeUI window = ui.Open<CostumeUI, CostumeParam>(eUI_TYPE.Costume, new(phase))!;
        // The summon counts just vary by id: trunk 1 gets 7 and trunk 3 gets 21 % 20 = 1. Trunk 1
        // alone has an end date, four and a half days ahead.
        MessageSender.Instance.CostumeGacha([.. MetaTable.Instance.All<costumegacha_data>().Where(row => row.Meta_id != 2).Select(row => new costumegacha_product_info
        {
            Costumegacha_meta_id = row.Meta_id, Costumegacha_summon_count = row.Meta_id * 7 % 20, End_date = row.Meta_id == 1 ? Clock.UtcNow.AddDays(4.5).Ticks : 0,
        })]);
        // The message came after the window had opened, so it is drawn again with the new counts.
        ui.Refresh(eUI_TYPE.Costume);
        // Removes the waiting image, which would otherwise cover the picture if a request had put
        // it up.
        ui.hideWaitImage(UIManager.eLoadingType.UI, forced: true);
        return window;
    }

    static void Fill(int[] owned)
    {
        InventoryManager.Instance.SetCostumeList(owned.GroupBy(id => id).ToDictionary(copies => copies.Key, copies => copies.Count()), costumecachaflag: true);
        // With nothing owned, nothing may be worn either. Otherwise the four worn pieces have to
        // be among the owned ones, as they are in the default set.
        InventoryManager.Instance.SetEquippedCostume(new()
        {
            Costume_equips = owned.Length == 0 ? [] : new() { [3] = TEAPOT, [4] = COAT, [5] = BOOTS, [6] = WINGS },
        });
        // Covers three states: complete with the reward still to be taken, complete with it
        // received, and two collections still unfinished. They are set even if nothing is owned.
        InventoryManager.Instance.SetCollectionInfo(
        [
            new collection_info { Collection_meta_id = 2, Collections = [TEAPOT, COAT, BOOTS], Is_complete = true },
            new collection_info { Collection_meta_id = 3, Collections = [NIGHTCAP, 22000203, CHAIR], Is_complete = true, Is_recv_reward = true },
            new collection_info { Collection_meta_id = 4, Collections = [SHAWL, WINGS] },
            new collection_info { Collection_meta_id = 8, Collections = [HERON, MOONS] },
        ]);
        Store store = DataManager.Instance.Access<Store>();
        // Each product's own id serves as its instance id, which keeps the instances apart.
        foreach (storeproduct_data product in MetaTable.Instance.All<storeproduct_data>().Where(product => product.Store_meta_id == 5317))
            store.AddProduct(new storeproduct_instance { Instance_id = product.Meta_id, Storeproduct_meta_id = product.Meta_id, Price1_value = product.Price1_value, Buy_limit_count = -1 });
    }

    /// <summary>Chooses a piece of the closet, under its part.</summary>
    static void Press(CostumeUI window, int costume, int part)
    {
        CostumeUI_ItemList list = window.m_closet.m_itemList;
        // The part has to be chosen first, because the grid is then searched for the piece. The
        // part is an index into the list of parts, and First throws if the piece isn't in the
        // grid.
        list.m_parts.Choose(other => other == list.m_parts.Data[part]);
        list.Pressed.Invoke(list.m_Grid.Data.First(data => data.First.Meta_id == costume));
    }
}
