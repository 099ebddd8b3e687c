using Ardo.Data;

namespace Ardo.Social;

/// <summary>How long the player waits until he may speak to everybody again. It covers his field unless he is writing on.</summary>
public sealed class ChatServerCoolTime : Component
{
    const int IN = 57626;

    public Label m_lbCoolTime = null!;
    public InputField m_inputText = null!;

    Action? m_onUpdateChatState;

    static Chat Model => DataManager.Instance.Access<Chat>();

    /// <param name="onUpdateChatState">Called once the wait is over.</param>
    public void Initialized(Action onUpdateChatState) => m_onUpdateChatState = onUpdateChatState;

    public void Show(bool waits)
    {
        Node.Active = waits;
        if (waits) SetTimer();
    }

    protected override void Update()
    {
        SetTimer();
        if (Model.IsServerChat()) m_onUpdateChatState?.Invoke();
    }

    void SetTimer()
    {
        Node.Get<Widget>()!.Alpha = m_inputText.Selected ? 0 : 1;
        // Never none while it still lasts.
        m_lbCoolTime.Text = LocalizeText.Translation(IN, UiFormat.Clock(Math.Max(1, Model.RemainServerChatTime())));
    }
}
