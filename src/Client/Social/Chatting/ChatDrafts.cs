using Ardo.Data;
using ardo_msg_chatting;

namespace Ardo.Social;

/// <summary>What the player has begun to say: each text waits for those for whom it is meant, and nobody else gets it.</summary>
public sealed class ChatDrafts : IData
{
    readonly Dictionary<Audience, string> m_texts = [];

    /// <summary>Lines that the realm hasn't answered yet.</summary>
    readonly Queue<Line> m_sent = [];

    /// <summary>What comes too fast for everybody the realm refuses, so each line waits for its moment here, behind those before it.</summary>
    internal Queue<Line> Waiting { get; } = [];

    /// <summary>What has come back while the player wrote something else in its field.</summary>
    readonly Dictionary<Audience, Queue<string>> m_late = [];

    /// <summary>The last field in which something has come back, and all that stood there then.</summary>
    (Audience Field, string Text) m_returned;

    /// <summary>Nobody has heard a line; it stands in its field again.</summary>
    public Signal Returned { get; } = new();

    /// <summary>"/name " that the game, and not the player, has put in front of the line on the screen; "" for nobody.</summary>
    public string Begun { get; set; } = "";

    /// <summary>The player was in the chat when the line broke.</summary>
    public bool ReopenChat { get; set; }

    /// <summary>With whom he spoke alone there, if with anybody.</summary>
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

    /// <summary>What the player finds in a field that he opens, or has just emptied: what he has begun there, or else what has come back meanwhile.</summary>
    public string Find(Audience listeners)
    {
        if (!ChatSplitter.HasWords(this[listeners]) && m_late.GetValueOrDefault(listeners)?.TryDequeue(out string? late) == true) this[listeners] = late;
        return this[listeners];
    }

    /// <summary>A line is on its way.</summary>
    internal void Send(Line line) => m_sent.Enqueue(line);

    /// <summary>The oldest line has been heard.</summary>
    public void Pass(ChattingType_e type)
    {
        if (m_sent.TryPeek(out Line line) && line.Type == type) m_sent.Dequeue();
    }

    /// <summary>Nobody has heard the oldest line.</summary>
    public void Return()
    {
        if (m_sent.TryDequeue(out Line line)) Return(line);
    }

    /// <summary>
    /// Nobody hears this line any more. If the player has written on in its field, that stays, and the line comes after it;
    /// what has come back there before stands in front of it.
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

    /// <summary>Whoever has come back or gone elsewhere hears nothing more of what he said before: nobody has heard it.</summary>
    public void ReturnAll()
    {
        while (m_sent.Count > 0) Return();
    }

    /// <summary>Who hears a line.</summary>
    /// <param name="Group">The party or the guild; 0 elsewhere. Another one is somebody else.</param>
    public readonly record struct Audience(ChattingType_e Type, string Partner = "", long Group = 0)
    {
        /// <summary>The line on the screen of the game, which names whom it is for.</summary>
        public static Audience Screen => default;

        /// <summary>So many letters their field takes.</summary>
        public int Room => ardo_define.ardo_defineConstants.CHAT_STRING_MAX_COUNT * (this == Screen ? ChatSplitter.MOST : 1);
    }

    /// <param name="Target">Whom it is whispered to; "" for all who hear this kind.</param>
    /// <param name="Words">What they read.</param>
    /// <param name="Listeners">In whose field the player has written it.</param>
    /// <param name="Text">All that stood there for it.</param>
    /// <param name="Rest">What stands there since, as long as he doesn't write on.</param>
    internal readonly record struct Line(ChattingType_e Type, string Target, string Words, Audience Listeners, string Text, string Rest = "")
    {
        /// <summary>Only whoever is there hears it. Elsewhere it would reach others than those for whom it was written.</summary>
        public (int Zone, long Channel) Place { get; init; }
    }
}
