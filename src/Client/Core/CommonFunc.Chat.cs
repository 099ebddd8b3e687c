/*
 * Keeps guild and private messages in one file per channel and character, and builds the headers,
 * colours and lines of chat. Saving and loading both walk the pairs of file and channel from
 * ChatFiles, which yields none before a login. SaveChat writes recent messages from the chat model
 * as one JSON object a line, and LoadListChat adds such lines back to the model.
 */
using System.Text;
using System.Text.Json;
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_chatting;

namespace Ardo.Core;

// The history of guild and private chat, kept on the device, and the texts of chat lines.
public static partial class CommonFunc
{
    /// <summary>
    /// Compared with whole days, rounded down: a message of 6 days and 23 hours is kept, one of 7
    /// days is dropped on the next save.
    /// </summary>
    const int CHAT_DAYS = 6;

    static readonly ChattingType_e[] s_KeptChannels = [ChattingType_e.Guild, ChattingType_e.Whisper];

    /// <summary>
    /// Whisper is missing because its header depends on the direction; other channels without an
    /// entry get an empty header.
    /// </summary>
    static readonly Dictionary<ChattingType_e, int> s_ChatHeaders = new()
    {
        [ChattingType_e.All] = 20405,
        [ChattingType_e.Normal] = 20400,
        [ChattingType_e.Party] = 20401,
        [ChattingType_e.Guild] = 20404,
        [ChattingType_e.Recruit] = 901022534,
    };

    static readonly Dictionary<ChattingType_e, string> s_ChatColors = new()
    {
        [ChattingType_e.All] = ConfigData.UIColor.COLOR_SERVER_KUI,
        [ChattingType_e.Whisper] = ConfigData.UIColor.COLOR_WHISPER_KUI,
        [ChattingType_e.Party] = ConfigData.UIColor.COLOR_PARTY_KUI,
        [ChattingType_e.Guild] = ConfigData.UIColor.COLOR_GUILD_KUI,
        [ChattingType_e.GM] = ConfigData.UIColor.COLOR_GM_KUI,
        [ChattingType_e.Recruit] = ConfigData.UIColor.COLOR_RECRUIT_KUI,
    };

    static string ChatFolder => Path.Combine(Device.DataFolder, "chatdata");

    /// <summary>Writes the history of the character in play.</summary>
    public static void SaveChattingList()
    {
        foreach ((string file, ChattingType_e eType) in ChatFiles()) SaveChat(file, eType);
    }

    /// <summary>Reads the history of the character in play into the chat model.</summary>
    public static void LoadChattingList()
    {
        foreach ((string file, ChattingType_e eType) in ChatFiles()) LoadListChat(file, eType);
        // An open chat window is refreshed to show the loaded messages.
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.ChatUI) == true) UIManager.Instance.Refresh(eUI_TYPE.ChatUI);
    }

    /// <summary>
    /// Deletes the private history of the character in play and leaves the guild's; a file that
    /// does not exist is no error.
    /// </summary>
    public static void DeleteWhisperChattingList()
    {
        foreach ((string file, ChattingType_e eType) in ChatFiles())
            if (eType == ChattingType_e.Whisper) File.Delete(file);
    }

    public static string GetHeader(ChattingType_e eType, bool bSend) =>
        eType == ChattingType_e.Whisper ? GetHeaderWhisper(bSend)
        : s_ChatHeaders.TryGetValue(eType, out int text) ? LocalizeText.Translation(text)
        : "";

    public static string GetHeaderWhisper(bool bSend) => LocalizeText.Translation(bSend ? 20402 : 20403);

    /// <summary>A message in one line.</summary>
    public static string ChatToText(Chat.Cache cache, string strPlayerName)
    {
        // Whether the player wrote this whisper himself. If Ann writes to Bob, her own line
        // carries the header for sent messages and Bob's name, while Bob sees the other header and
        // Ann's name.
        bool sent = cache.eType == ChattingType_e.Whisper && strPlayerName == cache.strAuthor;
        return $"{GetHeader(cache.eType, sent)} {(sent ? cache.strTarget : cache.strAuthor)} : {cache.strContent}";
    }

    /// <summary>
    /// Channels without an entry, such as Normal, take the normal colour.
    /// </summary>
    public static string GetColorKui(ChattingType_e eType) => s_ChatColors.GetValueOrDefault(eType, ConfigData.UIColor.COLOR_NORMAL_KUI);

    /// <summary>A text between the tags of a colour.</summary>
    public static string ColorKUITagMSG(Color color, string strMessage) =>
        $"[{(int)(color.R * 255):X2}{(int)(color.G * 255):X2}{(int)(color.B * 255):X2}]{strMessage}[-]";

    public static string GetEmoticonSpriteName(emoticon_meta.emoticon_data? pMetaData) => pMetaData?.Emoticon_name ?? "";

    /// <summary>The files of the character in play; none before a login.</summary>
    static IEnumerable<(string File, ChattingType_e Type)> ChatFiles()
    {
        // Creates the folder first, so that callers can write to the paths at once.
        Directory.CreateDirectory(ChatFolder);
        // An unknown account counts as character 0, for which there are no files.
        long character = DataManager.Instance.Known<Data.Account>()?.CharacterDbID ?? 0;
        return character == 0 ? [] : s_KeptChannels.Select(eType => (Path.Combine(ChatFolder, $"{eType}{character}.txt"), eType));
    }

    static void SaveChat(string file, ChattingType_e eType)
    {
        // The model reads this very file when it is made, so it is asked before the file is touched.
        long now = Clock.UtcNow.Ticks;
        Chat.Cache[] kept = [.. DataManager.Instance.Access<Chat>().GetChatList(eType).Where(cache => (now - cache.time_) / TimeSpan.TicksPerDay <= CHAT_DAYS)];
        // With nothing left to keep, the old file has to go, or its outdated messages would be
        // loaded again.
        if (kept.Length == 0)
        {
            File.Delete(file);
            return;
        }
        // Writes to a second file and then moves it over the old one, so a failure while writing
        // leaves the previous history intact. The writer is closed before the move.
        string next = file + ".new";
        using (StreamWriter writer = new(next, append: false, new UTF8Encoding(encoderShouldEmitUTF8Identifier: true)) { NewLine = "\n" })
            foreach (Chat.Cache cache in kept) writer.WriteLine(Json.Write(cache));
        File.Move(next, file, overwrite: true);
    }

    static void LoadListChat(string file, ChattingType_e eType)
    {
        if (!File.Exists(file)) return;
        Chat chat = DataManager.Instance.Access<Chat>();
        // Each line is read on its own, so a damaged one costs only that message and a warning.
        // Age is not checked here, only when saving.
        foreach (string line in File.ReadLines(file))
            try
            {
                if (Json.Read<Chat.Cache>(line) is { } cache) chat.Add(eType, cache);
            }
            catch (JsonException)
            {
                Log.Warning($"A line of {Path.GetFileName(file)} is no chat message");
            }
    }
}
