namespace Ardo.Realm.Net;

/// <summary>
/// Runs actions later. Each action is a transaction of its own, which is tried again if it can't be saved. If the transaction that has scheduled an action
/// fails, the action is dropped. The schedule isn't saved: a feature that needs an action after a restart has to save its date, and schedule the action again
/// when the feature is registered.
/// </summary>
public sealed class Scheduler(GameServer server)
{
    static readonly TimeSpan s_journey = TimeSpan.FromMinutes(1), s_rest = TimeSpan.FromSeconds(10);

    readonly PriorityQueue<ScheduledAction, DateTime> m_open = new();

    public ScheduledAction After(TimeSpan wait, Action work) => At(server.Now + wait, work);

    /// <summary>Runs the action at a date. If the date has passed, because the realm wasn't running, the action runs at once.</summary>
    public ScheduledAction At(DateTime date, Action work)
    {
        ScheduledAction scheduledAction = new(work);
        m_open.Enqueue(scheduledAction, date);
        return scheduledAction;
    }

    /// <summary>
    /// Runs the action whenever the time is a multiple of the span: a span of one hour means every full hour. The offset shifts these times. After a failure
    /// the action isn't tried again before its next date.
    /// </summary>
    public void Every(TimeSpan span, Action work, TimeSpan offset = default) => At(Next(span, offset), work).Next = () => Next(span, offset);

    DateTime Next(TimeSpan span, TimeSpan offset) => new DateTime((((server.Now - offset).Ticks / span.Ticks) + 1) * span.Ticks, DateTimeKind.Utc) + offset;

    /// <summary>Asks several characters at once: an invitation, a ready check, a vote. The question closes when all have answered or the time is up.</summary>
    public Question<T> Ask<T>(IEnumerable<Character> whom, TimeSpan patience, Action<IReadOnlyDictionary<long, T>> then)
    {
        Question<T> question = new(whom, then);
        After(patience, question.Close);
        return question;
    }

    /// <summary>
    /// Asks several characters by calling <paramref name="ask"/> for each player. The client forgets the question after a zone change or a lost connection. A
    /// player who arrives is therefore asked again, with the full time to answer.
    /// </summary>
    public Question<T> Ask<T>(IEnumerable<Character> whom, TimeSpan patience, Action<Player> ask, Action<IReadOnlyDictionary<long, T>> then)
    {
        Question<T> question = new(whom, then);
        DateTime until = default, lastExtension = server.Now + patience + s_journey;
        Wait(patience);
        // Subscribed last, because after a zone change the client needs other data before the question, such as its party.
        server.Arrived += AskAgain;
        server.OnUndo(() => server.Arrived -= AskAgain);
        foreach (Avatar avatar in server.Avatars.Where(avatar => avatar.IsReady && question.Asks(avatar.Character)))
            ask(avatar.Player);
        return question;

        void AskAgain(Avatar avatar)
        {
            if (!question.IsOpen)
                server.Arrived -= AskAgain;
            if (!question.Asks(avatar.Character))
                return;
            // A client that arrives again and again can't keep the others waiting for ever.
            if (server.Now < lastExtension)
                Wait(patience);
            ask(avatar.Player);
        }

        void Wait(TimeSpan time, bool isLast = false)
        {
            DateTime before = until, end = until = server.Now + time;
            server.OnUndo(() => until = before);
            At(end, () =>
            {
                if (until != end)
                    return;
                // A player who is changing zones may still arrive, so wait once more.
                if (!isLast
                    && server.Players.Any(player => player.Avatar is not { IsReady: true } && player.Session?.Character is { } who && question.Asks(who)))
                    Wait(s_journey, isLast: true);
                else
                    question.Close();
            });
        }
    }

    /// <summary>
    /// Returns the next action that is due, and how to repeat it if it can't be saved; null if none is due. Run the action before the next call.
    /// </summary>
    internal (Action Work, Action? Again)? TakeDue()
    {
        while (m_open.TryPeek(out ScheduledAction? next, out DateTime date) && (date <= server.Now || !next.IsOpen))
        {
            m_open.Dequeue();
            if (next.Work is not { } work)
                continue;
            if (next.Next is { } again)
            {
                m_open.Enqueue(next, again());
                return (work, null);
            }
            next.Work = null;
            return (work, () => TryAgain(next, work));
        }
        return null;
    }

    /// <summary>Schedules an action again because it couldn't be saved. Players may be waiting for it.</summary>
    void TryAgain(ScheduledAction scheduledAction, Action work)
    {
        scheduledAction.Work = work;
        m_open.Enqueue(scheduledAction, server.Now + s_rest);
    }
}
