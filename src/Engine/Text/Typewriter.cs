using System.Globalization;

namespace Ardo.Engine;

/// <summary>Reveals the text of the label on its node character by character.</summary>
public sealed class Typewriter : Component
{
    readonly Func<int, float> m_presence;
    readonly List<float> m_born = [];

    Label? m_label;
    float m_wait, m_time;
    int m_shown;

    public Typewriter() => m_presence = Presence;

    public int CharactersPerSecond { get; set; } = 20;

    /// <summary>Seconds of pause after a sentence; half of that after a comma.</summary>
    public float Pause { get; set; } = 0.2f;

    /// <summary>Seconds in which each character fades in.</summary>
    public float FadeIn { get; set; } = 0.15f;
    public bool Running { get; private set; }

    /// <summary>Invoked when the last character is shown, also after <see cref="Finish"/>.</summary>
    public Signal Finished { get; } = new();

    /// <summary>Starts again with the label's current text.</summary>
    public void Restart()
    {
        m_label = Node.Get<Label>();
        (m_shown, m_wait, m_time, Running) = (0, 0, 0, true);
        m_born.Clear();
        Show(0, m_presence);
    }

    /// <summary>Shows the whole text at once.</summary>
    public void Finish()
    {
        if (Running) End(null);
    }

    protected override void OnEnabled() => Restart();

    protected override void OnDisabled()
    {
        Running = false;
        Show(int.MaxValue, null);
    }

    protected override void Update()
    {
        if (m_label.Live() is not { Presence: not null } label) return;
        m_time += Clock.RealDelta;
        label.Redraw();
        if (Running) Reveal(label);
        else if (m_born.Count == 0 || Presence(m_born.Count - 1) >= 1) label.Presence = null;
    }

    void Reveal(Label label)
    {
        ReadOnlySpan<char> letters = label.Layout.Text.Letters;
        for (m_wait -= Clock.RealDelta; m_wait <= 0; m_wait += 1f / Math.Max(CharactersPerSecond, 1) + Rest(letters, m_shown))
        {
            if (m_shown >= letters.Length)
            {
                End(m_presence);
                return;
            }
            m_shown += StringInfo.GetNextTextElementLength(letters[m_shown..]);
            while (m_born.Count < m_shown) m_born.Add(m_time);
        }
        Show(m_shown, m_presence);
    }

    void End(Func<int, float>? presence)
    {
        Running = false;
        Show(int.MaxValue, presence);
        Finished.Invoke();
    }

    /// <summary>Returns the opacity of a character, 0 to 1.</summary>
    float Presence(int letter) => letter >= m_born.Count || FadeIn <= 0 ? 1 : Math.Min((m_time - m_born[letter]) / FadeIn, 1);

    // Returns the pause before the next character in seconds. Only punctuation before a space counts, not the point in "3.5".
    float Rest(ReadOnlySpan<char> letters, int shown)
    {
        if (shown == 0 || shown >= letters.Length || !LineBreaks.IsSpace(letters[shown])) return 0;
        return letters[shown - 1] switch { '.' or '!' or '?' or '…' => Pause, ',' or ';' or ':' => Pause / 2, _ => 0 };
    }

    void Show(int letters, Func<int, float>? presence)
    {
        if (m_label.Live() is { } label) (label.ShownLetters, label.Presence) = (letters, presence);
    }
}
