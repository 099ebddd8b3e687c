/*
 * Checks two separate parts of fishing: which fish a bait can bring with how many stars, and how
 * the bar shows the moment of the bite. The first test follows a chain of meta tables from the
 * bait to the fish through `FishingManager`. The second builds a `UI_FishingProgress` by hand and
 * lets time pass.
 */
using Ardo.Data;
using Ardo.World;
using ardo_define;
using fishing_meta;
using item_meta;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;

namespace Ardo.Content;

/// <summary>The grades of fish by their rarity, and the part of the bar in which a fish can be caught.</summary>
public sealed class FishingTests : GameHost
{
    const int WORM = 1, ODD = 2, LATER = 3, ROACH = 11, PERCH = 12, PIKE = 13, BOOT = 14;

    [Fact]
    public void Equally_frequent_fish_share_their_stars_and_rarer_ones_count_them_all()
    {
        // The chain runs from the bait to fishing row 1, reward 1, its reward group and the
        // weighted items. It has gaps on purpose: fishing row 99, reward item row 77 and item 78
        // don't exist, and the boot is no fish.
        MetaTable.Instance.With(
            Bait(WORM, 1),
            Bait(ODD, 99),
            Bait(LATER, 1),
            Thing(ROACH, ItemType_e.Fish),
            Thing(PERCH, ItemType_e.Fish),
            Thing(PIKE, ItemType_e.Fish),
            Thing(BOOT, ItemType_e.EtcAdjurvants),
            new fishing_data { Meta_id = 1, Default_reward_meta_id = 1 },
            new reward_data
            {
                Meta_id = 1,
                Reward_type_value_list = [new() { Type = RewardType_e.gold, Value = 5 }, new() { Type = RewardType_e.rewardgroup_meta_id, Value = 1 }],
            },
            new rewardgroup_data { Meta_id = 1, Rewardgroup_list = [new() { Rewarditem_meta_id = 1 }, new() { Rewarditem_meta_id = 77 }] },
            new rewarditem_data { Meta_id = 1, Reward_items = [Often(BOOT, 90), Often(PIKE, 20), Often(ROACH, 50), Often(PERCH, 50), Often(78, 5)] });
        FishingManager fishing = new Node("fishing").Add<FishingManager>();
        fishing.Initialize();
        // The rarest fish comes first. Roach and perch have the same weight of 50 and keep the
        // order of the table.
        Assert.Equal([PIKE, ROACH, PERCH], fishing.GetListDecoyRewardFishItem(WORM).Select(fish => fish.Meta_id));
        // The grade of the pike is 3, since two fish are more frequent and it counts itself. Roach
        // and perch have none more frequent, so both get 1. What isn't among the fish gets 0.
        Assert.Equal([1, 1, 3, 0], ((int[])[ROACH, PERCH, PIKE, BOOT]).Select(fish => fishing.GetFishGrade(WORM, fish)));
        // The client stops reading the baits at the first one without fish (`ODD`), so it finds no fish for `LATER`.
        Assert.Empty(fishing.GetListDecoyRewardFishItem(LATER));

        static item_data Bait(int id, int fish) =>
            new() { Meta_id = id, Item_type = ItemType_e.Decoy, Extra_type = Extra_Type_e.fishing_meta_id, Extra_value = fish };
        static item_data Thing(int id, ItemType_e type) => new() { Meta_id = id, Item_type = type };
        static RewardItem Often(int id, int weight) => new() { Item_meta_id = id, Weight_rate = weight };
    }

    /// <summary>
    /// The bar is 400 wide for 2 seconds, and 0 is its middle. A bite at 0.5 begins at 100 and its
    /// part is 80 wide, so the middle lies at 100 + 40 - 200 = -60.
    /// </summary>
    [Theory]
    [InlineData(0.5f, -60, 0)]
    [InlineData(1.2f, 80, 0)]
    [InlineData(1.2f, 80, 1.3f)]
    public void The_bright_part_lies_where_the_fish_bites_and_fills_while_it_does(float bites, float middle, float hangs)
    {
        UI_FishingProgress line = new Node("line").Add<UI_FishingProgress>();
        Node whole = new("whole", line.Node), part = new("part", line.Node);
        (line.m_ProgressBar, line.m_SucceedProgressBar) = (whole.Add<Bar>(), part.Add<Bar>());
        (line.m_ProgressBar.Width, line.m_SucceedProgressBar.Width) = (400, 80);
        line.m_objFxBestCatch = new("best", line.Node);
        // The position is calculated from the widths of the bars, so they have to be set before
        // this call.
        line.SetSucceeRange(bites);
        Assert.Equal(middle, part.LocalPosition.X, 0.1);
        // The fish can be caught during 0.4 of the 2 seconds.
        Hang(hangs);
        // Hanging and passing add up to 0.2 seconds after the bite. With 1.3 seconds of hanging,
        // the bite at 1.2 falls into the gap, and the bar must still have followed the time.
        Pass(bites + 0.2f - hangs);
        Assert.Equal((bites + 0.2f) / 2, line.m_ProgressBar.Value, 0.05);
        // 0.2 of the 0.4 seconds are over, so the bright part is half full.
        Assert.Equal(0.5, line.m_SucceedProgressBar.Value, 0.15);
        Assert.True(line.m_objFxBestCatch.Active);
        // This makes 0.5 seconds since the bite, beyond the 0.4, so the part is full and the
        // effect is over.
        Pass(0.3f);
        Assert.Equal(1, line.m_SucceedProgressBar.Value);
        Assert.False(line.m_objFxBestCatch.Active);
        line.SetSucceeRange(0);
        Assert.False(line.Node.Active, "without a bite there is no bar");
    }
}
