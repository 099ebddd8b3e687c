/*
 * Runs mounts and pets through simulated time on a flat square of ground. The constructor packs
 * two tiny models and a navigation mesh, links them to items through the meta tables and gives the
 * player a body with one riding clip. The tests then change the vehicle mode, create pets through
 * `PetHandler` or move the owner, let time pass and compare states and distances. Since the pets
 * act over time, a state is read after enough seconds have gone by for it to be reached.
 */
using System.Text;
using Ardo.Assets;
using Ardo.Data;
using Ardo.World;
using action_meta;
using item_meta;
using itempath_meta;
using pet_meta;
using unit_meta;
using vehicle_meta;

namespace Ardo.Companions;

/// <summary>Vehicles and pets with minimal models.</summary>
public class CompanionTests : PlayerHost
{
    /// <summary>
    /// The vehicle and the pet use their own ids for their path rows too, while the items have
    /// separate ids. This keeps a mix-up of item id and vehicle or pet id from going unnoticed.
    /// </summary>
    const int STAG = 5, FOX = 6, STAG_ITEM = 50, FOX_ITEM = 60;

    readonly Node m_body = new("body");

    public CompanionTests()
    {
        File.Delete(BuildUtil.LOCAL_PATH + "bundle/unit.ardo");
        // The seat lies 1 above the root of the stag, which is the height at which the rider is
        // expected later. The fox gets a `ClipPlayer` because a test puts clips into it.
        SmallWorld.Pack("bundle/unit.ardo", ("bundle/unit/stag.ui", Encoding.UTF8.GetBytes("dummy_seat at=0,1,0\n")),
            ("bundle/unit/fox.ui", Encoding.UTF8.GetBytes(": ClipPlayer\ntail\n")));
        // Four corners at 20 units from the centre and two triangles that share the diagonal from
        // corner 0 to corner 2. The walks in the tests have to stay within this square.
        SmallWorld.Pack("bundle/navmesh.ardo",
            ("bundle/navmesh/square.bytes", SmallWorld.Surface([-20, 0, -20, 20, 0, -20, 20, 0, 20, -20, 0, 20], [0, 1, 2, 0, 2, 3])));
        Assert.True(NavMeshManager.LoadNavMesh("square"));
        // The rows form a chain: vehicle 5 names item 50, the item names path row 5, and that
        // names the model `unit/stag`. The fox is linked in the same way. Action rows are matched
        // by group and type, and yield the name of a clip.
        MetaTable.Instance.With(
            new item_data { Meta_id = STAG_ITEM, Item_type = ItemType_e.Vehicle, Extra_value = STAG, Itempath_meta_id = STAG },
            new item_data { Meta_id = FOX_ITEM, Item_type = ItemType_e.PetDog, Extra_value = FOX, Itempath_meta_id = FOX },
            new itempath_data { Meta_id = STAG, Path_infos = [new() { Resource_path = "unit/stag" }] },
            new itempath_data { Meta_id = FOX, Path_infos = [new() { Resource_path = "unit/fox" }] },
            new vehicle_data { Meta_id = STAG, Item_meta_link = STAG_ITEM, Player_run = AniType_e.Ride_Run01 },
            new pet_data { Meta_id = FOX, Item_meta_link = FOX_ITEM, Action_group_name = "fox" },
            new action_data { Action_type = ActionType_e.Normal, Meta_id = 1, Action_group = "fox", Type = AniType_e.Pet_Idle_02, Animclip_name = "trick" },
            new action_data { Action_type = ActionType_e.Normal, Meta_id = 2, Action_group = "fox", Type = AniType_e.Pet_Idle_03, Animclip_name = "trick" },
            new action_data { Action_type = ActionType_e.Normal, Meta_id = 3, Action_group = "fox", Type = AniType_e.Pet_Mating, Animclip_name = "round" },
            new action_data { Action_type = ActionType_e.Normal, Meta_id = 4, Action_group = "rider", Type = AniType_e.Ride_Run01, Animclip_name = "ride" });
        // The warrior has to belong to the group `rider`, or `Ride_Run01` would not lead to the
        // clip `ride`.
        MetaTable.Instance.Get<unit_data>(WARRIOR)!.Action_group_name = "rider";
        m_body.Add<ClipPlayer>().Clips = [new() { Name = "ride", Length = 1 }];
        // The body has to be in place before loading is reported as complete.
        Pc.ingame = m_body;
        Pc.playAni_OnLoadingComplete();
    }

    [Fact]
    public void ARiderSitsOnItsMountAndStandsAgainAfterwards()
    {
        Pc.p_UnitState.ChangeVehicleMode(STAG);
        // Mounting hangs the body under the seat node instead of the player's node.
        Assert.Equal(("dummy_seat", 1), (m_body.Parent!.Name, MathF.Round(m_body.Position.Y - Pc.Node.Position.Y)));
        VehicleController mount = Pc.p_UnitState.p_VehicleController!;
        // The mount is faster than its rider, who nevertheless has to bob in time with it.
        Pc.p_UnitAgent.MoveAlong(Vector3.UnitX, 8);
        Pass(0.2f);
        ClipState ride = m_body.Get<ClipPlayer>()!["ride"]!;
        Assert.Equal((true, 1f), (ride.Playing, ride.Speed));
        // Asking for the vehicle that is already ridden must not replace its controller.
        Pc.p_UnitState.ChangeVehicleMode(STAG);
        Assert.Same(mount, Pc.p_UnitState.p_VehicleController);
        // The running animation gives the dismount something to reset. The local `mount` is needed
        // afterwards, because the player's own reference is null by then.
        mount.Play(AniType_e.Run, bLoop: true, 0);
        Pc.p_UnitState.ChangeVehicleMode(0);
        // The vehicle's animation is reset. Otherwise the running animation wouldn't start if the next rider runs at once.
        Assert.Equal(AniType_e._BEGIN, mount.AniType);
        Assert.Equal((Pc.Node, null), (m_body.Parent, Pc.p_UnitState.p_VehicleController));
    }

    [Fact]
    public void APetRunsAfterItsOwnerAndGoesWithIt()
    {
        // The zone doesn't allow pets yet, so this call creates nothing. The same call succeeds
        // once the flag is set.
        PetHandler.Instance.Create(Pc, FOX);
        Assert.Null(PetHandler.Instance.GetPetAgent(OWN_ID));
        World.ZoneMetaData!.Pet = true;
        PetHandler.Instance.Create(Pc, FOX);
        PetAgent pet = PetHandler.Instance.GetPetAgent(OWN_ID)!;
        // A jump of 6 units puts the owner out of reach. Half a second is enough for the pet to
        // set off, and 8 more for it to arrive and wait within 1.2 units.
        Pc.Node.Position += new Vector3(6, 0, 0);
        Pass(0.5f);
        Assert.Equal(PetAgent.E_PET_AI_TYPE.E_FOLLOW_OWNER_MOVE, pet.m_eCurPetAiType);
        Pass(8);
        Assert.Equal((PetAgent.E_PET_AI_TYPE.E_WAIT, true), (pet.m_eCurPetAiType, Vector3.Distance(pet.GetPetPosition(), Pc.Node.Position) < 1.2f));
        // It makes room for a vehicle.
        Pc.p_UnitState.ChangeVehicleMode(STAG);
        Pass(4);
        // The pet waits again, but farther away than the 1.2 units that it kept to a walking
        // owner.
        Assert.Equal((PetAgent.E_PET_AI_TYPE.E_WAIT, true), (pet.m_eCurPetAiType, Vector3.Distance(pet.GetPetPosition(), Pc.Node.Position) > 1.2f));
        Pc.p_UnitState.ChangeVehicleMode(0);
        Units.RemoveUnit(OWN_ID);
        // The pet's end is checked after one more step, not directly after its owner's removal.
        Step();
        Assert.Null(pet.Live());
    }

    [Fact]
    public void APetThatWaitsLongLiesDownAndGetsUpAgain()
    {
        World.ZoneMetaData!.Pet = true;
        PetHandler.Instance.Create(Pc, FOX);
        PetAgent pet = PetHandler.Instance.GetPetAgent(OWN_ID)!;
        // The names match the clips in the action rows of the group `fox`. Both last 1 second, so
        // the 1.5 seconds below outlast a gesture.
        pet.Node.Get<ClipPlayer>()!.Clips = [new() { Name = "trick", Length = 1 }, new() { Name = "round", Length = 1, Wrap = WrapMode.Loop }];
        // The time until a pet lies down isn't fixed here. The loop stops at the first rest and
        // gives up after 100 seconds, so that a pet that never rests fails the assertion instead
        // of hanging the run.
        for (int i = 0; i < 100 && !pet.IsResting; i++) Pass(1);
        Assert.True(pet.IsResting);
        PetHandler.Instance.PlayGesture(OWN_ID, 1);
        Assert.Equal((false, true), (pet.IsResting, pet.IsGesture));
        // A gesture also ends if its clip is a loop.
        Pass(1.5f);
        Assert.False(pet.IsGesture);
        Pc.Node.Position += new Vector3(3, 0, 0);
        Pass(0.5f);
        // A pet that runs after its owner ignores gestures.
        PetHandler.Instance.PlayGesture(OWN_ID, 0);
        Assert.Equal((PetAgent.E_PET_AI_TYPE.E_FOLLOW_OWNER_MOVE, false), (pet.m_eCurPetAiType, pet.IsGesture));
    }

    [Fact]
    public void APetGoesWhereThereIsSomethingToFindAndComesBack()
    {
        World.ZoneMetaData!.Pet = true;
        PetHandler.Instance.Create(Pc, FOX);
        PetAgent pet = PetHandler.Instance.GetPetAgent(OWN_ID)!;
        // The place is about 4.5 units away, well beyond the 1.2 units within which a waiting pet
        // counts as being with its owner.
        Vector3 herb = Pc.Node.Position + new Vector3(4, 0, 2);
        PetHandler.Instance.MoveToGimmick(7, herb, 6);
        Pass(4);
        // At the goal the pet is in neither the waiting nor the following state, and the id 7 is
        // still held. Six seconds later it is back with its owner.
        Assert.Equal((7, PetAgent.E_PET_AI_TYPE.E_NONE, true),
            (PetHandler.Instance.GimmickMetaId, pet.m_eCurPetAiType, Vector3.Distance(pet.GetPetPosition(), herb) < 0.3f));
        Pass(6);
        Assert.True(Vector3.Distance(pet.GetPetPosition(), Pc.Node.Position) < 1.2f);

        // A pet that is sent to meet itself, instead of another pet, stays where it is. A zone change removes the pet and its tasks.
        Vector3 place = pet.GetPetPosition();
        pet.ChangeCommuneState(herb, pet, 0.3f);
        Pass(1);
        Assert.Equal((true, true), (pet.IsCommuneAnimPlayAble, Vector3.Distance(place, pet.GetPetPosition()) < 0.4f));
        // A new task is started so that `Release` has both a pet and an id to clear.
        PetHandler.Instance.MoveToGimmick(7, herb, 6);
        PetHandler.Instance.Release();
        Assert.Equal((0, null), (PetHandler.Instance.GimmickMetaId, PetHandler.Instance.GetPetAgent(OWN_ID)));
    }
}
