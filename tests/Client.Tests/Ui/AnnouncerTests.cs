using Ardo.Quests;
using static Ardo.Ui.InGameNoticeUI;

namespace Ardo.Ui;

/// <summary>The order of notices that arrive at the same moment.</summary>
public class AnnouncerTests : GameHost
{
    public AnnouncerTests()
        : base(patched: true) => new Node("Main").Add<Main>().Enabled = false;

    static string[] Shown =>
        [.. UIManager.Instance!.Get<InGameNoticeUI>(eUI_TYPE.InGameNotice)!.Node.GetAll<InGameNoticeBase>(below: true).Where(notice => notice.m_bStart)
            .Select(notice => notice.m_lbNotice01.Text)];

    [Fact]
    public void OneSpeaksAtATimeTheMostUrgentFirst()
    {
        UIManager.Instance!.Open<LevelUpUI, LevelUpUI.LevelUpUIParam>(eUI_TYPE.LevelUp, new([]));
        Pass(0.5f);
        Tell(eNOTICE_TYPE.BossKill, "victory");
        Pass(0.1f);
        Tell(eNOTICE_TYPE.BossWarning, "danger");
        Pass(1);
        Assert.Empty(Shown);
        Pass(2.5f);
        Assert.Equal(["victory"], Shown);
        Pass(3.6f);
        Assert.Equal(["danger"], Shown);
    }

    /// <summary>
    /// A message box holds back notices, except for feedback on the player's own action. Warnings that have become too old meanwhile are dropped.
    /// </summary>
    [Fact]
    public void NobodySpeaksAcrossAQuestionButWhoAnswersThePlayer()
    {
        Tell(eNOTICE_TYPE.BossWarning, "near");
        Pass(0.5f);
        MsgBoxUI.ShowTwoButtonMessage("", "Really?");
        Tell(eNOTICE_TYPE.BossKill, "victory");
        Tell(eNOTICE_TYPE.Feedback, "no");
        Pass(0.5f);
        Assert.Equal(["no"], Shown);
        Pass(9);
        UIManager.Instance!.Close(eUI_TYPE.MsgBox);
        Pass(0.5f);
        Assert.Equal(["victory"], Shown);
    }

    static void Tell(eNOTICE_TYPE type, string text) => InGameNoticeUI.ShowNotice(new() { NoticeType = type, Notice1 = text });
}
