/*
 * Checks where menu links, quest shortcuts and growth hints lead, and what keeps a window closed:
 * a full bag, a guild left too recently, a running search or an open invitation. Most tests go
 * through Opens or Given, which put a Listener in the place of the real window and collect the
 * parameters it receives; an empty list means that the window stayed closed. The others open real
 * windows and look at their tab, depth or message box. State is set on the shared managers before
 * the menu is called, so the order of the steps inside a test matters.
 */
using Ardo.Badges;
using Ardo.Commerce;
using Ardo.Companions;
using Ardo.Content;
using Ardo.Costumes;
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Options;
using Ardo.People;
using Ardo.Progression;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.Vehicles;
using ardo_define_guild;
using dungeon_meta;
using item_meta;
using recipe_meta;
using zone_meta;
using Menu = ardo_define.DisplayUIType_e;
using QuestCategory_e = ardo_define.QuestCategory_e;

namespace Ardo.Core;

/// <summary>Which window each menu type opens, and when the window stays closed.</summary>
public class MenuTests : GameHost
{
    /// <summary>
    /// Gives the bag room for five items. Tests that need a full bag only raise InvenCount to 5.
    /// </summary>
    public MenuTests()
        : base(patched: true) => InventoryManager.Instance.InvenCapacity.Value = 5;

    static UIManager Ui => UIManager.Instance!;

    [Fact]
    public void EachMenuOpensOnItsPage()
    {
        Opens(Menu.Inventory, eUI_TYPE.Inventory, InventoryUI.ePHASE.Item);
        Opens(Menu.Achievement, eUI_TYPE.Reputation, default(UIEmptyParam));
        Opens(Menu.Farm, eUI_TYPE.LifeCondition, default(UIEmptyParam));
        Opens(Menu.Skill, eUI_TYPE.Skill, default(UIEmptyParam));
        Opens(Menu.Event, eUI_TYPE.PopupEvent, new PopupEventUI.PopupEventParam(true, "", true));
        Opens(Menu.Dungeon, eUI_TYPE.DungeonUI, new DungeonParam(0, -1));
        Opens(Menu.Option, eUI_TYPE.OptionMain, new SystemOptionUI.SystemOptionUIParam(0));
        // With the same tab 4, Making opens on the food page but Making_Heraldry on page 2: there
        // the menu type decides and not the tab.
        Opens(Menu.Making, eUI_TYPE.Making, new MakingParam(0, MakingParam.eTabPage.eFood), tab: 4);
        Opens(Menu.Making_Heraldry, eUI_TYPE.Making, new MakingParam(0, (MakingParam.eTabPage)2), tab: 4);
        Opens(Menu.Making_complete, eUI_TYPE.Making, new MakingParam((MakingParam.eMakingType)1, (MakingParam.eTabPage)6));
        Opens(Menu.Vehicle_gacha, eUI_TYPE.Vehicle, new VehicleUI.VehicleParam((VehicleUI.eMENU)2));
        Opens(Menu.StorePet, eUI_TYPE.Pet, new PetUI.PetParam((PetUI.eMainTab)2));
        Opens(Menu.StoreSupplies, eUI_TYPE.Store, new StoreParam(3, 53112001));
        Opens(Menu.StoreEvent, eUI_TYPE.StoreCommon, new StoreCommonParam((store_meta.store_category_e)16));
        Opens(Menu.SlateCarving, eUI_TYPE.Plate, new PlateUI.PlateParam((PlateUI.ePHASE)2));
        Opens(Menu.PeriodQuest, eUI_TYPE.Mission, new CombineMissionUI.CombineMissionParam((CombineMissionUI.eTAB)1));
        Opens(Menu.Quest_daily, eUI_TYPE.QuestJournal, new QuestJournalParam(0, (ardo_define.QuestType_e)10));
        Opens(Menu.MaribelQuest, eUI_TYPE.QuestEventPopup, EventQuestUI.eUIType.Popup);
        // The renewal link is passed on as Specialization_Enhance, while the slot link below
        // arrives unchanged.
        Opens(Menu.Specialization_Renewal, eUI_TYPE.Specialization, new SpecializationUI.Param(Menu.Specialization_Enhance));
        Opens(Menu.Specialization_Slot, eUI_TYPE.Specialization, new SpecializationUI.Param(Menu.Specialization_Slot));
    }

    [Fact]
    public void WhoWantsToImprovePotentialsIsNotLedToReinforcement() =>
        Assert.Equal([new SmeltingUI.SmeltingParam(SmeltingUI.ePHASE.Pontential)], Given<SmeltingUI.SmeltingParam>(eUI_TYPE.Smelting,
            static () => CharacterGrowthPopupUI.OnClickMove(new() { Display_ui_type = Menu.Smelting })));

    /// <summary>If the link didn't name a recipe, the filter for quests could hide all food for pets and vehicles.</summary>
    [Theory]
    [InlineData(Menu.Making_Cooking_Pet, 2)]
    [InlineData(Menu.Making_Cooking_Vehicle, 3)]
    public void WhoWantsToCookForPetsOrVehiclesIsShownTheirFood(Menu link, int recipe)
    {
        // The Extra_type of the finished item tells whom the food is for, so the link has to go
        // from recipe to item: recipe 2 makes item 12 for pets, recipe 3 makes item 13 for
        // vehicles. Recipe 1 comes first and makes neither, so taking just any food would fail.
        MetaTable.Instance.With(
            new item_data { Meta_id = 11, Extra_type = Extra_Type_e.Buff_meta_id },
            new item_data { Meta_id = 12, Extra_type = Extra_Type_e.Pet_AddExp },
            new item_data { Meta_id = 13, Extra_type = Extra_Type_e.Vehicle_AddExp },
            new recipe_data { Meta_id = 1, Complete_item_meta_id = 11 },
            new recipe_data { Meta_id = 2, Complete_item_meta_id = 12 },
            new recipe_data { Meta_id = 3, Complete_item_meta_id = 13 });
        Assert.Equal([new MakingParam(0, MakingParam.eTabPage.eFood, recipe)],
            Given<MakingParam>(eUI_TYPE.Making, () => CharacterGrowthPopupUI.OnClickMove(new() { Display_ui_type = link })));
    }

    [Fact]
    public void TheWardrobeOpensWhereThereAreNewClothesAndTheListOfNewsOpensTheCloset()
    {
        // The badge stays the same for both calls below. It does not lead to the closet by itself;
        // only tab 2 does.
        BadgeManager.Instance.AddBadgeData(eBadgeType.CostumeClosetArmor, 1);
        Opens(Menu.Costume, eUI_TYPE.Costume, new CostumeUI.CostumeParam(CostumeUI.ePHASE.Shop_Package));
        Opens(Menu.Costume, eUI_TYPE.Costume, new CostumeUI.CostumeParam(CostumeUI.ePHASE.Closet), tab: 2);
    }

    [Fact]
    public void MissionsOpenOnTheFirstTabWithAReward()
    {
        Assert.Equal(0, OpenTab());
        eBadgeType[] rewards = [eBadgeType.MissionItem, eBadgeType.DailyQuestItem, eBadgeType.WeeklyQuestItem, eBadgeType.WeeklyHighMissionItem];
        // The badges pile up, and the lowest tab with one wins. Going from tab 3 down to 0 makes
        // each new badge the winner; going upwards, tab 0 would win every time and the others
        // would not be tested.
        foreach ((int tab, eBadgeType reward) in rewards.Index().Reverse())
        {
            BadgeManager.Instance.AddBadgeData(reward, 1);
            Assert.Equal(tab, OpenTab());
        }

        int OpenTab()
        {
            MenuManager.MenuOpen(Menu.Mission);
            Step();
            return Ui.Get<CombineMissionUI>(eUI_TYPE.Mission)!.m_tabGroup.SelectedIndex;
        }
    }

    [Fact]
    public void TheGuildWindowAsksWhetherThereIsAGuild()
    {
        // Without a guild the window gets page 2 and the id 0; with guild 9 it gets page 1 and
        // that id.
        Opens(Menu.Guild, eUI_TYPE.GuildInfo, new GuildUI.GuildParam((GuildUI.ePAGE)2, 0));
        GuildManager.Instance.GuildInfo = new GuildInfo { Db_id = 9 };
        Opens(Menu.Guild, eUI_TYPE.GuildInfo, new GuildUI.GuildParam((GuildUI.ePAGE)1, 9));
        // Until this moment has passed, the guild menus stay closed. Pass then moves the clock by
        // 1.1 seconds, just beyond it.
        GuildManager.Instance.m_leaveDate = UtcNow.AddSeconds(1);
        Assert.Empty(Given<GuildUI.GuildParam>(eUI_TYPE.GuildInfo, () => MenuManager.MenuOpen(Menu.GuildWar)));
        Pass(1.1f);
        Opens(Menu.GuildRaid, eUI_TYPE.GuildInfo, new GuildUI.GuildParam((GuildUI.ePAGE)13, 9));
    }

    [Fact]
    public void TheGardenShowsThePlayersRoomUnlessItIsPutAway()
    {
        Opens(Menu.TimeSpaceGarden, eUI_TYPE.TimeSpaceGarden, new TimeSpaceGardenUI.Param(null, DungeonType_e.Darknest));
        RoomManager.Instance.roomInfo = new();
        Opens(Menu.TimeSpaceGarden, eUI_TYPE.TimeSpaceGarden, new TimeSpaceGardenUI.Param(RoomManager.Instance.roomInfo));
        // The room is still there, so it is this flag alone that keeps the window closed.
        RoomManager.Instance.bHideUI = true;
        Assert.Empty(Given<TimeSpaceGardenUI.Param>(eUI_TYPE.TimeSpaceGarden, () => MenuManager.MenuOpen(Menu.TimeSpaceGarden)));
    }

    [Fact]
    public void AGuideLeadsIntoADungeonWithAFullBag()
    {
        InventoryManager.Instance.InvenCount.Value = 5;
        Assert.True(MenuManager.RestrictonContents(Menu.Dungeon));
        // Given is used here only to have a guide window in the repository during the call; what
        // it receives does not matter. The same full bag that blocked the dungeon one line earlier
        // no longer does.
        Given<UIEmptyParam>(eUI_TYPE.TutorialGuide, () => Assert.False(MenuManager.RestrictonContents(Menu.Dungeon)));
    }

    [Theory]
    [InlineData("nothing", eUI_TYPE.DungeonUI, true, false)]
    [InlineData("search", eUI_TYPE.Inventory, true, false)]
    [InlineData("search", eUI_TYPE.Colosseum, false, true)]
    [InlineData("match", eUI_TYPE.DungeonUI, false, false)]
    [InlineData("underground", eUI_TYPE.GuildInfo, false, false)]
    [InlineData("room", eUI_TYPE.TimeSpaceGarden, true, false)]
    [InlineData("room", eUI_TYPE.DungeonUI, false, true)]
    public void WindowsThatLeadAwayWaitForWhatIsBegun(string begun, eUI_TYPE window, bool opens, bool asks)
    {
        new Node("matching").Add<MatchingManager>();
        MetaTable.Instance.With(
            new zone_data { Meta_id = 0, Type = ardo_define.AreaType_e.Dungeon },
            new zone_data { Meta_id = 7, Type = ardo_define.AreaType_e.TownUnder });
        // Both cases have a search, and only its step differs: while it runs, some windows still
        // open and others lead to a question, but once the party is asked, the dungeon window is
        // refused without one.
        if (begun is "search" or "match")
            DataManager.Instance.Access<Party>().Search = new(0) { Step = begun == "search" ? RunRequest.eStep.Runs : RunRequest.eStep.PartyIsAsked };
        if (begun == "underground") DataManager.Instance.Access<Data.World>().SetZoneMetaData(7);
        if (begun == "room") RoomManager.Instance.roomInfo = new();
        // The order inside the tuple matters: CanOpenUI runs first, as it may open the message box
        // that the second value looks for.
        Assert.Equal((opens, asks), (MatchingMenuGuard.CanOpenUI(window), Ui.IsOpenUI(eUI_TYPE.MsgBox)));
    }

    [Fact]
    public void AnInvitationThatIsInTheWayIsRejectedOnce()
    {
        List<string> rejected = [];
        new Node("matching").Add<MatchingManager>();
        RequestBoxUI.OpenRequestWindow(new RequestBoxUI.PartyInvite("Anna", 8, 0, 10, null, () => rejected.Add("party")));
        RequestBoxUI.OpenRequestWindow(new RequestBoxUI.PartyTimeSpace("Anna", 8, 0, 10, null, () => rejected.Add("garden")));
        // The second invitation takes the place of the first, which counts as a rejection of the
        // first.
        Assert.Equal(["party"], rejected);
        // The call does more than answer: it refuses the window this time but also rejects the
        // open invitation, so the same call succeeds afterwards and rejects nothing twice.
        Assert.False(MatchingMenuGuard.CanOpenUI(eUI_TYPE.DungeonUI));
        Assert.Equal(["party", "garden"], rejected);
        Assert.True(MatchingMenuGuard.CanOpenUI(eUI_TYPE.DungeonUI));
    }

    /// <summary>A question that a menu hides would be answered with "no" once its time is over.</summary>
    [Fact]
    public void QuestionsWithATimeLimitStayInSightAndLeaveTheKeysToTheGame()
    {
        eUI_TYPE[] questions = [eUI_TYPE.RequestMsgBox, eUI_TYPE.DungeonReady, eUI_TYPE.FieldPvpRequest];
        RequestBoxUI.OpenRequestWindow(new RequestBoxUI.PartyInvite("Anna", 8, 0, 10, null, null));
        Ui.Open(eUI_TYPE.DungeonReady);
        Ui.Open(eUI_TYPE.FieldPvpRequest);
        // None of the three questions may count as a popup, although all are open.
        Assert.False(Ui.IsOpenPopup());
        int menu = Ui.Open<Social.FriendUI, UIEmptyParam>(eUI_TYPE.FriendMain, default)!.GetDepth();
        Assert.All(questions, question =>
        {
            UIBase2D window = Ui.Get<UIBase2D>(question)!;
            // An unchanged position shows that the menu has not moved the question out of sight,
            // and the greater depth that it lies above the menu.
            Assert.Equal((UIManager.DEFAULT_POS, true), (window.Node.LocalPosition, window.GetDepth() > menu));
        });
        // The boxes of the menu can be used meanwhile.
        MsgBoxUI.Show("Sold", "They have gone.");
        // A window without any shade passes as well as one whose shade is inactive.
        Assert.All(questions, question => Assert.False(Ui.Get<UIBase2D>(question)!.m_shade is { Active: true }));
    }

    /// <summary>
    /// If the quest names a dungeon, the dungeon window opens with that dungeon selected. For a player with a full inventory it stays closed.
    /// </summary>
    [Theory]
    [InlineData(QuestCategory_e.AbyssDungeon, 311, 0, DungeonType_e.Abyss, 311)]
    [InlineData(QuestCategory_e.NestOrHell, 311, 0, DungeonType_e.Abyss, 311)]
    [InlineData(QuestCategory_e.DarkLair, 0, 0, DungeonType_e.DarkLair, -1)]
    [InlineData(QuestCategory_e.NestOrHell, 0, 0, DungeonType_e._BEGIN, -1)]
    [InlineData(QuestCategory_e.DarkLair, 0, 5, null, 0)]
    public void AQuestAboutADungeonOpensItsKind(QuestCategory_e aim, int dungeon, int held, DungeonType_e? kind, int chosen)
    {
        // Dungeon 311 is of the kind Abyss, and this wins over the aim of the quest, so NestOrHell
        // with 311 opens Abyss too. Without a dungeon the aim gives the kind, and -1 stands for no
        // choice. Five items fill the bag.
        MetaTable.Instance.With(new dungeon_data { Meta_id = 311, Type = DungeonType_e.Abyss });
        InventoryManager.Instance.InvenCount.Value = held;
        Quest.QuestElement quest = new(Quest.eDATA.Quest, new() { QuestId = 1, Objectives = [] }, 0, [new(aim, dungeon, 1)]);
        // A null kind expects no window at all, yet the shortcut still has to report true.
        Assert.Equal(kind is { } type ? [new(type, chosen)] : [],
            Given<DungeonParam>(eUI_TYPE.DungeonUI, () => Assert.True(QuestFunc.ExcuteShortcut(quest))));
    }

    /// <summary>
    /// Expects exactly one delivery, so a window that stays closed fails as well as one that gets
    /// its parameter twice. T must be the type that the menu passes, since the listener takes no
    /// other.
    /// </summary>
    static void Opens<T>(Menu menu, eUI_TYPE window, T param, int tab = 0) =>
        Assert.Equal([param], Given<T>(window, () => MenuManager.MenuOpen(menu, tab)));

    /// <summary>Returns the parameters that a window of this type receives during an action.</summary>
    static List<T> Given<T>(eUI_TYPE type, Action deed)
    {
        Listener<T> window = new Node("window").Add<Listener<T>>();
        // Set before the window goes into the repository, so that GetUIType already gives the
        // right answer there.
        window.Type = type;
        Ui.UIRepository3D.Add(window);
        deed();
        Ui.UIRepository3D.Remove(window, bDestroy: true);
        return window.Given;
    }

    sealed class Listener<T> : UIBase3D, IUIParam<T>
    {
        public eUI_TYPE Type;

        public List<T> Given { get; } = [];

        public void Set(T param) => Given.Add(param);

        public override eUI_TYPE GetUIType() => Type;

        /// <summary>
        /// Forgets what came before, so Given holds only what was set after the latest
        /// initialization.
        /// </summary>
        public override void Initialize() => Given.Clear();

        public override void Destroy() => Node.Active = false;
    }

    [Fact]
    public void AFullBagIsEmptiedBeforeADungeon()
    {
        InventoryManager.Instance.InvenCapacity.Value = 5;
        InventoryManager.Instance.InvenCount.Value = 4;
        MenuManager.MenuOpen(Menu.Dungeon);
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.MsgBox));
        InventoryManager.Instance.InvenCount.Value = 5;
        // Only the dungeon cares about the full bag. This has to come before the last call, whose
        // message box would stay open and hide the difference.
        MenuManager.MenuOpen(Menu.Skill);
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.MsgBox));
        MenuManager.MenuOpen(Menu.Dungeon);
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.MsgBox));
    }
}
