/*
 * Checks calculations with time: the next daily reset, item dates, the texts for durations, an
 * interpolation and two kinds of waits. The tests first set up what the called code reads, such as
 * UtcNow, Zone, Clock.Scale or a small text bundle from TestBundles, and then compare the result.
 * The reset and item date tests set UtcNow themselves, so their results do not depend on the day
 * they run.
 */
using Ardo.Data;
using Ardo.Items;
using item_meta;

namespace Ardo.Core;

/// <summary>The daily reset, dates and timers.</summary>
public class TimeTests : GameHost
{
    /// <summary>
    /// The reset is given in the player's own time: 22:59 UTC in zone +7 is 05:59 on the next day,
    /// 60 seconds before 06:00. At exactly 06:00 the next reset is a full day away, and a fraction
    /// of a second is carried into the result.
    /// </summary>
    [Theory]
    [InlineData(6, 0, "2024-05-01 05:59:30", "2024-05-01 06:00:00", 30)]
    [InlineData(6, 0, "2024-05-01 06:00:00", "2024-05-02 06:00:00", 86_400)]
    [InlineData(6, 0, "2024-05-01 06:00:00.25", "2024-05-02 06:00:00.25", 86_400)]
    [InlineData(6, 0, "2024-12-31 23:59:59", "2025-01-01 06:00:00", 21_601)]
    [InlineData(0, 0, "2024-02-28 00:00:01", "2024-02-29 00:00:00", 86_399)]
    [InlineData(6, 7, "2024-04-30 22:59:00", "2024-05-01 06:00:00", 60)]
    [InlineData(6, -5, "2024-05-01 11:00:00", "2024-05-02 06:00:00", 86_400)]
    public void TheDayChangesAtTheResetHourOfThePlayersOwnTime(int hour, int zone, string universal, string reset, float seconds)
    {
        ConfigManager.Instance.config.reset_hour = hour;
        (UtcNow, Zone) = (DateTime.Parse(universal), TimeZoneInfo.CreateCustomTimeZone("there", TimeSpan.FromHours(zone), null, null));
        // The tuple is evaluated from left to right, so the call has filled left before it is
        // read.
        Assert.Equal((DateTime.Parse(reset), seconds), (TimeManager.GetNextInitTime(out float left), left));
    }

    /// <summary>
    /// Both bounds belong to the span, as the row with 12:00 twice shows. With an empty end the
    /// item is usable even though its start lies years ahead.
    /// </summary>
    [Theory]
    [InlineData("2024-05-01 12:00", "2024-05-01 12:00", true)]
    [InlineData("2024-05-01 12:01", "2024-06-01 00:00", false)]
    [InlineData("2024-04-01 00:00", "2024-05-01 11:59", false)]
    [InlineData("2030-01-01 00:00", "", true)]
    public void AnItemIsUsableBetweenItsDates(string start, string end, bool usable)
    {
        UtcNow = new(2024, 5, 1, 12, 0, 0);
        Assert.Equal(usable, ItemManager.IsUsableItem(new item_data { Start_date = start, End_date = end }));
    }

    [Fact]
    public void ADateWithoutItsTimeIsTheSmallest()
    {
        Assert.Equal(DateTime.MinValue, StringEx.GetDatetime("2024-05-01"));
        Assert.Single(TakeErrors());
    }

    /// <summary>
    /// A full day shows only its days, and below a minute only seconds remain. The smaller unit
    /// gets two digits, so 65 becomes 01 and 05, and a negative time keeps its sign.
    /// </summary>
    [Theory]
    [InlineData(86_400, "1 d")]
    [InlineData(86_340, "23 h 59")]
    [InlineData(65, "01 m 05")]
    [InlineData(0, "00 s")]
    [InlineData(-5, "-05 s")]
    public void ARemainingTimeShowsItsTwoGreatestUnits(int seconds, string text)
    {
        // Ids and texts alternate, separated by tabs. The placeholders take the numbers of the
        // chosen unit.
        TestBundles.Texts("23531\t{0} s\t23532\t{0} m {1}\t23533\t{0} h {1}\t23534\t{0} d\t");
        Assert.Equal(text, TimeManager.GetDefaultTimeText(TimeSpan.FromSeconds(seconds)));
    }

    /// <summary>
    /// A negative time shows as zero. Hours appear only when there are any, and they do not turn
    /// into days: 90,000 / 3,600 = 25.
    /// </summary>
    [Theory]
    [InlineData(-3, "00:00")]
    [InlineData(135, "02:15")]
    [InlineData(3735, "01:02:15")]
    [InlineData(90_000, "25:00:00")]
    public void AClockLeavesNothingOut(int seconds, string text) => Assert.Equal(text, UiFormat.Clock(seconds));

    /// <summary>
    /// 3903.07 seconds are 65 * 60 + 3.07, and the minutes do not turn into hours.
    /// </summary>
    [Theory]
    [InlineData(-1, "00:00.00")]
    [InlineData(95.25, "01:35.25")]
    [InlineData(3903.07, "65:03.07")]
    public void AClockWithHundredthsCountsOnInMinutes(double seconds, string text) => Assert.Equal(text, UiFormat.Split(TimeSpan.FromSeconds(seconds)));

    /// <summary>
    /// When the smaller part is zero, a text with one placeholder is used: 7200 takes 20103 instead
    /// of 23533, and 1800 takes 23519.
    /// </summary>
    [Theory]
    [InlineData(86_400, "1 d")]
    [InlineData(7200, "2 h")]
    [InlineData(5400, "1 h 30")]
    [InlineData(1800, "30 min")]
    [InlineData(90, "01 m 30")]
    [InlineData(5, "5 s")]
    public void AWholeTimeLeavesOutWhatSaysNothing(int seconds, string text)
    {
        TestBundles.Texts("23531\t{0} s\t23532\t{0} m {1}\t23533\t{0} h {1}\t23534\t{0} d\t20103\t{0} h\t23519\t{0} min\t");
        Assert.Equal(text, UiFormat.Duration(TimeSpan.FromSeconds(seconds)));
    }

    /// <summary>
    /// Units are cut, not rounded: 1439.9 minutes are almost 24 hours but show 23.
    /// </summary>
    [Theory]
    [InlineData(0.99, "now")]
    [InlineData(59.9, "59 m")]
    [InlineData(1439.9, "23 h")]
    [InlineData(1440, "1 d")]
    public void AnAbsenceIsToldInWholeUnits(double minutes, string text)
    {
        TestBundles.Texts("50518\tnow\t50504\t{0} m\t50520\t{0} h\t50521\t{0} d\t");
        long left = DataManager.Instance.Access<ServerTime>().p_ServerTime - TimeSpan.FromMinutes(minutes).Ticks;
        Assert.Equal(text, TimeManager.GetConnectTimeText(false, left));
    }

    /// <summary>
    /// With a duration of 0.4, the first frame gives 10 * 0.25 / 0.4 = 6.25 and the second stops at
    /// 10. A duration of 0 gives the end value at once. The fifth frame of the first row comes
    /// after the end, so a repeated callback would be counted.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 0.25f, 0.25f, 0.25f, 0.25f, 0.25f }, new[] { 2.5f, 5, 7.5f, 10, 10 })]
    [InlineData(0.4f, new[] { 0.25f, 0.25f }, new[] { 6.25f, 10 })]
    [InlineData(0, new[] { 0.25f, 0.25f }, new[] { 10f, 10 })]
    public void AnInterpolationEndsOnce(float duration, float[] frames, float[] values)
    {
        int ends = 0;
        FloatInterpolationFromTime run = new(0, 10, duration, start: true) { EndCallback = () => ends++ };
        foreach ((float frame, float value) in frames.Zip(values))
        {
            Step(frame);
            run.Update();
            Assert.Equal(value, run.GetResult(), 0.001f);
        }
        Assert.Equal((1, false), (ends, run.IsPlaying));
    }

    [Fact]
    public void DeadlinesCountFromWhenTheyAreMadeAndIgnoreThePause()
    {
        List<string> over = [];
        (Wait second, Wait frames) = (new WaitForRealSeconds(1), new WaitForFrameCnt(30));
        // Both waits exist before time passes. After 0.5 + 0.3 seconds the real second is not
        // over; 0.25 later it is, although its routine has run for only 0.55 seconds.
        Clock.Scale = 0;
        Pass(0.5f);
        Timer owner = new Node("owner").Add<Timer>();
        owner.StartRoutine(After(second, "second"));
        owner.StartRoutine(After(frames, "frames"));
        Pass(0.3f);
        Assert.Equal(["frames"], over);
        Pass(0.25f);
        Assert.Equal(["frames", "second"], over);

        IEnumerator After(Wait wait, string name)
        {
            yield return wait;
            over.Add(name);
        }
    }
}
