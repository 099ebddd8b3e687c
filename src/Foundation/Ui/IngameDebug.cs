/*
 * Rewrites one label twice a second with the last 12 log entries, in real time, so it goes on
 * while game time stands still.
 */
namespace Ardo.Ui;

/// <summary>Shows the latest log lines above all windows; available in development builds only.</summary>
public sealed class IngameDebug : Component
{
    public const string KEY = "F3";

    const int LINES = 12, LETTERS = 140;
    const float INTERVAL = 0.5f;

    public Label m_lbLog = null!;

    protected override void OnEnabled() => StartRoutine(coShow());

    static string Line(LogEntry entry)
    {
        string text = entry.ToString().Split('\n')[0];
        // Cut before escaping, so that the cut can't split an escape; the colour tags are added
        // afterwards, so they still work as markup.
        text = Label.Escape(text[..Math.Min(text.Length, LETTERS)]);
        return entry.Level switch
        {
            < LogLevel.Warning => text,
            LogLevel.Warning => $"[FFB74F]{text}[-]",
            _ => $"[FF7A5E]{text}[-]",
        };
    }

    IEnumerator coShow()
    {
        while (true)
        {
            m_lbLog.Text = string.Join('\n', Log.Entries.TakeLast(LINES).Select(Line));
            yield return Wait.RealSeconds(INTERVAL);
        }
    }
}
