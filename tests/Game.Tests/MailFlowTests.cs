/*
 * Sends letters and notices from the realm, handles them in the client's mail window, and checks
 * the list there against the money in the realm. The test is one sequence in which each step
 * relies on what the last one left: the letters first, then the notices, then "Take all". Choose
 * selects an entry by its title, Node finds the button that belongs to it, and Purse reads the
 * gold. The entries differ in their gold, because those without any are simply removed or marked
 * as seen.
 */
using Ardo.Badges;
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Social;
using Ardo.Ui;
using ardo_define;
using ardo_msg_mail;
using money_meta;

namespace Ardo;

/// <summary>Letters and notices are read, emptied and deleted in the mail window.</summary>
public sealed class MailFlowTests : WarriorPlayer
{
    /// <summary>
    /// Requires the window to be open. Notice below may be null instead, and the test uses that to
    /// see that its window has closed.
    /// </summary>
    static MailBoxUI Box => Shown<MailBoxUI>(eUI_TYPE.MailBoxBoard)!;

    static NoticeMailPopUpUI? Notice => Shown<NoticeMailPopUpUI>(eUI_TYPE.MailNoticePopUp);

    [Fact]
    public void Letters_and_notices_are_taken_and_deleted()
    {
        Character brenna = Begin();
        // Later amounts are compared with this one, so the starting money doesn't matter: 100 from
        // the first wages, 150 with the fair, and 175 with the last wages.
        long purse = Purse(brenna);
        Send(brenna, "Soup", 0, mail_type_e.system);
        Send(brenna, "Wages", 100, mail_type_e.system);
        Send(brenna, "Rain", 0, mail_type_e.system);
        Send(brenna, "The fair", 50, mail_type_e.notice);
        Send(brenna, "The bridge", 0, mail_type_e.notice);
        PressMenu("the mail", DisplayUIType_e.Mail);

        Choose("Wages");
        Press("take it", () => Node("take"));
        Await("the money", () => Ui.IsOpenUI(eUI_TYPE.MailRewardDirect) && Purse(brenna) == purse + 100);
        Leave(eUI_TYPE.MailRewardDirect);
        Await("the letter is gone", () => Box.m_MailList.Data.Count == 2);
        // Wages stood between the other two letters. Once it is gone, the letter that moves up to
        // index 1 has to be the one shown, so the player reads on from the same place.
        Assert.Equal(Box.m_MailList.Data[1].nMailId, Box.m_letter.Data.nMailId);
        Choose("Soup");
        // The second press of a double click falls on the next letter, which has to stay.
        for (int press = 0; press < 2; press++)
        {
            Tap(Place(Node("take")!.Node.Get<UiRect>()!));
            for (int frame = 0; frame < 10; frame++) Step();
        }
        Await("one is left", () => Box.m_MailList.Data.Count == 1);

        // A letter that arrives while the player is asked must stay, since the player hasn't seen it.
        Press("delete all", () => Box.m_btnAllDelete);
        Await("the question", () => Ui.IsOpenUI(eUI_TYPE.MsgBox));
        // Sent after the question has opened but before it is answered, so the answer may cover
        // only the letters that were listed before.
        Send(brenna, "Late", 0, mail_type_e.system);
        AnswerYes();
        Await("the late one", () => Box.m_MailList.Data is [var only] && MailTexts.Title(only) == "Late");

        Press("notices", () => Box.m_tgGroup.GetToggle((int)mail_box_type_e.notice));
        Choose("The fair");
        Press("read it", () => Node("take"));
        Press("take it", () => Notice?.m_btnSend);
        Await("more money", () => Ui.IsOpenUI(eUI_TYPE.MailRewardDirect) && Purse(brenna) == purse + 150);
        Leave(eUI_TYPE.MailRewardDirect);
        // The notice stays in the list until the player deletes it, there or in its own window.
        Leave(eUI_TYPE.MailNoticePopUp);
        Choose("The fair");
        Press("delete it", () => Box.m_letter.m_btnDeleted);
        Await("the other one", () => Box.m_MailList.Data is [var only] && MailTexts.Title(only) == "The bridge");
        Press("read it", () => Node("take"));
        Press("seen", () => Notice?.m_btnSend);
        Press("delete it", () => Notice?.m_btnDelete);
        Await("no notices", () => Notice is null && Box.m_MailList.Data.Count == 0);

        // A letter is deleted when it is taken, so "Take all" leaves the late one, which holds only words.
        Press("letters", () => Box.m_tgGroup.GetToggle((int)mail_box_type_e.mail));
        // With the late letter there are now two, one with gold and one with words only, so "Take
        // all" has one to empty and one to leave.
        Send(brenna, "Wages", 25, mail_type_e.system);
        Await("two letters", () => Box.m_MailList.Data.Count == 2);
        Press("take all", () => Box.m_btnAllRewardSend);
        Await("the wages", () => Ui.IsOpenUI(eUI_TYPE.MailRewardDirect) && Purse(brenna) == purse + 175);
        Leave(eUI_TYPE.MailRewardDirect);
        Leave(eUI_TYPE.MailBoxBoard);
        // Reads the realm's own inbox, since the window might merely hide a letter. Send stores
        // the title as the sender, so the titles are found there.
        Realm.Game!.Do(() => Assert.Equal(["Late"], brenna.Get<Inbox>().Letters.Select(letter => letter.Sender)));
        Assert.Equal(0, BadgeManager.Instance.GetBagdeCount(eBadgeType.MailNoticeTab, 0));
    }

    /// <summary>
    /// Skips hidden buttons of the same name and gives null if none is visible.
    /// </summary>
    static Button? Node(string name) => Box.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == name && button.Node.ActiveInTree);

    void Choose(string title)
    {
        Press(title, () => Box.m_MailList.Rows.Cast<MailItemInfo>().FirstOrDefault(row => row.Node.ActiveInTree && row.m_lbTitle.Text == title));
        // The buttons act on the letter that is shown, not on the row pressed, so the next step
        // has to wait until the chosen one is displayed.
        Await($"{title} is shown", () => MailTexts.Title(Box.m_letter.Data) == title);
    }

    long Purse(Character character) => Realm.Game!.Read(() => Wallet.AmountOf(character, money_type_e.gold));

    /// <summary>
    /// An amount of 0 gives an empty list of rewards, not a reward of 0 gold. That makes it a
    /// letter with words only.
    /// </summary>
    void Send(Character to, string title, int gold, mail_type_e type) => Realm.Game!.Do(() => Realm.Game.Mail.Send(to, new()
    {
        Type = type, Sender = title, Content = $"About {title}.", Rewards = gold == 0 ? [] : [new(RewardType_e.gold, gold)],
    }));
}
