namespace Ardo.Realm.Net;

/// <summary>A question to several players at once. The result contains only the players who have answered in time.</summary>
public sealed class Question<T>
{
    readonly HashSet<long> m_silent;
    readonly Dictionary<long, T> m_answers = [];
    readonly Action<IReadOnlyDictionary<long, T>> m_then;
    readonly Action<Action> m_onUndo;

    internal Question(HashSet<long> whom, Action<IReadOnlyDictionary<long, T>> then, Action<Action> onUndo) =>
        (m_silent, m_then, m_onUndo) = (whom, then, onUndo);

    public bool IsOpen { get; private set; } = true;

    public bool Asks(Character who) => IsOpen && m_silent.Contains(who.Id);

    /// <summary>Returns the character's answer; the default value if there is none.</summary>
    public T? AnswerOf(Character who) => m_answers.GetValueOrDefault(who.Id);

    /// <summary>Returns false if the character wasn't asked, has already answered, or answers too late.</summary>
    public bool Answer(Character who, T answer)
    {
        if (!IsOpen || !m_silent.Remove(who.Id))
            return false;
        m_answers[who.Id] = answer;
        m_onUndo(() => TakeBack(who));
        CloseIfDone();
        return true;
    }

    /// <summary>
    /// Accepts an answer only while the player's client has loaded a zone. During a zone change the client shows no questions and declines them by itself.
    /// </summary>
    public bool Answer(Player player, T answer) => player.Avatar is { IsReady: true } avatar && Answer(avatar.Character, answer);

    /// <summary>Stops waiting for the answer of a character who has left.</summary>
    public void Drop(Character who)
    {
        if (IsOpen && m_silent.Remove(who.Id))
            CloseIfDone();
    }

    /// <summary>Closes the question and continues with the answers so far.</summary>
    public void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        m_onUndo(() => IsOpen = true);
        m_then(m_answers);
    }

    /// <summary>Waits for the character's answer again, because the transaction with the first answer has failed.</summary>
    void TakeBack(Character who)
    {
        m_answers.Remove(who.Id);
        m_silent.Add(who.Id);
        IsOpen = true;
    }

    void CloseIfDone()
    {
        if (m_silent.Count == 0)
            Close();
    }
}
