/*
 * Checks small helpers that do not depend on each other: the word filter, name rules, time parts,
 * colours, the heap, notices and the timer. Each test feeds one helper fixed or random input and
 * compares its whole answer.
 */
using Ardo.Data;

namespace Ardo.Core;

public class UtilityTests : GameHost
{
    /// <summary>
    /// Case does not matter, and the longest word at a position wins, so ABCD gets four stars. In
    /// "ABCy" the search goes on behind the masked AB, so BC is not found there and the C stays.
    /// </summary>
    [Fact]
    public void TheLongestForbiddenWordIsMasked()
    {
        SlangFilter filter = new();
        foreach (string word in (string[])["AB", "abcd", "BC"]) filter.AddSlang(word);
        Assert.Equal("x****y **Cy **c", filter.Filter("xABCDy ABCy abc"));
        Assert.True(filter.isExist("xbc"));
        Assert.False(filter.isExist("acb"));
    }

    /// <summary>
    /// Code 0 accepts the name. Vietnamese and Korean letters pass, while Cyrillic ones give 3.
    /// </summary>
    [Theory]
    [InlineData("two words", 1)]
    [InlineData("a", 2)]
    [InlineData("Имя", 3)]
    [InlineData("Ngọc", 0)]
    [InlineData("한글", 0)]
    public void NamesAreChecked(string name, int code) => Assert.Equal(code, UtilStream.isVaildName(name, 2));

    /// <summary>
    /// 90,061 is 86,400 + 3,600 + 60 + 1. Fractions are cut off, and a negative time gives -1 for
    /// every part.
    /// </summary>
    [Theory]
    [InlineData(90_061, 1, 1, 1, 1)]
    [InlineData(86_399.9, 0, 23, 59, 59)]
    [InlineData(-1, -1, -1, -1, -1)]
    public void CountDownsAreCutIntoTheirParts(double seconds, int days, int hours, int minutes, int rest)
    {
        TimeSpan time = TimeSpan.FromSeconds(seconds);
        Assert.Equal((days, hours, minutes, rest),
            (TimeEx.GetRemainDays(time), TimeEx.GetRemainHours(time), TimeEx.GetRemainMinutes(time), TimeEx.GetRemainSeconds(time)));
    }

    /// <summary>
    /// Six digits are not read as a colour without alpha: the red in FF0000 is lost.
    /// </summary>
    [Theory]
    [InlineData("FF000080", 255, 0, 0, 128)]
    [InlineData("FF0000", 0, 0, 0, 1)]
    public void EightDigitsAreAColour(string text, float red, float green, float blue, float alpha)
    {
        Color colour = LogicFunc.ConvertToColor(text);
        Assert.Equal((red, green, blue), (colour.R, colour.G, colour.B));
        Assert.Equal(alpha, colour.A, 0.01);
    }

    /// <summary>
    /// Fifty values out of twenty possible ones must contain duplicates, and these have to come out
    /// as well. The greatest value is at index 1, not 0.
    /// </summary>
    [Fact]
    public void TheHeapGivesTheGreatestFirst()
    {
        Heap<int> heap = new(2, Comparer<int>.Default.Compare);
        int[] values = [.. Enumerable.Range(0, 50).Select(_ => App.Random.Next(20))];
        foreach (int value in values) heap.enqueue(value);
        List<int> taken = [];
        for (; heap.getCount() > 0; heap.dequeue()) taken.Add(heap.getItem(1));
        Assert.Equal(values.OrderDescending(), taken);
    }

    /// <summary>
    /// Korean finds its entry under 23. Thai has none and gets the entry under 42. The entry with
    /// "x" does no harm, and a notice that is not JSON gives an empty text.
    /// </summary>
    [Fact]
    public void NoticesSpeakThePlayersLanguage()
    {
        const string NOTICE = """[{"Msg":"all","Lang":"42"},{"Msg":"안녕","Lang":"23"},{"Msg":"?","Lang":"x"}]""";
        LocalizeText.ms_Language = SystemLanguage.Korean;
        Assert.Equal("안녕", LocalizeText.GetCurLanguage(NOTICE));
        LocalizeText.ms_Language = SystemLanguage.Thai;
        Assert.Equal("all", LocalizeText.GetCurLanguage(NOTICE));
        Assert.Equal("", LocalizeText.GetCurLanguage("Maintenance at 6"));
    }

    /// <summary>
    /// The first timer fires once, then pauses with its full 2 seconds restored. The second one
    /// repeats: 3.5 seconds add three calls to the one before.
    /// </summary>
    [Fact]
    public void ATimerRestsOrStartsOver()
    {
        int calls = 0;
        Timer timer = new Node("timer").Add<Timer>();
        Step();
        timer.setTimer(false, 2, false, false, false, () => calls++);
        Pass(5);
        Assert.Equal((1, true, 2), (calls, timer.IsPaused, timer.SecRemaining));
        timer.setTimer(false, 1, true, false, true, () => calls++);
        Pass(3.5f);
        Assert.Equal(4, calls);
    }
}
