using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Menus;

/// <summary>
/// Opens windows by the server's menu types. Ui/Lookups.txt maps a type to its window; the feature's <see cref="FeatureMenus"/> supplies the parameters.
/// </summary>
public static class MenuManager
{
    const int BAG_IS_FULL = 23542, OPEN_BAG = 23543;

    static readonly Dictionary<Menu, Action<int>> s_ways = Rows(static menus => menus.Ways);

    static readonly Dictionary<Menu, Func<string>> s_reasons = Rows(static menus => menus.Reasons);

    static readonly Dictionary<Menu, Func<bool>> s_early = Rows(static menus => menus.Early);

    /// <summary>Opens a menu. If it leads to content with item rewards and the inventory is full, the player is asked to empty the inventory instead.</summary>
    /// <param name="TabValue">The tab to open; for the workshop, the type of recipes.</param>
    public static void MenuOpen(Menu eType, int TabValue = 0)
    {
        // The player has noticed the menu, so its "new" badge is no longer needed.
        BadgeManager.Instance.RemoveBadge(BadgeHierarchy.GetBadgeType(ContentsOpenManager.GetMenuTypeFromDisplayUIType(eType)), 0);
        if (RestrictonContents(eType))
        {
            OfferInventory();
            return;
        }
        if (s_ways.TryGetValue(eType, out Action<int>? way)) way(TabValue);
        else UIManager.Instance?.Open(UIManager.GetMenuWindow(eType), default(UIEmptyParam));
    }

    /// <summary>Opens a menu by its shortcut key, or shows why it can't be opened now.</summary>
    public static void OpenByKey(Menu eType, int TabValue = 0)
    {
        string why = s_reasons.TryGetValue(eType, out Func<string>? reason) ? reason() : "";
        if (why.Length > 0) InGameNoticeUI.ShowFeedbackMessage(why);
        else if (ContentsOpenManager.Instance.IsOpenContentsFromUIType(eType)) MenuOpen(eType, TabValue);
        else ContentsOpenManager.Instance.ShowNotOpenSystemNotice(eType, InGameNoticeUI.eNOTICE_TYPE.Feedback);
    }

    /// <summary>Tells the player that the inventory is full and offers to open it.</summary>
    public static void OfferInventory()
    {
        if (UIManager.Instance?.HasWindow(eUI_TYPE.Inventory) != true) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BAG_IS_FULL));
        else MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(BAG_IS_FULL), LocalizeText.Translation(OPEN_BAG), () => MenuOpen(Menu.Inventory));
    }

    /// <summary>Whether a full inventory blocks the menu. It doesn't during a tutorial, which would otherwise get stuck.</summary>
    public static bool RestrictonContents(Menu eType) =>
        eType is Menu.Dungeon or Menu.Colosseum or Menu.TimeSpaceGarden && UIManager.Instance?.IsOpenUI(eUI_TYPE.TutorialGuide) != true
            && Managers.Find<IInventory>()?.IsFull == true;

    /// <summary>Whether a feature makes the menu available although its content isn't open yet.</summary>
    internal static bool IsEarly(Menu eType) => s_early.TryGetValue(eType, out Func<bool>? when) && when();

    static Dictionary<Menu, T> Rows<T>(Func<FeatureMenus, IReadOnlyDictionary<Menu, T>> rows) =>
        FeatureServices.All<FeatureMenus>().SelectMany(rows).ToDictionary();
}
