using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>
/// A line that runs across the screen, such as what rare thing somebody has found. Each text comes three times, and once when many wait.
/// </summary>
public sealed class InGameNoticeItem : Component
{
    const int TIMES = 3, MANY = 5, FRAME_MORE = 120, LINE_MORE = 40, OUTSIDE = 390;
    const float SPEED = 140;

    public Widget m_objNotice = null!;
    public Label m_lbNotice = null!;
    public Sprite m_spFrame = null!, m_spTopLine = null!, m_spBottomLine = null!;

    readonly List<ItemMessage> m_qNotice = [];

    ItemMessage? m_CurMessage;

    sealed class ItemMessage(string message)
    {
        public string Message => message;

        public int Count { get; set; } = TIMES;
    }

    public void Initialize() => Node.Active = false;

    public void Set(string strMessage)
    {
        Node.Active = true;
        m_qNotice.Add(new(strMessage));
        if (m_qNotice.Count > MANY)
            foreach (ItemMessage waiting in m_CurMessage is null ? m_qNotice : m_qNotice.Append(m_CurMessage))
                waiting.Count = Math.Min(waiting.Count, 1);
        if (m_CurMessage is null) Process();
    }

    /// <summary>It comes often enough to give way to whatever else stands there.</summary>
    protected override void Update() => m_objNotice.Alpha = Announcer.Instance.IsSpeaking || UIManager.Instance?.IsOpenUI(eUI_TYPE.BossHp) == true ? 0 : 1;

    void Process()
    {
        if (m_CurMessage is not { Count: > 0 })
        {
            if (m_qNotice.Count == 0)
            {
                m_CurMessage = null;
                Node.Active = false;
                return;
            }
            m_CurMessage = m_qNotice[0];
            m_qNotice.RemoveAt(0);
            m_lbNotice.Text = m_CurMessage.Message;
            int width = (int)m_lbNotice.TextSize.X;
            (m_spFrame.Width, m_spTopLine.Width, m_spBottomLine.Width) = (width + FRAME_MORE, width + LINE_MORE, width + LINE_MORE);
        }
        float from = (m_spFrame.Width / 2f) + OUTSIDE;
        Tween.Run(this, from, -from, 2 * from / SPEED, x => m_objNotice.Node.LocalPosition = new(x, 0, 0), OnFinishedTween, EaseType.linear,
            name: "notice");
    }

    void OnFinishedTween()
    {
        if (m_CurMessage is { } shown) shown.Count--;
        Process();
    }
}
