namespace Ardo.Realm.Net;

/// <summary>A question to several players at once. The result contains only the players who have answered in time.</summary>
public sealed class Question<T>
{
    readonly Action<IReadOnlyDictionary<long, T>> m_then;
    readonly RollbackSet<long> m_silent = [];
    readonly RollbackDictionary<long, T> m_answers = [];
    readonly RollbackValue<bool> m_isClosed = new(false);

    internal Question(IEnumerable<Character> whom, Action<IReadOnlyDictionary<long, T>> then)
    {
        m_then = then;
        m_silent.UnionWith(whom.Select(character => character.Id));
    }

    public bool IsOpen => !m_isClosed.Value;

    public bool Asks(Character who) => IsOpen && m_silent.Contains(who.Id);

    /// <summary>Returns the character's answer; the default value if there is none.</summary>
    public T? AnswerOf(Character who) => m_answers.GetValueOrDefault(who.Id);

    /// <summary>Returns false if the character wasn't asked, has already answered, or answers too late.</summary>
    public bool Answer(Character who, T answer)
    {
        if (!Asks(who))
            return false;
        m_answers[who.Id] = answer;
        Drop(who);
        return true;
    }

    /// <summary>
    /// Accepts an answer only while the player's client has loaded a zone. During a zone change the client shows no questions and declines them by itself.
    /// </summary>
    public bool Answer(Player player, T answer) => player.Avatar is { IsReady: true } avatar && Answer(avatar.Character, answer);

    /// <summary>Stops waiting for the answer of a character, for example one who has left.</summary>
    public void Drop(Character who)
    {
        if (IsOpen && m_silent.Remove(who.Id) && m_silent.Count == 0)
            Close();
    }

    /// <summary>Closes the question and continues with the answers so far.</summary>
    public void Close()
    {
        if (!IsOpen)
            return;
        m_isClosed.Value = true;
        m_then(m_answers);
    }
}
