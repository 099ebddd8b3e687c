/*
 * Turns a menu type into an open window with the parameter that selects its page. OpenByKey checks
 * first whether skills may be changed here and whether the content is open, and then goes on to
 * MenuOpen, which does neither check itself. MenuOpen stops at a full bag, clears the badge and
 * picks the parameter; Open finds the window from the same menu type. Guild, garden and store have
 * methods of their own, because their page depends on the player's state or needs a request to the
 * server.
 */
using Ardo.Badges;
using Ardo.Combat;
using Ardo.Commerce;
using Ardo.Companions;
using Ardo.Content;
using Ardo.Costumes;
using Ardo.Crafts;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Guilds;
using Ardo.Items;
using Ardo.Mounts;
using Ardo.Net;
using Ardo.Options;
using Ardo.Progression;
using Ardo.Rankings;
using Ardo.Ui;
using dungeon_meta;
using store_meta;
using Menu = ardo_define.DisplayUIType_e;
using Recipes = Ardo.Crafts.MakingPossible.eTabPage;

namespace Ardo.Menus;

/// <summary>The server sends the player to windows by its own menu types. Which window it is stands in Ui/Lookups.txt, the page in it here.</summary>
public static class MenuManager
{
    const int BAG_IS_FULL = 23542, OPEN_BAG = 23543, SKILLS_STAY = 84937;
    /// <summary>
    /// Goes to StoreParam beside the supplies tab.
    /// </summary>
    const int SUPPLIES_STORE = 53112001;

    /// <summary>Up to this milestone the garden has only its dark nests.</summary>
    const int DARKNEST_MILESTONE = 43;

    /// <summary>Opens the content of a menu type. Where the player could win things, a full bag has to be emptied first.</summary>
    /// <param name="TabValue">The kind of recipes, for the workshop.</param>
    public static void MenuOpen(Menu eType, int TabValue = 0)
    {
        // This comes before the badge is removed, so a visit that a full bag prevents leaves the
        // badge standing.
        if (RestrictonContents(eType))
        {
            // The offer leads back into MenuOpen with Menu.Inventory, which RestrictonContents
            // doesn't hold back, so the two can't call each other in a circle.
            OfferInventory();
            return;
        }
        // Whoever is led to a page has seen that its menu is open.
        BadgeManager.Instance.RemoveBadge(BadgeHierarchy.GetBadgeType(ContentsOpenManager.GetMenuTypeFromDisplayUIType(eType)), 0);
        // The type is passed on to Open even where two types share a page, since it also decides
        // which window is opened.
        switch (eType)
        {
            case Menu.Inventory: Open(eType, InventoryUI.ePHASE.Item); break;
            case Menu.Event:
                // Without a notice the address is empty, and the window is opened all the same.
                Open(eType, new PopupEventUI.PopupEventParam(ForceOpen: true, NativeManager.Instance.Notice?.EventUrl ?? "", OneDay: true));
                break;
            case Menu.Dungeon: Open(eType, new DungeonParam()); break;
            case Menu.TimeSpaceGarden: OpenGarden(); break;
            case Menu.Ranking: Open(eType, new RankingUI.RankingParam()); break;
            case Menu.Option: Open(eType, new SystemOptionUI.SystemOptionUIParam(SystemOptionUI.eSYSTEM_OPTION.eGame)); break;
            case Menu.Guild or Menu.GuildWar or Menu.GuildRaid: OpenGuild(eType); break;

            // TabValue is cast as it comes, without a range check, and the other cases ignore it.
            case Menu.Making: Open(eType, new MakingUI.MakingParam(MakingUI.eMakingType.eMakingReQuest, (Recipes)TabValue)); break;
            case Menu.Making_Heraldry: Open(eType, new MakingUI.MakingParam(MakingUI.eMakingType.eMakingReQuest, Recipes.eHeraldry)); break;
            case Menu.Making_complete: Open(eType, new MakingUI.MakingParam(MakingUI.eMakingType.eMakingCheck, Recipes.eEnd)); break;
            case Menu.Slate: Open(eType, new PlateUI.PlateParam(PlateUI.ePHASE.Equipment)); break;
            case Menu.SlateCarving: Open(eType, new PlateUI.PlateParam(PlateUI.ePHASE.Carving)); break;
            case Menu.Smelting or Menu.Smelting_equipupgrade: Open(eType, new SmeltingUI.SmeltingParam(SmeltingUI.ePHASE.Upgrade)); break;
            case Menu.socket_growth: Open(eType, new SocketUI.SocketParam(SocketUI.ePHASE.SocketUpgrade)); break;
            case Menu.Vehicle: Open(eType, new VehicleUI.VehicleParam(VehicleUI.eMENU.Info)); break;

            case Menu.Costume: Open(eType, new CostumeUI.CostumeParam(CostumeUI.ePHASE.Closet)); break;
            case Menu.StoreVehicle or Menu.Vehicle_gacha: Open(eType, new VehicleUI.VehicleParam(VehicleUI.eMENU.Shop)); break;
            case Menu.StorePet: Open(eType, new PetUI.PetParam(PetUI.eMainTab.Shop)); break;
            case Menu.StoreSupplies: Open(eType, new StoreParam((int)StoreUI.eTAB.SUPPLIES, SUPPLIES_STORE)); break;
            case Menu.StoreColosseum: OpenStore(eType, store_category_e.colosseum); break;
            case Menu.StoreEvent: OpenStore(eType, store_category_e.event_); break;

            case Menu.PeriodQuest or Menu.Mission_dailyweek:
                Open(eType, new CombineMissionUI.CombineMissionParam(CombineMissionUI.eTAB.Daily));
                break;
            case Menu.Mission_week: Open(eType, new CombineMissionUI.CombineMissionParam(CombineMissionUI.eTAB.Weekly)); break;
            case Menu.Quest_daily: Open(eType, new QuestJournalParam(0, ardo_define.QuestType_e.DailyRandom)); break;
            // This one goes through the shortcut menu instead of Open, as do the character page
            // and Cresthollow with their own calls.
            case Menu.MaribelQuest:
                InGameInfoContentManager.OpenShortCutMenu(InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_MARIBEL_QUEST);
                break;
            case Menu.InfoMation: CharacterPageButton.Open(); break;
            case Menu.Cresthollow: InGameInfoContentManager.OpenCresthollow(); break;
            // The general types have no page of their own and land on Enhance; the three below
            // name their page themselves.
            case Menu.Specialization or Menu.Specialization_Renewal:
                Open(eType, new SpecializationUI.Param(Menu.Specialization_Enhance));
                break;
            case Menu.Specialization_Slot or Menu.Specialization_Enhance or Menu.Specialization_Allocate:
                Open(eType, new SpecializationUI.Param(eType));
                break;
            // A type without a case still opens its window, with an empty parameter. A window that
            // expects a parameter of its own needs a case above.
            default: Open(eType, default(UIEmptyParam)); break;
        }
    }

    /// <summary>What a key leads to. A content that is still closed says what opens it, and nobody learns other skills in the middle of a run.</summary>
    public static void OpenByKey(Menu eType, int TabValue = 0)
    {
        // The zone and PvP test counts for the skill menu alone; the brackets keep both
        // alternatives under it. Other menus go straight to the test whether their content is
        // open.
        if (eType == Menu.Skill
            && (DataManager.Instance.Access<Data.World>().ZoneType is ardo_define.AreaType_e.Dungeon or ardo_define.AreaType_e.GuildWar
                or ardo_define.AreaType_e.TerritoryWar or ardo_define.AreaType_e.Colosseum || PvpManager.IsPvpPC()))
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SKILLS_STAY));
        else if (ContentsOpenManager.Instance.IsOpenContentsFromUIType(eType)) MenuOpen(eType, TabValue);
        else ContentsOpenManager.Instance.ShowNotOpenSystemNotice(eType, InGameNoticeUI.eNOTICE_TYPE.Feedback);
    }

    /// <summary>Tells that the bag is full, and opens it if the player likes.</summary>
    public static void OfferInventory()
    {
        // The comparison with true also covers a missing UIManager. Without an inventory window
        // there is nothing to offer, so the player gets the bare message and no button.
        if (UIManager.Instance?.HasWindow(eUI_TYPE.Inventory) != true) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BAG_IS_FULL));
        else MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(BAG_IS_FULL), LocalizeText.Translation(OPEN_BAG), () => MenuOpen(Menu.Inventory));
    }

    /// <summary>Whether a full bag keeps the content closed; a guide leads the player in all the same.</summary>
    public static bool RestrictonContents(Menu eType) =>
        eType is Menu.Dungeon or Menu.Colosseum or Menu.TimeSpaceGarden && !TutorialManager.Instance.IsGuide
            && InventoryManager.Instance.IsInventoryFull();

    /// <summary>
    /// The type of the parameter is inferred from the argument, so a case settles it by what it
    /// constructs. Without a UIManager nothing happens.
    /// </summary>
    static void Open<TParam>(Menu eType, TParam param) =>
        UIManager.Instance?.Open<IWindow, TParam>(UIManager.GetMenuWindow(eType), param);

    static void OpenGuild(Menu eType)
    {
        // War and raid need the consent of CheckWaitAndShowMessage; if it refuses, no window
        // opens. The plain guild menu skips the check.
        if (eType != Menu.Guild && !GuildManager.CheckWaitAndShowMessage()) return;
        long guild = GuildManager.Instance.PCGuildDbId;
        // Only the plain guild menu looks at the guild id: 0 leads to the search, 1 or more to the
        // guild's own page. War and raid keep their page whatever the id is.
        GuildUI.ePAGE page = eType switch
        {
            Menu.GuildWar => GuildUI.ePAGE.GuildWar,
            Menu.GuildRaid => GuildUI.ePAGE.RaidMain,
            _ => guild < 1 ? GuildUI.ePAGE.InfoSearch : GuildUI.ePAGE.InfoMain,
        };
        Open(eType, new GuildUI.GuildParam(page, guild));
    }

    static void OpenGarden()
    {
        RoomManager rooms = RoomManager.Instance;
        // A hidden room is only asked back from the server here; no window opens in this call. The
        // order matters, as a room that is both hidden and present must take this way.
        if (rooms.bHideUI) NetworkManager.Instance?.cq_hide_room(false);
        else if (rooms.bexistRoom) Open(Menu.TimeSpaceGarden, new TimeSpaceGardenUI.Param(rooms.roomInfo));
        else
        {
            // Without a Main the milestone is null, and null compared with a number is false, so
            // only the dark nests are offered. 43 still gives Darknest, 44 gives _BEGIN.
            bool all = (int?)Main.Instance?.p_Milestone > DARKNEST_MILESTONE;
            Open(Menu.TimeSpaceGarden, new TimeSpaceGardenUI.Param(dungeonType: all ? DungeonType_e._BEGIN : DungeonType_e.Darknest));
        }
    }

    static void OpenStore(Menu eType, store_category_e category)
    {
        // The window is opened before its products are asked for, so it has to cope with a list
        // that comes later.
        Open(eType, new ShopParam(category));
        NetworkManager.Instance?.cq_store_product_list((int)category, false);
    }
}
