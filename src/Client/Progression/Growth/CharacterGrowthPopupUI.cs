using Ardo.Content;
using Ardo.Costumes;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using growth_meta;
using quest_meta;
using store_meta;

namespace Ardo.Progression;

/// <summary>Lists where an area of growth can be improved. The arrows lead to the other areas.</summary>
public sealed class CharacterGrowthPopupUI : UIBase2D, IUIParam<CharacterGrowthPopupUI.CharacterGrowthParam>
{
    const int SUPPLIES = 3, FOOD_TAB = 4, LATER = 900980151;

    public Label m_lbGrowthName = null!;
    public RowPool<growth_link_data> m_grid = null!;

    List<growth_data> m_growthList = [];
    int m_nCurrentMetaId;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GrowthPopup;

    public void Set(CharacterGrowthParam param)
    {
        m_growthList = [.. MetaTable.Instance.All<growth_data>()
            .Where(row => row.Growth_list is { Count: > 0 } && GrowthArea.IsOpenMenu(row.Display_ui_type1))];
        SetList(param.GrowthMetaId);
    }

    /// <summary>Whether a link can be used now.</summary>
    public static bool IsOpenMoveMenu(DisplayUIType_e type) => type switch
    {
        DisplayUIType_e._BEGIN => false,
        DisplayUIType_e.StoreVehicle or DisplayUIType_e.StoreSupplies or DisplayUIType_e.StoreColosseum or DisplayUIType_e.StoreEvent
            or DisplayUIType_e.Making_Cooking_Pet or DisplayUIType_e.Making_Cooking_Vehicle => true,
        DisplayUIType_e.Quest_daily => MetaTable.Instance.All<quest_data>()
            .Any(row => row.Type == QuestType_e.DailyRandom && QuestHandler.IsPlayableLevel(row.Meta_id)),
        _ => ContentsOpenManager.Instance.IsOpenContentsFromUIType(type),
    };

    /// <summary>Returns the reason why a link can't be used yet; empty if it can.</summary>
    public static string LinkProblem(DisplayUIType_e type) => IsOpenMoveMenu(type) ? ""
        : ContentsOpenManager.Instance.GetNotContentsOpenMessage(type) is { Length: > 0 } why ? why : LocalizeText.Translation(LATER);

    /// <summary>Opens the target of a link.</summary>
    public static void OnClickMove(growth_link_data link)
    {
        DisplayUIType_e type = link.Display_ui_type;
        switch (type)
        {
            case DisplayUIType_e.Dungeon: Open(eUI_TYPE.DungeonUI, new DungeonParam(link.Dungeon_type, link.Dungeon_meta_id)); break;
            case DisplayUIType_e.StoreSupplies when MetaTable.Instance.Get<store_data>(link.Store_meta_id)?.Type == store_category_e.equipment:
                UIManager.Instance?.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(store_category_e.equipment));
                break;
            case DisplayUIType_e.StoreVehicle or DisplayUIType_e.StoreSupplies: Open(eUI_TYPE.Store,
                new StoreParam(SUPPLIES, link.Store_meta_id)); break;
            // Opens the closet page, because by default the window opens with the gachas.
            case DisplayUIType_e.Costume: Open(eUI_TYPE.Costume, new CostumeUI.CostumeParam(CostumeUI.ePHASE.Closet)); break;
            // While the player is in a waiting room, the default case opens that room again.
            case DisplayUIType_e.TimeSpaceGarden when !RoomManager.Instance.bexistRoom:
                Open(eUI_TYPE.TimeSpaceGarden, new TimeSpaceGardenUI.Param(dungeonType: link.Dungeon_type));
                break;
            case DisplayUIType_e.Making_Cooking_Pet or DisplayUIType_e.Making_Cooking_Vehicle:
                // While a quest asks for a meal, the quest filter hides all other recipes except the one for which the window is opened.
                int food = CharacterGrowthMakingPopupUI.RecipesFor(type).FirstOrDefault()?.Meta_id ?? 0;
                Open(eUI_TYPE.Making, new MakingParam(0, (MakingParam.eTabPage)FOOD_TAB, food));
                if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Making) == true)
                    Open(eUI_TYPE.GrowthMakingPopup, new CharacterGrowthMakingPopupUI.CharacterGrowthParam(type));
                break;
            default: OpenMenu(type); break;
        }
    }

    /// <summary>Opens the menu of an area. <c>Smelting</c> opens the page for potentials, because reinforcement has its own menu type.</summary>
    internal static void OpenMenu(DisplayUIType_e type)
    {
        if (type == DisplayUIType_e.Smelting) Open(eUI_TYPE.Smelting, new SmeltingUI.SmeltingParam(SmeltingUI.ePHASE.Pontential));
        else MenuManager.MenuOpen(type);
    }

    static void Open<T>(eUI_TYPE window, T param) => UIManager.Instance?.Open<IWindow, T>(window, param);

    void SetList(int metaId)
    {
        if (m_growthList.Find(row => row.Meta_id == metaId) is not { } row) return;
        m_nCurrentMetaId = metaId;
        m_lbGrowthName.Text = row.Meta_name;
        m_grid.Fill(row.Growth_list!);
        m_grid.ScrollToStart();
    }

    /// <summary>Shows the next or previous area; after the last one comes the first.</summary>
    void Turn(int step)
    {
        if (m_growthList.Count == 0) return;
        int place = m_growthList.FindIndex(row => row.Meta_id == m_nCurrentMetaId) + step;
        SetList(m_growthList[place < 0 ? m_growthList.Count - 1 : place % m_growthList.Count].Meta_id);
    }

    [Bound]
    void OnClickBack() => Turn(-1);

    [Bound]
    void OnClickForward() => Turn(1);

    public readonly record struct CharacterGrowthParam(int GrowthMetaId);
}
