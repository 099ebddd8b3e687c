using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Dialogue;

/// <summary>Shows the current control lesson over the game until the player has used the control.</summary>
public sealed class UITutorialInGameGuide : Component
{
    const float STEPS = 2.5f, READ_TIME = 4, HELD_READ_TIME = 2.5f;

    /// <summary>Seconds after which a lesson ends if its situation never occurs.</summary>
    const float NEVER = 45;

    /// <summary>Seconds of reading after which a lesson counts as learned.</summary>
    const float MOST_SHOWN = 25;
    const int FISHING = 18;
    const float NEAR = 10, WELL = 0.7f;

    /// <summary>Pixels by which the highlighting frame is larger than the control.</summary>
    const int MARGIN = 12;

    /// <summary>Windows that cover the lesson although the game's keys still work.</summary>
    static readonly eUI_TYPE[] s_over = [eUI_TYPE.CutSceneSkip, eUI_TYPE.ContentsOpen, eUI_TYPE.LevelUp, eUI_TYPE.DungeonBossNotice];

    public Node m_objBox = null!;
    public Sprite m_objFocus = null!;
    public Label m_lbText = null!;

    ControlLesson? m_step;
    Node? m_slot;
    Action? m_onFinish;
    readonly TutorialFreeze m_holder = new();

    UITutorialInGameGuideEvent? m_catcher;
    Vector3 m_from;
    float m_time, m_waits;
    bool m_bPressed;

    static Vector3 Here => UnitManager.Instance?.PC?.p_Transform.Position ?? default;

    static bool HasFoe =>
        UnitManager.Instance is { PC: { } pc } units && units.GetAroundUnitList(pc, NEAR).Exists(unit => pc.p_UnitState.canAttackTarget(unit, bTarget: true));

    /// <summary>Whether auto play or an automatic quest controls the character.</summary>
    static bool IsLed => AutoPlayManager.Instance is { IsAuto: true } || AutoPlayManager.Instance.IsAutoQuest();

    /// <summary>Whether the character has at least 70 % of its health. The lesson about healing potions is then hidden.</summary>
    static bool IsWell => UnitManager.Instance?.PC?.p_UnitData is { } unit && unit.Health >= WELL * unit.MaxHealth;

    /// <summary>
    /// Whether the character can use the control: it is alive and, unless the lesson is about fishing, not fishing. Lessons that freeze the character wait
    /// until a boss fight is over, because the boss would go on attacking.
    /// </summary>
    static bool IsFreeFor(ControlLesson step) => !(step.Moment != FreezeMoment.None && BossHpTrigger.IsFighting)
        && (UnitManager.Instance?.PC?.p_UnitState is not { } state || !(state.IsDead() || (state.IsFishing() && step.Button != FISHING)));

    /// <summary>Whether a lesson about dodging is visible.</summary>
    public bool IsAboutDodge => m_step?.IsAboutDodge == true && m_objBox.Active;

    /// <summary>Whether a lesson is running, even if it is hidden now.</summary>
    public bool IsBusy => m_step is not null;

    /// <summary>Starts a lesson. An unknown name only hides the current lesson.</summary>
    public void ShowGuide(string guideName, Action callback) => ShowGuide(ControlLesson.All.GetValueOrDefault(guideName), callback);

    internal void ShowGuide(ControlLesson? lesson, Action callback)
    {
        (m_step, m_onFinish, m_from, m_time, m_waits) = (lesson, callback, Here, 0, 0);
        m_objBox.Active = m_step is { Moment: FreezeMoment.None };
        m_objFocus.Node.Active = false;
        if (m_step?.Moment is null or FreezeMoment.None) m_holder.Release();
        Release();
        m_lbText.Text = m_step?.Explanation ?? "";
    }

    // The text names keys or controller buttons, depending on what the player uses.
    protected override void OnCreated() => Watch(() => Input.ByController, _ => m_lbText.Text = m_step?.Explanation ?? "", skipFirst: true);

    protected override void Update()
    {
        if (m_step is null)
        {
            m_holder.Expire();
            return;
        }
        // During a duel the lesson is hidden; it continues afterwards.
        if (UnitManager.Instance?.PC?.p_UnitData.TeamId.IsContest == true)
        {
            m_holder.Release();
            m_objBox.Active = m_objFocus.Node.Active = false;
            return;
        }
        if ((m_step.Menu != 0 && UIManager.Instance?.IsOpenUI(UIManager.GetMenuWindow(m_step.Menu)) == true)
            || (m_step.IsAboutAutoPlay && AutoPlayManager.Instance.IsAuto) || (m_step.WhenHurt && m_time > READ_TIME && IsWell))
        {
            Finish();
            return;
        }
        m_objBox.Active = IsOfUse(m_step) && (m_step.Moment == FreezeMoment.None || m_holder.Hold(m_step.Moment));
        Point();
        if (!m_objBox.Active)
        {
            if (IsFreeFor(m_step)) m_holder.Expire();
            else m_holder.Release();
            // For the lesson about running, only the distance that the player runs counts, not the distance that auto play covers.
            m_from = Here;
            // Time counts only while the player could use the control.
            if (Shortcut.IsProcess && !IsLed && IsFreeFor(m_step)) m_waits += Clock.Delta;
            if (m_step.MayNeverOccur && m_waits > NEVER) Finish();
            return;
        }
        m_time += Clock.Delta;
        if (IsLearned(m_step)) Finish();
    }

    protected override void OnDestroyed()
    {
        m_holder.Release();
        Release();
    }

    /// <summary>
    /// Whether the lesson can be shown now. It is hidden during cut-scenes, dialogues and open windows, while the player chooses a potion, and while auto play
    /// controls the character. Some lessons need an enemy, others need the character to be out of combat; the fishing lesson needs water near the character.
    /// </summary>
    static bool IsOfUse(ControlLesson step) => Shortcut.IsProcess && IsFreeFor(step) && InGameInfoUI.Current?.m_bottomInfo.m_ItemSet.IsChoosing != true
        && !s_over.Any(window => UIManager.Instance?.IsOpenUI(window) == true)
        && (step.Button == FISHING ? step.Find() is not null : !IsLed) && (!step.InFight || HasFoe)
        && (!step.IsOutOfCombat || UnitManager.Instance?.PC?.IsBattle != true) && !(step.WhenHurt && IsWell)
        && !(step.IsAboutAutoPlay && AutoRules.IsAutoPlayImpossible());

    bool IsLearned(ControlLesson step) => step.Button switch
    {
        // A player who has entered a dungeon has learned to run.
        ControlLesson.RUN => Vector3.Distance(Here, m_from) > STEPS || DataManager.Instance.Access<Data.World>().ZoneType == AreaType_e.Dungeon,
        // A press on the arrow only shows the other entries, at one of which the frame then points.
        ControlLesson.MENU => (m_bPressed && m_slot.Live()?.GetAbove<QuickMenuItem>() is not null) || m_time > MOST_SHOWN,
        ControlLesson.READ => m_time > (step.Moment == FreezeMoment.None ? READ_TIME : HELD_READ_TIME),
        _ => m_bPressed || Input.ButtonPressed(step.Button) || m_time > MOST_SHOWN,
    };

    /// <summary>Keeps the frame on the control, which may appear later than the text or move when the window is resized.</summary>
    void Point()
    {
        if (m_slot.Live() is not { ActiveInTree: true } || m_step!.Button == ControlLesson.MENU) Catch(m_step!.Find());
        m_objFocus.Node.Active = m_objBox.Active && m_slot is not null;
        if (!m_objFocus.Node.Active || m_slot!.Get<UiRect>() is not { } place) return;
        m_objFocus.Node.Position = (place.Corners[0] + place.Corners[2]) / 2;
        (m_objFocus.Width, m_objFocus.Height) = ((int)place.Area.Width + MARGIN, (int)place.Area.Height + MARGIN);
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

    void Finish()
    {
        // After a text that only has to be read, the character stays frozen for the next text about the same situation.
        if (m_step is not { Button: ControlLesson.READ }) m_holder.Release();
        Action? finished = m_onFinish;
        Release();
        (m_step, m_onFinish) = (null, null);
        m_objBox.Active = m_objFocus.Node.Active = false;
        finished?.Invoke();
    }
}
