using Ardo.Realm.Quests;
using storeproduct_meta;

namespace Ardo.Realm.Commerce;

/// <summary>Purchase limits of products per day, week or month or in total. They apply to a character, an account or a guild.</summary>
sealed class BuyLimits(GameServer server)
{
    public const int None = -1;

    Calendar Calendar => server.Calendar;

    /// <summary>Returns how many units of the product can still be bought; <see cref="None"/> for no limit.</summary>
    public int Left(Character character, storeproduct_data product)
    {
        if (!IsLimited(product))
            return None;
        return Math.Max(0, product.Buy_limit_count - Bought(character, product));
    }

    public void Count(Character character, storeproduct_data product, int count)
    {
        if (IsLimited(product))
            Of(character, product)[product.Meta_id] = new(Bought(character, product) + count, server.Now);
    }

    /// <summary>Returns how many units of the product were bought in the current period.</summary>
    public int Bought(Character character, storeproduct_data product) =>
        Of(character, product).TryGetValue(product.Meta_id, out Purchase? last) && IsPresent(product.Buy_limit_type, last.At, character) ? last.Count : 0;

    static bool IsLimited(storeproduct_data product) => product.Buy_limit_type != BuyLimitType_e._BEGIN && product.Buy_limit_count != None;

    /// <summary>Returns the purchases that count for a product's limit. Removing an entry resets the limit.</summary>
    internal Dictionary<int, Purchase> Of(Character character, storeproduct_data product) => (product.Buy_limit_owner_type switch
    {
        BuyLimitOwnerType_e.account => character.Account!.Get<Purchases>(),
        BuyLimitOwnerType_e.guild when server.Get<Guilds.GuildRegistry>().Of(character) is { } guild =>
            server.Get<Guilds.GuildRegistry>().Get<Purchases>(guild),
        _ => character.Get<Purchases>(),
    }).Products;

    bool IsPresent(BuyLimitType_e period, DateTime at, Character character) => period switch
    {
        BuyLimitType_e.day => at >= Calendar.Today,
        BuyLimitType_e.week => at >= Calendar.StartOf(QuestPeriod.Week, character.Get<QuestLog>()),
        BuyLimitType_e.month => Calendar.MonthOf(at) == Calendar.MonthOf(server.Now),
        BuyLimitType_e.term => at + MonthlyPass.Lasts > server.Now,
        _ => true,
    };
}
