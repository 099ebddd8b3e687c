using Ardo.Realm.Rules;
using Ardo.Realm;
using ardo_define;

namespace Ardo.Tests;

/// <summary>A realm on free ports with a folder of its own and a small world.</summary>
sealed class RealmHost : IDisposable
{
    public const int Warrior = 1, Helmet = 501, Armour = 502, Town = 10, Field = 20, Sword = 601, Potion = 602, Blow = 900, Slash = 901, Foreign = 902,
        Giant = 400, Parcel = 603;

    readonly string m_folder = Directory.CreateTempSubdirectory("ardo-realm").FullName;

    public RealmHost(Func<RealmSettings, RealmSettings>? change = null)
    {
        Settings = new() { DataFolder = m_folder, ContentFolder = m_folder, GamePort = 0, WebPort = 0, Data = World(), Clock = Clock };
        Settings = change?.Invoke(Settings) ?? Settings;
        Realm = LocalRealm.Start(Settings);
        Clock.Settle = () => Realm.Settle();
    }

    public TestClock Clock { get; } = new();
    public RealmSettings Settings { get; }
    public LocalRealm Realm { get; private set; }

    /// <summary>Ends the realm and starts it again, perhaps after something has happened to its files.</summary>
    public void Restart(Action? between = null)
    {
        Realm.Dispose();
        between?.Invoke();
        Realm = LocalRealm.Start(Settings);
    }

    public void Dispose()
    {
        Realm.Dispose();
        try
        {
            SavedKinds.Check(Path.Combine(m_folder, "realm.db"));
        }
        finally
        {
            Directory.Delete(m_folder, true);
        }
    }

    public static GameData World()
    {
        GameData data = new() { Limits = new() { change_character_name_price = 30, spirit = new() { Max_Size = 10, Decrease = 5 },
            revive = new() { NormalReviveItemID = Potion },
            inventory = new() { max_inventory = 200, expansion_inventory = 10, cost_add_inventory = 50, max_inventory_pet = int.MaxValue } } };
        data.Templates.Add("effect/crash");
        data.Townspeople.Add("Wenna");
        data.Add(new character_meta.container
        {
            Infos = new()
            {
                [Warrior] = new()
                {
                    Meta_id = Warrior, JobType = JobType_e.Warrior, Open = true, Gold = 50, Unit_meta_id = 100000,
                    Items = [new() { Item_meta_id = Sword, Counts = 1 }, new() { Item_meta_id = Potion, Counts = 5 }],
                    Initial_skills = [Slash],
                    Select_equips = [new() { Group_num = 1, Item_meta_id = Helmet }, new() { Group_num = 1, Item_meta_id = Armour }],
                },
                [2] = new() { Meta_id = 2, JobType = JobType_e.Archer, Open = false },
            },
        });
        data.Add(new item_meta.container
        {
            Infos = new()
            {
                [Sword] = new() { Meta_id = Sword, Equip_type = item_meta.EquipType_e.Weapon, JobType = JobType_e.Warrior },
                [Parcel] = new() { Meta_id = Parcel, Item_type = item_meta.ItemType_e.RandomBox, StackCount = 20,
                    Extra_type = item_meta.Extra_Type_e.Reward_meta_id, Extra_value = 1 },
                [Potion] = new() { Meta_id = Potion, Equip_type = item_meta.EquipType_e.PotionRecovery, StackCount = 99, Healing_value = 10,
                    Sellable = true, Sell_price = 3 },
            },
        });
        data.Add(new skill_meta.container
        {
            Infos = new()
            {
                [Blow] = new() { Meta_id = Blow, SkillType = skill_meta.SkillType_e.Normal, Attack_spirit_gauge = 5 },
                [Slash] = new() { Meta_id = Slash, SkillType = skill_meta.SkillType_e.Active, SkillLevels = [new() { Damage = 200 }] },
                [Foreign] = new() { Meta_id = Foreign, SkillType = skill_meta.SkillType_e.Active },
            },
        });
        data.Add(new reward_meta.container
        {
            Infos = new() { [1] = new() { Meta_id = 1,
                Reward_type_value_list = [new() { Type = RewardType_e.exp, Value = 120 }, new() { Type = RewardType_e.gold, Value = 7 },
                    new() { Type = RewardType_e.item_meta_id, Value = Potion, Count = 2 }] },
                [2] = new() { Meta_id = 2, Reward_type_value_list = [new() { Type = RewardType_e.gold, Value = 1000 }] } },
        });
        data.Add(new quest_meta.container
        {
            Infos = new()
            {
                [1] = new() { Meta_id = 1, Type = QuestType_e.Main, Order = 1, Objective_type1 = QuestCategory_e.Hunt, Objective_meta_id1 = 300,
                    Objective_count1 = 1, Reward_meta_id_basic = 1 },
                [2] = new() { Meta_id = 2, Type = QuestType_e.Main, Order = 2, Objective_type1 = QuestCategory_e.Collect, Objective_meta_id1 = Potion,
                    Objective_count1 = 3 },
            },
        });
        data.Add(new unit_meta.container
        {
            Infos = new()
            {
                [100000] = new() { Meta_id = 100000, UnitType = unit_meta.UnitType_e.Pc, Run_speed = 5, Abilitygroup_meta_id = 1 },
                [200] = new() { Meta_id = 200, UnitType = unit_meta.UnitType_e.Npc },
                [300] = new() { Meta_id = 300, UnitType = unit_meta.UnitType_e.Monster, Walk_speed = 1, Run_speed = 4, Abilitygroup_meta_id = 2,
                    Level = 1, Reward_meta_id = 1 },
                [Giant] = new() { Meta_id = Giant, UnitType = unit_meta.UnitType_e.Boss, Walk_speed = 2, Run_speed = 4, Abilitygroup_meta_id = 3,
                    Mobileunit_meta_id = 1, Reward_meta_id = 2, Hp_recovery = 2 },
            },
        });
        data.Add(new mobileunit_meta.container
        {
            Infos = new()
            {
                [1] = new()
                {
                    Meta_id = 1, AttackType = mobileunit_meta.UnitAttackType_e.PassiveAttack, SectorDistane = 12, AggroTimer = 10_000,
                    Value_list = [new() { Behavior_type = BehaviorType_e.BackOutNode, Value = 84001 }],
                },
            },
        });
        data.Add(new weather_meta.container { Infos = new() { [7] = new() { Meta_id = 7, Weather_probability = 50 },
            [8] = new() { Meta_id = 8, Weather_probability = 50 } } });
        data.Add(new abilitygroup_meta.container { Infos = new() { [1] = new() { Meta_id = 1, Maxhp = 800 }, [2] = new() { Meta_id = 2, Maxhp = 250 },
            [3] = new() { Meta_id = 3, Maxhp = 1000, Attackpower = 5000 } } });
        data.Add(new zone_meta.container
        {
            Infos = new()
            {
                [Town] = new() { Meta_id = Town, Type = AreaType_e.Town, StartPosition = new() { X = 1, Z = 2 }, SpawnerList_meta_id = 1 },
                [Field] = new() { Meta_id = Field, Type = AreaType_e.Field, StartPosition = new() { X = 0, Z = 0 }, SpawnerList_meta_id = 2 },
            },
        });
        data.Add(new spawnerList_meta.container
        {
            Infos = new()
            {
                [1] = new() { Meta_id = 1, Spawners = [new() { Spawner_meta_id = 1 }] },
                [2] = new() { Meta_id = 2, Spawners = [new() { Spawner_meta_id = 2 }, new() { Spawner_meta_id = 3 }] },
            },
        });
        data.Add(new spawner_meta.container
        {
            Infos = new()
            {
                [1] = new() { Meta_id = 1, Unit_meta_id = 200, Unit_count = 1, X = 5, Z = 5, Use_zone_initialize = true },
                [2] = new() { Meta_id = 2, Unit_meta_id = 300, Unit_count = 3, X = 10, Z = 10, Radius = 5, Use_zone_initialize = true,
                    Respawn = true, Min_respawn = 5 },
                [3] = new() { Meta_id = 3, Unit_meta_id = Giant, Unit_count = 1, X = -20, Z = 20, Use_zone_initialize = true },
            },
        });
        // Each zone's exit leads to the other one.
        data.Add(new activate_meta.container
        {
            Infos = new()
            {
                [1] = new() { Meta_id = 1, Data = [new() { Active_type = activate_meta.ActiveType_e.ZoneWarp, Meta_id = Field }] },
                [2] = new() { Meta_id = 2, Data = [new() { Active_type = activate_meta.ActiveType_e.ZoneWarp, Meta_id = Town }] },
            },
        });
        data.Add(new trigger_meta.container
        {
            Infos = new()
            {
                [1] = new() { Meta_id = 1, Zone_meta_id = Town, X = 20, Z = 2, Radius = 3, Active_in = 1 },
                [2] = new() { Meta_id = 2, Zone_meta_id = Field, X = -40, Z = 0, Radius = 3, Active_in = 2 },
            },
        });
        data.Add(new characterlevel_meta.container { Infos = new() { [1] = new() { Meta_id = 1, MaxExp = 100, MaxEnergy = 30 },
            [2] = new() { Meta_id = 2, MaxExp = 1000 } } });
        return data;
    }
}
