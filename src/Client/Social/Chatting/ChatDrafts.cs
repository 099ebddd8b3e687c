using Ardo.Data;
using ardo_msg_chatting;

namespace Ardo.Social;

/// <summary>Keeps unsent chat texts separately for each audience, so that no text is sent to the wrong players.</summary>
public sealed class ChatDrafts : IData
{
    readonly Dictionary<Audience, string> m_texts = [];

    /// <summary>Lines that were sent and that the server hasn't confirmed yet.</summary>
    readonly Queue<Line> m_sent = [];

    /// <summary>
    /// Lines that are still to be sent, in their order. They are sent with pauses, because the server refuses lines to all players if they come too fast.
    /// </summary>
    internal Queue<Line> Waiting { get; } = [];

    /// <summary>Undelivered lines that can't go back into their field yet, because the player has written something else there.</summary>
    readonly Dictionary<Audience, Queue<string>> m_late = [];

    /// <summary>The last field that got an undelivered line back, and its text at that time.</summary>
    (Audience Field, string Text) m_returned;

    /// <summary>Raised when an undelivered line is back in its field.</summary>
    public Signal Returned { get; } = new();

    /// <summary>The "/name " that the client, not the player, has put into the field on the game screen; empty for none.</summary>
    public string Begun { get; set; } = "";

    /// <summary>Whether the chat window was open when the connection was lost.</summary>
    public bool ReopenChat { get; set; }

    /// <summary>The whisper conversation that was open when the connection was lost; null for none.</summary>
    public Chat.WhisperChat? Partner { get; set; }

    public string this[Audience listeners]
    {
        get => m_texts.GetValueOrDefault(listeners, "");
        set
        {
            if (value.Length == 0) m_texts.Remove(listeners);
            else m_texts[listeners] = value;
        }
    }

    /// <summary>Returns the text for a field that is opened or has just been emptied: the player's draft, else an undelivered line.</summary>
    public string Find(Audience listeners)
    {
        if (!ChatSplitter.HasWords(this[listeners]) && m_late.GetValueOrDefault(listeners)?.TryDequeue(out string? late) == true) this[listeners] = late;
        return this[listeners];
    }

    /// <summary>Remembers a line until the server has confirmed it.</summary>
    internal void Send(Line line) => m_sent.Enqueue(line);

    /// <summary>Forgets the oldest sent line, since the server has delivered it.</summary>
    public void Pass(ChattingType_e type)
    {
        if (m_sent.TryPeek(out Line line) && line.Type == type) m_sent.Dequeue();
    }

    /// <summary>Returns the oldest sent line to its field, since the server has refused it.</summary>
    public void Return()
    {
        if (m_sent.TryDequeue(out Line line)) Return(line);
    }

    /// <summary>
    /// Returns an undelivered line to its field. If the field contains other text, the line has to wait. If the field contains undelivered lines for the same
    /// receiver, the line is appended to them.
    /// </summary>
    internal void Return(Line line)
    {
        if (line.Text.Length == 0) return;
        string now = this[line.Listeners];
        (string target, string words) = ChatSplitter.Address(line.Text);
        bool follows = m_returned == (line.Listeners, now) && ChatSplitter.Address(now).Target == target;
        string all = follows ? $"{now} {words}" : line.Text;
        if (!m_late.TryGetValue(line.Listeners, out Queue<string>? late)) m_late[line.Listeners] = late = [];
        if (late.Count > 0 || !(follows ? all.Length <= line.Listeners.Room : now == line.Rest))
        {
            late.Enqueue(line.Text);
            return;
        }
        this[line.Listeners] = all;
        m_returned = (line.Listeners, all);
        Returned.Invoke();
    }

    /// <summary>Returns all unconfirmed lines to their fields. After a reconnect or a change of zones their confirmation never arrives.</summary>
    public void ReturnAll()
    {
        while (m_sent.Count > 0) Return();
    }

    /// <summary>The receivers of a text. Each audience has its own input field.</summary>
    /// <param name="Group">Id of the party or guild; 0 for other channels. Without it, a draft could be sent to the next party or guild that the player
    /// joins.</param>
    public readonly record struct Audience(ChattingType_e Type, string Partner = "", long Group = 0)
    {
        /// <summary>The field on the game screen, whose text contains the receiver.</summary>
        public static Audience Screen => default;

        /// <summary>The most characters that the field takes.</summary>
        public int Room => ardo_define.ardo_defineConstants.CHAT_STRING_MAX_COUNT * (this == Screen ? ChatSplitter.FULL_LINES : 1);
    }

    /// <param name="Target">The receiver of a whisper; empty for a channel.</param>
    /// <param name="Words">The text that is sent.</param>
    /// <param name="Listeners">The audience whose field the player used.</param>
    /// <param name="Text">The whole content of the field before sending.</param>
    /// <param name="Rest">The content of the field after sending, as long as the player hasn't typed anything.</param>
    internal readonly record struct Line(ChattingType_e Type, string Target, string Words, Audience Listeners, string Text, string Rest = "")
    {
        /// <summary>
        /// The zone and channel in which the line was written. The line is sent only in this place, because other players would read it elsewhere.
        /// </summary>
        public (int Zone, long Channel) Place { get; init; }
    }
}
