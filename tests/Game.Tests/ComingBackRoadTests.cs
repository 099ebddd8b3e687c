/*
 * Claims the first day's present in the client's window and checks on the local server that the
 * bag has received it.
 */
using Ardo.Commerce;
using Ardo.Realm.Accounts;
using Ardo.Ui;
using Ardo.Realm.Rules;
using ardo_define;

namespace Ardo;

/// <summary>Presents for coming back, from the button on the screen to the thing in the bag.</summary>
public sealed class ComingBackRoadTests : GamePlayer
{
    static AccessRewardUI Gifts => Shown<AccessRewardUI>(eUI_TYPE.AccessReward)!;

    Character Brenna => Realm.Game!.Accounts.FindCharacter("Brenna")!;

    [Fact]
    public void The_first_day_has_its_present()
    {
        WalkToTheLobby();
        Start();
        HearOut();
        Look("screen");
        PressMenu("the gifts", DisplayUIType_e.AccessReward);
        Await("the window", () => Shown<AccessRewardUI>(eUI_TYPE.AccessReward) is not null);
        Press("this month", () => Gifts.m_tabGroup.GetToggle((int)AccessRewardUI.eTAB.Attendance));
        Await("a day that waits", () => Gifts.m_btnReward.isEnabled);
        Look("gifts");
        // The character may already own some of these, so the check below compares with this count
        // and not with a bare 5.
        long held = Goods.CountOf(Brenna, 30000001);
        Press("take it", () => Gifts.m_btnReward);
        // The server's count alone wouldn't show that the client is finished, so the button has to
        // be disabled as well.
        Await("five draughts, once", () => Goods.CountOf(Brenna, 30000001) == held + 5 && !Gifts.m_btnReward.isEnabled);
        Press("the way out", () => Gifts.m_btnClose);
        Await("the screen", () => !Ui.IsOpenUI(eUI_TYPE.AccessReward));
    }
}
