/*
 * Checks the quest tables against the other tables of the game data, without starting a realm or a
 * client. One test adds up the experience on the way to the first boss. The others look for quests
 * that can't be finished, leave out a dish or lack a text. Every test loads the tables anew and
 * the static helpers keep nothing between calls, so no order of tests is needed. Experience, Drops
 * and Quarry read rewards through Earns, which turns a missing row into an empty list.
 */
using Ardo.Realm.Rules;
using ardo_define;
using characterlevel_meta;
using dialogue_meta;
using dungeon_meta;
using gesture_meta;
using loading_meta;
using questextension_meta;
using quest_meta;
using recipe_meta;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;
using spawner_meta;
using spawnerList_meta;
using unit_meta;
using zone_meta;

namespace Ardo;

/// <summary>The quests up to the first boss give enough experience for the fight, without any other hunting.</summary>
public sealed class QuestBalanceTests
{
    /// <summary>The first boss's position in the order of main quests.</summary>
    const int KEEPER = 60;

    [Fact]
    public void Whoever_follows_the_road_meets_its_last_foe_as_an_equal()
    {
        GameData data = GameData.Load(App.ContentFolder);
        // The order matters: road[^1] has to be the boss's quest, from which the limits below are
        // taken.
        quest_data[] road = [.. data.Rows<quest_data>().Values.Where(quest => quest is { Type: QuestType_e.Main, Order: <= KEEPER })
            .OrderBy(quest => quest.Order)];
        // Repeatable errands are left out because they could yield any amount of experience, and
        // those that open only at the boss's level or later come too late to help.
        quest_data[] errands = [.. data.Rows<quest_data>().Values
            .Where(quest => quest is { Type: QuestType_e.Npc or QuestType_e.DailyRandom or QuestType_e.Outbreak, Repeat: false }
                && quest.Min_level < road[^1].Min_level)];
        // The boss's own quest is skipped, since its reward comes after the fight. A quest that
        // pays 100 and asks for five kills at 20 each adds 100 + 5 * 20 = 200. When items are
        // collected, one kill per item is counted. Errands add their reward only, not the kills
        // made for them.
        int earned =
            road.SkipLast(1)
                .Sum(quest => Experience(data, quest.Reward_meta_id_basic) + (quest.Objective_count1 * Experience(data, Quarry(data, quest).Reward_meta_id)))
            + errands.Sum(quest => Experience(data, quest.Reward_meta_id_basic));

        unit_data last = Quarry(data, road[^1]);
        Assert.Equal(UnitType_e.Boss, last.UnitType);
        // Each row whose MaxExp is reached is a finished level, hence the + 1: with limits of 100,
        // 250 and 500, earning 250 finishes two levels and gives level 3. Both ends of the range
        // are allowed, and too much experience fails just like too little.
        Assert.InRange(data.Rows<characterlevel_data>().Values.Count(level => level.MaxExp <= earned) + 1, road[^1].Min_level, last.Level);
    }

    [Fact]
    public void Whatever_somebody_asks_for_can_be_done_where_he_says()
    {
        GameData data = GameData.Load(App.ContentFolder);
        HashSet<int> talks = [.. data.Rows<dialogue_data>().Values.Select(line => line.QuestGroup)];
        HashSet<int> Living(zone_data zone)
        {
            // A zone without a spawner list counts as empty, whereas a listed spawner that has no
            // row makes the test throw.
            List<spawnerInfo> spawners = data.Find<spawnerList_data>(zone.SpawnerList_meta_id)?.Spawners ?? [];
            return [.. spawners.Select(entry => data.Find<spawner_data>(entry.Spawner_meta_id)!.Unit_meta_id)];
        }
        Dictionary<int, HashSet<int>> living = data.Rows<zone_data>().Values.ToDictionary(zone => zone.Meta_id, Living);
        // Achievements and quests of the category Impossible are exempt from all checks in this
        // loop, also from those of dialogue and reward.
        foreach (quest_data quest in data.Rows<quest_data>().Values
            .Where(quest => quest.Objective_type1 != QuestCategory_e.Impossible && quest.Type != QuestType_e.Achievement))
        {
            string name = $"{quest.Meta_id} \"{quest.Meta_name}\"";
            Assert.True(talks.Contains(quest.Begin_dialog_group) && talks.Contains(quest.End_dialog_group), $"{name} is asked and thanked for");
            Assert.True(Earns(data, quest.Reward_meta_id_basic).Any(), $"{name} pays");
            Assert.True(quest.Quest_meta_prior == 0 || data.Find<quest_data>(quest.Quest_meta_prior) is not null, $"{name} follows something that there is");
            // With a Unit_meta_id of 0 no giver is looked for. Otherwise StartZone must be a zone
            // of the table, or the lookup throws.
            Assert.True(quest.Unit_meta_id == 0 || living[quest.StartZone].Contains(quest.Unit_meta_id), $"{name} is asked for by somebody who is there");
            Assert.True(CanBeDone(data, living, quest, quest.Objective_type1, quest.Objective_meta_id1, quest.Objective_list1),
                $"the first aim of {name} can be met");
            Assert.True(quest.Objective_type2 == 0 || CanBeDone(data, living, quest, quest.Objective_type2, quest.Objective_meta_id2, quest.Objective_list2),
                $"the second aim of {name} can be met");
        }
    }

    [Fact]
    public void Whoever_asks_for_a_supper_takes_every_dish()
    {
        GameData data = GameData.Load(App.ContentFolder);
        int[] dishes = [.. data.Rows<recipe_data>().Values.Where(recipe => recipe is { Type: recipe_type_e.food, Type2: filter_type_e.heal })
            .Select(recipe => recipe.Meta_id).Order()];
        // One healing dish is enough to make a quest a supper; quests that ask only for other
        // products are ignored.
        int[][] suppers = [.. data.Rows<quest_data>().Values.Where(quest => quest.Objective_type1 == QuestCategory_e.ItemMake)
            .Select(quest => (quest.Objective_list1 ?? []).Select(dish => dish.Objective_meta_id).Order().ToArray())
            .Where(supper => supper.Intersect(dishes).Any())];
        // Assert.All passes on an empty list, so a lack of suppers has to fail here.
        Assert.NotEmpty(suppers);
        // Both sides are sorted, so the order within a quest is irrelevant, but the contents must
        // match exactly: for the dishes 3, 5 and 8, a supper of 8, 3, 5 passes, while 3, 5 or 3,
        // 5, 8, 9 fails.
        Assert.All(suppers, supper => Assert.Equal(dishes, supper));
    }

    /// <summary>Every main quest has a text for the loading screen, except for the last one, which only closes the list.</summary>
    [Fact]
    public void Each_part_of_the_story_is_told_while_a_place_loads()
    {
        GameData data = GameData.Load(App.ContentFolder);
        HashSet<int> told = [.. data.Rows<loading_data>().Values.SelectMany(row => row.MainQuest_list ?? [])];
        Assert.Empty(data.Rows<quest_data>().Values.Where(quest => quest.Type == QuestType_e.Main && quest.Objective_type1 != QuestCategory_e.Impossible)
            .Select(quest => quest.Meta_id).Except(told));
    }

    static bool CanBeDone(GameData data, Dictionary<int, HashSet<int>> living, quest_data quest, QuestCategory_e aim, int target, List<QuestObjective>? others)
    {
        // Quests without a zone can be completed in any zone.
        bool Lives(int unit) => living.Any(zone => (quest.Zone_meta_id == 0 || zone.Key == quest.Zone_meta_id) && zone.Value.Contains(unit));
        // Without a list this is empty, and All is then true, so such an aim depends on its target
        // alone where the case looks at it.
        IEnumerable<int> units = (others ?? []).Select(other => other.Objective_meta_id);
        // Cases with a condition fall through to the last one when it isn't met: a TreasureBox
        // quest that is no outbreak, or a MoveAndHunt quest without spawn patterns, needs its
        // units to live in the zone. For collecting, one living unit that drops the item is
        // enough. The last case ignores ids of 0, so an aim that names no unit passes.
        return aim switch
        {
            QuestCategory_e.ItemMake => units.All(recipe => data.Find<recipe_data>(recipe) is not null),
            QuestCategory_e.Move => data.Find<questextension_data>(quest.Questextension_meta_id)?.Position is not null,
            QuestCategory_e.Collect or QuestCategory_e.Give =>
                units.Any(unit => Lives(unit) && Drops(data, data.Find<unit_data>(unit)!.Reward_meta_id, target)),
            // The chests of an outbreak quest are spawned by the quest, so the spawner tables don't contain them.
            QuestCategory_e.TreasureBox when quest.Type == QuestType_e.Outbreak => units.All(unit => data.Find<unit_data>(unit) is not null),
            // Companions, protected NPCs and their attackers are spawned by the quest, too.
            QuestCategory_e.With or QuestCategory_e.Protect => data.Find<questextension_data>(quest.Questextension_meta_id)?.Position is not null
                && units.Append(target).All(unit => data.Find<unit_data>(unit) is not null),
            // Some quests to hunt at a place bring their monsters along.
            QuestCategory_e.MoveAndHunt when data.Find<questextension_data>(quest.Questextension_meta_id)?.Spawn_patterns is { Count: > 0 } patterns =>
                patterns.Exists(pattern => data.Find<spawner_data>(pattern.Spawner_id)?.Unit_meta_id == target),
            // Each class has its own version of the gesture.
            QuestCategory_e.Gesture => Lives(target) && data.Rows<gesture_data>().Values.SelectMany(gesture => gesture.Gesture_skills).All(skill =>
                Wire.GestureOrder.Next(data.Find<questextension_data>(quest.Questextension_meta_id), skill.Character_meta_id, 0) is not null),
            QuestCategory_e.AbyssDungeon => data.Find<dungeon_data>(target) is { Type: DungeonType_e.Abyss },
            QuestCategory_e.NestOrHell => data.Rows<dungeon_data>().Values.Any(dungeon => dungeon.Type is DungeonType_e.Nest or DungeonType_e.Hell),
            QuestCategory_e.OntimeEvent => target == quest.Meta_id && quest.Clear_time_start <= quest.Clear_time_end,
            _ => units.Append(target).Where(unit => unit != 0).All(Lives),
        };
    }

    /// <summary>
    /// The item may be a direct reward or lie one level deeper, in a reward group whose entries
    /// lead to lists of items. Missing rows on this way count as no drop.
    /// </summary>
    static bool Drops(GameData data, int reward, int item) => Earns(data, reward).Any(entry => (entry.Type == RewardType_e.item_meta_id && entry.Value == item)
        || (entry.Type == RewardType_e.rewardgroup_meta_id && (data.Find<rewardgroup_data>(entry.Value)?.Rewardgroup_list ?? [])
            .Any(list => (data.Find<rewarditem_data>(list.Rewarditem_meta_id)?.Reward_items ?? []).Any(thing => thing.Item_meta_id == item))));

    /// <summary>Returns the monster to kill for the quest, either as its target or because it drops the quest's item.</summary>
    static unit_data Quarry(GameData data, quest_data quest) => data.Rows<unit_data>().Values.First(unit => quest.Objective_type1 == QuestCategory_e.Hunt
        ? unit.Meta_id == quest.Objective_meta_id1
        : Earns(data, unit.Reward_meta_id).Any(entry => entry.Type == RewardType_e.item_meta_id && entry.Value == quest.Objective_meta_id1));

    /// <summary>
    /// A reward without an entry for experience gives 0.
    /// </summary>
    static int Experience(GameData data, int reward) => Earns(data, reward).Where(entry => entry.Type == RewardType_e.exp).Sum(entry => entry.Value);

    static IEnumerable<reward_type_value> Earns(GameData data, int reward) => data.Find<reward_data>(reward)?.Reward_type_value_list ?? [];
}
