/*
 * Turns guilds, members and applicants into the messages that clients display. Short and Applicant
 * use stored data only, whereas Full first copies the current values of all characters in memory
 * into their member entries through Renew. It then passes the same characters to Info, which adds
 * what only a loaded character can tell, such as guild points. Members who aren't in memory appear
 * with the values saved when they were last renewed. Building the full form therefore also changes
 * the guild's stored data.
 */
using Ardo.Realm.Bots;
using Ardo.Realm.Social;
using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>Creates the messages that describe guilds and their members.</summary>
sealed class GuildInfoBuilder(GameServer server)
{
    /// <summary>Returns the short form for lists and for players outside of the guild.</summary>
    public static GuildInfoMinimal Short(Guild guild) => new()
    {
        Db_id = guild.Id, Name = guild.Name, Emblem = guild.Emblem, Level = (short)guild.Level, Guild_member_count = guild.Members.Count,
        Guild_master_name = guild.Master?.Name ?? "", Guild_master_level = (short)(guild.Master?.Level ?? 0),
        Introduce = guild.Introduction, Notice = "", Automatic_join_approval = guild.TakesAll, Join_min_level = (short)guild.LeastLevel,
        Guild_token = guild.Stamps, Guildwar_enabled = guild.Fights, Guild_rank_point = guild.SeasonPoints, Guildwar_ranking_point = guild.Wars.Rating,
        Guildwar_total_count = guild.Wars.All,
        Hunt_win_count = guild.Wars.HuntsWon, Hunt_lose_count = guild.Wars.HuntsLost,
        Free_for_all_win_count = guild.Wars.MeleesWon, Free_for_all_lose_count = guild.Wars.MeleesLost,
        Occupation_win_count = guild.Wars.FlagsWon, Occupation_lose_count = guild.Wars.FlagsLost,
    };

    /// <summary>Returns the full form with the current data of its members.</summary>
    public GuildInfo Full(Guild guild)
    {
        // Looked up once and used twice: to refresh the stored entries, and to tell Info which
        // members have a loaded character.
        Dictionary<long, Character> awake = OnlineCharacters();
        // Must run before the message is built, since the total power and the member list are read
        // from the stored entries.
        foreach (GuildMember member in guild.Members)
        {
            if (awake.TryGetValue(member.Id, out Character? character))
                Renew(member, character);
        }
        // The power is summed as long and then capped, because the message field is an int: two
        // members with 1,500,000,000 each make 3,000,000,000, which is sent as 2,147,483,647. The
        // sort is stable, so online members come first and the order within both groups stays that
        // of the guild's list.
        return new()
        {
            Db_id = guild.Id, Name = guild.Name, Emblem = guild.Emblem, Level = (short)guild.Level, Exp = guild.Exp,
            Introduce = guild.Introduction, Notice = guild.Notice, Automatic_join_approval = guild.TakesAll, Join_min_level = (short)guild.LeastLevel,
            Guildwar_enabled = guild.Fights, Guildwar_req_grade = guild.WarGrade, Applicant_count = (short)guild.Applicants.Count,
            Guild_token = guild.Stamps, Guild_money_gold = guild.Gold, Guild_money_key = guild.Keys,
            Guild_rank_point = guild.SeasonPoints, Guildwar_ranking_point = guild.Wars.Rating, Guildwar_total_count = guild.Wars.All,
            Hunt_win_count = guild.Wars.HuntsWon, Hunt_lose_count = guild.Wars.HuntsLost,
            Free_for_all_win_count = guild.Wars.MeleesWon, Free_for_all_lose_count = guild.Wars.MeleesLost,
            Occupation_win_count = guild.Wars.FlagsWon, Occupation_lose_count = guild.Wars.FlagsLost,
            // With this flag, the client asks for confirmation before the last player leaves the guild. A guild led by a bot continues without players.
            Is_last_player = guild.Master is { } master && !server.Get<GuildMembers>().IsBot(master)
                && guild.Members.Count(member => !server.Get<GuildMembers>().IsBot(member)) == 1,
            Alliance_db_id = guild.Alliance, Total_cp = (int)Math.Min(int.MaxValue, guild.Members.Sum(member => (long)member.Power)),
            Members = [.. guild.Members.Select(member => Info(member, awake.GetValueOrDefault(member.Id))).OrderByDescending(member => member.Online)],
        };
    }

    /// <summary>Updates the stored data that other members see of a character.</summary>
    public GuildMember Renew(GuildMember member, Character character)
    {
        // Changes the given entry in place and returns the same object, so that callers can go on
        // using it in an expression. Grade, contributions and donations aren't touched.
        CharacterDirectory characterDirectory = server.Get<CharacterDirectory>();
        (member.Name, member.Level, member.Unit, member.Power) = (character.Name, character.Level, characterDirectory.UnitOf(character),
            characterDirectory.PowerOf(character));
        member.Seen = characterDirectory.LastSeen(character);
        return member;
    }

    /// <summary>
    /// Applicants are kept as GuildMember entries as well; for them, Since is the time of the
    /// application rather than of joining.
    /// </summary>
    public static GuildApplicantInfo Applicant(GuildMember who) => new()
    {
        Player_db_id = who.Id, Level = (short)who.Level, Unit_meta_id = who.Unit, Name = who.Name, Apply_date = who.Since.Ticks, Cp = who.Power,
    };

    /// <summary>
    /// The character is null for members who aren't in memory. Having one doesn't mean being
    /// online, because bots are always included, so the directory is asked for the online state.
    /// </summary>
    GuildMemberInfo Info(GuildMember member, Character? awake)
    {
        // The counters of a member aren't reset when a day or week passes. They are compared with
        // the current period here instead: a contribution saved for week 11 is shown as 0 in week
        // 12.
        GuildPeriods clock = new(server);
        // For a loaded character, the donations come from the treasury's record. Otherwise the
        // count saved in the member entry is used if it is from today, and the number of resets is
        // shown as 0.
        GuildDonationState? gifts = awake is null ? null : server.Get<GuildTreasury>().GiftsOf(awake);
        return new()
        {
            Player_db_id = member.Id, Level = (short)member.Level, Unit_meta_id = member.Unit, Name = member.Name, Grade = member.Grade, Cp = member.Power,
            Join_date = member.Since.Ticks, Last_login_date = member.Seen.Ticks, Online = awake is not null && server.Get<CharacterDirectory>().IsOnline(awake),
            Point = awake is null ? 0 : (int)Rules.Wallet.AmountOf(awake, money_meta.money_type_e.guild_point),
            Contribution = member.Contribution, Contribution_week_number = member.Week,
            This_week_contribution = member.Week >= clock.Week ? member.WeekContribution : 0,
            Donation_count = (short)(gifts?.Count ?? (member.DonationDay >= clock.Today ? member.Donations : 0)),
            Donation_reset_count = (short)(gifts?.Renewals ?? 0),
        };
    }

    // Characters that are online, and all bots, which are in memory anyway.
    Dictionary<long, Character> OnlineCharacters() =>
        server.Players.Select(player => player.Session?.Character).OfType<Character>().Concat(server.Get<BotCharacters>().All)
        .DistinctBy(character => character.Id).ToDictionary(character => character.Id);
}
