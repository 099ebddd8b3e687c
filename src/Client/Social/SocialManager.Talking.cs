using Ardo.Data;
using Ardo.Net;
using Ardo.World;
using ardo_msg_chatting;

namespace Ardo.Social;

// Sends the player's chat lines from all input fields.
public sealed partial class SocialManager
{
    static ChatDrafts Drafts => DataManager.Instance.Access<ChatDrafts>();

    static (int Zone, long Channel) Here => DataManager.Instance.Access<Data.World>() is var world ? (world.ZoneMetaID, world.ZoneChannelID) : default;

    /// <summary>Whether the client is connected and the player is in the world, so that lines can be sent.</summary>
    static bool IsHeard =>
        NetworkManager.Instance is { p_ReConnect: 0, p_ConnectError: 0 } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE;

    internal void Say(ChatDrafts.Line line)
    {
        if (line.Type is not (ChattingType_e.All or ChattingType_e.Normal))
        {
            Send(line);
            return;
        }
        Drafts.Waiting.Enqueue(line with { Place = line.Type == ChattingType_e.Normal ? Here : default });
        Update();
    }

    protected override void Update()
    {
        Chat chat = DataManager.Instance.Access<Chat>();
        while (Drafts.Waiting.Count > 0 && IsHeard && chat.RemainServerChatTime() <= 0)
        {
            ChatDrafts.Line line = Drafts.Waiting.Dequeue();
            if (line.Place != default && line.Place != Here)
            {
                Drafts.Return(line);
                continue;
            }
            Send(line);
            chat.SetServerChatTime();
        }
    }

    static void Send(ChatDrafts.Line line)
    {
        // The realm doesn't answer developers' commands, so there is nothing to wait for.
        if (!LaunchSettings.ForDevelopers || !line.Words.StartsWith('_')) Drafts.Send(line);
        NetworkManager.Instance?.cq_chatting(line.Target, line.Words, line.Type, ChatLanguage.Own, 0, 0, 0, 0);
    }
}
