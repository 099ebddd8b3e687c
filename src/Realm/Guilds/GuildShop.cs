using Ardo.Realm.Commerce;
using Ardo.Realm.Quests;
using store_meta;
using storeproduct_meta;

namespace Ardo.Realm.Guilds;

/// <summary>The restocking of guild shops: every week, or at once for diamonds.</summary>
public sealed class GuildShop(GameServer server) : IFeature
{
    // Restocking costs this many times the basic price at most; the client has the same limit.
    const int DearestStep = 5;

    Calendar Calendar => server.Calendar;

    internal static bool IsGuildCategory(store_category_e category) => category is store_category_e.guild_metertial or store_category_e.guild_metertial_master;

    /// <summary>Returns when the shop is next restocked free of charge, and by what the basic price is multiplied for restocking it now.</summary>
    internal (long Refresh, int Step) StateFor(Character character, store_category_e category) =>
        (Calendar.DayAfter(Calendar.StartOf(QuestPeriod.Week, new()), Calendar.CycleDays).Ticks,
            Math.Min(DearestStep, WeekOf(character, category).Renewals + 1));

    /// <summary>Restocks a shop category for diamonds. Returns an error code, or null for success.</summary>
    internal ResultCode_e? Renew(Character character, store_category_e category)
    {
        if (!IsGuildCategory(category) || server.Get<GuildRegistry>().Of(character)?.Find(character.Id) is not { } self)
            return ResultCode_e.STORE_NOT_GUILD_MEMBER;
        if (category == store_category_e.guild_metertial_master && !GuildGrades.IsMaster(self.Grade))
            return ResultCode_e.GUILD_PERMISSION;
        BuyLimits limits = new(server);
        storeproduct_data[] bought = [.. server.Data.Rows<storeproduct_data>().Values.Where(product => product.Buy_limit_type == BuyLimitType_e.week
            && server.Data.Find<store_data>(product.Store_meta_id)?.Type == category && limits.Bought(character, product) > 0)];
        // Nothing has been bought this week, so there is nothing to restock.
        if (bought.Length == 0)
            return ResultCode_e.STORE_FORCE_COUNT_MAX;
        if (!server.Wallet.Pay(character, Price.Diamond((long)server.Data.Config.store_guild_reset_diamond * StateFor(character, category).Step)))
            return ResultCode_e.DIAMOND_LACK;
        WeekOf(character, category).Renewals++;
        foreach (storeproduct_data product in bought)
            limits.Of(character, product).Remove(product.Meta_id);
        return null;
    }

    /// <summary>
    /// Returns how often a shop category was restocked this week. This is counted per guild for the masters' category, and per character for the other one.
    /// </summary>
    GuildShopState WeekOf(Character character, store_category_e category)
    {
        GuildRegistry book = server.Get<GuildRegistry>();
        GuildShopState week = category == store_category_e.guild_metertial_master && book.Of(character) is { } guild
            ? book.Get<GuildShopState>(guild) : character.Get<GuildShopState>();
        DateTime now = Calendar.StartOf(QuestPeriod.Week, new());
        if (week.Began < now)
            (week.Began, week.Renewals) = (now, 0);
        return week;
    }
}
