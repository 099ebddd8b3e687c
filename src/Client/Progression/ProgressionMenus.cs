/*
 * Registers in its constructor what each progression menu entry does: it runs an action, or opens
 * a window with a parameter that selects the tab or page.
 */
using Ardo.Menus;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Progression;

sealed class ProgressionMenus : FeatureMenus
{
    public ProgressionMenus()
    {
        RunsAction(Menu.InfoMation, CharacterPageButton.Open);
        foreach (Menu daily in (Menu[])[Menu.PeriodQuest, Menu.Mission_dailyweek])
            Opens(daily, static _ => new CombineMissionUI.CombineMissionParam(CombineMissionUI.eTAB.Daily));
        Opens(Menu.Mission_week, static _ => new CombineMissionUI.CombineMissionParam(CombineMissionUI.eTAB.Weekly));
        foreach (Menu first in (Menu[])[Menu.Specialization, Menu.Specialization_Renewal])
            Opens(first, static _ => new SpecializationUI.Param(Menu.Specialization_Enhance));
        // Each pass of the loop has its own page variable, so the captured value stays the one
        // that belongs to its menu entry.
        foreach (Menu page in (Menu[])[Menu.Specialization_Slot, Menu.Specialization_Enhance, Menu.Specialization_Allocate])
            Opens(page, _ => new SpecializationUI.Param(page));
    }
}
