using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using characterlevel_meta;
using dungeon_meta;
using item_meta;
using quest_meta;
using store_meta;

namespace Ardo.Quests;

/// <summary>Opens the right window for quests that are done in a window, such as crafting, and not in the world.</summary>
static class QuestFunc
{
    const int CLOSED = 21870, SHOP = 9, NO_MAP = 900975741;

    static readonly Dictionary<DisplayUIType_e, QuestCategory_e[]> s_Windows = new()
    {
        [DisplayUIType_e.Dungeon] =
        [
            QuestCategory_e.Nest, QuestCategory_e.AbyssDungeon, QuestCategory_e.NestOrHell, QuestCategory_e.SpecialDungeon,
            QuestCategory_e.WyrmholdDungeon, QuestCategory_e.Hell,
            QuestCategory_e.DungeonComplete, QuestCategory_e.EventDungeon, QuestCategory_e.DarkLair,
        ],
        [DisplayUIType_e.Smelting] = [QuestCategory_e.ItemEnhance, QuestCategory_e.PotentialEnhance, QuestCategory_e.Transcend],
        [DisplayUIType_e.Socket] = [QuestCategory_e.EnchantDragonJewel, QuestCategory_e.UseDragonJewel, QuestCategory_e.AwakeningDragonJewel,
            QuestCategory_e.ItemGrind],
        [DisplayUIType_e.Vehicle] = [QuestCategory_e.VehicleGradeUp, QuestCategory_e.VehicleEnchant, QuestCategory_e.VehicleGacha],
        [DisplayUIType_e.Making] = [QuestCategory_e.ItemMake, QuestCategory_e.ItemMakeConsume, QuestCategory_e.ItemMakeClass],
        [DisplayUIType_e.Colosseum] = [QuestCategory_e.ColosseumTeam, QuestCategory_e.ColosseumSingle, QuestCategory_e.ColosseumSurvival,
            QuestCategory_e.ColosseumComplete],
        [DisplayUIType_e.Slate] = [QuestCategory_e.PlateCompose, QuestCategory_e.PlateSlotOptionadd, QuestCategory_e.PlateEnhance],
        [DisplayUIType_e.Skill] = [QuestCategory_e.Sklllevelup],
        [DisplayUIType_e.Pet] = [QuestCategory_e.PetMating, QuestCategory_e.PetPlay, QuestCategory_e.Explore],
        [DisplayUIType_e.Guild] = [QuestCategory_e.GuildWar, QuestCategory_e.DungeonGuildRaid],
        [DisplayUIType_e.Quest_daily] = [QuestCategory_e.DailyRandomClear],
        [DisplayUIType_e.Like] = [QuestCategory_e.Gift],
        [DisplayUIType_e.StoreColosseum] = [QuestCategory_e.BuyColosseum],
        [DisplayUIType_e.StoreEvent] = [QuestCategory_e.BuyEvent],
        [DisplayUIType_e.HightMission] = [QuestCategory_e.BuyHighMission],
        [DisplayUIType_e.Inventory] = [QuestCategory_e.TreasureHunt],
        [DisplayUIType_e.QuestJournal] = [QuestCategory_e.NpcQuestClear],
    };

    /// <summary>The dungeon type for objectives that don't name a dungeon. Objectives that are missing here open the list of all types.</summary>
    static readonly Dictionary<QuestCategory_e, DungeonType_e> s_Dungeons = new()
    {
        [QuestCategory_e.Nest] = DungeonType_e.Nest, [QuestCategory_e.AbyssDungeon] = DungeonType_e.Abyss,
        [QuestCategory_e.WyrmholdDungeon] = DungeonType_e.SpecialWyrmhold, [QuestCategory_e.EventDungeon] = DungeonType_e.SpecialWyrmhold,
        [QuestCategory_e.SpecialDungeon] = DungeonType_e.SpecialDungeon, [QuestCategory_e.Hell] = DungeonType_e.Hell,
        [QuestCategory_e.DarkLair] = DungeonType_e.DarkLair,
    };

    static readonly Dictionary<QuestCategory_e, DisplayUIType_e> s_Shortcuts =
        s_Windows.SelectMany(window => window.Value, (window, category) => (category, window.Key)).ToDictionary();

    /// <summary>The windows that have their own shortcut button beside an objective, and the number of that button.</summary>
    static readonly Dictionary<DisplayUIType_e, int> s_ShortcutTypes = new()
    {
        [DisplayUIType_e.Dungeon] = 1, [DisplayUIType_e.Smelting] = 2, [DisplayUIType_e.Socket] = 3, [DisplayUIType_e.Vehicle] = 4,
        [DisplayUIType_e.Making] = 5, [DisplayUIType_e.Colosseum] = 6, [DisplayUIType_e.Slate] = 7, [DisplayUIType_e.Skill] = 8,
    };

    /// <summary>Returns the number of the shortcut button for an objective; 0 if it has none.</summary>
    public static int GetShortcutType(QuestCategory_e eCategory, QuestType_e eQuestType) => eCategory switch
    {
        QuestCategory_e.BuyShop => eQuestType == QuestType_e.TermMission ? SHOP : 0,
        QuestCategory_e.WyrmholdDungeon or QuestCategory_e.Transcend => 0,
        _ => s_Shortcuts.TryGetValue(eCategory, out DisplayUIType_e window) ? s_ShortcutTypes.GetValueOrDefault(window) : 0,
    };

    /// <summary>Whether the quest is done in a window, wherever the player is.</summary>
    public static bool GoesOnInWindow(Quest.Element quest) => quest.StateCollect is [{ Category: var category }, ..] && s_Shortcuts.ContainsKey(category);

    /// <summary>Whether something that the quest asks for is being made at the moment.</summary>
    public static bool IsInTheMaking(Quest.Element quest) => quest.StateCollect is [{ Category: QuestCategory_e.ItemMake } aim, ..]
        && Wanted(aim) is var recipes && DataManager.Instance.Access<Making>().ListMaking.Any(order => !Making.CheckSuccess(order)
            && (recipes.Length == 0 || recipes.Contains(order.Recipe_meta_id)));

    /// <summary>Opens the window in which the quest is done. Returns false if the quest is done in the world.</summary>
    public static bool ExcuteShortcut(Quest.Element quest)
    {
        if (quest.StateCollect is [{ Category: QuestCategory_e.BuyShop }, ..] && quest.QuestType is QuestType_e.TermMission or QuestType_e.Maribel)
        {
            UIManager.Instance?.UICloseAllMenu();
            MenuManager.MenuOpen(DisplayUIType_e.Store);
            return true;
        }
        if (quest.StateCollect is not [{ Category: var category }, ..] || !s_Shortcuts.TryGetValue(category, out DisplayUIType_e window)) return false;
        if (ContentsOpenManager.Instance.IsOpenContentsFromUIType(window))
        {
            int[] recipes = Wanted(quest.StateCollect[0]);
            if (recipes.Length == 0 && window == DisplayUIType_e.Making && quest.MetaData is { Reference_meta_id: not 0 and var recipe }) recipes = [recipe];
            if (recipes.Length > 0) Recipes.ShowOneOf(recipes);
            else OpenFor(quest, window, category);
        }
        else if (ContentsOpenManager.Instance.GetNotContentsOpenMessage(window) is { Length: > 0 } why) InGameNoticeUI.ShowFeedbackMessage(why);
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(CLOSED));
        return true;
    }

    static void OpenFor(Quest.Element quest, DisplayUIType_e window, QuestCategory_e category)
    {
        switch (category)
        {
            case QuestCategory_e.Transcend when !ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Smelting_Transcend):
                OpenAnvil(Items.SmeltingUI.ePHASE.Pontential);
                InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(CLOSED));
                break;
            case QuestCategory_e.Transcend: OpenAnvil(Items.SmeltingUI.ePHASE.Transcend); break;
            case QuestCategory_e.PotentialEnhance: OpenAnvil(Items.SmeltingUI.ePHASE.Pontential); break;
            case QuestCategory_e.ItemEnhance: OpenAnvil(Items.SmeltingUI.ePHASE.Upgrade); break;
            case QuestCategory_e.DungeonGuildRaid when UnitManager.Instance?.PC?.p_UnitData.GuildDbId is > 0 and var guild:
                UIManager.Instance?.Open(eUI_TYPE.GuildInfo, new GuildInfoParam(guild, AtRaids: true));
                break;
            case QuestCategory_e.BuyHighMission:
                UIManager.Instance?.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(store_category_e.high_mission));
                break;
            case QuestCategory_e.TreasureHunt: OpenMaps(quest.MetaData?.Zone_meta_id ?? 0); break;
            case QuestCategory_e.NpcQuestClear: UIManager.Instance?.Open(eUI_TYPE.QuestJournal, new QuestJournalParam(0, QuestType_e.Npc)); break;
            default:
                if (window == DisplayUIType_e.Dungeon) OpenDungeon(category, quest.StateCollect[0].ObjectMetaId);
                else MenuManager.MenuOpen(window);
                break;
        }
    }

    static void OpenAnvil(Items.SmeltingUI.ePHASE phase) =>
        UIManager.Instance?.Open<IWindow, Items.SmeltingUI.SmeltingParam>(eUI_TYPE.Smelting, new(phase));

    /// <summary>Opens the inventory at the treasure maps, if the player has one for this zone.</summary>
    static void OpenMaps(int zone)
    {
        if (DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemType(ItemType_e.Find).Select(ItemManager.GetItemMeta)
            .Any(map => map is { Extra_type2: Extra_Type_e.Zone_meta_id } && map.Extra_value2 == zone))
            UIManager.Instance?.Open<InventoryUI, InventoryUI.ePHASE>(eUI_TYPE.Inventory, InventoryUI.ePHASE.Item)?.ShowTabOf(Item.eCATEGORY.TreasureMap);
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_MAP));
    }

    /// <summary>Opens the dungeon list at the dungeon type that an objective asks for. If the objective names a dungeon, that dungeon is selected.</summary>
    static void OpenDungeon(QuestCategory_e category, int dungeon)
    {
        DungeonType_e kind = MetaTable.Instance.Get<dungeon_data>(dungeon)?.Type ?? s_Dungeons.GetValueOrDefault(category);
        if (MenuManager.RestrictonContents(DisplayUIType_e.Dungeon)) MenuManager.OfferInventory();
        else if (UIManager.CanOpen(eUI_TYPE.DungeonUI)) UIManager.Instance?.Open(eUI_TYPE.DungeonUI, new DungeonParam(kind, dungeon > 0 ? dungeon : -1));
    }

    /// <summary>
    /// Plays the character's effect for a completed quest. At the highest level it isn't played if the experience fills the bar, since no level-up follows.
    /// </summary>
    public static void ProcRewardEffect(quest_data row)
    {
        if (UnitManager.Instance?.PC is not { } pc) return;
        MetaFunc.GetRewardValue(row.Reward_meta_id_basic, RewardType_e.exp, out int experience);
        bool rises = pc.p_UnitData.Experience + experience >= pc.p_UnitData.MaxExperience;
        if (!rises || MetaTable.Instance.Get<characterlevel_data>(pc.p_UnitData.Level + 1) is not null) pc.p_UnitState.OnQuestComplete(0, 0, 0);
    }

    /// <summary>Returns the recipes that count for an objective. Empty if any recipe counts, or if nothing has to be crafted.</summary>
    internal static int[] Wanted(Quest.StateInfo aim) => aim.Category != QuestCategory_e.ItemMake ? []
        : [.. aim.CollectTargetList.Select(other => other.Objective_meta_id).Prepend(aim.ObjectMetaId).Where(id => id != 0)];
}
