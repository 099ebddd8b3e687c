using System.IO.Compression;
using Ardo.Assets;
using Ardo.Data;
using Ardo.Realm;
using Ardo.Realm.Rules;
using Ardo.Tests;
using ardo_define;
using unit_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.World;

/// <summary>A local server with a town and a field on the same square of ground. The client uses the same tables.</summary>
sealed class SmallWorld : IDisposable
{
    public const int TOWN = 10, FIELD = 20, TO_FIELD = 1, TO_TOWN = 2, FOLK = 200, MONSTER = 300, WARRIOR = 1, BLOW = 900;

    /// <summary>Half the side length of the ground in metres.</summary>
    public const int EDGE = 40;

    readonly string m_folder = Directory.CreateTempSubdirectory("ardo-realm").FullName;

    public SmallWorld()
    {
        File.WriteAllText(Path.Combine(m_folder, "key"), GameHost.PACKET_KEY);
        Record[] rows = Rows();
        GameData data = new GameData().With(rows);
        MetaTable.Instance.With(rows);
        // The server's tasks must not run on the client's thread, or the server would stop whenever the test doesn't step the client.
        SynchronizationContext? game = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(null);
        Realm = LocalRealm.Start(new() { DataFolder = m_folder, ContentFolder = m_folder, GamePort = 0, WebPort = 0, Data = data, Clock = Clock });
        SynchronizationContext.SetSynchronizationContext(game);
        Clock.Settle = Realm.WaitUntilIdle;
        PackGround();
        TestFieldMap.Pack();
    }

    public TestClock Clock { get; } = new();

    public LocalRealm Realm { get; }

    public void Dispose()
    {
        Realm.Dispose();
        Directory.Delete(m_folder, recursive: true);
    }

    static Record[] Rows() =>
    [
        new character_meta.character_data { Meta_id = WARRIOR, JobType = JobType_e.Warrior, Sex = sex_e.male, Open = true, Unit_meta_id = 100 },
        new unit_data
        {
            Meta_id = 100, UnitType = UnitType_e.Pc, Unit_ex_meta_id = WARRIOR, Run_speed = 5, Walk_speed = 1.5, Abilitygroup_meta_id = 1, Height = 1.7,
        },
        new unit_data { Meta_id = FOLK, UnitType = UnitType_e.Npc, Height = 1.6 },
        new unit_data { Meta_id = MONSTER, UnitType = UnitType_e.Monster, Abilitygroup_meta_id = 2, Height = 1 },
        // Monsters do little damage: on a busy machine the server's clock runs on while the player's attacks come late, and the player must not lose.
        new abilitygroup_meta.abilitygroup_data { Meta_id = 1, Maxhp = 800, Attackpower = 300 },
        new abilitygroup_meta.abilitygroup_data { Meta_id = 2, Maxhp = 800, Attackpower = 1 },
        new skill_meta.skill_data { Meta_id = BLOW, SkillType = skill_meta.SkillType_e.Normal },
        Zone(TOWN, AreaType_e.Town), Zone(FIELD, AreaType_e.Field),
        Spawns(TOWN), Spawns(FIELD),
        Spawner(TOWN, FOLK, 1), Spawner(FIELD, MONSTER, 3),
        Warp(TO_FIELD, FIELD), Warp(TO_TOWN, TOWN),
    ];

    static zone_meta.zone_data Zone(int id, AreaType_e type) => new()
    {
        Meta_id = id, Name = id == FIELD ? TestFieldMap.NAME : "nowhere", Chunks = (short)(id == FIELD ? 3 : 0), Map_attribute_name = "attribute", Type = type,
        Navmesh_name = "square", StartPosition = new() { X = 1, Z = 2 }, SpawnerList_meta_id = id, CamInfo = new(),
        BoundInfo = new() { Lt = new() { X = -EDGE, Z = EDGE }, Rb = new() { X = EDGE, Z = -EDGE } },
    };

    static spawnerList_meta.spawnerList_data Spawns(int id) => new() { Meta_id = id, Spawners = [new() { Spawner_meta_id = id }] };

    static spawner_meta.spawner_data Spawner(int id, int unit, int count) =>
        new() { Meta_id = id, Unit_meta_id = unit, Unit_count = count, X = 5, Z = 5, Use_zone_initialize = true };

    static warppoint_meta.warppoint_data Warp(int id, int zone) => new() { Meta_id = id, Zone_meta_id = zone, Position = new() { X = 3, Z = 3 } };

    /// <summary>Writes the files into a bundle in the patch folder and registers the bundle.</summary>
    public static void Pack(string bundle, params (string Name, byte[] File)[] files)
    {
        // The game's content may have a bundle with this name, too.
        File.Delete(BuildUtil.LOCAL_PATH + bundle);
        using (ZipArchive archive = ZipFile.Open(BuildUtil.LOCAL_PATH + bundle, ZipArchiveMode.Create))
            foreach ((string name, byte[] file) in files)
            {
                using Stream entry = archive.CreateEntry("assets/" + name).Open();
                entry.Write(file);
            }
        ABFactoryLoadManager.AddBundleNames([bundle]);
    }

    /// <summary>Returns the file of a walkable surface with three coordinates per point and three point indices per triangle.</summary>
    public static byte[] Surface(float[] points, int[] triangles)
    {
        using MemoryStream file = new();
        using BinaryWriter writer = new(file);
        writer.Write("NAV1"u8);
        writer.Write(points.Length / 3);
        writer.Write(triangles.Length / 3);
        foreach (float place in points) writer.Write(place);
        foreach (int corner in triangles) writer.Write(corner);
        return file.ToArray();
    }

    static void PackGround() =>
        Pack("bundle/navmesh.ardo",
            ("bundle/navmesh/square.bytes", Surface([-EDGE, 0, -EDGE, EDGE, 0, -EDGE, EDGE, 0, EDGE, -EDGE, 0, EDGE], [0, 1, 2, 0, 2, 3])));
}
