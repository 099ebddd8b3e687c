using Ardo.Data;
using Ardo.Platform;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_dungeon;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>
/// The result of a dungeon run: fades to the player's character, lets the members vote, then shows scores and rewards. The server's messages may arrive in any
/// order or not at all, so each step has a time limit.
/// </summary>
public sealed class DungeonResultUI : UIBase2D, IUIParam<DungeonResultUI.Param>
{
    const float FADE_OUT = 1, FADE_IN = 0.3f, LONGEST_WAIT = 15;

    /// <summary>Factor for the camera's field of view at the beginning, and seconds until it is back to normal.</summary>
    const float WIDE = 1.2f, APPROACH = 1.5f;

    const int UPSTAIRS = 52014, SECONDS = 21219;

    /// <summary>Where the exit button stands: beside the ranking button after a success, below the title after a failure.</summary>
    static readonly Vector3 s_beside = new(103, -300, 0), s_below = new(0, -300, 0);

    public DungeonResultUI_Vote m_uiVote = null!;
    public Node m_objResult = null!;
    public DungeonResultUI_Success m_uiSuccess = null!;
    public DungeonResultUI_Fail m_uiFail = null!;
    public Node m_objButtons = null!;
    public Button m_btnExit = null!;
    public Label m_lblExit = null!;
    public Sprite m_sprBlack = null!;

    /// <summary>Seconds until the player leaves automatically: after a nest, or if his party goes on.</summary>
    public float m_moveFieldTime = 7;

    Param m_param = new(isSuccess: false, 0, null, null, null, null);
    int m_voteCount, m_votePoint;
    long m_rankPoint;
    Routine? m_coShow, m_coLeave;

    static DungeonType_e Type => DataManager.Instance.Access<Dungeon>().DungeonMeta?.Type ?? default;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DungeonResult;

    public override void Initialize()
    {
        On<Message.DungeonShowVote>(message => m_param = m_param with { voteInfo = message.voteInfo });
        On<Message.DungeonResult>(message => Take(m_param with { dungeonComplete = message.dungeonComplete }));
        On<Message.DungeonVoteRefresh>(message => OnDungeonVoteRefresh(message.vote));
        On<Message.DungeonEnterOrMatching>(OnDungeonEnterOrMatching);
        On<Message.DungeonRankRewardRefresh>(m_uiSuccess.ShowProgress);
    }

    public override void Destroy() => m_uiVote.Release();

    public void Set(Param param)
    {
        Take(param);
        m_uiVote.Node.Active = m_objResult.Active = m_objButtons.Active = false;
        StopRunning();
        m_coShow = StartRoutine(coShow());
    }

    /// <summary>The back key does the same as the exit button, as soon as that button is visible.</summary>
    public override eBACK_TYPE Back()
    {
        if (m_objButtons.Active) OnClickExit();
        return eBACK_TYPE.FALSE;
    }

    [Bound]
    void OnClickExit()
    {
        if (RunExit.IsAsked) return;
        StopRunning();
        string? done = Type switch { DungeonType_e.Nest => "02_Nest Dungeon Complete", DungeonType_e.Abyss => "02_Abyss Dungeon. Complete", _ => null };
        if (done is not null) ServiceManager.Instance.GetServiceProvider().GetAnalytics().SendEvent(eEventTrackerType.Tapjoy, done);
        RunExit.Ask();
    }

    void StopRunning()
    {
        m_coShow?.Stop();
        m_coLeave?.Stop();
        m_coLeave = null;
    }

    void Take(Param param)
    {
        m_param = param;
        if (param.dungeonComplete is not { } own) return;
        (m_rankPoint, m_voteCount) = (own.Rank_point_64, own.Vote_count);
        m_votePoint = own.Local_rank_infos?.Find(info => info.Type == Dungeon_rank_point_type_e.vote)?.Point ?? 0;
    }

    IEnumerator coShow()
    {
        yield return coFade(0, 1, FADE_OUT);
        DungeonManager.Instance.HideUI();
        InputManager.Instance?.BlockInput(false, DungeonManager.Instance.pDungeonProcessor);
        ResultStage.Show(m_param.camera);
        bool thanks = false;
        if (m_param.isSuccess)
        {
            // If the result doesn't arrive in time, asks the server to leave and goes on waiting. Without a connection that request fails, but after a
            // reconnect the server sends the result again.
            while (m_param.dungeonComplete is null)
            {
                yield return coWaitFor(() => m_param.dungeonComplete is not null);
                if (m_param.dungeonComplete is null) RunExit.Ask();
            }
            if (DungeonManager.CheckShowVote())
            {
                yield return coWaitFor(() => m_param.voteInfo is not null);
                if (thanks = m_param.voteInfo is not null) yield return m_uiVote.coVote(m_param.voteInfo!);
            }
        }
        ShowResult();
        if (thanks) yield return coFade(1, 0, FADE_IN);
        // After a nest, the player leaves automatically. After a vote he may stay, unless he repeats the nest automatically.
        if (ArdoEx.IsNestDungeon(Type) && (!thanks || DungeonManager.Instance.bNestAutoPlay)) BeginAutoExit();
    }

    void ShowResult()
    {
        m_objResult.Active = m_objButtons.Active = true;
        m_btnExit.Node.LocalPosition = m_param.isSuccess ? s_beside : s_below;
        m_lblExit.Text = LocalizeText.Translation(UPSTAIRS);
        m_uiSuccess.Show(m_param.isSuccess, m_param.playTimeMs, m_param.dungeonComplete, m_rankPoint, m_voteCount, m_votePoint);
        m_uiFail.Show(!m_param.isSuccess);
        UIManager.Instance?.Close(eUI_TYPE.BossHp);
        MoveCamera();
        if (m_param.playerView.Live() is not { } player) return;
        player.Node.Active = true;
        ResultStage.ShowAside(m_param.camera, player);
        player.PlayAnim(m_param.isSuccess ? ResultStage.CHEER : ResultStage.IDLE, bInQueue: false);
        if (m_param.isSuccess) player.PlayAnim(ResultStage.IDLE, bInQueue: true);
    }

    /// <summary>Starts the stage's camera animation. Without one, the camera comes closer.</summary>
    void MoveCamera()
    {
        if (m_param.camera.Live() is not { } camera) return;
        if (camera.Node.Get<ClipPlayer>() is { } clips) clips.Enabled = true;
        else Tween.Run(this, camera.FieldOfView * WIDE, camera.FieldOfView, APPROACH, opening => camera.Live()?.FieldOfView = opening);
    }

    static IEnumerator coWaitFor(Func<bool> come)
    {
        for (float waited = 0; waited < LONGEST_WAIT && !come(); waited += Clock.Delta) yield return null;
    }

    IEnumerator coFade(float from, float to, float time)
    {
        m_sprBlack.Active = true;
        for (float passed = 0; passed < time; passed += Clock.Delta)
        {
            m_sprBlack.Alpha = from + ((to - from) * passed / time);
            yield return null;
        }
        m_sprBlack.Active = false;
    }

    void BeginAutoExit() => m_coLeave ??= StartRoutine(coAutoExit());

    /// <summary>Counts down and leaves. Begins when the buttons and all rewards have appeared.</summary>
    IEnumerator coAutoExit()
    {
        while (!m_objButtons.Active || m_uiSuccess.Appears || m_objButtons.Get<WidgetTween>() is { Enabled: true }) yield return null;
        for (int left = (int)m_moveFieldTime; left >= 0; left--)
        {
            m_lblExit.Text = $"{LocalizeText.Translation(UPSTAIRS)} ({LocalizeText.Translation(SECONDS, left)})";
            yield return Wait.RealSeconds(1);
        }
        OnClickExit();
    }

    void OnDungeonVoteRefresh(sn_dungeon_vote vote)
    {
        bool own = vote.Instantid == UnitManager.Instance?.PC?.p_UnitData.InstantID;
        if (own) (m_voteCount, m_rankPoint, m_votePoint) = (vote.Vote_count, vote.Rank_point_64, vote.Vote_rank_point);
        if (m_uiVote.Node.Active) m_uiVote.OnDungeonVoteRefresh(vote);
        else if (own) m_uiSuccess.ShowPoints(m_rankPoint, m_voteCount, m_votePoint);
    }

    /// <summary>
    /// Called when the party has started another run: leaves this run and joins the party. If the party still looks for others, the player has time to read
    /// his result.
    /// </summary>
    void OnDungeonEnterOrMatching(Message.DungeonEnterOrMatching message)
    {
        if (message.startDungeonType == StartDungeonType_e.MatchingStart)
        {
            BeginAutoExit();
            return;
        }
        DungeonManager.Instance.ReleaseDungeonProcessor();
        SelfClose();
    }

    /// <param name="playerView">The player's character on the result stage; still hidden.</param>
    /// <param name="camera">The camera of the result stage.</param>
    public sealed record Param(bool isSuccess, int playTimeMs, PlayerView? playerView, Camera? camera, sa_dungeon_complete? dungeonComplete,
        sn_dungeon_vote_info? voteInfo);
}
