/*
 * Runs a real server for a test, with its own temporary folder, a clock that the test moves, and a
 * small world. The constructor starts the server; Restart and Crash replace it but keep settings,
 * clock and folder, so saved data is found again. Assertions that fail on the server's thread are
 * remembered by Start and thrown by Dispose, which makes the test fail. Dispose also checks the
 * saved data and deletes the folder, so each host must be disposed.
 */
using abilitygroup_meta;
using activate_meta;
using Ardo.Realm.Rules;
using Ardo.Realm;
using ardo_define;
using character_meta;
using characterlevel_meta;
using item_meta;
using mobileunit_meta;
using quest_meta;
using reward_meta;
using skill_meta;
using spawner_meta;
using spawnerList_meta;
using trigger_meta;
using unit_meta;
using weather_meta;
using zone_meta;
using ActiveType_e = activate_meta.ActiveType_e;

namespace Ardo.Tests;

/// <summary>A local server on free ports, with a data folder of its own and a small world.</summary>
sealed class RealmHost : IDisposable
{
    /// <summary>
    /// Ids of rows in World: tests use these names where they need a certain item, zone, skill or
    /// unit.
    /// </summary>
    public const int Warrior = 1, Helmet = 501, Armour = 502, Town = 10, Field = 20, Sword = 601, Potion = 602, Blow = 900, Slash = 901, Foreign = 902,
        Giant = 400, Parcel = 603;

    readonly string m_folder = Directory.CreateTempSubdirectory("ardo-realm").FullName;

    /// <summary>The first assertion that failed on the server's thread, where it would only be logged.</summary>
    Exception? m_failed;

    public RealmHost(Func<RealmSettings, RealmSettings>? change = null)
    {
        // Port 0 lets the system choose a free port, so several hosts can run at once. The fixed
        // seed makes random results repeatable.
        Settings = new() { DataFolder = m_folder, ContentFolder = m_folder, GamePort = 0, WebPort = 0, Data = World(), Clock = Clock, Seed = 1 };
        // A test can adjust the settings or return others; this must happen before the server
        // starts.
        Settings = change?.Invoke(Settings) ?? Settings;
        Realm = Start();
        // Reads the property at each call, so that after a restart the clock waits for the new
        // server and not for the disposed one.
        Clock.Settle = () => Realm.WaitUntilIdle();
    }

    public TestClock Clock { get; } = new();
    public RealmSettings Settings { get; }
    public LocalRealm Realm { get; private set; }

    /// <summary>Ends the server and starts it again. `between` can change its files or the clock meanwhile.</summary>
    public void Restart(Action? between = null)
    {
        // The old server must have ended before `between` runs, as that may replace files which
        // the server holds open and writes to.
        Realm.Dispose();
        between?.Invoke();
        Realm = Start();
    }

    /// <summary>Restarts the server as after a crash. Everything that the server saves while it shuts down is undone.</summary>
    public void Crash()
    {
        // The content of the store files at the moment of the crash, by path.
        Dictionary<string, byte[]> kept = [];
        // Copying in the game's turn keeps the game from changing its state meanwhile.
        Realm.Game!.Do(() =>
        {
            foreach (string file in StoreFiles())
                kept[file] = File.ReadAllBytes(file);
        });
        Restart(() =>
        {
            // Shutting down may have written to these files or created new ones. All are deleted
            // first, so that no newer file remains beside the older copies.
            Array.ForEach(StoreFiles(), File.Delete);
            foreach ((string file, byte[] content) in kept)
                File.WriteAllBytes(file, content);
        });

        // Takes the database and the files beside it, such as its write-ahead log. The -shm file
        // is left out: it is SQLite's shared index of that log, which holds no saved data and can
        // be rebuilt.
        string[] StoreFiles() => [.. Directory.GetFiles(m_folder, "realm.db*").Where(file => !file.EndsWith("-shm", StringComparison.Ordinal))];
    }

    public void Dispose()
    {
        // Ends the server first, so that everything is saved before the check and the files can be
        // deleted.
        Realm.Dispose();
        try
        {
            SavedTypes.Check(Path.Combine(m_folder, "realm.db"));
        }
        finally
        {
            // Deletes the folder even if the check throws.
            Directory.Delete(m_folder, true);
        }
        // The failure is wrapped, so that its message and stack remain as the inner exception.
        if (m_failed is not null)
            throw new InvalidOperationException("An assertion failed in the realm's turn.", m_failed);
    }

    /// <summary>
    /// Used for the first start and for each restart, since every new game needs its own handler.
    /// </summary>
    LocalRealm Start()
    {
        LocalRealm realm = LocalRealm.Start(Settings);
        // Keeps the first failed assertion; later ones are often just its consequences. Other
        // exceptions are not kept, so they don't fail the test here.
        realm.Game!.Faulted += e => m_failed ??= e is Xunit.Sdk.IAssertionException ? e : null;
        return realm;
    }

    /// <summary>
    /// Builds new objects on each call, so a test can add rows to its world without changing that
    /// of another test.
    /// </summary>
    public static GameData World()
    {
        // The item for reviving is the potion, of which a new warrior has five.
        GameData data = new()
        {
            Config = new()
            {
                propose_presets = [1, 2, 3, 4],
                change_character_name_price = 30, spirit = new() { Max_Size = 10, Decrease = 5 }, revive = new() { NormalReviveItemID = Potion },
                inventory = new() { max_inventory = 200, expansion_inventory = 10, cost_add_inventory = 50, max_inventory_pet = int.MaxValue },
            },
        };
        data.Templates.Add("effect/crash");
        data.NpcNames.Add("Wenna");
        // Rows refer to each other by Meta_id, so an id must be changed everywhere. The town, for
        // example, uses spawner list 1, which leads to spawner 1 and unit 200. Its trigger 1 uses
        // activation 1, which leads to the field. Some numbers also depend on each other: the
        // first quest asks for one unit 300 and pays reward 1, whose 120 experience exceeds the
        // 100 of level 1. The town's exit is 19 away from the start with a radius of 3, so nobody
        // arrives inside it.
        data.With(
            new character_data
            {
                Meta_id = Warrior, JobType = JobType_e.Warrior, Open = true, Gold = 50, Unit_meta_id = 100000,
                Items = [new() { Item_meta_id = Sword, Counts = 1 }, new() { Item_meta_id = Potion, Counts = 5 }], Initial_skills = [Slash],
                Select_equips = [new() { Group_num = 1, Item_meta_id = Helmet }, new() { Group_num = 1, Item_meta_id = Armour }],
            },
            new character_data { Meta_id = 2, JobType = JobType_e.Archer, Open = false },
            new item_data { Meta_id = Sword, Equip_type = EquipType_e.Weapon, JobType = JobType_e.Warrior },
            new item_data
            {
                Meta_id = Parcel, Item_type = ItemType_e.RandomBox, StackCount = 20, Extra_type = Extra_Type_e.Reward_meta_id, Extra_value = 1,
            },
            new item_data
            {
                Meta_id = Potion, Equip_type = EquipType_e.PotionRecovery, StackCount = 99, Healing_value = 10, Sellable = true, Sell_price = 3,
            },
            new skill_data { Meta_id = Blow, SkillType = SkillType_e.Normal, Attack_spirit_gauge = 5 },
            new skill_data { Meta_id = Slash, SkillType = SkillType_e.Active, SkillLevels = [new() { Damage = 200 }] },
            new skill_data { Meta_id = Foreign, SkillType = SkillType_e.Active },
            new reward_data
            {
                Meta_id = 1,
                Reward_type_value_list =
                [
                    new() { Type = RewardType_e.exp, Value = 120 },
                    new() { Type = RewardType_e.gold, Value = 7 },
                    new() { Type = RewardType_e.item_meta_id, Value = Potion, Count = 2 },
                ],
            },
            new reward_data { Meta_id = 2, Reward_type_value_list = [new() { Type = RewardType_e.gold, Value = 1000 }] },
            new quest_data
            {
                Meta_id = 1, Type = QuestType_e.Main, Order = 1, Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = 300, Objective_count1 = 1,
                Reward_meta_id_basic = 1,
            },
            new quest_data
            {
                Meta_id = 2, Type = QuestType_e.Main, Order = 2, Objective_type1 = QuestCategory_e.Collect, Objective_meta_id1 = Potion,
                Objective_count1 = 3,
            },
            new unit_data { Meta_id = 100000, UnitType = UnitType_e.Pc, Run_speed = 5, Abilitygroup_meta_id = 1 },
            new unit_data { Meta_id = 200, UnitType = UnitType_e.Npc },
            new unit_data
            {
                Meta_id = 300, UnitType = UnitType_e.Monster, Walk_speed = 1, Run_speed = 4, Abilitygroup_meta_id = 2, Level = 1, Reward_meta_id = 1,
            },
            new unit_data
            {
                Meta_id = Giant, UnitType = UnitType_e.Boss, Walk_speed = 2, Run_speed = 4, Abilitygroup_meta_id = 3, Mobileunit_meta_id = 1,
                Reward_meta_id = 2, Hp_recovery = 2,
            },
            new mobileunit_data
            {
                Meta_id = 1, AttackType = UnitAttackType_e.PassiveAttack, SectorDistane = 12, AggroTimer = 10_000,
                Value_list = [new() { Behavior_type = BehaviorType_e.BackOutNode, Value = 84001 }],
            },
            new weather_data { Meta_id = 7, Weather_probability = 50 },
            new weather_data { Meta_id = 8, Weather_probability = 50 },
            new abilitygroup_data { Meta_id = 1, Maxhp = 800 },
            new abilitygroup_data { Meta_id = 2, Maxhp = 250 },
            new abilitygroup_data { Meta_id = 3, Maxhp = 1000, Attackpower = 5000 },
            new zone_data { Meta_id = Town, Type = AreaType_e.Town, StartPosition = new() { X = 1, Z = 2 }, SpawnerList_meta_id = 1 },
            new zone_data { Meta_id = Field, Type = AreaType_e.Field, StartPosition = new() { X = 0, Z = 0 }, SpawnerList_meta_id = 2 },
            new spawnerList_data { Meta_id = 1, Spawners = [new() { Spawner_meta_id = 1 }] },
            new spawnerList_data { Meta_id = 2, Spawners = [new() { Spawner_meta_id = 2 }, new() { Spawner_meta_id = 3 }] },
            new spawner_data { Meta_id = 1, Unit_meta_id = 200, Unit_count = 1, X = 5, Z = 5, Use_zone_initialize = true },
            new spawner_data
            {
                Meta_id = 2, Unit_meta_id = 300, Unit_count = 3, X = 10, Z = 10, Radius = 5, Use_zone_initialize = true, Respawn = true, Min_respawn = 5,
            },
            new spawner_data { Meta_id = 3, Unit_meta_id = Giant, Unit_count = 1, X = -20, Z = 20, Use_zone_initialize = true },
            // The exit of each of the two zones leads to the other one.
            new activate_data { Meta_id = 1, Data = [new() { Active_type = ActiveType_e.ZoneWarp, Meta_id = Field }] },
            new activate_data { Meta_id = 2, Data = [new() { Active_type = ActiveType_e.ZoneWarp, Meta_id = Town }] },
            new trigger_data { Meta_id = 1, Zone_meta_id = Town, X = 20, Z = 2, Radius = 3, Active_in = 1 },
            new trigger_data { Meta_id = 2, Zone_meta_id = Field, X = -40, Z = 0, Radius = 3, Active_in = 2 },
            new characterlevel_data { Meta_id = 1, MaxExp = 100, MaxEnergy = 30 },
            new characterlevel_data { Meta_id = 2, MaxExp = 1000 });
        return data;
    }
}
