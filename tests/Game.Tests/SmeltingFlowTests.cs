/*
 * Plays the smelting window through the client as a player would, and checks the result in the
 * window and on the server's character. Enter comes first: it outfits the character on the server
 * before play starts, then opens the window. After that the steps are alike: Turn picks a way by
 * its tab, Press with Row lays items on the bench, and Dare starts the work and clears the result
 * windows. Window, Brenna and Sword are looked up at each use, so they show the present state.
 */
using Ardo.Items;
using Ardo.Menus;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Ui;
using ardo_define;
using money_meta;
using TranscendExperience = Ardo.Realm.Smelting.TranscendExperience;
using Thing = Ardo.Realm.Accounts.Item;

namespace Ardo;

/// <summary>The smelting window: a player upgrades equipment in each way.</summary>
public sealed class SmeltingFlowTests : GamePlayer
{
    const int WHETSTONE = 30000701, OIL = 30000704, OPENS = 1006, BLADE = 21010403, CAPSULE = 30000820;

    static SmeltingUI Window => Shown<SmeltingUI>(eUI_TYPE.Smelting)!;

    Character Brenna => Realm.Game!.Accounts.FindCharacter("Brenna")!;

    Thing Sword => Brenna.Items.Find(Brenna.Equips[(int)item_meta.EquipSlot_e.Weapon1])!;

    [Fact]
    public void Gear_is_made_better_in_each_way()
    {
        GameServer game = Enter(brenna =>
        {
            Realm.Game!.Inventory.Give(brenna, WHETSTONE, 500);
            Realm.Game.Inventory.Give(brenna, OIL, 20);
            // One transcendence below must leave 50 of these 200, so it costs 150.
            brenna.Get<TranscendExperience>().Amount = 200;
        });

        // The window opens with the upgrade, which never destroys the item.
        Assert.True(Window.m_objSet.Active);
        Press("the sword", () => Row(Sword.Id));
        // A suitable material is selected already.
        Dare(eUI_TYPE.ItemUpgradeSuccess);
        Assert.Equal("+1", Window.m_bench.m_from.Text);

        // On higher levels the upgrade can fail, so it is repeated until it has succeeded.
        do
        {
            // Each round puts the sword back to 8. A success raises it above 8 and the loop goes
            // round again; the first attempt that leaves it at 8 or lower ends the loop. The
            // materials given above have to last for all rounds.
            game.Do(() =>
            {
                Sword.ReinforceLevel = 8;
                game.Inventory.Update(Brenna, Sword);
            });
            // The level was changed on the server, so the next attempt waits until the bench shows
            // it.
            Await("eight steps", () => Window.m_bench.m_from.Text == "+8");
            Dare(eUI_TYPE.ItemUpgradeSuccess, eUI_TYPE.ItemUpgradeFail);
        }
        while (Sword.ReinforceLevel > 8);

        Turn(SmeltingUI.ePHASE.Transcend);
        Press("the sword", () => Row(Sword.Id));
        Dare(eUI_TYPE.ItemTranscendResult);
        Assert.Equal(50, Brenna.Get<TranscendExperience>().Amount);

        Turn(SmeltingUI.ePHASE.Pontential);
        Press("the game's choice", () => Window.m_objFilter.GetAll<Button>(below: true).Find(button => button.Node.Name == "auto"));
        // Waits until success is certain, since the next step doesn't allow for a failure.
        Await("what feeds it", () => Window.m_bench.m_rate.Text == "100%");
        Dare(eUI_TYPE.PotentialPopUp);
        Assert.Equal(2, Potentials.LevelOf(Potentials.All[0]));
    }

    [Fact]
    public void Levels_are_transferred_and_experience_is_stored()
    {
        Enter(brenna =>
        {
            brenna.Get<TranscendExperience>().Amount = 500;
            Realm.Game!.Inventory.Give(brenna, BLADE, 1);
            // The two levels differ, so that one transfer can't be mistaken for the other.
            Thing blade = brenna.Items.Find(item => item.MetaId == BLADE)!;
            (blade.ReinforceLevel, blade.Transcend) = (5, 3);
        });
        Thing old = Brenna.Items.Find(item => item.MetaId == BLADE)!;
        Turn(SmeltingUI.ePHASE.Successive);
        Press("the old sword", () => Row(old.Id));
        // The order counts: the first sword pressed gives and the second receives. The level moves
        // and isn't copied, so the old sword ends at 0.
        Press("the worn sword", () => Row(Sword.Id));
        Dare(eUI_TYPE.ItemUpgradeSuccess);
        Assert.Equal((5, 0), (Sword.ReinforceLevel, old.ReinforceLevel));

        Turn(SmeltingUI.ePHASE.TranscendSuccessive);
        Press("the old sword", () => Row(old.Id));
        Press("the worn sword", () => Row(Sword.Id));
        Dare(eUI_TYPE.ItemTranscendResult);
        Assert.Equal((3, 0), (Sword.Transcend, old.Transcend));

        Turn(SmeltingUI.ePHASE.Transcend);
        Press("the capsules", () => Window.m_objCapsule.Get<Button>());
        Press("one more", () => Shown<MakeCapsuleUI>(eUI_TYPE.ItemMakeCapsule)?.m_count.m_btnIncrease);
        Press("filling them",
            () => Shown<MakeCapsuleUI>(eUI_TYPE.ItemMakeCapsule)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "make"));
        // One press on the increase button makes it two capsules. Of the 500 experience 300 are
        // gone, 150 for each.
        Await("two capsules", () => Brenna.Items.Find(item => item.MetaId == CAPSULE)?.Count == 2 && Brenna.Get<TranscendExperience>().Amount == 200);
    }

    /// <summary>Enters the town with what `prepare` gives the character, and opens the window.</summary>
    GameServer Enter(Action<Character> prepare)
    {
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        game.Do(() =>
        {
            (Brenna.Level, Brenna.AutoPotion) = (20, 0);
            game.Wallet.Earn(Brenna, money_type_e.gold, 50_000);
            prepare(Brenna);
        });
        Start();
        HearOut();
        ContentsOpenManager.Instance.OpenContentsFromQuest(OPENS);
        PressMenu("the anvil", DisplayUIType_e.Smelting);
        Await("the workbench", () => Ui.IsOpenUI(eUI_TYPE.Smelting));
        return game;
    }

    static Row<long>? Row(long id) => Window.m_things.m_slots.Rows.FirstOrDefault(row => row.Data == id);

    void Turn(SmeltingUI.ePHASE way) => Press($"{way}", () => Window.m_tabGroup.GetToggle((int)way));

    /// <summary>Starts the upgrade, waits for one of these results and closes it.</summary>
    void Dare(params eUI_TYPE[] ends)
    {
        Press("the fire", () => Window.m_bench.m_btnDare);
        AnswerYes();
        Await("an end", () => ends.Any(Ui.IsOpenUI));
        // Goes on until none of the expected results is open, as one press need not be enough.
        while (ends.Any(Ui.IsOpenUI))
        {
            Press("the way on",
                () => ends.Select(Shown<UIBase2D>).OfType<UIBase2D>().FirstOrDefault()?.Node.GetAll<Button>(below: true)
                    .Find(button => button.Node.Name == "on"));
            int frames = 0;
            // The condition counts its own calls and holds at the 31st, which gives the window
            // time to close before the loop looks again.
            Await("a moment", () => ++frames > 30);
        }
        Assert.False(EnhanceAttempt.IsRunning);
    }
}
