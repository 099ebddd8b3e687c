/*
 * Sets up in its constructor what two menus run and when the skill menu's shortcut is blocked.
 */
using Ardo.Data;
using Ardo.Menus;
using ardo_define;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Combat;

sealed class CombatMenus : FeatureMenus
{
    const int SKILLS_STAY = 84937;

    public CombatMenus()
    {
        RunsAction(Menu.MaribelQuest, static () => InGameInfoContentManager.OpenShortCutMenu(InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_MARIBEL_QUEST));
        RunsAction(Menu.Cresthollow, InGameInfoContentManager.OpenCresthollow);
        // Skills can't be changed during a dungeon run or a duel.
        BlocksShortcut(Menu.Skill, static () => IsFighting ? LocalizeText.Translation(SKILLS_STAY) : "");
    }

    /// <summary>
    /// The lambda above reads this anew on each call, so the answer follows the current zone.
    /// Either one of the four zone types or the PvP flag is enough.
    /// </summary>
    static bool IsFighting =>
        DataManager.Instance.Access<Data.World>().ZoneType is AreaType_e.Dungeon or AreaType_e.GuildWar or AreaType_e.TerritoryWar or AreaType_e.Colosseum
            || DataManager.Instance.Access<FieldPvp>().IsPvpPC;
}
