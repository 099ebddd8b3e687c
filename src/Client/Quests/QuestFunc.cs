using Ardo.Data;
using Ardo.Menus;
using Ardo.Progression;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Quests;

/// <summary>The short way to what a quest asks for, where that isn't a place but a window.</summary>
static class QuestFunc
{
    const int CLOSED = 21870;

    static readonly Dictionary<DisplayUIType_e, QuestCategory_e[]> s_Windows = new()
    {
        [DisplayUIType_e.Dungeon] =
        [
            QuestCategory_e.Nest, QuestCategory_e.AbyssDungeon, QuestCategory_e.NestOrHell, QuestCategory_e.SpecialDungeon, QuestCategory_e.WyrmholdDungeon, QuestCategory_e.Hell,
            QuestCategory_e.DungeonComplete, QuestCategory_e.EventDungeon, QuestCategory_e.DarkLair,
        ],
        [DisplayUIType_e.Smelting] = [QuestCategory_e.ItemEnhance, QuestCategory_e.PotentialEnhance, QuestCategory_e.Transcend],
        [DisplayUIType_e.Socket] = [QuestCategory_e.EnchantDragonJewel, QuestCategory_e.UseDragonJewel, QuestCategory_e.AwakeningDragonJewel, QuestCategory_e.ItemGrind],
        [DisplayUIType_e.Vehicle] = [QuestCategory_e.VehicleGradeUp, QuestCategory_e.VehicleEnchant, QuestCategory_e.VehicleGacha],
        [DisplayUIType_e.Making] = [QuestCategory_e.ItemMake, QuestCategory_e.ItemMakeConsume, QuestCategory_e.ItemMakeClass],
        [DisplayUIType_e.Colosseum] = [QuestCategory_e.ColosseumTeam, QuestCategory_e.ColosseumSingle, QuestCategory_e.ColosseumSurvival, QuestCategory_e.ColosseumComplete],
        [DisplayUIType_e.Slate] = [QuestCategory_e.PlateCompose, QuestCategory_e.PlateSlotOptionadd, QuestCategory_e.PlateEnhance],
        [DisplayUIType_e.Skill] = [QuestCategory_e.Sklllevelup],
        [DisplayUIType_e.Pet] = [QuestCategory_e.PetMating, QuestCategory_e.PetPlay, QuestCategory_e.Explore],
        [DisplayUIType_e.Guild] = [QuestCategory_e.GuildWar, QuestCategory_e.DungeonGuildRaid],
        [DisplayUIType_e.Quest_daily] = [QuestCategory_e.DailyRandomClear],
    };

    static readonly Dictionary<QuestCategory_e, DisplayUIType_e> s_Shortcuts =
        s_Windows.SelectMany(window => window.Value, (window, category) => (category, window.Key)).ToDictionary();

    /// <summary>Opens the window in which the quest goes on. False when it goes on in the world.</summary>
    public static bool ExcuteShortcut(Quest.Element quest)
    {
        if (quest.StateCollect is not [{ Category: var category }, ..] || !s_Shortcuts.TryGetValue(category, out DisplayUIType_e window)) return false;
        if (ContentsOpenManager.Instance.IsOpenContentsFromUIType(window)) MenuManager.MenuOpen(window);
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(CLOSED));
        return true;
    }
}
