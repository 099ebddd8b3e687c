using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_minigame;

namespace Ardo.Content;

/// <summary>
/// Base of the processors that run a mini game: opens the boards, counts down, starts, ends with a fade-out and shows the result. Subclasses add the rules and
/// scores.
/// </summary>
public abstract class MiniGameProcessor : RunProcessor
{
    public const int LIMIT_COLOR_TIME = 10;

    /// <summary>Windows that may be open during the game and must not cover the result.</summary>
    static readonly eUI_TYPE[] s_asides = [eUI_TYPE.MsgBox, eUI_TYPE.DungeonOption, eUI_TYPE.OptionMain, eUI_TYPE.ItemToolTip];

    Routine? m_coUpdatePlayTime;
    Label? m_lbPlayTime;
    Func<TimeSpan, string> m_playTimeFormat = UiFormat.Split;
    bool m_bPaused;

    public override bool IsMiniGame => true;

    public override VirtualPad? MoveStick => MiniGameInfoUI.Current?.MoveStick;

    /// <summary>The remaining seconds, as last displayed.</summary>
    public float PlayTimeSecond { get; private set; }

    public bool PlayTimeEnd { get; protected set; }

    /// <summary>Whether the timer may start.</summary>
    public bool PlayTimeStart { get; set; } = true;

    static minigame_meta.minigame_data? Row => DataManager.Instance.Access<MiniGame>().MiniGameMeta;

    public override void Initialize()
    {
        ReleaseCotask();
        base.Initialize();
        On<Message.NotifyTransformMetaId>(message =>
        {
            if (UnitManager.Instance?.IsPc(message.InstanceId) == true) MiniGameManager.Instance.CopyPlayer();
        });
    }

    public override void Release()
    {
        ReleaseCotask();
        base.Release();
        CloseBoards();
    }

    /// <summary>Starts the timer. <paramref name="playTimeMs"/> is the play time that has passed already, in milliseconds.</summary>
    public virtual void PlayTime(int playTimeMs, Label? label, Func<TimeSpan, string>? format = null, bool bPlayStart = true)
    {
        ReleaseCotask();
        (PlayTimeStart, m_lbPlayTime, m_playTimeFormat) = (bPlayStart, label, format ?? UiFormat.Split);
        m_coUpdatePlayTime = StartRoutine(coUpdatePlayTime(playTimeMs));
    }

    public virtual void PauseTime() => m_bPaused = true;

    public virtual void ResumeTime() => m_bPaused = false;

    /// <summary>Called each frame while the timer runs.</summary>
    public virtual void UpdatePlayTime() { }

    /// <summary>Blocks the player's normal skills and items. Only the button that turns the camera behind the character keeps its function.</summary>
    public override bool OnKey(Command command) => command != Command.LookAhead;

    public virtual void CountDown(float time) => base.CountDown(time);

    public virtual void SetMemberInfos(sn_minigame_member_infos infos) { }

    public virtual void SetMemberRankInfo(sn_minigame_rank_infos infos) { }

    /// <summary>Called with the final scores: closes windows that would cover the result.</summary>
    public virtual void SetMinigameComplete(sn_minigame_complete complete)
    {
        foreach (eUI_TYPE aside in s_asides) UIManager.Instance?.Close(aside);
    }

    /// <summary>Shows the start signal, and tells the boards that the game has begun.</summary>
    public virtual void Started(sn_minigame_state state)
    {
        ShowStart();
        ChangeStep(state);
    }

    /// <summary>Updates the boards when the server sends the play time again during the game.</summary>
    public virtual void UpdateStartedData(sn_minigame_state state) => ChangeStep(state);

    public virtual void Ended(sn_minigame_state state) => FadeOutForResult();

    protected void ReleaseCotask()
    {
        m_coUpdatePlayTime?.Stop();
        (m_coUpdatePlayTime, PlayTimeEnd, m_bPaused) = (null, false, false);
    }

    static void ChangeStep(sn_minigame_state state) =>
        MessageSender.Instance.MiniGameChangeStep((ardo_define.Event_Zone_Step_e)state.State, state.Play_time_ms);

    IEnumerator coUpdatePlayTime(int playTimeMs)
    {
        (float elapsed, float end) = (playTimeMs * 0.001f, (Row?.Time_play ?? 0) * 0.001f);
        while (!PlayTimeStart) yield return null;
        for (double before = Clock.WallTime; elapsed < end; before = Clock.WallTime)
        {
            if (!m_bPaused) SetCurrentTime(end - elapsed);
            yield return null;
            if (!m_bPaused) elapsed += (float)(Clock.WallTime - before);
        }
        SetCurrentTime(0);
        yield return null;
        PlayTimeEnd = true;
    }

    void SetCurrentTime(float seconds)
    {
        PlayTimeSecond = seconds;
        UpdatePlayTime();
        if (m_lbPlayTime.Live() is not { } label) return;
        label.Text = m_playTimeFormat(TimeSpan.FromSeconds(seconds));
        label.Color = seconds < LIMIT_COLOR_TIME ? ConfigData.UIColor.LIMIT_TIME_COLOR : ConfigData.UIColor.DEFAULT_TIME_COLOR;
    }
}
