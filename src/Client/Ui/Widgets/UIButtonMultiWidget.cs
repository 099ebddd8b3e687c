/*
 * Extends the button with parts that follow its enabled state and with an optional explanation for
 * being disabled. Without an explanation, isEnabled works through the base class; with one, only
 * the state changes, so that clicks still reach OnClick. Both ways meet in SetState, which
 * switches the parts.
 */
using Ardo.Data;

namespace Ardo.Ui;

/// <summary>A button whose parts change with its state, and which can tell why it is disabled when it is clicked then.</summary>
public class UIButtonMultiWidget : Button
{
    public Label? m_Label;
    public List<EnableWidget> m_listWidget = [];
    public List<EnableSprite> m_listSprite = [];
    public List<EnableLabel> m_listLabel = [];
    public Node? m_objEnable;
    public Node? m_objDisable;
    public int m_DisableLocalKey;
    public string m_strDisableMsg = "";

    readonly Signal m_onDisableCallback = new();

    public string Text { set => m_Label?.Text = value; }

    /// <summary>A button that explains itself keeps its touches while it is disabled.</summary>
    public override bool isEnabled
    {
        // With an explanation the base can report enabled while the button looks disabled, so the
        // state has to be asked as well.
        get => Explains ? CurrentState != State.Disabled && base.isEnabled : base.isEnabled;
        set
        {
            if (value == isEnabled) return;
            if (!Explains)
            {
                base.isEnabled = value;
                // Another button here draws the picture.
                foreach (Button button in Node.GetAll<Button>())
                    if (button != this) button.SetState(CurrentState, immediate: false);
                return;
            }
            // base.isEnabled is left alone here, since the touches must go on arriving.
            foreach (Button button in Node.GetAll<Button>()) button.SetState(value ? State.Normal : State.Disabled, immediate: false);
        }
    }

    bool Explains => m_DisableLocalKey != 0 || m_strDisableMsg.Length > 0 || m_onDisableCallback.Count > 0;

    public void OnSetLabelColor(Color color) => m_Label?.Color = color;

    public void AddDisableCallback(Action onDisableCallback) => m_onDisableCallback.Add(onDisableCallback);

    public void RemoveDisableCallback(Action onDisableCallback) => m_onDisableCallback.Remove(onDisableCallback);

    /// <summary>
    /// Only the step from no key to a key opens the touches; exchanging one key for another does
    /// not.
    /// </summary>
    public void SetLocalKey(int nLocalKey) => Explain(nLocalKey, "", opens: nLocalKey != 0 && m_DisableLocalKey == 0);

    public void SetLocalString(string strMsg) => Explain(0, strMsg, opens: strMsg.Length > 0);

    public void HideAllObject()
    {
        m_objEnable?.Active = false;
        m_objDisable?.Active = false;
    }

    public override void SetState(State NextState, bool immediate)
    {
        State old = CurrentState;
        base.SetState(NextState, immediate);
        // Only entering Disabled and going from there to Normal switch the parts; changes among
        // the other states leave them alone.
        if (old != State.Disabled && NextState == State.Disabled) SetEnable(false);
        else if (old == State.Disabled && NextState == State.Normal) SetEnable(true);
    }

    public override void OnClick()
    {
        // When several explanations are set, callbacks come first, then the text key, then the
        // plain message.
        if (!Explains || CurrentState != State.Disabled) base.OnClick();
        else if (m_onDisableCallback.Count > 0) m_onDisableCallback.Invoke();
        else if (m_DisableLocalKey != 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(m_DisableLocalKey));
        else InGameNoticeUI.ShowFeedbackMessage(m_strDisableMsg);
    }

    protected override void OnDisabled()
    {
        if (m_onDisableCallback.Count == 0) base.OnDisabled();
    }

    void Explain(int key, string message, bool opens)
    {
        // Read before the fields change, because they decide how isEnabled is worked out. The
        // assignment at the end restores the same answer under the new rule, for example when a
        // message is taken away and the base has to be disabled after all.
        bool enabled = isEnabled;
        if (opens && CurrentState == State.Disabled) Node.Get<TouchArea>()?.Enabled = true;
        (m_DisableLocalKey, m_strDisableMsg) = (key, message);
        isEnabled = enabled;
    }

    void SetEnable(bool bValue)
    {
        foreach (IEnable part in (IEnumerable<IEnable>)[.. m_listWidget, .. m_listSprite, .. m_listLabel]) part.SetEnable(bValue);
        m_objEnable?.Active = bValue;
        m_objDisable?.Active = !bValue;
    }
}
