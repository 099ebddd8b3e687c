/*
 * Exercises the mail boxes from both sides: letters are put in on the game's side, by sending
 * them, by mailing a rolled reward or by giving an item to a full inventory, and are then listed,
 * taken and deleted with a client's packets. The tests set BagSize from the number of items that
 * aren't worn, so that they know exactly how many places are free. A request to take letters is
 * built from a list fetched earlier, and the same list is often used twice to show that a reward
 * can't be taken again. State is changed inside Game.Do, and the checks compare the client's
 * answers with the character itself.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using ardo_define;
using ardo_msg_mail;
using quest_meta;
using result_code;
using reward_meta;
using Xunit;

namespace Ardo.Tests;

public sealed class MailTests : WorldHost
{
    [Fact]
    public void Letters_are_taken_whole_or_stay_and_nothing_comes_twice()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        long gold = character.Gold;
        Game.Do(() =>
        {
            // Worn items take no room in the bag, so this leaves exactly one free place. The
            // letter with two swords can't fit, the one with a single sword can.
            character.BagSize = character.Items.Count - character.Equips.Count + 1;
            Game.Mail.Send(character, new Letter { Sender = "Oren \"the\" ferryman", Content = "Yours.", Items = [Sword(), Sword()] });
            Game.Mail.Send(character, new Letter { Items = [Sword()], Rewards = [new(RewardType_e.gold, 500)] });
            Game.Mail.Send(character, new Letter { Content = "Nothing in it." });
            // An expire date of 1 is long past, so this letter is missing from the list below:
            // four are sent and three are listed.
            Game.Mail.Send(character, new Letter { Items = [Sword()], ExpireDate = 1 });
        });
        List<mail_info> letters = List(anna, mail_box_type_e.mail);
        // Ordered by id, the letters stand in the order of sending. The one with neither sender
        // nor content is listed with form 1, those with text of their own with form 0. Gold isn't
        // counted among the items.
        Assert.Equal([(0, 2), (1, 1), (0, 0)], letters.OrderBy(letter => letter.Mail_id).Select(letter => (letter.Mailform_meta_id, letter.Items?.Count ?? 0)));

        sa_mail_reward taken = anna.Ask<sa_mail_reward>(Take(letters));
        // The two are the letter with one sword and gold, which fills the last place, and the
        // empty letter. The one with two swords stays whole instead of giving up one of them.
        Assert.Equal(2, taken.Reward_mail_infos.Count);
        Assert.Equal(gold + 500, character.Gold);
        // Of the letters named, just the one with two swords still holds something, and the bag is
        // full now. The refusal therefore gives the lack of room as its reason, not the lack of a
        // reward.
        Assert.Equal(ResultCode_e.ITEM_USE_RANDOMBOX_FULL_INVENTORY, anna.Refused<sa_mail_reward>(Take(letters)));

        // Mails that still contain rewards can't be deleted.
        cq_mail_delete all = new() { Mail_id_list = [.. letters.Select(letter => letter.Mail_id)] };
        Assert.Empty(anna.Ask<sa_mail_delete>(all).Mail_id_list ?? []);
        Game.Do(() => character.BagSize += 2);
        anna.Ask<sa_mail_reward>(Take(letters));
        // With two more places the last letter has been emptied, so the same ids now fail for
        // another reason: nothing is left to take.
        Assert.Equal(ResultCode_e.MAIL_REWARD_FAIL, anna.Refused<sa_mail_reward>(Take(letters)));
        // With n items in the bag at the start, its size is n + 1 + 2, and n + 1 + 2 items are in
        // it. A sword that came twice would break this.
        Assert.Equal(character.BagSize, character.Items.Count - character.Equips.Count);
        // Each sword got its id before it was sent, so a repeated id would mean that one letter
        // was paid out twice.
        Assert.Equal(character.Items.Count, character.Items.Select(item => item.Id).Distinct().Count());
    }

    [Fact]
    public void Finds_without_room_are_announced_and_later_taken_as_far_as_they_fit()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        int held = character.Items.Count;
        // No place is free, so each sword given from here on goes into the mail.
        Game.Do(() => character.BagSize = held - character.Equips.Count);
        Assert.True(FindSword());
        // A second find at the same time on the clock is still announced, but without the flag.
        // After a minute the flag is set again.
        Assert.False(FindSword());
        Clock.Advance(TimeSpan.FromMinutes(1));
        Assert.True(FindSword());

        List<mail_info> letters = List(anna, mail_box_type_e.mail);
        Assert.Equal(ResultCode_e.ITEM_USE_RANDOMBOX_FULL_INVENTORY, anna.Refused<sa_mail_reward>(Take(letters)));
        Game.Do(() => character.BagSize += 2);
        // The answer names the letters that were emptied. Two of the three swords come over and
        // one stays behind, so the answer is empty although the inventory has grown by two.
        // Letters sent whole, as in the test above, aren't divided like this.
        Assert.Empty(anna.Ask<sa_mail_reward>(Take(letters)).Reward_mail_infos);
        Assert.Equal(held + 2, character.Items.Count);
        // The client requests the changed mail after this message.
        anna.Expect<sn_notice_new_mail>();
        // The finds share one letter, which now holds the third sword.
        Assert.Single(Assert.Single(List(anna, mail_box_type_e.mail)).Items);
        Game.Do(() => character.BagSize++);
        Assert.Single(anna.Ask<sa_mail_reward>(Take(letters)).Reward_mail_infos);
        Assert.Equal(held + 3, character.Items.Count);
        Assert.Empty(List(anna, mail_box_type_e.mail));

        // Gives one sword to the full inventory and returns whether the notice that follows
        // carries the flag.
        bool FindSword()
        {
            Game.Do(() => Game.Inventory.Give(character, RealmHost.Sword, 1));
            return anna.Expect<sn_notice_new_mail>().Force_send_flag;
        }
    }

    /// <summary>
    /// A reward for an offline player arrives completely by mail, and nothing of it goes into the inventory directly. For an empty reward no mail is sent.
    /// </summary>
    [Fact]
    public void What_is_sent_to_somebody_who_is_away_is_named_whole()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        (int held, long gold) = (character.Items.Count, character.Gold);
        // Kind and count differ for each entry, from (1, 2) to (10, 20), so a lost, doubled or
        // swapped entry shows in the comparison below.
        List<(int, int)> things = [.. Enumerable.Range(1, 10).Select(kind => (kind, 2 * kind))];
        Game.Do(() =>
        {
            new RolledReward([], []).Send(character, Game, 7);
            Assert.Empty(character.Get<Inbox>().Letters);
            // Anna is connected here, and still everything goes to her inbox.
            new RolledReward([new(RewardType_e.gold, 5)], things).Send(character, Game, 7);
            new RolledReward([new(RewardType_e.gold, 6)], []).Send(character, Game, 8);
            List<Letter> letters = character.Get<Inbox>().Letters;
            // Each triple is form, number of items, number of rewards. The ten items are split
            // into letters of eight and two, and the gold is put into the first one. The reward of
            // gold alone needs one letter without items.
            Assert.Equal([(7, 8, 1), (7, 2, 0), (8, 0, 1)], letters.Select(letter => (letter.FormId, letter.Items.Count, letter.Rewards.Count)));
            Assert.Equal(things, letters.SelectMany(letter => letter.Items).Select(item => (item.MetaId, item.Count)));
            Assert.Equal((held, gold), (character.Items.Count, character.Gold));
        });
    }

    [Fact]
    public void Equal_swords_of_a_mailed_reward_stay_separate()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        // The reward names the sword once with a count of two, which mustn't become one stack.
        Game.Do(() => new RolledReward([], [(RealmHost.Sword, 2)]).Send(character, Game, 7));
        anna.Ask<sa_mail_reward>(Take(List(anna, mail_box_type_e.mail)));
        // One sword is Anna's from the start, the other two come from the letter.
        Assert.Equal([1, 1, 1], character.Items.Where(item => item.MetaId == RealmHost.Sword).Select(item => item.Count));
    }

    [Fact]
    public void A_notice_stays_and_an_account_gets_its_letter_once()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        int held = character.Items.Count;
        Game.Do(() =>
        {
            Game.Mail.Send(character, new Letter { Type = mail_type_e.notice, Sender = "The feast", Items = [Sword()] });
            // This overload takes the account instead of the character. The letter lands in the
            // ordinary box, but is listed with the type for accounts.
            Game.Mail.Send(Game.Accounts.Find("Anna")!, new Letter { Sender = "Thank you", Items = [Sword()] });
        });
        List<mail_info> notices = List(anna, mail_box_type_e.notice), letters = List(anna, mail_box_type_e.mail);
        Assert.Equal(mail_type_e.account, Assert.Single(letters).Mail_type_code);
        anna.Ask<sa_mail_reward>(Take(notices, mail_box_type_e.notice));
        anna.Ask<sa_mail_reward>(Take(letters));
        // The notice is still in its box after it was taken, so the request finds it, but its
        // sword is gone.
        Assert.Equal(ResultCode_e.MAIL_REWARD_FAIL, anna.Refused<sa_mail_reward>(Take(notices, mail_box_type_e.notice)));
        Assert.Equal(held + 2, character.Items.Count);
        // Taking the reward marks a notice as read and leaves it there, while the account's letter
        // disappears. The notice goes when it is deleted, which works now that it holds no reward.
        Assert.True(Assert.Single(List(anna, mail_box_type_e.notice)).Read_flag);
        Assert.Empty(List(anna, mail_box_type_e.mail));
        anna.Ask<sa_mail_delete>(new cq_mail_delete { Box_type = mail_box_type_e.notice, Mail_id_list = [notices[0].Mail_id] });
        Assert.Empty(List(anna, mail_box_type_e.notice));
    }

    /// <summary>A potion from a mail completes a quest, whose prize doesn't fit into the inventory.</summary>
    [Fact]
    public void A_prize_won_by_taking_a_mail_comes_in_another_one()
    {
        const int Prize = 77;
        Game.Data.With(new reward_data { Meta_id = Prize, Reward_type_value_list = [new() { Type = RewardType_e.item_meta_id, Value = RealmHost.Sword }] });
        // Quest 2 now pays a sword, which needs a free place of its own.
        Game.Data.Find<quest_data>(2)!.Reward_meta_id_basic = Prize;
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        Game.Do(() =>
        {
            Game.ReportDeed(character, QuestCategory_e.Hunt, 300, 1);
            // One potion is left, so the five from the letter can join its stack without a free
            // place.
            Game.Inventory.Take(character, RealmHost.Potion, Inventory.CountOf(character, RealmHost.Potion) - 1);
            Game.Mail.Send(character, new Letter { Items = [new() { Id = Game.Accounts.NextId(), MetaId = RealmHost.Potion, Count = 5 }] });
            // This comes last, because it has to count what is in the bag after the deed and the
            // removal of potions. The bag is then exactly full.
            character.BagSize = character.Items.Count - character.Equips.Count;
        });
        anna.Ask<sa_mail_reward>(Take(List(anna, mail_box_type_e.mail)));
        // The potion letter has been emptied and is gone, so the single letter here is the new one
        // with the prize.
        Assert.Equal(RealmHost.Sword, Assert.Single(Assert.Single(List(anna, mail_box_type_e.mail)).Items).Item_meta_id);
    }

    /// <summary>
    /// The answer's list may be null, which counts as an empty box.
    /// </summary>
    static List<mail_info> List(TestClient client, mail_box_type_e box) =>
        client.Ask<sa_mail_list>(new cq_mail_list { Box_type = box, Count = 300 }).Mail_info_list ?? [];

    /// <summary>
    /// Copies the ids without looking whether the letters still exist, which lets a test repeat a
    /// request that has already been served.
    /// </summary>
    static cq_mail_reward Take(List<mail_info> letters, mail_box_type_e box = mail_box_type_e.mail) =>
        new() { Box_type = box, Reward_mail_infos = [.. letters.Select(letter => new reward_mail_info { Mail_id = letter.Mail_id })] };

    /// <summary>
    /// Draws a new id for each sword, so that two swords in one letter remain two different items.
    /// </summary>
    Item Sword() => new() { Id = Game.Accounts.NextId(), MetaId = RealmHost.Sword };
}
