using System.Globalization;
using ardo_msg_event;
using emoticon_meta;

namespace Ardo.Realm.Social;

/// <summary>Pictures for the chat: most are everybody's, some are earned.</summary>
public sealed class Emoticons(GameServer server) : IFeature
{
    // A line that is nothing but a picture stands for it by its number.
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

    /// <summary>Words are everybody's, and so are pictures that nobody has to earn.</summary>
    internal bool MaySay(Character character, string line) =>
        !line.StartsWith(Sign, StringComparison.Ordinal) || !int.TryParse(line.AsSpan(Sign.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int id)
        || server.Data.Find<emoticon_data>(id) is not { Unlock: false } || character.Get<EmoticonState>().All.Contains(id);
}
