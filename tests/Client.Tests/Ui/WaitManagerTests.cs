/*
 * Checks how WaitManager holds an action under a name until its conditions are true. Wait always
 * uses the name "wait" and a condition that reads m_bFree, so a test sets that field and lets time
 * pass to release the action, and m_Ran shows what ran.
 */
namespace Ardo.Ui;

public class WaitManagerTests : GameHost
{
    readonly List<string> m_Ran = [];
    bool m_bFree;

    public WaitManagerTests()
    {
        new Node("Main").Add<Main>().Enabled = false;
        Step();
    }

    /// <summary>
    /// With replace, the later action takes the place of the waiting one; without it, the later one
    /// is dropped.
    /// </summary>
    [Theory]
    [InlineData(true, "second")]
    [InlineData(false, "first")]
    public void OneOfANameWaits(bool replace, string ran)
    {
        Wait("first", replace);
        Wait("second", replace);
        Pass(0.2f);
        Assert.Empty(m_Ran);
        m_bFree = true;
        Pass(0.2f);
        Assert.Equal([ran], m_Ran);
    }

    [Fact]
    public void WhatIsRemovedNeverRuns()
    {
        Wait("first", replace: false);
        WaitManager.Instance.OnRemoveCotask("wait");
        m_bFree = true;
        Pass(0.2f);
        Assert.Empty(m_Ran);
    }

    [Theory]
    [InlineData(false, "one")]
    [InlineData(true, "one two")]
    public void AWaitEndsOnlyAfterItsAction(bool replace, string ran)
    {
        m_bFree = true;
        WaitManager.Instance.OnRunWaitAction("wait", [], () =>
        {
            m_Ran.Add("one");
            // The name is still taken while its action runs, so "two" is dropped unless it
            // replaces. Afterwards the name is free, as "three" shows.
            Wait("two", replace);
        }, bReplace: false);
        Pass(0.2f);
        Assert.Equal(ran, string.Join(' ', m_Ran));
        Wait("three", replace: false);
        Pass(0.2f);
        Assert.Equal("three", m_Ran[^1]);
    }

    void Wait(string what, bool replace) => WaitManager.Instance.OnRunWaitAction("wait", [() => m_bFree], () => m_Ran.Add(what), replace);
}
