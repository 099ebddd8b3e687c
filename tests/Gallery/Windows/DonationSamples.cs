/*
 * Shows the donation window, its popups and the season's rankings. Open and the Season entry
 * prepare the shared ranking data with RankingSamples.Rank before opening a window. Open then
 * sends a donation ranking in which the player holds one of the eight places.
 */
using Ardo.Data;
using Ardo.Rankings;
using Ardo.Wire;
using rank_meta;

namespace Ardo.Gallery;

/// <summary>The donation window, and the overview of the season's rankings.</summary>
static class DonationSamples
{
    /// <summary>
    /// The player's rank, counted from 1. It also indexes the ranking below as OWN - 1, so it must
    /// stay between 1 and 8.
    /// </summary>
    const int OWN = 5;

    static readonly string[] s_names = ["Saffron", "Rowan", "Old Bartholomew", "Merle", "Isa", "Wilmot", "Clover", "Pasco"];

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Donation", (ui, _) => Open(ui)),
        ("Donation.Give", (ui, _) => ui.Open<DonationPopup, DonationPopup.Param>(eUI_TYPE.DonationPopup, new(Give()))),
        ("Donation.Thanks", (ui, _) => ui.Open<DonationRewardPopup, DonationRewardPopup.Param>(eUI_TYPE.DonationRewardPopup, new(OWN))),
        ("Season", (ui, _) =>
        {
            RankingSamples.Rank();
            ui.Open<SeasonTotalRankingUI, UIEmptyParam>(eUI_TYPE.SeasonTotalRank, default);
        }),
    ];

    static long Give()
    {
        ((Dictionary<SyncVar, int>)DataManager.Instance.Player!)[SyncVar.PC_AUCTION_DIAMOND] = 46;
        // This runs while the popup's argument is being built, so the player's balance of 46 is in
        // place before the window opens.
        return 21;
    }

    static void Open(UIManager ui)
    {
        RankingSamples.Rank();
        ui.Open<DonationUI, UIEmptyParam>(eUI_TYPE.Donation, default);
        // The row at rank OWN gets the player's real character id, and the others get 900 + i.
        // Points fall by 8 per rank from 61, which gives the player 61 - 32 = 29.
        List<ardo_msg_rank.rank_info> people = [.. s_names.Select((name, i) => new ardo_msg_rank.rank_info
        {
            Rank = i + 1, Name = name, Character_level = 29 - i, Pc_db_id = i + 1 == OWN ? DataManager.Instance.Access<Data.Account>().CharacterDbID : 900 + i,
            Rank_point_64 = 61 - (i * 8), Character_meta_id = 101 + (i % 2),
        })];
        // My_info repeats the points from the player's row, so the list and the player's own line
        // agree.
        MessageSender.Instance.RankingListRefresh(
            new() { Type = rank_type_e.donation, Rank_infos = people, My_info = new() { My_rank = OWN, My_rank_point_64 = people[OWN - 1].Rank_point_64 } });
        // The ranking has been delivered by hand, so the wait for an answer is ended here.
        ui.ShowAnswerWait(false);
    }
}
