/*
 * Checks in which order and for how long notices are shown when several are told at once or other
 * windows open. Each test tells notices through Tell or ShowNotice, lets time pass and reads what
 * stands on the screen through Shown or Notices(). The times in Pass add up within a test, so
 * changing one shifts every later check.
 */
using Ardo.People;
using Ardo.Quests;
using Ardo.Ui;
using static Ardo.Ui.InGameNoticeUI;

namespace Ardo.Combat;

/// <summary>Notices that come faster than anybody could read them.</summary>
public class NoticeQueueTests : GameHost
{
    /// <summary>
    /// Main exists as a component but is switched off, so it doesn't run its own updates during the
    /// tests.
    /// </summary>
    public NoticeQueueTests()
        : base(patched: true) => new Node("Main").Add<Main>().Enabled = false;

    /// <summary>
    /// Gives the first text of each notice that has started. Those that still wait don't appear.
    /// </summary>
    static string[] Shown => [.. Notices().Select(notice => notice.m_lbNotice01.Text)];

    [Fact]
    public void NoticesOfOneKindWaitForEachOther()
    {
        // Feedback and Game share one queue, while the warning has its own place. A text that is
        // already shown or waiting isn't queued twice, otherwise "one" would stand again where
        // "two" is expected.
        Tell(eNOTICE_TYPE.Feedback, "one");
        Tell(eNOTICE_TYPE.Feedback, "one");
        Tell(eNOTICE_TYPE.Game, "two");
        Tell(eNOTICE_TYPE.Game, "two");
        Tell(eNOTICE_TYPE.Warning, "beware");
        Pass(0.5f);
        Assert.Equal(["one", "beware"], Shown);
        Pass(2.8f);
        // The first "one" has ended after 3.3 seconds, so the same text is accepted again and
        // lines up behind "two".
        Tell(eNOTICE_TYPE.Feedback, "one");
        Assert.Contains("two", Shown);
        Pass(2.8f);
        Assert.Equal(["one"], Shown);
        Pass(3);
        Assert.Empty(Shown);
    }

    [Fact]
    public void WhatCannotWaitGoesFirst()
    {
        Tell(eNOTICE_TYPE.Feedback, "one");
        Pass(0.5f);
        Tell(eNOTICE_TYPE.Feedback, "two");
        // Takes the place of "one", which is still running, and passes "two", which was told
        // earlier and keeps waiting.
        Tell(eNOTICE_TYPE.Feedback, "now", atOnce: true);
        Pass(0.5f);
        Assert.Equal(["now"], Shown);
        Pass(2.8f);
        Assert.Equal(["two"], Shown);
    }

    /// <summary>
    /// A dialogue can unlock a feature, which is announced in the same place as the notice about the quest. The notice waits until the announcement has ended.
    /// </summary>
    [Fact]
    public void NewsOfAnErrandWaitForWhatItsTalkHasOpened()
    {
        Tell(eNOTICE_TYPE.QuestClear, "errand");
        Pass(0.3f);
        // Opens only 0.3 seconds after the notice was told, and still has to hold it back.
        UIManager.Instance!.Open<ContentsOpenUI, MenuContentsPreviewData>(eUI_TYPE.ContentsOpen, new() { strText = "bag" });
        Pass(2);
        Assert.Empty(Shown);
        Pass(4);
        Assert.Equal(["errand"], Shown);
    }

    /// <summary>A notice without an end stays until something else is announced, or until it is over.</summary>
    [Fact]
    public void NoticeWithoutAnEndGivesWay()
    {
        bool isOver = false;
        // A duration of -1 sets no end. IsOver reads the captured variable, so changing that later
        // ends a notice that already stands.
        void Gather() => InGameNoticeUI.ShowNotice(new()
        {
            NoticeType = eNOTICE_TYPE.Guildwar_System, Notice1 = "gather", Duration = -1, IsOver = () => isOver,
        });
        Gather();
        Pass(20);
        Assert.Equal(["gather"], Shown);
        Tell(eNOTICE_TYPE.QuestClear, "errand");
        Pass(2);
        Assert.Equal(["errand"], Shown);
        Pass(4);
        Gather();
        Pass(2);
        Assert.Equal(["gather"], Shown);
        isOver = true;
        Pass(0.5f);
        Assert.Empty(Shown);
    }

    /// <summary>A notice moves below an invitation at once, and above a message box.</summary>
    [Fact]
    public void WhatIsToldGoesOutOfTheWayOfWhatOpens()
    {
        Tell(eNOTICE_TYPE.Feedback, "one");
        Pass(0.5f);
        // Reads the height of the notice's parent, since that is what moves. It is 0 at rest and
        // negative below.
        float Up() => Notices().Single().Node.Parent!.LocalPosition.Y;
        Assert.Equal(0, Up());
        RequestBoxUI.OpenRequestWindow(new RequestBoxUI.PartyInvite("Anna", 8, 0, 10, null, null));
        Step();
        Step();
        Assert.True(Up() < -200);
        UIManager.Instance!.Open<Quests.LevelUpUI, Quests.LevelUpUI.LevelUpUIParam>(eUI_TYPE.LevelUp, new([]));
        Step();
        Step();
        Assert.True(Place(UIManager.Instance.Get<Quests.LevelUpUI>(eUI_TYPE.LevelUp)!.m_LevelLabel).Y
            < Place(UIManager.Instance.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox)!.m_btnAccept.Node.Get<UiRect>()!).Y);
        // Both windows are closed first so that only the message box decides where the notice
        // goes. It may take 0.6 seconds to get there, while the invitation has only two frames.
        UIManager.Instance.Close(eUI_TYPE.LevelUp);
        UIManager.Instance.Close(eUI_TYPE.RequestMsgBox);
        MsgBoxUI.ShowTwoButtonMessage("", "Really?");
        Pass(0.6f);
        Assert.True(Up() > 50);
    }

    /// <summary>Warnings are feedback, too, so the news about a new title must not cover them.</summary>
    [Fact]
    public void FeedbackIsShownBelowNewsOfSeveralLines()
    {
        InGameNoticeUI.ShowNotice(new() { NoticeType = eNOTICE_TYPE.QuestClear, Notice1 = "errand", Notice2 = "A title waits for you\nTake it" });
        Pass(2);
        Tell(eNOTICE_TYPE.Feedback, "one");
        Pass(0.5f);
        Sprite Plate(string text) => Notices().Single(notice => notice.m_lbNotice01.Text == text).m_sprPlate;
        float TopOf(Sprite plate) => UIManager.Instance!.Get<InGameNoticeUI>(eUI_TYPE.InGameNotice)!.Node.ToLocal(plate.Node.Position).Y;
        // The top of a plate less its height is its lower edge. If "errand" has its top at 100 and
        // is 80 high, "one" must begin at 20 or lower.
        Assert.True(TopOf(Plate("one")) <= TopOf(Plate("errand")) - Plate("errand").Height);
    }

    static void Tell(eNOTICE_TYPE type, string text, bool atOnce = false) =>
        InGameNoticeUI.ShowNotice(new() { NoticeType = type, Notice1 = text, ImmediateUpdate = atOnce });

    /// <summary>
    /// Started notices are told from waiting ones by m_bStart. The window must already exist, which
    /// is why the tests tell something first.
    /// </summary>
    static IEnumerable<InGameNoticeBase> Notices() =>
        UIManager.Instance!.Get<InGameNoticeUI>(eUI_TYPE.InGameNotice)!.Node.GetAll<InGameNoticeBase>(below: true).Where(notice => notice.m_bStart);
}
