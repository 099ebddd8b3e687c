namespace Ardo.Realm.Net;

/// <summary>Something that several people were asked at once. Who doesn't answer in time is not among the answers.</summary>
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

    /// <summary>False when he wasn't asked, has answered before, or comes too late.</summary>
    public bool Answer(Character who, T answer)
    {
        if (!IsOpen || !m_silent.Remove(who.Id))
            return false;
        m_answers[who.Id] = answer;
        m_onUndo(() => TakeBack(who));
        CloseIfDone();
        return true;
    }

    /// <summary>What somebody's game says for him between two zones, where it shows no questions, is no answer.</summary>
    public bool Answer(Player player, T answer) => player.Avatar is { IsReady: true } avatar && Answer(avatar.Character, answer);

    /// <summary>He has gone and will not answer any more.</summary>
    public void Drop(Character who)
    {
        if (IsOpen && m_silent.Remove(who.Id))
            CloseIfDone();
    }

    /// <summary>Goes on with the answers that are there.</summary>
    public void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        m_onUndo(() => IsOpen = true);
        m_then(m_answers);
    }

    /// <summary>What his answer brought about has failed, so that he is asked as before.</summary>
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
