using Ardo.Data;
using Ardo.Net;
using ardo_msg_chatting;

namespace Ardo.Social;

// What the player says, wherever he has written it.
public sealed partial class SocialManager
{
    /// <summary>What comes too fast for everybody the realm refuses, so each line waits for its moment, behind those before it.</summary>
    readonly Queue<Line> m_waiting = [];

    /// <inheritdoc cref="ChatDrafts.Send"/>
    /// <param name="target">Whom it is whispered to; "" for all who hear this kind.</param>
    /// <param name="words">What they read.</param>
    internal void Say(ChattingType_e type, string target, string words, ChatDrafts.Audience listeners, string text, string rest = "")
    {
        Line line = new(type, target, words, listeners, text, rest);
        if (!line.IsForAll)
        {
            Say(line);
            return;
        }
        m_waiting.Enqueue(line);
        Update();
    }

    protected override void Update()
    {
        Chat chat = DataManager.Instance.Access<Chat>();
        while (m_waiting.Count > 0 && chat.RemainServerChatTime() <= 0)
        {
            Say(m_waiting.Dequeue());
            chat.SetServerChatTime();
        }
    }

    static void Say(Line line)
    {
        DataManager.Instance.Access<ChatDrafts>().Send(line.Type, line.Listeners, line.Text, line.Rest);
        NetworkManager.Instance?.cq_chatting(line.Target, line.Words, line.Type, ChatLanguage.Own, 0, 0, 0, 0);
    }

    readonly record struct Line(ChattingType_e Type, string Target, string Words, ChatDrafts.Audience Listeners, string Text, string Rest)
    {
        public bool IsForAll => Type is ChattingType_e.All or ChattingType_e.Normal;
    }
}
