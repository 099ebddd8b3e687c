using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Menus;

/// <summary>
/// The server sends the player to windows by its own menu types. Which window it is stands in Ui/Lookups.txt; what it opens with, its feature says
/// (<see cref="FeatureMenus"/>).
/// </summary>
public static class MenuManager
{
    const int BAG_IS_FULL = 23542, OPEN_BAG = 23543;

    static readonly Dictionary<Menu, Action<int>> s_ways = Rows(static menus => menus.Ways);

    static readonly Dictionary<Menu, Func<string>> s_reasons = Rows(static menus => menus.Reasons);

    static readonly Dictionary<Menu, Func<bool>> s_early = Rows(static menus => menus.Early);

    /// <summary>Opens the content of a menu type. Where the player could win things, a full bag has to be emptied first.</summary>
    /// <param name="TabValue">The kind of recipes, for the workshop.</param>
    public static void MenuOpen(Menu eType, int TabValue = 0)
    {
        if (RestrictonContents(eType))
        {
            OfferInventory();
            return;
        }
        // Whoever is led to a page has seen that its menu is open.
        BadgeManager.Instance.RemoveBadge(BadgeHierarchy.GetBadgeType(ContentsOpenManager.GetMenuTypeFromDisplayUIType(eType)), 0);
        if (s_ways.TryGetValue(eType, out Action<int>? way)) way(TabValue);
        else UIManager.Instance?.Open(UIManager.GetMenuWindow(eType), default(UIEmptyParam));
    }

    /// <summary>What a key leads to. What can't be now says why, and a content that is still closed what opens it.</summary>
    public static void OpenByKey(Menu eType, int TabValue = 0)
    {
        string why = s_reasons.TryGetValue(eType, out Func<string>? reason) ? reason() : "";
        if (why.Length > 0) InGameNoticeUI.ShowFeedbackMessage(why);
        else if (ContentsOpenManager.Instance.IsOpenContentsFromUIType(eType)) MenuOpen(eType, TabValue);
        else ContentsOpenManager.Instance.ShowNotOpenSystemNotice(eType, InGameNoticeUI.eNOTICE_TYPE.Feedback);
    }

    /// <summary>Tells that the bag is full, and opens it if the player likes.</summary>
    public static void OfferInventory()
    {
        if (UIManager.Instance?.HasWindow(eUI_TYPE.Inventory) != true) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BAG_IS_FULL));
        else MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(BAG_IS_FULL), LocalizeText.Translation(OPEN_BAG), () => MenuOpen(Menu.Inventory));
    }

    /// <summary>Whether a full bag keeps the content closed; a guide leads the player in all the same.</summary>
    public static bool RestrictonContents(Menu eType) =>
        eType is Menu.Dungeon or Menu.Colosseum or Menu.TimeSpaceGarden && UIManager.Instance?.IsOpenUI(eUI_TYPE.TutorialGuide) != true
            && Managers.Find<IInventory>()?.IsFull == true;

    /// <summary>Whether a feature shows this before the player has come so far.</summary>
    internal static bool IsEarly(Menu eType) => s_early.TryGetValue(eType, out Func<bool>? when) && when();

    static Dictionary<Menu, T> Rows<T>(Func<FeatureMenus, IReadOnlyDictionary<Menu, T>> rows) =>
        FeatureServices.All<FeatureMenus>().SelectMany(rows).ToDictionary();
}
