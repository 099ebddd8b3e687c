using Ardo.Data;
using ardo_msg_define;
using rank_meta;

namespace Ardo.Rankings;

// The season leaderboard that the player follows. The quest list shows it after the last main quest.
public sealed partial class RankingManager
{
    const int STANDING = 900975716, GRADE = 900975717;
    const string NO_GRADE = "rank_icon_none";

    static readonly rank_type_e[] s_boards = [rank_type_e.colosseum, rank_type_e.making, rank_type_e.wyrmhold];

    /// <summary>
    /// Index of the leaderboard that the player follows. If he hasn't chosen one, the leaderboard with his best rank is chosen as soon as he has a rank.
    /// </summary>
    public int selectSeasonRankViewIndex
    {
        get
        {
            if (Preferences.GetInt(WatchedKey, -1) is >= 0 and var chosen && chosen < s_boards.Length) return chosen;
            int best = GetSeasonBestRankIndex;
            if (StandingOn(s_boards[best]) is not null) selectSeasonRankViewIndex = best;
            return best;
        }
        set => Preferences.Set(WatchedKey, value);
    }

    /// <summary>Index of the leaderboard with the player's best rank; of equal ranks the first one.</summary>
    public int GetSeasonBestRankIndex =>
        Array.IndexOf(s_boards, s_boards.Where(board => StandingOn(board) is not null).DefaultIfEmpty(s_boards[0]).MinBy(board => StandingOn(board)?.Rank));

    static string WatchedKey => $"LastSeasonRankViewIndex_{DataManager.Instance.Access<Data.Account>().CharacterDbID}";

    /// <summary>Returns the index of a leaderboard; -1 if it can't be followed.</summary>
    public static int WatchIndexOf(rank_type_e board) => Array.IndexOf(s_boards, board);

    /// <summary>The player's rank and grade on the leaderboard that he follows, as one line of text each, and the sprite of his grade.</summary>
    public (string Standing, string Grade, string Sign) WatchedStanding
    {
        get
        {
            rank_type_e board = s_boards[selectSeasonRankViewIndex];
            rank_info? mine = StandingOn(board);
            rank_grade_info? reached = mine is null ? null : GetGradeData(GetRankMeta(board), mine.Rank);
            string grade = mine is null ? "" : GetGradeName(reached?.Grade ?? 0);
            return (LocalizeText.Translation(STANDING, SeasonRankingPopup.NameOf(board), mine is null ? "-" : UiFormat.Number(mine.Rank)),
                LocalizeText.Translation(GRADE, grade.Length == 0 ? "-" : grade), reached?.Iconpath ?? NO_GRADE);
        }
    }

    rank_info? StandingOn(rank_type_e board) => GetRank(board, rank_second_type_e.RANK_POINT) is { Rank: > 0 } rank ? rank : null;
}
