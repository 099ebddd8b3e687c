using ardo_define;
using Ardo.Content;
using Ardo.Data;
using Ardo.Ui;
using dungeon_meta;
using loading_meta;

namespace Ardo.World;

/// <summary>The way into a dungeon or mini game.</summary>
public sealed class LoadingDungeonUI : LoadingBaseUI
{
    public override eUI_TYPE GetUIType() => eUI_TYPE.LoadingDungeon;

    protected override void OnOpen()
    {
        base.OnOpen();
        if (DataManager.Instance.Access<Data.World>() is { IsDungeon: true, ZoneMetaData: { } zone }) SetTitle(zone.ZoneName);
    }

    protected override loading_data? GetLoadingMeta() => DataManager.Instance.Access<Data.World>().ZoneMetaData switch
    {
        { Type: AreaType_e.Dungeon } zone => GetLoadingMetaFromDungeon(zone.Zone_ex_meta_id),
        { Type: AreaType_e.MiniGame } zone => GetLoadingMetaFromMiniGame(zone.Zone_ex_meta_id),
        _ => null,
    };

    static loading_data? GetLoadingMetaFromDungeon(int dungeonMetaId) =>
        MetaTable.Instance.Get<dungeon_data>(dungeonMetaId) is { } dungeon && DungeonKind.Of(dungeon.Type) is { } kind
            ? LoadingRows.First(kind.Tips, row => row.Dungeon_list?.Contains(dungeonMetaId) == true) : null;

    static loading_data? GetLoadingMetaFromMiniGame(int miniGameMetaId) =>
        LoadingRows.First(ConditionType_e.EVENT_ZONE, row => row.Minigame_list?.Contains(miniGameMetaId) == true);
}
