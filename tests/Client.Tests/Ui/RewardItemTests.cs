/*
 * Checks how one reward widget, built from its bundle template, changes as rewards of different
 * kinds are put into it. The constructor fills MetaTable.Instance with the item, item set and gold
 * rows that the rewards refer to by id. xUnit makes a new instance for each test case, so the
 * widget starts fresh there. Within a test it keeps its state from one Set to the next, and the
 * tests use this to see what a reward overwrites, clears or leaves alone.
 */
using ardo_define;
using Ardo.Data;
using Ardo.Items;
using gamegoods_meta;
using item_meta;
using itemset_meta;
using money_meta;
using reward_meta;
using static Ardo.Items.RewardItem;

namespace Ardo.Ui;

/// <summary>The widget that shows a reward of any type.</summary>
public sealed class RewardItemTests : GameHost
{
    const int SWORD = 5, SET = 3;

    readonly RewardItem m_reward;

    public RewardItemTests()
        : base(patched: true)
    {
        MetaTable.Instance.With(
            new item_data { Meta_id = SWORD, Grade = ItemGrade_e.Rare },
            new itemset_data { Meta_id = SET, Icon_name = "mark_gem", Icon_color = "FF0033" },
            new gamegoods_data
            {
                Meta_id = 1, Type = money_type_e.gold, Reward_type = RewardType_e.gold, Icon_texture = "", Icon_sprite = "", Icon_spritedisable = "",
            });
        m_reward = Assets.RuntimeObjectManager.Instance!.Instantiate<Node>("bundle/ui/common/reward", usePatch: true)!.Get<RewardItem>()!;
    }

    [Theory]
    [InlineData(RewardType_e.gold, 234, 0, "234")]
    [InlineData(RewardType_e.exp, 500, 0, "500")]
    [InlineData(RewardType_e.title, 7, 1, "")]
    [InlineData(RewardType_e.rewardgroup_meta_id, 7, 1, "")]
    [InlineData(RewardType_e.item_meta_id, SWORD, 3, "3")]
    [InlineData(RewardType_e.costume_meta_id, 77, 1, "1")]
    [InlineData(RewardType_e.exp, 0, 0, "before")]
    public void EachKindHasItsCount(RewardType_e type, int value, int count, string shown)
    {
        // The marker tells a label left alone from a blanked one: exp 0 keeps "before", a title
        // gives "". Gold shows its Value, 234, but the item shows its Count, 3, because its Value
        // is an id.
        m_reward.SetCount("before", bItem: true);
        m_reward.Set(RewardTypeData.GetRewardType(new reward_type_value { Type = type, Value = value, Count = count }));
        Assert.Equal(shown, m_reward.m_lbCount!.Text);
    }

    [Fact]
    public void AGroupShowsItsLastPartAndARowThatIsMissingNothing()
    {
        m_reward.Set(RewardItem.RewardGroup.GetRewardGroup(new() { Exp = 500, Gold = 300 }));
        Assert.Equal("300", m_reward.m_lbCount!.Text);
        // No reward row has the id 404, so the label keeps the 300 of the group.
        m_reward.Set(RewardTypeData.GetRewardType(new RewardInfo { Reward_type = RewardType_e.reward_meta_id, Value = 404 }));
        Assert.Equal("300", m_reward.m_lbCount.Text);
    }

    [Fact]
    public void GearWearsItsOwnGradeAndMarksWhichTheNextRewardDoesNotInherit()
    {
        m_reward.Set(RewardItemData.GetRewardItemData(SWORD, 5, 100, nAwaken: SET, nTranscend: 2));
        // The colour comes from the set's row: FF0033 gives 1, 0 and 51 / 255 = 0.2.
        Assert.Equal(("slot_3_rare", new Color(1, 0, 0.2f)), (m_reward.m_spFrame!.SpriteName, m_reward.m_sprAwaken!.Color));
        Assert.True(m_reward.m_objBonus!.Active && m_reward.m_sprAwaken.Active && m_reward.m_labelTranscend!.Active);
        m_reward.Set(RewardMoney.GetRewardData(money_type_e.gold, 5));
        Assert.False(m_reward.m_sprAwaken.Active || m_reward.m_labelTranscend.Active);
    }

    [Fact]
    public void AnOpenTipClosesOnceWithItsReward()
    {
        int closed = 0;
        m_reward.OnRegistCloseCallBack(() => closed++);
        // Two hides around one show may run the callback once in total.
        foreach (bool visible in (bool[])[false, true, false]) m_reward.SetVisible(visible);
        Assert.Equal(1, closed);
    }
}
