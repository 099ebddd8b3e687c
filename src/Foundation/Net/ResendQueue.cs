using System.Collections.Frozen;
using Ardo.Schema;
using ardo_msg;

namespace Ardo.Net;

/// <summary>
/// Unanswered requests for lists and other data. If the connection breaks, they are sent again after reconnecting, because the windows that wait for the
/// answers would stay empty. Requests that change something are never sent twice.
/// </summary>
public sealed class ResendQueue
{
    /// <summary>Requests that match the name pattern below but are never sent again, because they open something or belong to entering a zone.</summary>
    static readonly Id_e[] s_Others = [Id_e.cq_change_job_skill_info, Id_e.cq_lobby_characterlist, Id_e.cq_zone_character_info];

    static readonly FrozenDictionary<Id_e, Id_e> s_Answers = Enum.GetNames<Id_e>()
        .Where(name => name.StartsWith("cq_", StringComparison.Ordinal)
            && (name.EndsWith("list", StringComparison.Ordinal) || name.EndsWith("info", StringComparison.Ordinal)
                || name.EndsWith("infos", StringComparison.Ordinal)))
        .Select(name => (Question: Enum.Parse<Id_e>(name), Answer: Enum.TryParse("sa_" + name[3..], out Id_e answer) ? answer : 0))
        .Where(pair => pair.Answer != 0 && !s_Others.Contains(pair.Question))
        .DistinctBy(pair => pair.Question)
        .ToFrozenDictionary(pair => pair.Question, pair => pair.Answer);

    readonly List<(Id_e Id, Record Message)> m_Open = [];

    /// <summary>Whether this message answers a request that would be sent again.</summary>
    public static bool IsAnswer(Id_e answer) => s_Answers.Values.Contains(answer);

    public bool Any => m_Open.Count > 0;

    /// <summary>Remembers a request; an identical one is stored only once. Returns false for requests that aren't sent again.</summary>
    public bool Ask(Id_e id, Record message)
    {
        if (!s_Answers.ContainsKey(id)) return false;
        byte[] words = message.ToBytes();
        m_Open.RemoveAll(open => open.Id == id && open.Message.ToBytes().AsSpan().SequenceEqual(words));
        m_Open.Add((id, message));
        return true;
    }

    /// <summary>Removes the oldest request that this message answers or refuses.</summary>
    public void End(Id_e answer)
    {
        int place = m_Open.FindIndex(question => s_Answers[question.Id] == answer);
        if (place >= 0) m_Open.RemoveAt(place);
    }

    public void Clear() => m_Open.Clear();

    /// <summary>Returns all stored requests and empties the queue; the caller sends them again.</summary>
    public (Id_e Id, Record Message)[] Take()
    {
        (Id_e, Record)[] open = [.. m_Open];
        m_Open.Clear();
        return open;
    }
}
