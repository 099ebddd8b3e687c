/*
 * Uses a recipe, a book, a treasure map and a letter from the bag, then follows the map to its
 * chest. The items are given on the realm before the client starts, and Use works through the
 * bag's window for each one. After that the realm sends her near the chest, auto play opens it,
 * and both the map and the chest must disappear.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using spawner_meta;

namespace Ardo;

/// <summary>Items that the player reads or follows: recipes, books, letters and treasure maps.</summary>
public sealed class TreasureMapFlowTests : GamePlayer
{
    /// <summary>
    /// CROSS serves twice: as the key of the spawner's row, which gives the position, and as the
    /// meta id by which Chest finds the unit.
    /// </summary>
    const int MAP = 30000601, RECIPE = 30000621, BOOK = 30000631, LETTER = 30000611, CROSS = 40501, WILDS = 21102001, OPENS = 1002;

    static InventoryUI Bag => Shown<InventoryUI>(eUI_TYPE.Inventory)!;

    [Fact]
    public void What_is_read_teaches_and_leads_to_something()
    {
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        Character brenna = game.Accounts.FindCharacter("Brenna")!;
        game.Do(() =>
        {
            brenna.Level = 12;
            foreach (int thing in (int[])[RECIPE, BOOK, LETTER, MAP]) game.Inventory.Give(brenna, thing, 1);
        });
        Start();
        HearOut();
        ContentsOpenManager.Instance.OpenContentsFromQuest(OPENS);
        PressMenu("the bag", DisplayUIType_e.Inventory);
        Await("the bag", () => Ui.IsOpenUI(eUI_TYPE.Inventory));

        Use(4, RECIPE);
        Await("the recipe is known", () => DataManager.Instance.Access<Making>().GetListUnLockRecipe().Contains(70001));
        Use(4, BOOK);
        AwaitText("Your craft grows by 25.");
        Use(3, MAP);
        Await("where it is", () => Ui.IsOpenUI(eUI_TYPE.WorldMap) && DataManager.Instance.Access<TreasureMap>().ActiveTreasureMapList.Count == 1);
        Leave(eUI_TYPE.WorldMap);
        Use(3, LETTER);
        HearOut();
        Assert.True(QuestManager.IsProgress(1171));

        spawner_data cross = game.Data.Find<spawner_data>(CROSS)!;
        // She arrives 6 units beside the cross along x, so auto play still has to approach the
        // chest.
        game.Do(() => Travel.Send(game.PlayerOf(brenna)!.Avatar!, WILDS, new(cross.X + 6, cross.Y, cross.Z, 0)));
        Await("the wilds", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == WILDS && IsPlaying());
        Await("a chest", () => Chest is not null);
        // Read before auto play starts, since any gold above this amount counts as the chest's
        // content.
        long gold = brenna.Gold;
        AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(Chest!), bForceStart: false);
        Await("what was in it", () => brenna.Gold > gold);
        // An item id of 0 means that the bag holds no map any more; the list of active maps must
        // be empty as well.
        Await("the map is gone", () => ItemManager.GetItemDbID(MAP) == 0 && DataManager.Instance.Access<TreasureMap>().ActiveTreasureMapList.Count == 0);
        Await("so is the chest", () => Chest is null);
    }

    static UnitController? Chest => UnitManager.Instance?.Units.FirstOrDefault(unit => unit.p_UnitData.UnitMetaData.Meta_id == CROSS);

    /// <summary>
    /// Uses one item from the bag: the tab must be the one that lists it, here 4 for the recipe and
    /// the book, 3 for the map and the letter.
    /// </summary>
    void Use(int tab, int thing)
    {
        Press("its page", () => Bag.m_Tab.GetToggle(tab));
        Await("the page", () => Bag.m_list.Ids.Contains(ItemManager.GetItemDbID(thing)));
        // The first item is selected already, and another click would open its details.
        if (Bag.m_page.Id != ItemManager.GetItemDbID(thing))
            Press("the thing", () => Bag.m_list.m_slots.Rows.FirstOrDefault(row => row.Data == ItemManager.GetItemDbID(thing)));
        // Gives no button until the page shows this very item, so that the main button of the item
        // selected before is not pressed by mistake.
        Press("what one does with it", () => Bag.m_page.Id == ItemManager.GetItemDbID(thing) ? Bag.m_page.m_main : null);
    }
}
