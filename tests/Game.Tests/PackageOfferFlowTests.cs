using Ardo.Commerce;
using Ardo.Realm.Accounts;
using Ardo.Realm.Commerce;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using Ardo.Tests;
using Ardo.Ui;

namespace Ardo;

/// <summary>Packages of the shop are offered when they are useful, and not again after they have been bought.</summary>
public sealed class PackageOfferFlowTests : GamePlayer
{
    const int OFFER = 1941, DRAWER = 5321602, STRAW = 30000703;

    Character Brenna => Realm.Game!.Accounts.FindCharacter("Brenna")!;

    [Fact]
    public void Who_is_far_enough_is_shown_what_helps_on()
    {
        // The offer's condition was met before the login.
        Begin(() => Brenna.Get<QuestLog>().Running.Add(new() { Id = OFFER, Counts = [7, 0], Began = Realm.Game!.Now }));
        // The offer opens only after the dialogue of the main quest.
        HearOut();
        Await("the package", () => Ui.IsOpenUI(eUI_TYPE.StorePackagePopup) && Says("Ansel’s spare drawer"));
        Press("a look at it", () => Shown<StorePackagePopupUI>(eUI_TYPE.StorePackagePopup)?.m_btnBuy);
        Vector2 there = Place(Shown<StorePackagePopupUI>(eUI_TYPE.StorePackagePopup)!.m_btnBuy);
        // Further clicks at the same place must not buy the package, although the confirmation's button has appeared there.
        Await("the price", () => Ui.IsOpenUI(eUI_TYPE.StoreMsgBox));
        Assert.Same(Shown<StoreMsgBoxUI>(eUI_TYPE.StoreMsgBox)!.m_btnConfirm.Node, World.InputManager.WidgetAt(there));
        for (int press = 0; press < 3; press++)
        {
            Tap(there);
            Pass(0.35f);
        }
        Pass(1);
        Assert.True(Ui.IsOpenUI(eUI_TYPE.StoreMsgBox) && Inventory.CountOf(Brenna, STRAW) == 0);
        Press("yes", () => Shown<StoreMsgBoxUI>(eUI_TYPE.StoreMsgBox)?.m_btnConfirm);
        Await("what lay in the drawer", () => Inventory.CountOf(Brenna, STRAW) == 3 && QuestLog.HasDone(Brenna, OFFER));
    }

    [Fact]
    public void Package_quest_is_complete_for_earlier_buyers()
    {
        Begin(() => Brenna.Get<Purchases>().Products[DRAWER] = new(1, Realm.Game!.Now));
        Await("it is done", () => QuestLog.HasDone(Brenna, OFFER));
    }

    void Begin(Action before)
    {
        StartRealm();
        using (TestClient maker = new(Realm))
        {
            maker.Login("anna");
            maker.MakeWarrior("Brenna", 101);
        }
        Realm.Game!.Do(() =>
        {
            (Brenna.Level, Brenna.Gold) = (7, 1000);
            before();
        });
        GoToTitle();
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Brenna"));
        Start();
    }
}
