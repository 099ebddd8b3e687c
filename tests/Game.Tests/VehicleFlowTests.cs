/*
 * Plays one long walk through the vehicle window against a running realm: shop, draws, piece
 * exchange, call, feeding, star, equipping and riding. Buttons are pressed in the client's UI,
 * while Realm.Game.Do changes the server's state directly to prepare a stage. Later stages need
 * earlier ones, since the Tusker must have been called before he can be fed or ridden. Amounts are
 * set just before they are spent, so that the results can be compared with exact numbers.
 */
using Ardo.Combat;
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Ui;
using Ardo.Vehicles;
using Ardo.World;
using ardo_define;
using money_meta;
using vehicle_meta;
using Inventory = Ardo.Realm.Rules.Inventory;

namespace Ardo;

/// <summary>The vehicle window: the player draws, summons, feeds, upgrades and rides a vehicle.</summary>
public sealed class VehicleFlowTests : WarriorPlayer
{
    /// <summary>
    /// The first four are item ids, compared with MetaId or Item_meta_link. JORY is the Meta_id of
    /// a creature, so he is found among the units.
    /// </summary>
    const int STAG = 30000101, TUSKER = 30000115, SLIPPER = 30000121, OATS = 30000433, JORY = 20114;

    /// <summary>Height in metres from the head bone to the top of the hair.</summary>
    const float HAIR = .42f;

    /// <summary>
    /// Looked up anew each time, because the test closes and reopens the window. It can be null in
    /// spite of the !, so waits check IsOpenUI first.
    /// </summary>
    static VehicleUI Window => Shown<VehicleUI>(eUI_TYPE.Vehicle)!;

    static PCController Pc => UnitManager.Instance!.PC!;

    [Fact]
    public void A_Tusker_comes_for_his_slippers_and_is_ridden()
    {
        Character character = Begin();
        Give(character, STAG);
        Await("the stag waits", () => VehicleManager.GetEquipVehicle(out Data.Item.Element stag) && stag is { MetaId: STAG, Grade: 1 });
        Realm.Game!.Do(() => Realm.Game.Wallet.Earn(character, money_type_e.diamond, 20));
        // The NPC's dialogue opens the vehicle shop.
        Realm.Game
            .Do(() => Realm.Game.PlayerOf(character)!.Avatar!.Position = Realm.Game.PlayerOf(character)!.Avatar!.Zone.Creatures
                .First(person => person.Row.Meta_id == JORY).Position);
        NetworkManager.Instance!.cq_talk_npc(UnitManager.Instance!.Units.Single(unit => unit.p_UnitData.UnitMetaData.Meta_id == JORY).p_UnitData.InstantID);
        AskForWares();
        Await("his offers", () => Ui.IsOpenUI(eUI_TYPE.Vehicle) && Window.m_vehicleStoreLayer.Node.ActiveInTree && Ui.canPossibleBackButton());
        Press("Escape");
        PressMenu("the stable", DisplayUIType_e.Vehicle);
        Await("the stag on the stage", () => Ui.IsOpenUI(eUI_TYPE.Vehicle) && Window.m_vehicleInfoLayer.m_stage.Model is not null);

        // The first draw is free. The second one costs diamonds instead of a ticket, after a confirmation.
        Press("the offers", () => Window.m_topMenu.GetToggle(1));
        Press("a free round", () => Window.m_vehicleStoreLayer.m_storeItems[0].m_btnFreeGacha);
        Press("the way back", () => Shown<GachaResultUI>(eUI_TYPE.GachaResult)?.m_btnConfirm);
        // A free draw must leave all 20 diamonds; the paid one then costs 3, which gives the 17
        // awaited below.
        Assert.Equal(20, character.Diamond);
        Press("another round", () => Window.m_vehicleStoreLayer.m_storeItems[0].m_btnBuy);
        Press("diamonds for it", () => Shown<MoneyMsgBoxUI>(eUI_TYPE.MoneyMsgBox)?.m_btnOk);
        Press("the way back", () => Shown<GachaResultUI>(eUI_TYPE.GachaResult)?.m_btnConfirm);
        Await("it is paid", () => character.Diamond == 17);
        Look("offers");

        // Universal pieces replace the missing pieces of this vehicle.
        Realm.Game.Do(() =>
        {
            // The draws may have brought slippers, so all are taken first and the count is exactly
            // 18.
            Realm.Game.Inventory.Take(character, SLIPPER, Inventory.CountOf(character, SLIPPER));
            Realm.Game.Inventory.Give(character, SLIPPER, 18);
            Realm.Game.Wallet.Earn(character, money_type_e.vehicle_piece, 5);
        });
        Press("the mounts", () => Window.m_topMenu.GetToggle(0));
        Press("the Tusker", () => RowOf(TUSKER)?.Node.Get<Button>());
        Press("saddle pieces", () => Window.m_vehicleItemLayer.m_btnPieceChange);
        Press("as many as it takes", () => Shown<VehiclePieceChangePopUp>(eUI_TYPE.VehiclePieceChange)?.m_btnMax);
        Press("yes", () => Shown<VehiclePieceChangePopUp>(eUI_TYPE.VehiclePieceChange)?.m_btnApply);
        Press("the call", () => RowOf(TUSKER)?.m_pVehicleSlot.m_btngrade);
        AwaitText("Somebody has come along");
        Look("tusker");
        Press("the way back", () => Shown<VehicleEvolveResultUI>(eUI_TYPE.VehicleEvolveResult)?.m_btnClose);
        // Of 5 universal pieces 2 were exchanged, so 3 remain, and the call has used up the 18
        // slippers together with the exchanged ones.
        Assert.Equal((0, 3), ((int)Inventory.CountOf(character, SLIPPER), (int)Wallet.AmountOf(character, money_type_e.vehicle_piece)));

        // The vehicle must eat only as much as it needs for its highest level.
        // Other food, which the draws may have brought, is removed first.
        Realm.Game.Do(() =>
        {
            // ToArray fixes the selection before Take changes the character's items. An item
            // without an item_data row gives null here, which differs from Vehicle_AddExp, so it
            // is kept.
            foreach (Realm.Accounts.Item food in character.Items
                .Where(item => Realm.Game.Data.Find<item_meta.item_data>(item.MetaId)?.Extra_type == item_meta.Extra_Type_e.Vehicle_AddExp).ToArray())
                Realm.Game.Inventory.Take(character, food, food.Count);
        });
        Give(character, OATS, 30);
        Press("the food", () => Window.m_tabGroup.GetToggle(1));
        Press("oat cakes", () => Window.m_vehicleItemLayer.m_reuseGridFood.Rows.FirstOrDefault()?.Node.Get<Button>());
        Press("all of them", () => Shown<ItemDetailInfoUI_Mini>(eUI_TYPE.ItemDetail_Mini)?.m_setCountUI.m_btnMax);
        Press("give", () => Shown<ItemDetailInfoUI_Mini>(eUI_TYPE.ItemDetail_Mini)?.m_btnUse);
        AwaitText("It has learnt something");
        Press("the way back", () => Shown<VehicleEvolveResultUI>(eUI_TYPE.VehicleEvolveResult)?.m_btnClose);
        Await("level 5", () => Says("Lv.5 Retired Tusker"));
        // The maximum was chosen with 30 cakes in the bag, but 10 are enough for level 5, so 20
        // must remain.
        Await("the rest is left", () => ItemManager.GetItemTotalCount(OATS) == 20);

        Realm.Game.Do(() => Realm.Game.Inventory.Give(character, SLIPPER, 10));
        Press("the mounts", () => Window.m_tabGroup.GetToggle(0));
        Press("a star", () => RowOf(TUSKER)?.m_pVehicleSlot.m_btngrade);
        Press("yes", () => Shown<VehicleUI_EvolutionPopup>(eUI_TYPE.VehicleEvolutionPopup)?.m_btnOK);
        AwaitText("Another star");
        Press("the way back", () => Shown<VehicleEvolveResultUI>(eUI_TYPE.VehicleEvolveResult)?.m_btnClose);

        Press("ride this one", () => Window.m_vehicleItemLayer.m_btnEquip);
        Await("he waits", () => VehicleManager.GetEquipVehicle(out Data.Item.Element tusker) && tusker is { MetaId: TUSKER, Grade: 2 });
        Look("stable");
        Ui.Close(eUI_TYPE.Vehicle);
        Await("the screen", () => !Ui.IsOpenUI(eUI_TYPE.Vehicle));
        Pc.CommandVehicle();
        // The controller holds a vehicle row and not an item, so it is matched through its link to
        // the item.
        Await("in the armchair", () => Pc.p_UnitState.p_VehicleController?.p_VehicleMetaData?.Item_meta_link == TUSKER);
        Look("ride");

        // On every vehicle the name tag has to be above the rider's hair.
        foreach (vehicle_data mount in MetaTable.Instance.GetContainerIter<vehicle_data>().Select(row => row.Value).ToArray())
        {
            // Mode 0 comes between two mounts, so that none is entered straight from the one
            // before.
            Pc.p_UnitState.ChangeVehicleMode(0);
            Pc.p_UnitState.ChangeVehicleMode(mount.Meta_id);
            // With the head bone at a height of 2.00 the tag must be above 2.42. The wait gives
            // the tag time to follow the new mount.
            Await($"a face below the name on {mount.StepName}",
                () => Shown<UnitStatusUI>(eUI_TYPE.UnitStatus)?.GetUnitStatus(Pc.p_UnitData.InstantID) is { } tag
                && tag.Node.ActiveInTree && tag.Node.Position.Y > Pc.p_UnitParts!.HeadBone!.Position.Y + HAIR);
        }
    }

    /// <summary>
    /// Finds the row by the item that its vehicle is linked to, among the rows that the grid holds
    /// at the moment. Null if there is none, which the callers pass on with ?.
    /// </summary>
    static VehicleReuseSlot? RowOf(int item) =>
        Window.m_vehicleItemLayer.m_reuseGridVehicle.Rows.OfType<VehicleReuseSlot>().FirstOrDefault(row => row.Data.Row.Item_meta_link == item);
}
