using ardo_define;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Core;

// The server sends the player to windows by its own menu types.
public static partial class CommonFunc
{
    const int BAG_IS_FULL = 23542, OPEN_BAG = 23543;

    /// <summary>Opens the content of a menu type. Where the player could win things, a full bag has to be emptied first.</summary>
    public static void MenuOpen(DisplayUIType_e eType)
    {
        BadgeManager.Instance.RemoveBadge(BadgeHierarchy.GetBadgeType(eType), (long)eType);
        if (RestrictonContents(eType)) OfferInventory();
        else
            UIManager.Instance?.Open<IWindow, UIEmptyParam>(GetMenuWindow(eType) is not 0 and eUI_TYPE window ? window : ConvertMenuTypeToUIType(eType), default);
    }

    /// <summary>Tells that the bag is full, and opens it if the player likes.</summary>
    public static void OfferInventory() =>
        ShowTwoButtonMessage(LocalizeText.Translation(BAG_IS_FULL), LocalizeText.Translation(OPEN_BAG), () => MenuOpen(DisplayUIType_e.Inventory));

    /// <summary>Whether a full bag keeps the content closed.</summary>
    public static bool RestrictonContents(DisplayUIType_e eType) =>
        eType is DisplayUIType_e.Dungeon or DisplayUIType_e.Colosseum or DisplayUIType_e.TimeSpaceGarden && InventoryManager.Instance.IsInventoryFull();
}
