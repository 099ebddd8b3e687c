/*
 * Tests how items, money and mail change together and what the client is told about it. The tests
 * change a character inside Game.Do, then compare its state with the messages that reached the
 * client. Restarts show that bags and letters are kept, and that a character who isn't connected
 * can still receive items.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_inventory;
using ardo_msg_mail;
using money_meta;
using result_code;
using Xunit;

namespace Ardo.Tests;

public sealed class InventoryTests : WorldHost
{
    [Fact]
    public void A_full_bag_fills_its_stacks_and_the_rest_comes_by_mail_even_to_who_sleeps()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        using (anna)
        {
            Character character = Find("Anna");
            Game.Do(() =>
            {
                // Equipped items take no room in the bag, so one slot stays free. Of the 223
                // potions, 94 fill the stack of 5 up to 99, 99 take the free slot, and 30 are left
                // for the mail.
                character.BagSize = character.Items.Count - character.Equips.Count + 1;
                // There is a stack with 5 of 99 potions, and one free slot.
                Game.Inventory.Give(character, RealmHost.Potion, 94 + 99 + 30);
            });
            sn_items_add added = anna.Expect<sn_items_add>();
            Assert.Equal([99, 99], added.Items.Select(item => item.Item_count));
            Assert.Equal(mail_box_type_e.mail, anna.Expect<sn_notice_new_mail>().Box_type);
        }
        Host.Restart();
        // Anna isn't connected now and her bag is full, so the sword is mailed; it joins the
        // letter that holds the 30 potions.
        Game.Do(() => Game.Inventory.Give(Find("Anna"), RealmHost.Sword, 1));
        Host.Restart();
        Game.Do(() =>
        {
            Character sleeping = Find("anna");
            Assert.Equal(198, Inventory.CountOf(sleeping, RealmHost.Potion));
            Assert.Equal([(RealmHost.Potion, 30), (RealmHost.Sword, 1)], Rest(sleeping).Single());

            // With a full inventory all further items are collected in as few mails as possible.
            for (int find = 0; find < 8; find++)
            {
                Game.Inventory.Give(sleeping, RealmHost.Potion, 10);
                Game.Inventory.Give(sleeping, RealmHost.Sword, 1);
            }
            // There are 110 potions, in stacks of 99 and 11, and 9 single swords, 11 entries in
            // all. After six rounds the first letter is full with 90 potions and 7 swords. Its
            // potion stack still grows to 99, and the second letter gets 11 potions and 2 swords.
            Assert.Equal([8, 3], Rest(sleeping).Select(letter => letter.Length));
            Assert.Equal(110, Rest(sleeping).SelectMany(letter => letter).Where(thing => thing.Item == RealmHost.Potion).Sum(thing => thing.Count));
        });
        Assert.NotEmpty(self.Items);

        static IEnumerable<(int Item, int Count)[]> Rest(Character character) =>
            character.Get<Inbox>().Letters.Select(letter => letter.Items.Select(item => (item.MetaId, item.Count)).ToArray());
    }

    /// <summary>With a full inventory a player would otherwise collect in vain for hours.</summary>
    [Fact]
    public void What_a_quest_needs_counts_as_soon_as_it_is_mailed_and_only_once()
    {
        // Changed before the restart, so that the game starts with a quest for 4 parcels. With 2
        // given, counting them again when the letter is emptied would show as 4.
        quest_meta.quest_data row = Host.Settings.Data!.Find<quest_meta.quest_data>(1)!;
        (row.Objective_type1, row.Objective_meta_id1, row.Objective_count1) = (ardo_define.QuestCategory_e.Collect, RealmHost.Parcel, 4);
        Host.Restart();
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        int size = character.BagSize;
        Game.Do(() =>
        {
            // Without any room the parcels must go by mail; the old size returns before the letter
            // is emptied.
            character.BagSize = 0;
            Game.Inventory.Give(character, RealmHost.Parcel, 2);
            character.BagSize = size;
        });
        Assert.Equal([2], character.Get<QuestLog>().Find(1)!.Counts);
        long letter = Assert.Single(character.Get<Inbox>().Letters).Id;
        anna.Ask<sa_mail_reward>(new cq_mail_reward { Reward_mail_infos = [new() { Mail_id = letter }] });
        Assert.Equal(2, Inventory.CountOf(character, RealmHost.Parcel));
        Assert.Equal([2], character.Get<QuestLog>().Find(1)!.Counts);
    }

    [Fact]
    public void Money_of_every_kind_is_paid_whole_or_not_at_all_and_told()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            Character character = Find("Anna");
            long gold = character.Gold;
            Game.Do(() =>
            {
                Game.Wallet.Earn(character, money_type_e.powder, 10);
                // Each price of 6 could be paid from 10 powder, but together they are 12, so
                // prices of one kind have to be added up first.
                Assert.False(Game.Wallet.Pay(character, new Price(money_type_e.powder, 6), new(money_type_e.powder, 6)));
                Assert.False(Game.Wallet.Pay(character, Price.Gold(-1)));
                Assert.False(Game.Wallet.Pay(character, Price.Gold(1), Price.Of(RealmHost.Potion, 6)));
                Assert.False(Game.Wallet.Pay(character, new Price(money_type_e.guild_money_gold, 1)));
                Assert.True(Game.Wallet.Pay(character, new Price(money_type_e.powder, 4), Price.Gold(gold), Price.Of(RealmHost.Potion, 5)));
                Game.Wallet.Earn(character, money_type_e.diamond, long.MaxValue);
                Game.Wallet.Earn(character, money_type_e.gold, 1L << 33);
            });
            // The order is powder, powder, gold, diamonds, gold; the refused payments between the
            // first two send no update. The diamonds are told as int.MaxValue, and 2 is the upper
            // 32 bits of 1L << 33, since 2^33 is 2 times 2^32.
            Assert.Equal([10, 6, 0, int.MaxValue, 2], Enumerable.Range(0, 5).Select(_ => Told(anna)));
            Assert.Equal((6, 1L << 33, 0), (Wallet.AmountOf(character, money_type_e.powder), character.Gold, Inventory.CountOf(character, RealmHost.Potion)));
            anna.Expect<sn_items_remove>();
        }
    }

    [Fact]
    public void A_request_that_fails_changes_nothing_and_is_refused()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            Character character = Find("Anna");
            long gold = character.Gold;
            // This handler fails only after it has answered, given items and money and sent a
            // letter, so there is something of each kind to undo.
            Game.Handlers.On<cq_transcend_capsule_make>(Stage.World, Id_e.cq_plateslot_lock, (player, _) =>
            {
                player.Send(Id_e.sa_plateslot_lock, new sa_transcend_capsule_make());
                Game.Inventory.Give(character, RealmHost.Potion, 200);
                Game.Wallet.Earn(character, money_type_e.gold, 5);
                Game.Mail.Send(character, new Letter());
                throw new InvalidOperationException("Something is wrong.");
            });
            Assert.Equal(ResultCode_e.DB_ERROR, anna.AskRefused(Id_e.cq_plateslot_lock, new cq_transcend_capsule_make(), Id_e.sa_plateslot_lock));
            Game.Do(() => Assert.Equal((gold, 5, 0), (character.Gold, Inventory.CountOf(character, RealmHost.Potion), character.Get<Inbox>().Letters.Count)));
            anna.Tell(new cn_zone_stop_unit());
            Assert.False(anna.Has(Id_e.sn_items_add) || anna.Has(Id_e.sn_notice_new_mail) || anna.Has(Id_e.sa_plateslot_lock));
            // The values that the client gets with the next update have to be right, too.
            Game.Do(() => Assert.Equal((int)gold, Game.PlayerOf(character)!.Avatar!.Variables[SyncVar.PC_GOLD2]));
        }
    }

    /// <summary>
    /// Takes the next unit update and returns the value of the first variable in its mask. Each
    /// call uses up one update, so calls must follow the order of the changes. First throws if the
    /// update has no variable.
    /// </summary>
    static int Told(TestClient client)
    {
        sn_zone_update_unit update = client.Expect<sn_zone_update_unit>();
        return BitMask.BitMaskOptimized(update.Sync_var_size, update.Sync_var_mask, update.Sync_var_values).First().Value;
    }
}
