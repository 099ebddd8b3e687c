using Ardo.CutScenes;
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.Ui;
using ardo_msg_chatting;
using zone_meta;
using static Ardo.Ui.InGameNoticeUI;

namespace Ardo;

/// <summary>Notices that come when something else covers the game.</summary>
public sealed class NoticeFlowTests : FighterPlayer
{
    const int MEADOW = 21102001;

    /// <summary>Seconds in which all notices of a test can be read.</summary>
    const float ENOUGH = 15;

    const string DEED = "A deed is done", NEWS = "The market opens at noon", PLACE = "Warm water";

    static TimelineCutSceneManager Scenes => TimelineCutSceneManager.Instance!;

    /// <summary>Which of this test's notices are on the screen.</summary>
    static string[] Shown => [.. Shown<InGameNoticeUI>(eUI_TYPE.InGameNotice)?.Node.GetAll<InGameNoticeBase>(below: true).Where(notice => notice.m_bStart)
        .Select(notice => notice.m_lbNotice01.Text).Intersect([DEED, NEWS, PLACE]) ?? []];

    /// <summary>The player reads each notice once, after the cut-scene, the journey or the lost line, but none about the place that he has left.</summary>
    [Fact]
    public void What_the_player_is_told_waits_until_he_can_read_it()
    {
        Character fighter = Begin();
        Avatar Own() => Realm.Game!.PlayerOf(fighter)!.Avatar!;
        void Tell()
        {
            ShowNotice(new() { NoticeType = eNOTICE_TYPE.QuestClear, Notice1 = DEED });
            Realm.Game!.Do(() => Own().Player.Send(new sn_chatting { ChattingType = ChattingType_e.GM, Contents = NEWS, Send_time = Realm.Game.Now.Ticks }));
        }

        Tell();
        Await("the deed", () => Shown.Contains(DEED));
        Scenes.LoadCutScene("cutscene/half");
        Step();
        Assert.Empty(Read(1));
        Tell();
        Assert.Empty(Read(3));
        Assert.True(Scenes.IsPlay());
        Scenes.CutSceneStop();
        Assert.Equal([DEED, NEWS], Read(ENOUGH).Order());

        ShowFeedbackMessage("The news waits for this");
        Tell();
        ShowNotice(new() { NoticeType = eNOTICE_TYPE.HotSpot, Notice1 = PLACE });
        Realm.Game!.Do(() => Travel.Send(Own(), MEADOW, Position.Of(Realm.Game.Data.Find<zone_data>(MEADOW)!.StartPosition)));
        Await("the journey", () => !IsPlaying());
        Await("the meadow", IsPlaying);
        Assert.Equal([DEED, NEWS], Read(ENOUGH).Order());

        Tell();
        Await("the deed", () => Shown.Contains(DEED));
        BreakTheLine();
        Assert.Contains(DEED, Read(ENOUGH));
    }

    /// <summary>Returns the notices that appear within this time, each as often as it appears.</summary>
    List<string> Read(float seconds)
    {
        List<string> all = [];
        string[] before = [];
        for (float passed = 0; passed < seconds; passed += Frame)
        {
            Step();
            string[] now = Shown;
            all.AddRange(now.Except(before));
            before = now;
        }
        return all;
    }
}
