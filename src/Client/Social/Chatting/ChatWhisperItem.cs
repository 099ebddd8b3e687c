/*
 * Brings search results, friends and guild members into one row value, with the picture resolved
 * to a sprite name and the power formatted as text, so that a row can show each source in the same
 * way.
 */
using Ardo.Data;
using ardo_define_guild;
using ardo_msg_area;
using unit_meta;

namespace Ardo.Social;

/// <summary>Somebody to whom the player might whisper.</summary>
public readonly record struct ChatWhisperItem(long lDbId, string strCharName, int nCharLevel, string strCharImg, string strCharPower, string strGuildName, bool bContact)
{
    /// <summary>
    /// The power format has only optional digits: 1234567 gets two group separators, and 0 gives an
    /// empty text.
    /// </summary>
    public static ChatWhisperItem Of(SearchCharacterInfo info) => new(
        info.Pc_db_id, info.Pc_name ?? "", info.Pc_level, Faces.OfCharacter(info.Pc_meta_id),
        info.Pc_cp.ToString("##,#"), info.Guild_name ?? "", info.Is_online);

    public static ChatWhisperItem Of(Friend.FriendInfo friend) => new(
        friend.nCharDbId, friend.strCharName, friend.nCharLevel, ImageOf(friend.nMetaId), friend.nCP.ToString("##,#"), friend.strGuildName, friend.bContact);

    /// <summary>All but the player, and who is there before the others.</summary>
    public static IEnumerable<ChatWhisperItem> OfGuild(GuildInfo? guild) =>
        (guild?.Members ?? []).Where(member => member.Player_db_id != DataManager.Instance.Access<Data.Account>().CharacterDbID).OrderByDescending(member => member.Online)
            .Select(member => new ChatWhisperItem(member.Player_db_id, member.Name ?? "", member.Level, ImageOf(member.Unit_meta_id), member.Cp.ToString("##,#"), guild!.Name ?? "", member.Online));

    /// <summary>
    /// Friends and guild members carry a unit id, which needs its table row first; search results
    /// carry a character id instead.
    /// </summary>
    static string ImageOf(int unit) => Faces.OfUnit(MetaTable.Instance.Get<unit_data>(unit));
}
