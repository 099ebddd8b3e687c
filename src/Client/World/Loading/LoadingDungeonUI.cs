using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using dungeon_meta;
using loading_meta;

namespace Ardo.World;

/// <summary>The way into a dungeon or mini game.</summary>
public sealed class LoadingDungeonUI : LoadingBaseUI
{
    static readonly Dictionary<DungeonType_e, ConditionType_e> m_dicTypes = new()
    {
        [DungeonType_e.Abyss] = ConditionType_e.DUNGEON_ABYSS,
        [DungeonType_e.SpecialDungeon] = ConditionType_e.DUNGEON_SPECIAL_DUNGEON,
        [DungeonType_e.Nest] = ConditionType_e.DUNGEON_NEST,
        [DungeonType_e.Hell] = ConditionType_e.DUNGEON_NEST_HELL,
        [DungeonType_e.SpecialWyrmhold] = ConditionType_e.DUNGEON_WYRMHOLD,
        [DungeonType_e.Darknest] = ConditionType_e.GARDEN_DARK_NEST,
        [DungeonType_e.Wyrmhold] = ConditionType_e.GARDEN_WYRMHOLD,
        [DungeonType_e.Darknest_Hardcore] = ConditionType_e.GARDEN_DARK_NEST_HARDCORE,
        [DungeonType_e.Wyrmhold_Hardcore] = ConditionType_e.GARDEN_WYRMHOLD_HARDCORE,
        [DungeonType_e.Darknest_Light] = ConditionType_e.GARDEN_DARK_NEST_LIGHT,
        [DungeonType_e.Wyrmhold_Light] = ConditionType_e.GARDEN_WYRMHOLD_LIGHT,
        [DungeonType_e.GuildDungeonRaid] = ConditionType_e.DUNGEON_NEST,
        [DungeonType_e.DarkLair] = ConditionType_e.DUGEON_DARKLAIR,
    };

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
        MetaTable.Instance.Get<dungeon_data>(dungeonMetaId) is { } dungeon && m_dicTypes.TryGetValue(dungeon.Type, out ConditionType_e condition)
            ? LoadingRows.First(condition, row => row.Dungeon_list?.Contains(dungeonMetaId) == true) : null;

    static loading_data? GetLoadingMetaFromMiniGame(int miniGameMetaId) =>
        LoadingRows.First(ConditionType_e.EVENT_ZONE, row => row.Minigame_list?.Contains(miniGameMetaId) == true);
}
