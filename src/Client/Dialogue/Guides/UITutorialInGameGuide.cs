using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Dialogue;

/// <summary>A word over the fight about one control, until the player has used it.</summary>
public sealed class UITutorialInGameGuide : Component
{
    const float STEPS = 2.5f, READ_TIME = 4, HELD_READ_TIME = 2.5f;

    /// <summary>Seconds without its moment after which a lesson is over; it will be plain one day.</summary>
    const float NEVER = 45;

    /// <summary>Whoever has read a word for so long knows it.</summary>
    const float MOST_SHOWN = 25;
    const int POTION = 11, FISHING = 18;
    const string RUN_KEYS = "W A S D";
    const float NEAR = 10;

    /// <summary>What has the player's whole attention.</summary>
    static readonly eUI_TYPE[] s_over = [eUI_TYPE.CutSceneSkip, eUI_TYPE.Dialog, eUI_TYPE.QuestReward];

    public Node m_objBox = null!, m_objFocus = null!;
    public Label m_lbText = null!;

    ControlStep? m_step;
    Action? m_onFinish;
    readonly MomentHolder m_holder = new();

    readonly List<UITutorialInGameGuideEvent> m_catchers = [];

    Vector3 m_from;
    float m_time, m_waits;
    bool m_bPressed;

    static Vector3 Here => UnitManager.Instance?.PC?.p_Transform.Position ?? default;

    static bool HasFoe => UnitManager.Instance is { PC: { } pc } units && units.GetAroundUnitList(pc, NEAR).Exists(unit => pc.p_UnitState.canAttackTarget(unit, bTarget: true));

    /// <summary>A draught that was drunk by itself has helped as well, and nobody is told any more that he is hurt.</summary>
    static bool IsWell => UnitManager.Instance?.PC?.p_UnitData is { } unit && unit.Health >= unit.MaxHealth;

    /// <summary>An unknown name only hides what is shown.</summary>
    public void ShowGuide(string guideName, Action callback)
    {
        (m_step, m_onFinish, m_from, m_time, m_waits) = (ControlStep.All.GetValueOrDefault(guideName), callback, Here, 0, 0);
        m_objBox.Active = m_step is { Moment: HeldMoment.None };
        m_objFocus.Active = false;
        if (m_step?.Moment is null or HeldMoment.None) m_holder.Release();
        Release();
        if (m_step is null) return;
        string key = m_step.Button == ControlStep.RUN ? RUN_KEYS : m_step.Button >= 0 ? HudKey.Caption(Input.KeyOf(m_step.Button) ?? "") : "";
        m_lbText.Text = LocalizeText.Translation(m_step.Text, key);
        if (m_step.Slot.Length > 0 && InGameInfoUI.Current is { } screen && EngineFunc.FindChildByName(m_step.Slot, screen.Node) is { ActiveInTree: true } slot)
        {
            m_objFocus.Active = m_objBox.Active;
            m_objFocus.Position = slot.Position;
            // A finger on the screen's own button does it too.
            foreach (ClickSlot button in slot.GetAll<ClickSlot>(below: true)) m_catchers.Add(button.Node.Add<UITutorialInGameGuideEvent>());
            foreach (UITutorialInGameGuideEvent catcher in m_catchers) catcher.Pressed = () => m_bPressed = true;
        }
    }

    protected override void Update()
    {
        if (m_step is null)
        {
            m_holder.Expire();
            return;
        }
        // A scene or a talk over it waits for nobody's keys, and nobody learns a control that the game uses for him.
        m_objBox.Active = !s_over.Any(window => UIManager.Instance?.IsOpenUI(window) == true)
            && (m_step.Button == FISHING || !AutoPlayManager.Instance.IsAuto) && (!m_step.InFight || HasFoe);
        if (m_objBox.Active && m_step.Moment != HeldMoment.None) m_objBox.Active = m_holder.Hold(m_step.Moment);
        m_objFocus.Active = m_objBox.Active && m_step.Slot.Length > 0;
        if (!m_objBox.Active)
        {
            m_holder.Expire();
            m_waits += Clock.Delta;
            if (m_step.NeedsLuck && m_waits > NEVER) Finish();
            return;
        }
        m_time += Clock.Delta;
        bool done = m_step.Button switch
        {
            ControlStep.RUN => Vector3.Distance(Here, m_from) > STEPS,
            ControlStep.READ => m_time > (m_step.Moment == HeldMoment.None ? READ_TIME : HELD_READ_TIME),
            POTION when m_time > READ_TIME && IsWell => true,
            _ => m_bPressed || Input.ButtonPressed(m_step.Button) || m_time > MOST_SHOWN,
        };
        if (done) Finish();
    }

    protected override void OnDestroyed()
    {
        m_holder.Release();
        Release();
    }

    void Release()
    {
        foreach (UITutorialInGameGuideEvent catcher in m_catchers) catcher.Live()?.Node.Remove(catcher);
        m_catchers.Clear();
        m_bPressed = false;
    }

    void Finish()
    {
        // Who has read goes on reading in the same moment; who has struck is free.
        if (m_step is not { Button: ControlStep.READ }) m_holder.Release();
        Action? finished = m_onFinish;
        Release();
        (m_step, m_onFinish) = (null, null);
        m_objBox.Active = m_objFocus.Active = false;
        finished?.Invoke();
    }
}
