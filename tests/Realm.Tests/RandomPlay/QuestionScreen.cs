using ardo_msg;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>
/// The window with an invitation of another player. It shows one at a time, and declines it before the next one, before a change of zones and after ten
/// seconds.
/// </summary>
sealed class QuestionScreen(RandomPlayer player) : ScreenPart(player)
{
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(10);

    Func<bool, Record>? m_answer;
    Id_e m_kind;
    DateTime m_since;

    public override IEnumerable<Deed> Deeds => [new(m_answer is null ? 0 : 30, () => Answer(!Log.OneIn(4)))];

    /// <summary>Shows an invitation. <paramref name="answer"/> returns the message that accepts or declines it.</summary>
    public void Ask(Id_e kind, Func<bool, Record> answer)
    {
        Decline();
        (m_answer, m_kind, m_since) = (answer, kind, Play.Game.Now);
    }

    public bool Asks(Id_e kind) => m_answer is not null && m_kind == kind;

    /// <summary>Closes an invitation of this kind without an answer.</summary>
    public void Withdraw(Id_e kind) => m_answer = Asks(kind) ? null : m_answer;

    /// <summary>Returns the answer to the open invitation, and closes it.</summary>
    public Record? Answer(bool accept)
    {
        Func<bool, Record>? answer = m_answer;
        m_answer = null;
        return answer?.Invoke(accept);
    }

    public override void Wait()
    {
        if (Play.Game.Now - m_since > s_patience)
            Decline();
    }

    public override void Leave() => Decline();

    public override void Reconnect() => Decline();

    void Decline()
    {
        if (Answer(false) is { } no)
            Player.Send(no);
    }
}
