using ardo_msg_chatting;
using Ardo.Ui;

namespace Ardo.Data;

/// <summary>The latest messages of each chat channel. The stored history is loaded when this model is first used.</summary>
public sealed partial class Chat : IData
{
    const int LIMIT = 20;

    readonly Dictionary<ChattingType_e, List<Cache>> m_listChatData = [];

    double m_fServerChatTime;
    bool m_bRecruitGarden;

    /// <summary>Raised for each new message.</summary>
    public event Action<Cache>? OnAdd;

    /// <summary>Whether the player is travelling to a town to join a group from the chat. The chat window opens again there.</summary>
    public bool IsRecruited => m_bRecruitGarden;

    public void Initialize() => ChatHistory.LoadChattingList();

    public void Release() => Clear();

    public void Clear()
    {
        m_listChatData.Clear();
        GetWisperList.Clear();
        m_fServerChatTime = 0;
    }

    public List<Cache> GetChatList(ChattingType_e eType)
    {
        if (!m_listChatData.TryGetValue(eType, out List<Cache>? list)) m_listChatData[eType] = list = [];
        return list;
    }

    /// <summary>Returns the latest messages of all channels together.</summary>
    public List<Cache> GetTotalList() => GetChatList(ChattingType_e._BEGIN);

    /// <summary>Fills the list of all channels with their latest messages by time. Needed after the channels were loaded one by one.</summary>
    internal void SortTotalList()
    {
        m_listChatData.Remove(ChattingType_e._BEGIN);
        m_listChatData[ChattingType_e._BEGIN] = [.. m_listChatData.Values.SelectMany(list => list).OrderBy(cache => cache.time_).TakeLast(LIMIT)];
    }

    /// <summary>Adds a message from the server.</summary>
    public void Add(sn_chatting notice) => Add(notice.ChattingType, new Cache
    {
        eType = notice.ChattingType,
        languageType = (SystemLanguage)notice.Language,
        time_ = notice.Send_time,
        strAuthor = notice.Author ?? "",
        strTarget = notice.Target ?? "",
        strContent = notice.Contents ?? "",
        isMyChat = DataManager.Instance.Player is { } me && notice.Author == me.UnitName,
        CharMetaID = notice.Character_meta_id,
        UnitInstanceID = notice.Unit_instant_id,
        Level = notice.Pc_level,
        Color_ = notice.Color ?? "",
        BoxColor = notice.Color_box ?? "",
        ZoneMetaId = notice.Dungeon_meta_id,
        RoomDifficulty = notice.Difficulty,
        RoomId = notice.Room_id,
        MatchingCount = notice.Matching_member,
    });

    /// <summary>Adds a message to its channel, to the list of all channels and, for whispers, to its conversation.</summary>
    public void Add(ChattingType_e eType, Cache cache)
    {
        Append(eType, cache);
        if (eType == ChattingType_e.GM)
            InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.System, Notice1 = cache.strContent });
        if (eType == ChattingType_e.Whisper) AddWhisper(cache);
        AddWhole(cache);
        OnAdd?.Invoke(cache);
    }

    /// <summary>Whether the chat window shows this channel.</summary>
    public static bool isChattingType(ChattingType_e eType) =>
        eType is ChattingType_e.All or ChattingType_e.Normal or ChattingType_e.Whisper
        or ChattingType_e.Party or ChattingType_e.Guild or ChattingType_e.GM or ChattingType_e.Recruit;

    /// <summary>Deletes all guild messages. Called after the player has left the guild.</summary>
    public void RemoveGuildChat()
    {
        GetTotalList().RemoveAll(cache => cache.eType == ChattingType_e.Guild);
        GetChatList(ChattingType_e.Guild).Clear();
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.ChatUI) == true) UIManager.Instance.Refresh(eUI_TYPE.ChatUI);
    }

    /// <summary>Starts the waiting time after a message to the whole server.</summary>
    public void SetServerChatTime() => m_fServerChatTime = Clock.WallTime + (ConfigManager.Instance.config.chatting_delay_time * 0.001);

    /// <summary>Returns the seconds until the player can send another message to the whole server.</summary>
    public float RemainServerChatTime()
    {
        float left = (float)(m_fServerChatTime - Clock.WallTime);
        if (left > 0) return left;
        m_fServerChatTime = 0;
        return 0;
    }

    /// <summary>
    /// Whether the player can send a message to the whole server. Only changes to true when <see cref="RemainServerChatTime"/> is called after the waiting
    /// time.
    /// </summary>
    public bool IsServerChat() => m_fServerChatTime == 0;

    public void SetRecruitGarden(bool bValue) => m_bRecruitGarden = bValue;

    /// <summary>Adds a message to the list of all channels.</summary>
    void AddWhole(Cache cache) => Append(ChattingType_e._BEGIN, cache);

    void Append(ChattingType_e eType, Cache cache)
    {
        List<Cache> list = GetChatList(eType);
        list.Add(cache);
        if (list.Count > LIMIT) list.RemoveAt(0);
    }
}
