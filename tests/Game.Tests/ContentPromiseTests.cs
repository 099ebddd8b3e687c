/*
 * Checks the shipped game data without a running match: each test loads the tables, picks the rows
 * that a rule applies to and follows their ids into other tables. Rewards are compared with what
 * the client announces and with what each class can wear, places with the ground and the paths on
 * it, and skills with the area that their hits cover. Many tests first assert that their selection
 * isn't empty, since a loop over no rows would pass. The helpers at the end select skills and hits
 * and read the clips' movement.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Options;
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using action_meta;
using ardo_define;
using buff_meta;
using character_meta;
using item_meta;
using itempath_meta;
using mobileunit_meta;
using quest_meta;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;
using skill_meta;
using spawner_meta;
using store_meta;
using storeproduct_meta;
using zone_meta;

namespace Ardo;

/// <summary>Rewards, places and skills in the game data match what the client tells the player.</summary>
public sealed class ContentPromiseTests
{
    /// <summary>
    /// Boxes opened per kind. The number decides how narrow the tolerance in the comparison below
    /// can be.
    /// </summary>
    const int BOXES = 100_000, KEEPER = 30105;

    /// <summary>The main quests up to the first boss.</summary>
    static readonly int[] s_firstHour = [1001, 1002, 1003, 1005, 1006];

    /// <summary>
    /// The kinds of gear that count as clothing a character. Rewards of any other kind are ignored.
    /// </summary>
    static readonly EquipType_e[] s_worn = [EquipType_e.Helmet, EquipType_e.Armour, EquipType_e.Shoes, EquipType_e.Weapon, EquipType_e.Necklace,
        EquipType_e.Earring, EquipType_e.Ring, EquipType_e.Bracelet];

    /// <summary>Largest distance in metres between a local quest's start and its targets.</summary>
    const double NEAR = 14;

    /// <summary>Radius of a small monster in metres, and its distance when it touches the character.</summary>
    const double SMALL = 0.45, BESIDE = 0.8;

    /// <summary>
    /// Opens each kind of box many times with the server's rolls and compares the average yield
    /// with the chances that the client shows.
    /// </summary>
    [Fact]
    public void Boxes_hold_what_they_promise_as_often_as_they_promise()
    {
        GameData data = GameData.Load(App.ContentFolder);
        // BoxContents.Draws gets only a reward id and no GameData, so the tables have to be in the
        // client's MetaTable before it is called.
        Show<item_data>(data);
        Show<reward_data>(data);
        Show<rewardgroup_data>(data);
        Show<rewarditem_data>(data);
        character_data kind = data.Rows<character_data>().Values.First();
        Character nobody = new() { MetaId = kind.Meta_id, Level = 1 };
        // The client's side needs a player too. It has the same class as the character used for
        // the rolls, as rewards can depend on the class.
        DataManager.Instance.Player = new NewcomerUnit(kind);
        // The fixed seed gives the same sequence of rolls in each run, so the result doesn't
        // change by chance.
        Random random = new(13);
        item_data[] boxes = [.. data.Rows<item_data>().Values.Where(item => item.Item_type == ItemType_e.RandomBox)];
        Assert.NotEmpty(boxes);
        foreach (item_data box in boxes)
        {
            Dictionary<int, int> found = [];
            for (int i = 0; i < BOXES; i++)
            {
                // Counts pieces, not hits: a prize of three adds 3, and a prize with a count of 0
                // adds 1. Prizes that aren't items are left out.
                foreach (reward_type_value prize in RewardRolls.Roll(box.Extra_value, nobody, data, random)
                    .Where(prize => prize.Type == RewardType_e.item_meta_id))
                    found[prize.Value] = found.GetValueOrDefault(prize.Value) + Math.Max(1, prize.Count);
            }
            // Expected pieces per box. If an item is drawn with chance 0.2 for one piece and 0.1
            // for three, the sum is 0.2 + 0.3 = 0.5.
            Dictionary<int, double> promised = BoxContents.Draws(box.Extra_value).GroupBy(draw => draw.Item)
                .ToDictionary(draws => draws.Key, draws => draws.Sum(draw => draw.Chance * draw.Count));
            // Fails for an item that is promised but not found, and for one found but not
            // promised. It also makes the lookup by key in the next check possible.
            Assert.Equal(promised.Keys.Order(), found.Keys.Order());
            // An item promised at 0.01 per box is expected about 1,000 times. Chance shifts that
            // by some 32, or 3%, so 10% is wide enough. Much rarer prizes would need more boxes.
            Assert.All(found, thing => Assert.InRange(thing.Value / (double)BOXES / promised[thing.Key], .9, 1.1));
        }
    }

    /// <summary>
    /// Checks for each class that the first quests surely give a basic set of gear, and that the
    /// Keeper can drop more of it, all wearable by that class.
    /// </summary>
    [Fact]
    public void The_first_hour_dresses_everybody_from_head_to_foot()
    {
        GameData data = GameData.Load(App.ContentFolder);
        foreach (character_data kind in data.Rows<character_data>().Values)
        {
            Character who = new() { MetaId = kind.Meta_id, Level = 7 };
            // With sure set, only guaranteed rewards count. Without it, everything that the reward
            // can give is returned.
            item_data[] Finds(int reward, bool sure) => [.. RewardRolls.Possible(reward, who, data).Where(thing => thing.IsSure || !sure)
                .Select(thing => data.Find<item_data>(thing.Item)!).Where(item => s_worn.Contains(item.Equip_type))];
            item_data[] story = [.. s_firstHour.SelectMany(quest => Finds(data.Find<quest_data>(quest)!.Reward_meta_id_basic, sure: true))];
            // Compares sorted lists, so the expected kinds must stand in the order of the enum's
            // values. A missing piece fails, and so does a second one of the same kind.
            Assert.Equal([EquipType_e.Helmet, EquipType_e.Armour, EquipType_e.Shoes, EquipType_e.Weapon, EquipType_e.Bracelet],
                story.Select(item => item.Equip_type).Order());
            item_data[] keeper = Finds(data.Find<unit_meta.unit_data>(KEEPER)!.Reward_meta_id, sure: false);
            Assert.True(keeper.Length > 5 && keeper.All(item => item.Grade == ItemGrade_e.Rare),
                $"{kind.Meta_id} finds {keeper.Length} things with the Keeper");
            foreach (item_data item in story.Concat(keeper))
                Assert.True(item.JobType == JobType_e.All || item.JobType == kind.JobType, $"{item.ItemName} is for another class");
        }
    }

    /// <summary>A guild's master gives these items to members of any class.</summary>
    [Fact]
    public void What_a_master_buys_for_the_guild_fits_everybody()
    {
        GameData data = GameData.Load(App.ContentFolder);
        Character master = new() { MetaId = data.Rows<character_data>().Values.First().Meta_id, Level = 30 };
        // A product whose store isn't in the data compares as null and drops out here.
        item_data[] goods = [.. data.Rows<storeproduct_data>().Values
            .Where(product => data.Find<store_data>(product.Store_meta_id)?.Type == store_category_e.guild_metertial_master)
            .SelectMany(product => RewardRolls.Possible(product.Reward_meta_id, master, data)).Select(thing => data.Find<item_data>(thing.Item)!)];
        Assert.NotEmpty(goods);
        Assert.All(goods, item => Assert.True(item.JobType == JobType_e.All, $"{item.ItemName} is for one class only"));
    }

    /// <summary>
    /// A map's Extra_value is the id of a spawner and Extra_value2 that of a zone. The spawner's
    /// position must have ground in that zone.
    /// </summary>
    [Fact]
    public void Every_map_leads_to_a_place_where_one_can_stand()
    {
        GameData data = GameData.Load(App.ContentFolder);
        item_data[] maps = [.. data.Rows<item_data>().Values.Where(item => item.Item_type == ItemType_e.Find)];
        Assert.NotEmpty(maps);
        foreach (item_data map in maps)
        {
            spawner_data place = data.Find<spawner_data>(map.Extra_value)!;
            zone_data zone = data.Find<zone_data>(map.Extra_value2)!;
            Ground ground = data.FindGround(zone.Navmesh_name)!;
            // HeightAt returns null where there is no ground. The zone's starting height is passed
            // as the height to search from.
            Assert.True(ground.HeightAt(place.X, place.Z, zone.StartPosition.Y) is not null, $"{map.ItemName} leads to {place.X}, {place.Z}");
        }
    }

    /// <summary>The book of finds asks for all maps, also for those that a character missed at a lower level.</summary>
    [Fact]
    public void Every_map_can_still_be_found_at_a_high_level()
    {
        GameData data = GameData.Load(App.ContentFolder);
        Character veteran = new() { MetaId = data.Rows<character_data>().Values.First().Meta_id, Level = 30 };
        // Collects what any unit can give at level 30, including rewards that aren't guaranteed.
        HashSet<int> found = [.. data.Rows<unit_meta.unit_data>().Values
            .SelectMany(unit => RewardRolls.Possible(unit.Reward_meta_id, veteran, data)).Select(thing => thing.Item)];
        Assert.All(data.Rows<item_data>().Values.Where(item => item.Item_type == ItemType_e.Find), map => Assert.Contains(map.Meta_id, found));
    }

    /// <summary>A local quest ends when the player leaves its area, so all of its targets have to be within the area.</summary>
    [Fact]
    public void Nobody_has_to_leave_a_place_for_what_it_asks()
    {
        GameData data = GameData.Load(App.ContentFolder);
        quest_data[] errands = [.. data.Rows<quest_data>().Values.Where(row => row.Type == QuestType_e.Local)];
        Assert.NotEmpty(errands);
        foreach (quest_data errand in errands)
        {
            // Adds up the units of all matching spawners, so two spawners with 3 and 2 units
            // satisfy a quest for 5. Only the horizontal distance counts: an offset of 6 and 8 m
            // is 10 m and lies within NEAR, while 9 and 12 m is 15 m and doesn't.
            int there = data.Rows<spawner_data>().Values
                .Where(row => row.Unit_meta_id == errand.Objective_meta_id1
                    && Math.Sqrt(Math.Pow(row.X - errand.StartPos_X, 2) + Math.Pow(row.Z - errand.StartPos_Z, 2)) < NEAR)
                .Sum(row => row.Unit_count);
            Assert.True(there >= errand.Objective_count1, $"{errand.Meta_name}: {there} of {errand.Objective_count1}");
        }
    }

    /// <summary>Checks the paths between a quest's targets. Fails if a path leads so close to a boss that the boss attacks.</summary>
    [Fact]
    public void No_errand_leads_past_a_great_foe_that_strikes_first()
    {
        GameData data = GameData.Load(App.ContentFolder);
        int seen = 0;
        foreach (quest_data errand in data.Rows<quest_data>().Values
            .Where(row => row is { Type: QuestType_e.Npc, Objective_type1: QuestCategory_e.Active }))
        {
            zone_data zone = data.Find<zone_data>(errand.Zone_meta_id)!;
            spawner_data[] there = [.. data.Find<spawnerList_meta.spawnerList_data>(zone.SpawnerList_meta_id)!.Spawners!
                .Select(one => data.Find<spawner_data>(one.Spawner_meta_id)!)];
            Position[] goals = [.. there.Where(row => row.Unit_meta_id == errand.Objective_meta_id1).Select(PlaceOf)];
            foreach (spawner_data great in there)
            {
                // Only bosses that attack on their own matter. Other units are skipped, as are
                // bosses that wait to be attacked.
                if (data.Find<unit_meta.unit_data>(great.Unit_meta_id) is not { UnitType: unit_meta.UnitType_e.Boss } unit
                    || data.Find<mobileunit_data>(unit.Mobileunit_meta_id) is not { AttackType: UnitAttackType_e.ActiveAttack } manner) continue;
                Ground ground = data.FindGround(zone.Navmesh_name)!;
                // Takes each pair of targets in both directions, since the player may visit them
                // in any order. Three targets give six paths.
                foreach ((Position from, Position to) in goals.SelectMany(from => goals.Where(to => to != from).Select(to => (from, to))))
                {
                    Position[] way = ground.PathTo(from, to);
                    // Joins neighbouring corners of the path and measures from points a metre
                    // apart, because a boss may stand beside the middle of a long stretch. A path
                    // with fewer than two corners leaves no points, and Min then throws.
                    double near = way.Zip(way.Skip(1), Steps).SelectMany(steps => steps).Min(PlaceOf(great).DistanceTo);
                    Assert.True(near > manner.SearchDistance, $"errand {errand.Meta_id} leads past {great.Unit_meta_id} at {near:0.0} m");
                    seen++;
                }
            }
        }
        // Without this, the test would pass if no quest shared its zone with such a boss.
        Assert.NotEqual(0, seen);

        static Position PlaceOf(spawner_data row) => new(row.X, row.Y, row.Z);

        // The 2 makes the points cover the end of the stretch: for 4.3 m, (int)4.3 + 2 = 6 steps
        // run from 0 to 5 m.
        static IEnumerable<Position> Steps(Position from, Position to) =>
            Enumerable.Range(0, (int)from.DistanceTo(to) + 2).Select(metres => from.Towards(to, metres));
    }

    /// <summary>Skills that carry the player through the target before they hit have to hit it wherever it has stood.</summary>
    [Fact]
    public void Who_runs_through_a_foe_strikes_it_from_near_and_far()
    {
        GameData data = GameData.Load(App.ContentFolder);
        Dictionary<string, float> runs = RunsOf("pc");
        skill_data[] skills = [.. data.Rows<skill_data>().Values
            .Where(row => row is { Dodge: true, SkillType: SkillType_e.Active or SkillType_e.RelateActive or SkillType_e.Special })];
        Assert.NotEmpty(skills);
        foreach (skill_data skill in skills)
        {
            action_data move = data.Find<action_data>(skill.Shot_start)!;
            // The clip has already carried the character forward, so the target's distance is
            // measured from the new place. After a run of 3 m, a target that stood 0.7 m ahead is
            // 2.3 m behind. One covering hit is enough, and the target counts as a point without a
            // radius.
            for (double away = 0.7; away < 4; away += 0.3)
                Assert.True(move.Events.Exists(blow => Wire.HitArea.Covers(blow, 0, away - runs[move.Animclip_name], 0)), $"{skill.Meta_name}: {away:0.0} m");
        }
    }

    /// <summary>A step ahead with each shot would soon bring archers and mages beside their enemy.</summary>
    [Fact]
    public void Nobody_moves_ahead_with_a_shot()
    {
        GameData data = GameData.Load(App.ContentFolder);
        foreach (skill_data shot in ShotsOf(data))
        {
            action_data move = data.Find<action_data>(shot.Shot_start)!;
            // Units that share the action group play the same clip, but each may use its own
            // movement set, so all of them are checked.
            Assert.All(data.Rows<unit_meta.unit_data>().Values.Where(row => row.Action_group_name == move.Action_group),
                row => Assert.DoesNotContain(move.Animclip_name, RunsOf(row.RootmotionName).Keys));
        }
    }

    /// <summary>The character turns to enemies up to 3 m beyond the attack's range.</summary>
    [Fact]
    public void Shots_reach_whoever_they_are_aimed_at()
    {
        const double FURTHER = 3;
        GameData data = GameData.Load(App.ContentFolder);
        foreach (skill_data shot in ShotsOf(data))
        {
            timeline_event start = data.Find<action_data>(shot.Shot_start)!.Events.First(moment => moment.Projectile_path is { Length: > 0 });
            Builder.World.ContentLine flight = Builder.World.ContentLine.Read(
                Path.Combine(Builder.ProjectFolder.Find("content"), "bundle", start.Projectile_path + ".ui"))[0];
            // The shot's furthest point is its starting offset plus speed times lifetime plus its
            // radius. With 0.5 m, 20 m/s for 1 s and 0.3 m that is 20.8 m, enough for a range of
            // up to 17.8 m.
            double reach = start.Offset_z + (flight.Number("m_fSpeed") * flight.Number("m_fLifeTime")) + flight.Number("m_fRadius");
            Assert.True(reach >= shot.AttackDistance + FURTHER, $"{shot.Weapon_type}: {reach:0.0} m");
        }
    }

    /// <summary>The character turns to its target, which may stand right beside it or at the end of the skill's range.</summary>
    [Fact]
    public void Skills_of_ranged_weapons_strike_from_near_and_far()
    {
        GameData data = GameData.Load(App.ContentFolder);
        skill_data[] skills = [.. AttacksOf(data).Where(row =>
            row.Weapon_type is WeaponType_e.Longbow or WeaponType_e.Crossbow or WeaponType_e.Orb or WeaponType_e.Book or WeaponType_e.Wand)];
        Assert.NotEmpty(skills);
        foreach (skill_data skill in skills)
        {
            // Each hit has to cover both distances, not just one of them. Skills that hit only
            // with projectiles have no such hits and pass.
            foreach (double away in (double[])[BESIDE, skill.AttackDistance])
                Assert.All(BlowsOf(skill, data), blow => Assert.True(Wire.HitArea.Covers(blow, 0, away, SMALL), $"{skill.Meta_name}: {away:0.0} m"));
        }
    }

    /// <summary>
    /// Each hit pushes the target away, at 7 m/s at most, while the character stands still. The target also slides on while the hit pauses the character's
    /// clip. The first hit lands from where automatic play would strike.
    /// </summary>
    [Fact]
    public void No_skill_pushes_its_target_out_of_its_own_reach()
    {
        const double SPEED = 7, FRAMES = 30;
        GameData data = GameData.Load(App.ContentFolder);
        // A push matters only if another hit follows. Skills that run through the target are left
        // out, because here the character is taken to stand still.
        skill_data[] skills = [.. AttacksOf(data).Where(row => !row.Dodge && BlowsOf(row, data).Length > 1)];
        Assert.NotEmpty(skills);
        foreach (skill_data skill in skills)
        {
            timeline_event[] blows = BlowsOf(skill, data);
            // Measured to the target's centre, hence the radius on top of the range.
            double away = skill.AttackDistance + SMALL;
            for (int i = 0; i < blows.Length; i++)
            {
                Assert.True(Wire.HitArea.Covers(blows[i], 0, away, SMALL), $"{skill.Meta_name}: hit {i + 1} at {away:0.0} m");
                if (i + 1 == blows.Length) break;
                // Seconds until the next hit, which limit how far the target can slide. With 3
                // frames and no pause that is 0.1 s, so a push of 2 m moves it only 0.7 m. The
                // hits have to be listed in the order of their frames.
                double seconds = ((blows[i + 1].Event_frame - blows[i].Event_frame) / FRAMES) + (blows[i].Hit_pause_time / 1000);
                away += Math.Min(blows[i].Push_distance, SPEED * seconds);
            }
        }
    }

    /// <summary>
    /// Places each effect of a skill as the client would and checks that its particles appear at
    /// the character or inside the area of one of the skill's hits.
    /// </summary>
    [Fact]
    public void Skills_show_their_effects_where_they_hit()
    {
        using TestHost host = new();
        // The effects are loaded from these bundles, so they must be open before the first Load.
        foreach (string bundle in Directory.EnumerateFiles(Path.Combine(App.ContentFolder, "patch"), "effect.ardo", SearchOption.AllDirectories))
            Bundle.Open(bundle);
        GameData data = GameData.Load(App.ContentFolder);
        Node hero = new("hero");
        foreach (skill_data skill in AttacksOf(data))
        {
            timeline_event[] blows = BlowsOf(skill, data);
            if (blows.Length == 0) continue; // only its projectiles hit
            foreach (timeline_event moment in data.Find<action_data>(skill.Shot_start)!.Events.Where(moment => moment.Effect_path is { Length: > 0 }))
            {
                Node effect = Engine.Assets.Load<Node>(moment.Effect_path!)!.Copy();
                Vector3 offset = new((float)moment.Offset_x, (float)moment.Offset_y, (float)moment.Offset_z);
                // The hero node is new and unmoved, so the parts' positions are relative to the
                // character, as HitArea expects.
                effect.GetOrAddComponent<FxClear>().Initialize(
                    new(moment.Effect_path!, EffectPlayTypes.Oneshot, hero, offset, default, default, 0, moment.Effect_attach, bUIEffect: false));
                foreach (Node part in effect.GetAll<ParticleSystem>(below: true).Select(particles => particles.Node))
                {
                    Vector3 at = part.Position + part.Up; // particles fly upwards in the part's own direction
                    // Height is ignored. An effect close to the character's own axis is accepted
                    // even if no hit covers it.
                    Assert.True(double.Hypot(at.X, at.Z) < SMALL || Array.Exists(blows, blow => Wire.HitArea.Covers(blow, at.X, at.Z, SMALL)),
                        $"{skill.Meta_name}: {part.Name} at {at}");
                }
            }
        }
    }

    /// <summary>
    /// A skill needs at least one event whose buff has as many levels as the skill has. Only the
    /// numbers of levels are compared, not what the levels do.
    /// </summary>
    [Fact]
    public void Each_step_of_a_roles_skill_does_more()
    {
        GameData data = GameData.Load(App.ContentFolder);
        skill_data[] skills = [.. data.Rows<skill_data>().Values.Where(row => row.SkillType == SkillType_e.RoleGeneral)];
        Assert.NotEmpty(skills);
        Assert.All(skills, skill => Assert.Contains(data.Find<action_data>(skill.Shot_start)!.Events,
            moment => data.Find<buff_data>(moment.Active_buff_meta_id)?.Level_data_list.Count == skill.SkillLevels.Count));
    }

    /// <summary>The options have a volume for voices, apart from that of other sounds.</summary>
    [Fact]
    public void Monsters_cry_with_their_voices()
    {
        // Rows without events and events without a sound drop out here.
        timeline_event[] cries = [.. GameData.Load(App.ContentFolder).Rows<action_data>().Values.SelectMany(row => row.Events ?? [])
            .Where(moment => moment.Sound_name?.StartsWith("bundle/sound/wild/", StringComparison.Ordinal) == true)];
        Assert.NotEmpty(cries);
        Assert.All(cries, cry => Assert.True(cry.IsVoice, cry.Sound_name));
    }

    [Fact]
    public void Weapons_that_look_the_same_are_of_the_same_type()
    {
        GameData data = GameData.Load(App.ContentFolder);
        // Groups by the first model path only. Weapons without a path form one group under null
        // and must agree as well.
        IGrouping<string?, item_data>[] models = [.. data.Rows<item_data>().Values.Where(item => item.Equip_type == EquipType_e.Weapon)
            .GroupBy(weapon => data.Find<itempath_data>(weapon.Itempath_meta_id)?.Path_infos[0].Resource_path)];
        Assert.NotEmpty(models);
        // For weapons, Extra_value holds the type that is compared here.
        Assert.All(models, model => Assert.Single(model.Select(weapon => weapon.Extra_value).Distinct()));
    }

    /// <summary>Returns how many metres ahead the clips of a set move their unit. Other clips don't move it.</summary>
    static Dictionary<string, float> RunsOf(string set) =>
        Builder.World.ContentLine.Read(Path.Combine(Builder.ProjectFolder.Find("content"), "world/travel.txt"))
            .Single(line => line.Word(1) == set).Children.ToDictionary(clip => clip.Word(0), clip => clip.Number(3));

    /// <summary>Returns the normal attacks of ranged weapons.</summary>
    static skill_data[] ShotsOf(GameData data)
    {
        // The limit of 5 m separates ranged attacks from those at close quarters, and Weapon_type
        // 0 means that the skill belongs to no weapon.
        skill_data[] shots = [.. data.Rows<skill_data>().Values
            .Where(row => row.Weapon_type != 0 && row is { SkillType: SkillType_e.Normal, AttackDistance: > 5 })];
        // Checked here so that no caller's loop can pass on an empty list.
        Assert.NotEmpty(shots);
        return shots;
    }

    /// <summary>Returns the weapons' skills that have a cool-down.</summary>
    static IEnumerable<skill_data> AttacksOf(GameData data) => data.Rows<skill_data>().Values
        .Where(row => row.Weapon_type != 0 && row.SkillType is SkillType_e.Active or SkillType_e.RelateActive or SkillType_e.Special);

    /// <summary>
    /// Returns only hits that cover an area, in the order of the events. The result is empty for a
    /// skill that hits with projectiles alone.
    /// </summary>
    static timeline_event[] BlowsOf(skill_data skill, GameData data) => [.. data.Find<action_data>(skill.Shot_start)!.Events.Where(HitResolver.IsArea)];

    static void Show<T>(GameData data) where T : Schema.Record => MetaTable.Instance.Visit(data.Rows<T>().ToDictionary());
}
