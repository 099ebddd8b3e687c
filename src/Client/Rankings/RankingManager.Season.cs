using Ardo.Data;
using ardo_msg_define;
using rank_meta;

namespace Ardo.Rankings;

// The board of the season that the player keeps an eye on, once the story is told.
public sealed partial class RankingManager
{
    const int STANDING = 900975716, GRADE = 900975717;
    const string NO_GRADE = "rank_icon_none";

    static readonly rank_type_e[] s_boards = [rank_type_e.colosseum, rank_type_e.making, rank_type_e.wyrmhold];

    /// <summary>He has chosen it, or it is the one where he stands best.</summary>
    public int selectSeasonRankViewIndex
    {
        get => Preferences.GetInt(WatchedKey, -1) is >= 0 and var chosen && chosen < s_boards.Length ? chosen : GetSeasonBestRankIndex;
        set => Preferences.Set(WatchedKey, value);
    }

    /// <summary>Of equal places the first board's counts.</summary>
    public int GetSeasonBestRankIndex =>
        Array.IndexOf(s_boards, s_boards.Where(board => StandingOn(board) is not null).DefaultIfEmpty(s_boards[0]).MinBy(board => StandingOn(board)?.Rank));

    static string WatchedKey => $"LastSeasonRankViewIndex_{DataManager.Instance.Access<Data.Account>().CharacterDbID}";

    /// <summary>-1 for a board that nobody can keep an eye on.</summary>
    public static int WatchIndexOf(rank_type_e board) => Array.IndexOf(s_boards, board);

    /// <summary>How the player does on the board that he watches, in two lines, and the sprite of his grade there.</summary>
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
