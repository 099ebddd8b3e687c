/*
 * Checks which ids BadgeManager lists under a badge type, and when they go away again. A test puts
 * rows into MetaTable and fills the models of DataManager, with items going in through Own. It
 * then hands over a server packet with AddBadgePacket, asks for a recount with UpdateBadge, or
 * relies on a model that refreshes its badges itself, and reads the result with GetBadgeIds. The
 * tables and managers are shared singletons, so the steps inside a test build on one another and
 * their order matters.
 */
using Ardo.Badges;
using Ardo.Guilds;
using ardo_msg_event;
using ardo_msg_mail;
using Ardo.Wire;
using attendance_meta;
using guild_meta;
using item_meta;
using itemgrowth_meta;
using recipe_meta;

namespace Ardo.Data;

public class BadgeRuleTests : GameHost
{
    static MetaTable Tables => MetaTable.Instance;

    static BadgeManager Badges => BadgeManager.Instance;

    /// <summary>
    /// A read mail loses its dot unless its type is system. Mail 1 is read and of type account,
    /// mail 2 is read but of type system, and mail 3 is unread, so 2 and 3 remain.
    /// </summary>
    [Fact]
    public void MailsOfTheSystemKeepTheirDot()
    {
        mail_info Mail(long id, mail_type_e type, bool read) => new() { Mail_id = id, Mail_type_code = type, Read_flag = read };
        Badges.AddBadgePacket(eBadgeType.MailItem, new sa_mail_list
        {
            Box_type = mail_box_type_e.notice,
            Mail_info_list = [Mail(1, mail_type_e.account, true), Mail(2, mail_type_e.system, true), Mail(3, mail_type_e.notice, false)],
        });
        Assert.Equal([2L, 3L], Badges.GetBadgeIds(eBadgeType.MailNoticeTab));
        // The two boxes are kept apart: an empty list for the mail box must not wipe the ids of
        // the notice box, which MenuMail shows too. Only the notice packet without mails further
        // down does that.
        Badges.AddBadgePacket(eBadgeType.MailItem, new sa_mail_list { Box_type = mail_box_type_e.mail, Mail_info_list = [] });
        Assert.Equal([2L, 3L], Badges.GetBadgeIds(eBadgeType.MenuMail));
        Badges.AddBadgePacket(eBadgeType.MailItem, new sa_mail_list { Box_type = mail_box_type_e.notice });
        Assert.Empty(Badges.GetBadgeIds(eBadgeType.MenuMail));
    }

    /// <summary>
    /// The id of the badge is the receivable day. With 1 received and 2 receivable, day 2 has a
    /// badge. With 2 and 2 nothing is left to take, and day 4 lies beyond the three rows of the
    /// table.
    /// </summary>
    [Theory]
    [InlineData(1, 2, true)]
    [InlineData(2, 2, false)]
    [InlineData(3, 4, false)]
    public void UnclaimedAttendanceDayHasABadge(int received, int receivable, bool shown)
    {
        Tables.With(Enumerable.Range(1, 3).Select(id => new attendance_data { Meta_id = id, AttendanceType = (int)AttendanceType_e.AttendanceMonth }));
        Badges.AddBadgePacket(eBadgeType.AccessItem, new sa_attendance_list
        {
            ReceiveCnt = (short)received, ReceivableCnt = (short)receivable,
        });
        Assert.Equal(shown, Badges.GetBadgeIds(eBadgeType.AccessAttendanceTab).Contains(receivable));
    }

    /// <summary>
    /// Recipe 1 needs exactly 50 gold and 3 pieces of item 5, so the other two cases miss by one.
    /// Recipe 2 is locked and recipe 3 asks for making level 2. Neither names a cost, so they would
    /// turn up as extra ids if those two conditions were ignored.
    /// </summary>
    [Theory]
    [InlineData(50, 3, true)]
    [InlineData(49, 3, false)]
    [InlineData(50, 2, false)]
    public void WhatCanBeMadeHasADot(int gold, int ore, bool shown)
    {
        Tables.With(
            new recipe_data
            {
                Meta_id = 1, Type = recipe_type_e.equip, Need_gold = 50, Unlock = true, Making_level = 1,
                Need_item_list = [new() { Item_meta_id = 5, Count = 3 }],
            },
            new recipe_data { Meta_id = 2, Type = recipe_type_e.equip, Unlock = false },
            new recipe_data { Meta_id = 3, Type = recipe_type_e.equip, Unlock = true, Making_level = 2 });
        DataManager.Instance.Player = new FakePlayerUnit { [SyncVar.PC_GOLD2] = gold };
        Own((10, new() { Meta_id = 5, Item_type = ItemType_e.EtcAdjurvants }, ore, 0));
        DataManager.Instance.Access<Making>().AddBookMark(1);
        Badges.UpdateBadge(eBadgeType.SmithyItem);
        Badges.UpdateBadge(eBadgeType.SmithyBookMarkTab);
        Assert.Equal(shown ? [1L] : [], Badges.GetBadgeIds(eBadgeType.SmithyBlackSmithItem));
        Assert.Equal(shown ? [1L] : [], Badges.GetBadgeIds(eBadgeType.SmithyBookMarkItem));
        // No UpdateBadge follows, so the change of the item count has to refresh the smithy badge
        // by itself.
        DataManager.Instance.Access<Item>().UpdateElement(new() { Item_db_id = 10, Item_meta_id = 5, Item_count = 1 });
        Assert.Empty(Badges.GetBadgeIds(eBadgeType.SmithyBlackSmithItem));
    }

    /// <summary>
    /// Separate stacks of the same plate count together, and two are not enough. The second call of
    /// Own adds to the first and registers row 7 once more, so With has to accept a repeated row.
    /// </summary>
    [Fact]
    public void ThreeLoosePlatesCanBecomeOne()
    {
        item_data plate = new() { Meta_id = 7, Item_type = ItemType_e.Plate };
        Own((1, plate, 1, 0), (2, plate, 1, 0));
        Badges.UpdateBadge(eBadgeType.PlateItem);
        Assert.Empty(Badges.GetBadgeIds(eBadgeType.PlateComposeTab));
        Own((3, plate, 1, 0));
        Badges.UpdateBadge(eBadgeType.PlateItem);
        Assert.Equal([1L], Badges.GetBadgeIds(eBadgeType.PlateComposeTab));
    }

    /// <summary>An equipped socket item has a badge if it can still grow and the player has an unequipped socket item of its group as material.</summary>
    [Theory]
    [InlineData(1, 100, 10, 21)]
    [InlineData(2, 100, 10, 0)]
    [InlineData(1, 100, 100, 0)]
    [InlineData(1, 100, 10, 0, 0)]
    public void AJewelGrowsByItsOwnKind(int looseGroup, int looseExp, int wornExp, long shown, int next = 9)
    {
        // A wornExp of 100 already fills Max_exp, and a next of 0 leaves no item to grow into.
        // Either one rules out the badge for jewel 21.
        Tables.With(new itemgrowth_data { Meta_id = 1, Max_exp = 100, Complete_item_meta_id = next });
        item_data Jewel(int id, int group) =>
            new() { Meta_id = id, Item_type = ItemType_e.SocketItem, Itemgrowth_meta_id = 1, EquipgroupType = (EquipGroupType_e)group };
        // Item 20 and jewel 21 name each other as link, which makes 21 the worn jewel, while 22
        // has link 0 and is loose. The growstone must not pass for material: with looseGroup 2 it
        // is there, and still no badge is expected.
        Own((20, new() { Meta_id = 1, Item_type = ItemType_e.EquipNormal }, 1, 21),
            (30, new() { Meta_id = 4, Item_type = ItemType_e.Dragonjewel_growstone, EquipgroupType = (EquipGroupType_e)3 }, 1, 0));
        Own((21, Jewel(2, 1), 1, 20), (22, Jewel(3, looseGroup), 1, 0));
        Item items = DataManager.Instance.Access<Item>();
        foreach ((long id, int exp) in new[] { (21L, wornExp), (22L, looseExp) })
        {
            // The new Exp is written back with SetElement before the badges are updated, because
            // the update reads the model and not this variable.
            Assert.True(items.GetElement(id, out Item.Element jewel));
            jewel.Exp = exp;
            items.SetElement(jewel);
        }
        Badges.UpdateBadge(eBadgeType.SocketItem);
        Assert.Equal(shown == 0 ? [] : [shown], Badges.GetBadgeIds(eBadgeType.SocketUpgradeUpItem));
    }

    /// <summary>The menu shows a dot if an item of the type Reinforcepower can raise a potential. A potential can't exceed the player's level.</summary>
    [Theory]
    [InlineData(5, ItemType_e.Reinforcepower, true)]
    [InlineData(1, ItemType_e.Reinforcepower, false)]
    [InlineData(5, ItemType_e.reinforceMaterial, false)]
    public void WhatFeedsAPotentialHasADot(int level, ItemType_e thing, bool shown)
    {
        // The Type of the row decides where its id 1 appears: the update is asked for
        // PotentialItem, but the id is read from PotentialShoesItem.
        Tables.With(new potential_meta.potential_data { Meta_id = 1, Type = EquipType_e.Shoes, Level_data_list = [new(), new()] });
        DataManager.Instance.Player = new FakePlayerUnit { [SyncVar.UNIT_LEVEL] = level };
        Own((10, new() { Meta_id = 5, Item_type = thing }, 1, 0));
        Badges.UpdateBadge(eBadgeType.PotentialItem);
        Assert.Equal(shown ? [1L] : [], Badges.GetBadgeIds(eBadgeType.PotentialShoesItem));
        Assert.Equal(shown, Badges.GetBadgeIds(eBadgeType.MenuMain).Any());
    }

    /// <summary>A player who has left a guild can't give anything to the next one for a day.</summary>
    [Theory]
    [InlineData(25, true)]
    [InlineData(1, false)]
    public void GoldForTheGuildHasADotWhenItCanBeGiven(int hoursSinceLeaving, bool shown)
    {
        Tables.With(new guild_data { Meta_id = GuildLookups.GUILD_META_ID, Level_infos = [new() { Level = 1, Donation_count = 5 }] });
        // The leave date has to be there before the guild info. No UpdateBadge follows, so
        // SetGuildInfo is the last step that can set the dot.
        GuildManager.Instance.SetLeaveDate(TimeManager.Instance.GetCurrentTime(false).AddHours(-hoursSinceLeaving).Ticks);
        GuildManager.Instance.SetGuildInfo(new()
        {
            Db_id = 7, Level = 1, Members = [new() { Player_db_id = DataManager.Instance.Access<Account>().CharacterDbID }],
        });
        Assert.Equal(shown, Badges.GetBadgeIds(eBadgeType.GuildDonationItem).Any());
    }

    /// <summary>
    /// Registers the rows before it inserts the elements that refer to them by Item_meta_id. Link
    /// is the db id of the item this one is joined with, or 0 for a loose one.
    /// </summary>
    static void Own(params (long Id, item_data Row, int Count, long Link)[] things)
    {
        Tables.With(things.Select(thing => thing.Row));
        foreach ((long id, item_data row, int count, long link) in things)
            DataManager.Instance.Access<Item>().InsertElement(
                new() { Item_db_id = id, Item_meta_id = row.Meta_id, Item_count = count, Link_item_db_id = link }, bNew: false);
    }
}
