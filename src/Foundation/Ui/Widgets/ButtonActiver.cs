namespace Ardo.Ui;

/// <summary>Disables a button for some seconds after a click or after it appears, and shows the remaining time.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class ButtonActiver : Component
{
    /// <summary>When the wait of a destroyed button ends, in ticks, by node name. A new button with that name continues the wait.</summary>
    static readonly Dictionary<string, long> m_dicTicks = [];

    public float m_fWaitTime = 1;
    public Label? m_labelRemainTime;

    /// <summary>Whether a wait that began with a click continues when the button is destroyed and created again.</summary>
    public bool m_bMaintainTime;

    public ActiverType m_ActiverType;

    Button? m_btnTarget;
    long m_lOpenTick;
    long m_lShownSecond;
    bool m_bActive;
    string m_strPrev = "";

    static ButtonActiver() => App.Reset.Add(m_dicTicks.Clear);

    public enum ActiverType
    {
        /// <summary>The wait starts with a click.</summary>
        ReCheck,

        /// <summary>The wait starts whenever the button is shown.</summary>
        StartCheck,
    }

    public void OnClickButton()
    {
        if (!m_bActive) Rest(Clock.UtcNow.AddSeconds(m_fWaitTime).Ticks);
    }

    public static string GetReaminTime(long lRemainTime) => UiFormat.LongClock(new TimeSpan(lRemainTime));

    public void SetLabelRemainTime(string text) => m_labelRemainTime?.Text = text;

    protected override void OnCreated() => m_btnTarget = Node.Get<Button>();

    protected override void Start()
    {
        m_btnTarget?.Clicked.Add(OnClickButton);
        if (m_dicTicks.Remove(Node.Name, out long end)) Rest(end);
    }

    protected override void OnEnabled()
    {
        if (m_ActiverType == ActiverType.StartCheck) OnClickButton();
    }

    protected override void Update()
    {
        if (!m_bActive) return;
        long left = m_lOpenTick - Clock.UtcNow.Ticks, second = left / TimeSpan.TicksPerSecond;
        if (left > 0)
        {
            if (second != m_lShownSecond) SetLabelRemainTime(GetReaminTime(left));
            m_lShownSecond = second;
            return;
        }
        m_bActive = false;
        m_btnTarget?.isEnabled = true;
        if (m_strPrev != "") SetLabelRemainTime(m_strPrev);
        m_strPrev = "";
    }

    protected override void OnDestroyed()
    {
        if (m_bActive && m_bMaintainTime && m_ActiverType == ActiverType.ReCheck) m_dicTicks[Node.Name] = m_lOpenTick;
    }

    void Rest(long end)
    {
        (m_bActive, m_lOpenTick, m_lShownSecond, m_strPrev) = (true, end, -1, m_labelRemainTime?.Text ?? "");
        m_btnTarget?.isEnabled = false;
    }
}
