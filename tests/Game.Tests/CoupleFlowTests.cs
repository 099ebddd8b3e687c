/*
 * Plays two proposals between the player's own client and a second client, Bert, who acts through
 * plain messages. The first goes from Brenna to Bert through the friends window, and he declines
 * it; the second goes from Bert to her through the mail and the bag, and she accepts. The couple
 * then takes its daily present and parts. The steps build on each other: each proposal uses a cup
 * handed out at the start, and a letter has to be taken out of the mail before it can be answered.
 * Client windows, item counts and the realm's own records are all checked.
 */
using Ardo.Items;
using Ardo.Realm.Accounts;
using Ardo.Realm.Social;
using Ardo.Social;
using Ardo.Tests;
using Ardo.Ui;
using ardo_define;
using ardo_msg_mail;
using ardo_msg_social;

namespace Ardo;

/// <summary>A proposal to a friend, its answer, and what a couple gets.</summary>
public sealed class CoupleFlowTests : WarriorPlayer
{
    const int CUPS = 30000850, LETTER = 30000851, TEA = 30000004;

    /// <summary>The tab of the bag with letters.</summary>
    const int OTHERS = 4;

    static FriendUI Friends => Shown<FriendUI>(eUI_TYPE.FriendMain)!;

    static InventoryUI Bag => Shown<InventoryUI>(eUI_TYPE.Inventory)!;

    static InGameCoupleInfo Heart => Ui.Node.GetBelow<InGameCoupleInfo>()!;

    [Fact]
    public void One_proposal_is_declined_and_the_next_one_makes_a_couple()
    {
        Character brenna = Begin();
        using TestClient bert = Visit("Bert", out Character friend);
        // The friendship is made in the realm, without a request, because the proposal starts from
        // a friend's plate.
        Realm.Game!.Do(() => Assert.Null(Realm.Game.Get<Realm.Social.Friends>().Join(brenna, friend)));
        Give(brenna, CUPS);
        // The item's id is kept because Bert has no window to choose from and must name his cup
        // when he proposes.
        long cups = Give(friend, CUPS);

        PressMenu("friends", DisplayUIType_e.Friend);
        Press("friends", () => Friends.m_tgMain.GetToggle((int)FriendUI.eFRIEND_TYPE.GameFriend));
        Press("a proposal", () => Friends.m_FriendInfo.m_plate.m_btnDeed[3]);
        Press("something about rain", () => Shown<ProposeUI>(eUI_TYPE.ProposePopup)?.m_proposePresets.Rows.ElementAtOrDefault(1));
        AwaitText("Dear Bert, Orrin says rain.");
        Press("send it", () => Shown<ProposeUI>(eUI_TYPE.ProposePopup)?.m_btnProposeRequst);
        Await("it is on its way", () => !Ui.IsOpenUI(eUI_TYPE.ProposePopup) && ItemManager.GetItemTotalCount(CUPS) == 0);
        Leave(eUI_TYPE.FriendMain);
        sa_mail_list mails = bert.Ask<sa_mail_list>(new cq_mail_list { Box_type = mail_box_type_e.mail, Count = 9 });
        reward_mail_info[] letters = [.. mails.Mail_info_list.Select(mail => new reward_mail_info { Mail_id = mail.Mail_id })];
        bert.Ask<sa_mail_reward>(new cq_mail_reward { Reward_mail_infos = [.. letters] });
        // The answer names the letter by its id among Bert's items, so it can't be sent before the
        // mail's reward has been taken.
        bert.Ask<sa_couple_reply_ask_out>(new cq_couple_reply_ask_out { Itemdbid = friend.Items.Find(item => item.MetaId == LETTER)!.Id, Itemmetaid = LETTER });
        AwaitText("Bert stays with one cup.");

        bert.Ask<sa_couple_ask_out>(new cq_couple_ask_out { Itemdbid = cups, Target_pc_db_id = brenna.Id, Target_name = "Brenna" });
        PressMenu("the mail", DisplayUIType_e.Mail);
        Press("a letter", () => Shown<MailBoxUI>(eUI_TYPE.MailBoxBoard)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "take"));
        Await("what was in it", () => Ui.IsOpenUI(eUI_TYPE.MailRewardDirect) && ItemManager.GetItemTotalCount(LETTER) == 1);
        Leave(eUI_TYPE.MailRewardDirect);
        Leave(eUI_TYPE.MailBoxBoard);
        PressMenu("the bag", DisplayUIType_e.Inventory);
        Press("letters", () => Bag.m_Tab.GetToggle(OTHERS));
        Await("the letter", () => Bag.m_list.Ids.Contains(ItemManager.GetItemDbID(LETTER)));
        // The page may already show the letter, in which case there is no row to press.
        if (Bag.m_page.Id != ItemManager.GetItemDbID(LETTER))
            Press("the letter", () => Bag.m_list.m_slots.Rows.FirstOrDefault(row => row.Data == ItemManager.GetItemDbID(LETTER)));
        // The button is withheld until the page shows the letter, so that no other item is used by
        // mistake.
        Press("read it", () => Bag.m_page.Id == ItemManager.GetItemDbID(LETTER) ? Bag.m_page.m_main : null);
        Look("letter");
        Press("yes", () => Shown<ProposeLetterUI>(eUI_TYPE.LoveLetterPopup)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "yes"));
        AnswerYes();
        AwaitText("Bert and you: two cups.");
        Leave(eUI_TYPE.Inventory);

        Press("the heart", () => Heart.m_btnCouple);
        AwaitText("Two Hearth teas a day");
        Look("couple");
        // Counted before the present is taken, since she may own teas already: with 3 before, 5
        // are expected.
        int teas = ItemManager.GetItemTotalCount(TEA);
        Press("a present", () => Heart.m_btnCoupleReward);
        Await("two teas, once a day", () => ItemManager.GetItemTotalCount(TEA) == teas + 2 && Heart.m_btnCoupleReward.DisabledReason != "");
        Press("parting", () => Heart.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "part"));
        AnswerYes();
        AwaitText("You and Bert have parted.");
        Assert.False(Heart.m_btnCouple.Active);
        // Parting has to clear the state on both sides, as each character holds a Couple of its
        // own.
        Assert.Equal((propose_state.none, propose_state.none), (brenna.Get<Couple>().State, friend.Get<Couple>().State));
    }
}
