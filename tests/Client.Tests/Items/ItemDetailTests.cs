/*
 * Opens the detail windows for items, item groups and mounts and checks what they offer. The
 * constructor registers the item types; a test then inserts owned items where it needs them, opens
 * a window with a static Show and fetches it from the UI manager to read its parts. An item's
 * database id, 1 in these tests, links the inventory, the worn equipment and the mount that is
 * ridden. The item must therefore be inserted before anything refers to it.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_inventory;
using item_meta;
using itempathgroup_meta;

namespace Ardo.Items;

/// <summary>The windows with an item's details.</summary>
public class ItemDetailTests : PlayerHost
{
    const int HORN = 71, BELL = 72, STAG = 73, BAND = 74;

    /// <summary>
    /// The horn has the higher grade but stands first in the group, so sorting by grade would
    /// change the order that the test expects.
    /// </summary>
    public ItemDetailTests() => MetaTable.Instance.With(
        new item_data { Meta_id = HORN, Grade = ItemGrade_e.Epic },
        new item_data { Meta_id = BELL, Grade = ItemGrade_e.Magic },
        new item_data { Meta_id = STAG, Item_type = ItemType_e.Vehicle },
        new item_data { Meta_id = BAND, JobType = JobType_e.All, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Ring });

    [Fact]
    public void AGroupKeepsTheOrderOfItsItemsAndNamesTheLowestAndTheHighestGrade()
    {
        ItemDetailInfoUI_Making.Show(new itempathgroup_data { Meta_id = 1, Item_meta_ids = [HORN, BELL] });
        ItemDetailInfoUI_Making window = UIManager.Instance!.Get<ItemDetailInfoUI_Making>(eUI_TYPE.ItemDetail_Making)!;
        Assert.Equal([HORN, BELL], window.m_listItems.Data.Select(item => item.Meta_id));
        Assert.Equal(HORN, window.m_listItems.ChosenData!.Meta_id);
        // The sign between two grade names appears only if the lowest and the highest were both
        // worked out; the group holds Magic and Epic.
        Assert.Contains(" ~ ", window.m_lbGroup.Text);
    }

    /// <summary>A new ring would take the empty place, but the player wants to compare it with the worn one.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void TheDetailsOfARingLeadToTheWornOneAlsoIfAPlaceIsEmpty(long worn)
    {
        ItemManager.Instance.Insert([new ItemInfo { Item_db_id = 1, Item_meta_id = BAND, Item_count = 1 }]);
        // Places 7 and 8 are the two for rings. Place 8 is empty in both cases, and place 7 holds
        // either the inserted ring, id 1, or nothing.
        DataManager.Instance.Access<Equip>().SetItem(new equipInfos { Item_db_ids = new() { [7] = worn, [8] = 0 } });
        ItemDetailInfoUI_Making.Show(MetaTable.Instance.Get<item_data>(BAND));
        ItemPage page = UIManager.Instance!.Get<ItemDetailInfoUI_Making>(eUI_TYPE.ItemDetail_Making)!.m_itemPage;
        // The second panel shows the worn ring for comparison, so it must be hidden when no ring
        // is worn at all.
        Assert.Equal(worn != 0, page.m_second!.Node.Active);
    }

    [Fact]
    public void TheDetailsOfAMountLeadToItsFood()
    {
        ItemManager.Instance.Insert([new ItemInfo { Item_db_id = 1, Item_meta_id = STAG, Item_count = 1 }]);
        Assert.True(ItemManager.GetElement(1, out Item.Element stag));
        bool isHeard = false;
        using IDisposable listener = MessageManager.Instance!.On<Message.VehicleSelectUpgrade>(_ => isHeard = true);
        // Single fails if the sign is missing or occurs twice. Running the action only sends a
        // message; what opens in response isn't part of this test.
        ItemActions.Of(stag).Single(action => action.Sign == "sign_horse").Run();
        Assert.True(isHeard);
    }

    /// <summary>The window stays open when the player leaves his mount, and offers to ride it again.</summary>
    [Fact]
    public void TheDetailsOfAMountOfferToRideAgainAfterItWasLeft()
    {
        ItemManager.Instance.Insert([new ItemInfo { Item_db_id = 1, Item_meta_id = STAG, Item_count = 1 }]);
        // Riding has to begin before the window opens, so that the first text is the one for a
        // mount in use.
        VehicleManager.ChangeVehicle(1);
        ItemDetail.Show(1);
        ItemPage page = UIManager.Instance!.Get<ItemDetailInfoUI_Renewal>(eUI_TYPE.ItemDetail_Renewal)!.m_view.m_page;
        Assert.Equal(LocalizeText.Translation(81506), page.m_lbMain?.Text);
        // An id of 0 means no mount. Show isn't called again, so the label can change only if the
        // open window reacts to the dismounting by itself.
        VehicleManager.ChangeVehicle(0);
        Assert.Equal(LocalizeText.Translation(81518), page.m_lbMain?.Text);
    }
}
