using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>
/// A line of text that scrolls across the screen, for example when a player finds a rare item. Each text scrolls three times, or once while many are waiting.
/// </summary>
public class InGameNoticeItem : Component
{
    const int MANY = 5, FRAME_MORE = 120, LINE_MORE = 40, OUTSIDE = 390;
    const float SPEED = 140;

    public Widget m_objNotice = null!;
    public Label m_lbNotice = null!;
    public Sprite m_spFrame = null!, m_spTopLine = null!, m_spBottomLine = null!;

    readonly List<ItemMessage> m_qNotice = [];

    ItemMessage? m_CurMessage;

    /// <summary>X position of the text's middle.</summary>
    float m_place;

    sealed class ItemMessage(string message, int times)
    {
        public string Message => message;

        public int Count { get; set; } = times;
    }

    /// <summary>How often each text scrolls.</summary>
    protected virtual int Times => 3;

    float Outside => (m_spFrame.Width / 2f) + OUTSIDE;

    public void Initialize() => Node.Active = false;

    public void Set(string strMessage)
    {
        Node.Active = true;
        m_qNotice.Add(new(strMessage, Times));
        if (m_qNotice.Count > MANY)
            foreach (ItemMessage waiting in m_CurMessage is null ? m_qNotice : m_qNotice.Append(m_CurMessage))
                waiting.Count = Math.Min(waiting.Count, 1);
        if (m_CurMessage is null) Process();
    }

    /// <summary>Scrolls the text. It is paused and hidden while another notice or the boss gauge shows.</summary>
    protected override void Update()
    {
        bool waits = NoticeQueue.Instance.IsSpeaking || UIManager.Instance?.IsOpenUI(eUI_TYPE.BossHp) == true;
        m_objNotice.Alpha = waits ? 0 : 1;
        if (waits || m_CurMessage is not { } shown) return;
        m_place -= SPEED * Clock.Delta;
        m_objNotice.Node.LocalPosition = new(m_place, 0, 0);
        if (m_place > -Outside) return;
        shown.Count--;
        Process();
    }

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
        m_place = Outside;
        m_objNotice.Node.LocalPosition = new(m_place, 0, 0);
    }
}
