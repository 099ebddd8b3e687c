/*
 * Plays one round at a time, driven by messages from the processor. A message with a note goes to
 * SetPage, which fills the arrows and starts coNoteTime to move the marker. Meanwhile OnClickArrow
 * collects the input, and either OnClickTiming or the end of the time leads to EndNote. That hands
 * the input and the timing to the processor, which judges them and answers with a result message
 * for ShowNoteResult. RunTime has to come before the first round, because it sets the processor
 * that supplies the time and takes the input.
 */
using System.Text;
using Ardo.Options;
using Ardo.Ui;
using ardo_msg_minigame;
using funkyfunky_meta;
using minigame_meta;
using eARROW = Ardo.Content.FunkyFunkyNote.eARROW;

namespace Ardo.Content;

/// <summary>
/// The board of "funkyfunky": the arrows of a round, and a marker that moves with the beat. The marker's position comes from the song's playback position, not
/// from the frame time.
/// </summary>
public sealed class FunkyFunkyGameBoardUI : UIBase2D
{
    /// <summary>The commands whose controller buttons are arrows. Their keys are others, so these commands count only for a controller.</summary>
    const Command LEFT = Command.FirstRoleSkill, RIGHT = Command.ThirdRoleSkill;

    /// <summary>
    /// TITLE and STAGE run one after the other, so the second title disappears 0.9 + 2 = 2.9 after
    /// the start.
    /// </summary>
    const float RESULT = 1, DANCE_TIME = 2, TITLE = 0.9f, STAGE = 2;

    public Node m_objTop = null!, m_objPad = null!, m_objResult = null!;
    public Node? m_objDanceTime;
    public Label m_labelTimer = null!;
    public RowPool<eARROW> m_gridNote = null!;
    public RowPool<minigame_player_rank_info> m_gridRank = null!;
    public Bar? m_progressBar;

    /// <summary>The marker, and the start and end of the ranges for "great" and for "good".</summary>
    public Node m_objTiming = null!, m_objTimimingStart = null!, m_objTimimingEnd = null!, m_objGoodTimimingStart = null!, m_objGoodTimimingEnd = null!;

    /// <summary>The labels for bad, good and great.</summary>
    public List<Node> m_listObjResults = [];
    public Button m_btnLeft = null!, m_btnRigth = null!, m_btnTiming = null!;
    public FunkyFunkyStage m_startAnim = null!;

    FunkyFunkyGameProcessor? m_processor;
    /// <summary>
    /// The arrows pressed in this round as 'l' and 'r'. Its length is also the index of the next
    /// arrow.
    /// </summary>
    readonly StringBuilder m_sbInput = new(10);
    /// <summary>
    /// Stays bad unless the timing button is pressed in time, so a round that runs out is sent with
    /// bad timing.
    /// </summary>
    MiniPointType_e m_ScoreState = MiniPointType_e.bad;
    Routine? m_coNoteTime, m_coResult;
    float m_fWaitTime;

    public override eUI_TYPE GetUIType() => eUI_TYPE.FunkyFunkyGameBoard;

    public override void Initialize()
    {
        On<Message.FunkyFunkyNote>(message => SetPage(message.funkyFunkyNote, message.fWaitTime, message.bDanceTime));
        On<Message.FunkyFunkyRankUpdate>(message => m_gridRank.Fill(message.rankInfos.Rank_infos ?? []));
        On<Message.FunkyFunkyNoteResult>(message => ShowNoteResult(message.ePoint));
        On<Message.FunkyFunkyRunTime>(RunTime);
        On<Message.FunkyFunkyState>(message => OnState(message.eState));
    }

    /// <summary>Doesn't handle the back key, because the dance has its own button to leave.</summary>
    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    [Bound]
    public void OnClickArrow(eARROW arrow)
    {
        int index = m_sbInput.Length;
        // Ignores presses between rounds and after the last arrow: with 4 arrows, a fifth press
        // has index 4 and is dropped. Wrong arrows are appended too, so a mistake can't be taken
        // back.
        if (!m_objPad.Active || index >= m_gridNote.Data.Count) return;
        Arrow(index)?.ClickArrow(arrow, index);
        m_sbInput.Append(arrow == eARROW.RIGHT ? 'r' : 'l');
        SetTiming(index + 1);
    }

    [Bound]
    public void OnClickTiming()
    {
        if (!m_btnTiming.Enabled || !m_objPad.Active) return;
        // Updates the marker first, because it may have moved since it was last drawn.
        ShowTime(NoteTime);
        // The good range is tested first, so a marker outside it is bad, and great counts only
        // where both ranges overlap. This must be set before EndNote, which sends it.
        m_ScoreState = !IsWithin(m_objGoodTimimingStart, m_objGoodTimimingEnd) ? MiniPointType_e.bad
            : IsWithin(m_objTimimingStart, m_objTimimingEnd) ? MiniPointType_e.great : MiniPointType_e.good;
        m_btnTiming.Enabled = false;
        SoundManager.Instance?.PlayShot(ConfigManager.Instance.config.minigame.funkyfunky.funky_timing_bar_sound, 1,
            OptionDevice.eSOUND_TYPE.eMaster, usePatch: true);
        EndNote();
    }

    protected override void Update()
    {
        if (Input.Writing || IsHide) return;
        if (Input.KeyPressed("Left") || (Input.ByController && Input.Pressed(LEFT))) OnClickArrow(eARROW.LEFT);
        if (Input.KeyPressed("Right") || (Input.ByController && Input.Pressed(RIGHT))) OnClickArrow(eARROW.RIGHT);
        if (Input.Pressed(Command.Attack)) OnClickTiming();
    }

    float NoteTime => m_processor.Live()?.GroupTime ?? 0;

    /// <summary>
    /// Passes the timer label on without starting the timer. The processor keeps the label and
    /// starts the timer on it later, when the position in the song is known.
    /// </summary>
    void RunTime()
    {
        m_processor = MiniGameManager.Playing<FunkyFunkyGameProcessor>();
        m_processor?.PlayTime(0, m_labelTimer, bPlayStart: false);
    }

    void SetPage(funkyfunky_note? note, float waitTime, bool isDanceTime)
    {
        // Stops the former round's routine first, or two routines would move the same marker.
        m_coNoteTime?.Stop();
        if (note is not null)
        {
            // Any letter other than 'l' becomes a right arrow: "llr" gives left, left, right.
            m_gridNote.Fill((note.Note ?? "").Select(arrow => arrow == 'l' ? eARROW.LEFT : eARROW.RIGHT));
            SetNoteResult(MiniPointType_e._BEGIN);
            m_objDanceTime?.Active = false;
            ShowNote(true);
            m_coNoteTime = StartRoutine(coNoteTime(waitTime));
            return;
        }
        // A null note ends the round. The stopped routine no longer reaches EndNote, so the input
        // so far is sent here. If the round has been judged already, the processor ignores the
        // call.
        m_processor.Live()?.SendNoteResult(m_sbInput.ToString(), m_ScoreState);
        if (isDanceTime) SetDanceTime();
        ShowNote(false);
    }

    IEnumerator coNoteTime(float waitTime)
    {
        m_sbInput.Clear();
        (m_btnTiming.Enabled, m_ScoreState, m_fWaitTime) = (true, MiniPointType_e.bad, waitTime);
        // Both times are milliseconds of the song, so the round's length follows the music and not
        // the frame rate.
        while (NoteTime < waitTime)
        {
            ShowTime(NoteTime);
            // Also updates the next arrow, because the arrows may have been laid out again.
            SetTiming(m_sbInput.Length);
            yield return null;
        }
        EndNote();
    }

    void EndNote()
    {
        // After a press of the timing button the routine would otherwise go on and end the round a
        // second time.
        m_coNoteTime?.Stop();
        ShowNote(false);
        m_processor.Live()?.SendNoteResult(m_sbInput.ToString(), m_ScoreState);
    }

    void ShowNote(bool show) => m_objTop.Active = m_objPad.Active = show;

    void ShowTime(float time)
    {
        if (m_progressBar is not { } bar) return;
        // With a wait time of 4000 and a time of 1000 the value is 0.25. On a bar 400 wide, the
        // marker then stands at (0.25 - 0.5) * 400 = -100 from the bar's position. The check for 0
        // avoids a division by zero.
        bar.Value = m_fWaitTime > 0 ? Math.Clamp(time / m_fWaitTime, 0, 1) : 0;
        m_objTiming.LocalPosition = m_objTiming.LocalPosition with { X = bar.Node.LocalPosition.X + ((bar.Value - 0.5f) * bar.Width) };
    }

    bool IsWithin(Node start, Node end) => m_objTiming.Position.X >= start.Position.X && m_objTiming.Position.X <= end.Position.X;

    FunkyFunkyNote? Arrow(int index) => m_gridNote.Rows.FirstOrDefault(row => row.Index == index) as FunkyFunkyNote;

    void SetTiming(int next)
    {
        // After the last arrow, next equals the number of arrows and matches no row, so the mark
        // disappears.
        foreach (Row<eARROW> row in m_gridNote.Rows) (row as FunkyFunkyNote)?.SetTiming(row.Index == next);
    }

    void ShowNoteResult(MiniPointType_e point)
    {
        SetNoteResult(point);
        // Otherwise the timer of an earlier result would hide this one too soon.
        m_coResult?.Stop();
        m_coResult = After(RESULT, () => SetNoteResult(MiniPointType_e._BEGIN));
    }

    void SetNoteResult(MiniPointType_e point)
    {
        // Entry i stands for the value bad + i, so the list must keep the order of the enum.
        for (int i = 0; i < m_listObjResults.Count; i++) m_listObjResults[i].Active = (int)point == i + (int)MiniPointType_e.bad;
        Play(m_objResult, point != MiniPointType_e._BEGIN);
    }

    void SetDanceTime()
    {
        Play(m_objDanceTime, true);
        After(DANCE_TIME, () => m_objDanceTime?.Active = false);
    }

    void OnState(state_e state)
    {
        if (state != state_e.Start) return;
        Play(m_startAnim.m_objFunkyFunky, true);
        After(TITLE, () =>
        {
            m_startAnim.m_objFunkyFunky.Active = false;
            Play(m_startAnim.m_objStage, true);
            After(STAGE, () => m_startAnim.m_objStage.Active = false);
        });
    }

    /// <summary>Shows or hides a node, and restarts its animations.</summary>
    static void Play(Node? what, bool show)
    {
        what?.Active = show;
        if (!show || what is null) return;
        foreach (WidgetTween tween in what.GetAll<WidgetTween>())
        {
            tween.Reset(forward: true);
            tween.PlayForward();
        }
    }

    /// <summary>The titles that are shown at the start, one after the other.</summary>
    public sealed class FunkyFunkyStage
    {
        public Node m_objFunkyFunky = null!, m_objStage = null!;
    }
}
