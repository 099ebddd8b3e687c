/*
 * Models the storage page, which shows either the guild's or the alliance's items, and offers the
 * deeds of the guild shop. Request opens a tab by setting m_items and m_isAlliance together, and
 * Take then accepts answers for just that tab. A distribution isn't worked out locally but
 * followed by a new request for the contents. Leaving, or losing the guild, closes the page, and
 * its items are then no longer compared.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Realm.World;
using ardo_define;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_guild;
using store_meta;
using storeproduct_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The storage of the guild or its alliance, and the guild shop, whose goods for masters go to the storage.</summary>
sealed class GuildStorageScreen(RandomPlayer player) : GuildPage(player)
{
    static readonly store_category_e[] s_shelves = [store_category_e.guild_metertial, store_category_e.guild_metertial_master];

    /// <summary>The shown items; null while the page is closed.</summary>
    List<ItemInfo>? m_items;

    /// <summary>
    /// Which storage the page showed last. It outlasts the page, so the expansion and log deeds
    /// still use it when m_items is null.
    /// </summary>
    bool m_isAlliance;

    /// <summary>
    /// HandOut needs an item to pick, so it has a weight of 0 unless the page is open and filled,
    /// and the player is the master.
    /// </summary>
    public override IEnumerable<Deed> Deeds => Own.Id == 0 ? [] :
    [
        new(2, Open),
        new(IsMaster && m_items?.Count > 0 ? 8 : 0, HandOut),
        new(1, () => new cq_guild_storage_expansion { Expansion_count = 1, Alliance_storage = m_isAlliance }),
        new(1, () => new cq_guild_storage_log { Is_input = Log.OneIn(2), Count = 50, Alliance_storage = m_isAlliance }),
        new(3, () => Log.Pick(Products()) is var product ? new cq_buy_product
        {
            Product_instance_id = product!.Meta_id, Buy_count = (short)Log.Random.Next(1, 3), Price1_value = product.Price1_value,
        } : null),
        new(1, () => new cq_store_product_list { Category = (int)Log.Pick(s_shelves), Force_refresh = Log.OneIn(2) }),
    ];

    public override void Forget() => m_items = null;

    public override void Leave() => m_items = null;

    public override void Renew(GuildInfo guild)
    {
        // The tab of a former alliance closes.
        if (m_isAlliance && guild.Alliance_db_id == 0 && m_items is not null)
            Request(ofAlliance: false);
    }

    public override void Take(Record message)
    {
        if (m_items is null)
            return;
        // After a change of tab, the answer for the previous one may still arrive; it must not
        // replace the items of the new tab.
        if (message is sa_guild_storage storage && storage.Alliance_storage == m_isAlliance)
            m_items = storage.Items ?? [];
        else if (message is sa_guild_storage_distributions)
            Player.Send(new cq_guild_storage { Alliance_storage = m_isAlliance });
    }

    protected override IEnumerable<Fact> Compare(Guild guild, GuildMember self, Avatar avatar)
    {
        if (GuildGrades.IsMaster(self.Grade))
            yield return new("handed out", Own.Info!.Distribute_count, Play.Game.Get<GuildStorage>().HandedOut(guild));
        if (m_items is not null)
        {
            // Both storages are the same kind of state, kept under the alliance's ID or the
            // guild's.
            List<Item> items = Play.Game.Accounts.Entity(m_isAlliance ? guild.Alliance : guild.Id).Get<GuildStorageState>().Items;
            yield return new(m_isAlliance ? "alliance storage" : "guild storage", Fact.Set(m_items.Select(item => (item.Item_db_id, item.Item_count))),
                Fact.Set(items.Select(item => (item.Id, item.Count))));
        }
    }

    IEnumerable<storeproduct_data> Products() => Play.Game.Data.Rows<storeproduct_data>().Values
        .Where(product => s_shelves.Contains(Play.Game.Data.Find<store_data>(product.Store_meta_id)?.Type ?? 0)).OrderBy(product => product.Meta_id);

    /// <summary>
    /// Returns null because Request sends the messages itself. Without guild data or an alliance,
    /// the comparison is false and the guild's tab opens.
    /// </summary>
    Record? Open()
    {
        Request(ofAlliance: Own.Info?.Alliance_db_id > 0 && Log.OneIn(2));
        return null;
    }

    void Request(bool ofAlliance)
    {
        (m_items, m_isAlliance) = ([], ofAlliance);
        // Sent after the fields are set, since Take drops answers while m_items is null or the tab
        // differs.
        Player.Send(new cq_guild_storage { Alliance_storage = ofAlliance });
        if (ofAlliance)
            Player.Send(new cq_alliance_member_info { Alliance_db_id = Own.Info!.Alliance_db_id });
    }

    Record? HandOut()
    {
        ItemInfo item = Log.Pick(m_items!)!;
        // An alliance's storage hands out to the IDs in AllianceScreen.Guilds, a guild's storage
        // to the characters of its members.
        long[] all = m_isAlliance ? Player.Part<AllianceScreen>().Guilds : [.. Own.Info!.Members.Select(member => member.Player_db_id)];
        // One or two draws, and the same recipient drawn twice counts once. At least one remains,
        // so the division below can't be by zero.
        long[] whom = [.. Enumerable.Range(0, Log.Random.Next(1, 3)).Select(_ => Log.Pick(all)).Distinct()];
        // Up to three each, as far as the stack reaches. Five items for two recipients give 5 / 2
        // = 2, so 1 or 2 each. One item for two gives 0, which is raised to 1 to keep the range
        // valid.
        int each = Log.Random.Next(1, Math.Max(1, Math.Min(3, item.Item_count / whom.Length)) + 1);
        Player.Send(new cq_guild_storage_distributions
        {
            Alliance_storage = m_isAlliance,
            Distributions = [.. whom.Select(id => new Distribution { Src_item_db_id = item.Item_db_id, Item_count = each, Dst_member_pc_db_id = id })],
        });
        // Handing out from the guild's storage changes the count that Compare reads from Own.Info,
        // so the guild's data is requested afresh.
        return m_isAlliance ? null : new cq_guild_info { Guild_db_id = Own.Id };
    }
}
