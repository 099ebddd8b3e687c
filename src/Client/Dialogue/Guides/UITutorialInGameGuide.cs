using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Dialogue;

/// <summary>A word over the fight about one control, until the player has used it.</summary>
public sealed class UITutorialInGameGuide : Component
{
    const float STEPS = 2.5f, READ_TIME = 4;
    const int POTION = 11;
    const string RUN_KEYS = "W A S D";

    public Node m_objBox = null!, m_objFocus = null!;
    public Label m_lbText = null!;

    ControlStep? m_step;
    Action? m_onFinish;
    Vector3 m_from;
    float m_time;

    static Vector3 Here => UnitManager.Instance?.PC?.p_Transform.Position ?? default;

    /// <summary>A draught that was drunk by itself has helped as well, and nobody is told any more that he is hurt.</summary>
    static bool IsWell => UnitManager.Instance?.PC?.p_UnitData is { } unit && unit.Health >= unit.MaxHealth;

    /// <summary>An unknown name only hides what is shown.</summary>
    public void ShowGuide(string guideName, Action callback)
    {
        (m_step, m_onFinish, m_from, m_time) = (ControlStep.All.GetValueOrDefault(guideName), callback, Here, 0);
        m_objBox.Active = m_step is not null;
        m_objFocus.Active = false;
        if (m_step is null) return;
        string key = m_step.Button == ControlStep.RUN ? RUN_KEYS : m_step.Button >= 0 ? HudKey.Caption(Input.KeyOf(m_step.Button) ?? "") : "";
        m_lbText.Text = LocalizeText.Translation(m_step.Text, key);
        if (m_step.Slot.Length > 0 && InGameInfoUI.Current is { } screen && EngineFunc.FindChildByName(m_step.Slot, screen.Node) is { ActiveInTree: true } slot)
        {
            m_objFocus.Active = true;
            m_objFocus.Position = slot.Position;
        }
    }

    protected override void Update()
    {
        if (m_step is null) return;
        // A scene or a talk over it waits for nobody's keys.
        m_objBox.Active = UIManager.Instance?.IsOpenUI(eUI_TYPE.CutSceneSkip) != true && UIManager.Instance?.IsOpenUI(eUI_TYPE.Dialog) != true;
        if (!m_objBox.Active) return;
        m_time += Clock.Delta;
        bool done = m_step.Button switch
        {
            ControlStep.RUN => Vector3.Distance(Here, m_from) > STEPS,
            ControlStep.READ => m_time > READ_TIME,
            POTION when m_time > READ_TIME && IsWell => true,
            _ => Input.ButtonPressed(m_step.Button),
        };
        if (!done) return;
        Action? finished = m_onFinish;
        (m_step, m_onFinish) = (null, null);
        m_objBox.Active = m_objFocus.Active = false;
        finished?.Invoke();
    }
}
