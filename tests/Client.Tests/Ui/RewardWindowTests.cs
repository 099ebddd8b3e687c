/*
 * Drives the received-rewards window through its static entry points and reads the counts from the
 * reward items in its scroll view. The constructor links a quest to a list of three steps, whose
 * rewards are 100, 200 and 300 exp, so that a count on the screen tells which step it came from.
 * ShowRewardPopup takes the id of a quest or of a step list, the number of steps already taken and
 * the number now reached.
 */
using ardo_define;
using Ardo.Data;
using Ardo.Items;
using questInfo_meta;
using reward_meta;
using rewardstep_meta;

namespace Ardo.Ui;

/// <summary>The window that shows the rewards that the player has received.</summary>
public sealed class RewardWindowTests : GameHost
{
    const int QUEST = 5, STEPS = 7;

    public RewardWindowTests()
        : base(patched: true)
    {
        MetaTable.Instance.With(
            new questInfo_data { Meta_id = QUEST, Rewardstep_meta_id = STEPS },
            new rewardstep_data { Meta_id = STEPS, Step_list = [.. new[] { 1, 2, 3 }.Select(id => new step_info { Reward_meta_id = id })] });
        MetaTable.Instance.With(new[] { 1, 2, 3 }.Select(id => new reward_data
        {
            Meta_id = id, Reward_type_value_list = [new() { Type = RewardType_e.exp, Value = id * 100 }],
        }));
    }

    /// <summary>
    /// The steps after taken, up to and including get, are shown: 0 to 2 gives 100 and 200. A get
    /// of 9 stops at the last step, and 2 to 2 leaves nothing. STEPS is no quest's id, so it is
    /// used as the id of the step list itself.
    /// </summary>
    [Theory]
    [InlineData(QUEST, 0, 2, "100", "200")]
    [InlineData(QUEST, 1, 9, "200", "300")]
    [InlineData(STEPS, 2, 3, "300")]
    [InlineData(STEPS, 2, 2)]
    public void StepsShowWhatIsNew(int conduct, int taken, int get, params string[] counts)
    {
        MailRewardDirectUI.ShowRewardPopup(QUEST, 0, 3);
        MailRewardDirectUI.ShowRewardPopup(conduct, taken, get);
        MailRewardDirectUI window = UIManager.Instance!.Get<MailRewardDirectUI>(eUI_TYPE.MailRewardDirect)!;
        // The second call has already been made, but it must not replace or extend what the first
        // one shows.
        Assert.Equal(["100", "200", "300"], Counts());

        // The second call's rewards are shown after the player has confirmed the first ones. If the second call has no rewards, the window closes.
        Tap(window.m_btnConfirm);
        if (counts.Length > 0)
        {
            Assert.Equal(counts, Counts());
            Tap(window.m_btnConfirm);
        }
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.MailRewardDirect));

        // The query runs anew at each call, so it sees the window's current items. Inactive
        // children are left out, since they show no reward.
        IEnumerable<string> Counts() => window.m_scrollView.Node.Children.Where(item => item.Active).Select(item => item.Get<RewardItem>()!.m_lbCount!.Text);
    }

    /// <summary>For costumes and emoticons the reward's value is a row's id, which must not be shown as a count.</summary>
    [Theory]
    [InlineData(RewardType_e.costume_meta_id, "1")]
    [InlineData(RewardType_e.emoticon, "")]
    public void AGarmentOrAnEmoticonIsOneThing(RewardType_e type, string count)
    {
        MetaTable.Instance.With(new costume_meta.costume_data { Meta_id = 77 });
        MailRewardDirectUI.Show(new(MailRewardDirectUI.eType.Quest, ListGroup: [new() { Reward_info = new() { Reward_type = type, Value = 77 } }]));
        Assert.Equal(count, UIManager.Instance!.Get<MailRewardDirectUI>(eUI_TYPE.MailRewardDirect)!.m_scrollView.Node.Children.Single(item => item.Active)
            .Get<RewardItem>()!.m_lbCount!.Text);
    }

    [Fact]
    public void AFewRewardsStandInTheMiddle()
    {
        MailRewardDirectUI.ShowRewardPopup(QUEST, 0, 2);
        Pass(0.5f);
        ScrollView row = UIManager.Instance!.Get<MailRewardDirectUI>(eUI_TYPE.MailRewardDirect)!.m_scrollView;
        // Positions centred on the origin cancel out, so their sum is 0 within rounding.
        Assert.Equal(0, row.Node.Children.Where(item => item.Active).Sum(item => item.Position.X), 0.001f);
    }

    [Fact]
    public void StepsThatNobodyWroteOpenNothing()
    {
        // 99 is the id of neither a quest nor a step list.
        MailRewardDirectUI.ShowRewardPopup(99, 0, 1);
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.MailRewardDirect));
    }
}
