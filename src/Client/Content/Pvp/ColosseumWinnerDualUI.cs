using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>Shows both players after a duel, the player himself first. After a draw neither player cheers.</summary>
public sealed class ColosseumWinnerDualUI : ColosseumWinnerUI
{
    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumWinnerDual;

    protected override IEnumerable<(PlayerView.Param Look, bool Won)> Figures(ColosseumWinnerParam param)
    {
        long own = DataManager.Instance.Access<Matching>().ColosseumTeamId;
        return (PvpManager.Instance?.GetIterCachePlayerViewParam() ?? []).OrderByDescending(entry => PvpUnits.IsPlayer(entry.Key))
            .Select(entry => (entry.Value, param.WinTeamId != 0 && PvpUnits.IsPlayer(entry.Key) == (own == param.WinTeamId)));
    }
}
