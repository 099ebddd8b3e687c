/*
 * Checks which tab of a group of three is chosen and what the group's listener hears about it. The
 * constructor builds the group under an inactive root, so a test can still set the start index or
 * flags; Open then activates it and lets a frame pass. The listener writes to m_heard, and reading
 * Heard empties it.
 */
namespace Ardo.Ui;

public sealed class UIToggleGroupTests : TestHost
{
    readonly List<string> m_heard = [];
    readonly Toggle[] m_tabs;
    readonly UIToggleGroup m_group;

    public UIToggleGroupTests()
    {
        Node root = new("root") { Active = false };
        m_group = root.Add<UIToggleGroup>();
        m_tabs = [.. Enumerable.Range(0, 3).Select(i => new Node($"tab{i}", root).Add<Toggle>())];
        m_group.m_listToggle.AddRange(m_tabs);
        m_group.SetEvent((i, on) => m_heard.Add($"{i} {on}"));
    }

    string Heard
    {
        get
        {
            string heard = string.Join(", ", m_heard);
            m_heard.Clear();
            return heard;
        }
    }

    /// <summary>
    /// With three tabs, 7 is out of range and falls back to the first tab, while -1 chooses none.
    /// </summary>
    [Theory]
    [InlineData(7, 0)]
    [InlineData(2, 2)]
    [InlineData(-1, -1)]
    public void TheStartIndexIsChosenAtTheStart(int start, int chosen)
    {
        m_group.m_nStartIndex = start;
        Open();
        Assert.Equal(chosen, m_group.SelectedIndex);
        Assert.Equal(chosen, Array.FindIndex(m_tabs, tab => tab.Value));
    }

    [Fact]
    public void AClickTellsTheOldTabOffThenTheNewOneOn()
    {
        Open();
        m_tabs[2].OnClick();
        Assert.Equal("0 False, 2 True", Heard);
        m_tabs[2].OnClick();
        Assert.Equal("", Heard);
        Assert.True(m_tabs[2].Value);
        m_group.Check(1, bUseEvent: false);
        Assert.Equal(("", 1), (Heard, m_group.SelectedIndex));
        // Tab 1 is already chosen, but unlike Check this tells the listener again.
        m_group.ForceCheck(1);
        Assert.Equal("1 True", Heard);
        m_group.Uncheck();
        Assert.Equal(("1 False", -1), (Heard, m_group.SelectedIndex));
    }

    [Fact]
    public void ALockedTabIsOnlyTold()
    {
        Open();
        m_group.SetEvent((i, on) => m_heard.Add($"{i} {on}"), (i, on) => m_heard.Add($"locked {i} {on}"));
        m_group.SetLock(1, true);
        m_tabs[1].OnClick();
        // The second listener gets 0, the tab that stays chosen, although tab 1 was clicked.
        Assert.Equal(("locked 0 True", 0), (Heard, m_group.SelectedIndex));
    }

    [Fact]
    public void AGroupMayKeepItsStartToItself()
    {
        m_group.m_notCallEventAtStarted = true;
        Open();
        // The start may report the tabs that are off, but not that tab 0 is on.
        Assert.Equal("", Heard.Replace("1 False, 2 False", ""));
        m_tabs[1].OnClick();
        Assert.Equal("0 False, 1 True", Heard);
    }

    [Fact]
    public void AnotherTabMayBeChosenWhileOneIsTold()
    {
        Open();
        m_group.SetEvent((i, on) =>
        {
            m_heard.Add($"{i} {on}");
            // Check runs inside the listener's call for tab 2, so the inner change is told in
            // full, and its choice must outlast the outer one.
            if (i == 2 && on) m_group.Check(0);
        });
        m_tabs[2].OnClick();
        Assert.Equal(("0 False, 2 True, 2 False, 0 True", 0), (Heard, m_group.SelectedIndex));
    }

    void Open()
    {
        m_group.Node.Active = true;
        Step();
        if (!m_group.m_notCallEventAtStarted) m_heard.Clear();
    }
}
