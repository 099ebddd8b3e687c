/*
 * Follows two pages behind tabs through the life of their window and records in m_told when they
 * show, hide and hear a message. A page subscribes in OnShow and never unsubscribes itself, so the
 * base class has to end the subscription when the page hides. The order of calls matters: the
 * window is opened, then comes into sight, and its pages start listening only then.
 */
namespace Ardo.Ui;

/// <summary>A page receives messages only while it is visible.</summary>
public sealed class PageTests : GameHost
{
    readonly List<string> m_told = [];

    [Fact]
    public void PagesListenWhileTheyShow()
    {
        (TabbedWindow window, SamplePage[] pages) = Make();
        window.ChangeDepth(0);
        window.Open();
        Pass(0.1f);
        Say("before the window was set");
        window.ComeIntoSight(true);
        Say("1");
        window.Tabs.m_listToggle[1].OnClick();
        Say("2");
        window.Hide(true);
        Say("behind another window");
        window.Hide(false);
        Say("3");
        window.Close();
        Say("closed");
        // Page 1 subscribes twice, before and after the window was hidden, yet hears "3" once. A
        // subscription left over from the first time would add a second entry.
        Assert.Equal(["0 shows", "0 hears 1", "0 hides", "1 shows", "1 hears 2", "1 hides", "1 shows", "1 hears 3", "1 hides"], m_told);

        window.Open();
        window.Tabs.Check(0);
        window.ComeIntoSight(true);
        window.Node.Destroy(now: true);
        Say("destroyed");
        // The first nine entries belong to the run above. Destroying the window has to hide the
        // page just as closing does.
        Assert.Equal(["0 shows", "0 hides"], m_told[9..]);
        Assert.All(pages, page => Assert.False(page.IsShown));
    }

    static void Say(string text) => MessageManager.Instance!.ExcuteMessage(new Message.LobbyPopMessage(text));

    (TabbedWindow Window, SamplePage[] Pages) Make()
    {
        Node root = new("window");
        root.Add<Panel>();
        TabbedWindow window = root.Add<TabbedWindow>();
        UIToggleGroup tabs = window.Tabs = new Node("tabs", window.Node).Add<UIToggleGroup>();
        SamplePage[] pages = [.. Enumerable.Range(0, 2).Select(i => new Node($"{i}", window.Node).Add<SamplePage>())];
        // Toggles are added in the order of the pages, one for each, because a tab finds its page
        // by position.
        foreach (SamplePage page in pages)
        {
            page.Told = m_told;
            tabs.AddToggle(new Node("tab", tabs.Node).Add<Toggle>());
        }
        tabs.SetPages(pages);
        return (window, pages);
    }

    sealed class TabbedWindow : UIBase2D
    {
        public UIToggleGroup Tabs { get; set; } = null!;

        public override eUI_TYPE GetUIType() => eUI_TYPE.MsgBox;
    }

    sealed class SamplePage : Page
    {
        public List<string> Told { get; set; } = [];

        protected override void OnShow()
        {
            Told.Add($"{Node.Name} shows");
            On<Message.LobbyPopMessage>(message => Told.Add($"{Node.Name} hears {message.strMessage}"));
        }

        protected override void OnHide() => Told.Add($"{Node.Name} hides");
    }
}
