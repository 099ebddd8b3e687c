using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;
using ardo_define;
using loading_meta;

namespace Ardo.World;

/// <summary>The loading window for dungeons and mini-games.</summary>
public sealed class LoadingDungeonUI : LoadingBaseUI
{
    public override eUI_TYPE GetUIType() => eUI_TYPE.LoadingDungeon;

    protected override void OnOpen()
    {
        base.OnOpen();
        if (DataManager.Instance.Access<Data.World>() is { IsDungeon: true, ZoneMetaData: { } zone }) SetTitle(zone.ZoneName);
    }

    protected override loading_data? GetLoadingMeta() => GetRowOfRun();

    /// <summary>Returns the row for the dungeon or mini-game that is being entered; null in other zones.</summary>
    public static loading_data? GetRowOfRun() => DataManager.Instance.Access<Data.World>().ZoneMetaData switch
    {
        { Type: AreaType_e.Dungeon, Zone_ex_meta_id: var dungeon } => First(row => row.Dungeon_list?.Contains(dungeon) == true),
        { Type: AreaType_e.MiniGame, Zone_ex_meta_id: var game } => First(row => row.Minigame_list?.Contains(game) == true),
        _ => null,
    };

    static loading_data? First(Func<loading_data, bool> fits) => RunKind.Current is { } kind ? LoadingLookups.First(kind.Tips, fits) : null;
}
