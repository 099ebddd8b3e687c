/*
 * Marks the account as a returning one, then runs the login check three times against the same
 * `UIManager` to see when the popup comes up.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Commerce;

/// <summary>The offer to players who return after a long time.</summary>
public sealed class WelcomeOfferTests() : GameHost(patched: true)
{
    [Fact]
    public void OpensAtEachLoginUnlessThePlayerHasHiddenItForToday()
    {
        DataManager.Instance.Access<Data.Account>().bReturnAccount = true;
        // The first round closes the offer without hiding it, so the second check has to open it
        // again. The second round hides it, which the third check must respect.
        foreach (bool hides in (ReadOnlySpan<bool>)[false, true])
        {
            StorePackagePopupUI.CheckShowReturnEventPopup();
            StorePackagePopupUI offer = UIManager.Instance!.Get<StorePackagePopupUI>(eUI_TYPE.StorePackagePopup)!;
            offer.m_tgToday.Value = hides;
            offer.Back();
        }
        StorePackagePopupUI.CheckShowReturnEventPopup();
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.StorePackagePopup));
    }
}
