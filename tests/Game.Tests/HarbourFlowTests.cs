/*
 * Plays two stories of the harbour through the client while the server supplies what they need.
 * The first test pays to call a fishing boat back and then donates, so the currencies given at the
 * start must cover both. The second travels to a zone behind a quest, waits through the steps of a
 * hot spring and puts a salt into the water. Server changes go through Realm.Game.Do, and each is
 * followed by a wait for what the client shows.
 */
using money_meta;
using warppoint_meta;
using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using Ardo.Rankings;
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using Ardo.Ui;
using Ardo.World;

namespace Ardo;

/// <summary>Sea fishing, donations and the hot spring.</summary>
public sealed class HarbourFlowTests : WarriorPlayer
{
    /// <summary>
    /// MINT is the item that is put into the water, and MINT_BATH is the buff that it gives.
    /// </summary>
    const int BAIT = 30000500, COPPERDEEP = 21102003, MINT = 30000881, MINT_BATH = 9041;

    [Fact]
    public void A_voyage_brings_fish_and_oil_a_place_on_the_board()
    {
        Character brenna = Begin();
        Give(brenna, BAIT, 5);
        Realm.Game!.Do(() =>
        {
            brenna.Level = 18;
            // The diamonds are there for calling the boat back. The 30 auction diamonds are the
            // whole donation, so the board must show 30 and the wallet 0 at the end.
            Realm.Game.Wallet.Earn(brenna, money_type_e.diamond, 100);
            Realm.Game.Wallet.Earn(brenna, money_type_e.auction_diamond, 30);
        });
        Ui.Open<SeaFishingUI, UIEmptyParam>(eUI_TYPE.SeaFishing, default);
        Press("the boat", () => Shown<SeaFishingUI>(eUI_TYPE.SeaFishing)?.m_btnSail);
        Press("its horn", () => Shown<SeaFishingUI>(eUI_TYPE.SeaFishing)?.m_btnFinish);
        Look("sea");
        Press("whoever pays", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButtonMoney!.btnInfo1.btnObject);
        Await("the catch", () => Ui.IsOpenUI(eUI_TYPE.MailRewardDirect));
        Look("catch");
        // Which fish bites is left open: any id from 30000511 to 30000527, both included, will do.
        Assert.Contains(brenna.Items, item => item.MetaId is >= 30000511 and <= 30000527);
        Press("Escape");
        Press("Escape");

        Ui.Open<DonationUI, UIEmptyParam>(eUI_TYPE.Donation, default);
        Press("the can", () => Shown<DonationUI>(eUI_TYPE.Donation)?.m_btnDonationNow);
        Press("all of it", () => Shown<DonationPopup>(eUI_TYPE.DonationPopup)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "most"));
        Press("it is given", () => Shown<DonationPopup>(eUI_TYPE.DonationPopup)?.m_btnDonate);
        Await("a place on the board", () => Shown<DonationUI>(eUI_TYPE.Donation)?.m_lblMyDonation.Text == "30");
        Look("oil");
        Assert.Equal(0, Wallet.AmountOf(brenna, money_type_e.auction_diamond));
    }

    [Fact]
    public void Warm_water_waits_beside_a_kiln()
    {
        Character brenna = Begin();
        // Completes the main quest that unlocks this zone.
        Realm.Game!.Do(() => brenna.Get<QuestLog>().Done[1015] = new(1, Realm.Game.Now));
        // The warp point is looked up by its zone instead of being written down; First throws if
        // the zone has none.
        NetworkManager.Instance!.cq_move_warppoint(Realm.Game!.Data.Rows<warppoint_data>().Values.First(point => point.Zone_meta_id == COPPERDEEP).Meta_id,
            COPPERDEEP);
        Await("Copperdeep", () => DataManager.Instance.Access<Data.World>().ZoneMetaData?.Meta_id == COPPERDEEP && IsPlaying());
        Realm.Game.Do(() => Realm.Game.PlayerOf(brenna)!.Avatar!.Warp(new(12, -0.6, 4.2)));
        // The wait that follows can't be met by IsGuided, since its result is joined with false;
        // only the notice itself ends it.
        AwaitText("Step 1:");
        // If the guide about the water opens first, the notice follows when the player has left it.
        Await("the notice of the first step", () => Says("step 1 of the spring’s blessing") || (IsGuided() && false));
        AwaitText("Step 2:");
        Give(brenna, MINT, 1);
        // Looks the item up at each use and throws unless exactly one exists.
        InGameInfoHotSpotItem Water() => Ui.Node.GetAll<InGameInfoHotSpotItem>(below: true).Single();
        // A shop's offer may open after the change of zone.
        Leave(eUI_TYPE.StorePackagePopup);
        Press("the steps", () => Ui.Node.GetAll<InGameInfoHotSpotTimer>(below: true).Find(timer => timer.m_objRoot.ActiveInTree)?.m_objRoot.GetBelow<Button>());
        Await("the steps", () => Ui.IsOpenUI(eUI_TYPE.HotSpotInfo));
        Leave(eUI_TYPE.HotSpotInfo);
        Press("what there is for the water", () => Water().m_btnSelect);
        Await("the salts", () => Water().m_objEquipSlot.Active);
        // Closes the choice once without taking a salt, to show that it can be opened again
        // afterwards.
        Press("Escape");
        Await("no salts", () => !Water().m_objEquipSlot.Active);
        Press("what there is for the water", () => Water().m_btnSelect);
        Press("the salt", () => Water().m_reuseGrid.Rows.FirstOrDefault()?.Node.Get<Button>());
        AwaitText("Mint bath");
        // Asks the client's own character for the buff, so the effect has come back from the
        // server and not just a message.
        Await("it does good", () => UnitManager.Instance!.PC!.p_UnitData.p_BuffInfo.Get(MINT_BATH) is not null);
        Look("bath");
    }
}
