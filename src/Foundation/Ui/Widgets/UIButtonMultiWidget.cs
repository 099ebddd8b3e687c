using Ardo.Data;

namespace Ardo.Ui;

/// <summary>A button with several widgets that change with its state. While disabled, it can explain the reason after a click.</summary>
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

    /// <summary>
    /// Whether the button is enabled. While disabled, it still takes clicks if it has a disable callback, which it then calls, or a <see
    /// cref="Button.DisabledReason"/>.
    /// </summary>
    public override bool isEnabled
    {
        get => base.isEnabled && !Answers;
        set
        {
            if (value == isEnabled) return;
            base.isEnabled = value;
            if (!value) Explain();
        }
    }

    /// <summary>Whether the button is disabled but has a callback that explains why.</summary>
    bool Answers => CurrentState == State.Disabled && m_onDisableCallback.Count > 0;

    public void OnSetLabelColor(Color color) => m_Label?.Color = color;

    public void AddDisableCallback(Action onDisableCallback)
    {
        m_onDisableCallback.Add(onDisableCallback);
        Explain();
    }

    public void RemoveDisableCallback(Action onDisableCallback) => m_onDisableCallback.Remove(onDisableCallback);

    public void SetLocalKey(int nLocalKey) => Explain(nLocalKey, "");

    public void SetLocalString(string strMsg) => Explain(0, strMsg);

    public void HideAllObject()
    {
        m_objEnable?.Active = false;
        m_objDisable?.Active = false;
    }

    public override void SetState(State NextState, bool immediate)
    {
        State old = CurrentState;
        base.SetState(NextState, immediate);
        if (old == NextState || (old != State.Disabled && NextState != State.Disabled)) return;
        SetEnable(NextState != State.Disabled);
        // Another button component on the same node may draw the background, so its state must change, too.
        foreach (Button button in Node.GetAll<Button>())
            if (button != this) button.SetState(NextState, immediate: false);
    }

    public override void OnClick()
    {
        if (Answers) m_onDisableCallback.Invoke();
        else base.OnClick();
    }

    protected override void OnDisabled()
    {
        if (m_onDisableCallback.Count == 0) base.OnDisabled();
    }

    void Explain(int key, string message)
    {
        (m_DisableLocalKey, m_strDisableMsg) = (key, message);
        Explain();
    }

    void Explain()
    {
        if (CurrentState != State.Disabled) return;
        if (m_DisableLocalKey != 0) DisabledReason = LocalizeText.Translation(m_DisableLocalKey);
        else if (m_strDisableMsg.Length > 0) DisabledReason = m_strDisableMsg;
        else if (m_onDisableCallback.Count > 0) Node.Get<TouchArea>()?.Enabled = true;
        else base.isEnabled = false;
    }

    void SetEnable(bool bValue)
    {
        foreach (IEnable part in (IEnumerable<IEnable>)[.. m_listWidget, .. m_listSprite, .. m_listLabel]) part.SetEnable(bValue);
        m_objEnable?.Active = bValue;
        m_objDisable?.Active = !bValue;
    }
}
