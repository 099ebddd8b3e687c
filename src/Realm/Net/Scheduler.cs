namespace Ardo.Realm.Net;

/// <summary>
/// What the realm does later. Each appointment is a step of its own, which is tried again if it can't be saved; one that a failed step has made is none.
/// They end with the realm: a date that must outlive it stands in the feature's saved section, and the feature makes the appointment again when it is
/// registered.
/// </summary>
public sealed class Scheduler(GameServer server)
{
    static readonly TimeSpan s_journey = TimeSpan.FromMinutes(1), s_rest = TimeSpan.FromSeconds(10);

    readonly PriorityQueue<ScheduledAction, DateTime> m_open = new();

    public ScheduledAction After(TimeSpan wait, Action work) => At(server.Now + wait, work);

    /// <summary>At a date; one that has passed already, because the realm was off, is kept at once.</summary>
    public ScheduledAction At(DateTime date, Action work)
    {
        ScheduledAction scheduledAction = new(work, server.OnUndo);
        m_open.Enqueue(scheduledAction, date);
        server.OnUndo(() => scheduledAction.Work = null);
        return scheduledAction;
    }

    /// <summary>
    /// Whenever the clock shows a multiple of this span, so an hour means at the full hour; the offset moves it. What fails is tried again the next time.
    /// </summary>
    public void Every(TimeSpan span, Action work, TimeSpan offset = default) => At(Next(span, offset), work).Next = () => Next(span, offset);

    DateTime Next(TimeSpan span, TimeSpan offset) => new DateTime((((server.Now - offset).Ticks / span.Ticks) + 1) * span.Ticks, DateTimeKind.Utc) + offset;

    /// <summary>Asks several people at once: an invitation, a ready check, a vote. It is over when all have answered or the time is up.</summary>
    public Question<T> Ask<T>(IEnumerable<Character> whom, TimeSpan patience, Action<IReadOnlyDictionary<long, T>> then)
    {
        Question<T> question = new([.. whom.Select(character => character.Id)], then, server.OnUndo);
        After(patience, question.Close);
        return question;
    }

    /// <summary>
    /// The same for what a way into another zone or a broken line takes away: whoever arrives is asked again, and has as much time as before.
    /// </summary>
    /// <param name="whom">Who has to answer.</param>
    /// <param name="patience">How long each has for it.</param>
    /// <param name="ask">Puts the question to somebody who is there.</param>
    /// <param name="then">Goes on with the answers.</param>
    public Question<T> Ask<T>(IEnumerable<Character> whom, TimeSpan patience, Action<Player> ask, Action<IReadOnlyDictionary<long, T>> then)
    {
        Question<T> question = new([.. whom.Select(character => character.Id)], then, server.OnUndo);
        DateTime until = default;
        Wait(patience);
        // After all others who greet him: his game has to know his party and the like again.
        server.Arrived += AskAgain;
        server.OnUndo(() => server.Arrived -= AskAgain);
        foreach (Avatar avatar in server.Everybody.Where(avatar => avatar.IsReady && question.Asks(avatar.Character)))
            ask(avatar.Player);
        return question;

        void AskAgain(Avatar avatar)
        {
            if (!question.IsOpen)
                server.Arrived -= AskAgain;
            if (!question.Asks(avatar.Character))
                return;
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
                // Whoever is between two zones may still arrive.
                if (!isLast
                    && server.Players.Any(player => player.Avatar is not { IsReady: true } && player.Session?.Character is { } who && question.Asks(who)))
                    Wait(s_journey, isLast: true);
                else
                    question.Close();
            });
        }
    }

    /// <summary>What is due now, and what makes up for it if it can't be saved. Each has to be done before the next one is asked for.</summary>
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

    /// <summary>Somebody may wait for it.</summary>
    void TryAgain(ScheduledAction scheduledAction, Action work)
    {
        scheduledAction.Work = work;
        m_open.Enqueue(scheduledAction, server.Now + s_rest);
    }
}
