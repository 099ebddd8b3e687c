using System.Text;
using System.Text.Json;
using Ardo.Ui;
using ardo_msg_chatting;

namespace Ardo.Data;

/// <summary>The history of guild and private chat, kept on the device.</summary>
public static class ChatHistory
{
    const int CHAT_DAYS = 6;
    const string UNREAD = "_UnreadWhispers";

    static readonly ChattingType_e[] s_KeptChannels = [ChattingType_e.Guild, ChattingType_e.Whisper];

    static readonly UTF8Encoding s_encoding = new(encoderShouldEmitUTF8Identifier: true);

    static string ChatFolder => Path.Combine(Device.DataFolder, "chatdata");

    /// <summary>What the files of the character in play are named by; none before a login.</summary>
    static string? ChatOwner => DataManager.Instance.Known<Data.Account>()?.CharacterDbID is long id and not 0 ? id.ToString() : null;

    /// <summary>Writes the history of the character in play.</summary>
    public static void SaveChattingList()
    {
        if (ChatOwner is not { } dbid) return;
        foreach (ChattingType_e eType in s_KeptChannels) SaveChat(dbid, eType);
        Preferences.Set(UNREAD + dbid, string.Join('\n', DataManager.Instance.Access<Chat>().GetWisperList.Values
            .Where(whisper => whisper.isNewMessage).Select(whisper => whisper.strTarget)));
    }

    /// <summary>Writes a channel as soon as something was said there: a game that is killed writes nothing at its end.</summary>
    public static void Keep(ChattingType_e eType)
    {
        if (s_KeptChannels.Contains(eType) && ChatOwner is { } dbid) SaveChat(dbid, eType);
    }

    /// <summary>Reads the history of the character in play into the chat model.</summary>
    public static void LoadChattingList()
    {
        if (ChatOwner is not { } dbid) return;
        foreach (ChattingType_e eType in s_KeptChannels) LoadListChat(ChatFolder, eType, dbid);
        // Old words are no news, but for those that he hasn't read.
        string[] unread = Preferences.GetString(UNREAD + dbid).Split('\n');
        foreach (Chat.WhisperChat whisper in DataManager.Instance.Access<Chat>().GetWisperList.Values)
            whisper.isNewMessage = unread.Contains(whisper.strTarget);
        UIManager.Instance?.Refresh(eUI_TYPE.ChatUI);
    }

    public static void DeleteWhisperChattingList()
    {
        if (ChatOwner is { } dbid) DeleteChat(dbid, ChattingType_e.Whisper);
    }

    public static void DeleteChat(string dbid, ChattingType_e eType) => AtomicFile.Delete(ChatFile(ChatFolder, eType, dbid));

    /// <summary>Replaces a channel's file by what is younger than a week; without any such line there is no file.</summary>
    public static void SaveChat(string dbid, ChattingType_e eType)
    {
        // The model reads this very file when it is made, so it is asked before the file is touched.
        long now = Clock.UtcNow.Ticks;
        Chat chat = DataManager.Instance.Access<Chat>();
        Chat.Cache[] kept = [.. chat.GetChatList(eType).Where(cache => (now - cache.time_) / TimeSpan.TicksPerDay <= CHAT_DAYS)];
        if (kept.Length == 0)
        {
            DeleteChat(dbid, eType);
            return;
        }
        // A full disk costs the history and nothing else: this runs on the way to the title, too.
        AtomicFile.Write(ChatFile(ChatFolder, eType, dbid),
            [.. s_encoding.GetPreamble(), .. s_encoding.GetBytes(string.Concat(kept.Select(cache => Json.Write(cache) + "\n")))]);
    }

    /// <summary>The file decides the channel, whatever its lines say.</summary>
    public static void LoadListChat(string chatdata, ChattingType_e eType, string dbid)
    {
        string file = ChatFile(chatdata, eType, dbid);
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
