/*
 * Checks the main screen with the client in the town and in the field: the bell's list, the way
 * out and back, the chair and the potions. Grow gives the character a chair before the play
 * starts. The first test follows one badge through a change of zone and then measures that the way
 * back leads to the same place. The second changes potions and a buff and reads the outcome partly
 * from the server's character and partly from the client's.
 */
using Ardo.Combat;
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using Ardo.Realm.Accounts;
using Ardo.Realm.Costumes;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using ardo_msg_chatting;
using notice_meta;

namespace Ardo;

/// <summary>The main screen: the bell lists what is new, and the menu leads to the field and back to the town.</summary>
public sealed class HudFlowTests : FighterPlayer
{
    /// <summary>
    /// CHAIR_SLOT is the key under which the worn chair is stored, next to the items' ids.
    /// </summary>
    const int CHAIR = 22000601, CHAIR_SLOT = 7, BETTER_POTION = 30000403, TEA = 30000418;

    static BadgeAlarmUI Bell => InGameInfoUI.Current!.Node.GetBelow<BadgeAlarmUI>()!;

    static Vector3 Here => UnitManager.Instance!.PC!.p_Transform.Position;

    protected override void Grow(Character character)
    {
        base.Grow(character);
        CostumeState costumes = character.Get<CostumeState>();
        // The chair has to be both owned and worn, since the button below the screen uses the one
        // that is worn.
        costumes.Owned[CHAIR] = 1;
        costumes.Worn[CHAIR_SLOT] = CHAIR;
    }

    [Fact]
    public void The_bell_leads_to_what_is_new_and_the_menu_home_and_back()
    {
        Begin();
        // Two lists open at the same place, so opening one has to close the other.
        HottimeContents_QuickButton hours = InGameInfoUI.Current!.Node.GetBelow<HottimeContents_QuickButton>()!;
        hours.OnClick_Hottime();
        Assert.True(hours.m_HottimePopup.Node.Active);
        Press("the bell", () => Bell.m_Button);
        // Opening the bell must have closed the list of hours that was open just before.
        Assert.False(hours.m_HottimePopup.Node.Active);
        Await("the gifts of today are told", () => Says("Something is yours to take"));
        Look("bell");
        Press("the gifts",
            () => Bell.Node.GetAll<BadgeAlarmItem>(below: true).First(line => line.Data.Display_ui_type == DisplayUIType_e.AccessReward).Node.Get<Button>());
        Await("the gifts", () => Ui.IsOpenUI(eUI_TYPE.AccessReward));
        Press("Escape");

        // Single throws unless exactly one alarm has this type, so the same row can be followed
        // through the change of zone.
        notice_data light = BadgeAlarmManager.Instance.Alarms.Single(row => row.Display_ui_type == DisplayUIType_e.Specialization);
        Bell.OnClickHide(light);
        PressMenu("the field", DisplayUIType_e.Cresthollow);
        Await("the field", () => Arrived(AreaType_e.Field));
        // The badge was gone while the zone loaded, but it is nothing new.
        Await("the badge is back", () => BadgeAlarmManager.GetCount(light) > 0);
        // The badge counts again, but the bell was told to hide it and must not list it as new.
        Assert.DoesNotContain(light, BadgeAlarmManager.Instance.Alarms);
        Look("field");
        // The list of draughts opens beside the skills, where long lines of the chat lie, too.
        for (int i = 0; i < 5; i++)
        {
            DataManager.Instance.Access<Chat>().Add(ChattingType_e.Normal, new()
            {
                eType = ChattingType_e.Normal, strAuthor = "Hedwig", strContent = "Where does the third lamp of the quarry stand?",
            });
        }
        HUDItemSet draughts = InGameInfoUI.Current!.m_bottomInfo.m_ItemSet;
        // Opens the list for the first slot, at the place where the chat's lines lie.
        draughts.OnDetailView(0);
        Pass(0.5f);
        // The button must really be within reach of a tap, not covered by the chat's text.
        Assert.True(IsInReach(draughts.Node.GetBelow<HUDEquipRecoveryPotion>()!.m_btnStore));
        draughts.Close();
        // Taken just before leaving; the way back must end within 1.5 units of it.
        Vector3 left = Here;
        PressMenu("home", DisplayUIType_e.Cresthollow);
        Await("the town", () => Arrived(AreaType_e.Town));
        // The same entry of the menu leads out of the town and home, depending on where the
        // character is.
        PressMenu("back", DisplayUIType_e.Cresthollow);
        Await("where she was", () => Arrived(AreaType_e.Field) && Vector3.Distance(Here, left) < 1.5f);
    }

    /// <summary>What the buttons around the slots do in a town: sitting down, choosing the automatic potion, using another one, and ending its buff.</summary>
    [Fact]
    public void The_player_sits_down_and_chooses_what_to_drink()
    {
        Character fighter = Begin();
        InGameInfoBottom below = InGameInfoUI.Current!.m_bottomInfo;
        Press("the chair", () => below.m_btnChair);
        Await("the character sits", () => UnitManager.Instance!.PC!.p_UnitState.CurrentState == UnitState.eSTATE.ChairSit);
        Press("the chair again", () => below.m_btnChair);
        // Standing is read from the synchronised chair id, which is 0 when no chair is in use.
        Await("the character stands", () => UnitManager.Instance!.PC!.p_UnitData[SyncVar.PC_COSTUME_CHAIR_META_ID] == 0);

        Realm.Game!.Do(() =>
        {
            // Three of each, because Three finds a potion's cell by the number 3 that it shows.
            foreach (int potion in (int[])[BETTER_POTION, TEA]) Realm.Game.Inventory.Give(fighter, potion, 3);
        });
        Await("the potions", () => InventoryManager.GetInventoryItemCount(TEA) == 3);
        Tap(below.m_ItemSet.m_listSlot[0].Node.Get<UiRect>()!);
        Press("the better potion", Three);
        // Checks the choice on the server's character and also that the mark in the first slot has
        // gone.
        Await("it is used automatically", () => fighter.AutoPotion == BETTER_POTION && !below.m_ItemSet.m_listHudItemEquip[0].Node.Active);
        Tap(below.m_ItemSet.m_listSlot[1].Node.Get<UiRect>()!);
        Press("the tea", Three);
        // Exactly one buff, so the character must have had none before the tea.
        Await("its buff", () => Buffs == 1);
        Press("Escape");
        Press("the buff", () => Ui.Node.GetAll<IngameBuffItemInfo>(below: true).FirstOrDefault()?.Node.GetBelow<Button>());
        Press("the end", () => Shown<InGameBuffUI>(eUI_TYPE.BuffInfoPopup)?.m_btnReleaseBuff);
        Press("the answer", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.Node.GetAll<Button>(below: true).FirstOrDefault());
        Await("the buff has ended", () => Buffs == 0 && !Ui.IsOpenUI(eUI_TYPE.BuffInfoPopup));

        // Returns the first visible cell that shows 3, or null while there is none. A potion that
        // was used shows a smaller number and is no longer found.
        Component? Three() => below.m_ItemSet.Node.GetAll<HUDPotionCell>(below: true)
            .Find(cell => cell.Node.ActiveInTree && cell.m_lbCount.Text == "3")?.m_btnItem;
    }

    /// <summary>
    /// Counts all buffs of the character, not just the one from the tea.
    /// </summary>
    static int Buffs => UnitManager.Instance!.PC!.p_UnitData.p_BuffInfo.p_dicBuffData.Count;

    /// <summary>
    /// Besides the zone, the body and the finished loading, input must be free again, because the
    /// tests press buttons right after this.
    /// </summary>
    static bool Arrived(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE
        && InputManager.Instance is { bInputBlock: false };
}
