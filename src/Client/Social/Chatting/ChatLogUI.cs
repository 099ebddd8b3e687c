/*
 * Joins the stored lines into one label and restarts a routine with each new line, which holds the
 * label opaque and then fades it.
 */
namespace Ardo.Social;

/// <summary>Shows the latest lines of a log, which fade out after some seconds without a new one.</summary>
public sealed class ChatLogUI : Component
{
    const int MAX_LINE = 10;
    const float SHOW_TIME = 5, FADE_TIME = 2;

    public Label m_lbLog = null!;

    readonly List<string> m_Logs = [];

    public void Add(string strLog)
    {
        if (m_Logs.Count > MAX_LINE) m_Logs.RemoveRange(0, m_Logs.Count - MAX_LINE);
        m_Logs.Add($"{strLog}\r\n");
        m_lbLog.Text = string.Concat(m_Logs);
        // Without this, the previous line's routine would keep changing Alpha and dim the new
        // line.
        StopRoutines();
        StartRoutine(OnProcessAlphaRoutine());
    }

    protected override void Start() => m_lbLog.Text = "";

    IEnumerator OnProcessAlphaRoutine()
    {
        m_lbLog.Alpha = 1;
        yield return Wait.Seconds(SHOW_TIME);
        for (float t = 0; t < FADE_TIME; t += Clock.Delta)
        {
            m_lbLog.Alpha = 1 - (t / FADE_TIME);
            yield return null;
        }
        // The loop stops before it draws zero, so the last step is made here.
        m_lbLog.Alpha = 0;
    }
}
