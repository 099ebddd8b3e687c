using System.Globalization;

namespace Ardo.Engine;

/// <summary>Reveals the text of the label on its object letter by letter; markup costs no time.</summary>
public sealed class Typewriter : Component
{
    Label? m_label;
    float m_wait;
    int m_shown;

    public int CharactersPerSecond { get; set; } = 20;

    /// <summary>Seconds of rest after a sentence; half of it after a comma.</summary>
    public float Pause { get; set; } = 0.2f;
    public bool Running { get; private set; }

    /// <summary>Called when the last letter shows, also after <see cref="Finish"/>.</summary>
    public Signal Finished { get; } = new();

    /// <summary>Begins anew with the label's present text.</summary>
    public void Restart()
    {
        m_label = Node.Get<Label>();
        (m_shown, m_wait, Running) = (0, 0, true);
        Show(0);
    }

    /// <summary>Shows the whole text at once.</summary>
    public void Finish()
    {
        if (!Running) return;
        Running = false;
        Show(int.MaxValue);
        Finished.Invoke();
    }

    protected override void OnEnabled() => Restart();

    protected override void OnDisabled()
    {
        Running = false;
        Show(int.MaxValue);
    }

    protected override void Update()
    {
        if (!Running || m_label.Live() is not { } label) return;
        ReadOnlySpan<char> letters = label.Layout.Text.Letters;
        for (m_wait -= Clock.RealDelta; m_wait <= 0; m_wait += 1f / Math.Max(CharactersPerSecond, 1) + Rest(letters, m_shown))
        {
            if (m_shown >= letters.Length)
            {
                Finish();
                return;
            }
            m_shown += StringInfo.GetNextTextElementLength(letters[m_shown..]);
        }
        Show(m_shown);
    }

    // "3.5" and "…" go on; only the last mark before a blank rests.
    float Rest(ReadOnlySpan<char> letters, int shown)
    {
        if (shown == 0 || shown >= letters.Length || !LineBreaks.IsSpace(letters[shown])) return 0;
        return letters[shown - 1] switch { '.' or '!' or '?' or '…' => Pause, ',' or ';' or ':' => Pause / 2, _ => 0 };
    }

    void Show(int letters)
    {
        if (m_label.Live() is { } label) label.ShownLetters = letters;
    }
}
