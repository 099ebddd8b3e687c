using Ardo.Data;

namespace Ardo.Social;

/// <summary>Shows the cool-down for chat lines to all players. It covers the input field while the player isn't typing.</summary>
public sealed class ChatServerCoolTime : Component
{
    const int IN = 57626;

    public Label m_lbCoolTime = null!;
    public InputField m_inputText = null!;

    Action? m_onUpdateChatState;

    static Chat Model => DataManager.Instance.Access<Chat>();

    /// <param name="onUpdateChatState">Called when the cool-down is over.</param>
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
        (int minutes, int seconds) = Math.DivRem((int)Model.RemainServerChatTime(), 60);
        m_lbCoolTime.Text = LocalizeText.Translation(IN, minutes, $"{seconds:00}");
    }
}
