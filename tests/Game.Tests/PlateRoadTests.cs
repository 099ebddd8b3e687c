/*
 * Plays one continuous path through the plate window: a plate is worn, three others are composed
 * into one, and the first slot is carved. The server gives the character her level, gold and
 * plates before Start, and a quest then unlocks the window. Each press is followed by a wait or a
 * check, because the next step needs its effect, and Finish closes the two results.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Progression;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Ui;
using ardo_define;
using item_meta;
using money_meta;

namespace Ardo;

/// <summary>Plates in the hands of a player, from the button on the screen to what they become.</summary>
public sealed class PlateRoadTests : GamePlayer
{
    /// <summary>
    /// SIGNS is the meta id of the plates given to the character, OPENS the id of the quest that
    /// unlocks their window.
    /// </summary>
    const int SIGNS = 30001001, OPENS = 1016;

    static PlateUI Window => Shown<PlateUI>(eUI_TYPE.Plate)!;

    /// <summary>
    /// Includes the worn plate, which the window's own list leaves out.
    /// </summary>
    static int Held => DataManager.Instance.Access<Data.Item>().Elements.Count(item => PlateValues.IsPlate(item.AbilityMeta));

    [Fact]
    public void Plates_are_worn_composed_and_carved()
    {
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        game.Do(() =>
        {
            Character brenna = game.Accounts.FindCharacter("Brenna")!;
            // Its new health would have it drink in haste.
            (brenna.Level, brenna.AutoPotion) = (20, 0);
            game.Purse.Earn(brenna, money_type_e.gold, 5000);
            // Gives the plates one at a time, and the window has to list them as 4 separate
            // entries.
            for (int i = 0; i < 4; i++) game.Goods.Give(brenna, SIGNS, 1);
        });
        Start();
        ContentsOpenManager.Instance.OpenContentsFromQuest(OPENS);
        Press("the button for plates", () => Ui.Node.GetAll<QuickMenuItem>(below: true).Find(item => item.m_Type == DisplayUIType_e.Slate)?.m_Button);
        Await("the plates", () => Ui.IsOpenUI(eUI_TYPE.Plate) && Window.m_things.Ids.Count == 4);

        Press("a plate", () => Window.m_things.m_slots.Rows.First());
        Press("its place", () => Window.m_equipment.m_btnActive);
        Await("it hangs", () => PlateValues.WornAt(EquipType_e.PlateSlot1).IsValid && Window.m_things.Ids.Count == 3);
        Assert.True(PlateValues.PowerOfPage() > 0);

        Press("composing", () => Window.m_tabGroup.GetToggle((int)PlateUI.ePHASE.Compose));
        // One of the four is worn, so the automatic choice has exactly the three left that
        // composing needs.
        Press("any three", () => Window.m_btnAutoAddMaterial.Get<Button>());
        Press("the fire", () => Window.m_compose.m_btnCompose);
        Finish(eUI_TYPE.PlateComposeResult);
        // Three are spent and one is gained: 4 - 3 + 1 = 2.
        Assert.Equal(2, Held);

        Press("carving", () => Window.m_tabGroup.GetToggle((int)PlateUI.ePHASE.Carving));
        Press("a place", () => Window.m_carvings.m_board.m_listPlateUISlots[0]);
        Press("the chisel", () => Window.m_carvings.m_btnCarving);
        Press("yes", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButton.Buttons.First().btnObject);
        Finish(eUI_TYPE.PlateCarving);
        Assert.NotNull(PlateValues.CarvingAt(EquipType_e.PlateSlot1));
    }

    /// <summary>Lets a result play to its end, and closes it.</summary>
    void Finish(eUI_TYPE result)
    {
        Await("a result", () => Ui.IsOpenUI(result));
        // A press that comes too soon doesn't close it.
        while (Ui.IsOpenUI(result))
        {
            Press("the way on", () => Shown<UIBase2D>(result)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "on"));
            int frames = 0;
            // Leaves time between two presses: the condition holds from its 31st evaluation on.
            Await("a moment", () => ++frames > 30);
        }
        Assert.False(EnhanceRun.IsRunning);
    }
}
