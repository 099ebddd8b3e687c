/*
 * Prepares a small world around the player's character: table rows, a current zone, a unit manager
 * and the character itself. The constructor does this in a fixed order, as spawning relies on the
 * rows, the zone and the manager. Derived tests then add other units with Come, ground with
 * LoadGround and walls with Wall. Units are described as a server would do it, by encoded
 * variables with a mask.
 */
using Ardo.Data;
using Ardo.Wire;
using ardo_define;
using unit_meta;
using zone_meta;

namespace Ardo.World;

/// <summary>Base of tests that need the player's character in a zone, with a camera, but without a server.</summary>
public abstract class PlayerHost : GameHost
{
    protected const int FIELD = 20, TOWN = 10, WARRIOR = 100, OWN_ID = 7;

    /// <summary>Bits of the unit types that the player's character can attack.</summary>
    const long HUNTER = 1L << (int)UnitType_e.Monster | 1L << (int)UnitType_e.Boss;

    protected PlayerHost()
        : base(patched: true)
    {
        // The table is shared by the whole process, so rows of earlier tests must go before new
        // ones are added.
        MetaTable.Instance.Clear();
        MetaTable.Instance.With(
            new character_meta.character_data { Meta_id = 1, JobType = JobType_e.Warrior, TargetDistance = 10, TargetAngle = 360 },
            new unit_data { Meta_id = WARRIOR, UnitType = UnitType_e.Pc, Unit_ex_meta_id = 1, Run_speed = 5, Walk_speed = 1.5, Height = 1.6 },
            new zone_data
            {
                Meta_id = FIELD, Type = AreaType_e.Field,
                CamInfo = new() { Cam_distance = 5, Cam_distance_min = 3, Cam_distance_max = 12, Cam_preset_index = 2, Cam_far = 200 },
            },
            new zone_data
            {
                Meta_id = TOWN, Type = AreaType_e.Town,
                CamInfo = new() { Cam_distance = 5, Cam_distance_min = 4, Cam_distance_max = 16, Cam_preset_index = 2 },
            });
        World.SetZoneMetaData(FIELD);
        Units = new Node("units").Add<UnitManager>();
        Spawn();
    }

    protected UnitManager Units { get; }

    /// <summary>
    /// Asks the manager at each access, so it also fits after a second Spawn.
    /// </summary>
    protected PCController Pc => Units.PC!;

    protected static CameraHandler Eye => CameraHandler.Instance!;

    /// <summary>
    /// The type needs its qualifier, because the plain name means this property or the namespace
    /// here.
    /// </summary>
    protected static Data.World World => DataManager.Instance.Access<Data.World>();

    protected static Vector3 EyePlace => Eye.CamObj!.Position;

    /// <summary>Spawns the player's character again, as after a change of zone.</summary>
    protected void Spawn()
    {
        (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int>
        {
            [SyncVar.UNIT_META_ID] = WARRIOR, [SyncVar.UNIT_INSTANT_ID] = OWN_ID, [SyncVar.UNIT_HP] = 100, [SyncVar.UNIT_MAXHP] = 100, [SyncVar.PC_DB_ID2] = 55,
        });
        // The player's character has its own way into the manager, while other units come through
        // FadeIn. The frame after it lets the components take up the new character before a test
        // looks at them.
        Units.PCSpawn(new() { Name = "Rowan", Move_speed = 5, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values }, HUNTER);
        Step();
    }

    /// <summary>Spawns another unit.</summary>
    protected UnitController Come(int id, int kind, float x = 0, float z = 4, params (SyncVar Variable, int Value)[] more) =>
        Come(id, kind, new Vector3(x, 0, z), more);

    /// <summary>
    /// Gives the unit full health of 100 and returns it once the manager has taken it in. Entries
    /// in "more" win over these defaults, as they are written into the same dictionary afterwards.
    /// </summary>
    protected UnitController Come(int id, int kind, Vector3 place, params (SyncVar Variable, int Value)[] more)
    {
        Dictionary<SyncVar, int> variables = new()
        {
            [SyncVar.UNIT_META_ID] = kind, [SyncVar.UNIT_INSTANT_ID] = id, [SyncVar.UNIT_HP] = 100, [SyncVar.UNIT_MAXHP] = 100,
        };
        foreach ((SyncVar variable, int value) in more) variables[variable] = value;
        (byte[] mask, byte[] values) = SyncVars.Encode(variables);
        Units.FadeIn([new()
        {
            // The destination equals the position, so the unit doesn't start to walk.
            Name = "Ash", Pos_x = place.X, Pos_y = place.Y, Pos_z = place.Z, Dest_x = place.X, Dest_y = place.Y, Dest_z = place.Z,
            Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
        }]);
        return Units.GetUnit(id)!;
    }

    /// <summary>Loads level ground on which units can walk: 40 m by 40 m around the origin.</summary>
    protected static void LoadGround()
    {
        // Four corners at height 0, then two triangles that share the diagonal from corner 0 to
        // corner 2.
        float[] field = [-20, 0, -20, 20, 0, -20, 20, 0, 20, -20, 0, 20];
        // Packing has to come first: it replaces the bundle of that name and registers it, and
        // only then can the surface be loaded by its file name without the extension.
        SmallWorld.Pack("bundle/navmesh.ardo", ("bundle/navmesh/field.bytes", SmallWorld.Surface(field, [0, 1, 2, 0, 2, 3])));
        Assert.True(NavMeshManager.LoadNavMesh("field"));
    }

    /// <summary>Adds a wall that blocks the camera.</summary>
    protected static void Wall(Vector3 center, Vector3 size)
    {
        // The center becomes the node's position, so the wall extends by half its size to each
        // side. The layer makes it an obstacle for the camera.
        Node wall = new("wall") { Layer = Layers.Index("Background_ViewBlock_Passless"), Position = center };
        wall.Add<BoxCollider>().Size = size;
    }
}
