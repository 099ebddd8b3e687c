/*
 * Makes the daily quest menu open the journal with type DailyRandom and quest 0.
 */
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Quests;

sealed class QuestMenus : FeatureMenus
{
    public QuestMenus() => Opens(Menu.Quest_daily, static _ => new QuestJournalParam(0, QuestType_e.DailyRandom));
}
