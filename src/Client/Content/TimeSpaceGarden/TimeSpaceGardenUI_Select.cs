using Ardo.Ui;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>The first page of the time-space garden, with tabs for rooms, the two dungeon types and the player's records.</summary>
public sealed class TimeSpaceGardenUI_Select : Component
{
    public UIToggleGroup m_tgMenu = null!;
    public TimeSpaceGardenUI_RoomList m_roomList = null!;
    public TimeSpaceGardenUI_DungeonList m_darkNest = null!, m_wyrmhold = null!;
    public TimeSpaceGardenUI_Ranking m_ranking = null!;

    public void Initialize()
    {
        (m_darkNest.Type, m_wyrmhold.Type) = (DungeonType_e.Darknest, DungeonType_e.Wyrmhold);
        m_tgMenu.SetPages(m_roomList, m_darkNest, m_wyrmhold, m_ranking);
    }

    public void SelectMenu(DungeonType_e type) => m_tgMenu.ForceCheck(type switch
    {
        DungeonType_e._BEGIN => 0,
        DungeonType_e.Darknest => 1,
        DungeonType_e.Wyrmhold => 2,
        _ => 3,
    });
}
