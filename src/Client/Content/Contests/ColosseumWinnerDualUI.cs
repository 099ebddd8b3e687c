/*
 * Supplies the figures for a duel's result from the looks that PvpManager has cached.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>Both of a duel: the player, then the other one.</summary>
public sealed class ColosseumWinnerDualUI : ColosseumWinnerUI
{
    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumWinnerDual;

    protected override IEnumerable<(PlayerView.Param Look, bool Won)> Figures(ColosseumWinnerParam param)
    {
        bool won = DataManager.Instance.Access<Matching>().ColosseumTeamId == param.WinTeamId;
        // True sorts first when descending, so the player leads. After a defeat won is false,
        // which equals IsPlayer for the opponent and marks him as winner.
        return (PvpManager.Instance?.GetIterCachePlayerViewParam() ?? []).OrderByDescending(entry => Duellist.IsPlayer(entry.Key))
            .Select(entry => (entry.Value, Duellist.IsPlayer(entry.Key) == won));
    }
}
