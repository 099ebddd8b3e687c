using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;
using ardo_define;
using dungeon_meta;
using item_meta;
using pet_meta;
using unit_meta;
using vehicle_meta;
using zone_meta;

namespace Ardo.World;

// The models of the loading scene: the player's character with his current equipment, his vehicle and pet, and on one route of the story two NPCs.
public sealed partial class LoadingManager
{
    const string VEHICLE_DUMMY_SEAT = "dummy_seat", ON_FOOT = "run_normal";

    /// <summary>
    /// Meta ids of the prologue's zone, of the town, and of Lisbet and Orrin. These two NPCs run beside the character on the way from the prologue to the town.
    /// </summary>
    const int CATARACT_GATEWAY_META_ID = 21401009, SHADOW_FOREST_META_ID = 21401001, ROSE_OLD_META_ID = 20106, LILY_META_ID = 20105;

    /// <summary>The scene's Z position in its own units. It is in front of the windows, which would otherwise hide parts of the models.</summary>
    const float fRootZ = -1.1f;

    static readonly Vector3 s_place = new(0, -0.5f, -2), s_vehiclePlace = new(0, -0.6f, -2);
    static readonly Vector3 ROSE_OLD_POSITION = new(-0.36f, -0.5f, -2.6f), LILY_POSITION = new(0.36f, -0.5f, -2.3f);

    /// <summary>The rotations of a model that runs away from the viewer, and of the character on the vehicle's seat.</summary>
    static readonly Quaternion s_ahead = SpaceMath.Euler(0, 180, 0), s_seated = Quaternion.Identity;

    int m_vehicleMetaId;
    Node? m_transSeat;

    /// <summary>Builds the scene from the character's current appearance. Must be called before his zone is unloaded.</summary>
    public void UpdatePlayerInfos()
    {
        bShowPlayer = false;
        if (UnitManager.Instance?.PC is not { } pc)
        {
            Debug.LogError("LoadingManager::UpdatePlayerInfos // UnitManager.Instance == null || UnitManager.Instance.PC == null");
            return;
        }
        if (pc.p_UnitData.CharacterMetaData is null) return;
        CreateRoot();
        if (FindModel(pc) is not { } model)
        {
            Debug.LogError("LoadingManager::UpdatePlayerInfos // prefab == null");
            return;
        }
        KeepBundles(pc.p_UnitData.CharacterMetaData, pc.Node);
        m_player.Live()?.Destroy(now: true);
        m_strPlayerAnimClip = ON_FOOT;
        m_player = EngineFunc.InstantiateObj(model)!;
        m_player.Name = "player_inlobby";
        m_animPlayer = PlayerOf(m_player);
        Stand(m_player, s_place, s_ahead);
        RemoveComponent<CapsuleCollider>(m_player);
        RemoveComponent<UnitParts>(m_player);
        UpdateVehicle(pc);
        UpdatePet(pc);
        m_objectRoot!.Active = false;

        Data.World world = DataManager.Instance.Access<Data.World>();
        bool darkLair = DataManager.Instance.Access<Data.Dungeon>().DungeonMeta?.Type == DungeonType_e.DarkLair;
        if (!darkLair && !world.IsFieldOrTown) return;
        UpdateNPC(world.ZoneMetaData);
        bShowPlayer = true;
    }

    /// <summary>Keeps the assets of the character, of his clothes and of the effects on him while those of the zone are unloaded.</summary>
    static void KeepBundles(character_meta.character_data row, Node character)
    {
        if (AssetBundleManager.Instance is not { } bundles) return;
        bundles.ClearUnloadExceptionalBundle();
        bundles.AddUnloadExceptionalBundle(GameDataFunc.GetClassModelPathInLobby(row.JobType, row.Sex));
        Equip worn = DataManager.Instance.Access<Equip>();
        for (EquipType_e slot = EquipType_e._BEGIN + 1; slot < EquipType_e._END; slot++)
        {
            (int item, int grade) = (0, 0);
            worn.GetPartsItem(slot, ref item, ref grade);
            if (ItemManager.GetResPath(MetaTable.Instance.Get<item_data>(item), row.Sex) is { Length: > 0 } path)
                bundles.AddUnloadExceptionalBundle(ConfigData.BundleRootPath + path);
        }
        foreach (string path in character.GetAll<Options.FxBundlePath>(below: true, inactive: true).Select(effect => effect.BundlePath).Distinct())
            if (path.Length > 0) bundles.AddUnloadExceptionalBundle(path);
    }

    void CreateRoot()
    {
        if (m_objectRoot.Live() is null) m_objectRoot = new("Loading_PlayerView") { Layer = Layers.Index("UI") };
        AttachTo(null);
    }

    /// <summary>Returns the character's model, on the vehicle's seat or on foot; null if it is missing.</summary>
    public static Node? FindModel(UnitController pc)
    {
        Node? modelRoot = IsVehicle(pc) ? Util.findRecursive(pc.Node, VEHICLE_DUMMY_SEAT) : pc.Node;
        if (modelRoot is null) Debug.LogError("modelRoot == null !!!!!");
        Node? model = modelRoot?.Children.FirstOrDefault(child => child.Name.Contains(ConfigData._INGAME));
        // The effects of buffs, such as ice, aren't copied.
        model?.Parent?.Get<UnitRender>()?.clearBuff();
        return model;
    }

    static bool IsVehicle(UnitController pc) => pc.p_UnitData[SyncVar.PC_VEHICLE_META_ID] != 0;

    void UpdateVehicle(UnitController pc)
    {
        m_bIsVehicle = IsVehicle(pc);
        if (!m_bIsVehicle) return;
        int item = DataManager.Instance.Access<Data.Vehicle>().EquipVehicleItemMetaId;
        if (item <= 0)
        {
            Debug.LogError("LoadingManager::UpdateVehicle // dataVehicle.EquipVehicleItemMetaId <= 0");
            return;
        }
        if (MetaTable.Instance.Get<vehicle_data>(pc.p_UnitData[SyncVar.PC_VEHICLE_META_ID]) is not { } row)
        {
            Debug.LogError("LoadingManager::UpdateVehicle // vehicleMeta == null");
            return;
        }
        m_strPlayerAnimClip = row.Player_run.ToString().ToLowerInvariant();
        if (m_vehicle.Live() is null || m_vehicleMetaId != item)
        {
            RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Model, m_vehicle, bPool: false);
            m_vehicleMetaId = item;
            m_vehicle = CreateModel(VehicleManager.GetVehicleResourcePath(item), s_vehiclePlace, s_ahead);
        }
        // The model of the last loading screen is used again.
        else AssetBundleManager.Instance?.AddUnloadExceptionalBundle(VehicleManager.GetVehicleResourcePath(item));
        AttachModelToVehicle();
    }

    void AttachModelToVehicle()
    {
        m_transSeat = m_vehicle.Live() is { } vehicle ? EngineFunc.FindChildByName(VEHICLE_DUMMY_SEAT, vehicle) : null;
        SetModelSeat();
    }

    void SetModelSeat()
    {
        if (m_transSeat is null) return;
        m_player!.SetParent(m_transSeat, keepWorld: false);
        (m_player.LocalPosition, m_player.LocalRotation, m_player.LocalScale) = (Vector3.Zero, s_seated, Vector3.One);
    }

    void UpdatePet(UnitController pc)
    {
        RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Model, m_pet, bPool: false);
        (m_pet, m_petMetaId) = (null, 0);
        int id = pc.p_UnitData[SyncVar.PC_PET_META_ID];
        if (MetaTable.Instance.Get<pet_data>(id) is not { } row || MetaTable.Instance.Get<item_data>(row.Item_meta_link) is not { } item) return;
        m_petMetaId = id;
        if (ItemManager.GetResPath(item, sex_e.male) is { Length: > 0 } path) m_pet = CreateModel(ConfigData.BundleRootPath + path, Vector3.Zero, s_ahead);
    }

    void UpdateNPC(zone_data? zoneMetaData)
    {
        if (DataManager.Instance.Access<Data.World>().BeforeZoneMetaId != CATARACT_GATEWAY_META_ID || zoneMetaData?.Meta_id != SHADOW_FOREST_META_ID) return;
        ClearNPC();
        CreateNPC(ROSE_OLD_META_ID, ROSE_OLD_POSITION);
        CreateNPC(LILY_META_ID, LILY_POSITION);
    }

    void CreateNPC(int unitMetaId, Vector3 localPosition)
    {
        if (MetaTable.Instance.Get<unit_data>(unitMetaId) is { } row
            && CreateModel(ConfigData.BundleRootPath + row.Look, localPosition, s_ahead) is { } npc) m_listNPC.Add(npc);
    }

    Node? CreateModel(string path, Vector3 place, Quaternion facing)
    {
        if (path.Length == 0 || RuntimeObjectManager.Instance?.New<Node>(path, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Model) is not { } model)
            return null;
        AssetBundleManager.Instance?.AddUnloadExceptionalBundle(path);
        Stand(model, place, facing);
        RemoveComponent<CapsuleCollider>(model);
        return model;
    }

    void Stand(Node model, Vector3 place, Quaternion facing)
    {
        model.SetParent(m_objectRoot, keepWorld: false);
        (model.LocalPosition, model.LocalRotation, model.LocalScale) = (place, facing, new(0.5f));
        model.SetLayer(m_objectRoot!.Layer);
    }

    static void RemoveComponent<T>(Node model)
        where T : Component
    {
        if (model.Get<T>() is { } component) model.Remove(component);
    }
}
