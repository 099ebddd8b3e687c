/*
 * Takes one bed in the town's farm through a whole crop, from sowing to harvest, and then unlocks
 * another. The player's approach is started through AutoPlayManager, and what follows depends on
 * the state of the bed: a window for seeds or compost, the harvest, or the price of a locked bed.
 * Progress is read from the client's CropController, while the time of ripeness and the diamonds
 * come from the character on the server. The realm's clock is moved forward, so the test needn't
 * wait for the plant.
 */
using Ardo.Auto;
using Ardo.Crafts;
using Ardo.Data;
using Ardo.Items;
using Ardo.Realm.Accounts;
using Ardo.Realm.Crafts;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;

namespace Ardo;

/// <summary>A player plants a seed in the town's farm, feeds the plant, harvests it, and buys another bed.</summary>
public sealed class FarmFlowTests : GamePlayer
{
    /// <summary>
    /// Item ids: COMPOST is given to the player, BEAN is what the harvest must bring.
    /// </summary>
    const int COMPOST = 30000308, BEAN = 30000320;

    static PCController Pc => UnitManager.Instance!.PC!;

    /// <summary>
    /// The steps build on one another, since the same bed is sown, fed and harvested, and has to be
    /// empty again at the end.
    /// </summary>
    [Fact]
    public void A_seed_comes_up_in_a_bed_by_the_wall()
    {
        WalkToTheLobby();
        Press("the start", () => Selection.m_BtnStart);
        // The character's parts are awaited along with the loading state, because positions are
        // read from the character below.
        Await("the town",
            () => GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE && UnitManager.Instance?.PC is { p_UnitParts: not null });
        HearOut();
        Realm.Game!.Do(() =>
        {
            Avatar avatar = Realm.Game.Players.Single(player => player.Avatar is not null).Avatar!;
            // Takes the crop with the lowest spawner id, so the same bed is chosen at each run
            // whatever the order of the creatures.
            Creature first = avatar.Zone.Creatures.Where(unit => unit.Row.UnitType == unit_meta.UnitType_e.Crops).MinBy(unit => unit.Spawner.Row.Meta_id)!;
            // Puts the avatar 3 away from the bed, which is within the distance of 5 that is
            // awaited below.
            avatar.Warp(first.Position with { Z = first.Position.Z + 3 });
        });
        // The nearest bed that is empty, or null if there is none. A locked or planted bed has
        // another progress and is left out.
        CropController? Bed() => UnitManager.Instance!.Units.OfType<CropController>().Where(bed => bed.GetProgress() == CropController.ePROGRESS.None)
            .MinBy(bed => Vector3.DistanceSquared(bed.p_Transform.Position, Pc.p_Transform.Position));
        Await("an empty bed near by", () => Bed() is { } near && Vector3.Distance(near.p_Transform.Position, Pc.p_Transform.Position) < 5);
        // Kept from here on. Once sown, the bed is no longer empty, and calling Bed again would
        // give a different one.
        CropController bed = Bed()!;
        // Counts the locked beds too, as the progress isn't looked at.
        Assert.Equal(6, UnitManager.Instance!.Units.OfType<CropController>().Count());
        AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(bed), bForceStart: false);
        Press("sowing", () => Shown<FarmInventoryUI>(eUI_TYPE.FarmInventory)?.m_btnAction);
        Await("the first green", () => bed.GetProgress() == CropController.ePROGRESS.Beginning);
        Assert.NotEqual(0, bed.p_UnitData[SyncVar.CROPS_RECIPE_META_ID]);
        Assert.Single(DataManager.Instance.Access<Data.Farm>().ListMakingFarm!);
        Await("its model", () => bed.Node.GetAll<ClipPlayer>(below: true).Exists(clips => clips.IsPlaying("step01")));

        // Compost saves a quarter of the time, and the ripe plant is harvested.
        Character owner = Realm.Game!.Accounts.FindCharacter("Brenna")!;
        Realm.Game.Do(() =>
        {
            Realm.Game.Inventory.Give(owner, COMPOST, 1);
            Realm.Game.Wallet.Earn(owner, money_meta.money_type_e.diamond, 100);
        });
        // The time of ripeness is noted before feeding, so that the compost can be seen to bring
        // it forward.
        long ripe = owner.Get<FarmState>().Crops.Values.Single().End;
        AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(bed), bForceStart: false);
        // The compost has to be chosen in the grid before the action button is pressed, because
        // the button acts on what is chosen.
        Press("compost", () =>
            Shown<FarmInventoryUI>(eUI_TYPE.FarmInventory)?.m_grid.Rows.FirstOrDefault(row => row.Data.MetaId == COMPOST)?.Node.Get<Button>());
        Press("feeding", () => Shown<FarmInventoryUI>(eUI_TYPE.FarmInventory)?.m_btnAction);
        // Waits for both sides: the server has an earlier end, and the client knows that the only
        // compost is used up.
        Await("it has helped", () => owner.Get<FarmState>().Crops.Values.Single().End < ripe && ItemManager.GetItemTotalCount(COMPOST) == 0);
        RealmClock.Advance(TimeSpan.FromMinutes(2));
        Await("it is ripe", () => bed.GetProgress() == CropController.ePROGRESS.Complete);
        // The same approach as before, but the plant is ripe now, so it is harvested without a
        // window or a press.
        AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(bed), bForceStart: false);
        // The bed must be empty again as well as the bean received, or it couldn't be sown a
        // second time.
        Await("a bean", () => bed.GetProgress() == CropController.ePROGRESS.None && ItemManager.GetItemTotalCount(BEAN) > 0);

        // For diamonds the player gets another bed.
        CropController closed = UnitManager.Instance!.Units.OfType<CropController>().First(other => other.GetProgress() == CropController.ePROGRESS.Lock);
        AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(closed), bForceStart: false);
        Press("another bed", () => Shown<MoneyMsgBoxUI>(eUI_TYPE.MoneyMsgBox)?.m_btnOk);
        // The diamonds given above must be spent to the last one, and the bed has to change from
        // locked to empty.
        Await("it is hers", () => closed.GetProgress() == CropController.ePROGRESS.None && owner.Diamond == 0);
    }
}
