/*
 * Walks one player through the ranking windows in a single long test, with the game's own client
 * against a realm in the same process. Each Press depends on the window that the step before has
 * opened, so the order matters. Await holds the test until client or realm has reached the
 * expected state. Brenna gets a level, takes two rewards for her place, follows a season's
 * ranking, and then goes from page to ranking to page.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Progression;
using Ardo.Rankings;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Ui;
using ardo_define;
using money_meta;

namespace Ardo;

/// <summary>The player looks at the rankings, takes the reward for a rank, and opens other players' pages.</summary>
public sealed class RankingFlowTests : GamePlayer
{
    /// <summary>
    /// Null while the rankings are closed despite the exclamation mark, so check IsOpenUI before
    /// using it, as the first Await does.
    /// </summary>
    static RankingUI Boards => Shown<RankingUI>(eUI_TYPE.RankingMain)!;

    Character Brenna => Realm.Game!.Accounts.FindCharacter("Brenna")!;

    [Fact]
    public void A_place_among_the_others_pays_and_everybody_can_be_looked_at()
    {
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        // Set before the client starts. The same 11 is expected below as her points in the ranking
        // by level.
        game.Do(() => Brenna.Level = 11);
        Start();
        HearOut();
        PressMenu("the rankings", DisplayUIType_e.Ranking);
        Await("the strongest", () => Ui.IsOpenUI(eUI_TYPE.RankingMain) && Boards.m_RankInfo.m_scrollTarget.Data.Count > 10);
        Look("power");

        Press("levels", () => Boards.m_tgType.Rows.FirstOrDefault(row => row.Data == rank_meta.rank_type_e.level)?.Node.Get<Toggle>());
        // Her own row must be visible and carry her level as points, which shows that the list has
        // changed from power to levels.
        Await("her place", () => Boards.m_RankInfo.m_mine is { Node.ActiveInTree: true, Data.Rank_point_64: 11 });
        long before = Wallet.AmountOf(Brenna, money_type_e.diamond);
        // These are totals since the first press, not single payments: each step pays three, so
        // the wallet must hold 3 and then 6 more than before.
        foreach (int diamonds in (int[])[3, 6])
        {
            Press("the reward of a step", () => Boards.m_RankInfo.m_reward.m_btnReward);
            Press("thanks", () => Shown<MailRewardDirectUI>(eUI_TYPE.MailRewardDirect)?.m_btnConfirm);
            // The realm must have paid and the window must be gone, or it would still be open at
            // the next press.
            Await("three diamonds", () => Wallet.AmountOf(Brenna, money_type_e.diamond) == before + diamonds && !Ui.IsOpenUI(eUI_TYPE.MailRewardDirect));
        }
        Look("levels");
        // After two steps the button for a reward out of reach is there instead, and pressing it
        // only brings up a message.
        Press("the next reward", () => Boards.m_RankInfo.m_reward.m_disableRewardBtn);
        AwaitText("Not yet. A little further up!");

        // The player follows another ranking of the season.
        Press("the season", () => Boards.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "season"));
        // Searches again at each call, and gives null until the window has a row that can be
        // followed and isn't yet.
        SeasonBoardRow? Unwatched() => Shown<SeasonTotalRankingUI>(eUI_TYPE.SeasonTotalRank)?.m_seasonRankingUIs.Rows.OfType<SeasonBoardRow>()
            .FirstOrDefault(row => row is { m_btnWatch.Node.ActiveInTree: true, m_objWatched.ActiveInTree: false });
        Await("the season's rankings", () => Unwatched() is not null);
        // The row is kept, because once it is followed Unwatched would skip it and return another.
        SeasonBoardRow board = Unwatched()!;
        Press("follow it", () => board.m_btnWatch);
        // Both the mark on the row and the manager's choice have to agree.
        Await("it is followed",
            () => board.m_objWatched.ActiveInTree && RankingManager.Instance.selectSeasonRankViewIndex == RankingManager.WatchIndexOf(board.Data));
        Leave(eUI_TYPE.SeasonTotalRank);

        Press("the first one", () => Boards.m_RankInfo.m_scrollTarget.Rows.FirstOrDefault(row => row.Data.Rank == 1)?.Node.Get<Button>());
        // The ranking by levels is still selected, so whoever is first there must have "No. 1" at
        // index 1, the place in levels.
        Await("somebody's page",
            () => Ui.IsOpenUI(eUI_TYPE.ShowInforMation)
                && Shown<CharacterInfoUI>(eUI_TYPE.ShowInforMation)!.m_characterRankSetting.m_rankingSet[1].m_labelRank.Text == "No. 1");
        Look("first");

        // A player's page links to the rankings, and a ranking links to the next player's page.
        CharacterInfoUI page = Shown<CharacterInfoUI>(eUI_TYPE.ShowInforMation)!;
        string Whose() => DataManager.Instance.Access<CharacterInfo>().OtherInfo?.Name ?? "";
        // Every player's page is the same kind of window, so only a changed name tells that the
        // next one has come.
        string first = Whose();
        Press("her place in levels", () => page.m_characterRankSetting.m_rankingSet[1].Node.Get<Button>());
        Press("the second one", () => Boards.m_RankInfo.m_scrollTarget.Rows.FirstOrDefault(row => row.Data.Rank == 2)?.Node.Get<Button>());
        Await("the second's page", () => Ui.IsUppermost(eUI_TYPE.ShowInforMation) && Whose() != first && Says(Whose()));
        Press("a board of the season", () => page.m_characterRankSetting.m_rankingSet[2].Node.Get<Button>());
        // While the popup is missing the count is null, and the comparison is false, so this goes
        // on waiting.
        Await("the board", () => Shown<SeasonRankingPopup>(eUI_TYPE.RankingSeasonPopup)?.m_listRank.Data.Count > 0);
        Press("the ranks", () => Shown<SeasonRankingPopup>(eUI_TYPE.RankingSeasonPopup)?.m_tgMenu.GetToggle(1));
        Press("the first of it", () => Shown<SeasonRankingPopup>(eUI_TYPE.RankingSeasonPopup)?.m_listRank.Rows.FirstOrDefault()?.Node.Get<Button>());
        string second = Whose();
        // Uppermost, another name, and that name on the screen: an open window alone could still
        // be the second player's page.
        Await("his page", () => Ui.IsUppermost(eUI_TYPE.ShowInforMation) && Whose() != second && Says(Whose()));
    }
}
