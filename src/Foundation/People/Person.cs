using Ardo.Data;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_party;
using ardo_msg_social;
using character_meta;

namespace Ardo.People;

/// <summary>Somebody as a list shows him, whichever message has told of him. Two are the same when it is the same character.</summary>
public sealed record Person(long DbId, string Name, int Level, int UnitMetaId, int Power, bool IsOnline)
{
    /// <summary>When he was there last, in ticks; 0 when nobody has said.</summary>
    public long LastSeen { get; init; }

    public PersonGuild Guild { get; init; }

    /// <summary>What can be done with him, in the order of the row's buttons.</summary>
    public IReadOnlyList<PersonAction> Deeds { get; init; } = [];

    /// <summary>Words in the place of the buttons: why there is nothing to do.</summary>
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

    /// <summary>Whoever applies to a guild has none; whether he is there isn't told.</summary>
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

    /// <summary>All of a guild but the player, and who is there before the others.</summary>
    public static IEnumerable<Person> MembersOf(GuildInfo? guild) =>
        (guild?.Members ?? []).Where(member => member.Player_db_id != DataManager.Instance.Access<Data.Account>().CharacterDbID)
            .OrderByDescending(member => member.Online)
            .Select(member => Of(member, guild!));

    public bool Equals(Person? other) => DbId == other?.DbId;

    public override int GetHashCode() => DbId.GetHashCode();
}
