using Ardo.Account;
using Ardo.Auto;
using Ardo.Combat;
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Options;
using Ardo.Realm.Accounts;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo;

/// <summary>The main screen: the bell lists what is new, and the menu leads to the field and back to the town.</summary>
public sealed class HudFlowTests : FighterPlayer
{
    /// <summary>Pixels from the middle of the map to the tapped place.</summary>
    const int WAY = 80;

    static BadgeAlarmUI Bell => InGameInfoUI.Current!.Node.GetBelow<BadgeAlarmUI>()!;

    static Vector3 Here => UnitManager.Instance!.PC!.p_Transform.Position;

    [Fact]
    public void The_bell_leads_to_what_is_new_and_the_menu_home_and_back()
    {
        Begin();
        // Two lists open at the same place, so opening one has to close the other.
        HottimeContents_QuickButton hours = InGameInfoUI.Current!.Node.GetBelow<HottimeContents_QuickButton>()!;
        hours.OnClick_Hottime();
        Assert.True(hours.m_HottimePopup.Node.Active);
        Press("the bell", () => Bell.m_Button);
        Assert.False(hours.m_HottimePopup.Node.Active);
        Await("the gifts of today are told", () => Says("Something is yours to take"));
        Look("bell");
        Press("the gifts",
            () => Bell.Node.GetAll<BadgeAlarmItem>(below: true).First(line => line.Data.Display_ui_type == DisplayUIType_e.AccessReward).Node.Get<Button>());
        Await("the gifts", () => Ui.IsOpenUI(eUI_TYPE.AccessReward));
        Press("Escape");

        PressMenu("the field", DisplayUIType_e.Cresthollow);
        Await("the field", () => Arrived(AreaType_e.Field));
        Look("field");
        Vector3 left = Here;
        PressMenu("home", DisplayUIType_e.Cresthollow);
        Await("the town", () => Arrived(AreaType_e.Town));
        PressMenu("back", DisplayUIType_e.Cresthollow);
        Await("where she was", () => Arrived(AreaType_e.Field) && Vector3.Distance(Here, left) < 1.5f);
    }

    /// <summary>The map shows the character on its way, so it stays open during the walk.</summary>
    [Fact]
    public void A_tap_on_the_map_leads_there_and_another_channel_to_other_people()
    {
        Character fighter = Begin();
        Press("the map", () => InGameInfoUI.Current!.Node.GetBelow<InGameInfoMinimap>()?.m_cbWorldMap);
        Await("the map", () => Shown<WorldMapUI>(eUI_TYPE.WorldMap)?.m_pArea.m_btnMap is { } map && IsInReach(map));
        Vector3 left = Here;
        Tap(Place(Shown<WorldMapUI>(eUI_TYPE.WorldMap)!.m_pArea.m_btnMap) + new Vector2(0, WAY));
        Await("she is there", () => Vector3.Distance(Here, left) > 5 && !AutoPlayManager.Instance.IsAuto);
        Assert.True(Ui.IsOpenUI(eUI_TYPE.WorldMap));
        Leave(eUI_TYPE.WorldMap);

        Press("the channels", () => Ui.Node.GetAll<Button>(below: true).Find(button => button.Node is { Name: "m_btnChannel", ActiveInTree: true }));
        Press("the second", () => Shown<ChannelChangeUI>(eUI_TYPE.ChannelChangePopup)?.m_ChannelList.Rows.LastOrDefault()?.Node.Get<Button>());
        Await("the other channel", () => Realm.Game!.PlayerOf(fighter)?.Avatar?.Zone.Channel == 2 && Arrived(AreaType_e.Town));

        PressMenu("the options", DisplayUIType_e.Option);
        SystemOptionUI Options() => Shown<SystemOptionUI>(eUI_TYPE.OptionMain)!;
        Press("the account", () => Options().m_tgMain.GetToggle(Options().m_listOption.FindIndex(page => page is OptionAccount)));
        OptionAccount account = Options().m_listOption.OfType<OptionAccount>().Single();
        Press("a copy of the code", () => account.m_btnCopy);
        Assert.Equal(account.m_lbCode.Text, Device.Clipboard);
        Press("the logout", () => account.m_btnLogout);
        Press("yes", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButton.Buttons.First().btnObject);
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
        Assert.Equal(0, Realm.Game!.Logins.Online);
    }

    static bool Arrived(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE
        && InputManager.Instance is { bInputBlock: false };
}
