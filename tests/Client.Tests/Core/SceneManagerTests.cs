/*
 * Checks changes between scenes: their order, the data they clear, the fade around them and the
 * cut scenes played on top. The constructor waits until the intro stands, so each test begins with
 * a finished change. ChangeScene only starts or queues a change, and Until or the helper Change
 * lets the game run until IsChanging is false. Tests that follow a course of events collect it in
 * m_Heard and compare the whole list, so extra events fail too.
 */
using Ardo.Badges;
using Ardo.Combat;
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Net;
using Ardo.Rankings;
using Ardo.Ui;
using ardo_msg_define;

namespace Ardo.Core;

public class SceneManagerTests : GameHost
{
    readonly List<string> m_Heard = [];

    public SceneManagerTests()
        : base(scenes: true)
    {
        // Replaces the event at the end of the intro, which would change to the next scene.
        UIManager.Instance!.Get<IntroUI>(eUI_TYPE.Intro)!.RegisterEvent(() => { });
        // Without this wait, the first ChangeScene of a test would queue behind the change to the
        // intro.
        Until(() => !Scenes.IsChanging);
    }

    static SceneManager Scenes => SceneManager.Instance!;

    [Fact]
    public void TheFirstSceneStandsWithoutAFade()
    {
        Assert.Equal(eSCENE_TYPE.Intro, Scenes.GetSceneType());
        Assert.False(Scenes.p_bFade);
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.FadeScreen));
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.Intro));
    }

    [Fact]
    public void ChangesRunOneAfterTheOther()
    {
        Scenes.ChangeScene(eSCENE_TYPE.InGame);
        Scenes.ChangeScene(eSCENE_TYPE.Lobby);
        Scenes.ChangeScene(eSCENE_TYPE.InGame);
        Assert.True(Scenes.p_bFade, "the first step runs inside the call");
        // Taken after the first step, so that the scene being left is not recorded as a new one.
        eSCENE_TYPE last = Scenes.GetSceneType();
        Until(() =>
        {
            // Looks at the scene on each check and notes only a change of type. None lies between
            // two scenes and is skipped. The two visits to InGame are both heard because the Lobby
            // comes between them.
            if (Scenes.GetSceneType() is var type && type != last && type != eSCENE_TYPE.None) m_Heard.Add((last = type).ToString());
            return !Scenes.IsChanging;
        });
        Assert.Equal(["InGame", "Lobby", "InGame"], m_Heard);
        Assert.Null(IntroManager.Instance);
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.Intro));
    }

    /// <summary>
    /// Going to the lobby drops the world but keeps the account, going back to the intro drops
    /// both, and entering the game again keeps both.
    /// </summary>
    [Theory]
    [InlineData(eSCENE_TYPE.Lobby, true, true)]
    [InlineData(eSCENE_TYPE.Intro, true, false)]
    [InlineData(eSCENE_TYPE.InGame, false, true)]
    public void LeavingTheGameClearsItsData(eSCENE_TYPE next, bool worldCleared, bool accountKept)
    {
        Change(eSCENE_TYPE.InGame);
        Data.World world = DataManager.Instance.Access<Data.World>();
        Data.Account account = DataManager.Instance.Access<Data.Account>();
        Change(next);
        // Data counts as cleared when Access hands out another object than before the change.
        Assert.Equal(worldCleared, DataManager.Instance.Access<Data.World>() != world);
        Assert.Equal(accountKept, DataManager.Instance.Access<Data.Account>() == account);
    }

    [Fact]
    public void AnotherCharacterFindsNothingOfTheLastOne()
    {
        Change(eSCENE_TYPE.InGame);
        RankingManager.Instance.UpdateRanking(new pc_records { Season_info = new() { Season = 3 } });
        StoreManager.Instance.SetFreeGachaInfos([new() { Store_product_meta_id = 7 }]);
        BadgeManager.Instance.AddBadgeData(eBadgeType.MenuFriend, 1);
        BadgeAlarmManager.Instance.HideAlarm(eBadgeType.MenuFriend);
        Change(eSCENE_TYPE.Lobby);
        Assert.Null(RankingManager.Instance.GetSeasonInfo);
        Assert.Null(StoreManager.Instance.GetFreeGachaInfo(7));
        Assert.Empty(BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuFriend));
        // The badge is back for the new character, so only a leftover of HideAlarm could still
        // hide its alarm.
        BadgeManager.Instance.AddBadgeData(eBadgeType.MenuFriend, 1);
        Assert.False(BadgeAlarmManager.Instance.IsHideAlarm(eBadgeType.MenuFriend));
    }

    [Fact]
    public void AReconnectionKeepsTheScreenAndTheWaitImage()
    {
        // Has to be set before the change, which then must end without a SystemFadeEnd message and
        // without taking the wait image away.
        NetworkManager.Instance!.p_ReConnect = 2;
        using IDisposable fades = MessageManager.Instance!.On<Message.SystemFadeEnd>(_ => m_Heard.Add("fade"));
        Change(eSCENE_TYPE.InGame);
        Assert.Empty(m_Heard);
        Assert.True(UIManager.Instance!.showWaitImage(UIManager.eLoadingType.UI), "it is still shown");
    }

    [Fact]
    public void ALineThatBreaksWhileTheWorldIsUncoveredLeavesNobodyInTheDark()
    {
        Change(eSCENE_TYPE.InGame);
        Scenes.StartRoutine(Scenes.FadeInOutForInGame());
        Assert.True(Scenes.p_bFade);
        // The client handles a lost connection only after the fade.
        Until(() => !Scenes.p_bFade);
        NetworkManager.Instance!.p_ReConnect = 1;
        // Gives the routine time to finish. Although the connection is lost by now, it still has
        // to close the fade screen.
        Pass(2);
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.FadeScreen));
    }

    [Fact]
    public void ASceneThatDoesNotExistEndsTheChange()
    {
        // The change has to end even without a scene, or Change would wait in vain and the next
        // change would stay in the queue.
        Change(eSCENE_TYPE.None);
        Assert.Null(Scenes.GetScene());
        Change(eSCENE_TYPE.Lobby);
        Assert.Equal(eSCENE_TYPE.Lobby, Scenes.GetSceneType());
    }

    [Fact]
    public void ACutSceneThatCannotPlayEndsOnce()
    {
        Scenes.PlayCutSceneAddtive("nowhere", null, played => m_Heard.Add(played.ToString()));
        // The callback must come just once, with False, whether the failure or this skip gets
        // there first.
        Scenes.SkipCutScene("nowhere");
        Pass(1);
        Assert.Equal(["False"], m_Heard);
        Assert.False(Scenes.IsPlayingCutscene);
    }

    [Fact]
    public void SkippingACutSceneLeavesTheOneThatItsEndBegins()
    {
        new Node("first").Add<TimelinePlayer>().Timeline = new([], 5);
        new Node("second").Add<TimelinePlayer>().Timeline = new([], 5);
        Scenes.PlayCutSceneAddtive("first", null, played =>
        {
            m_Heard.Add($"first {played}");
            // Starts the second cut scene from inside the skip of the first. The skip must
            // therefore not tidy up after the callback as if nothing were playing, or it would end
            // the second one as well.
            Scenes.PlayCutSceneAddtive("second", null, next => m_Heard.Add($"second {next}"));
        });
        Step();
        Scenes.SkipCutScene("first");
        Assert.Equal(["first True"], m_Heard);
        Assert.True(Scenes.IsPlayingCutscene);
    }

    /// <summary>
    /// Changes the scene and waits for the end, for tests that look at the result and not at the
    /// way there.
    /// </summary>
    void Change(eSCENE_TYPE next)
    {
        Scenes.ChangeScene(next);
        Until(() => !Scenes.IsChanging);
    }
}
