using Ardo.Data;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_party;
using ardo_msg_social;
using character_meta;

namespace Ardo.People;

/// <summary>
/// A character in a list of players, built from any of the messages that describe characters. Two instances are equal if they have the same id.
/// </summary>
public sealed record Person(long DbId, string Name, int Level, int UnitMetaId, int Power, bool IsOnline)
{
    /// <summary>Time in ticks of the character's last logout, or of a guild applicant's application; 0 if unknown.</summary>
    public long LastSeen { get; init; }

    public PersonGuild Guild { get; init; }

    /// <summary>The actions for this character, in the order of the row's buttons.</summary>
    public IReadOnlyList<PersonAction> Actions { get; init; } = [];

    /// <summary>The combat power as text, for lists that don't use the usual format.</summary>
    public string? PowerText { get; init; }

    /// <summary>Text that is shown instead of the buttons when no action is possible.</summary>
    public string Note { get; init; } = "";

    public static Person Of(Friend.FriendInfo friend) =>
        new(friend.nCharDbId, friend.strCharName, friend.nCharLevel, friend.nMetaId, friend.nCP, friend.bContact)
    {
        LastSeen = friend.nLastLogOut, Guild = new(friend.nGuildDbId, friend.strGuildName, friend.nGuildEmblem, friend.nGuildLevel),
    };

    public static Person Of(social_info known)
    {
        Friend.FriendInfo friend = default;
        friend.Set(known, index: 0);
        return Of(friend);
    }

    public static Person Of(GuildMemberInfo member, GuildInfo guild) =>
        new(member.Player_db_id, member.Name ?? "", member.Level, member.Unit_meta_id, member.Cp, member.Online)
    {
        LastSeen = member.Last_login_date, Guild = new(guild.Db_id, guild.Name ?? "", guild.Emblem, guild.Level),
    };

    public static Person Of(alliance_member_mini_info member, guild_mini_info guild) =>
        new(member.Pc_db_id, member.Name ?? "", member.Level, member.Unit_meta_id, member.Cp, member.Status == ardo_define.social_status.online)
        {
            LastSeen = member.Last_login_date, Guild = new(guild.Guild_db_id, guild.Guild_name ?? "", guild.Guild_emblem, guild.Guild_level),
        };

    /// <summary>Guild applicants have no guild. The message doesn't tell whether they are online, so they count as online.</summary>
    public static Person Of(GuildApplicantInfo applicant) =>
        new(applicant.Player_db_id, applicant.Name ?? "", applicant.Level, applicant.Unit_meta_id, applicant.Cp, IsOnline: true);

    public static Person Of(zone_player_info near) => new(near.Pc_db_id, near.Name ?? "", near.Level, near.Unit_meta_id, near.Cp, IsOnline: true)
    {
        Guild = new(near.Guild_db_id, near.Guild_name ?? "", near.Guild_emblem, near.Guild_level),
    };

    public static Person Of(SearchCharacterInfo found) =>
        new(found.Pc_db_id, found.Pc_name ?? "", found.Pc_level, MetaTable.Instance.Get<character_data>(found.Pc_meta_id)?.Unit_meta_id ?? 0,
            found.Pc_cp, found.Is_online)
        {
            Guild = new(found.Guild_db_id, found.Guild_name ?? "", found.Guild_emblem, 0),
        };

    public static Person Of(pkzone_wanted_player_info hunted) =>
        new(hunted.Pc_db_id, hunted.Name ?? "", hunted.Character_level,
            MetaTable.Instance.Get<character_data>(hunted.Character_meta_id)?.Unit_meta_id ?? 0, 0, IsOnline: true)
        {
            Guild = new(hunted.Guild_db_id, hunted.Guild_name ?? "", hunted.Guild_emblem, hunted.Guild_level),
        };

    /// <summary>Returns all guild members except the player's own character, in the guild's order.</summary>
    public static IEnumerable<Person> MembersOf(GuildInfo? guild) =>
        (guild?.Members ?? []).Where(member => member.Player_db_id != DataManager.Instance.Access<Data.Account>().CharacterDbID)
            .Select(member => Of(member, guild!));

    public bool Equals(Person? other) => DbId == other?.DbId;

    public override int GetHashCode() => DbId.GetHashCode();
}
