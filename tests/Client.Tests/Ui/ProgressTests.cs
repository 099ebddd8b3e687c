/*
 * Covers four parts that change over time or in steps: bars that fill through several levels,
 * reward marks along a bar, pages whose phases share forms, and easings that wait for each other.
 * They are built from bare nodes, with no layout loaded, so each test sets the fields that a
 * layout would fill. The nested Form and Page give the phase logic something small to switch and
 * to count.
 */
using Ardo.Items;

namespace Ardo.Ui;

/// <summary>Progress bars, forms and pages.</summary>
public sealed class ProgressTests : TestHost
{
    readonly List<string> m_heard = [];

    [Fact]
    public void ASlowFrameEndsInTheRightLevel()
    {
        ProgressAction action = new Node("bar").Add<ProgressAction>();
        action.m_Progress.m_lbLevel = new Node("level").Add<Label>();
        // 250 is 100 + 100 + 50, so the fill ends in the third level, 9, with 50 left.
        action.OnAction(2, 50, 250, [100, 100, 100], [7, 8, 9], () => m_heard.Add("end"));
        Step();
        // One frame of 3 seconds covers the whole animation. The bar has to pass through the
        // levels in between and call the end callback exactly once.
        Step(3);
        Step();
        Assert.Equal((9, 50, "Lv.9"), (action.GetLevel(), action.GetAddExp(), action.m_Progress.m_lbLevel.Text));
        Assert.Equal(["end"], m_heard);
    }

    [Theory]
    [InlineData(2.5f, 4.25f, false, "3 4", 0.25f)]
    [InlineData(2.5f, 5, true, "3 4 5 4", 1)]
    public void AFillTellsTheLevelsItReaches(float from, float to, bool full, string levels, float end)
    {
        ProgressAction action = new Node("bar").Add<ProgressAction>();
        // The whole part is the level and the fraction the fill. From 2.5 to 4.25 the bar reaches
        // 3 and 4 and stops at a quarter. From 2.5 to 5 with the full flag it reaches 5, then goes
        // back to 4 and stays full at 1 instead of starting level 5 empty.
        action.OnActionNew(3, from, to, full, level => m_heard.Add(level.ToString()));
        Pass(1.2f);
        Assert.Equal(levels, string.Join(' ', m_heard));
        Assert.Equal(end, action.m_Progress.m_Value, 3);
    }

    [Fact]
    public void OneButtonTakesWhatIsReached()
    {
        // The node stays inactive until the bar has its parts, so that nothing that runs on
        // activation finds them missing.
        Node node = new("bar") { Active = false };
        ProgressBarReward bar = node.Add<ProgressBarReward>();
        (bar.m_pbBar, bar.m_takeButton) = (new Node("fill").Add<Bar>(), new Node("take").Add<Button>());
        bar.m_rewardItems = [.. Enumerable.Range(0, 3).Select(i => new Node("mark" + i).Add<ProgressBarRewardItem>())];
        node.Active = true;
        bar.SetRewardInfo([10, 20, 30], [10]);
        bar.Count = 25;
        // Of the marks at 10, 20 and 30 the first was taken before, the second is reached by 25
        // and the third is not. Taking all must therefore change the second alone.
        Assert.Equal([StateReward.TakeReward, StateReward.Complete, StateReward.None], bar.m_rewardItems.Select(mark => mark.State));
        Assert.True(bar.m_takeButton.Active);
        bar.TakeRewardAll();
        Assert.Equal([StateReward.TakeReward, StateReward.TakeReward, StateReward.None], bar.m_rewardItems.Select(mark => mark.State));
        Assert.False(bar.m_takeButton.Active);
    }

    [Fact]
    public void FormsThatTwoPhasesShareStayAsTheyAre()
    {
        Page page = new Node("page").Add<Page>();
        page.m_listFormReserved = [.. Enumerable.Range(1, 3).Select(i => Make(i, page))];
        page.Initialize();
        page.CloseAllForm();
        page.ChangePhase(1);
        Form shared = page.GetForm<Form>(1)!;
        // Closing all forms may have raised the count, so it starts at 0 again. A switch of phase
        // that closes and reopens the shared form would then show as 1.
        shared.Node.Get<Form>()!.Hidden = 0;
        page.ChangePhase(2);
        Assert.Equal([true, false, true], page.m_listFormReserved.Select(form => form.Node.Active));
        Assert.Equal((0, 2), (shared.Hidden, page.CurrentPhase));
        // No phase has a negative number, and the request must leave the current one as it is.
        page.ChangePhase(-1);
        Assert.Equal(2, page.CurrentPhase);
        // A form that refuses to go back holds the whole page in its phase.
        shared.Stays = true;
        Assert.False(page.BackPhase());

        static Form Make(int type, Page page)
        {
            Form form = new Node("form" + type, page.Node).Add<Form>();
            form.Number = type;
            return form;
        }
    }

    [Fact]
    public void AnEasingWaitsForTheOneBeforeIt()
    {
        Node node = new("box") { Active = false };
        node.Add<Widget>();
        EasingComponent first = node.Add<EasingComponent>(), second = node.Add<EasingComponent>();
        (first.m_StyleType, first.m_EaseType, first.m_Duration, first.m_From, first.m_To) = (StyleType.Scale, EaseType.linear, 0.5f, 1, 2);
        (second.m_StyleType, second.m_EaseType, second.m_Duration, second.m_From, second.m_To, second.m_Prev) = (StyleType.Alpha,
            EaseType.linear, 0.5f, 0, 1, first);
        node.Active = true;
        Pass(0.4f);
        // The second easing waits for the first, but its start value already applies: the widget
        // is transparent from the beginning and does not flash up before its turn.
        Assert.Equal((PlayType.Playing, PlayType.Wait, 0f), (first.Data.Play, second.Data.Play, node.Get<Widget>()!.Alpha));
        Pass(1);
        Assert.Equal((PlayType.End, PlayType.End, 2f, 1f), (first.Data.Play, second.Data.Play, node.LocalScale.X, node.Get<Widget>()!.Alpha));
    }

    sealed class Form : UIForm
    {
        public int Number, Hidden;
        public bool Stays;

        public override int Type => Number;

        public override void Refresh()
        {
        }

        public override bool Back() => !Stays;

        protected override void Active(bool active)
        {
            if (!active) Hidden++;
            base.Active(active);
        }
    }

    sealed class Page : UIPage
    {
        public override int Type => 0;

        public override void Refresh()
        {
        }

        /// <summary>
        /// Each phase holds form 1 and one of its own: phase 1 has forms 1 and 2, phase 2 has forms
        /// 1 and 3. Form 1 is therefore the one that has to survive the switch.
        /// </summary>
        protected override UI.Phase MakePhase(int nPhase)
        {
            UI.Phase phase = new();
            phase.AddForm(GetForm(1));
            phase.AddForm(GetForm(nPhase + 1));
            return phase;
        }
    }
}
