/*
 * Decides through Check whether a purchase is allowed, and through TryGiveToOther where the bought
 * item ends up. Both start from the product's shelf, the category of the store it belongs to, and
 * look up the guild anew on each call. The class keeps no state of its own.
 */
using Ardo.Realm.Commerce;
using ardo_define_guild;
using guild_meta;
using store_meta;
using storeproduct_meta;

namespace Ardo.Realm.Guilds;

/// <summary>
/// Decides which guild shop products a character can buy, by the guild's level and the member's grade. Items from the masters' category go to the guild's
/// storage, not to the buyer.
/// </summary>
sealed class GuildShopRule(GameServer server) : IShopRule
{
    GuildRegistry Guilds => server.Get<GuildRegistry>();

    public ResultCode_e? Check(Character character, storeproduct_data product)
    {
        store_category_e shelf = ShelfOf(product);
        // A product outside the guild categories and without any guild condition is left alone
        // here, so characters without a guild can buy it.
        if (!GuildShop.IsGuildCategory(shelf) && product.Guild_member_grade == 0 && product.Need_guild_grade == 0)
            return null;
        Guild? guild = Guilds.Of(character);
        // Membership has to be tested first, because the later cases use guild and self without
        // null checks.
        return guild?.Find(character.Id) is not { } self ? ResultCode_e.STORE_NOT_GUILD_MEMBER
            : server.Get<GuildMembers>().IsInWaitingPeriod(character) ? ResultCode_e.GUILD_LEAVE_PENALTY
            : GuildShop.IsGuildCategory(shelf) && !Guilds.Has(guild, GuildUnlockType_e.Shop, shelf == store_category_e.guild_metertial ? 0 : 1)
                ? ResultCode_e.STORE_CONDITION_ERROR
            : product.Guild_member_grade == GuildMemberGrade_e.Master && self.Grade != GuildMemberGrade_e.Master ? ResultCode_e.GUILD_PERMISSION
            : product.Need_guild_grade != 0 && (GradeOf(guild) == 0 || GradeOf(guild) > product.Need_guild_grade) ? ResultCode_e.STORE_CONDITION_ERROR
            : null;
    }

    public bool TryGiveToOther(Character character, storeproduct_data product, int item, int count)
    {
        if (ShelfOf(product) != store_category_e.guild_metertial_master || Guilds.Of(character) is not { } guild)
            return false;
        server.Get<GuildStorage>().Put(guild, item, count, GuildItemSrc_e.MasterStore);
        return true;
    }

    store_category_e ShelfOf(storeproduct_data product) => server.Data.Find<store_data>(product.Store_meta_id)?.Type ?? 0;

    /// <summary>
    /// A lower number is a better grade, and 0 means no alliance. If grade 2 is needed, 1 and 2
    /// pass, while 0 and 3 fail.
    /// </summary>
    GuildGrade_e GradeOf(Guild guild) => server.Get<AllianceRegistry>().Of(guild)?.Find(guild.Id)?.Grade ?? 0;
}
