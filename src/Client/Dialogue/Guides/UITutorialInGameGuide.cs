using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Dialogue;

/// <summary>
/// Shows the current lesson about a control over the game, until the player has used the control. Some lessons darken the screen and let only their own control
/// through; such a lesson can always be skipped.
/// </summary>
public sealed class UITutorialInGameGuide : Component, IHudPanel
{
    const float STEPS = 2.5f;

    /// <summary>Seconds for which a text stays longer than it takes to read.</summary>
    const float MOMENT = 1.5f;

    /// <summary>How far the pad has to be pushed, from 0 to 1.</summary>
    const float PUSH = 0.5f;

    /// <summary>Seconds after which a lesson ends if its situation never occurs.</summary>
    const float NEVER = 45;

    /// <summary>Seconds after which a lesson that doesn't darken the screen counts as learned, even if the player hasn't used the control.</summary>
    const float MOST_SHOWN = 25;
    const int PRESS_ANYWHERE = 77181;
    const float NEAR = 10, WELL = 0.7f;

    /// <summary>While one of these windows is open, the lesson is hidden, although the game's keys still work.</summary>
    static readonly eUI_TYPE[] s_over =
        [eUI_TYPE.CutSceneSkip, eUI_TYPE.ContentsOpen, eUI_TYPE.LevelUp, eUI_TYPE.DungeonBossNotice, eUI_TYPE.PrologueTitle, eUI_TYPE.PrologueTitle_End];

    public UITutorialGuideStep m_step = null!;

    /// <summary>The button that skips the lesson; visible while the screen is dark.</summary>
    public Node m_skip = null!;

    ControlLesson? m_lesson;
    Node? m_slot;
    Action<bool>? m_onFinish;

    UITutorialInGameGuideEvent? m_catcher;
    Vector3 m_from;
    float m_time, m_waits;
    bool m_bPressed;

    static InGameQuestDialog? Narrator => UIManager.Instance?.Node.GetBelow<InGameQuestDialog>(inactive: true);

    static Prologue_GameBoardUI? Prologue => UIManager.Instance?.Get<Prologue_GameBoardUI>(eUI_TYPE.PrologueGameBoardUI);

    static TutorialFreeze Freeze => GuideManager.Instance.Freeze;

    static TutorialPad Pad => GuideManager.Instance.Pad;

    static Vector3 Here => UnitManager.Instance?.PC?.p_Transform.Position ?? default;

    static bool IsPrologue => DataManager.Instance.Access<Data.World>().ZoneMetaData?.Prologue == true;

    /// <summary>Whether the character has at least 70 % of its health. The lesson about healing potions is then hidden.</summary>
    static bool IsWell => UnitManager.Instance?.PC?.p_UnitData is { } unit && unit.Health >= WELL * unit.MaxHealth;

    /// <summary>
    /// Whether the character can use the control: it is alive and not fishing. Lessons that freeze the character wait until a boss fight is over, because the
    /// boss would go on attacking.
    /// </summary>
    static bool IsFreeFor(ControlLesson step) => !(step.Freezes && BossHpTrigger.IsFighting)
        && (UnitManager.Instance?.PC?.p_UnitState is not { } state || !(state.IsDead() || state.IsFishing()));

    /// <summary>The direction in which the character dodges if the player pushes none; null if no lesson about dodging is visible.</summary>
    public Vector3? DodgeDirection => m_step.Node.Active ? m_lesson?.DodgeDirection : null;

    /// <summary>Whether the lesson darkens the screen now, so that only its own control works.</summary>
    public bool IsCovering => m_step.IsCovering;

    /// <summary>
    /// Seconds for which the text has to be visible so that the player can read it to the end. Shorter while the character is frozen, since its enemies aren't.
    /// </summary>
    float ReadTime => (m_step.m_lbText.Text.Length * AutoDialogue.LETTER_TIME) + (m_lesson is { Freezes: true } ? 0 : MOMENT);

    /// <summary>Starts a lesson. An unknown name only hides the current lesson.</summary>
    /// <param name="callback">Called when the lesson is over, with whether the player has skipped it.</param>
    public void ShowGuide(string guideName, Action<bool> callback)
    {
        Hide();
        (m_lesson, m_onFinish, m_from, m_time, m_waits) = (ControlLesson.All.GetValueOrDefault(guideName), callback, Here, 0, 0);
        if (m_lesson is not { Freezes: true }) Freeze.Release();
        if (m_lesson?.DodgeDirection is null) Pad.Release();
        else Pad.Keep();
    }

    /// <summary>
    /// Whether a key or controller button works while the screen is dark. The attack button also completes the text, and closes a text that only has to be
    /// read.
    /// </summary>
    public bool Takes(Command command)
    {
        if (m_lesson is not { } lesson) return true;
        bool free = m_step.IsReady || lesson.Freezes;
        if (command == Command.Attack && (!free || lesson.IsText)) m_step.OnClick();
        return free && command == lesson.Control;
    }

    /// <summary>Skips a lesson that darkens the screen, when the player presses the back key.</summary>
    bool IHudPanel.Close()
    {
        if (!IsCovering) return false;
        OnClickSkip();
        return true;
    }

    protected override void OnCreated()
    {
        // The text names keys or controller buttons, depending on what the player uses.
        Watch(() => Input.ByController, _ => m_step.Say(m_lesson?.Explanation ?? ""), skipFirst: true);
        m_step.Touched.Add(() => m_bPressed = true);
    }

    protected override void Update()
    {
        if (m_lesson is not { } lesson)
        {
            Freeze.Expire();
            Pad.Expire();
            return;
        }
        // During a duel the lesson is hidden; it continues afterwards.
        if (UnitManager.Instance?.PC?.p_UnitData.TeamId.IsContest == true)
        {
            Freeze.Release();
            Pad.Release();
            Hide();
            return;
        }
        if (lesson.IsInUse || (lesson.Moment == LessonMoment.Hurt && m_time > ReadTime && IsWell))
        {
            Finish();
            return;
        }
        if (!IsOfUse(lesson) || (lesson.Freezes && !Freeze.Hold(lesson.Moment)))
        {
            WaitHidden(lesson);
            return;
        }
        Point(lesson);
        m_time += Clock.Delta;
        if (IsLearned(lesson)) Finish();
    }

    protected override void OnDestroyed() => Hide();

    /// <summary>
    /// Whether the lesson can be shown now. It is hidden during cut-scenes, dialogues and open windows, while the player chooses a potion, and while auto play
    /// is on, even if it waits for the player: a dark screen would then stop the character until somebody comes back.
    /// </summary>
    bool IsOfUse(ControlLesson step) => Shortcut.IsProcess && IsFreeFor(step) && InGameInfoUI.Current?.m_bottomInfo.m_ItemSet.IsChoosing != true
        && !s_over.Any(window => UIManager.Instance?.IsOpenUI(window) == true)
        && (step.Moment == LessonMoment.AtControl || !AutoPlayManager.Instance.IsOn) && step.Moment switch
        {
            // The dodge that a lesson asks for counts as combat, too, so combat must not hide a lesson that has begun.
            LessonMoment.Peace => (IsCovering || UnitManager.Instance?.PC?.IsBattle != true) && !GuideManager.IsAttacked,
            LessonMoment.Fight => IsEnemyNear(),
            LessonMoment.Hurt => !IsWell,
            LessonMoment.AutoPlay => !AutoRules.IsAutoPlayImpossible(),
            LessonMoment.AtControl => step.Find() is not null,
            _ => true,
        };

    static bool IsEnemyNear()
    {
        if (UnitManager.Instance is not { PC: { } pc } units) return false;
        foreach (UnitController unit in units.Everybody)
            if (unit != pc && Vector3.Distance(unit.p_Transform.Position, Here) < NEAR && pc.p_UnitState.canAttackTarget(unit, bTarget: true)) return true;
        return false;
    }

    void WaitHidden(ControlLesson lesson)
    {
        Hide();
        Pad.Release();
        if (IsFreeFor(lesson)) Freeze.Expire();
        else Freeze.Release();
        // For the lesson about running, only the distance that the player runs counts, not the distance that auto play covers.
        m_from = Here;
        // Time counts only while the player could use the control.
        if (Shortcut.IsProcess && !AutoPlayManager.Instance.IsOn && IsFreeFor(lesson)) m_waits += Clock.Delta;
        if (lesson.MayNeverOccur && m_waits > NEVER) Finish();
    }

    bool IsLearned(ControlLesson step)
    {
        bool covers = IsCovering;
        if (covers && !m_step.IsReady && !step.Freezes) return false;
        Vector3 pushed = InputManager.Instance?.GetInputDir() ?? default;
        return step switch
        {
            // A touch ends the text. If the character is frozen or the screen isn't dark, the text also ends by itself.
            { IsText: true } => m_bPressed || ((step.Freezes || !covers) && m_time > ReadTime),
            { PushDirection: { } way } => Vector3.Dot(pushed, way) > PUSH,
            // In the prologue, pushing any direction is enough. Otherwise the character has to run a short distance, or to be in a dungeon already.
            { Control: null } => (IsPrologue && pushed != default) || Vector3.Distance(Here, m_from) > STEPS
                || DataManager.Instance.Access<Data.World>().ZoneType == AreaType_e.Dungeon,
            { IsAboutLinkedSkill: true } => UnitManager.Instance?.PC?.p_UnitSkill.SkillMetaData?.SkillType == skill_meta.SkillType_e.RelateActive,
            { Control: { } control } => m_bPressed || Input.Pressed(control) || (!covers && m_time > MOST_SHOWN),
        };
    }

    /// <summary>
    /// Pauses the display of the cool-downs, because the linked skill's slot is in front only while the first skill's cool-down is displayed.
    /// </summary>
    static void PauseCoolTimes(bool on) => InGameInfoUI.Current?.m_bottomInfo.m_ActiveSet.SkillCooltimePause(on);

    /// <summary>Shows the lesson at its control, which may appear later than the text.</summary>
    void Point(ControlLesson lesson)
    {
        if (m_slot.Live() is not { ActiveInTree: true }) Catch(lesson.Find());
        bool covers = lesson.IsDrill || IsPrologue;
        // If the screen isn't dark, the text is in the place of the move pad, so the pad isn't framed.
        Node? target = covers || !lesson.IsAboutRunning ? m_slot : null;
        if (m_step.Node.Active)
        {
            m_step.Aim(target);
            return;
        }
        if (lesson.IsDrill) TutorialManager.GetoffVehicle();
        m_step.Show(lesson.Explanation, target, covers, covers && lesson.IsText ? LocalizeText.Translation(PRESS_ANYWHERE) : "", textFirst: IsPrologue);
        m_skip.Active = covers;
        // Notices would be drawn above the dark screen. In the prologue there are none, but the narrator goes on.
        if (lesson.IsDrill) NoticeQueue.Instance.Cover(m_step);
        // Keeps the narrator's text and the button that skips the prologue above the dark screen.
        if (covers) Lift(Node.Get<Panel>()?.Depth);
        // This block ends by itself when the step is hidden.
        if (covers && !lesson.IsAboutRunning) InputManager.Instance?.BlockMovement(true, m_step);
        if (covers && lesson.PushDirection is not null) Pad.Block();
        if (lesson.IsAboutLinkedSkill) PauseCoolTimes(true);
    }

    /// <summary>Draws the narrator's text and the button that skips the prologue above a lesson with this depth; null restores their usual depths.</summary>
    static void Lift(int? depth)
    {
        Narrator?.ChangeDepth(depth);
        Prologue?.LiftSkip(depth);
    }

    /// <summary>Listens for touches on the control's button on the screen, since a touch also counts as using the control.</summary>
    void Catch(Node? slot)
    {
        if (slot == m_slot) return;
        Release();
        m_slot = slot;
        m_catcher = slot?.Get<Button>()?.Node.Add<UITutorialInGameGuideEvent>();
        m_catcher?.Pressed = () => m_bPressed = true;
    }

    void Release()
    {
        m_slot = null;
        m_catcher.Live()?.Node.Remove(m_catcher!);
        m_catcher = null;
        m_bPressed = false;
    }

    void Hide()
    {
        // Called in each frame in which the lesson has to wait.
        if (!m_step.Node.Active) return;
        Release();
        m_skip.Active = false;
        NoticeQueue.Instance.End(m_step);
        if (IsCovering) Lift(null);
        if (m_lesson is { IsAboutLinkedSkill: true }) PauseCoolTimes(false);
        m_step.Hide();
    }

    [Bound]
    void OnClickSkip() => Finish(skipped: true);

    void Finish(bool skipped = false)
    {
        // After a text that only has to be read, the character stays frozen for the next text about the same situation.
        if (skipped || m_lesson is not { IsText: true }) Freeze.Release();
        if (skipped) Pad.Release();
        else if (m_lesson?.PushDirection is { } direction) Pad.Hold(direction);
        else Pad.ReleaseSoon();
        Action<bool>? finished = m_onFinish;
        Hide();
        (m_lesson, m_onFinish) = (null, null);
        finished?.Invoke(skipped);
    }
}
