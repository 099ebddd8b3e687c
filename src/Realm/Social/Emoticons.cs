using System.Globalization;
using ardo_msg_event;
using emoticon_meta;

namespace Ardo.Realm.Social;

/// <summary>Emoticons for the chat. Everybody can use most of them; some have to be unlocked.</summary>
public sealed class Emoticons(GameServer server) : IFeature
{
    // A chat line that consists of this prefix and an ID shows an emoticon.
    const string Sign = ":&";

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_emoticon_list>((player, _) =>
            player.Send(new sa_emoticon_list { Emoticon_list = [.. player.Session!.Character!.Get<EmoticonState>().All] }));
        server.RewardHandlers[RewardType_e.emoticon] = (character, picture, _) =>
        {
            if (character.Get<EmoticonState>().All.Add(picture))
                server.PlayerOf(character)?.Send(new sn_emoticon_add { Emoticon_meta_id = picture });
        };
    }

    /// <summary>Whether the character may send this line. Only lines with an emoticon that the character hasn't unlocked are refused.</summary>
    internal bool MaySay(Character character, string line) =>
        !line.StartsWith(Sign, StringComparison.Ordinal) || !int.TryParse(line.AsSpan(Sign.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int id)
        || server.Data.Find<emoticon_data>(id) is not { Unlock: false } || character.Get<EmoticonState>().All.Contains(id);
}
