/*
 * Checks three clocks that write to a label: the countdown of TimeManager, the rest of a button
 * after a click, and RemainTimeLabel. The tests let simulated time pass and compare the texts and
 * callbacks.
 */
namespace Ardo.Ui;

public class TimerTests : GameHost
{
    readonly Label m_label = new Node("label").Add<Label>();

    [Fact]
    public void ACountDownShowsEverySecondAndEndsOnce()
    {
        TimeManager.Instance.Initialize();
        // The countdown's end is taken from the server's time, so that is set to the test clock
        // first.
        Data.DataManager.Instance.Access<Data.ServerTime>().p_ServerTime = UtcNow.Ticks;
        List<int> seconds = [];
        int ends = 0;
        DateTime end = TimeManager.Instance.GetCurrentTime(true).AddSeconds(2.5);
        TimeManager.Instance.PlayFlowTime(TimeTickTypes.Seconds, m_label, end, left => seconds.Add(left.Seconds), () => ends++);
        Pass(5);
        // The remaining 2.5, 1.5 and 0.5 seconds are cut to 2, 1 and 0, and the end itself reports
        // another 0.
        Assert.Equal([2, 1, 0, 0], seconds);
        Assert.Equal(1, ends);
        TimeManager.Instance.PlayFlowTime(TimeTickTypes.Seconds, m_label, end, left => seconds.Add(left.Seconds), () => ends++);
        Pass(1);
        // An end that has already passed runs the end callback without a further tick.
        Assert.Equal((4, 2), (seconds.Count, ends));
    }

    [Fact]
    public void AButtonRestsAfterAClick()
    {
        Node node = new("button");
        Button button = node.Add<Button>();
        ButtonActiver activer = node.Add<ButtonActiver>();
        (activer.m_fWaitTime, activer.m_labelRemainTime, m_label.Text) = (3, m_label, "Again");
        Step();
        activer.OnClickButton();
        Pass(1.5f);
        activer.OnClickButton();
        Assert.Equal((false, "00:00:01"), (button.isEnabled, m_label.Text));
        // 3.5 seconds have passed since the first click. Had the second one restarted the wait, it
        // would last until 4.5.
        Pass(2);
        Assert.Equal((true, "Again"), (button.isEnabled, m_label.Text));
    }

    [Fact]
    public void ARemainingTimeEndsWithItsText()
    {
        RemainTimeLabel label = m_label.Node.Add<RemainTimeLabel>();
        label.setRemainTime(65, "Over");
        Step();
        Assert.Equal(" 1:05", m_label.Text);
        Pass(67);
        Assert.Equal("Over", m_label.Text);
        label.SetTime(75.25f, 80);
        // Below the limit in the second argument hundredths are shown, as for 75.25 under 80, but
        // not when the limit is 60.
        Assert.Equal("01:15:25", m_label.Text);
        label.SetTime(75.25f, 60);
        Assert.Equal("01:15", m_label.Text);
        label.setStartTime(3735);
        // 3735 = 3600 + 2 * 60 + 15.
        Assert.Equal(" 1:02:15", m_label.Text);
    }
}
