using Ardo.Net;
using Ardo.Realm.Accounts;
using Ardo.Realm.Social;
using Ardo.Social;
using Ardo.Ui;
using ardo_define;

namespace Ardo;

/// <summary>The player gives an NPC a gift, gets a reward for the friendship, and looks at the next rewards.</summary>
public sealed class NpcLikeFlowTests : WarriorPlayer
{
    const int MIRA = 1, BUN = 30000869;

    static FavorabilityUI Window => Shown<FavorabilityUI>(eUI_TYPE.Favorite)!;

    [Fact]
    public void A_gift_brings_a_note()
    {
        Character brenna = Begin();
        Give(brenna, BUN, 2);
        Realm.Game!.Do(() => brenna.Get<NpcLikeState>().All[MIRA] = new() { Value = 165 });
        NetworkSays();
        PressMenu("friendship", DisplayUIType_e.Like);
        Press("Mira's card", () => Window.m_pLibraryInfoUI.m_pNPCLibraryPage.Rows.Cast<NPCLibraryItem>().FirstOrDefault(card => card.Data.IsAcquire));
        AwaitText("Nineteen pears.");
        Look("person");
        Press("gifts", () => Window.m_pNPCInfoUI.m_tabGroup.GetToggle((int)NPCInfoUI.eTAB.GIFT));
        Press("the bun", () => Window.m_pNPCInfoUI.m_pGiftList.m_reuseGrid.Rows.FirstOrDefault());
        AwaitText("A note from Mira");
        Assert.Equal((185, 1L), (brenna.Get<NpcLikeState>().All[MIRA].Value, Ardo.Realm.Rules.Inventory.CountOf(brenna, BUN)));
        Press("the note is read", () => Shown<LibraryBookRewardUI>(eUI_TYPE.LibraryBookReward)?.m_btnClose);
        AwaitText("I keep you the second-best one.");

        // The next reward opens the page of gifts, and Escape leads back to the NPC.
        Press("what comes next", () => Window.m_pNPCInfoUI.m_pLikeInfo.m_btnShowReward);
        AwaitText("From under the counter");
        Look("gifts");
        Press("Escape");
        AwaitText("A usual face");
        Press("Escape");
        Press("Escape");
        Await("the screen", () => !Ui.IsOpenUI(eUI_TYPE.Favorite));
    }

    /// <summary>A friend has more than one thing to say. The collections open what the player has received, and give a reward when they are complete.</summary>
    [Fact]
    public void Four_notes_make_an_emoticon()
    {
        Character brenna = Begin();
        Realm.Game!.Do(() =>
        {
            for (int card = MIRA; card < MIRA + 4; card++) brenna.Get<NpcLikeState>().All[card] = new() { Value = 400 };
        });
        NetworkSays();
        PressMenu("friendship", DisplayUIType_e.Like);
        Press("Mira's card", () => Window.m_pLibraryInfoUI.m_pNPCLibraryPage.Rows.Cast<NPCLibraryItem>().FirstOrDefault(card => card.Data.IsAcquire));
        AwaitText("It’s a short one.");
        Press("what else she says", () => Window.m_pNPCInfoUI.m_btnChangeDialog);
        AwaitText("I keep you the second-best one.");
        Press("Escape");
        Press("what they gave", () => Window.m_pLibraryInfoUI.m_tabGroup.GetToggle((int)LibraryInfoUI.eTAB.GIFT));
        Press("the first note", () => Notes()?.m_ItemIcon[0]);
        AwaitText("A note from Mira");
        Leave(eUI_TYPE.LikeGiftInfo);
        Press("what all four are worth", () => Notes()?.m_ItemIcon[^1]);
        AwaitText("A new emoticon");
        Press("good", () => Shown<LibraryBookRewardUI>(eUI_TYPE.LibraryBookReward)?.m_btnClose);
        Await("it is hers", () => Notes() is { m_objCompleteReward.Active: true } && brenna.Get<EmoticonState>().All.Count > 0);

        static GiftPackSlot? Notes() => Window.m_pLibraryInfoUI.m_pGiftLibraryPage.Rows.OfType<GiftPackSlot>().FirstOrDefault();
    }

    /// <summary>Requests the friendship list again, which the client does otherwise only when it enters the world.</summary>
    static void NetworkSays() => Net.NetworkManager.Instance!.cq_npclike_list();
}
