using Ardo.Ui;
using Ardo.Data;

namespace Ardo.Commerce;

/// <summary>What the popup of an offer opens with.</summary>
public static class StorePackagePopupUI
{
    const string RETURN_BANNER = "banner_event_returnday";

    /// <param name="nProductMetaId">The package; 0 shows the banner alone.</param>
    public sealed record Param(int nProductMetaId, string banner);

    /// <summary>Greets a player who comes back after a long time with the offer for him.</summary>
    public static void CheckShowReturnEventPopup()
    {
        if (DataManager.Instance.Known<Data.Account>() is not { bReturnAccount: true }) return;
        if (UIManager.Instance is { } ui && !ui.IsOpenUI(eUI_TYPE.StorePackagePopup))
            ui.Open<IWindow, Param>(eUI_TYPE.StorePackagePopup, new(0, RETURN_BANNER));
    }
}
