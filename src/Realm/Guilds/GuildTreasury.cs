/*
 * Keeps the gold, keys and experience of guilds and handles donations to them. Requests come in
 * through Donate and Renew, rewards through the handlers set in Register, and bots' gifts through
 * LetBotDonate. Both kinds of donation end in Take, which passes the gains on to Contribute, Earn
 * and AddExperience. Daily and weekly counts have no timer: each is stored with its day or week
 * and cleared when it is next used in a later one.
 */
using Ardo.Realm.Bots;
using ardo_define_guild;
using ardo_msg_guild;
using guild_meta;
using money_meta;

namespace Ardo.Realm.Guilds;

/// <summary>The gold, keys and experience of guilds, and the members' donations.</summary>
public sealed class GuildTreasury(GameServer server) : IFeature
{
    GuildRegistry Guilds => server.Get<GuildRegistry>();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_guild_donation>(Donate);
        handlers.On<cq_guild_refresh_donation_count>(Renew);
        // Rewards that go to the character's guild.
        server.RewardHandlers[RewardType_e.guild_exp] = (character, value, _) => For(character, guild => AddExperience(guild, value));
        server.RewardHandlers[RewardType_e.guild_money_gold] = (character, value, _) => For(character, guild => Earn(guild, value, 0));
        server.RewardHandlers[RewardType_e.guild_money_key] = (character, value, _) => For(character, guild => Earn(guild, 0, value));
        // The member is found without a null check, which relies on For passing the character's
        // own guild.
        server.RewardHandlers[RewardType_e.guild_contribution] = (character, value, _) =>
            For(character, guild => Contribute(guild, guild.Find(character.Id)!, value));
    }

    /// <summary>Takes an amount of any of the guild's currencies. Returns false and takes nothing if it doesn't have enough.</summary>
    internal bool PayWith(money_type_e money, Guild guild, int amount)
    {
        // Gold and keys go through Pay, which also sends the new balances; stamps are taken here
        // without a message. Any other currency gives false.
        if (money != money_type_e.territory_war_token)
            return money == money_type_e.guild_money_key ? Pay(guild, 0, amount) : money == money_type_e.guild_money_gold && Pay(guild, amount);
        if (guild.Stamps < amount)
            return false;
        guild.Stamps -= amount;
        return true;
    }

    /// <summary>Takes gold and keys from a guild. Returns false and takes nothing if it doesn't have enough.</summary>
    internal bool Pay(Guild guild, long gold, long keys = 0)
    {
        // Both balances are checked before either changes, so a price in gold and keys is taken
        // whole or not at all. Negative amounts are refused, since subtracting them would add
        // money.
        if (gold < 0 || keys < 0 || guild.Gold < gold || guild.Keys < keys)
            return false;
        (guild.Gold, guild.Keys) = (guild.Gold - gold, guild.Keys - keys);
        Tell(guild);
        return true;
    }

    /// <summary>
    /// Adds gold and keys and sends the new balances. Each amount is cut to the room left below
    /// long.MaxValue, so a balance 5 below it that earns 20 grows by 5 instead of overflowing.
    /// Negative amounts throw.
    /// </summary>
    internal void Earn(Guild guild, long gold, long keys = 0)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(gold);
        ArgumentOutOfRangeException.ThrowIfNegative(keys);
        (guild.Gold, guild.Keys) = (guild.Gold + Math.Min(gold, long.MaxValue - guild.Gold), guild.Keys + Math.Min(keys, long.MaxValue - guild.Keys));
        Tell(guild);
    }

    /// <summary>Adds experience to a guild and raises its level if necessary.</summary>
    internal void AddExperience(Guild guild, int exp)
    {
        int before = guild.Level;
        guild.Exp += exp;
        // Exp holds only the progress within the current level, and one gain can raise several
        // levels. If two levels need 100 and 200, a guild with 350 goes to 250 and then to 50, two
        // levels higher. A level whose Need_exp is 0 ends the loop, so experience just piles up
        // there.
        while (Guilds.LevelOf(guild) is { Need_exp: > 0 } level && guild.Exp >= level.Need_exp)
            (guild.Exp, guild.Level) = (guild.Exp - level.Need_exp, guild.Level + 1);
        if (guild.Level == before)
            return;
        Guilds.Tell(guild, new sn_guild_event { Guild_db_id = guild.Id, Type = GuildEvent_e.LEVEL_UP, Guild_name = guild.Name, Value = guild.Level });
        server.Get<GuildTags>().Show(guild);
    }

    /// <summary>
    /// Adds a contribution to the member's total and week, the guild's season points and, if the
    /// guild is in an alliance, its share there.
    /// </summary>
    internal void Contribute(Guild guild, GuildMember member, int contribution)
    {
        // Pays the last week before its contributions are replaced by those of the new one.
        server.Get<GuildSeasonRewards>().Turn();
        int week = new GuildPeriods(server).Week;
        // Has to run before Week is overwritten, because the old week decides whether the sum
        // starts again. A member with 40 from week 6 who gives 10 in week 7 ends up with 10, not
        // 50.
        member.WeekContribution = member.Week < week ? 0 : member.WeekContribution;
        member.Week = week;
        member.Contribution += contribution;
        member.WeekContribution += contribution;
        guild.SeasonPoints += contribution;
        server.Get<AllianceRegistry>().Of(guild)?.Find(guild.Id)?.Contribution += contribution;
    }

    void Donate(Player player, cq_guild_donation request)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        Character character = player.Session!.Character!;
        GuildDonation? row = Guilds.Row.Donations?.Find(row => row.Donate_type == request.Donate_type);
        // The first case that applies wins. Payment comes last because it takes the money, so a
        // request refused for another reason costs nothing. The earlier cases also ensure that
        // guild and row aren't null when they are used.
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : server.Get<GuildMembers>().IsInWaitingPeriod(character) ? ResultCode_e.GUILD_LEAVE_PENALTY
            : row is null ? ResultCode_e.GUILD_BAD_REQUEST
            : request.Value_count < 1 ? ResultCode_e.GUILD_DONATE_COUNT_ZERO
            : request.Value_count > Left(guild!, character) ? ResultCode_e.GUILD_DONATE_DAILY_COUNT_OVER
            : server.Wallet.Pay(character, new Rules.Price(row.Donate_type, (long)row.Donate_unit_amount * request.Value_count)) ? null
            : ResultCode_e.GUILD_NOT_ENOUGH_MONEY;
        if (player.Refuse<sa_guild_command_result>(problem))
            return;
        Take(guild!, self!, character, row!, request.Value_count);
        // The guild's gains are booked in Take; these points are the donor's own and go to the
        // wallet.
        server.Wallet.Earn(character, money_type_e.guild_point, (long)row!.Reward_pc_point * request.Value_count);
        GuildManagement.Answer(player, Id_e.cq_guild_donation, Guilds.Info(guild!));
    }

    /// <summary>Lets a bot donate once a day.</summary>
    internal void LetBotDonate(Guild guild, Character from)
    {
        // The bot's wallet isn't charged. The first donation row is used, and a count above 0
        // means that the bot has already given today.
        if (Guilds.Row.Donations is [var row, ..] && GiftsOf(from).Count == 0)
            Take(guild, guild.Find(from.Id)!, from, row, 1);
    }

    /// <summary>
    /// Books a donation for the member and the guild. Checks neither limit nor payment, so callers
    /// have to do both first.
    /// </summary>
    void Take(Guild guild, GuildMember from, Character character, GuildDonation row, int count)
    {
        DateTime today = new GuildPeriods(server).Today;
        // The member's own count is separate from the one in GiftsOf, which sets the daily limit,
        // and is cleared here on the first donation of a new day.
        if (from.DonationDay < today)
            (from.Donations, from.DonationDay) = (0, today);
        from.Donations += count;
        GiftsOf(character).Count += count;
        Contribute(guild, from, row.Reward_pc_contribution * count);
        Earn(guild, (long)row.Reward_guild_gold * count);
        AddExperience(guild, row.Reward_guild_exp * count);
    }

    /// <summary>
    /// Returns the character's donations of the current day. They count per account, so that a change of guild or character doesn't reset the limit.
    /// </summary>
    internal GuildDonationState GiftsOf(Character character)
    {
        // All bots belong to the same account, so the donations of bots count per character.
        GuildDonationState gifts = BotCharacters.IsBot(character) ? character.Get<GuildDonationState>() : character.Account!.Get<GuildDonationState>();
        DateTime today = new GuildPeriods(server).Today;
        // A new day clears the paid renewals along with the count. Only an older day is replaced,
        // so a clock that is set back doesn't give new donations.
        if (gifts.Day < today)
            (gifts.Day, gifts.Count, gifts.Renewals) = (today, 0, 0);
        return gifts;
    }

    /// <summary>Returns how many more times the character can donate today.</summary>
    int Left(Guild guild, Character character) => Guilds.LevelOf(guild).Donation_count - GiftsOf(character).Count;

    /// <summary>Resets the character's daily donation count, which costs diamonds.</summary>
    void Renew(Player player, cq_guild_refresh_donation_count request)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        GuildDonation? row = Guilds.Row.Donations?.Find(row => row.Donate_type == money_type_e.gold);
        // A renewal is sold only when no donations are left, and its limit and price come from the
        // row for gold. Payment is again the last step, after everything that can refuse the
        // request.
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : row is null || Left(guild!, player.Session!.Character!) > 0 ? ResultCode_e.GUILD_BAD_REQUEST
            : GiftsOf(player.Session.Character!).Renewals >= row.Reset_limit ? ResultCode_e.GUILD_DONATION_RESET_MAX
            : server.Wallet.Pay(player.Session!.Character!, Rules.Price.Diamond(row.Cost_reset)) ? null
            : ResultCode_e.GUILD_NOT_ENOUGH_DIANOND;
        if (player.Refuse<sa_guild_command_result>(problem))
            return;
        GuildDonationState gifts = GiftsOf(player.Session!.Character!);
        (gifts.Count, gifts.Renewals) = (0, gifts.Renewals + 1);
        GuildManagement.Answer(player, Id_e.cq_guild_refresh_donation_count);
    }

    /// <summary>
    /// Without a guild nothing happens, so such a reward is dropped.
    /// </summary>
    void For(Character character, Action<Guild> give)
    {
        if (Guilds.Of(character) is { } guild)
            give(guild);
    }

    /// <summary>
    /// Sends the full balances rather than the change, so it has to be called after they are
    /// updated.
    /// </summary>
    internal void Tell(Guild guild) =>
        Guilds.Tell(guild, new sn_guild_event
        {
            Guild_db_id = guild.Id, Type = GuildEvent_e.UPDATED_MONEY, Guild_money_gold = guild.Gold, Guild_money_key = guild.Keys,
        });
}
