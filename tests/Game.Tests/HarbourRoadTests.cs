/*
 * Sends a boat out, pays to have it back at once, and then gives all auction diamonds away as a
 * donation. The server grants the bait and the currencies first, and the client's windows do the
 * rest. The final checks compare the board in the client with the purse on the server.
 */
using money_meta;
using Ardo.Content;
using Ardo.Rankings;
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Ui;

namespace Ardo;

/// <summary>The boat goes out and is called back with its fish, and some lamp oil is left for the others.</summary>
public sealed class HarbourRoadTests : CompanionPlayer
{
    /// <summary>
    /// Given before the boat sails.
    /// </summary>
    const int BAIT = 30000500;

    [Fact]
    public void A_voyage_brings_fish_and_oil_a_place_on_the_board()
    {
        Character brenna = Begin();
        Give(brenna, BAIT, 5);
        Realm.Game!.Do(() =>
        {
            Realm.Game.Purse.Earn(brenna, money_type_e.diamond, 100);
            // Exactly this sum is donated below, so the board ends at 30 and the purse at 0.
            Realm.Game.Purse.Earn(brenna, money_type_e.auction_diamond, 30);
        });
        Ui.Open<SeaFishingUI, UIEmptyParam>(eUI_TYPE.SeaFishing, default);
        Press("the boat", () => Shown<SeaFishingUI>(eUI_TYPE.SeaFishing)?.m_btnSail);
        Press("its horn", () => Shown<SeaFishingUI>(eUI_TYPE.SeaFishing)?.m_btnFinish);
        Look("sea");
        Press("whoever pays", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButtonMoney!.btnInfo1.btnObject);
        Await("the catch", () => Ui.IsOpenUI(eUI_TYPE.MailRewardDirect));
        Look("catch");
        // Accepts any catch from 30000511 to 30000527, both ends included, since the kind of fish
        // isn't fixed.
        Assert.Contains(brenna.Items, item => item.MetaId is >= 30000511 and <= 30000527);
        Press("Escape");
        Press("Escape");

        Ui.Open<DonationUI, UIEmptyParam>(eUI_TYPE.Donation, default);
        Press("the can", () => Shown<DonationUI>(eUI_TYPE.Donation)?.m_btnDonationNow);
        // The button is found by its node's name and sets the whole amount.
        Press("all of it", () => Shown<DonationPopup>(eUI_TYPE.DonationPopup)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "most"));
        Press("it is given", () => Shown<DonationPopup>(eUI_TYPE.DonationPopup)?.m_btnDonate);
        Await("a place on the board", () => Shown<DonationUI>(eUI_TYPE.Donation)?.m_lblMyDonation.Text == "30");
        Look("oil");
        Assert.Equal(0, Purse.AmountOf(brenna, money_type_e.auction_diamond));
    }
}
