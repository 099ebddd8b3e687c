using System.Text;
using System.Text.Json;
using Ardo.Ui;
using ardo_msg_chatting;

namespace Ardo.Data;

/// <summary>Stores the history of guild and private chat on the device.</summary>
public static class ChatHistory
{
    const int CHAT_DAYS = 6;
    const string UNREAD = "_UnreadWhispers";

    static readonly ChattingType_e[] s_KeptChannels = [ChattingType_e.Guild, ChattingType_e.Whisper];

    static readonly UTF8Encoding s_encoding = new(encoderShouldEmitUTF8Identifier: true);

    static string ChatFolder => Path.Combine(Device.DataFolder, "chatdata");

    /// <summary>The current character's id, which is part of the file names; null before a login.</summary>
    static string? ChatOwner => DataManager.Instance.Known<Data.Account>()?.CharacterDbID is long id and not 0 ? id.ToString() : null;

    /// <summary>Saves the current character's history and which whispers are unread.</summary>
    public static void SaveChattingList()
    {
        if (ChatOwner is not { } dbid) return;
        foreach (ChattingType_e eType in s_KeptChannels) SaveChat(dbid, eType);
        Preferences.Set(UNREAD + dbid, string.Join('\n', DataManager.Instance.Access<Chat>().GetWisperList.Values
            .Where(whisper => whisper.isNewMessage).Select(whisper => whisper.strTarget)));
    }

    /// <summary>Saves a channel after each new message, since a game that is killed can't save its history at the end.</summary>
    public static void Keep(ChattingType_e eType)
    {
        if (s_KeptChannels.Contains(eType) && ChatOwner is { } dbid) SaveChat(dbid, eType);
    }

    /// <summary>Loads the current character's history into the <see cref="Chat"/> model.</summary>
    public static void LoadChattingList()
    {
        if (ChatOwner is not { } dbid) return;
        foreach (ChattingType_e eType in s_KeptChannels) LoadListChat(ChatFolder, eType, dbid);
        DataManager.Instance.Access<Chat>().SortTotalList();
        // Loading marks all conversations as new, so this restores which ones were unread.
        string[] unread = Preferences.GetString(UNREAD + dbid).Split('\n');
        foreach (Chat.WhisperChat whisper in DataManager.Instance.Access<Chat>().GetWisperList.Values)
            whisper.isNewMessage = unread.Contains(whisper.strTarget);
        UIManager.Instance?.Refresh(eUI_TYPE.ChatUI);
    }

    public static void DeleteWhisperChattingList()
    {
        if (ChatOwner is { } dbid) DeleteChat(dbid, ChattingType_e.Whisper);
    }

    public static void DeleteChat(string dbid, ChattingType_e eType)
    {
        string file = ChatFile(ChatFolder, eType, dbid);
        DiskQueue.Post(() => AtomicFile.Delete(file));
    }

    /// <summary>Saves the messages of the last days. If there are none, the file is deleted.</summary>
    public static void SaveChat(string dbid, ChattingType_e eType)
    {
        // The chat model must be accessed before the file is changed, since creating the model loads this file.
        long now = Clock.UtcNow.Ticks;
        Chat chat = DataManager.Instance.Access<Chat>();
        Chat.Cache[] kept = [.. chat.GetChatList(eType).Where(cache => (now - cache.time_) / TimeSpan.TicksPerDay <= CHAT_DAYS)];
        if (kept.Length == 0)
        {
            DeleteChat(dbid, eType);
            return;
        }
        string file = ChatFile(ChatFolder, eType, dbid);
        byte[] bytes = [.. s_encoding.GetPreamble(), .. s_encoding.GetBytes(string.Concat(kept.Select(cache => Json.Write(cache) + "\n")))];
        // A failed write, such as on a full disk, only loses the history.
        DiskQueue.Post(() => AtomicFile.Write(file, bytes));
    }

    /// <summary>Loads a channel's file. All messages in the file are added to this channel, even if a message names another channel.</summary>
    public static void LoadListChat(string chatdata, ChattingType_e eType, string dbid)
    {
        string file = ChatFile(chatdata, eType, dbid);
        DiskQueue.Wait();
        if (AtomicFile.Read(file) is not { } bytes) return;
        Chat chat = DataManager.Instance.Access<Chat>();
        using StreamReader lines = new(new MemoryStream(bytes));
        while (lines.ReadLine() is { } line)
            try
            {
                if (Json.Read<Chat.Cache>(line) is { } cache) chat.Add(eType, cache);
            }
            catch (JsonException)
            {
                Log.Warning($"A line of {Path.GetFileName(file)} is no chat message");
            }
    }

    static string ChatFile(string chatdata, ChattingType_e eType, string dbid) => Path.Combine(chatdata, $"{eType}{dbid}.txt");
}
