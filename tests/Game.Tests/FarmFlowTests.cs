using Ardo.Auto;
using Ardo.Crafts;
using Ardo.Data;
using Ardo.Items;
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using money_meta;
using Inventory = Ardo.Realm.Rules.Inventory;

namespace Ardo;

/// <summary>A player plants a seed in the town's farm, fertilises it, and buys another bed.</summary>
public sealed class FarmFlowTests : GamePlayer
{
    const int COMPOST = 30000308;

    static PCController Pc => UnitManager.Instance!.PC!;

    [Fact]
    public void A_seed_comes_up_in_a_bed_by_the_wall()
    {
        WalkToTheLobby();
        Press("the start", () => Selection.m_BtnStart);
        Await("the town",
            () => GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE && UnitManager.Instance?.PC is { p_UnitParts: not null });
        HearOut();
        Realm.Game!.Do(() =>
        {
            Avatar avatar = Realm.Game.Players.Single(player => player.Avatar is not null).Avatar!;
            Creature first = avatar.Zone.Creatures.Where(unit => unit.Row.UnitType == unit_meta.UnitType_e.Crops).MinBy(unit => unit.Spawner.Row.Meta_id)!;
            avatar.Warp(first.Position with { Z = first.Position.Z + 3 });
        });
        CropController? Bed() => UnitManager.Instance!.Units.OfType<CropController>().Where(bed => bed.GetProgress() == CropController.ePROGRESS.None)
            .MinBy(bed => Vector3.DistanceSquared(bed.p_Transform.Position, Pc.p_Transform.Position));
        Await("an empty bed near by", () => Bed() is { } near && Vector3.Distance(near.p_Transform.Position, Pc.p_Transform.Position) < 5);
        CropController bed = Bed()!;
        Assert.Equal(6, UnitManager.Instance!.Units.OfType<CropController>().Count());
        AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(bed), bForceStart: false);
        Press("sowing", () => Shown<FarmInventoryUI>(eUI_TYPE.FarmInventory)?.m_btnAction);
        Await("the first green", () => bed.GetProgress() == CropController.ePROGRESS.Beginning);
        Assert.NotEqual(0, bed.p_UnitData[SyncVar.CROPS_RECIPE_META_ID]);
        Assert.Single(DataManager.Instance.Access<Farm>().ListMakingFarm!);
        Await("its model", () => bed.Node.GetAll<ClipPlayer>(below: true).Exists(clips => clips.IsPlaying("step01")));

        Character farmer = Realm.Game.Players.Single(player => player.Avatar is not null).Avatar!.Character;
        Realm.Game.Do(() =>
        {
            Realm.Game.Inventory.Give(farmer, COMPOST, 1);
            Realm.Game.Wallet.Earn(farmer, money_type_e.diamond, ConfigManager.Instance.GetFarmOpenDiamond());
        });
        long end = farmer.Get<Realm.Crafts.FarmState>().Crops.Values.Single().End;
        AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(bed), bForceStart: false);
        Press("compost", () => Shown<FarmInventoryUI>(eUI_TYPE.FarmInventory)?.m_btnAction);
        Await("it helps", () => farmer.Get<Realm.Crafts.FarmState>().Crops.Values.Single().End < end && Inventory.CountOf(farmer, COMPOST) == 0);

        CropController locked = UnitManager.Instance.Units.OfType<CropController>().First(other => other.GetProgress() == CropController.ePROGRESS.Lock);
        int frames = 0;
        Await("the offer", () =>
        {
            // While the character still works, it doesn't go to another bed.
            if (frames++ % 180 == 60) AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(locked), bForceStart: false);
            return Ui.IsOpenUI(eUI_TYPE.MoneyMsgBox);
        });
        Press("another bed", () => Shown<MoneyMsgBoxUI>(eUI_TYPE.MoneyMsgBox)?.m_btnOk);
        Await("it is hers", () => locked.GetProgress() == CropController.ePROGRESS.None && GameDataFunc.GetMoneyValue(money_type_e.diamond) == 0);
    }
}
