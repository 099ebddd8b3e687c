/*
 * Plays through the change of a ranking season with a clock that the test moves by hand. Set puts
 * the clock at half an hour before midnight, and Grow gives the character the match record and the
 * currency that the later checks count on. The test donates, finds the character on the podium,
 * advances past midnight, collects the reward from the mail and looks at the board again. The
 * order matters: donation and podium belong to the old season, the letter and the emptied board to
 * the new one.
 */
using Ardo.Combat;
using Ardo.Content;
using Ardo.Items;
using Ardo.Rankings;
using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Realm.Costumes;
using Ardo.Realm.Pvp;
using Ardo.Social;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_define_guild;
using money_meta;

namespace Ardo;

/// <summary>
/// The end of a ranking season: the player donates and looks at the rankings. At midnight the reward arrives by mail and a new season begins.
/// </summary>
public sealed class SeasonFlowTests : FighterPlayer
{
    /// <summary>
    /// SEASON is the season that the client must show at s_evening. WREATH is the key under which
    /// the reward appears among the owned costumes.
    /// </summary>
    const int SEASON = 14, WREATH = 22000105;

    static readonly DateTime s_evening = new(2026, 12, 27, 23, 30, 0, DateTimeKind.Utc);

    static SeasonRankingPopup? Board => Shown<SeasonRankingPopup>(eUI_TYPE.RankingSeasonPopup);

    static DonationPopup? Gift => Shown<DonationPopup>(eUI_TYPE.DonationPopup);

    [Fact]
    public void A_season_ends_and_the_next_one_begins()
    {
        Character fighter = Begin();
        Assert.Equal(SEASON, RankingManager.Instance.GetSeasonInfo?.Season);
        // Places the character beside the NPC. The client's clock runs ahead of the server's, which would refuse a long walk as too fast.
        Realm.Game!.Do(() => Realm.Game.PlayerOf(fighter)!.Avatar!.Warp(new(10, 0, 3)));
        // The warp goes to X = 10, so X > 9 shows that the client has taken over the new place.
        Await("she stands there", () => UnitManager.Instance!.PC!.p_Transform.Position.X > 9 && !Ui.IsOpenUI(eUI_TYPE.FadeScreen));
        Press("the last day for oil", () => InGameInfoUI.Current?.Node.GetBelow<DonationContents_QuickButton>()?.m_btnLink);
        AnswerYes();
        AskForWares();
        Press("what the givers get",
            () => Shown<DonationUI>(eUI_TYPE.Donation)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "rewards"));
        Await("the gifts", () => Ui.IsOpenUI(eUI_TYPE.DonationRewardPopup));
        Look("gifts");
        Leave(eUI_TYPE.DonationRewardPopup);
        Press("give", () => Shown<DonationUI>(eUI_TYPE.Donation)?.m_btnDonationNow);
        // Grow gave 5, so the most is 5 and one less is 4. The least is then 1 and one more makes
        // 2, the amount that the board must show afterwards.
        Press("all", () => Gift?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "most"));
        Press("one less", () => Gift?.m_btnLess);
        Assert.Equal("4", Gift!.m_lblValue.Text);
        Press("the least", () => Gift?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "least"));
        Press("one more", () => Gift?.m_btnMore);
        Look("gift");
        Press("there", () => Gift?.m_btnDonate);
        Await("it is on the board", () => !Ui.IsOpenUI(eUI_TYPE.DonationPopup) && Shown<DonationUI>(eUI_TYPE.Donation)?.m_lblMyDonation.Text == "2");
        Look("givers");
        Leave(eUI_TYPE.Donation);

        OpenBoard();
        Await("the podium", () => Board?.m_award.m_awards[0] is { Node.ActiveInTree: true, lbName.Text: "Fighter" });
        Look("podium");
        Press("the places", () => Board?.m_tgMenu.GetToggle(1));
        Await("her place", () => Board?.m_myRank.Node.ActiveInTree == true);
        Look("places");
        // OpenBoard leaves two windows open, one above the other, so both are closed, the upper
        // one first.
        Leave(eUI_TYPE.RankingSeasonPopup);
        Leave(eUI_TYPE.Colosseum);

        // 23:30 plus 40 minutes is 00:10 on the next day, which ends the season. The client has to
        // learn of it by itself, hence the longer limit.
        RealmClock.Advance(TimeSpan.FromMinutes(40));
        Await("a new season", () => RankingManager.Instance.GetSeasonInfo?.Season == SEASON + 1, atMost: 600);
        Look("midnight");
        PressMenu("the letters", DisplayUIType_e.Mail);
        Await("the wreath", () => Shown<MailBoxUI>(eUI_TYPE.MailBoxBoard)?.m_MailList.Data.Count > 0);
        Look("letters");
        Press("all of it", () => Shown<MailBoxUI>(eUI_TYPE.MailBoxBoard)?.m_btnAllRewardSend);
        Look("wreath");
        Press("thanks", () => Shown<MailRewardDirectUI>(eUI_TYPE.MailRewardDirect)?.m_btnConfirm);
        // Looks at the realm's own character instead of a window, so the reward has really been
        // booked.
        Await("she owns it", () => fighter.Get<CostumeState>().Owned.ContainsKey(WREATH));
        Leave(eUI_TYPE.MailBoxBoard);
        OpenBoard();
        // Bots are in the new ranking already.
        Await("everybody begins anew",
            () => Board?.m_award.m_awards is [{ Node.ActiveInTree: true }, ..] first && first.TrueForAll(place => place.lbName.Text != "Fighter"));
        Look("new season");
    }

    void OpenBoard()
    {
        PressMenu("the Round", DisplayUIType_e.Colosseum);
        Press("the season",
            () => Shown<ColosseumUI>(eUI_TYPE.Colosseum)?.Node.GetBelow<SeasonRankingUI>()?.Node.GetAll<Button>(below: true)
                .Find(button => button.Node.Name == "show"));
    }

    /// <summary>
    /// Turns the shared clock to the evening and hands the settings back unchanged. The later
    /// Advance counts from this time.
    /// </summary>
    protected override RealmSettings Set(RealmSettings settings)
    {
        RealmClock.Is(s_evening);
        return settings;
    }

    protected override void Grow(Character character)
    {
        base.Grow(character);
        // The 1300 points have to be enough for the first place on the podium, where the test
        // looks for the character's name.
        ColosseumRecord record = Realm.Game!.Get<Colosseum>().RecordOf(character, GuildWarType_e.Dualmatch);
        (record.Points, record.Matches, record.Wins) = (1300, 9, 8);
        Realm.Game.Wallet.Earn(character, money_type_e.auction_diamond, 5);
    }
}
