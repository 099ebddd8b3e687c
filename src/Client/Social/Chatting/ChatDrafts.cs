using Ardo.Data;
using ardo_msg_chatting;

namespace Ardo.Social;

/// <summary>What the player has begun to say: each text waits for those for whom it is meant, and nobody else gets it.</summary>
public sealed class ChatDrafts : IData
{
    readonly Dictionary<Audience, string> m_texts = [];

    /// <summary>Lines that the realm hasn't answered yet.</summary>
    readonly Queue<Line> m_sent = [];

    /// <summary>Nobody has heard a line; it stands in its field again.</summary>
    public Signal Returned { get; } = new();

    /// <summary>The player was in the chat when the line broke.</summary>
    public bool GoesOn { get; set; }

    public string this[Audience listeners]
    {
        get => m_texts.GetValueOrDefault(listeners, "");
        set
        {
            if (value.Length == 0) m_texts.Remove(listeners);
            else m_texts[listeners] = value;
        }
    }

    /// <summary>A line is on its way.</summary>
    /// <param name="listeners">In whose field the player has written it.</param>
    /// <param name="text">All that stood there.</param>
    /// <param name="rest">What stands there since, as long as he doesn't write on.</param>
    public void Send(ChattingType_e type, Audience listeners, string text, string rest = "") => m_sent.Enqueue(new(type, listeners, text, rest));

    /// <summary>The oldest line has been heard.</summary>
    public void Pass(ChattingType_e type)
    {
        if (m_sent.TryPeek(out Line line) && line.Type == type) m_sent.Dequeue();
    }

    /// <summary>Nobody has heard the oldest line. If the player has written on in its field, that stays.</summary>
    public void Return()
    {
        if (!m_sent.TryDequeue(out Line line) || line.Text.Length == 0 || this[line.Listeners] != line.Rest) return;
        this[line.Listeners] = line.Text;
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
    }

    readonly record struct Line(ChattingType_e Type, Audience Listeners, string Text, string Rest);
}
