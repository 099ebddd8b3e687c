/*
 * Sends chat lines that carry their own list of readers, and checks that the players who read a
 * line are those it names. Say builds the text from the sender and the matching listeners; Whisper
 * narrows that to one player. Take notes a received line as read here and as expected on the
 * screen of each named player, so the ChatScreen instances write to one another's m_expected.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using ardo_msg_chatting;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>
/// The chat. Whoever a line is meant for has to read it, and nobody else. Each line names them, so that its readers know who else should read it.
/// </summary>
sealed class ChatScreen(RandomPlayer player) : ScreenPart(player)
{
    readonly HashSet<string> m_expected = [], m_read = [];

    public override IEnumerable<Deed> Deeds =>
    [
        new(1, () => Say(ChattingType_e.All, _ => true)),
        new(1, () => Say(ChattingType_e.Party, other => Play.Game.Get<Parties>().AreTogether(Player.Character, other.Character))),
        new(1, Whisper),
    ];

    public override void Take(Record message)
    {
        // Lines built by Say contain the arrow; other chat is ignored.
        if (message is not sn_chatting { Contents: { } text } || !text.Contains('→'))
            return;
        m_read.Add(text);
        // The sender stands before the arrow and so is expected to read the line too: "17: A → B"
        // read by B is expected of both A and B.
        foreach (RandomPlayer listener in Play.Players.Where(other => !other.IsGone && text.Contains(other.User, StringComparison.Ordinal)))
            listener.Part<ChatScreen>().m_expected.Add(text);
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) => [new("chat", Fact.Set(m_read), Fact.Set(m_expected))];

    cq_chatting Whisper()
    {
        RandomPlayer other = Play.AnyPlayer();
        cq_chatting line = Say(ChattingType_e.Whisper, listener => listener == other);
        line.Target = Play.Game.Read(() => other.Character.Name);
        return line;
    }

    cq_chatting Say(ChattingType_e channel, Func<RandomPlayer, bool> isFor)
    {
        // ToArray runs the query inside Read, not later when the text is joined. Players without
        // an avatar are not named.
        string[] listeners = Play.Game.Read(() => Play.Players
            .Where(other => Play.Game.PlayerOf(other.Character)?.Avatar is not null && isFor(other)).Select(other => other.User).ToArray());
        return new() { ChattingType = channel, Contents = $"{Log.Step}: {Player.User} → {string.Join(", ", listeners)}" };
    }
}
