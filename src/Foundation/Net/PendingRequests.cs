using ardo_msg;

namespace Ardo.Net;

/// <summary>The requests that the player waits for. Each wait ends with an answer that it names, refusals included, or when its time is over.</summary>
public sealed class PendingRequests
{
    /// <summary>Longer than a line may be silent, so that a broken line is noticed first.</summary>
    public const float LIMIT_SECONDS = 20;

    readonly List<(Id_e[] Answers, double Until, bool Quietly)> m_Waits = [];

    int m_Unawaited;

    /// <summary>The player can do nothing else.</summary>
    public bool Any => m_Waits.Exists(wait => !wait.Quietly);

    /// <summary>What is asked for just now the game asks by itself.</summary>
    public bool IsSilent => m_Unawaited > 0;

    /// <summary>The usual answer of each.</summary>
    public IEnumerable<Id_e> Answers => m_Waits.Select(wait => wait.Answers[0]);

    public bool Has(Id_e answer) => m_Waits.Exists(wait => wait.Answers.Contains(answer));

    /// <summary>Waits until one of these answers comes; the first one is the usual one.</summary>
    /// <param name="quietly">While the game goes on.</param>
    /// <param name="answers">What ends it.</param>
    public void Begin(bool quietly, params Id_e[] answers)
    {
        if (m_Unawaited > 0) return;
        m_Waits.Add((answers, Clock.RealTime + LIMIT_SECONDS, quietly));
        Show();
    }

    /// <summary>An answer has come.</summary>
    public void End(Id_e answer)
    {
        if (m_Waits.RemoveAll(wait => wait.Answers.Contains(answer)) > 0) Show();
    }

    /// <summary>Nothing that was asked for will be answered any more.</summary>
    public void Clear()
    {
        m_Waits.Clear();
        Show();
    }

    /// <summary>Drops the waits whose time is over, and tells what they waited for.</summary>
    public Id_e[] TakeLate()
    {
        if (m_Waits.Count == 0) return [];
        Id_e[] late = [.. m_Waits.Where(wait => wait.Until < Clock.RealTime).Select(wait => wait.Answers[0])];
        if (m_Waits.RemoveAll(wait => wait.Until < Clock.RealTime) > 0) Show();
        return late;
    }

    /// <summary>Sends requests that the game makes by itself: nobody waits for their answers.</summary>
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
