/*
 * Builds one world's map from its zone table: it copies a template item for each shown zone, joins
 * consecutive zones with dotted lines and passes the click callback to each copy. The copies are
 * kept in a list, which Select later walks to move the highlight, so SetData has to run before
 * Select has any effect.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Quests;
using ardo_define;
using world_meta;
using zone_meta;

namespace Ardo.World;

/// <summary>The map of one world with its zones and the routes between them.</summary>
public sealed class WorldMapUI_Episode : Component
{
    public TextureWidget m_texEpisodeMapBg = null!;
    public ZoneMapItem m_objZone = null!;
    public Sprite m_objRoutePoint = null!;
    public Label m_lbWorld = null!, m_lbEpisode = null!;

    readonly List<ZoneMapItem> m_ZoneInfoList = [];

    public void SetData(world_data world, int nPlayerZone, Action<int> onSelectZone)
    {
        (m_lbWorld.Text, m_lbEpisode.Text) = (world.WorldName ?? "", world.Episode ?? "");
        m_texEpisodeMapBg.mainTexture =
            RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_WORLDMAP_PATH + world.Worldmap_resourcePath);
        // Without a loaded texture the widget is switched off rather than drawn empty.
        m_texEpisodeMapBg.Enabled = m_texEpisodeMapBg.mainTexture is not null;
        MapPool<Sprite> dots = new(m_objRoutePoint);
        DottedLine way = new((x, y) => dots.Take().Node.LocalPosition = new(x, y, 0));
        // The template stays hidden; each copy is activated separately below.
        m_objZone.Node.Active = false;
        string face = DataManager.Instance.Player?.CharacterMetaData is { } character ? GameDataFunc.GetPortrait(character) : "";
        Vector2? before = null;
        foreach (zone_info info in world.Zone_infos ?? [])
        {
            if (!IsShown(info) || MetaTable.Instance.Get<zone_data>(info.Zone_meta_link) is not { } zone) continue;
            Vector2 place = new(info.Ui_pos_x, info.Ui_pos_y);
            // Routes follow the order of Zone_infos. A skipped zone leaves the previous position
            // unchanged, so with A, hidden B and C, the line runs directly between A and C.
            if (before is { } from) way.DrawLine(place, from);
            before = place;
            Node copy = m_objZone.Node.Copy(m_objZone.Node.Parent);
            (copy.Active, copy.LocalPosition) = (true, new(place, 0));
            ZoneMapItem item = copy.Get<ZoneMapItem>()!;
            item.Initialize(
                onSelectZone, zone.Meta_id, zone.ZoneName ?? "", (AreaType_e)zone.Type is AreaType_e.Town or AreaType_e.TownUnder);
            // A quest id below 1 means no restriction. A zone can be shown and still be limited,
            // because IsShown only needs the quest to be playable, while this needs it complete.
            item.SetLimit(zone.Restraint_quest_id < 1 || QuestManager.IsComplete(zone.Restraint_quest_id), info.Recommend_level);
            item.SetType(zone.Territory_level);
            // If the player's zone isn't among the shown ones, as in a dungeon, no item gets the
            // player marker.
            item.m_Player.Active = zone.Meta_id == nPlayerZone;
            item.m_Player.SpriteName = face;
            m_ZoneInfoList.Add(item);
        }
        dots.End();
    }

    /// <summary>Whether the zone is on the world map and the chapter that it belongs to has been released.</summary>
    public static bool IsShown(zone_info info) => info.World_map_display && MetaTable.Instance.Get<zone_data>(info.Zone_meta_link) is { } zone
        && (zone.Restraint_quest_id < 1 || QuestManager.IsPlayable(zone.Restraint_quest_id));

    /// <summary>
    /// An id that isn't on this map clears the highlight from every item.
    /// </summary>
    public void Select(int nZoneMetaId) => m_ZoneInfoList.ForEach(item => item.m_objSelected.Active = item.zoneMetaId == nZoneMetaId);
}
