/*
 * Checks how rewards are rolled from the tables and combined. World builds small tables whose
 * chances are easy to calculate, and the tests compare them with the shares found in many rolls.
 * Random numbers come from fixed seeds, so a result can be repeated, and the tolerances cover the
 * remaining chance.
 */
using Ardo.Realm.Rules;
using Ardo.Wire;
using ardo_define;
using character_meta;
using reward_meta;
using rewardgold_meta;
using rewardgroup_meta;
using rewarditem_meta;
using Xunit;

namespace Ardo.Tests;

public sealed class RewardTests
{
    const int Rolls = 100_000;

    static GameData World()
    {
        // The character belongs to unit 100. At level 10 the group's first entry has the wrong
        // unit and the second ends at level 9, which leaves the one with -1, for every unit. The
        // last entry of the reward names the reward itself, so a roll goes through the table
        // several times.
        GameData data = new();
        data.With(
            new character_data { Meta_id = 1, Unit_meta_id = 100 },
            new reward_data
            {
                Meta_id = 1,
                Reward_type_value_list =
                [
                    new() { Type = RewardType_e.exp, Value = 50 },
                    new() { Type = RewardType_e.rewardgroup_meta_id, Value = 1 },
                    new() { Type = RewardType_e.rewardgold_meta_id, Value = 1 },
                    new() { Type = RewardType_e.reward_meta_id, Value = 1 },
                ],
            },
            new rewardgroup_data
            {
                Meta_id = 1, Make_rate = 2550,
                Rewardgroup_list =
                [
                    new() { Unit_meta_id = 200, Rewarditem_meta_id = 2 },
                    new() { Unit_meta_id = 100, Level_max = 9, Rewarditem_meta_id = 2 },
                    new() { Unit_meta_id = -1, Rewarditem_meta_id = 1 },
                ],
            },
            new rewarditem_data
            {
                Meta_id = 1,
                Reward_items =
                [
                    new() { Item_meta_id = 11, Weight_rate = 3 },
                    new() { Item_meta_id = 12, Weight_rate = 0 },
                    new() { Item_meta_id = 13, Weight_rate = 1, Item_count = 2 },
                ],
            },
            new rewarditem_data { Meta_id = 2, Reward_items = [new() { Item_meta_id = 21, Weight_rate = 1 }] },
            new rewardgold_data { Meta_id = 1, Make_rate = 5000, Gold_min = 10, Gold_max = 30 });
        return data;
    }

    /// <summary>Amounts of one type are added up; costumes and titles are IDs, and each of them stays.</summary>
    [Fact]
    public void Combined_rewards_add_up_amounts_but_no_ids()
    {
        var reward = RolledReward.Of(
        [
            new() { Type = RewardType_e.costume_meta_id, Value = 11 }, new() { Type = RewardType_e.gold, Value = 5 },
            new() { Type = RewardType_e.item_meta_id, Value = 7 }, new() { Type = RewardType_e.costume_meta_id, Value = 12 },
            new() { Type = RewardType_e.gold, Value = 6 }, new() { Type = RewardType_e.title, Value = 4 },
            new() { Type = RewardType_e.item_meta_id, Value = 7, Count = 3 },
        ]);
        // Gold is 5 + 6 = 11 and comes first, although a costume was first in the input. The order
        // is part of the check.
        Assert.Equal([(RewardType_e.gold, 11), (RewardType_e.costume_meta_id, 11), (RewardType_e.costume_meta_id, 12), (RewardType_e.title, 4)],
            reward.Assets.Select(asset => (asset.Type, asset.Value)));
        // An entry without a count is one item, so 1 + 3 = 4.
        Assert.Equal([(7, 4)], reward.Items);
    }

    /// <summary>Fractions count on average: a gain of 2.02 is sometimes rounded up to 3.</summary>
    [Fact]
    public void What_is_less_than_one_counts()
    {
        Random random = new(5);
        // Adding one in 2% of the cases gives about 202,000. Always rounding down would give
        // 200,000, and always rounding up 300,000.
        Assert.InRange(Enumerable.Range(0, Rolls).Sum(_ => WeightedChoice.RoundRandomly(2.02, random)), 2.01 * Rolls, 2.03 * Rolls);
        Assert.Equal(7, WeightedChoice.RoundRandomly(7, random));
        // A rate of 100 means one percent: 2 * 1.01 = 2.02. The rate for defence is 0 here and
        // adds nothing.
        Assert.Equal(2.02, SpiritGains.Of(2, SyncVar.UNIT_DEFENSESPIRITGAINUP_RATE, variable => variable == SyncVar.UNIT_SPIRITGAINUP_RATE ? 100 : 0), 5);
    }

    [Fact]
    public void Chances_come_as_often_as_the_tables_promise()
    {
        (GameData data, Random random) = (World(), new(4));
        List<reward_type_value> prizes = [.. Enumerable.Range(0, Rolls / 5)
            .SelectMany(_ => RewardRolls.Roll(1, new() { MetaId = 1, Level = 10 }, data, random))];
        // Divides by 100,000 although there are only 20,000 rolls, because each roll goes through
        // the self-referring reward five times. The exact share of 1 for the experience proves
        // these five.
        double Share(Predicate<reward_type_value> which) => (double)prizes.FindAll(which).Count / Rolls;

        Assert.Equal(1, Share(prize => prize is { Type: RewardType_e.exp, Value: 50 }));
        // The group is made in 2550 of 10,000 cases, and item 11 has 3 of the 4 parts of the
        // weight, so its share is about 0.191. Item 13 has the remaining part.
        Assert.Equal(0.255 * 0.75, Share(prize => prize is { Type: RewardType_e.item_meta_id, Value: 11 }), 0.005);
        Assert.Equal(0.255 * 0.25, Share(prize => prize is { Type: RewardType_e.item_meta_id, Value: 13, Count: 2 }), 0.005);
        Assert.Equal(0.5, Share(prize => prize.Type == RewardType_e.gold), 0.01);
        // The mean of 10 to 30.
        Assert.Equal(20, prizes.Where(prize => prize.Type == RewardType_e.gold).Average(prize => prize.Value), 0.2);
        // Item 12 has no weight, and item 21 is for levels up to 9, as the next check shows.
        Assert.DoesNotContain(prizes, prize => prize is { Type: RewardType_e.item_meta_id, Value: 12 or 21 });
        Assert.Contains(Enumerable.Range(0, 100).SelectMany(_ => RewardRolls.Roll(1, new() { MetaId = 1, Level = 9 }, data, random)),
            prize => prize is { Type: RewardType_e.item_meta_id, Value: 21 });
    }
}
