namespace Ardo.Realm.Net;

/// <summary>
/// What the realm does later. Each appointment is a step of its own; one that a failed step has made is none. They end with the realm: a date
/// that must outlive it stands in the feature's saved section, and the feature makes the appointment again when it is registered.
/// </summary>
public sealed class Timetable(GameServer server)
{
    private readonly PriorityQueue<Appointment, DateTime> m_open = new();

    public Appointment After(TimeSpan wait, Action work) => At(server.Now + wait, work);

    /// <summary>At a date; one that has passed already, because the realm was off, is kept at once.</summary>
    public Appointment At(DateTime date, Action work)
    {
        Appointment appointment = new(date, work);
        m_open.Enqueue(appointment, date);
        server.OnUndo(appointment.Cancel);
        return appointment;
    }

    /// <summary>Whenever the clock shows a multiple of this span, so an hour means at the full hour; the offset moves it.</summary>
    public void Every(TimeSpan span, Action work, TimeSpan offset = default)
    {
        long passed = (server.Now - offset).Ticks / span.Ticks;
        At(new DateTime((passed + 1) * span.Ticks, DateTimeKind.Utc) + offset, () =>
        {
            // Planned first: what fails this time is tried again the next.
            server.Post(() => Every(span, work, offset));
            work();
        });
    }

    /// <summary>Asks several people at once: an invitation, a ready check, a vote. It is over when all have answered or the time is up.</summary>
    public Question<T> Ask<T>(IEnumerable<Character> whom, TimeSpan patience, Action<IReadOnlyDictionary<long, T>> then)
    {
        Question<T> question = new([.. whom.Select(character => character.Id)], then);
        Prolong(question, patience);
        return question;
    }

    /// <summary>Somebody heard the question late: from now on there is so much time for it.</summary>
    public void Prolong<T>(Question<T> question, TimeSpan patience)
    {
        DateTime before = question.Until;
        server.OnUndo(() => question.Until = before);
        question.Until = server.Now + patience;
        At(question.Until, () =>
        {
            if (server.Now >= question.Until)
                question.Close();
        });
    }

    /// <summary>What is due now; each piece of it has to be done before the next one is asked for.</summary>
    internal Action? TakeDue()
    {
        while (m_open.TryPeek(out Appointment? next, out DateTime date) && (date <= server.Now || !next.IsOpen))
        {
            m_open.Dequeue();
            if (next.Work is not { } work)
                continue;
            next.Cancel();
            return work;
        }
        return null;
    }
}
