using Ardo.Realm.Rules;
using ardo_define;
using characterlevel_meta;
using quest_meta;
using reward_meta;
using unit_meta;

namespace Ardo;

/// <summary>The main quests by themselves, with no other hunting, make a player strong enough for the one who waits at their end.</summary>
public sealed class QuestRoadTests
{
    [Fact]
    public void Whoever_follows_the_road_meets_its_last_foe_as_an_equal()
    {
        GameData data = GameData.Load(App.ContentFolder);
        quest_data[] road = [.. data.Rows<quest_data>().Values.Where(quest => quest is { Type: QuestType_e.Main, Quest_meta_next: not 0 }).OrderBy(quest => quest.Order)];
        int earned = road.SkipLast(1).Sum(quest => Experience(data, quest.Reward_meta_id_basic) + (quest.Objective_count1 * Experience(data, Quarry(data, quest).Reward_meta_id)));

        unit_data last = Quarry(data, road[^1]);
        Assert.Equal(UnitType_e.Boss, last.UnitType);
        // What one strikes down on the way, beside what is asked for, brings the last level.
        Assert.InRange(data.Rows<characterlevel_data>().Values.Count(level => level.MaxExp <= earned) + 1, last.Level - 1, last.Level);
    }

    /// <summary>Whom one has to fell for it, be it for its own sake or for what it carries.</summary>
    static unit_data Quarry(GameData data, quest_data quest) => data.Rows<unit_data>().Values.First(unit => quest.Objective_type1 == QuestCategory_e.Hunt
        ? unit.Meta_id == quest.Objective_meta_id1
        : Earns(data, unit.Reward_meta_id).Any(entry => entry.Type == RewardType_e.item_meta_id && entry.Value == quest.Objective_meta_id1));

    static int Experience(GameData data, int reward) => Earns(data, reward).Where(entry => entry.Type == RewardType_e.exp).Sum(entry => entry.Value);

    static IEnumerable<reward_type_value> Earns(GameData data, int reward) => data.Find<reward_data>(reward)?.Reward_type_value_list ?? [];
}
