using ardo_msg_chatting;

namespace Ardo.Data;

/// <summary>The newest messages of each channel; it reads its history when it is first asked for.</summary>
public sealed partial class Chat : IData
{
    const int LIMIT = 20;

    readonly Dictionary<ChattingType_e, List<Cache>> m_dicChat = [];

    public void Initialize() => CommonFunc.LoadChattingList();

    public IReadOnlyList<Cache> GetChatList(ChattingType_e eType) => m_dicChat.GetValueOrDefault(eType) ?? [];

    /// <summary>Adds a message to its channel and to the list of all channels.</summary>
    public void Add(ChattingType_e eType, Cache cache)
    {
        Append(eType, cache);
        Append(ChattingType_e._BEGIN, cache);
    }

    void Append(ChattingType_e eType, Cache cache)
    {
        if (!m_dicChat.TryGetValue(eType, out List<Cache>? list)) m_dicChat[eType] = list = [];
        list.Add(cache);
        if (list.Count > LIMIT) list.RemoveAt(0);
    }
}
