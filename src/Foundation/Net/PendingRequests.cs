using ardo_msg;

namespace Ardo.Net;

/// <summary>The requests whose answers the client waits for. A wait ends when one of its answers arrives, refusals included, or when it times out.</summary>
public sealed class PendingRequests
{
    /// <summary>
    /// Seconds after which a wait times out. Longer than the silence after which a connection counts as broken, so that a broken connection is detected first.
    /// </summary>
    public const float LIMIT_SECONDS = 20;

    readonly List<(Id_e[] Answers, double Until, bool Quietly)> m_Waits = [];

    int m_Unawaited;

    /// <summary>Whether any wait blocks the player's input.</summary>
    public bool Any => m_Waits.Exists(wait => !wait.Quietly);

    /// <summary>Whether <see cref="RunUnawaited"/> is sending requests, so that no new waits begin.</summary>
    public bool IsSilent => m_Unawaited > 0;

    /// <summary>For each wait, the first of the answers that can end it.</summary>
    public IEnumerable<Id_e> Answers => m_Waits.Select(wait => wait.Answers[0]);

    public bool Has(Id_e answer) => m_Waits.Exists(wait => wait.Answers.Contains(answer));

    /// <summary>Waits until one of these answers arrives.</summary>
    /// <param name="quietly">Whether the player can go on playing meanwhile.</param>
    /// <param name="answers">The answers that end the wait, the most common one first.</param>
    public void Begin(bool quietly, params Id_e[] answers)
    {
        if (m_Unawaited > 0) return;
        m_Waits.Add((answers, Clock.RealTime + LIMIT_SECONDS, quietly));
        Show();
    }

    public void End(Id_e answer)
    {
        if (m_Waits.RemoveAll(wait => wait.Answers.Contains(answer)) > 0) Show();
    }

    /// <summary>Drops all waits, because the connection was closed.</summary>
    public void Clear()
    {
        m_Waits.Clear();
        Show();
    }

    /// <summary>Drops the waits that have timed out. Returns for each of them the first of the answers that could have ended it.</summary>
    public Id_e[] TakeLate()
    {
        if (m_Waits.Count == 0) return [];
        Id_e[] late = [.. m_Waits.Where(wait => wait.Until < Clock.RealTime).Select(wait => wait.Answers[0])];
        if (m_Waits.RemoveAll(wait => wait.Until < Clock.RealTime) > 0) Show();
        return late;
    }

    /// <summary>Sends requests without waiting for their answers.</summary>
    public void RunUnawaited(Action requests)
    {
        m_Unawaited++;
        try
        {
            requests();
        }
        finally
        {
            m_Unawaited--;
        }
    }

    void Show() => Ui.UIManager.Instance?.ShowAnswerWait(Any);
}
