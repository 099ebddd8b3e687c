namespace Ardo.Ui;

/// <summary>Shows a countdown in a label, based on the device's clock, and updates it once a second.</summary>
public sealed class RemainTimeLabel : Component
{
    /// <summary>Milliseconds added to the countdown so that its last second is visible.</summary>
    const int EPSILON_TIME = 100;

    /// <summary>The label; by default the one on the same node.</summary>
    public Label? m_lbTime;

    /// <summary>Shows a duration in seconds without counting down.</summary>
    public void setStartTime(int durationTime) => m_lbTime?.Text = UiFormat.RemainingClock(TimeSpan.FromSeconds(durationTime));

    public void setRemainTime(DateTime completeTime, bool isUTC, string completeText = "")
    {
        // Subtract the offset instead of converting the time: a conversion would fail for times that daylight saving time skips.
        TimeSpan offset = isUTC ? default : Clock.Zone.GetUtcOffset(DateTime.SpecifyKind(completeTime, DateTimeKind.Unspecified));
        Count(new(completeTime.Ticks - offset.Ticks, DateTimeKind.Utc), completeText);
    }

    public void setRemainTime(int remainTime, string completeText = "") => Count(Clock.UtcNow.AddSeconds(remainTime), completeText);

    public void stopTimer() => StopRoutines();

    /// <summary>Shows a remaining time in seconds. Below the limit, changes the colour and adds hundredths of a second.</summary>
    public void SetTime(float fTime, int nLimitTime)
    {
        bool soon = fTime < nLimitTime;
        m_lbTime?.Color = soon ? ConfigData.UIColor.LIMIT_TIME_COLOR : ConfigData.UIColor.DEFAULT_TIME_COLOR;
        m_lbTime?.Text = UiFormat.Minutes((int)fTime) + (soon ? $":{(int)((fTime - (int)fTime) * 100):00}" : "");
    }

    protected override void OnCreated() => m_lbTime ??= Node.Get<Label>();

    void Count(DateTime end, string completeText)
    {
        StopRoutines();
        m_lbTime?.Node.Active = true;
        StartRoutine(coCount(end.AddMilliseconds(EPSILON_TIME), completeText));
    }

    IEnumerator coCount(DateTime end, string completeText)
    {
        for (TimeSpan left; (left = end - Clock.UtcNow) > TimeSpan.Zero;)
        {
            m_lbTime?.Text = UiFormat.RemainingClock(left);
            yield return Wait.Seconds(1);
        }
        if (completeText != "") m_lbTime?.Text = completeText;
    }
}
