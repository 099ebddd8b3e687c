/*
 * Shows the player's rank and points with their change since the values that RankingCommon saved.
 * Both differences are passed to ShowChange so that a positive number means an improvement.
 */
using ardo_msg_rank;
using Ardo.Data;

namespace Ardo.Rankings;

/// <summary>The player's own rank and points on a leaderboard, and how they have changed.</summary>
public sealed class RankingExpansion : Component
{
    const int RANK = 51917;

    public Label lbRank = null!, lbRankChangeValue = null!, lbPoint = null!, lbPointChangeValue = null!;
    public Sprite sprRankChange = null!, sprPointChange = null!;

    public void SetRankingExpansion(sa_rank_list infos)
    {
        // Without a rank, GetLastRank returns the current values, so both differences are 0 and
        // the arrows stay hidden.
        rank_my_info mine = infos.My_info ?? new();
        (int lastRank, long lastPoint) = RankingCommon.GetLastRank(infos.Type, infos.Second_type, mine);
        bool ranked = mine.My_rank > 0;
        lbRank.Text = LocalizeText.Translation(RANK, ranked ? UiFormat.Number(mine.My_rank) : "–");
        lbPoint.Text = ranked ? UiFormat.Number(mine.My_rank_point_64) : "–";
        // A lower rank number is better.
        ShowChange(sprRankChange, lbRankChangeValue, lastRank - mine.My_rank);
        ShowChange(sprPointChange, lbPointChangeValue, mine.My_rank_point_64 - lastPoint);
    }

    /// <summary>
    /// Moving from rank 8 to 5 gives 3 and the up arrow; the sign shows only in arrow and colour,
    /// as the text uses the absolute value.
    /// </summary>
    static void ShowChange(Sprite arrow, Label value, long better)
    {
        arrow.Active = value.Active = better != 0;
        arrow.SpriteName = better > 0 ? ConfigData.STAT_UP_ARROW_SPRITE_NAME : ConfigData.STAT_DOWN_ARROW_SPRITE_NAME;
        // The arrow stands in the gap.
        value.Text = $"(     {UiFormat.Number(Math.Abs(better))})";
        value.Color = better > 0 ? ConfigData.UIColor.STAT_UP_COLOR : ConfigData.UIColor.STAT_DOWN_COLOR;
    }
}
